using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Items;
using Tavrel.Inventory;

namespace Tavrel.Game.Commerce;

/// <summary>Where rewards wait until the hero has room for them. Free water and food come by themselves.</summary>
public sealed class StoreMailBox : Component
{
    public const string RowTemplate = "UI/MailItem";
    private const int timeLifeInMail = 432000, cooldown = 86400, FreeCount = 3;
    private static readonly PerRun<bool> wasChecked = new(() => false);

    /// <summary>Something has come while the rows were on show.</summary>
    private bool hasMore;

    /// <summary>Parent of the rows.</summary>
    public SceneObject mailContentRect = null!;

    /// <summary>What is seen with mail, and without.</summary>
    public SceneObject rack = null!, emptyBox = null!;
    public Button takeAllButton = null!;

    private static IEnumerable<DataMailItem> Deliverable =>
        StoreSaver.Current.GetMails().Where(mail => (uint)mail.idItem < ItemManager.database.items.Length);

    /// <param name="_saveStore">Otherwise it is written with the next save.</param>
    public static void NewMailItem(int _item, int _number, bool _saveStore, IReadOnlyList<WeaponModification>? modifications = null)
    {
        StoreSaver.Current.AddMail(_item, _number, modifications);
        if (_saveStore) StoreSaver.Current.Save();
        UpdateMailInfo();
    }

    /// <summary>Refreshes every badge. The first call of a run also looks for free mail.</summary>
    public static void UpdateMailInfo()
    {
        if (!wasChecked.Value) GiveFree();
        EventManager.TriggerEvent(MailBadge.Changed);
    }

    public static void GiveFree()
    {
        wasChecked.Value = true;
        var saver = StoreSaver.Current;
        if (TryGiveFree(saver.freeFood) | TryGiveFree(saver.freeWater)) saver.Save();
    }

    /// <summary>Refills the entry, unless it still waits, or was emptied or has expired within the last day.</summary>
    public static bool TryGiveFree(DataMailItemFree data)
    {
        long now = GameManager.CurrentDate, received = data.timeReceived, taken = data.timeTaken, expiry = received + timeLifeInMail;
        // Within one second the three dates can be equal; strict comparisons would refill at every look.
        bool isThere = taken < received && received <= now && now < expiry;
        bool wasTaken = taken > 0 && received <= taken && taken <= now && now < taken + cooldown;
        bool hasExpired = expiry < now && now < expiry + cooldown;
        if (isThere || wasTaken || hasExpired) return false;
        data.timeReceived = now;
        data.count = FreeCount;
        data.timeEnd = now + timeLifeInMail;
        MailBadge.News++;
        return true;
    }

    /// <summary>Empties row after row, as far as there is room. At home, what he doesn't need on the way goes on into his boxes.</summary>
    public void TakeAll()
    {
        bool isAny = false;
        HashSet<uint> carried = [.. InventoryManager.GetItemInventory().Select(static own => own.ID)];
        foreach (var row in mailContentRect.Children.Select(row => row.Need<MailItem>()).ToList())
        {
            while (row.dataMailItem.count > 0 && row.Take()) isAny = true;
            if (row.dataMailItem.count < 1) row.Leave();
        }
        if (InventoryManager.instance?.box is { } boxes) InventoryWindow.Instance?.PutButton(() => boxes.StowNews(carried));
        Answer(isAny);
    }

    /// <summary>After a try to take something.</summary>
    internal static void Answer(bool isAnyTaken)
    {
        ItemSounds.Play(isAnyTaken ? ItemSounds.Taken : ItemSounds.Refused);
        if (!isAnyTaken && Belongings.AreAtStake) StoreNotice.Show("Store/Fallen");
        UpdateMailInfo();
        Store.Commit();
    }

    protected override void SwitchedOn()
    {
        EventManager.StartListening(MailBadge.Changed, LookForMore);
        ShowMails();
    }

    protected override void SwitchedOff() => EventManager.StopListening(MailBadge.Changed, LookForMore);

    protected override void Frame()
    {
        if (hasMore) ShowMails();
        bool isEmpty = mailContentRect.Children.Count == 0;
        emptyBox.SetActive(isEmpty);
        rack.SetActive(!isEmpty);
        takeAllButton.Object.SetActive(!isEmpty);
    }

    private void ShowMails()
    {
        foreach (var row in mailContentRect.Children.ToArray()) row.Destroy();
        GiveFree();
        MailBadge.News = 0;
        foreach (var mail in Deliverable)
            Catalogue.Template(RowTemplate)!.Copy(mailContentRect, row => row.Need<MailItem>().dataMailItem = mail);
        UpdateMailInfo();
        hasMore = false;
    }

    /// <summary>Such as the prize of the drum, which is turned beside the open letterbox. It may join a mail that has a row.</summary>
    private void LookForMore() => hasMore = MailBadge.News > 0;
}
