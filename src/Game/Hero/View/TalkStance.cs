using Tavrel.Game.Characters;
using Tavrel.Game.Core;
using Tavrel.Game.Quests;
using static Tavrel.Game.Characters.BaseMovementController;

namespace Tavrel.Game.Hero;

/// <summary>
/// How the hero stands while somebody speaks to him: at arm's length, and face to face. Whoever came too near steps back. With a radio at his ear he is seen from the front. It is only for the eye:
/// the game all but stands still meanwhile.
/// </summary>
public sealed class TalkStance : Component
{
    private const float TooNear = 1.15f, ArmsLength = 1.35f, SpeaksWithin = 13, Quickness = 9, OnMesh = 0.2f, OneStorey = 0.8f,
        RoomForABody = 0.6f, HalfAside = 35, MostSteps = 2.5f, SecondsBetweenLooks = 0.15f, SecondsToTurn = 0.7f;

    /// <summary>A script has put him somewhere else in the middle of a talk.</summary>
    private const float PutElsewhere = 0.3f;

    private static readonly int[] sides = [0, 35, -35, 70, -70, 105, -105, 140, -140, 180];

    private static readonly PerRun<ISpeaker?> speaking = new(() => null);

    private PlayerMainCharacterController hero = null!;
    private Vector3? stand, greeted;
    private Vector3 left;
    private double nextLook;

    /// <summary>Who is near the hero and speaks, or listens to him.</summary>
    public static ISpeaker? Partner => speaking.Value is Destroyable { IsDestroyed: true } ? null : speaking.Value;

    /// <summary>Where the hero will stand beside somebody at that place.</summary>
    public static Vector3 PlaceBefore(Vector3 speaker, Vector3 hero)
    {
        var way = (hero - speaker) with { Y = 0 };
        if (way.Length() >= TooNear || MathF.Abs(hero.Y - speaker.Y) > OneStorey) return hero;
        float yaw = way.Length() > 0.05f ? Euler.Yaw(way) : 135;
        var path = new NavPath();
        foreach (int side in sides)
        {
            var wanted = speaker + Vector3.Transform(Vector3.UnitZ, Euler.Of(yaw + side)) * ArmsLength;
            if (NavQuery.Nearest(wanted, OnMesh, out var place) && MathF.Abs(place.Y - speaker.Y) < OneStorey && IsFree(place)
                && NavQuery.Find(hero, place, path) && path.Length < MostSteps) return place;
        }
        return hero;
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
        if (!isOnHisFeet) return;

        float ease = MathF.Min(1, Quickness * GameTime.RealDelta);
        if (partner == null)
        {
            if (QuestAlertUI.Instance is { IsByRadio: true } && Camera.Main is { } camera)
                Object.Yaw += Euler.Between(Object.Yaw, Euler.Yaw(camera.Position - Position) + HalfAside) * ease;
            return;
        }
        StepBack(partner, ease);
        var way = (partner.Position - Position) with { Y = 0 };
        if (way.Length() < 0.1f) return;
        Object.Yaw += Euler.Between(Object.Yaw, Euler.Yaw(way)) * ease;
        if (partner is CreatureCharacterController { MovementController: not EnemyMovementController { IsOnHunt: true } } creature)
            creature.Object.Yaw += Euler.Between(creature.Object.Yaw, Euler.Yaw(-way)) * ease;
    }

    protected override void SwitchedOff() => speaking.Value = null;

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

    private void StepBack(ISpeaker partner, float ease)
    {
        if (Vector3.Distance(Position, left) > PutElsewhere) stand = null;
        stand ??= PlaceBefore(partner.Position, Position);
        if (Vector3.Distance(stand.Value, Position) > 0.02f) hero.navAgent.Warp(Vector3.Lerp(Position, stand.Value, ease));
        left = Position;
    }

    private static bool IsFree(Vector3 place) => !World.FindAll<Creature>().Exists(other =>
        !other.IsKeptInView && Vector3.Distance(other.Position, place) < RoomForABody);
}
