using Tavrel.Game.Core;

namespace Tavrel.Game.Round;

/// <summary>
/// On a pin: the ground there is dry once the hero has come by, until the chart is folded; and if he went in, until the place is as new
/// again. So damp paper tells where nobody has taken anything for long.
/// </summary>
public sealed class DryGround : Component
{
    private string visitKey = "";
    private bool wasHere;

    public Spot spot = null!;

    /// <summary>This ground never gets damp.</summary>
    public bool IsAlways;

    public bool IsDry => spot.Object.IsActiveSelf;

    protected override void Created() => visitKey = Name + "LocationReloadTime";

    protected override void SwitchedOn() => Every(1, Refresh, first: 0);

    private void Refresh()
    {
        wasHere |= CurrentLocation.Instance?.GetCurrentLocation()?.Object == Object;
        bool isDry = IsAlways || wasHere || PlayerPrefsExtend.HasKey(visitKey);
        if (isDry == IsDry) return;
        spot.Object.SetActive(isDry);
        FogOfWarPE2D.UpdateFogMapAction();
    }
}
