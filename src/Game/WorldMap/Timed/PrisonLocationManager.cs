using Tavrel.Game.Core;

namespace GlobalMap;

/// <summary>The prison is on the map only while the hero is kidnapped, is there or is on his way there.</summary>
public sealed class PrisonLocationManager : Component
{
    public DynLocTemplate loc = null!;

    public void Init()
    {
        if (loc.HasHero || PlayerPrefsX.GetBool("PrisonEventActive")) loc.Show();
    }
}
