/*
 * Puts quest pieces into containers once per location and reports to quests how many are carried.
 * A subclass calls Begin from Started; Begin subscribes to the loot bags, then waits for
 * StartMessage or goes straight on to wait for the place. HideOrMark then asks the location's
 * stored data whether to call InsertItems or only RestoreMarks. One subclass spreads single pieces
 * over many boxes, the other fills one chest and can hand lost pieces back.
 */
using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Interaction;
using Tavrel.Game.Locations;
using Tavrel.Game.Quests;
using Tavrel.Inventory;

namespace Tavrel.Game.Crafting;

public sealed record AddItemSetting(ItemName Item, int Count);

/// <summary>Puts the pieces of a blueprint, or whatever else a quest seeks, into containers, and tells how many the hero carries.</summary>
public abstract class BlueprintPieces : Component, IQuestListener
{
    protected const int Whole = 3;
    protected const string MessageKey = "OperationSteelBrackets_Message", Counter = "OperationSteelBrackets_AncordBlueprintFound";
    private ItemCollectionBase[] iCollection = [];

    public AddItemSetting ItemSetting = new(ItemName.Resources_BlueprintSteeldoganchor, Whole);

    /// <summary>The pieces are put in when this is heard; without one, at once.</summary>
    public string StartMessage = "";

    /// <summary>The template of the mark on a container that holds a piece.</summary>
    public string? Exclamatory;

    /// <summary>
    /// Leaving the bus makes this a one-time event, and the stored 1 lets Begin skip the wait on
    /// later visits.
    /// </summary>
    public void Heard(QuestMessage message)
    {
        QuestBus.Leave(this);
        PlayerPrefsExtend.SetInt(MessageKey, 1);
        WhenPlaceIsReady(HideOrMark);
    }

    protected abstract void InsertItems();

    protected abstract void RestoreMarks();

    protected virtual void Counted(int count) { }

    protected void Begin()
    {
        // Kept so that SwitchedOff unsubscribes from the very bags subscribed to here; if Begin
        // never ran, the array is empty and nothing is undone.
        iCollection = [.. InventoryManager.GetLootToCollections()];
        foreach (var bag in iCollection) bag.Changed += UpdateCount;
        if (StartMessage != "" && PlayerPrefsExtend.GetInt(MessageKey) != 1) QuestBus.Listen(this, StartMessage);
        else WhenPlaceIsReady(HideOrMark);
    }

    protected override void SwitchedOff()
    {
        foreach (var bag in iCollection) bag.Changed -= UpdateCount;
        QuestBus.Leave(this);
    }

    protected void Give(BoxTrigger box, uint count)
    {
        box.AddItem((int)ItemSetting.Item, count);
        // Saved at once, because HideOrMark has already noted the place as filled and won't insert
        // the pieces again.
        box.Object.Get<ContainerObject>()?.Save();
    }

    protected void Mark(BoxTrigger box)
    {
        if (Exclamatory != null) Catalogue.Make(Exclamatory, box.Object);
    }

    protected void SendCount(int count) => QuestBus.Send(this, $"Set Quest Counter:{Counter}:{count}");

    protected void WhenPlaceIsReady(Action action)
    {
        StartRoutine(Waiting());

        IEnumerator<Wait> Waiting()
        {
            // Checked through the pattern so that a missing manager also counts as not ready.
            yield return Wait.Until(() => LocationManager.Instance is { isInitializationCompleted: true });
            yield return Wait.Seconds(1);
            action();
        }
    }

    /// <summary>A place that kept the hero's remains isn't new, and yet may have none of the pieces.</summary>
    private void HideOrMark()
    {
        // The key holds only the item's number, so two components that hide the same item in one
        // location share it: the second finds it set and only restores marks.
        string key = $"Pieces_{(int)ItemSetting.Item}";
        if (LocationManager.HasAdditionalData(key))
        {
            RestoreMarks();
            return;
        }
        LocationManager.SetAdditionalData(key, "1");
        InsertItems();
    }

