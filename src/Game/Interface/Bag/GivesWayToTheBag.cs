using Tavrel.Game.Hero;
using Tavrel.Game.Quests;
using Tavrel.Inventory;

namespace Tavrel.Game.Interface;

/// <summary>
/// What is below it isn't seen while the bag, the book of blueprints or a quest window is open, and fades when the hero dies. It goes on
/// working meanwhile.
/// </summary>
public sealed class GivesWayToTheBag : Component
{
    private const float SecondsToDie = 0.8f, SecondsToReturn = 0.2f;

    private ElementGroup group = null!;

    /// <summary>Any other window hides it too, such as the map of the place.</summary>
    public bool ToAnyWindow;

    public static bool IsCovered => InventoryWindow.Instance is { window.isVisible: true, ShowsFind: false }
        || ItemWindows.Existing<CraftingWindowStandard>() is { window.isVisible: true } || PausesThePlayer.IsAnyOn || CutScene.IsPlaying;

    protected override void Created() => group = Object.GetOrAdd<ElementGroup>();

    protected override void LateFrame()
    {
        if (PlayerMainCharacterController.Instance is { IsDead: true }) group.Opacity -= GameTime.RealDelta / SecondsToDie;
        else group.Opacity = IsCovered || ToAnyWindow && InterfaceSystem.Current.Focus.TopWindow != null ? 0 : MathF.Min(1, group.Opacity + GameTime.RealDelta / SecondsToReturn);
    }
}
