namespace Tavrel.Content.Enemies;

/// <summary>
/// People who are up in a place for some hours of the day, each at a spot of his own, and below it for the others. Two crews change over by the hour.
/// They are part of the place's plan: whoever lies down for good isn't replaced before it begins anew.
/// </summary>
internal sealed class Crew : Component
{
    /// <summary>Hours between one man and the next.</summary>
    private const float Behind = 0.03f;

    private const float AtHisSpot = 1.6f;

    /// <summary>Hours in a moment: they have passed unseen, as in a film.</summary>
    private const float Unseen = 0.25f;

    /// <summary>The tag of whoever has a plate before him: the hero doesn't aim at him.</summary>
    private const string AtTable = "AtTable";

    private readonly List<Mate> mates = [];
    private bool[] laid = [];
    private bool wereUp, areElsewhere;
    private float lastHour;

    /// <summary>The hours at which they come up, and go down again.</summary>
    public float Up, Down;

    /// <summary>Where each of them stays while he is up, and which way he looks.</summary>
    public (Vector2 At, float Turn)[] Spots = [];

    /// <summary>Where they step off the ground, and the shaft beside it.</summary>
    public Vector2 Mouth, Shaft;

    /// <summary>What they do at their spots; without it they stand about as always.</summary>
    public Clip? Rest;

    /// <summary>What each of them changes into when he has sat down, until he leaves: the one of that kind who looks like him. None keeps his clothes.</summary>
    public Func<CreatureModel?> AtEase = () => null;

    /// <summary>Whether the crew is needed somewhere else, whatever the hour.</summary>
    public Func<bool> IsElsewhere = () => false;

    /// <summary>How many are up here.</summary>
    public int Present => mates.Count(mate => mate.IsHere);

    /// <summary>How many of all crews are below the place, and will come up again.</summary>
    public static int AllBelow => World.FindAll<Crew>().Sum(static crew => crew.mates.Count(static mate => mate.IsBelow));

    private static float Hour => GameManager.Instance!.CurrentTimeOfDay * 24;

    /// <summary>A plate before his seat. He wants nothing more until they go down, unless somebody strikes him.</summary>
    public void LayFor(int spot)
    {
        laid[spot] = true;
        mates.Find(mate => mate.Spot == spot)?.SitDownAgain();
    }

    public bool IsLaid(int spot) => laid[spot];

    /// <summary>Whoever belongs there has changed.</summary>
    public bool IsAtEase(int spot) => mates.Exists(mate => mate.Spot == spot && mate.IsAtEase);

    protected override void Created() => laid = new bool[Spots.Length];

    protected override void Started()
    {
        Every(0.5f, () => areElsewhere = IsElsewhere());
        StartRoutine(Assemble());
    }

    protected override void Frame()
    {
        bool areUp = IsUp(0);
        if (wereUp && !areUp) Array.Clear(laid);
        wereUp = areUp;
        bool haveHoursPassed = After(Hour, lastHour) > Unseen;
        lastHour = Hour;
        foreach (var mate in mates)
        {
            bool isUp = IsUp(mate.Number);
            if (haveHoursPassed) mate.BeWhereHeBelongs(isUp);
            mate.Follow(isUp);
        }
    }

    private bool IsUp(int number) => !areElsewhere && After(Hour - number * Behind, Up) < After(Down, Up);

    /// <summary>Hours from one to the other.</summary>
    private static float After(float hour, float since) => (hour - since + 48) % 24;

    private IEnumerator<Wait> Assemble()
    {
        yield return Wait.Until(() => LocationManager.Instance is { isInitializationCompleted: true });
        yield return Wait.Frame;
        areElsewhere = IsElsewhere();
        wereUp = IsUp(0);
        lastHour = Hour;
        foreach (var one in (LocationSettings.Instance?.EnemyBaseControllers ?? []).OfType<EnemyCharacterController>().ToArray())
        {
            var home = new Vector2(one.StartPosition.X, one.StartPosition.Z);
            int spot = Array.FindIndex(Spots, known => Vector2.Distance(known.At, home) < AtHisSpot);
            if (one.QuestEnemy || one.IsDead || spot < 0 || mates.Exists(mate => mate.Spot == spot)) continue;
            var mate = new Mate(this, one, spot, mates.Count);
            mates.Add(mate);
            if (!IsUp(mate.Number)) mate.PutBelow();
        }
    }

    private sealed class Mate(Crew crew, EnemyCharacterController man, int spot, int number) : IPoser
    {
        private const float Seconds = 1.6f, Deep = 2.6f, Near = 0.8f, Drowsy = 0.6f;

