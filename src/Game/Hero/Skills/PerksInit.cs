using Tavrel.Game.Commerce;
using Tavrel.Game.Interface;
using Tavrel.Inventory;

namespace Tavrel.Game.Hero;

/// <summary>Opens the window of skills, for whoever has a button for it.</summary>
public sealed class PerksInit : Component
{
    private static readonly InstanceHolder<PerksInit> only = new();

    public static PerksInit? Instance => only.Value;

    public SceneObject? window { get; private set; }

    protected override void Created() => only.Claim(this);

    public void OpenPerksWindow()
    {
        Status.Instance?.buttonPerksNewLevel?.Object.SetActive(false);
        if (window != null || Perks.Instance is not { perks.Count: > 0 }) return;
        InventoryWindow.Instance?.Hide(); // the bag has a button for it too
        window = OfferController.Open(PerksWindow.Template);
    }
}
