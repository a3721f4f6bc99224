using Tavrel.Game.Commerce;

namespace Tavrel.Game.Interface;

/// <summary>While it is on, Escape closes it before any window or notice, whenever those were opened. Only popups come before it.</summary>
public sealed class EscapePriority : Component
{
    public const int Journal = 0, BuildingMode = 1;

    /// <summary>The lowest closes first.</summary>
    public int order;

    /// <summary>What Escape does. By default it switches the object off.</summary>
    public Action? Close;

    /// <returns>False when none is on.</returns>
    public static bool CloseFirst()
    {
        if (World.FindAll<EscapePriority>().MinBy(one => one.order) is not { } first) return false;
        if (OfferController.Instance is { CountActivePopup: > 0 }) return false;
        if (first.Close != null) first.Close();
        else first.Object.SetActive(false);
        return true;
    }
}
