/*
 * Ties the home scene's objects, Rick's lines and the tutorial's report to the state of the
 * quests. Most classes here are quest scripts that declare rows of rules in Describe: rows at the
 * start look at the journal to set the scene up, the others answer messages. The scripts don't
 * call one another. What outlasts a visit is kept in the journal and the preferences, and the
 * order of rows matters where one ends in Stop.
 */
using Tavrel.Game.Backend;
using Tavrel.Game.Core;
using Tavrel.Game.Interaction;
using Tavrel.Game.Interface;
using Tavrel.Game.Quests;
using Tavrel.Inventory;

namespace Tavrel.Game.Tutorial;

/// <summary>Sets the home up for the first four quests: where the hero starts, and which Rick is there.</summary>
public sealed class NewTutorialQuestController : QuestScript
{
    /// <summary>
    /// Only its presence is tested, so the stored 1 carries no meaning of its own.
    /// </summary>
    private const string FirstStartKey = "NewTutorialHomeFirstStart";

    public string QuestID = "", SecondQuestID = "", ThirdQuestID = "", FourthQuestID = "", QuestMessage = "";
    public SceneObject? MarinerUssual, MarinerWounded, FirstOffsetRick, PlayerNewSpawnPosition, PlayerNewSpawnLookAt;

    protected override void Describe()
    {
        AtStart.Wait(4).Send("AddedItemsTutorial");
        // A flag that was never stored counts as true, so a new game goes on to the rows below,
        // which place Rick and the hero. They have to stand after this one.
        AtStart.If(() => !PlayerPrefsX.GetBool("FlagTutorialHome", true)).Stop();
        // The second condition narrows only what follows it in the row. On the first start with
        // this quest active, Rick is shown, the hero is moved and the key is stored; on later
        // starts Rick is shown and the hero stays where he is.
        AtStart.If(Journal(QuestID).Active).Show(MarinerUssual).If(() => !Preferences.Has(FirstStartKey))
            .Do(() => HeroSpawn.MoveTo(PlayerNewSpawnPosition, PlayerNewSpawnLookAt)).Do(() => Preferences.SetInt(FirstStartKey, 1));
        // He is moved before he is shown, so he isn't seen at his old place. Without a
        // MarinerWounded the offset isn't read; with one, FirstOffsetRick must be set as well.
        AtStart.If(Journal(SecondQuestID).Active | Journal(ThirdQuestID).Active)
            .Do(() => MarinerWounded?.Position = FirstOffsetRick!.Position).Show(MarinerWounded);
        AtStart.If(Journal(FourthQuestID).Active & Journal(QuestID).At("ComeToRick")).Show(MarinerUssual);
        On(QuestMessage).Wait(0.1f).Send("YourDefense_SpawnSecondForStakes");
    }
}

/// <summary>What Rick says when he is spoken to between steps. He also gives the quest of the stash, if it hasn't begun by itself.</summary>
public sealed class RickQuestController : QuestScript
{
    public const string MESSAGE_RICK_QUESTS = "RickQuests", PARAMETR_SPEAK_WITH_RICK = "SpeakWithRick", PARAMETR_RETURN_TO_RICKNEW =
        "ReturnToRickNew";

    public string quest_5 = "", quest_6 = "", quest_7 = "", quest_8 = "";

    /// <summary>
    /// Each use makes a new row for the same message, so the rows in Describe are tried in the
    /// order in which they stand there.
    /// </summary>
    private QuestScriptRow Spoken => On(MESSAGE_RICK_QUESTS, PARAMETR_SPEAK_WITH_RICK);

    /// <summary>
    /// Joins the three parts with colons: SpeakWithRick with 1 becomes
    /// "RickQuests:SpeakWithRick:1". The rows here name only the first two parts, so the number
    /// makes no difference to them.
    /// </summary>
    public void SendQuestMessage(string parametr, int value) => QuestBus.Send(this, $"{MESSAGE_RICK_QUESTS}:{parametr}:{value}");

    protected override void Describe()
    {
        // While quest_5 is at ToRick or Report this row is passed over, and the talk falls through
        // to the rows below.
        Spoken.If(Journal(quest_5).Active & !Journal(quest_5).At("ToRick", "Report")).Say("Quest_Popup/Rick/SergeantQuest").Stop();
        Spoken.If(Journal(quest_6).Active).Say("Quest_Popup/Rick/Plane").Stop();
        Spoken.If(Journal(quest_7).At("LootArmor")).Say("Quest_Popup/Main/NextNewTutorial2/secondMessage").Stop();
        // Once added, the quest is no longer absent, so speaking to Rick again doesn't add it
        // twice.
        Spoken.If(Journal(quest_5).Absent & Journal(quest_8).Successful).Add(quest_5);
    }
}

/// <summary>The hero's remark on a rockfall that he can't shift yet.</summary>
public sealed class RickMessageHelper : EventOnApplyInteraction
{
    public override void OnApply() => Status.Instance?.AddQuestMessage("Quest_Popup/NewMainQuest/DeadSergeant'sStash/message");
}

