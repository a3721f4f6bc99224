/*
 * Stocks one loot box at home for a new game and hints at how to empty it. Started decides whether
 * the tutorial runs at all, and if so it claims Instance, joins Lessons and starts GetLootBox.
 * That routine waits for the box to load, then sets lootBox, targetHint and progress, which are
 * null until then, so the callbacks have to allow for null. TargetHint is the sparkle on a child
 * of the box, and it reports back through Instance when the box is emptied.
 */
using Kestrin.General;
using Kestrin.Holdfast;
using Tavrel.Game.Characters;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Interface;
using Tavrel.Game.Quests;
using Tavrel.Inventory;

namespace Tavrel.Game.Tutorial;

public enum TutorialStep { Joystick, Interaction, TakeAll, Close, BagOpen, ChooseItem, Use, Attack }

/// <summary>The first minutes at home: it fills the box that Rick speaks of, and shows how to talk to him and how to empty it.</summary>
public sealed class TutorialManager : QuestScript, ILesson
{
    public const string saveKey = "TutorialProgressSaveKey", lootBoxName = "Box_4,22_Left";

    /// <summary>
    /// Both go to AddWorn, which caps the durability it sets at three quarters of the piece's
    /// maximum. With a maximum of 100, 13 stays 13, but 130 becomes 75.
    /// </summary>
    private const int PistolWear = 13, ShirtWear = 130;

    private static readonly InstanceHolder<TutorialManager> only = new();

    /// <summary>
    /// Null until GetLootBox has found the box and seen it loaded. What is counted before that is
    /// dropped by the null checks.
    /// </summary>
    private StepCounts<TutorialStep>? progress;
    private TargetHint? targetHint;
    private bool wasWalking;

    public string QuestId = "";
    public TutorialInventoryHints tutorialInventoryHints = null!;
    public TriggerRangeHandler? marinerRange;

    /// <summary>Makes the sparkle on the box.</summary>
    public Func<SceneObject, TargetHint> hintTemplate = null!;

    public static TutorialManager? Instance => only.Value;

    public SceneObject? lootBox { get; private set; }

    public void HudButtonPressed(HudButton button) => CleanAllPanelHints();

    public void TakingAll()
    {
        progress?.Count(TutorialStep.TakeAll);
        CleanAllInventoryHints();
    }

    public void ItemChosen(InventoryItemBase? item) => CleanAllInventoryHints();
    public void ItemDragged(InventoryItemBase? item) => CleanAllInventoryHints();
    public void ItemUsed(ItemName item) => CleanAllInventoryHints();

    public void CleanAllInventoryHints() => tutorialInventoryHints.SetAllHintsState(false);

    /// <summary>Hides all hints but that of the blueprints, which the use key brings up.</summary>
    public void CleanAllPanelHints()
    {
        if (Status.Instance is not { } hud) return;
        foreach (var hint in (ReadOnlySpan<SceneObject?>)
            [hud.InteractionTutorial, hud.BagTutorial, hud.SneakTutorial, hud.AttackTutorial, hud.QuestTutorial, hud.BuildingTutorial])
            hint?.SetActive(false);
    }

    public void EnemyDied(string name)
    {
        if (progress == null) return;
        CleanAllPanelHints();
        progress.Count(TutorialStep.Attack);
    }

    /// <summary>
    /// Called by the hint when its box runs empty, whichever way that came about. Items taken out
    /// one by one therefore finish the TakeAll step too, without TakingAll having been called.
    /// </summary>
    public void LootHasEmpted(TargetHint hint)
    {
        hint.Object.SetActive(false);
        progress?.Count(TutorialStep.TakeAll, TutorialStep.Interaction);
        CleanAllInventoryHints();
    }

    /// <summary>
    /// The message may come before the box has been found. Nothing is lost then, because GetLootBox
    /// reads the same state from the journal when it makes the hint.
    /// </summary>
    protected override void Describe() => On("SearchTheLootBoxAtHome").Do(() => targetHint.OrNone()?.HintOnTheLoot(true));

    /// <summary>Before its first record it runs for a new game; after that, for as long as its quest does.</summary>
    protected override void Started()
    {
        // Decided before anything is claimed or subscribed, so a tutorial that is not wanted
        // leaves Instance and the events untouched.
        if (!(PlayerPrefsExtend.HasKey(saveKey) ? Journal(QuestId).Active.Holds : PlayerPrefsX.GetBool("FlagTutorialHome")))
        {
            Object.SetActive(false);
            return;
        }
        only.Claim(this);
        Lessons.Begin(this);
        InventoryWindow.Instance?.window.OnShow += UIWindowShow;
        marinerRange?.PlayerIsInRange += PlayerIsInMarinerRange;
        marinerRange?.PlayerIsOutRange += CleanAllPanelHints;
        StartRoutine(GetLootBox());
    }

