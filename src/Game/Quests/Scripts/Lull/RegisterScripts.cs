namespace Tavrel.Game.Quests;

/// <summary>Four quests of which each follows the one before. Whoever comes by has the next, also one that he has lost.</summary>
public sealed class SkeletonsInTheClosetController : QuestScript
{
    private const float SecondsUntilGiven = 4;

    /// <summary>The ids of the quests. The last may be missing.</summary>
    public string firstQuestt = "", secondQuest = "", thirdQuest = "", fourthQuest = "";

    protected override void Describe()
    {
        Follows(firstQuestt, secondQuest);
        Follows(secondQuest, thirdQuest);
        if (fourthQuest.Length > 0) Follows(thirdQuest, fourthQuest);
    }

    /// <summary>Starts the next quest once the first is done, also when that ends here.</summary>
    private void Follows(string first, string next)
    {
        var isTime = Journal(first).Successful & Journal(next).Absent;
        AtStart.If(isTime).Wait(SecondsUntilGiven).Add(next);
        On(QuestMessages.StateChanged).If(isTime).Wait(SecondsUntilGiven).Add(next);
    }
}

/// <summary>What changes in the bunker with each quest that is done there.</summary>
public sealed class BunkerQuestController : QuestScript
{
    public string QuestID = "", SecondQuestID = "";
    public SceneObject? SecondQuest, ThirdQuest;

    protected override void Describe()
    {
        AtStart.If(Journal(QuestID).Successful).Show(SecondQuest);
        AtStart.If(Journal(SecondQuestID).Successful).Show(ThirdQuest);
    }
}

/// <summary>Agata, who lies in the strikers' cellar for as long as somebody else fetches the register.</summary>
public sealed class AgataQuestHelper : QuestScript
{
    public const string MESSAGE_AGATA_QUESTS = "AgataQuests", PARAMETR_SPEAK_WITH_AGATA = "SpeakWithAgata",
        PARAMETR_RETURN_TO_AGATA = "ReturnToAgata";

    /// <summary>The quest while which she is there, and the one that she asks about.</summary>
    public string QuestID = "", quest_0 = "";
    public SceneObject? Agata;

    private QuestScriptRow Speak => On(MESSAGE_AGATA_QUESTS, PARAMETR_SPEAK_WITH_AGATA);

    protected override void Describe()
    {
        var quest = Journal(quest_0);
        AtStart.If(!Journal(QuestID).Active).DestroySelf().Stop();
        AtStart.Show(Agata);
        Speak.If(quest.At("Kill")).Say("Quest_Popup/MainQuests/SkeletonsInTheCloset2/dialog_05").Stop();
        Speak.If(quest.At("Return")).Send($"{MESSAGE_AGATA_QUESTS}:{PARAMETR_RETURN_TO_AGATA}:1").Stop();
        Speak.If(quest.Successful).Say("Quest_Popup/BarQuests/Message");
    }
}

/// <summary>The striker who is chained to the hatch of the canteen.</summary>
public sealed class RebelQuestHelper : QuestScript
{
    public const string MESSAGE_CAPTIVEREBEL_QUESTS = "CaptiveRebelQuests", PARAMETR_SPEAK_WITH_CAPTIVEREBEL = "SpeakWithCaptiveRebel";

    public string QuestID = "", quest_0 = "";
    public SceneObject? CaptiveRebel;

    private QuestScriptRow Speak => On(MESSAGE_CAPTIVEREBEL_QUESTS, PARAMETR_SPEAK_WITH_CAPTIVEREBEL);

    protected override void Describe()
    {
        var quest = Journal(quest_0);
        AtStart.If(!Journal(QuestID).Active).DestroySelf().Stop();
        AtStart.Show(CaptiveRebel);
        Speak.If(quest.At("Wave_2", "Wave_3")).Say("Quest_Popup/MainQuests/LunchTime2/dialogue_2").Stop();
        Speak.If(quest.Successful).Say("Quest_Popup/MainQuests/LunchTime2/dialogue_1");
    }
}
