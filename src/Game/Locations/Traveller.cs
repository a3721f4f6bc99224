namespace Tavrel.Game.Locations;

/// <summary>The hero, as far as places have to do with him: they put him where he arrives.</summary>
public static class Traveller
{
    public const string Tag = "Player";

    public static SceneObject? Hero => World.FindTagged(Tag);

    /// <summary>He comes by boat or car and gets out by himself.</summary>
    public static bool IsArriving => PlayerMainCharacterController.IsArriving;

    /// <summary>The way he came in counts once, unless he is going to return to where he went below.</summary>
    public static void CheckArrival()
    {
        if (LocationManager.Record is not { dataReturnPoint: not null }) PlayerPrefsX.SetBool("BunkerEnter", false);
    }

    /// <param name="lookAt">What he faces, if it matters.</param>
    public static void Place(Vector3 place, SceneObject? lookAt = null)
    {
        if (Hero is not { } hero) return;
        var agent = hero.Get<NavAgent>();
        if (agent != null) agent.Enabled = false;
        hero.Position = place;
        if (lookAt.OrNone() is { } view) hero.Yaw = Turn.Yaw(view.Position - place);
        if (agent != null) agent.Enabled = true;
    }
}
