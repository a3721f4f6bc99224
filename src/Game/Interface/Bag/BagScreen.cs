using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Items;
using Tavrel.Inventory;

namespace Tavrel.Game.Interface;

/// <summary>
/// The bag as the player sees it: the hero at the left, his things in the middle, the <see cref="SidePanel"/> of an open window at the right.
/// It follows the windows of the collections, and the shape of the screen.
/// </summary>
public sealed class BagScreen : Component
{
    private const float Dark = .74f;

    /// <summary>A small find stands so far to the right of the screen's middle, where the hero mostly is.</summary>
    private const float AtHisRight = 390;

    /// <summary>Further to the right than that he would be hidden, as after a fight that the view had moved for.</summary>
    private const float Hidden = 150;

    /// <summary>Where the panels stand, from the middle of the screen.</summary>
    private static readonly Vector2 inTheMiddle = new(0, -14);

    private Vector2 arrangedFor, besideHim;

    /// <summary>All of it; on while the bag is open.</summary>
    public SceneObject content = null!;

    /// <summary>Behind the panels.</summary>
    public Surface veil = null!;

    /// <summary>The strap above them and the keys below.</summary>
    public SceneObject frame = null!;

    public Row panels = null!;

    /// <summary>The first two of them.</summary>
    public SceneObject heroPanel = null!, bagPanel = null!;

    public SlotGrid bagSlots = null!;
    public Func<Ratio, BagLayout> layouts = null!;

    public List<SidePanel> sides { get; } = [];

    private static InventoryWindow Bag => InventoryWindow.Instance!;

    /// <summary>What a task now has him eat, wear or use.</summary>
    private static InventoryItemBase? ForATask =>
        InventoryManager.GetItemInventory().FirstOrDefault(static item => InventoryManager.instance!.box!.IsToBeUsed((ItemName)item.ID));

    private SidePanel? OpenSide => sides.Find(static side => side.window.isVisible);

    /// <summary>Where the keys begin: at what is chosen, or else at what was opened.</summary>
    public Control? First() => Bag.selected?.face ?? OpenSide?.first?.Invoke() ?? bagSlots.First?.face;

    protected override void Started() => InterfaceSystem.Current.Prewarm(isShown =>
    {
        if (Bag.window.isVisible) return;
        sides[0].Object.SetActive(isShown);
        content.SetActive(isShown);
        FitScreen();
        ShowAround(null);
    }, keep: true);

    protected override void LateFrame()
    {
        bool isOpen = Bag.window.isVisible;
        if (!isOpen && !content.IsActiveSelf) return;
        bool hasOpened = isOpen && !content.IsActiveSelf;
        if (isOpen != content.IsActiveSelf) ItemSounds.Play(isOpen ? ItemSounds.Opened : ItemSounds.Closed);
        if (hasOpened) besideHim = new(BesideHim(), 60);
        var open = OpenSide;
        foreach (var side in sides) side.Object.SetActive(side == open);
        if (arrangedFor != InterfaceSystem.Current.WindowSize) FitScreen();
        ShowAround(open);
        content.SetActive(isOpen);
        if (!isOpen) return;
        if (hasOpened && open == null && (PlayerMainCharacterController.Instance?.WeaponTurns.Spare ?? ForATask) is { } due) bagSlots.SlotOf(due)?.Choose();
        if (Controls.UsesGamepad && !Bag.ShowsFind && InterfaceSystem.Current.Focus is { Current: null } focus && focus.TopWindow == content) First()?.Focus();
    }

    private void ShowAround(SidePanel? open)
    {
        bool isWhole = !Bag.ShowsFind;
        bool isCovered = !isWhole && InterfaceSystem.Current.Focus.TopWindow is { } top && top != content; // such as by the map of the place
        var group = panels.Object.GetOrAdd<ElementGroup>();
        group.Opacity = isCovered ? 0 : 1;
        group.TakesPointer = !isCovered;
        heroPanel.SetActive(isWhole && open is not { hidesHero: true });
        bagPanel.SetActive(isWhole);
        frame.SetActive(isWhole);
        content.Need<ClosesWithEscape>().SharesKeys = !isWhole; // a small find covers none of the HUD's buttons
        veil.Opacity = isWhole ? Dark : 0;
        veil.TakesPointer = isWhole;
        (panels.Alignment, panels.Area.AnchoredPosition) = isWhole ? (Side.Top, inTheMiddle) : (Side.Center, besideHim);
    }

    /// <summary>At his left where he would be hidden.</summary>
    private float BesideHim()
    {
        if (Camera.Main is not { } camera || PlayerMainCharacterController.Instance is not { } hero) return AtHisRight;
        float his = Object.Need<Canvas>().FromScreenCentered(camera.ToScreen(hero.Position)).X;
        return his > Hidden ? his - AtHisRight : AtHisRight;
    }

    private void FitScreen()
    {
        arrangedFor = InterfaceSystem.Current.WindowSize;
        var layout = layouts(GameManager.GetRatio());
        Object.Need<Canvas>().Reference = layout.Reference;
    }
}

/// <summary>How the bag's screen uses a window of one shape.</summary>
/// <param name="Reference">The measures that always fit.</param>
/// <param name="MostBoxColumns">For a box that would otherwise have to be scrolled.</param>
/// <param name="BoxRows">As many are in sight at once; the rest is scrolled to.</param>
public readonly record struct BagLayout(Vector2 Reference, int MostBoxColumns, int BoxRows)
{
    public const int Columns = 5;

    /// <summary>The widest panel that leaves room for the hero.</summary>
    public const float Narrow = 560;

    /// <summary>The strap above the box's slots and the button below them.</summary>
    public const float AroundBoxSlots = 96 + 20 + Sizes.Button + Gap.Inside;
}
