namespace Tavrel.Content.Enemies;

/// <summary>
/// People on their way to work, round and round. They are only seen, so a hundred of them cost little. A hero who walks low among them passes for
/// one of them; one who runs, strikes or goes against them is looked at, and then hunted. A fight, a shot or a blast clears the street.
/// </summary>
internal sealed class Commuters : Component, IQuestListener
{
    private const float Pace = 1.5f, Hurry = 2.3f, InSight = 24, Earshot = 8, ArmsLength = 1.3f, Brisk = 2.4f, DoorWithin = 9, Scare = 8,
        SecondsAfterScare = 60, Bother = 7, SecondsAfterAFight = 4, Sight = 2, Elbow = 0.5f, Whizz = 1.3f;

    /// <summary>What they leave free round a hero who fights, round whoever he fights, and round him when he has fallen. They turn aside a little earlier.</summary>
    private const float Ring = 3, RingOfAnother = 1.7f, RingOfTheFallen = 2.2f, InTime = 0.5f;

    /// <summary>Time all but stands still while the hero talks: whoever passes him so near isn't seen until it is over.</summary>
    private const float RingOfATalk = 2.4f;

    /// <summary>Seconds of rudeness that they put up with, and in which they forget it.</summary>
    private const float Patience = 3, Memory = 6;

    private const int Complainants = 2;

    private readonly List<Commuter> people = [];

    /// <summary>Where those stand who are after the hero and have come near him.</summary>
    private readonly List<Vector3> fighters = [];
    private Vector3 heroBefore;
    private double lastShot = double.NegativeInfinity;
    private PlayerMainCharacterController? hero;
    private bool hasRemarked;

    /// <summary>Where they go in when they are let.</summary>
    public Vector2[] Doors = [];

    /// <summary>From 0 to 1, where two of them have had enough.</summary>
    public float Unrest { get; private set; }

    /// <summary>Whether all are in, or on their way there.</summary>
    public bool IsOffTheStreets { get; private set; }

    /// <summary>How many are to be met outside.</summary>
    public int Outside => people.Count(one => !one.IsIndoors);

    public int Total => people.Count;

    public void GoIn()
    {
        IsOffTheStreets = true;
        foreach (var one in people) one.GoesIn = true;
    }

    public void ComeOut()
    {
        IsOffTheStreets = false;
        foreach (var one in people)
        {
            if (one.IsIndoors) one.Lingers = Chance.Range(0f, 12);
            else one.ComeOut();
        }
    }

    public void Heard(QuestMessage message)
    {
        if (message.Sender is not Component blast) return;
        foreach (var one in people.Where(one => Vector3.Distance(one.Place, blast.Position) < Scare))
            (one.GoesIn, one.Lingers) = (true, SecondsAfterScare);
    }

    internal void Add(Commuter one) => people.Add(one);

    protected override void SwitchedOn()
    {
        QuestBus.Listen(this, "EnemyDead", "Cook");
        QuestBus.Listen(this, "CarBlast");
    }

    protected override void SwitchedOff()
    {
        QuestBus.Leave(this);
        hero.OrNone()?.OnMissed -= TakeBlow;
        hero.OrNone()?.OnShot -= FeelShot;
        hero = null;
    }

