/*
 * Stages Marina's rescue and the days at camp after it, as tables of rows built in Describe. A row
 * starts from the scene's start, a message or the hero's entry, and runs its steps in order if its
 * conditions hold. The scripts share no fields: journal nodes set the scene when it starts, and
 * messages change it during play, so their names must match those used by the quests.
 */
using Tavrel.Game.Characters;
using Tavrel.Game.Interaction;

namespace Tavrel.Game.Quests;

/// <summary>Tolik's camp, from his wound to Marina's return and the search for their dog.</summary>
public sealed class HuntTheHuntersSecondQuestHelper : StageScript
{
    /// <summary>
    /// Counted from the reunion message. Keep it below the 6.5 seconds after which the dog quest is
    /// added, or the quest arrives while the timeline is still shown; now 1.7 seconds lie between.
    /// </summary>
    public const float ReunionSeconds = 4.8f;

    /// <summary>Both name the search for the dog.</summary>
    public string SecondQuestID = "", quest = "";
    public string SecondQuestMessage = "";
    public SceneObject? FirstTolik, SecondTolik, ThirdTolik, Tent, Bodies, MarinaFirst, MarinaSecond, Timeline, Canvas;

    /// <summary>
    /// LeaveUnlessRunning is not called here: it would destroy the script once the staged quest is
    /// successful, and the search for the dog still needs the camp.
    /// </summary>
    protected override void Describe()
    {
        AtStart.If(Staged.Active).Show(Tent);
        StartingAt("LocationFirst", "FindCamp", "FirstSpeak", "BringBandages").Show(FirstTolik, Bodies);
        StartingAt("LocationSecond", "FindHouse", "FindMarina", "LocationThird", "FindAgr", "BringBear", "GetKey", "Key", "OpenCage", "MoveToExit",
            "RunAway").Show(ThirdTolik);
        StartingAt("LocationFirstAgain", "MoveToPointCamp").Show(ThirdTolik, MarinaFirst);
        AtStart.If(Journal(SecondQuestID).Active).Show(Tent, MarinaSecond, ThirdTolik);

        OnHeroEnter.Send("MarinaHunters:Camp");
        On(QuestMessage).Wait(0.1f).Hide(FirstTolik).Show(SecondTolik);
        // Tolik, Marina and the canvas make way for the timeline and come back when it is hidden,
        // Marina as MarinaSecond. The message goes last, so whoever hears it finds them in place.
        On(SecondQuestMessage).Show(Timeline).Hide(MarinaFirst, ThirdTolik, Canvas)
            .Wait(ReunionSeconds).Hide(Timeline).Show(ThirdTolik, MarinaSecond, Canvas).Send("MarinaTimelineMessage");
        On(SecondQuestMessage).Wait(6.5f).Add(quest);
    }
}

/// <summary>Marina's cage: locked, with the key at hand, and open.</summary>
public sealed class HuntTheHuntersSecondCaveEntrance : StageScript
{
    public SceneObject? FirstMarina, SecondMarina, firstCage, secondCage, thirdCage;

    protected override string EscapeMessage => "MarinaHunter:Escaped";

    protected override void Describe()
    {
        LeaveUnlessRunning();
        StartingAt("LocationSecond", "FindHouse", "FindMarina", "LocationThird", "FindAgr", "BringBear", "GetKey", "Key")
            .Show(firstCage, FirstMarina).Hide(secondCage, thirdCage, SecondMarina);
        StartingAt("OpenCage").Show(secondCage, FirstMarina).Hide(firstCage, thirdCage, SecondMarina);
        // Free hides only the second cage, so a scene that starts at this node must put the first
        // one away itself.
        Free(StartingAt("MoveToExit").Hide(firstCage));
        // The second cage stays two seconds longer, so that its door is seen to move before the
        // open cage replaces it.
        Free(On(QuestMessage).Play("Door_Open", secondCage).Wait(2));
    }

    private void Free(QuestScriptRow row) => row.Hide(secondCage, FirstMarina).Show(thirdCage, SecondMarina);
}

/// <summary>What Tolik and Marina say at their camp.</summary>
public sealed class TolikHuntTheHuntersSecondController : QuestScript
{
    public const string MESSAGE_TOLIK_QUESTS = "TolikQuests", PARAMETR_SPEAK_WITH_TOLIK = "SpeakWithTolik",
        PARAMETR_SPEAK_WITH_MARINAHUNTERS = "SpeakWithMarinaHunters", PARAMETR_RETURN_TO_MARINAHUNTERS = "ReturnToMarinaHunters";

    private const string Afterwards = "Quest_Popup/MainQuests/DogRaid/secondMessage";

    /// <summary>The search for Marina.</summary>
    public string quest_0 = "";

    /// <summary>The search for her dog.</summary>
    public string quest_1 = "";

    private QuestScriptRow Tolik => On(MESSAGE_TOLIK_QUESTS, PARAMETR_SPEAK_WITH_TOLIK);
    private QuestScriptRow Marina => On(MESSAGE_TOLIK_QUESTS, PARAMETR_SPEAK_WITH_MARINAHUNTERS);

    protected override void Describe()
    {
        var raid = Journal(quest_1);
        // Must stand before the raid's rows: Stop keeps them from adding a second line while
        // Marina is still sought.
        Tolik.If(Journal(quest_0).Active).Say("Quest_Popup/MainQuests/HuntTheHunterSecond/TolikSaveMarinaMessage").Stop();
        Tolik.If(raid.Active).Say("Quest_Popup/MainQuests/DogRaid/thirdMessage");
        Tolik.If(raid.Successful).Say(Afterwards);

        Marina.If(raid.At("LocationThird", "FindAgr", "FindDog", "FirstWave", "SecondWave")).Say("Quest_Popup/MainQuests/DogRaid/messageFirst");
        // Sends TolikQuests:ReturnToMarinaHunters:0 instead of a line, so at this node the talk
        // itself moves things on.
        Marina.If(raid.At("Return")).Send($"{MESSAGE_TOLIK_QUESTS}:{PARAMETR_RETURN_TO_MARINAHUNTERS}:0").Stop();
        Marina.If(raid.Successful).Say(Afterwards);
    }
}

/// <summary>Stands beside Marina: at the message she stops following, and can be talked to.</summary>
public sealed class MarinaHuntTheHuntersStopFollow : QuestScript
{
    public string QuestMessage = "";
    public SceneObject? Marker;

    protected override void Describe() => On(QuestMessage).Show(Marker).Do(() =>
    {
        StopFollowController.Stop(Object);
        Object.Get<NPC_InteractionObject>()?.Enabled = true;
    });
}

/// <summary>The guard who has the key to Marina's cage.</summary>
public sealed class AgrHuntTheHuntersSecondController : StageScript
{
    public SceneObject? AGR;

    protected override void Describe()
    {
        LeaveUnlessRunning();
        StartingAt("LocationThird", "FindAgr", "BringBear", "GetKey").Show(AGR);
        // The loot message follows 3.8 seconds after QuestMessage: LastMoments waits 0.3, 2.7 and
        // 0.8 seconds, the last of them after the death clip has started.
        LastMoments(On(QuestMessage), AGR).Send("ActivateAgrLoot");
    }
}
