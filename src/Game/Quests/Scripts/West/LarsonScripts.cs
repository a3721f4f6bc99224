/*
 * Runs the scenes and the spoken lines of three quests around Larson. The StageScript classes show
 * people and things by the node at which the quest stands, and their On rows swap them, or send
 * further messages after a wait, while the scene runs. The two dialogue controllers only answer
 * when somebody is spoken to, and read the journal by an id of their own.
 */
namespace Tavrel.Game.Quests;

/// <summary>Larson's empty bus, and the guard who saw her go.</summary>
public sealed class AgrLarsonController : StageScript
{
    public string SecondQuestMessage = "";
    public SceneObject? AGRFirst, AGRSecond, LarsonCar, Bodies;

    protected override void Describe()
    {
        LeaveUnlessRunning();
        StartingAt("LocationFirst", "FindBus", "KillKadavres").Show(AGRFirst, LarsonCar, Bodies);
        StartingAt("BringBeer").Show(AGRSecond, LarsonCar, Bodies);
        // The guard is muted at once, and the animation follows three seconds later.
        On(QuestMessage).Do(() => Mute(AGRSecond)).Wait(3).Play(LastBreath, AGRSecond);
        On(SecondQuestMessage).Hide(AGRFirst).Show(AGRSecond);
    }
}

/// <summary>Larson's assistants in the Yawn. If the hero comes back there without her, one of the exit nodes reminds him.</summary>
public sealed class LarsonAndOtherProblemsQuestHelper : StageScript
{
    public string SecondQuestMessage = "";

    /// <summary>Each before and after his escape.</summary>
    public SceneObject? FirstAssistant, SecondAssistantFirst, SecondAssistantSecond, ThirdAssistantFirst, ThirdAssistantSecond;

    protected override string EscapeMessage => "LarsonAndOtherProblems:Escaped";

    protected override void Describe()
    {
        LeaveUnlessRunning();
        StartingAt("LocationThird", "FindFirstAssisatant").Show(FirstAssistant);
        StartingAt("FindSecondAssistant", "KillAssistantSectarians", "KillAssistantSectariansSecond").Show(SecondAssistantFirst, ThirdAssistantFirst);
        // Each exit node stands for one stretch of the quest. Whoever starts here at "Untie", for
        // example, gets "FirstExit" set active, and at "SecondWave" it is "SecondExit".
        Exit("FirstExit", "FindLarson", "Untie");
        Exit("SecondExit", "FirstWave", "SecondWave", "SecondWaveIsAliveCheck");
        Exit("ThirdExit", "RescueLarsonFarCaves");
        Exit("FourthExit", "RescueLarsonFromCaveEntrance");

        On(QuestMessage).Show(SecondAssistantFirst, ThirdAssistantFirst);
        // This row and the next answer the same message, each with its own waits. The second
        // assistant changes places at once and is reported after 0.5 seconds; the third changes
        // after 2 and is reported after 2.5.
        On(SecondQuestMessage).Hide(FirstAssistant, SecondAssistantFirst).Show(SecondAssistantSecond).Wait(0.5f).Send("SecondAssistantEscaped");
        On(SecondQuestMessage).Wait(2).Hide(ThirdAssistantFirst).Show(ThirdAssistantSecond).Wait(0.5f).Send("SecondAssistantFamilyEscaped");
    }

    private void Exit(string exit, params string[] nodes) => StartingAt(nodes).SetNode(QuestID, exit, QuestNodeState.Active);
}

/// <summary>
/// Gives the captive one line while the quest is at FindSecondAssistant; at other nodes this row
/// says nothing. The text is the one that LostRebelController uses, so a change to it shows in both
/// places.
/// </summary>
public sealed class CaptiveLarsonAndOtherProblemsController : QuestScript
{
    public const string MESSAGE_LARSONPROBLEMS_QUESTS = "LarsonProblems", PARAMETR_SPEAK_WITH_FIRSTCAPTIVE = "SpeakWithFirstCaptive";

    public string quest_1 = "";

    protected override void Describe() => On(MESSAGE_LARSONPROBLEMS_QUESTS, PARAMETR_SPEAK_WITH_FIRSTCAPTIVE)
        .If(Journal(quest_1).At("FindSecondAssistant")).Say("Quest_Popup/MainQuests/Lost/WoundedRebelMessage");
}

/// <summary>Larson at her bus, and the camp with the scrap in which the siren lies.</summary>
public sealed class LarsonObsessiveIdeaQuestHelper : StageScript
{
    public string SecondQuestMessage = "";
    public SceneObject? Bodies, Larson, LarsonCar, BodiesSecondLocation, Camp, PileOfTrash;

    protected override void Describe()
    {
        LeaveUnlessRunning();
        // Depends on the quest being active and not on a node, so these three are also shown when
        // it already stands at the second location.
        AtStart.If(Staged.Active).Show(Bodies, Larson, LarsonCar);
        StartingAt("LocationSecond", "ReachedCamp", "FirstWave", "SecondWave").Show(BodiesSecondLocation, Camp);
        StartingAt("GetItem", "Dialogue").Show(BodiesSecondLocation, Camp, PileOfTrash);
        // Brings out during play what the row above shows for a start at GetItem or Dialogue, so
        // the two have to name the same object.
        On(QuestMessage).Show(PileOfTrash);
        On(SecondQuestMessage).Wait(0.1f).Send("LarsonIdeaSecondDialogueActivated");
    }
}

/// <summary>
/// Has one line for all the listed nodes, from LocationSecond on. There is no other row, so at any
/// other node the message gets no answer from here.
/// </summary>
public sealed class LarsonIdeaDialogueController : QuestScript
{
    public const string MESSAGE_LARSONIDEA_QUESTS = "LarsonIdea", PARAMETR_SPEAK_WITH_LARSONIDEA = "SpeakWithLarsonIdea";

    public string quest_0 = "";

    protected override void Describe() => On(MESSAGE_LARSONIDEA_QUESTS, PARAMETR_SPEAK_WITH_LARSONIDEA)
        .If(Journal(quest_0).At("LocationSecond", "ReachedCamp", "FirstWave", "SecondWave", "GetItem", "FirstDialogue"))
        .Say("Quest_Popup/MainQuests/Jane'sObsessiveIdea/message");
}
