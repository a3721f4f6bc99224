using Kestrin.Holdfast;
using Tavrel.Game.Building;
using Tavrel.Game.Core;
using Tavrel.Inventory;

namespace Tavrel.Game.Interface;

/// <summary>The side panel of an open box. It follows the box's size and the shape of the screen.</summary>
public sealed class BoxPanel : Component
{
    private const int FewestRows = 2;

    /// <summary>A small find is as wide as what it holds, but has room for its buttons.</summary>
    private const int FewestColumns = 4;

    private const float RoomForNames = Sizes.Button + 12;

    /// <summary>For one more row of them, with the gap below it.</summary>
    public const float RoomForButtons = Sizes.Button + 10;

    /// <summary>For words on the narrowest button, beside its key.</summary>
    private const float RoomToLeave = 290;

    /// <summary>Two lines. More of them make the panel higher.</summary>
    private const float HeightOfNames = 50;

    private (BoxTrigger? Box, Vector2 Window, uint Size, bool IsFind, string Names)? arranged;

    /// <summary>Whether something in the bag can be put away; unknown after every change.</summary>
    private bool? hasToStore;

    /// <summary>Whether he has room for any of it.</summary>
    private bool canTake;

    /// <summary>What a task asks for has yet to be chosen.</summary>
    private bool isJustOpened;

    /// <summary>How far above the lower edge the slots end, with one line below them.</summary>
    private float slotsEnd;

    public Panel panel = null!;
    public SlotGrid slots = null!;
    public ScrollView scroll = null!;
    public Button upgradeButton = null!, stickerButton = null!;

    /// <summary>Holds both of these.</summary>
    public Row built = null!;
    public Button takeAll = null!, putAll = null!, putAway = null!, openBag = null!;

    /// <summary>Unseen, for the key that has opened the box: it closes one of the hero's own, and a find in which there is nothing to take.</summary>
    public Button useKey = null!;

    /// <summary>In place of "Take all", where a box of his own is empty.</summary>
    public Button close = null!;

    /// <summary>Names what a small find holds, and what of it is better than the hero's own.</summary>
    public Label names = null!;

    /// <summary>Says so of a find that has been emptied.</summary>
    public Label nothing = null!;

    /// <summary>In a small find, above the other buttons: one puts on better clothes at once, the other leaves something there and takes the rest.</summary>
    public Button wear = null!, leave = null!;
    public Func<Ratio, BagLayout> layouts = null!;

    private BoxUI Box => (BoxUI)slots.collection;

    /// <summary>He keeps things in it.</summary>
    private bool IsOwn => !Box.isLoot && Box.takesThings;
    private static bool IsFind => InventoryWindow.Instance is { ShowsFind: true };

    public void OnUpgradeButton() => UpgradeDialog.Open(Box.window, Box.uniqueName, Box.itemID);

    public void OnStickerButton() => BoxStickerManager.Instance?.OpenWindow(Box.oSL!, Box.itemID);

    protected override void Created()
    {
        slotsEnd = scroll.Area.OffsetMin.Y;
        Box.Changed += Forget;
        foreach (var bag in InventoryManager.GetLootToCollections()) bag.Changed += Forget;

        void Forget() => hasToStore = null;
    }

    protected override void SwitchedOn()
    {
        hasToStore = null;
        isJustOpened = true;
        scroll.ScrollPosition = 1;
        stickerButton.Object.SetActive(Box.isBox);
        upgradeButton.Object.SetActive(Box.isBox && UpgradeDialog.NextLevel(Box.itemID) != null);
        LateFrame();
    }

    protected override void LateFrame()
    {
        if (panel.Term != Box.title) panel.Term = Box.title;

        if (hasToStore is null)
        {
            hasToStore = !Box.isLoot && Box.CanPutAway;
            canTake = Box.HasRoomForSome;
            ShowWhatIsLikely();
            SayWhyNot();
            names.Text = IsFind ? DescribeFind() : "";
        }
        putAll.IsUsable = Box.takesThings && !InventoryManager.IsInventoryEmpty;
        putAway.IsUsable = hasToStore == true;
        takeAll.IsUsable = canTake;
        bool isLeavingNext = leave.Object.IsActiveSelf && !takeAll.IsUsable && !Controls.UsesGamepad; // by the key that took the rest
        takeAll.Action = Controls.UsesGamepad || isLeavingNext || Box.ClosesByUse ? "" : GameKeys.TakeAll; // on a gamepad A lifts things
        takeAll.Key = Box.ClosesByUse ? Key.R : Key.None;
        (leave.Action, leave.Key) = isLeavingNext ? (GameKeys.Interact, Controls.Actions[GameKeys.PutAway][0]) : (GameKeys.PutAway, Key.None);
        bool isDone = IsOwn && !Box.HasSomething && !Controls.UsesGamepad;
        close.Object.SetActive(isDone);
        takeAll.Object.SetActive(!isDone);
        useKey.Action = Controls.UsesGamepad || isLeavingNext || isDone || takeAll.IsUsable && !Box.ClosesByUse ? "" : GameKeys.Interact;
        nothing.Object.SetActive(Box is { isLoot: true, HasSomething: false });
        var now = (Box.Shown, InterfaceSystem.Current.WindowSize, Box.collectionSize, IsFind, names.Text);
        if (arranged != now)
        {
            arranged = now;
            if (IsFind) ArrangeFind();
            else Arrange();
        }
        else if (isJustOpened) ChooseWhatIsAskedFor();
    }

    /// <summary>In a box of his own, so that the key of moving takes it.</summary>
    private void ChooseWhatIsAskedFor()
    {
        isJustOpened = false;
        if (!IsOwn || InventoryWindow.Instance is not { selected: null }) return;
        foreach (var item in Box.Held)
        {
            if (!Box.IsAskedFor((ItemName)item.ID)) continue;
            slots.SlotOf(item)?.Select();
            return;
        }
    }

