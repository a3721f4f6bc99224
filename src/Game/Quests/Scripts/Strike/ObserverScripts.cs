namespace Tavrel.Game.Quests;

/// <summary>The Observers who miss one of their own, and later have a second thing that they may not ask for.</summary>
public sealed class WhoObservesTheObserversQuestHelper : QuestScript
{
    public const string MESSAGE_OBS_QUESTS = "ObsQuests", PARAMETR_SPEAK_WITH_OBS = "SpeakWithObs", PARAMETR_RETURN_TO_OBS = "ReturnToObs";

    private const string Reminder = "Quest_Popup/MainQuests/WhoObservesTheObservers/message";

    public string QuestID = "", SecondQuestID = "";
    public SceneObject? Observers;

    /// <summary>The id of what they ask first. Somebody else gives it.</summary>
    public string quest_0 = "";

    /// <summary>The id of what they ask then. It may not exist.</summary>
    public string quest_1 = "";

    private QuestScriptRow Speak => On(MESSAGE_OBS_QUESTS, PARAMETR_SPEAK_WITH_OBS);

    protected override void Describe()
    {
        var (first, second) = (Journal(quest_0), Journal(quest_1));
        AtStart.If(Journal(QuestID).At("First Location1", "Return to the Observer") | Journal(SecondQuestID).Absent).Show(Observers);
        Speak.If(first.At("First Location1")).Send($"{MESSAGE_OBS_QUESTS}:{PARAMETR_RETURN_TO_OBS}:1").Stop();
        Speak.If(first.At("Return to the Observer")).Send($"{MESSAGE_OBS_QUESTS}:{PARAMETR_RETURN_TO_OBS}:2").Stop();
        Speak.If(first.Active).Say(Reminder).Stop();
        if (quest_1.Length == 0) return;
        Speak.If(first.Successful & second.Absent).Add(quest_1).Stop();
        Speak.If(second.Active).Say(Reminder);
    }
}

/// <summary>The body that the quest wants burnt.</summary>
public sealed class BurntBodyController : QuestScript
{
    public string QuestID = "";
    public SceneObject? BurntBody;

    protected override void Describe() =>
        AtStart.If(Journal(QuestID).At("Second Location", "Spawn Enemy", "Find Body", "Burn Body")).Show(BurntBody);
}

/// <summary>The cult's altars, as long as Ross wants to know what lies on them.</summary>
public sealed class OffensiveReconnaissanceQuestHelper : QuestScript
{
    public string quest = "";
    public SceneObject? Altars;

    protected override void Describe()
    {
        AtStart.If(Journal(quest).Active).Show(Altars);
        AtStart.If(Journal(quest).Successful).Hide(Altars);
    }
}

/// <summary>The guards who hold the roads while the blockade lasts.</summary>
public sealed class BreakingBlockadeQuestHelper : QuestScript
{
    public string quest = "";
    public SceneObject? BlockPosts;

    protected override void Describe()
    {
        AtStart.If(Journal(quest).Absent | Journal(quest).Successful).DestroySelf().Stop();
        AtStart.If(Journal(quest).Active).Show(BlockPosts);
    }
}
