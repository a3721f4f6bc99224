/*
 * Sets out the guard, the cages and their captives by the node at which the quest stands, and
 * picks what each of them says when spoken to. In the first class the StartingAt rows choose the
 * objects by node, and the On rows make the changes that messages call for. The second class
 * shares no fields with it: it reads the journal through quest_1, so both depend on the same node
 * names.
 */
namespace Tavrel.Game.Quests;

/// <summary>The guard under the rocks, and the three cages that he tells of.</summary>
public sealed class HuntTheHuntersThirdQuestHelper : StageScript
{
    public string SecondMessage = "", FourthMessage = "";
    public SceneObject? FirstAGR, SecondAGR, DeadBodies, NPC;
    public SceneObject? FirstNpcFirstCage, FirstNpcSecondCage, SecondNpcFirstCage, ThirdNpcFirstCage, FirstNpcFirstCageThird,
        FirstNpcFirstCageFirstThird;

    protected override void Describe()
    {
        LeaveUnlessRunning();
        StartingAt("LocationFirst", "SpawnROcks", "FindAgr", "FreeAgr").Show(FirstAGR);
        StartingAt("HealAgr").Show(SecondAGR);
        StartingAt("LocationSecond", "FindCamp", "FindCages", "FindFirstKey")
            .Show(DeadBodies, NPC, FirstNpcFirstCage, SecondNpcFirstCage, ThirdNpcFirstCage);
        StartingAt("OpenFirstCage").Show(DeadBodies, NPC, SecondNpcFirstCage, ThirdNpcFirstCage);
        // The second and third captives are still shown in their first cages here; the row for the
        // later nodes leaves them out.
        FirstIsFree(StartingAt("LocationThird", "FindDiego", "CarExploded", "KillAgrs", "GetTwoKeys")
            .Show(SecondNpcFirstCage, ThirdNpcFirstCage));
        FirstIsFree(StartingAt("LocationSecondAgain", "ReachCampAgain", "OpenSecondCage", "OpenThirdCage", "FindStash", "FreeCaptives"));

        On(QuestMessage).Hide(FirstAGR).Show(SecondAGR);
        On(SecondMessage).Hide(FirstNpcFirstCage).Show(FirstNpcSecondCage);
        On(FourthMessage).Wait(0.3f).Send("RunningForCaptives:Activated");
    }

    /// <summary>
    /// Adds to a row what all the nodes after the first cage have in common, so a change here
    /// touches both rows that pass through it.
    /// </summary>
    private void FirstIsFree(QuestScriptRow row) => row.Show(DeadBodies, NPC, FirstNpcFirstCageFirstThird).Hide(FirstNpcFirstCageThird);
}

/// <summary>What that guard and the three captives say between steps.</summary>
public sealed class AGRHuntTheHuntersThirdController : QuestScript
{
    public const string MESSAGE_HUNTERSTHIRD_QUESTS = "HuntersThirdQuests", PARAMETR_SPEAK_WITH_AGR = "SpeakWithAgr",
        PARAMETR_SPEAK_WITH_FIRSTNPC = "SpeakWithFirstNpc", PARAMETR_SPEAK_WITH_SECONDNPC = "SpeakWithSecondNpc",
        PARAMETR_SPEAK_WITH_THIRDNPC = "SpeakWithThirdNpc";

    private const string Lines = "Quest_Popup/MainQuests/HuntTheHuntersThird/";

    private static readonly string[] awayForKeys = ["LocationThird", "FindDiego", "CarExploded", "KillAgrs", "GetTwoKeys", "ReachCampAgain"];

    public string quest_1 = "";

    protected override void Describe()
    {
        var quest = Journal(quest_1);
        To(PARAMETR_SPEAK_WITH_AGR).If(quest.At("LocationSecond")).Say(Lines + "agrMessage");

        // Each row stops after its line, so if several of these nodes hold at once the earliest
        // row wins and the first captive says one thing.
        To(PARAMETR_SPEAK_WITH_FIRSTNPC).If(quest.At("FindFirstKey")).Say(Lines + "NpcFirstMessage").Stop();
        To(PARAMETR_SPEAK_WITH_FIRSTNPC).If(quest.At(awayForKeys)).Say(Lines + "NpcSecondMessage").Stop();
        To(PARAMETR_SPEAK_WITH_FIRSTNPC).If(quest.At("FreeCaptives")).Say(Lines + "NpcFourthMessage").Stop();
        To(PARAMETR_SPEAK_WITH_FIRSTNPC).If(quest.At("FindStash")).Say(Lines + "NpcThirdMessage");

        // Joins the three nodes before the first cage is open to the six of awayForKeys, nine in
        // all. A node added to awayForKeys therefore changes the second and third captives as well
        // as the first.
        var isLockedIn = quest.At(["FindCages", "FindFirstKey", "OpenFirstCage", .. awayForKeys]);
        foreach (var (captive, neighbour) in ((string, string)[])
            [(PARAMETR_SPEAK_WITH_SECONDNPC, "OpenThirdCage"), (PARAMETR_SPEAK_WITH_THIRDNPC, "OpenSecondCage")])
        {
            To(captive).If(isLockedIn).Say(Lines + "NpcFifthMessage");
            To(captive).If(!isLockedIn & quest.At("FindStash")).Say(Lines + "NpcThirdMessage");
            // These rows have no Stop, so their conditions have to keep them apart. For the second
            // captive this one holds once OpenThirdCage is past, and ends as soon as FindStash is
            // reached, where the row above takes over.
            To(captive).If(quest.Past(neighbour) & !quest.At("FindStash") & !quest.Past("FindStash")).Say(Lines + "NpcSixthMessage");
        }
    }

    private QuestScriptRow To(string somebody) => On(MESSAGE_HUNTERSTHIRD_QUESTS, somebody);
}
