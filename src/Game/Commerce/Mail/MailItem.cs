using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Items;
using Tavrel.Game.LiveOps;

namespace Tavrel.Game.Commerce;

/// <summary>One row of the mailbox. Each press takes up to a stack into the bag.</summary>
public sealed class MailItem : Component
{
    private const float MessageSeconds = 1;

    public DataMailItem dataMailItem = null!;
    public Item icon = null!;
    public Label descrition = null!, timer = null!, number = null!, message = null!;
    public Button takeButton = null!;

    private InventoryItemBase Definition => ItemManager.database.items[dataMailItem.idItem];

    public void takeItem()
    {
        StoreMailBox.Answer(Take());
        if (dataMailItem.count < 1) Leave();
    }

    /// <summary>
    /// Moves up to a stack, and leaves it to the caller to save that. Nothing goes into the bag of a fallen hero: his things lie with his remains already,
    /// and he would wake without it.
    /// </summary>
    /// <returns>Whether anything had room.</returns>
    public bool Take()
    {
        var mail = dataMailItem;
        bool isBooster = mail.idItem == (int)ItemName.Resources_XpBoosters;
        int wanted = Math.Min(mail.count, isBooster ? Store.RoomForDays : (int)Definition.maxStackSize), taken = 0;
        if (wanted < 1) StoreNotice.Show("Store/DaysFull");
        if (Rewards.GiveAtOnce((ItemName)mail.idItem, wanted))
        {
            taken = wanted;
            mail.count -= wanted;
        }
        else if (Belongings.AreAtStake) return false;
        for (; taken < wanted && InventoryManager.CanAddItem(Definition); taken++, mail.count--)
            InventoryManager.AddItem(ItemPieces.Restore(mail.idItem, 1, Definition.MaxDurability * mail.worn / 100, 0, ItemPieces.ModsFromText(mail.modList)));
        number.Text = "x" + mail.count;
        if (taken < wanted)
        {
            InventoryManager.SayFull(Definition); // the row's own word is soon gone
            StartRoutine(SayFull());
        }
        if (mail is DataMailItemFree { count: < 1, timeEnd: not 0 } free) free.timeTaken = GameManager.CurrentDate;
        return taken > 0;
    }

    protected override void Started()
    {
        Object.Name = Definition.name;
        icon.Show(new((ItemName)dataMailItem.idItem), ItemPieces.ModsFromText(dataMailItem.modList), dataMailItem.worn);
        descrition.Text = Definition.nameWithTier;
        number.Text = "x" + dataMailItem.count;
        message.Enabled = false;
        takeButton.Clicked = takeItem;
        if (dataMailItem.timeEnd > 0) StartRoutine(CountDown());
    }

    /// <summary>The keys go on with a neighbouring row.</summary>
    public void Leave()
    {
        var rows = Object.Parent!.Children;
        var next = rows.ElementAtOrDefault(Object.Order + 1) ?? rows.ElementAtOrDefault(Object.Order - 1);
        if (takeButton.HasFocus) next?.Need<MailItem>().takeButton.Focus();
        Object.Destroy();
    }

    private IEnumerator<Wait> SayFull()
    {
        message.Enabled = true;
        yield return Wait.RealSeconds(MessageSeconds);
        message.Enabled = false;
    }

    private IEnumerator<Wait> CountDown()
    {
        for (long left; (left = dataMailItem.timeEnd - GameManager.CurrentDate) > 0;)
        {
            timer.Term = left < GameManager.SECONDS_IN_DAY ? "Store/LastDay" : null;
            yield return Wait.RealSeconds(Math.Max(1, left % 3600));
        }
        StoreMailBox.UpdateMailInfo();
        Leave();
    }
}
