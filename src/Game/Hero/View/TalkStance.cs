using Tavrel.Game.Characters;
using Tavrel.Game.Core;
using Tavrel.Game.Quests;
using static Tavrel.Game.Characters.BaseMovementController;

namespace Tavrel.Game.Hero;

/// <summary>
/// How the hero stands while somebody speaks to him: at arm's length, and face to face. Whoever came too near steps back. With a radio at his ear
/// he is seen from the front. It is only for the eye: the game all but stands still meanwhile.
/// </summary>
public sealed class TalkStance : Component
{
    /// <summary>Between two people who speak.</summary>
    public const float TooNear = 1.3f;

    /// <summary>Likewise. He steps up to whoever speaks from further off, unless that is across a room, and to whoever greets him also across a yard.</summary>
    private const float TooFar = 1.9f, AcrossARoom = 3.5f, AcrossAYard = 7, SecondsOfAGreeting = 10;

    /// <summary>Shoulders beside his own don't stand in them.</summary>
    private const float ElbowRoom = 0.85f;

    private const float ArmsLength = 1.6f, SpeaksWithin = 16, Quickness = 9, OnMesh = 0.2f, OneStorey = 0.8f,
        RoomForABody = 0.7f, InABody = 0.5f, HalfAside = 35, NearBy = 2.5f, SecondsBetweenLooks = 0.15f, SecondsToTurn = 0.7f;

    /// <summary>Of somebody who stands there. Grass may stand round him up to his waist, and seats not even to his knees.</summary>
    private const float HalfABody = 0.25f, Knee = 0.35f, Waist = 1, Crown = 1.7f;

    /// <summary>Degrees off the way to the camera at which a chest is seen three-quarters from the front, and by which two who talk turn for that at most.</summary>
    private const float ThreeQuarters = 65, OpensBy = 45;

    /// <summary>A script has put him somewhere else in the middle of a talk.</summary>
    private const float PutElsewhere = 0.3f;

    /// <summary>
    /// Degrees between the way to the camera and the way to the hero, as seen from whoever speaks. Nearer to it than the first he would turn his back to the
    /// player, and hide whoever speaks; beyond the second that one's back would be turned. Then the hero steps round him, until the two stand side by side.
    /// </summary>
    private const float BeforeHim = 50, FromBehind = 100;
    private static readonly int[] besideHim = [70, 85, 55, -70, -85, -55];

    /// <summary>A way round somebody, and no way round a counter.</summary>
    private const float Detour = 1.3f;

    /// <summary>Metres a second, and the shortest way for which he lifts his feet.</summary>
    private const float Steps = 4.5f, AStep = 0.4f;

    /// <summary>On so much of his way he faces whoever he comes to: on the rest he would show the player his back.</summary>
    private const float LastSteps = 1.2f;

    private static readonly int[] sides = [0, 35, -35, 70, -70, 105, -105, 140, -140, 180];

    private static readonly PerRun<ISpeaker?> speaking = new(() => null);
    private static readonly PerRun<double> greetedUntil = new(() => double.NegativeInfinity);

    private PlayerMainCharacterController hero = null!;
    private Vector3? stand, greeted;
    private Vector3 left;
    private double nextLook;

    /// <summary>Whoever thinks aloud stays where he is, and goes on with his way, unless he stands in something.</summary>
    private bool isInTheWay;
    private bool isWalking;

    /// <summary>Who is near the hero and speaks, or listens to him.</summary>
    public static ISpeaker? Partner => speaking.Value is Destroyable { IsDestroyed: true } ? null : speaking.Value;

    /// <summary>Somebody is about to greet the hero as he comes.</summary>
    public static void ExpectGreeting() => greetedUntil.Value = GameTime.RealNow + SecondsOfAGreeting;

