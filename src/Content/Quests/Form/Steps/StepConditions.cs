namespace Tavrel.Content.Quests;

/// <summary>True when the hero uses that thing, or gives that answer, with these items in his bag. They are taken in the same call.</summary>
internal sealed class UseCondition(QuestThing thing, ItemSet[] items, string? answer = null) : QuestCondition, IQuestListener
{
    public void Heard(QuestMessage message)
    {
        if (IsTrue || message.Value as string != answer || !QuestItems.AreAtHand(items) || Node?.Objective is Objective { MayCount: false }) return;
        foreach (var set in items) QuestItems.Take(set);
        SetTrue();
    }

    protected override void Start() => QuestBus.Listen(this, QuestThing.Used, thing.Key);
}

/// <summary>Follows how many of these items are in the bag, so that the HUD shows it.</summary>
/// <param name="needsAll">The condition is only true while the hero has them all; otherwise always.</param>
/// <param name="counter">Gets the sum.</param>
/// <param name="withHome">What lies in his boxes counts too.</param>
internal sealed class BagCondition(ItemSet[] items, bool needsAll, string? counter = null, bool withHome = false)
    : BagQuestCondition(1, CountMode.AtLeast)
{
    protected override bool NamesAnItem => items.Length > 0;

    protected override bool CountsOutsideTheBag => withHome;

    protected override long Count()
    {
        if (counter != null)
            Quest.GetCounter(counter)!.Value = (int)items.Sum(set => Math.Min(set.amount, QuestItems.CountServing(set.item, withHome)));
        return !needsAll || QuestItems.Serve(items, withHome) ? 1 : 0;
    }
}

/// <summary>
/// True when the hero has what the quest had put into that box: in his bag or, if he has taken it out, on him or in his pocket. While he looks at it there,
/// he hasn't taken it yet, though he may have the like from elsewhere.
/// </summary>
/// <param name="withHome">What lies in his boxes counts too.</param>
internal sealed class FetchCondition(QuestBox box, bool withHome) : BagQuestCondition(1, CountMode.AtLeast)
{
    protected override bool NamesAnItem => box.Items.Length > 0;

    protected override bool CountsOutsideTheBag => true;

    protected override long Count() => !box.IsLookedInto && (QuestItems.Serve(box.Items, withHome) || box.IsEmptiedIntoHisPockets) ? 1 : 0;
}

/// <summary>
/// True when the hero has repaired something. Messages name a weapon or a garment by its item, and a part of the house by its blueprint.
/// </summary>
internal sealed class RepairCondition(bool ofTheHouse) : QuestCondition, IQuestListener
{
    public void Heard(QuestMessage message)
    {
        if (message.Parameter != "" && ofTheHouse == (InventoryManager.GetBuildingBlueprint(message.Parameter) != null)) SetTrue();
    }

    protected override void Start() => QuestBus.Listen(this, "Repaired");
}
