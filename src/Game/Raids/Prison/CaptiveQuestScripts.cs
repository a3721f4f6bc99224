using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Interface;
using Tavrel.Game.Quests;

namespace Tavrel.Game.Raids;

/// <summary>At home: starts the quest that ends in the prison, after a death of a young hero or after a theft.</summary>
public sealed class CaptiveQuestContoller : Component
{
    public const string QuestID = "Optional_Captive";

    private const string DiedKey = "CaptiveQuest", FirstStartKey = "FirstStartOfCaptive";
    private const int HighestLevel = 11;

    public static CaptiveQuestContoller? Instance => World.Find<CaptiveQuestContoller>();

    private static bool IsDue => PlayerPrefsExtend.HasKey(DiedKey) && GameManager.Instance?.LVL <= HighestLevel;

    /// <summary>Starts it, or starts it again when it has ended.</summary>
    public void RunCaptiveQuest()
    {
        if (QuestJournal.Instance is not { } journal || QuestUtilities.IsQuestActive(QuestID)) return;
        journal.DeleteQuest(QuestID);
        journal.StartQuest(QuestDatabase.FindAnywhere(QuestID));
    }

    protected override void Started()
    {
        After(2, FirstStartOfQuest);
        After(2.5f, ActivateRandom);
    }

    private void FirstStartOfQuest()
    {
        if (!IsDue || !QuestUtilities.IsQuestSuccessful("Main_RepairFence") || PlayerPrefsExtend.HasKey(FirstStartKey)) return;
        MiniQuestsController.Instance?.AddQuest(QuestID);
        PlayerPrefsX.SetBool(FirstStartKey, true);
        PlayerPrefsExtend.DeleteKey(DiedKey);
    }

    private void ActivateRandom()
    {
        if (IsDue && QuestJournal.Instance?.FindQuest(QuestID) != null && Chance.Range(1, 4) == 1) RunCaptiveQuest();
        PlayerPrefsExtend.DeleteKey(DiedKey);
    }
}

/// <summary>Answers the message that frees a captive with the one of his escape.</summary>
public sealed class CaptiveQuestMessage : QuestScript
{
    public string QuestMessage = "";

    protected override void Describe() => On(QuestMessage).Wait(1.8f).Send("Escape:Captive");
}

/// <summary>Shows a cage as a step of its quest has it, and swaps it for the open one on a message.</summary>
public sealed class CageQuestController : QuestScript
{
    public SceneObject? SecondCage, ThirdCage;
    public string QuestMessage = "", QuestID = "", Node = "";

    private QuestNodeState? NodeState => QuestJournal.Instance?.FindQuest(QuestID)?.GetNode(Node)?.State;

    protected override void Describe()
    {
        AtStart.If(() => NodeState == QuestNodeState.Active).Show(SecondCage);
        AtStart.If(() => NodeState == QuestNodeState.True).Show(ThirdCage);
        On(QuestMessage).Play("Door_Open").Wait(2).Hide(SecondCage).Show(ThirdCage).Send("FirstRunningActivated")
            .Wait(1.5f).Send("ReplacingActivated");
    }
}

/// <summary>Deals the blow from behind that ends in the prison, also after a restart or a death that came before it.</summary>
public sealed class KidnappersBlow : QuestScript
{
    public string Node = "";

    private QuestTest IsDue => Journal(CaptiveQuestContoller.QuestID).At(Node);

    protected override void Describe()
    {
        AtStart.If(IsDue).Do(() => Every(4, Strike));
        On("FirstRunningActivated").If(IsDue).Do(() => Status.Instance?.AddQuestMessage("Raiders/Prison/Blow"));
        On("ReplacingActivated").Do(() => Every(4, Strike, first: 0));
    }

    private void Strike()
    {
        if (!IsDue.Holds || PlayerMainCharacterController.Instance is not { IsDead: false } hero) return;
        QuestBus.Send(this, "OptionalCaptiveActivated");
        hero.TakeDamage(0, DamageType.None);
    }
}