    private void UpdateCount()
    {
        // Capped, so a hero who carries five pieces is reported as having three.
        int count = Math.Min(Whole, (int)InventoryManager.GetItemCount(ItemSetting.Item));
        SendCount(count);
        Counted(count);
    }
}

/// <summary>Scatters the pieces over the containers of the place: no container gets a second before each has one.</summary>
public sealed class AddBlueprintPicesToContainer : BlueprintPieces
{
    /// <summary>What the pieces teach. A hero who knows it finds none.</summary>
    public int BlueprintID;

    protected override void Started()
    {
        if (!GameManager.Instance!.WasLearnedFoundingBlueprint(BlueprintID)) Begin();
    }

    protected override void InsertItems()
    {
        BoxTrigger[] boxList =
        [
            .. from box in AdventurerQuestsItemsSpawner.Boxes
               where box.enemyCharacterController == null && AdventurerQuestsItemsSpawner.IsInTheOpen(box)
               select box.boxTrigger,
        ];
        List<BoxTrigger> left = [];
        for (int number = 1; number <= ItemSetting.Count && boxList.Length > 0; number++)
        {
            // Refilled only when each box has had its turn. With two boxes and three pieces, the
            // first two pieces empty the list, and the third refills it and gives one box a second
            // piece.
            if (left.Count == 0) left.AddRange(boxList);
            var box = Chance.Of(left);
            left.Remove(box);
            Give(box, 1);
            // Numbered from 1, as RestoreMarks reads them back. A box without a
            // LocationSavingObject still gets its piece, but its mark can't be restored later.
            if (box.Object.Get<LocationSavingObject>() is { } saving) PlayerPrefsExtend.SetInt("Box_" + number, saving.ID);
            Mark(box);
        }
    }

    protected override void RestoreMarks()
    {
        int[] ids = [.. Enumerable.Range(1, ItemSetting.Count).Select(number => PlayerPrefsExtend.GetInt("Box_" + number))];
        // The remembered ID alone isn't enough: a box that has been emptied of the item gets no
        // mark.
        foreach (var box in BoxTriggerCache.Instance.GetAll())
            if (box.Object.Get<LocationSavingObject>() is { } saving && ids.Contains(saving.ID) && box.ExistItem((int)ItemSetting.Item)) Mark(box);
    }
}

/// <summary>Puts all three pieces into one chest.</summary>
public sealed class AddBlueprintPicesToContainerSimple : BlueprintPieces
{
    public BoxTrigger QuestChest = null!;

    protected override void Started()
    {
        // A stored 1 means that all three were carried at the last count, so nothing is hidden
        // again and Begin's watch on the bags isn't started.
        if (PlayerPrefsExtend.GetInt(Counter) == 1) WhenPlaceIsReady(ReplaceLostPieces);
        else Begin();
    }

    protected override void InsertItems()
    {
        Give(QuestChest, Whole);
        Mark(QuestChest);
    }

    protected override void RestoreMarks() => Mark(QuestChest);

    /// <summary>
    /// Goes back to 0 when the count drops below three while the bags are watched.
    /// </summary>
    protected override void Counted(int count) => PlayerPrefsExtend.SetInt(Counter, count == Whole ? 1 : 0);

    private void ReplaceLostPieces()
    {
        if (QuestJournal.Instance?.FindQuest("Main_adv_OperationSteelBrackets_v2") is not { } quest) return;
        // Sent by hand, since without Begin no bag change reports the count.
        if (quest.State == QuestState.Active) SendCount(Whole);
        if (quest.GetNode("CraftAncords")?.State != QuestNodeState.Active) return;
        var piece = ItemManager.database[ItemSetting.Item];
        for (int i = 0; i < Whole; i++)
            if (InventoryManager.CanAddItem(piece) && InventoryManager.GetItemCount(ItemSetting.Item) <= Whole) InventoryManager.AddItem(piece);
    }
}
