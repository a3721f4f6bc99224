using Tavrel.Game.Interaction;

namespace Tavrel.Game.Quests;

/// <summary>Old Ross hands out his quests, one after the other. A failed one he hands out again.</summary>
public sealed class RossQuestHelper : AgendaScript
{
    public const string MESSAGE_ROSS_QUESTS = "RossQuests", PARAMETR_SPEAK_WITH_ROSS = "SpeakWithRoss", PARAMETR_RETURN_TO_ROSS = "ReturnToRoss";

    private const string Reminder = "Quest_Popup/MainQuests/OffensiveReconnaissance/message", NothingLeft = "Quest_Popup/RossHasNothing";

    /// <summary>The id of the quest by which the meeting admits the hero.</summary>
    public string admission = "";

    protected override bool Trusts => Journal(admission).Successful.Holds;

    private QuestScriptRow Speak => On(MESSAGE_ROSS_QUESTS, PARAMETR_SPEAK_WITH_ROSS);

    protected override void Describe()
    {
        base.Describe();
        Speak.If(!Journal(admission).Successful).Stop();
        foreach (var (number, id) in quests.Index())
        {
            var quest = Journal(id);
            Speak.If(quest.Absent | quest.Failed).Give(id).Stop();
            if (number == 0) Returns(quest.At("Return to NPC"), 1);
            if (number == 2) Returns(quest.At("Return To Ross Offensive"), 2);
            Speak.If(quest.Active & !quest.HasStepHere).Say(ReminderOf(number)).Stop();
            Speak.If(quest.Active).Stop();
        }
        Speak.Say(NothingLeft);
    }

    private static string ReminderOf(int number) => number switch
    {
        0 => "Quest_Popup/MainQuest/NewHope/message",
        1 => "Quest_Popup/MainQuests/WhoObservesTheObservers/RossMessage",
        _ => Reminder,
    };

    private void Returns(QuestTest isBack, int value) => Speak.If(isBack).Send($"{MESSAGE_ROSS_QUESTS}:{PARAMETR_RETURN_TO_ROSS}:{value}").Stop();
}

/// <summary>While the quest waits for an item, Ross stands up for it, and the one at the table can't be talked to.</summary>
public sealed class RossItemQuestHelper : QuestScript
{
    public string QuestID = "", QuestMessage = "";
    public SceneObject? Ross;

    protected override void Describe()
    {
        AtStart.If(Journal(QuestID).At("Item")).Show(Ross).Do(() => LetTalk(false));
        On(QuestMessage).Hide(Ross).Do(() => LetTalk(true));
    }

    private void LetTalk(bool canTalk) => Object.GetInParent<NPC_InteractionObject>()?.Enabled = canTalk;
}