    protected override void Frame()
    {
        if (PlayerMainCharacterController.Instance is not { } hero) return;
        bool isTalk = QuestWindows.IsTalk;
        foreach (var one in people) one.LeaveThePicture(isTalk && Vector3.Distance(one.Place, hero.Position) < RingOfATalk);
        if (GameTime.Delta <= 0) return;
        if (this.hero != hero)
        {
            (this.hero = hero).OnMissed += TakeBlow;
            hero.OnShot += FeelShot;
        }
        var pace = (hero.Position - heroBefore) with { Y = 0 } / GameTime.Delta;
        heroBefore = hero.Position;
        bool isRude = false;
        FindFighters(hero);
        var middle = hero.IsDead ? hero.Resting : hero.Position;
        float ring = fighters.Count > 0 || GameTime.Now < lastShot + SecondsAfterAFight ? Ring : 0;
        if (hero.IsDead) ring = RingOfTheFallen;
        foreach (var one in people)
        {
            if (one.IsIndoors && ring == 0) Linger(one);
            else if (!one.IsIndoors) Walk(one, middle, ring);
            if (ring > 0) one.StandBack(middle, ring);
            foreach (var fighter in fighters) one.StandBack(fighter, RingOfAnother);
            float distance = Vector3.Distance(one.Place, hero.Position);
            one.Show(distance < InSight);
            if (one.IsIndoors || distance > 2 * ArmsLength) continue;
            one.LookAt(hero.Position, MathF.Min(1, Unrest * 3));
            isRude |= distance < ArmsLength && IsRude(one, hero, pace);
        }

        KeepApart();

        // A quarrel is settled between those who have it: the others go on.
        if (hero.HuntingEnemiesCount > 0 || hero.IsDead || PlayerMainCharacterController.IsInvisibleGenomActive) isRude = false;
        Unrest = Math.Clamp(Unrest + GameTime.Delta * (isRude ? 1 / Patience : -1 / Memory), 0, 1);
        if (Unrest < 1) return;
        Unrest = 0;
        foreach (var one in people.Where(one => !one.IsIndoors).OrderBy(one => Vector3.Distance(one.Place, hero.Position)).Take(Complainants)
            .ToArray())
            TurnOnHim(one);
    }

    private void FindFighters(PlayerMainCharacterController hero)
    {
        fighters.Clear();
        if (hero.HuntingEnemiesCount == 0) return;
        foreach (var enemy in LocationSettings.Instance!.EnemyBaseControllers)
            if (enemy != null && enemy is { IsDead: false, MovementController.IsOnHunt: true } && Vector3.Distance(enemy.Position, hero.Position) < Earshot)
                fighters.Add(enemy.Position);
    }

    /// <summary>Their ways cross at the corners of the square.</summary>
    private void KeepApart()
    {
        for (int i = 0; i < people.Count; i++)
        {
            if (people[i].IsIndoors) continue;
            var (at, way) = (people[i].Place, people[i].Object.Forward);
            for (int k = i + 1; k < people.Count; k++)
            {
                var between = new Vector2(at.X - people[k].Place.X, at.Z - people[k].Place.Z);
                if (between.LengthSquared() > Sight * Sight || people[k].IsIndoors) continue;
                people[i].MakeRoom(between, people[k].Object.Forward);
                people[k].MakeRoom(-between, way);
            }
        }
    }

    /// <summary>Whoever stands in the way of the hero's swing. It does nothing to him, and the hero says so once.</summary>
    private void TakeBlow()
    {
        float reach = hero!.currentWeaponRange + Elbow;
        var struck = people.Where(one => !one.IsIndoors && Vector3.Distance(one.Place, hero.Position) < reach
            && Vector3.Dot(Euler.Direction(hero.Position, one.Place), hero.Object.Forward) > 0.5f)
            .MinBy(one => Vector3.Distance(one.Place, hero.Position));
        if (struck == null) return;
        struck.TakeBlow(hero.Position);
        hero.Object.Get<BlowEffects>()?.BounceOff(struck.Place + Vector3.UnitY);
        if (!hasRemarked) Status.Instance?.AddQuestMessage("Commuters/NoUse");
        hasRemarked = true;
    }

    /// <summary>Whoever a shot passes closely reels as under a blow.</summary>
    private void FeelShot(BaseCharacterController? target)
    {
        lastShot = GameTime.Now;
        var from = hero!.Position;
        var way = target != null ? Euler.Direction(from, target.Position) : hero.Object.Forward;
        float reach = target != null ? Vector3.Distance(from, target.Position) : PlayerMainCharacterController.ShootingRange;
        foreach (var one in people)
        {
            float along = Math.Clamp(Vector3.Dot(one.Place - from, way), 0, reach);
            if (!one.IsIndoors && along > 0 && Vector3.Distance(one.Place, from + way * along) < Whizz) one.TakeBlow(from);
        }
    }

