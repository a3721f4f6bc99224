using Tavrel.Game.Characters;
using Tavrel.Game.Hero;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Interface;

/// <summary>Enemies where the player sees them, calm or not. Parts of the HUD make way for them.</summary>
public static class FightsOnScreen
{
    /// <summary>Seconds before somebody is there, so that a part has gone by then, and the most metres that makes: in a fight nobody goes far.</summary>
    private const float Early = 0.35f, Farthest = 1.5f;

    /// <summary>Metres from the ground to the crown of a man, and from an enemy's crown to the top of the sign over it.</summary>
    private const float Crown = 1.8f, Sign = 0.7f;

    /// <summary>Metres from the ground to the top of a thing.</summary>
    private const float Thing = 1.2f;

    /// <summary>Metres from the middle of a body or a thing to its side.</summary>
    private const float HalfABody = 0.45f;

    /// <summary>Metres by which the head of a man is ahead of his feet at most.</summary>
    private const float Upright = 0.6f;

    /// <param name="away">So far from a part is as good as under it.</param>
    public static bool AreUnder(Area[] parts, float away = 0)
    {
        if (Camera.Main is not { } camera || PlayerMainCharacterController.Instance is not { } hero) return false;
        foreach (var enemy in LocationSettings.Instance?.EnemyBaseControllers ?? [])
            if (enemy != null && Matters(enemy, hero) && IsAnyPartUnder(parts, enemy, camera, away)) return true;
        return false;
    }

    /// <summary>Whether they lie over what the key of use names, or over the enemy whose name is shown.</summary>
    public static bool IsNamedUnder(Area[] parts, float away)
    {
        if (Camera.Main is not { } camera || PlayerMainCharacterController.Instance is not { } hero) return false;
        return hero.Named is { } named && IsUnder(parts, named.Position, Thing, camera, away)
            || hero.Opponent.OrNone() is { IsDead: false } enemy && IsAnyPartUnder(parts, enemy, camera, away);
    }

    /// <summary>Whether they lie over that, over what the hero would strike, or over what the arrow leads to.</summary>
    public static bool IsGoalUnder(Area[] parts, float away)
    {
        if (Camera.Main is not { } camera) return false;
        if (IsNamedUnder(parts, away)) return true;
        if (Status.Instance?.StrikeSign?.Thing is { IsDestroyed: false } struck && IsUnder(parts, struck.Position, Thing, camera, away)) return true;
        var markers = MapCanvasController.Instance?.AllMarkers ?? [];
        for (int i = 0; i < markers.Count; i++)
            if (markers[i] is { IsFollowed: true, isActive: true, IsActive: true } goal && IsUnder(parts, goal.Position, Thing, camera, away)) return true;
        return false;
    }

    /// <summary>Whether they lie over a blast, or whatever else great the view has turned to.</summary>
    public static bool IsSomethingGreatUnder(Area[] parts)
    {
        const float Blast = 110, Middle = 1.5f;
        if (Camera.Main is not { } camera || CameraController.Instance is not { Met: null, Witnessed: { } place }) return false;
        var seen = camera.ToScreen(place + Vector3.UnitY * Middle);
        foreach (var part in parts) if (part.IsActive && part.IsNear(seen, Blast)) return true;
        return false;
    }

    /// <summary>Whether the hero walks towards ground that they cover.</summary>
    public static bool IsHeroHeadedFor(Area[] parts)
    {
        const float Walks = 1, SecondsAhead = 2;
        if (Camera.Main is not { } camera || PlayerMainCharacterController.Instance is not { } hero) return false;
        var velocity = hero.movementController.ActualVelocity;
        if (velocity.Length() < Walks) return false;
        for (float seconds = 0.5f; seconds <= SecondsAhead; seconds += 0.5f)
            if (IsUnder(parts, hero.Position + velocity * seconds, top: 0, camera, away: 0)) return true;
        return false;
    }

    /// <summary>Whoever goes on all fours is as long behind as ahead.</summary>
    private static bool IsAnyPartUnder(Area[] parts, BaseCharacterController enemy, Camera camera, float away)
    {
        var velocity = enemy.MovementController?.ActualVelocity ?? default;
        float top = TopOf(enemy);
        if (IsUnder(parts, enemy.Position, velocity, camera, away, top)) return true;
        if (enemy.Object.GetInChildren<Creature>() is not { Model: not null } body) return false;
        var snout = (body.Joint(Bone.Head) - enemy.Position) with { Y = 0 };
        return snout.Length() > Upright
            && (IsUnder(parts, enemy.Position + snout, velocity, camera, away, top) || IsUnder(parts, enemy.Position - snout, velocity, camera, away, top));
    }

    private static bool Matters(BaseCharacterController enemy, PlayerMainCharacterController hero) =>
        hero.IsUpAgainst(enemy) || enemy == hero.Opponent || IsOnTheLookout(enemy);

    /// <summary>An enemy who would notice the hero, and doesn't lie in wait.</summary>
    public static bool IsOnTheLookout(BaseCharacterController? enemy) =>
        enemy is EnemyCharacterController { IsDead: false, movementController: { Enabled: true, SearchRange: > 0, searchMultiplayer: > 0 } }
        && enemy.Object.Tag == BaseCharacterController.HostileTag;

    /// <summary>The sign of a coming blow is over its head.</summary>
    private static float TopOf(BaseCharacterController enemy) =>
        enemy is EnemyCharacterController { DetectedIconPoint: { } crown } ? crown.LocalPosition.Y + Sign : Crown;

    /// <summary>From the feet of what stands there to its top, now and soon. The picture moves with the hero.</summary>
    public static bool IsUnder(Area[] parts, Vector3 place, Vector3 velocity, Camera camera, float away, float top = Crown)
    {
        var soon = (velocity - (PlayerMainCharacterController.Instance?.movementController.ActualVelocity ?? default)) * Early;
        if (soon.Length() > Farthest) soon *= Farthest / soon.Length();
        return IsUnder(parts, place, top, camera, away) || IsUnder(parts, place + soon, top, camera, away);
    }

    private static bool IsUnder(Area[] parts, Vector3 place, float top, Camera camera, float away)
    {
        away += Vector2.Distance(camera.ToScreen(place), camera.ToScreen(place + camera.Object.Right * HalfABody));
        for (float height = 0; height <= top; height += 0.6f)
        {
            var point = camera.ToScreen(place + Vector3.UnitY * height);
            foreach (var part in parts) if (part.IsActive && part.IsNear(point, away)) return true;
        }
        return false;
    }
}