/// <summary>Opens the window in which Rick is bandaged.</summary>
public sealed class FirstAidRepairWindow : QuestScript
{
    public string FirstQuestMessage = "";
    public RepairTrigger repairTrigger = null!;

    /// <summary>
    /// Kept only in this component, so it is false again whenever the scene's script is made anew.
    /// </summary>
    private bool isBandaged;

    /// <summary>Whoever has asked him twice has bandaged him by the time the second answer comes.</summary>
    protected override void Describe()
    {
        // The test comes after the wait, so a bandaging finished within those 1.5 seconds still
        // keeps the window shut. The row below reads the trigger's questID at once, so
        // repairTrigger must be set before Describe runs.
        On(FirstQuestMessage).Wait(1.5f).If(() => !isBandaged).Do(() => repairTrigger.Show());
        On(repairTrigger.questID, "Repaired").Do(() => isBandaged = true);
    }
}

/// <summary>Rick's own stakes stand while either quest is active.</summary>
public sealed class TutorialStakeController : QuestScript
{
    public string QuestID = "", SecondQuestID = "";
    public SceneObject? Stakes;

    /// <summary>
    /// Looked at only at the start: a quest that becomes active later doesn't bring the stakes up
    /// by itself.
    /// </summary>
    protected override void Describe() => AtStart.If(Journal(QuestID).Active | Journal(SecondQuestID).Active).Show(Stakes);
}

public sealed class TutorialStakeDestroyer : QuestScript
{
    public string QuestMessage = "";
    public SceneObject? StakesModel;

    /// <summary>
    /// Hidden at once, and again 0.2 seconds after "New State" is played, so the model ends up off
    /// even if it was switched on in between.
    /// </summary>
    protected override void Describe() => On(QuestMessage).Hide(StakesModel).Play("New State").Wait(0.2f).Hide(StakesModel);
}

/// <summary>Turns the messages of the first days into steps of the tutorial's report.</summary>
public sealed class TutorialHomeMessageAnalytics : QuestScript
{
    /// <summary>
    /// Left is the message listened for, which must match the sender's text exactly; right is the
    /// name that is reported.
    /// </summary>
    public static readonly (string Message, string Event)[] Steps =
    [
        ("TutorialHomeStarted", "HomeTutorialStarted"), ("TutorialArmorLooted", "HomeTutorialQuestArmorLooted"),
        ("YourDefenseActivated", "HomeTutorialYourDefenseStarted"), ("YourDefense_Spawn", "HomeTutorialYourDefenseComeToRick"),
        ("StakesDestroyed", "HomeTutorialYourDefenseKilledEnemies"), ("HomeTutorialCraftNewAxeStarted", "CraftNewAxeStarted"),
        ("HomeTutorialCraftNewAxeResourcesFound", "CraftNewAxeResourcesFound"), ("HomeTutorialCraftNewAxeCrafted", "CraftNewAxeCrafted"),
        ("HomeTutorialOperationStakesStarted", "OperationStakesStarted"),
        ("HomeTutorialOperationStakesResourcesFound", "OperationStakesResourcesFound"),
        ("HomeTutorialOperationStakesCrafted", "OperationStakesCrafted"), ("StakesFinished", "OperationStakesBuilt"),
        ("DestroyBag", "SergeantStash_Started"), ("MapArrowActivated", "SergeantStash_ExitOnMap"),
        ("ArrivedToKarstCave", "SergeantStash_ArrivedToKarstCave"), ("ChestFound", "SergeantStash_ChestFound"),
        ("RickStaff_Opened", "SergeantStash_ChestOpened"), ("HomeArrowSergeant", "SergeantStash_ReturnedOnMap"),
        ("ArrivedHomeSergeant", "SergeantStash_ArrivedHome"), ("NewFallPointStarted", "FallPoint_Started"),
        ("PlaneArrowActivated", "FallPoint_GoOnMap"), ("ArrivedToPlane", "FallPoint_ArrivedToPlane"),
        ("AnalyticsFallPointChest", "FallPoint_FoundChest"), ("FallPointMapAfterChest", "FallPoint_GoOnMapSecond"),
        ("ArrivedHomeFallPoint", "FallPoint_ArrivedHome"),
    ];

    protected override void Describe()
    {
        // Each turn of the loop has its own pair, so each handler keeps the message and state it
        // was made with.
        foreach (var (message, state) in Steps) On(message).Do(() =>
        {
            // The log has three cases: StakesFinished gives "HomeTutorialOperationStakesBuilt", a
            // message that begins with HomeTutorial is logged as it stands, and ChestFound gives
            // "SergeantStash_ChestFound".
            if (message == "StakesFinished") Log.Detail("HomeTutorial" + state);
            else Log.Detail(message == "TutorialHomeStarted" || message.StartsWith("HomeTutorial") ? message : state);
            // The report gets the state in every case, whatever was logged:
            // HomeTutorialCraftNewAxeCrafted is reported as CraftNewAxeCrafted. Without a manager
            // only the log is written.
            GameAnaliticsManager.Instance?.Tutorial(state, "");
        });
    }
}
