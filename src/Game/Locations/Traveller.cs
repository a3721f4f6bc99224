using Tavrel.Game.Characters;
using Tavrel.Game.Hero;

namespace Tavrel.Game.Locations;

/// <summary>The hero, as far as places have to do with him: they put him where he arrives.</summary>
public static class Traveller
{
    public const string Tag = "Player";

    public static SceneObject? Hero => World.FindTagged(Tag);

    /// <summary>Whether the hero is just arriving by boat or car. He gets out by himself.</summary>
    public static bool IsArriving => PlayerMainCharacterController.IsArriving;

    public static bool HasFallen => PlayerMainCharacterController.Instance is { IsDead: true };

    /// <summary>Whether he has come to where he is for somebody or something there, and not to go on from there.</summary>
    public static bool IsLed => PlayerMainCharacterController.Instance is { IsLedByAnAim: true };

    /// <summary>Whether the player has him walk that way, more or less.</summary>
    public static bool GoesOn(Vector3 way)
    {
        const float MoreOrLess = 0.5f;
        return PlayerMainCharacterController.Instance is { IsLedByAnAim: false, movementController.State: BaseMovementController.CharacterState.Moving } hero
            && Vector3.Dot(hero.Object.Forward, way) > MoreOrLess;
    }

    public static void CheckArrival() => PlayerMainCharacterController.Instance?.CheckArrival();

    /// <param name="lookAt">What he faces, if it matters.</param>
    public static void Place(Vector3 place, SceneObject? lookAt = null)
    {
        if (Hero is not { } hero || PlayerMainCharacterController.IsRiding) return;
        var agent = hero.Get<NavAgent>();
        if (agent != null) agent.Enabled = false;
        hero.Position = place;
        if (lookAt.OrNone() is { } view) hero.Yaw = Euler.Yaw(view.Position - place);
        if (agent != null) agent.Enabled = true;
    }
}
