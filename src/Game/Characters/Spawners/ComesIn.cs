using Tavrel.Game.Hero;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Characters;

/// <summary>
/// Whoever comes while the hero is there walks in from where the player doesn't see him: from behind a wall, or from beyond the picture. Where
/// nothing hides him, or his place is given, he climbs out of the ground.
/// </summary>
public sealed class ComesIn : Component
{
    private const float Step = 2.5f, Farthest = 25, Apart = 1, Detour = 8, Hidden = 0.8f, Margin = 0.05f, ChestHeight = 1;
    private const int Directions = 12;

    /// <summary>Nobody is made so near the hero, or he would be upon him before the player has seen him. Where there is no room, it is at least the second.</summary>
    private const float OffTheHero = 9, AtLeastOff = 4;

    /// <summary>Nobody comes from behind the hero, so near to him, when he waits for them before their place.</summary>
    private const float PastHim = 1.5f;

    /// <summary>Whoever came in by a way out would draw the hero onto it.</summary>
    private const float OffTheWayOut = 8;

    private const float AtHisPost = 1.5f, AtTheHero = 6, SecondsBetweenLooks = 1, MostSeconds = 30, SecondsToClimb = 0.9f, Depth = 1.7f;

    /// <summary>Whoever is so much taller than a man breaks the ground open, and the view trembles.</summary>
    private const float Giant = 1.2f, Tremor = 0.3f;

    /// <summary>For so long the ground is still whole, as a share of the climb: the view is on its way.</summary>
    private const float UntilSeen = 0.6f;

    private static readonly ParticleStyle
        clods = ParticleStyle.Splinter with
        {
            From = Paints.Earth * 0.8f, To = Paints.Earth * 0.6f, SizeFrom = 0.11f, SizeTo = 0.06f, Rise = 6, Fall = 13, Spread = 2.8f, Life = 1,
        },
        cloud = ParticleStyle.Dust with { SizeFrom = 0.3f, SizeTo = 0.8f, Spread = 2.6f, Life = 1.2f };

    private readonly NavPath way = new();
    private BaseCharacterController character = null!;
    private Vector3 post;
    private float climbed = 1, ownPace;
    private bool isOut;

    /// <summary>Puts a copy of a template there, unless the player would see it happen. Then it is made out of his sight, and walks there.</summary>
    public static SceneObject Put(SceneObject template, Vector3 place, Quaternion? turn = null, SceneObject? parent = null, Action<SceneObject>? setup = null)
    {
        if (!IsWatched(place, out var sight) && !IsUponTheHero(place)) return template.Copy(place, turn, parent, setup);
        sight ??= new(place, Farthest + OffTheHero);
        return FindEntry(place, sight, out var from) ? Enter(template, from, place, Euler.Of(Euler.Yaw(place - from)), parent, setup)
            : Enter(template, place, place, turn, parent, setup);
    }

    /// <summary>Puts a copy of a template exactly there. Before the player's eyes it climbs out of the ground.</summary>
    public static SceneObject PutAt(SceneObject template, Vector3 place, Quaternion? turn = null, SceneObject? parent = null, Action<SceneObject>? setup = null) =>
        IsWatched(place, out _) ? Enter(template, place, place, turn, parent, setup) : template.Copy(place, turn, parent, setup);

    /// <summary>Puts a copy of a template exactly there. If the view is free to turn to it, it breaks out of the ground there, and only then sets out.</summary>
    public static SceneObject Present(SceneObject template, Vector3 place, SceneObject? parent)
    {
        if (PlayerMainCharacterController.Instance is not { IsDead: false, HuntingEnemiesCount: 0 } || PlayerMainCharacterController.IsArriving
            || InterfaceSystem.Current.Focus.TopWindow != null || CameraController.Instance is not { } view || !view.CanMeet(place))
            return PutAt(template, place, Quaternion.Identity, parent);
        var comer = Enter(template, place, place, Quaternion.Identity, parent, null);
        comer.Need<ComesIn>().climbed = -UntilSeen;
        view.Meet(comer);
        return comer;
    }

    private static SceneObject Enter(
        SceneObject template, Vector3 from, Vector3 post, Quaternion? turn, SceneObject? parent, Action<SceneObject>? setup) =>
        template.Copy(from, turn, parent, made =>
        {
            setup?.Invoke(made);
            made.Add<ComesIn>(entry => (entry.post, entry.climbed) = (post, from == post ? 0 : 1));
        });

    private static bool IsPlayed => Camera.Main != null && LocationLoader.Instance is not { IsShown: true } && !PlayerMainCharacterController.IsArriving
        && PlayerMainCharacterController.Instance is { IsDead: false };

