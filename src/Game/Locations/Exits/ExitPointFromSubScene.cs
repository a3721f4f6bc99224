using Tavrel.Game.Core;

namespace Tavrel.Game.Locations;

/// <summary>Where the hero comes out when he returns from a part of this place.</summary>
public sealed class ExitPointFromSubScene : Component
{
    protected override void Started()
    {
        if (PlayerPrefsX.GetBool("BunkerEnter")) EnterAt(Object);
    }

    internal static void EnterAt(SceneObject point)
    {
        if (LocationSettings.Instance is not { } place) return;
        place.BunkerEnterPosition = point;
        place.PlayerChangePosition(isExitinigBunkerOption: true);
    }
}