    /// <summary>Where the hero will stand beside somebody at that place.</summary>
    public static Vector3 PlaceBefore(Vector3 speaker, Vector3 hero)
    {
        var way = (hero - speaker) with { Y = 0 };
        float apart = way.Length();
        if (MathF.Abs(hero.Y - speaker.Y) > OneStorey) return hero;
        bool isNear = apart <= (GameTime.RealNow < greetedUntil.Value ? AcrossAYard : AcrossARoom);
        if (isNear && FindRound(speaker, hero) is { } facing) return facing;
        if (apart is >= TooNear and <= TooFar && IsFree(hero, ElbowRoom, hero, speaker) && !IsWithinAThing(hero)) return hero;
        if (isNear && FindBefore(speaker, hero, ElbowRoom) is { } free) return free;
        if (apart >= TooNear) return IsWithinAThing(hero) || !IsFree(hero, RoomForABody, hero, speaker) ? PlaceBeside(hero, speaker) : hero;
        return FindBefore(speaker, hero, RoomForABody) ?? hero;
    }

    /// <summary>Which way somebody at that place looks while he talks with the hero there. None if nobody is seen there.</summary>
    public static Vector3? FaceOf(Vector3 speaker, Vector3 hero)
    {
        return FindSomebody(speaker) is not { } person ? null : person.TurnsToTalk ? hero - speaker : ((Component)person).Object.Forward;
    }

    /// <summary>Whoever is seen there and speaks. A voice has no body.</summary>
    private static ISpeaker? FindSomebody(Vector3 place) => World.FindAll<ISpeaker>()
        .Find(one => one.Position == place && (one as Component)?.Object.GetInChildren<Creature>() != null);

    /// <summary>Where whoever speaks is seen, and his face too. None if the hero stands well, or can't get there.</summary>
    private static Vector3? FindRound(Vector3 speaker, Vector3 hero)
    {
        if (CameraController.Instance.OrNone() is not { TalkLens: not null } camera || FindSomebody(speaker) is not { } person) return null;
        float towardsUs = camera.Rotation.Y + 180, off = Euler.Between(towardsUs, Euler.Yaw(hero - speaker));
        bool isHidden = MathF.Abs(off) < BeforeHim, turnsAway = MathF.Abs(off) > FromBehind && person.TurnsToTalk;
        if (!isHidden && !turnsAway && !camera.IsBehindWalls(hero)) return null;
        var path = new NavPath();
        foreach (int side in besideHim)
        {
            var wanted = speaker + Vector3.Transform(Vector3.UnitZ, Euler.Of(towardsUs + (off < 0 ? -side : side))) * ArmsLength;
            if (NavQuery.Nearest(wanted, OnMesh, out var place) && MathF.Abs(place.Y - speaker.Y) < OneStorey && IsFree(place, ElbowRoom, hero, speaker)
                && !IsWithinAThing(place) && NavQuery.Find(hero, place, path) && path.Length < Detour * Vector3.Distance(hero, place)
                && !camera.IsBehindWalls(place)) return place;
        }
        return null;
    }

    /// <summary>At arm's length, as near as can be to where he comes from. Whoever is further off walks straight up to him, and round no counter.</summary>
    private static Vector3? FindBefore(Vector3 speaker, Vector3 hero, float room)
    {
        const int StraightUp = 3;
        var way = (hero - speaker) with { Y = 0 };
        float yaw = way.Length() > 0.05f ? Euler.Yaw(way) : 135;
        var path = new NavPath();
        foreach (int side in way.Length() > TooFar ? sides.AsSpan(0, StraightUp) : sides)
        {
            var wanted = speaker + Vector3.Transform(Vector3.UnitZ, Euler.Of(yaw + side)) * ArmsLength;
            if (NavQuery.Nearest(wanted, OnMesh, out var place) && MathF.Abs(place.Y - speaker.Y) < OneStorey && IsFree(place, room, hero, speaker) && !IsWithinAThing(place)
                && NavQuery.Find(hero, place, path) && path.Length < MathF.Max(NearBy, Detour * Vector3.Distance(hero, place))) return place;
        }
        return null;
    }

