using Kestrin.Holdfast;
using Tavrel.Game.Commerce;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Interface;

namespace Tavrel.Inventory;

/// <summary>The bag: opened by its key, with what stands beside it. It lives as long as the game, whether it is open or not.</summary>
public sealed partial class InventoryWindow : Component
{
    private static readonly InstanceHolder<InventoryWindow> only = new();

    private bool isStickLeaning, takesAllOnOpening, wasAboutToFind;

    /// <summary>All of it was asked for before it could be seen.</summary>
    private bool isFindDue;

    /// <summary>One has opened, and the key that did it hasn't been let go yet.</summary>
    private bool isFindOpen;

    /// <summary>
    /// When the use key or the mouse button was last up. Held for a moment, it takes all of any find, however long that was searched.
    /// </summary>
    private double heldSince;

    /// <summary>When the hero began to search what he is searching.</summary>
    private double searchesSince;

    private const float SecondsToHold = 0.4f;

    public static InventoryWindow? Instance => only.Value;

    protected override void Created()
    {
        if (only.Claim(this)) JoinWindows();
        else Destroy();
    }

    protected override void Frame()
    {
        if (Controls.WasPressed(GameKeys.Bag))
        {
            if (window.isVisible) ItemWindows.CloseAll(); // also what has been opened from it
            else if (MayOpenByKey) Show();
        }
        bool isHeld = PlayerMainCharacterController.Instance is { HoldsOn: true };
        if (!isHeld) heldSince = GameTime.RealNow;
        isFindOpen &= isHeld && window.isVisible;
        if (window.isVisible && isFindOpen && GameTime.RealNow >= heldSince + SecondsToHold)
        {
            isFindOpen = false;
            TakeInPassing();
        }
        else if (window.isVisible && isFindDue) TakeAllButton();
        isFindDue = false;
        if (WalksOn())
        {
            (Beside?.collection as BoxUI)?.SayWhatHeMisses();
            Hide();
        }
        HearTakeAll();
    }

    /// <summary>
    /// Whoever presses one of the keys that take a find, while the hero still searches or is on his way, means what he will find. The press that has sent him
    /// there only opens it, unless it is held on for a moment while he searches: then it takes all, however soon it is let go.
    /// </summary>
    private void HearTakeAll()
    {
        var hero = PlayerMainCharacterController.Instance;
        if (hero is not { IsSearching: true }) searchesSince = GameTime.RealNow;
        bool isAboutToFind = hero is { IsAboutToFind: true };
        if (!isAboutToFind) takesAllOnOpening = false;
        else if (wasAboutToFind)
            takesAllOnOpening |= Controls.WasPressed(GameKeys.Interact) || Controls.WasPressed(GameKeys.TakeAll)
                || GameTime.RealNow >= Math.Max(heldSince, searchesSince) + SecondsToHold;
        wasAboutToFind = isAboutToFind;
    }

    /// <summary>While he searches: all that he finds will be taken, as it stands.</summary>
    public bool WillTakeAll => takesAllOnOpening;

    private void TakeWhatWasAskedFor()
    {
        if (Beside?.collection is not BoxUI { IsForTheTaking: true } box) return;
        if (PlayerMainCharacterController.Instance is { WasSentByPointer: false }) Controls.Expect(GameKeys.Interact); // he has opened it by that key, and may take it by the next press
        bool isFind = box.isLoot || !box.takesThings; // a box of his own only opens
        (isFindDue, isFindOpen) = (isFind && takesAllOnOpening, isFind && !box.HoldsHisOwn);
        takesAllOnOpening = false;
    }

    /// <summary>
    /// Whoever walks on leaves the bag and what is open beside it: a find, a box, a trader, a bench. In the whole bag the stick and the arrows move the
    /// focus, so there only the letters count.
    /// </summary>
    private bool WalksOn()
    {
        bool wasLeaning = isStickLeaning;
        isStickLeaning = new Vector2(Controls.Stick("Horizontal"), Controls.Stick("Vertical")).Length() > .6f;
        return MayWalkOn && (LeavesWindows.IsStepping && (ShowsFind || !LeavesWindows.MovesFocus) || ShowsFind && isStickLeaning && !wasLeaning);
    }

    /// <summary>No question has to be answered first.</summary>
    public bool MayWalkOn =>
        window.isVisible && (ShowsFind || IsOnTop) && !InventoryUIDragUtility.isDraggingItem && OfferController.Instance is not { CountActivePopup: > 0 };

    /// <summary>Nothing lies over it, such as the labels for a box.</summary>
    private static bool IsOnTop => InterfaceSystem.Current.Focus.TopWindow is { } top && InventoryMain.Instance?.uiRoot?.Get<BagScreen>()?.content == top;
}
