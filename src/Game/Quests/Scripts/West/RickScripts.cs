/*
 * Sets two scenes for one quest, the valley and the ridge, and leads the survivor and the wounded
 * guard through it. At the start the journal decides which objects remain and how each man is
 * found, so that a scene entered midway matches the progress made. After that, messages under
 * QUEST_KEY change the scene, and Tell reports back when a request for items is met. A separate
 * script shows a letter once the quest before it is successful.
 */
using Kestrin.General;
using Kestrin.Holdfast;
using Tavrel.Game.Characters;
using Tavrel.Game.Core;
using Tavrel.Game.Interaction;
using Tavrel.Game.Locations;
using Tavrel.Inventory;

namespace Tavrel.Game.Quests;

/// <summary>Rick's trail: the wounded man in Wet Valley, and the dying guard on Crooked Ridge.</summary>
public sealed class FollowInRicksWakeQuestHelper : QuestScript
{
    public enum TypeSurvivorBehave { deadMan, interactionObject, followingNPC }

    public const string QUEST_KEY = "Main_adv_FollowInRicksWake";
    public const string NODE_HELP_TO_SURVIVOR = "HelpToSurvivor", NODE_ESCORT_SURVIVOR = "EscortSurvivor", NODE_FIND_CORPSE = "FindCorpses",
        NODE_ENTER_IN_CURVE_ROCK = "EnterInCurveRock", NODE_SEARCH_THE_CAR = "SearchTheCar";
    public const string PARAMETR_NEED_FIND_CORPSES = "NeedFindCorpses", PARAMETR_HELPED_TO_SURVIVOR = "HelpedToSurvivor",
        PARAMETR_START_ESCORTING = "StartEscorting", PARAMETR_SPEAK_WITH_SURVIVOR = "SpeakWithSurvivor",
        PARAMETR_STANDUP_SURVIVOR = "StandUpSurvivor", PARAMETR_FOUND_THE_CAVE = "FoundTheCave";

    public static readonly ItemSet[] SurvivorNeeds = [ItemName.Food_WaterBottle, (ItemName.Heal_Bandages, 2)];
    public static readonly ItemSet[] GuardNeeds = [(ItemName.Food_Beer, 2)];

    /// <summary>
    /// Only the journal is read by this id. Messages use QUEST_KEY, so another value here changes
    /// neither what is heard nor what is sent.
    /// </summary>
    public string quest = QUEST_KEY;
    public SceneObject? jungleObjects, agrCoprses, survivour, survivourEN, triggerFindCorpses, agrWithWater, cave, triggerFindCave;
    public SceneObject? rocksObjects, agrWounded, agrWoundedEN, pickUpWithLoot, triggerFindCar;

    /// <summary>
    /// Sets both groups of components on each call, so it also undoes the behaviour before. For
    /// followingNPC, talks is false and follows is true: the talking parts go off, the agent and
    /// its two controllers on. For deadMan both are false, and all of them are off.
    /// </summary>
    public void SetSurvivorHow(TypeSurvivorBehave behave)
    {
        if (survivour == null) return;
        bool talks = behave == TypeSurvivorBehave.interactionObject, follows = behave == TypeSurvivorBehave.followingNPC;
        survivourEN?.SetActive(talks);
        survivour.Get<ResourceController>()?.Enabled = talks;
        survivour.Get<NPC_InteractionObject>()?.Enabled = talks;
        survivour.Get<NavAgent>()?.Enabled = follows;
        survivour.Get<Quest_NpcController>()?.Enabled = follows;
        survivour.Get<NpcMovementController>()?.Enabled = follows;
    }

