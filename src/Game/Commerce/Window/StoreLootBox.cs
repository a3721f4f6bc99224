/*
 * Shows a loot box, sells it and opens it, steered by isOpened and the stored count of unopened
 * boxes. Show fills the window first, because that count is looked up by ID, and then listens for
 * its changes. OpenLootBox draws and stores the prizes, so RunHighlight only displays what is
 * already decided. UpdatePackNumber chooses what the button does, and SendToMailbox brings the
 * window back to its start.
 */
using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Items;

namespace Tavrel.Game.Commerce;

/// <summary>The window of a loot box. Opening one mails three different items of its pack; the show comes after they are saved.</summary>
public sealed class StoreLootBox : PackPopup
{
    private const int Prizes = 3;
    private const float SecondsPerCell = .16f, Faded = .22f;
    /// <summary>
    /// True from the draw until the prizes are collected. It blocks a second opening and makes
    /// UpdatePackNumber disable the button.
    /// </summary>
    private bool isOpened;

    private int Unopened => StoreSaver.Current.GetLootBoxNumber(Store.Boxes + ID);

    public static void Show(string packID)
    {
        var box = Open<StoreLootBox>();
        box.FillInfo(packID);
        foreach (var cell in box.slots) cell.Frame(RimOf(cell.Entry));
        box.SendToMailbox();
        EventManager.StartListening(Store.BoxesChanged + packID, box.UpdatePackNumber);
    }

    public void Buy() => BundleChoice.Show(Data, [(ID + "_1", 1), (ID + "_2", 5), (ID + "_3", 10)]);

    public void OpenLootBox()
    {
        if (isOpened || Unopened < 1) return;
        isOpened = true;
        // Each draw leaves out the items already won, so the pack must hold at least three
        // different ones. The prizes are then mailed in the order of the pack, not of the draw.
        HashSet<ItemName> won = [];
        while (won.Count < Prizes) won.Add(Store.Choose([.. Data.pack.Where(entry => !won.Contains(entry.item))], entry => entry.chanceBox).item);
        foreach (var entry in Data.pack.Where(entry => won.Contains(entry.item))) StoreSaver.Current.AddMail((int)entry.item, entry.number, null);
        StoreSaver.Current.AddLootBoxNumber(Store.Boxes + ID, -1);
        Store.Commit();
        // The count is lowered and isOpened is set by now, so UpdatePackNumber turns x3 into x2
        // and disables the button during the show.
        EventManager.TriggerEvent(Store.BoxesChanged + ID);
        StartRoutine(RunHighlight(won));
    }

    /// <summary>Back from the prizes to the whole pack.</summary>
    public void SendToMailbox()
    {
        // Must come before UpdatePackNumber, which would otherwise leave the button disabled.
        isOpened = false;
        foreach (var cell in slots) Mark(cell, isLit: false, isKept: true);
        UpdatePackNumber();
    }

    public void UpdatePackNumber()
    {
        note.Text = Unopened > 0 ? $"x{Unopened}" : "";
        if (isOpened) buyButton.IsUsable = false;
        else if (Unopened > 0) SetButton("Store/Open", OpenLootBox);
        else OfferFor(ID + "_1", Buy);
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        EventManager.StopListening(Store.BoxesChanged + ID, UpdatePackNumber);
        // The window may close before RunHighlight reaches its own update of the mail.
        if (isOpened) StoreMailBox.UpdateMailInfo();
    }

    private IEnumerator<Wait> RunHighlight(HashSet<ItemName> won)
    {
        Item[] cells = [.. slots.Where(cell => cell.Entry != null)];
        foreach (var cell in cells)
        {
            bool isWon = won.Contains(cell.Entry!.item);
            Mark(cell, isLit: true, isKept: true);
            ItemSounds.Play(isWon ? ItemSounds.Taken : ItemSounds.Lifted);
            yield return Wait.RealSeconds(SecondsPerCell);
            Mark(cell, isLit: isWon, isKept: isWon);
        }
        // Only the winners are still lit here, since the loop has put out the others.
        foreach (var cell in cells.Where(cell => cell.face.IsSelected)) Store.Instance!.Fly(cell.item!.icon, cell.Middle, Store.Instance.MailTab);
        StoreMailBox.UpdateMailInfo();
        SetButton("Store/Collect", SendToMailbox);
    }

    /// <summary>The rarer of its prizes have frames of their own.</summary>
    private static SKColor? RimOf(StoreItem? entry) => entry?.chanceBox switch
    {
        20 => Palette.Good.Mix(Palette.Print, .3f),
        10 => Palette.Water.Mix(Palette.Print, .2f),
        5 => Palette.AmberDeep,
        _ => null,
    };

    private static void Mark(Item cell, bool isLit, bool isKept)
    {
        cell.face.IsSelected = isLit;
        cell.Object.GetOrAdd<ElementGroup>().Opacity = isKept ? 1 : Faded;
    }
}