    /// <summary>The nearest free place to the hero that is no nearer to the speaker than people stand. Whoever thinks aloud has none to mind.</summary>
    private static Vector3 PlaceBeside(Vector3 hero, Vector3 speaker)
    {
        float least = speaker == hero ? 0 : TooNear;
        foreach (float step in (ReadOnlySpan<float>)[0.5f, 0.9f, 1.3f])
            foreach (int side in sides)
            {
                var wanted = hero + Vector3.Transform(Vector3.UnitZ, Euler.Of(Euler.Yaw(speaker - hero) + 90 + side)) * step;
                if (NavQuery.Nearest(wanted, OnMesh, out var place) && Vector3.Distance(place, speaker) >= least && NavQuery.IsClear(hero, place, out _)
                    && IsFree(place, RoomForABody, hero, speaker) && !IsWithinAThing(place)) return place;
            }
        return hero;
    }

    /// <summary>Whether something that can be walked through, such as the legs of a lamp, stands in a body at that place.</summary>
    private static bool IsWithinAThing(Vector3 place)
    {
        foreach (var thing in World.FindAll<Prop>())
        {
            if (thing.Fade > 0.5f || thing.Object.Layer == PhysicsQuery.HiddenLayer || thing.Model is not { Mesh: var mesh } model
                || mesh.High.Y < (model.Solid == default ? Waist : Knee) || thing.Object.GetInParent<Creature>() != null) continue;
            var scale = thing.Object.Scale;
            var matrix = thing.Object.Matrix;
            if (Vector3.Distance(Vector3.Transform(mesh.Middle, matrix), place) > mesh.Radius * MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z)) + 1
                || !Matrix4x4.Invert(matrix, out var toThing)) continue;
            if (mesh.IsHit(Vector3.Transform(place + Vector3.UnitY * Knee, toThing), Vector3.TransformNormal(Vector3.UnitY * (Crown - Knee), toThing), 1)) return true;
            foreach (float height in (ReadOnlySpan<float>)[Knee, 0.7f, Waist])
                for (int turn = 0; turn < 180; turn += 30)
                {
                    var half = Vector3.Transform(Vector3.UnitZ, Euler.Of(turn)) * HalfABody;
                    var from = Vector3.Transform(place + Vector3.UnitY * height - half, toThing);
                    if (mesh.IsHit(from, Vector3.TransformNormal(half * 2, toThing), 1)) return true;
                }
        }
        return false;
    }

    /// <summary>The hero turns to whoever he addresses, also when only a short word comes back.</summary>
    public void Greet(Vector3 person)
    {
        greeted = person;
        After(SecondsToTurn, () => greeted = null);
    }

    protected override void Created() => hero = Object.Need<PlayerMainCharacterController>();

    protected override void LateFrame()
    {
        if (greeted is { } person && hero is { IsDead: false, isSitting: false, movementController.State: CharacterState.Idle })
            Object.Yaw += Euler.Between(Object.Yaw, Euler.Yaw(person - Position)) * MathF.Min(1, Quickness * GameTime.Delta);
        if (!QuestWindows.IsAnyVisible || !PlayerMainCharacterController.IsInPlace || CutScene.IsPlaying)
        {
            speaking.Value = null;
            stand = null;
            nextLook = 0;
            Walk(false);
            return;
        }

        if (GameTime.RealNow >= nextLook)
        {
            nextLook = GameTime.RealNow + SecondsBetweenLooks;
            var found = FindPartner();
            if (found != speaking.Value) stand = null;
            speaking.Value = found;
        }
        var partner = Partner;
        bool isOnHisFeet = hero is { IsDead: false, isSitting: false, movementController.State: not (CharacterState.Attacking or CharacterState.Dead) }
            && !PlayerMainCharacterController.IsArriving && !PlayerMainCharacterController.IsRiding;
        if (!isOnHisFeet)
        {
            Walk(false);
            return;
        }

        float ease = MathF.Min(1, Quickness * GameTime.RealDelta);
        if (Vector3.Distance(Position, left) > PutElsewhere) stand = null;
        if (partner == null)
        {
            if (stand == null)
            {
                isInTheWay = IsWithinAThing(Position) || !IsFree(Position, InABody, Position, Position);
                stand = isInTheWay ? PlaceBeside(Position, Position) : Position;
            }
            if (isInTheWay) StepThere();
            left = Position;
            if (QuestAlertUI.Instance is { IsByRadio: true } && Camera.Main is { } camera)
                Object.Yaw += Euler.Between(Object.Yaw, Euler.Yaw(camera.Position - Position) + HalfAside) * ease;
            return;
        }
        stand ??= PlaceBefore(partner.Position, Position);
        StepThere();
        var way = (partner.Position - Position) with { Y = 0 };
        if (way.Length() < 0.1f) return;
        bool isOnHisWay = isWalking && Vector3.Distance(stand.Value, Position) > LastSteps;
        Object.Yaw += Euler.Between(Object.Yaw, isOnHisWay ? Euler.Yaw(stand.Value - Position) : OpenTo(way, Position)) * ease;
        if (partner is CreatureCharacterController { MovementController: not EnemyMovementController { IsOnHunt: true } } creature)
            creature.Object.Yaw += Euler.Between(creature.Object.Yaw, OpenTo(-way, creature.Position)) * ease;
    }

    /// <summary>As actors stand who talk with each other: whoever would turn his side or back to those who watch opens to them. His head stays with the other.</summary>
    private static float OpenTo(Vector3 way, Vector3 place)
    {
        float yaw = Euler.Yaw(way);
        if (Camera.Main is not { } camera) return yaw;
        float off = Euler.Between(Euler.Yaw(camera.Position - place), yaw);
        return yaw + Math.Clamp(Math.Clamp(off, -ThreeQuarters, ThreeQuarters) - off, -OpensBy, OpensBy);
    }

    protected override void SwitchedOff()
    {
        speaking.Value = null;
        Walk(false);
    }

    /// <summary>Whoever says the present line, if he is in sight; otherwise the nearest of those who have a part in the talk.</summary>
    private ISpeaker? FindPartner()
    {
        if (QuestWindows.Alert is not QuestAlertUI { IsVisible: true } alert) return FindNearest(DialogueModelsNPC.Instance?.curentTypeCharacter);
        return FindNearest(alert.Speaker) ?? (speaking.Value is { } last && last is not Destroyable { IsDestroyed: true } ? last : null)
            ?? alert.Speakers.Select(who => FindNearest(who)).FirstOrDefault(person => person != null);
    }

    private ISpeaker? FindNearest(TypeCharacter? who) => who is null or TypeCharacter.Hero ? null
        : World.FindAll<ISpeaker>().Where(person => person.IsKnownAs(who.Value) && Vector3.Distance(person.Position, Position) < SpeaksWithin)
            .MinBy(person => Vector3.Distance(person.Position, Position));

    private void StepThere()
    {
        var way = stand!.Value - Position;
        float length = way.Length(), step = Steps * GameTime.RealDelta;
        Walk(length > (isWalking ? step : AStep));
        if (length > 0.02f) Move(length <= step ? stand.Value : Position + way * (step / length));
        left = Position;
    }

    /// <summary>Where the player has sent him he still goes after the talk.</summary>
    private void Move(Vector3 place)
    {
        var legs = hero.navAgent;
        bool isOnHisWay = legs.HasPath || legs.IsPathPending;
        legs.Warp(place);
        if (isOnHisWay) legs.Destination = legs.Destination;
    }

    /// <summary>Has the hero's feet step while he is moved.</summary>
    private void Walk(bool walks)
    {
        if (walks == isWalking) return;
        isWalking = walks;
        if (hero.movementController.State == CharacterState.Moving) return; // on his own way again
        hero.animator.SetBool("Moving", walks);
        if (walks) hero.animator.SetFloat("Pace", Steps);
    }

    /// <param name="from">Where whoever wants to stand there is now: his own body isn't in his way. How far from the speaker he stands is another question.</param>
    private static bool IsFree(Vector3 place, float room, Vector3 from, Vector3 speaker) => !World.FindAll<Creature>().Exists(other =>
        !other.IsKeptInView && other.Position != from && other.Position != speaker && IsInTheWay(other, place, room));

    /// <summary>Nobody steps on those who lie there, and others want room for their shoulders.</summary>
    private static bool IsInTheWay(Creature other, Vector3 place, float room)
    {
        float apart = Vector3.Distance(other.Position, place);
        if (apart > Crown + InABody) return false;
        return other.Joint(Bone.Head).Y - other.Position.Y < Waist ? other.GapTo(place) < InABody : apart < room;
    }
}