    protected override void Describe()
    {
        var trail = Journal(quest);
        // Holds from the entry into Curve Rock onwards; At alone would no longer hold once that
        // node is done. It decides which scene still has a part to play.
        var hasLeftValley = trail.At(NODE_ENTER_IN_CURVE_ROCK) | trail.Past(NODE_ENTER_IN_CURVE_ROCK);
        AtStart.If(!trail.Active).DestroySelf().Stop();

        In(SceneName.LevelJungleMedium).Destroy(rocksObjects).If(hasLeftValley).Destroy(jungleObjects).Stop();
        // Must stand before the Escort row below. At EscortSurvivor, with the corpses found, this
        // row first makes him upright and ready to talk, and Escort then turns him into a
        // follower; the other way round he would stay behind.
        In(SceneName.LevelJungleMedium).If(!trail.Past(NODE_ESCORT_SURVIVOR)).Show(agrCoprses, survivour).Do(() =>
        {
            bool isFound = trail.Past(NODE_FIND_CORPSE).Holds;
            SetLaying(!isFound);
            SetSurvivorHow(isFound ? TypeSurvivorBehave.interactionObject : TypeSurvivorBehave.deadMan);
        });
        In(SceneName.LevelJungleMedium).If(trail.At(NODE_FIND_CORPSE)).Show(triggerFindCorpses);
        Escort(In(SceneName.LevelJungleMedium).If(trail.At(NODE_ESCORT_SURVIVOR)));

        In(SceneName.LevelRocksMedium).Destroy(jungleObjects).If(!hasLeftValley).Destroy(rocksObjects).Stop();
        In(SceneName.LevelRocksMedium).If(trail.At(NODE_SEARCH_THE_CAR)).Do(KillFighter);
        In(SceneName.LevelRocksMedium).If(trail.At("FindTheCar")).Show(triggerFindCar);

        On(QUEST_KEY, PARAMETR_NEED_FIND_CORPSES).Show(triggerFindCorpses);
        On(QUEST_KEY, PARAMETR_STANDUP_SURVIVOR).Do(() =>
        {
            ShowWithLoot(agrWithWater);
            SetLaying(false);
            SetSurvivorHow(TypeSurvivorBehave.interactionObject);
        });
        On(QUEST_KEY, PARAMETR_SPEAK_WITH_SURVIVOR).If(!trail.Past(NODE_HELP_TO_SURVIVOR))
            .Do(() => GiveQuestItemsPopup.Open(SurvivorNeeds, () => Tell(PARAMETR_HELPED_TO_SURVIVOR)));
        Escort(On(QUEST_KEY, PARAMETR_START_ESCORTING));
        // He is sent off before the trigger is hidden, because the trigger is also the point he
        // runs to. It has to be set in the scene.
        On(QUEST_KEY, PARAMETR_FOUND_THE_CAVE).Do(() => survivour.OrNone()?.Get<NpcMovementController>()?.RunToPoint(triggerFindCave!))
            .Hide(triggerFindCave);
        On(QUEST_KEY, "SpeakWithAGR").If(trail.At("HelpToTheAGR")).Do(() => GiveQuestItemsPopup.Open(GuardNeeds, () =>
        {
            Tell("HelpedToAGRFighter");
            ShowWithLoot(pickUpWithLoot);
            KillFighter();
            StartRoutine(DeathSound());
        }));
    }

    private static void ShowWithLoot(SceneObject? thing)
    {
        thing.OrNone()?.SetActive(true);
        thing.OrNone()?.GetInChildren<InventoryItemPercentageLootGenerator>()?.GenerateLoot();
    }

    /// <summary>
    /// Waits a second, then frame by frame until no quest window is visible, so the death is not
    /// heard behind an open window.
    /// </summary>
    private static IEnumerator<Wait> DeathSound()
    {
        yield return Wait.Seconds(1);
        while (QuestWindows.IsAnyVisible) yield return Wait.Frame;
        AudioManager.AudioPlayOneShot(new AudioClipInfo { audioClip = Catalogue.Find<SoundClip>("Audio/Enemies/AGR/Death") });
    }

    private QuestScriptRow In(SceneName scene) => AtStart.If(() => GameManager.GetActiveSceneName() == scene);

    /// <summary>
    /// Serves both a scene entered during the escort and the message that begins it. The node is
    /// checked again after the second's wait, so he is told to follow only if the escort is then
    /// the active step.
    /// </summary>
    private void Escort(QuestScriptRow row) => row.Show(cave, triggerFindCave).Do(() => SetSurvivorHow(TypeSurvivorBehave.followingNPC))
        .Wait(1).If(Journal(quest).At(NODE_ESCORT_SURVIVOR)).Do(() => survivour.OrNone()?.Get<NpcMovementController>()?.FollowForMainCharacter());

    private void Tell(string parameter) => QuestBus.Send(this, $"{QUEST_KEY}:{parameter}");

    private void SetLaying(bool lies) => survivour.OrNone()?.Get<Animator>()?.SetBool("isLying", lies);

    /// <summary>
    /// Used when the guard dies in play and when the scene starts after his death. Without the
    /// obstacle and the marker, his body neither blocks the way nor shows on the map.
    /// </summary>
    private void KillFighter()
    {
        if (agrWounded == null) return;
        agrWounded.Get<RagdollDie>()?.EnableRagdoll(200, 0, 0, 0);
        StageScript.Mute(agrWounded);
        agrWounded.Get<NavObstacle>()?.Destroy();
        agrWounded.GetInChildren<MapMarker>()?.Destroy();
        agrWoundedEN.OrNone()?.Destroy();
    }
}

/// <summary>Rick's letter lies there from the end of the quest that leads to it, until it has been read.</summary>
public sealed class RickLetterActivator : QuestScript
{
    public const int Note = 10;

    public string quest = "";
    public SceneObject? letter;

    protected override void Describe()
    {
        // The same checks run at the start and when the quest changes state, so the letter appears
        // without the scene being entered again. Without a DiaryController the state is null,
        // which differs from Active, and the letter is not held back.
        foreach (var row in (QuestScriptRow[])[AtStart, On(QuestMessages.StateChanged, quest)])
            row.If(Journal(quest).Successful)
                .If(() => DiaryController.Instance?.GetState("03") != DiaryState.Active && !NoteWindow.IsFound(Note)).Show(letter);
    }
}