    /// <summary>A find is there to be taken, a box of his own to put things away. No box's main button changes while he goes on using it.</summary>
    private void ShowWhatIsLikely()
    {
        takeAll.Kind = IsOwn ? ButtonKind.Plain : ButtonKind.Main;
        if (!Box.TakesOnlyNews) takeAll.Term = "Bag/TakeAll";
        else takeAll.Term = Box.IsForATask ? "Bag/Take" : "Bag/TakeNew";
        putAway.Kind = IsOwn && hasToStore == true ? ButtonKind.Main : ButtonKind.Plain;
    }

    private string DescribeFind()
    {
        EquippableInventoryItem[] better = [.. Box.BetterGear];
        bool canLeave = Box.CanLeaveLeast, isFull = !canTake && Box.HasSomething;
        wear.Object.SetActive(better.Length > 0);
        wear.Kind = isFull && !canLeave ? ButtonKind.Main : ButtonKind.Plain;
        if (better.Length > 0) wear.Term = BagButtons.UseOf(better[0]);
        leave.Object.SetActive(canLeave);
        leave.Kind = canTake ? ButtonKind.Plain : ButtonKind.Main;
        bool saysAll = false;
        if (canLeave) (leave.Text, saysAll) = InventoryWindow.LeaveWords(RoomToLeave);
        IEnumerable<string> lines = [string.Join(", ", Box.Held.Except(better).Select(InventoryWindow.WithReason).Distinct())];
        if (better.Length > 0) lines = lines.Append(InventoryWindow.BetterThanWorn(better));
        if (canLeave && !saysAll) lines = lines.Append(InventoryWindow.SwapLine(Box));
        else if (canLeave && Box.FirstToLeave.Any(static own => InventoryWindow.WithReason(own) != InventoryManager.NameOf(own)))
            lines = lines.Append(InventoryWindow.LeastMissed(Box.FirstToLeave));
        else if (canLeave || isFull) lines = lines.Append(Translations.Format(isFull ? "Inventory/IsFull_Inventories" : "Inventory/NoRoomForAll"));
        return string.Join('\n', lines.Where(static line => line.Length > 0));
    }

    private void SayWhyNot()
    {
        takeAll.WhyNot = Box.HasSomething ? "Inventory/IsFull_Inventories" : "Bag/NothingInIt";
        putAll.WhyNot = Box.takesThings ? "Bag/NothingCarried" : "Inventory/OnlyHandsOut_Label";
        putAway.WhyNot = Box.HasToPutAway ? "Bag/BoxesFull" : "Bag/NothingToPutAway";
    }

    private void Arrange()
    {
        ShowParts(isFind: false);
        slots.Limit = uint.MaxValue;
        var layout = layouts(GameManager.GetRatio());
        int size = (int)Box.collectionSize;
        int columns = size > BagLayout.Columns * layout.BoxRows ? layout.MostBoxColumns : BagLayout.Columns;
        int rows = Math.Clamp((size + columns - 1) / columns, FewestRows, layout.BoxRows);
        Fit(columns, rows, below: Box.isBox ? RoomForButtons : 0);
        takeAll.Area.Width = Sizes.Slots(BagLayout.Columns) * 0.36f;
    }

    private void ArrangeFind()
    {
        ShowParts(isFind: true);
        int last = (int)Box.Held.Select(static item => item.index).DefaultIfEmpty().Max(), columns = Math.Clamp(last + 1, FewestColumns, BagLayout.Columns);
        slots.Limit = (uint)last + 1;
        float buttons = 0;
        foreach (var button in (Button[])[leave, wear])
        {
            if (!button.Object.IsActiveSelf) continue;
            buttons += RoomForButtons;
            button.Area.OffsetMin = new(Gap.Inside, Gap.Inside + buttons);
            button.Area.OffsetMax = new(-Gap.Inside, Gap.Inside + buttons + Sizes.Button);
        }
        Fit(columns, rows: last / columns + 1, below: RoomForNames + buttons);
        float more = MathF.Max(0, names.PreferredHeight - HeightOfNames), bottom = Gap.Inside + RoomForButtons + buttons;
        names.Area.OffsetMin = names.Area.OffsetMin with { Y = bottom };
        names.Area.OffsetMax = names.Area.OffsetMax with { Y = bottom + HeightOfNames + more };
        if (more > 0) Fit(columns, rows: last / columns + 1, below: RoomForNames + buttons + more);
        takeAll.Area.Width = Sizes.Slots(columns) * 0.58f;
    }

    private void ShowParts(bool isFind)
    {
        putAll.Object.SetActive(!Box.isLoot); // what he has found is no place to keep things
        putAway.Object.SetActive(!Box.isLoot);
        built.Object.SetActive(!isFind);
        openBag.Object.SetActive(isFind);
        names.Object.SetActive(isFind);
        if (!isFind)
        {
            wear.Object.SetActive(false);
            leave.Object.SetActive(false);
        }
        slots.counter = isFind ? null : panel;

        takeAll.PadKey = isFind ? Key.GamepadA : Key.GamepadRightTrigger; // in a find there is nothing to choose
    }

    /// <param name="below">Room below the slots, for names or more buttons.</param>
    private void Fit(int columns, int rows, float below = 0)
    {
        slots.Object.Need<Grid>().Columns = columns;
        panel.Area.Size = new(Sizes.Slots(columns) + 2 * Gap.Inside, Sizes.Slots(rows) + BagLayout.AroundBoxSlots + below);
        scroll.Area.OffsetMin = scroll.Area.OffsetMin with { Y = slotsEnd + below };
    }
}
