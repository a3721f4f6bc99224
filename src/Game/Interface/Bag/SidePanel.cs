using Kestrin.General.UI;

namespace Tavrel.Game.Interface;

/// <summary>A panel at the right of the bag. The <see cref="BagScreen"/> shows it while its window is open.</summary>
public sealed class SidePanel : Component
{
    public UIWindow window = null!;

    /// <summary>Whether the panel takes the room of the hero's as well.</summary>
    public bool hidesHero;

    /// <summary>Where the keys begin; by default at the bag's first slot.</summary>
    public Func<Control?>? first;
}