    protected override void Frame()
    {
        // Only the change from standing to moving counts. Still, moving, moving, still, moving
        // makes two counts, not three. wasWalking is kept up even while progress is null, so a
        // walk already under way when progress appears is not counted.
        bool isWalking = PlayerMainCharacterController.Instance?.movementController.State == BaseMovementController.CharacterState.Moving;
        if (isWalking && !wasWalking) progress?.Count(TutorialStep.Joystick);
        wasWalking = isWalking;
    }

    protected override void SwitchedOff()
    {
        base.SwitchedOff();
        InventoryWindow.Instance?.window.OnShow -= UIWindowShow;
    }

    private IEnumerator<Wait> GetLootBox()
    {
        yield return Wait.Frame;
        // Without such a box the routine ends here, and progress and targetHint stay null for
        // good.
        if (World.FindObject(lootBoxName)?.Get<BoxTrigger>() is not { } box) yield break;
        var saver = box.Object.Need<ObjectSaverLoader>();
        while (!saver.objectWasLoader) yield return Wait.Frame;

        lootBox = box.Object;
        targetHint = hintTemplate(lootBox);
        targetHint.HintOnTheLoot(Journal(QuestId).At("LootArmor").Holds);
        progress = new(saveKey);
        // A stored record means that the box was filled in an earlier session, so it is not filled
        // again. progress has to be made before this exit, since a resumed tutorial counts its
        // steps as well.
        if (PlayerPrefsExtend.HasKey(saveKey)) yield break;
        box.AddWorn(ItemName.Weapons_SmugglingPistol, PistolWear);
        box.AddWorn(ItemName.Clothes_ReinforcedTshirt, ShirtWear);
        // The box is saved before the record that prevents a second filling. In the other order, a
        // game that ended between the two would keep the record without the items.
        saver.Save(anyway: true);
        progress.Save();
    }

    /// <summary>Whom the use key has sent there knows it.</summary>
    private void PlayerIsInMarinerRange()
    {
        if (PlayerMainCharacterController.Instance is { IsMovingToInteract: true }) return;
        if (Journal(QuestId).At("ComeToRick", "Promise").Holds) Status.Instance?.InteractionTutorial?.SetActive(true);
    }

    private void UIWindowShow()
    {
        CleanAllInventoryHints();
        // While progress is null the comparison is false, and the journal alone decides.
        bool canTakeAll = progress?[TutorialStep.TakeAll] > 0 || Journal(QuestId).Past("LootArmor").Holds; // by then he keeps things in boxes
        if (!canTakeAll && Journal(QuestId).Active.Holds && InventoryManager.instance?.box is { Shown: not null, isEmpty: false })
            tutorialInventoryHints.SetHintTakeAllON();
    }
}

/// <summary>A sparkle on the box above it, until the hero stands at that.</summary>
public sealed class TargetHint : Component
{
    private BoxTrigger boxTrigger => field ??= Object.Parent!.Need<BoxTrigger>();
    /// <summary>
    /// A handler that was found is kept, but if there is none the search runs again at each use.
    /// </summary>
    private TriggerRangeHandler? triggerRangeHandler => field ??= Object.Parent!.GetInChildren<TriggerRangeHandler>();

    /// <summary>
    /// Asking for the sparkle on an empty box switches it off instead.
    /// </summary>
    public void HintOnTheLoot(bool state) => Object.Need<ParticleEmitter>().Enabled = state && !boxTrigger.IsEmpty;

    protected override void SwitchedOn()
    {
        boxTrigger.OnEmpty += OnEmptyLoot;
        triggerRangeHandler?.PlayerIsInRange += PlayerIsInRange;
    }

    protected override void SwitchedOff()
    {
        boxTrigger.OnEmpty -= OnEmptyLoot;
        triggerRangeHandler?.PlayerIsInRange -= PlayerIsInRange;
    }

    /// <summary>
    /// Walking away does not light it again; that takes another HintOnTheLoot(true).
    /// </summary>
    private void PlayerIsInRange() => HintOnTheLoot(false);

    private void OnEmptyLoot() => TutorialManager.Instance?.LootHasEmpted(this);
}