        private readonly Creature body = man.Object.Need<Creature>();
        private readonly EnemyMovementController legs = man.movementController!;
        private readonly Vector3 seat = new(crew.Spots[spot].At.X, man.StartPosition.Y, crew.Spots[spot].At.Y),
            mouth = NavQuery.Nearest(new(crew.Mouth.X, 0, crew.Mouth.Y), 2, out var floor) ? floor : man.StartPosition,
            shaft = new(crew.Shaft.X, -Deep, crew.Shaft.Y);

        /// <summary>From 0, on the ground, to 1.</summary>
        private float depth;

        /// <summary>What he has taken off.</summary>
        private CreatureModel? uniform;

        public int Spot => spot;
        public int Number => number;
        public bool IsAtEase => uniform != null;
        public bool IsHere => IsOnHisFeet && depth == 0;
        public bool IsBelow => IsOnHisFeet && depth > 0;

        public void Follow(bool isUp)
        {
            if (man.IsDestroyed || man.IsDead) return;
            bool isLeftInPeace = depth == 0 && crew.laid[spot] && !legs.isHunting && !legs.HasTakenDamage;
            man.Object.Tag = isLeftInPeace ? AtTable : BaseCharacterController.HostileTag;
            if (depth > 0) Ride(isUp ? -1 : 1);
            else if (legs.isHunting || legs.HasTakenDamage) BeDisturbed();
            else if (isUp) StayAt(seat);
            else
            {
                StandUp();
                BeInUniform();
                man.StartPosition = mouth;
                if (Vector3.Distance(man.Position, mouth) < Near) Leave(0.01f);
            }
        }

        private bool IsOnHisFeet => man is { IsDestroyed: false, IsDead: false };

        /// <summary>Puts the man where he is once he has gone down: he did so before the hero came.</summary>
        public void PutBelow() => Leave(1);

        /// <summary>He has gone his way meanwhile, unless the hero has come between.</summary>
        public void BeWhereHeBelongs(bool isUp)
        {
            if (!IsOnHisFeet || legs.isHunting || legs.HasTakenDamage) return;
            if (!isUp)
            {
                BeInUniform();
                if (depth == 0) PutBelow();
                return;
            }
            if (depth > 0)
            {
                depth = 0;
                Ride(0);
            }
            if (Vector3.Distance(man.Position, seat) < Near) return;
            legs.ChangeState(BaseMovementController.CharacterState.Idle);
            legs.TeleportTo(seat);
        }

        public void SitDownAgain()
        {
            if (depth > 0 || man.IsDestroyed || man.IsDead) return;
            man.StartPosition = seat;
            legs.LoseSight();
        }

        public void Fill(Pose pose) => crew.Rest!.Sample((float)GameTime.Now + number, pose);

        private void StayAt(Vector3 place)
        {
            man.StartPosition = place;
            bool isThere = Vector3.Distance(man.Position, place) < Near;
            legs.searchMultiplayer = isThere && crew.Rest != null ? Drowsy : 1;
            if (crew.laid[spot]) legs.searchMultiplayer = 0;
            if (!isThere || crew.Rest == null || body.PosedBy == this) return;
            legs.ChangeState(BaseMovementController.CharacterState.Idle);
            man.Position = place;
            man.Object.Yaw = crew.Spots[spot].Turn;
            body.PosedBy = this;
            if (uniform != null || crew.AtEase() is not { } change) return;
            uniform = body.Model!;
            body.Model = change.Look(uniform.Which);
        }

        private void BeDisturbed()
        {
            if (legs.HasTakenDamage) crew.laid[spot] = false;
            StandUp();
        }

        private void BeInUniform()
        {
            body.Model = uniform ?? body.Model;
            uniform = null;
        }

        private void StandUp()
        {
            legs.searchMultiplayer = 1;
            if (body.PosedBy == this) body.PosedBy = null;
        }

        /// <summary>Nobody meets him from now on.</summary>
        private void Leave(float depth)
        {
            this.depth = depth;
            man.StartPosition = seat;
            StandUp();
            legs.ChangeState(BaseMovementController.CharacterState.Idle);
            man.UnRegister();
            man.mapMarker.OrNone()?.hide();
            legs.Enabled = man.navAgent.Enabled = false;
            Ride(0);
        }

        private void Ride(int way)
        {
            depth = Math.Clamp(depth + way * GameTime.Delta / Seconds, 0, 1);
            man.Position = Vector3.Lerp(mouth, shaft, depth);
            body.Enabled = depth < 1;
            if (depth > 0) return;
            legs.Enabled = man.navAgent.Enabled = true;
            man.Register();
            man.mapMarker.OrNone()?.show();
        }
    }
}
