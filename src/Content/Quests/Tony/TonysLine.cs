namespace Tavrel.Content.Quests;

/// <summary>Tony's four quests in their order, and the seconds that pass before each.</summary>
[ContentModule]
internal static class TonysLine
{
    public const string Name = HomePierController.questLineName;

    public static NpcQuestDatabase Line { get; } = new(Name, new(HoleNumberOne.QuestId, 0, 0), new(SomethingToTieUpTo.QuestId, 240, 480),
        new(ASwapOnTheConstant.QuestId, 480, 900), new(ItCoughs.QuestId, 480, 900));

    public static void Register()
    {
        if (!NPC_QuestController.questDatabases.Contains(Line)) NPC_QuestController.questDatabases.Add(Line);
    }
}

/// <summary>A quest of Tony's line. It begins with his call, on the map or on his beach, and asks for the next when it is done.</summary>
internal abstract class TonysQuest(string id, int level, string after) : QuestStory(id)
{
    private const string TonysName = nameof(TypeCharacter.TonyPickaxe);

    protected sealed override void Write()
    {
        StartsByScript(level: level, after: after);
        In(SceneName.ColdBeach);
        var tony = Resident(TonysName);
        Step("Call", new Objective.Use(tony, []), On("ShowStartDialogue:" + Id)).Or(On("StartInteraction:" + Id)).With(tony);
        Tell(tony);
        OnSuccess(new MessageQuestAction($"{NpcEvents.MESSAGE_LaunchQuestEssance}:{TonysLine.Name}"));
    }

    protected abstract void Tell(QuestThing tony);
}

/// <summary>Fill the tank of the boat at home, and sail there.</summary>
internal sealed record VoyageObjective(SceneName To) : Objective
{
    public override SceneName? NextPlace => IsAfloat ? To : SceneName.Home;
    public override Vector3? Target => IsAfloat ? null : World.Find<BoatController>()?.Position ?? World.FindObject("Boat waits")?.Position;

    private static bool IsAfloat => GameManager.Instance?.travelTransport == Transport.Boat;
}
