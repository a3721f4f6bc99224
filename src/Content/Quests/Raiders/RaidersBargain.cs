namespace Tavrel.Content.Quests;

/// <summary>The thread of the raiders' event. The event gives it, tells it each step, and takes it away again.</summary>
internal sealed class RaidersBargain() : QuestStory(RaiderQuestGiverController.MainQuest)
{
    public static Vector3? Chief() => World.Find<RaiderQuestGiver_OnApplyInteraction>()?.Position;

    protected override void Write()
    {
        StartsByScript("Event", level: 8);
        Lists(schedule => schedule.HasRaiders = true);
        In(SceneName.LarsonShop);
        Await("GiveQuest", "RaiderMain:GiveQuest", Chief);
        Anywhere();
        Await("GiveCoordinates", "RaiderMain:GiveCoordinates", () => RaiderEventManager.Instance?.Raiders_NeedGiveCoordinates() == true ? Chief() : null);
        In(SceneName.TipOffFromRaiders);
        Await("EnterOnRobberyLocation", "RaiderMain:EnterOnRobberyLocation");
        In(SceneName.LarsonShop);
        Await("ShareWithRaiders", "RaiderMain:ShareWithRaiders", static () => World.Find<RaiderShareTrigger>()?.Position);
    }
}

/// <summary>One of the bargain's three tasks. Its target and its count are drawn when it is given.</summary>
internal abstract class RaiderTask(string id) : QuestStory(id)
{
    protected const string Counter = RaiderQuestGiverController.Counter;

    protected void Task(Objective.Wait objective, QuestCondition condition, Func<Quest, long> reached, int count = 1)
    {
        StartsByScript("Event", level: 8);
        Definition.Counters.Add(new(Counter, count) { DrawsMax = true });
        Suffix(Step("Task", objective, condition).Node, quest => $"  {reached(quest)}/{quest.GetCounter(Counter)!.Max}");
        Reward(experience: 120, gold: 0, (ItemName.Resources_Credit, 200));
    }

    /// <summary>Leaves room in the journal for the picture of the item that is drawn.</summary>
    protected void ShowsItem() => Definition[QuestState.Active].Journal.Add(new IconContent(null));

    protected static long Counted(Quest quest) => quest.GetCounter(Counter)!.Value;
}

/// <summary>Whoever falls there counts, also for another quest: the arrow leads to all of them.</summary>
internal sealed class ClearItForUs() : RaiderTask(RaiderQuestGiverController.Killing)
{
    protected override void Write() => Task(new() { In = Place, IsHunt = true },
        new RaiderTaskCondition("EnemyDead", RaiderQuestGiverController.LocationTag, namedByValue: "QuestEnemyDead"), Counted, count: 6);

    private SceneName? Place() => Enum.TryParse(Running?.GetTag(RaiderQuestGiverController.LocationTag), out SceneName place) ? place : null;
}

internal sealed class MakeItForUs() : RaiderTask(RaiderQuestGiverController.Crafting)
{
    protected override void Write()
    {
        ShowsItem();
        Task(new() { At = Bench }, new RaiderTaskCondition("Craft", RaiderQuestGiverController.ItemTag, addsValue: true), Counted);
    }

    private Vector3? Bench() => Running is { } quest ? Workplaces.BenchFor(RaiderQuestGiverController.ItemsOf(quest).item) : null;
}

internal sealed class BringItToUs() : RaiderTask(RaiderQuestGiverController.FindAndBring)
{
    protected override void Write()
    {
        ShowsItem();
        In(SceneName.LarsonShop);
        Task(new() { At = RaidersBargain.Chief }, On("BringItemForRaiders"), quest => QuestItems.Count((int)RaiderQuestGiverController.ItemsOf(quest).item));
    }
}