    private static bool IsUponTheHero(Vector3 place) =>
        IsPlayed && Vector3.Distance(PlayerMainCharacterController.Instance!.Position, place) < OffTheHero;

    private static bool IsWatched(Vector3 place, out Sight? sight)
    {
        sight = null;
        if (!IsPlayed || !IsInPicture(place)) return false;
        sight = new(place, Farthest + OffTheHero);
        return IsSeen(place, sight);
    }

    private static bool IsInPicture(Vector3 place)
    {
        var camera = Camera.Main!;
        var chest = place + Vector3.UnitY * ChestHeight;
        return Vector3.Dot(chest - camera.Position, camera.Forward) > 0
            && camera.ToView(chest) is { X: > -Margin and < 1 + Margin, Y: > -Margin and < 1 + Margin };
    }

    private static bool IsSeen(Vector3 place, Sight sight) => IsInPicture(place) && sight.Hidden(place, Camera.Main!.Position) < Hidden;

    /// <summary>
    /// The nearest hidden spot from which he can walk there. Those that lie away from the hero come first. If all are close to him, it is the one furthest off.
    /// </summary>
    private static bool FindEntry(Vector3 place, Sight sight, out Vector3 from)
    {
        var hero = PlayerMainCharacterController.Instance!.Position;
        var others = World.FindAll<ComesIn>();
        var exits = World.FindAll<LocationExit>();
        var path = new NavPath();
        float behind = Euler.Yaw(place - hero), off = AtLeastOff, before = Vector3.Distance(hero, place);
        from = place;
        for (float away = Step; away <= Farthest; away += Step)
            for (int i = 0; i < Directions; i++)
            {
                float turn = (i % 2 == 0 ? -i / 2 : (i + 1) / 2) * 360f / Directions;
                var aside = Vector3.Transform(Vector3.UnitZ, Euler.Of(behind + turn)) * away;
                if (!NavQuery.Nearest(place + aside, 1, out var spot, NavQuery.Walkable)) continue;
                float apart = Vector3.Distance(spot, hero);
                if (before > AtLeastOff && apart + before < Vector3.Distance(spot, place) + PastHim) continue;
                if (apart < off || others.Exists(other => Vector3.Distance(other.Position, spot) < Apart)
                    || exits.Exists(exit => Vector3.Distance(exit.Position, spot) < OffTheWayOut)) continue;
                if (IsSeen(spot, sight) || !NavQuery.Find(spot, place, path, NavQuery.Walkable) || path.Length >= away + Detour) continue;
                (from, off) = (spot, apart);
                if (apart >= OffTheHero) return true;
            }
        return off > AtLeastOff;
    }

    protected override void Started()
    {
        character = Object.Need<BaseCharacterController>();
        isOut = climbed >= 1;
        if (!isOut) Object.Get<Creature>()?.Manner += Climb;
        if (climbed < 0)
        {
            ownPace = character.MovementController.MovingSpeedMultiplayer;
            character.MovementController.SetPace(0);
        }
        StartRoutine(Arrive());
    }

    private void BreakOut()
    {
        isOut = true;
        ParticleQueue.Emit(ParticleStyle.Dust, Position, 14);
        if (Object.Get<Creature>() is not { Model.Size: > Giant }) return;
        ParticleQueue.Emit(cloud, Position, 18);
        ParticleQueue.Emit(clods, Position + Vector3.UnitY * 0.2f, 26);
        CameraController.Instance?.DoShake(Tremor);
    }

    protected override void Frame()
    {
        climbed = MathF.Min(climbed + GameTime.Delta / SecondsToClimb, 1);
        if (!isOut && climbed >= 0) BreakOut();
        if (climbed < 1 || ownPace == 0) return;
        character.MovementController.SetPace(ownPace);
        ownPace = 0;
    }

    private void Climb(Pose pose) => pose.Lift -= (1 - climbed) * Depth;

    /// <summary>Whoever is shut out by a door that closes meanwhile is let in.</summary>
    private IEnumerator<Wait> Arrive()
    {
        yield return Wait.Frame;
        character.StartPosition = post;
        Object.Get<ISaveable>()?.Save(); // his record was written where he began, which may be behind a door by the next visit
        var legs = character.MovementController;
        double latest = GameTime.Now + MostSeconds;
        while (!character.IsDead && GameTime.Now < latest && Vector3.Distance(Position, post) > AtHisPost)
        {
            yield return Wait.Seconds(SecondsBetweenLooks);
            if (character.IsDead) break;
            if (!NavQuery.Find(Position, post, way, character.navAgent.Areas)) legs.TeleportTo(post);
            else if (legs.distanceToPlayer <= AtTheHero) break;
        }
        yield return Wait.Until(() => climbed >= 1);
        Object.Get<Creature>()?.Manner -= Climb;
        Destroy();
    }
}