    /// <param name="ring">What everybody walks round, if anything.</param>
    private void Walk(Commuter one, Vector3 hero, float ring)
    {
        if (one.GoesIn && !one.HasDoor)
        {
            var nearest = Doors.MinBy(door => Vector2.Distance(door, new(one.Place.X, one.Place.Z)));
            if (Vector2.Distance(nearest, new(one.Place.X, one.Place.Z)) < DoorWithin) one.HeadFor(nearest);
        }
        bool isBothered = ring > 0 && Vector3.Distance(one.Place, hero) < Bother; // or they would pile up before the ring
        if (isBothered && !one.GoesIn) (one.GoesIn, one.Lingers) = (true, SecondsAfterAFight);
        float pace = one.GoesIn ? Hurry : Pace;
        if ((ring > 0 ? one.Walk(pace, hero, ring + InTime) : one.Walk(pace, hero)) && Vector3.Distance(one.Place, hero) < Earshot)
            SoundSource.PlayAt(Audio.Clip("step-stone"), one.Place, 0.7f);
    }

    private void Linger(Commuter one)
    {
        if (IsOffTheStreets) return;
        one.Lingers -= GameTime.Delta;
        if (one.Lingers <= 0) one.ComeOut();
    }

    /// <summary>The hero runs, strikes, or comes towards somebody who would have to stop.</summary>
    private static bool IsRude(Commuter one, PlayerMainCharacterController hero, Vector3 pace)
    {
        bool isInTheWay = Vector3.Dot(Vector3.Normalize(hero.Position - one.Place), one.Object.Forward) > 0.8f;
        return pace.Length() > Brisk || hero.movementController.State == BaseMovementController.CharacterState.Attacking
            || isInTheWay && Vector3.Dot(pace, one.Object.Forward) < -0.5f;
    }

    private void TurnOnHim(Commuter one)
    {
        if (!NavQuery.Nearest(one.Place, 1.5f, out var floor)) return;
        people.Remove(one);
        var tier = Bestiary.TierFor(GameManager.Instance!.Tier, Atlas.IslandOf(Object.Scene));
        Catalogue.Template(Bestiary.Key(Breed.Walker, tier, one.Trade))!
            .Copy(floor, one.Object.Rotation, setup: made =>
            {
                made.Need<LootCharacterController>().RollLoot();
                var body = made.Need<Creature>();
                var species = Bestiary.SpeciesOf(Breed.Walker, tier, one.Trade);
                (body.Model, body.Tool) = (one.Overcoat is { } coat ? Overcoats.On(species, coat) : species.Look(one.Look), one.Carries);
            })
            .Need<EnemyCharacterController>().movementController?.HeroSpotted();
        one.Object.Destroy();
    }
}

internal static class CommutersOfPlaces
{
    /// <summary>What they take to work, if anything.</summary>
    private static readonly Model?[] carried = [HandProps.Briefcase, null, HandProps.Umbrella, HandProps.Mug, null, HandProps.Clipboard, HandProps.Briefcase];

    /// <summary>One in so many wears a strong colour.</summary>
    private const int InACoat = 3;

    /// <summary>Paler and cooler than who fights, so that the hero is found among them.</summary>
    private const float Haze = 0.06f;

    /// <param name="doors">Where they go in; there has to be one within nine metres of each part of their ways.</param>
    /// <param name="apart">Metres from one to the next.</param>
    public static Commuters Commuters(this Site site, Trade[] trades, Vector2[] doors, float apart, params WalkingRoute[] routes)
    {
        var commuters = site.Point("Crowd", default).Add<Commuters>(commuters => commuters.Doors = doors);
        var dice = new Random(5);
        int count = 0;
        foreach (var route in routes)
            for (float along = dice.Between(0, apart); along < route.Length - apart / 2; along += apart * dice.Between(0.7f, 1.3f))
            {
                var trade = dice.OneOf(trades);
                var species = Bestiary.SpeciesOf(Breed.Walker, Tier.T1, trade);
                int look = count % species.Looks;
                int? coat = count % InACoat == 0 ? count / InACoat % Overcoats.Models.Length : null;
                var model = coat is { } one ? Overcoats.Models[one] : species.Look(look);
                var body = new SceneObject("Commuter", commuters.Object)
                    .Add<Creature>(body => (body.Model, body.Tool, body.Haze) = (model, carried[count % carried.Length], Haze));
                commuters.Add(new(body, trade, look, route, along, dice.Between(-0.5f, 0.5f), walked: 0.37f * count++) { Overcoat = coat });
            }
        return commuters;
    }
}
