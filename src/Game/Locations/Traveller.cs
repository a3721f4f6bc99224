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
