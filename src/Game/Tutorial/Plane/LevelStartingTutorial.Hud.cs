/*
 * Teaches the HUD by showing arrows and dimming buttons. Frame polls the hero and turns the start
 * of a walk and the distance to his target into JoystickPressed, EnemyIsNear and EnemyIsFar, while
 * the public methods take in button presses, searched containers and deaths. Both sides share
 * isEnemyNear, isSneakPressed and isAttackPressed, which decide what arrow may appear.
 * AllCanvasArrowOff clears the arrows and the dimming together, so a step that shows a new arrow
 * has to call it first, not afterwards.
 */
using Kestrin.Holdfast;
using Tavrel.Game.Characters;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Interface;
using Tavrel.Game.Quests;

namespace Tavrel.Game.Tutorial;

/// <summary>The hints beside the buttons of the HUD. While one is about a single button, the others are dimmed, and work all the same.</summary>
public sealed partial class LevelStartingTutorial
{
    private const string stealsMob = "Enemy_ToKillOnSteals", killedZombyKey = "killedZomby", Medicine = "Medecine", LootToClose = "Club";
    private const float NearEnemy = 6.5f, DimOpacity = 0.3f, SecondsAtALoss = 5;

    public TargetTrigger[] targets = [];

    /// <summary>Whether to show how to sneak: the hero stands where somebody can be taken by surprise.</summary>
    public bool toShowSneakHint;

    /// <summary>
    /// isAttackArea starts true and turns false in AttackHintarea, after which a hunted hero gets
    /// no more attack arrow from EnemyIsNear. isSneakPressed lasts until Attack is pressed, and
    /// isAttackPressed until the hero next starts to walk.
    /// </summary>
    private bool isAttackArea = true, isSneakPressed, isAttackPressed, isEnemyNear, wasWalking;
    private float secondsIdle;

    private static SceneObject? joystickArrow => Status.Instance?.JoysticTutorial;
    private static SceneObject? interactionArrow => Status.Instance?.InteractionTutorial;
    private static SceneObject? bagArrow => Status.Instance?.BagTutorial;
    private static SceneObject? sneakArrow => Status.Instance?.SneakTutorial;
    private static SceneObject? attackArrow => Status.Instance?.AttackTutorial;
    private static SceneObject? craftArrow => Status.Instance?.CraftTutorial;
    private static SceneObject? questArrow => Status.Instance?.QuestTutorial;
    private static SceneObject? buildArrow => Status.Instance?.BuildingTutorial;

    /// <summary>
    /// Built anew at each read, since the HUD may come or go. Without one the entries are null, so
    /// callers have to use a null check.
    /// </summary>
    private static SceneObject?[] Arrows =>
        [interactionArrow, bagArrow, joystickArrow, sneakArrow, attackArrow, craftArrow, buildArrow, questArrow];

    /// <summary>
    /// OfType drops the buttons that are null, so a HUD that lacks some still gives the rest.
    /// </summary>
    private static IEnumerable<SceneObject> Buttons => Status.Instance is not { } hud ? [] : ((Component?[])
        [hud.AttackButton, hud.InteractionButton, hud.SneakButton, hud.AutoButton, hud.PocketButton, hud.BagButton, hud.QuestButton,
            hud.BlueprintsButton])
        .OfType<Component>().Select(static button => button.Object);

    /// <param name="about">Null dims them all.</param>
    public static void OneButtonAccent(Button? about)
    {
        // GetOrAdd gives a button its ElementGroup the first time it is dimmed. AllButtonsOn only
        // looks for one, as a button without it was not dimmed here.
        foreach (var button in Buttons) button.GetOrAdd<ElementGroup>().Opacity = button == about?.Object ? 1 : DimOpacity;
    }

    public static void AllButtonsOn()
    {
        foreach (var button in Buttons) button.Get<ElementGroup>()?.Opacity = 1;
    }

    public static void ArrowOnTheButton(SceneObject? arrow, Button? button)
    {
        arrow?.SetActive(true);
        OneButtonAccent(button);
    }

    public static void ArrowOnTheButtonWithOutHidden(SceneObject? arrow) => arrow?.SetActive(true);

    public static void AllCanvasArrowOff()
    {
        foreach (var arrow in Arrows) arrow?.SetActive(false);
        AllButtonsOn();
    }

    /// <summary>At a thing that can be searched or talked to, unless somebody is about to strike.</summary>
    public void PointAtUseKey()
    {
        // Relies on isEnemyNear from the last Frame, so the fight hints keep precedence over this
        // one.
        if (!isEnemyNear) ArrowOnTheButtonWithOutHidden(interactionArrow);
    }

    public void HudButtonPressed(HudButton button)
    {
        switch (button)
        {
            case HudButton.Attack:
                isSneakPressed = false;
                // Keeps EnemyIsNear quiet during the fight; JoystickPressed lifts it.
                isAttackPressed = true;
                AllCanvasArrowOff();
                break;
            case HudButton.Sneak:
                isSneakPressed = true;
                AllCanvasArrowOff();
                // Beside an enemy the lesson goes straight on from sneaking to the blow. It has to
                // follow AllCanvasArrowOff, which would hide the arrow again.
                if (isEnemyNear && !IsAttacking) ArrowOnTheButton(attackArrow, Status.Instance?.AttackButton);
                break;
            case HudButton.Interact:
                if (interactionArrow is { IsActive: true }) AllCanvasArrowOff();
                break;
            case HudButton.Bag:
                BagButtonPressed();
                break;
            case HudButton.Journal:
                AllCanvasArrowOff();
                SetValueToStep(questJournal, 2);
                Report("Tutorial_QuestJournalDone");
                break;
        }
    }

    public void ContainerUsed(string name)
    {
        if (IsHome) return;
        Array.Find(targets, target => target.Object.Name == name)?.HintOnTheLoot(false);
        AllCanvasArrowOff();
    }

    public void OnEmpptyLootEvent(string name)
    {
        if (IsHome) return;
        AllCanvasArrowOff();
        // Only the container named Club leads on to the arrow for closing the bag.
        if (name != LootToClose) return;
        Inventory.AllClean();
        Inventory.ArrowState(Inventory.closeArrow, true);
    }

    public void EnemyDied(string name)
    {
        AllCanvasArrowOff();
        // Cleared at once, so that PointAtUseKey can work before the next Frame.
        isEnemyNear = false;
        PlayerPrefsExtend.SetInt(killedZombyKey, PlayerPrefsExtend.GetInt(killedZombyKey) + 1);
        if (name != stealsMob) return;
        PlayerPrefsX.SetBool(stealsMob, true);
        // This enemy's death opens the medicine container. Unlock stores that too, so it stays
        // open after a restart.
        Array.Find(targets, static target => target.Object.Name == Medicine)?.Unlock();
    }

    /// <summary>The hero has come to where the fight is explained by itself.</summary>
    public void AttackHintarea()
    {
        isAttackArea = false;
        Report("third room");
    }

    protected override void Frame()
    {
        bool isWalking = Hero?.movementController.State == BaseMovementController.CharacterState.Moving;
        // Fires only on the frame where walking begins; wasWalking is updated after the test, or
        // the change would go unseen.
        if (isWalking && !wasWalking) JoystickPressed();
        wasWalking = isWalking;
        var enemy = Hero?.enemyTargetCharacterController.OrNone();
        // A living target at 6.4 is near, one at exactly 6.5 is far. With no target, or a dead
        // one, EnemyIsFar runs only while isEnemyNear is still set. This comes before the idle
        // count, which reads that flag.
        if (enemy is { IsDead: false, DistanceToPlayer: < NearEnemy }) EnemyIsNear();
        else if (enemy is { IsDead: false } || isEnemyNear) EnemyIsFar();
        // Anything that keeps the hero busy starts the count again. Past 5 seconds RemindOfBag
        // runs and resets it, so the bag is checked about once in 5 seconds and not at each frame.
        if (isWalking || isEnemyNear || IsHome || Controls.IsInWindow || CutScene.IsPlaying) secondsIdle = 0;
        else if ((secondsIdle += GameTime.Delta) > SecondsAtALoss) RemindOfBag();
    }

    /// <summary>Points at the bag when the hero has something to use in it, but only stands about.</summary>
    private void RemindOfBag()
    {
        secondsIdle = 0;
        if (bagArrow is { IsActiveSelf: false } && Unused != null) ArrowOnTheButtonWithOutHidden(bagArrow);
    }

    private static bool IsAttacking => Hero?.movementController.State == BaseMovementController.CharacterState.Attacking;

    private void JoystickPressed()
    {
        isAttackPressed = false;
        AllCanvasArrowOff();
        // The flag is stored, so the first step is reported once, even across restarts.
        if (!FirstStartStatus) return;
        FirstStartStatus = false;
        Report("second room");
    }

    private void EnemyIsNear()
    {
        // Set before the early return, because the use hint and the idle count need it even when
        // no fight hint is due.
        isEnemyNear = true;
        if (isAttackPressed || IsHome || IsAttacking) return;
        bool isHunted = Hero!.HuntingEnemiesCount > 0;
        // Not hunted, in a sneaking place and sneak not yet pressed: the sneak arrow. Hunted: the
        // attack arrow instead. Otherwise nothing changes.
        if (!isSneakPressed && !isHunted && toShowSneakHint)
        {
            if (sneakArrow is { IsActiveSelf: false }) ArrowOnTheButton(sneakArrow, Status.Instance?.SneakButton);
        }
        else if (isHunted)
        {
            if (sneakArrow is { IsActiveSelf: true }) AllCanvasArrowOff(); // too late to surprise anybody
            if (isAttackArea) ArrowOnTheButtonWithOutHidden(attackArrow);
        }
    }

    private void EnemyIsFar()
    {
        isEnemyNear = false;
        // Runs at each frame while a living target is far off, so it clears only when a fight
        // arrow is up. Otherwise it would wipe out the bag or use arrow as soon as it appeared.
        if (sneakArrow is { IsActive: true } || attackArrow is { IsActive: true }) AllCanvasArrowOff();
    }

    /// <summary>Once he has armed himself, the marine has a word.</summary>
    private void DialogActivateSection()
    {
        bool isArmed = Array.Exists(InventoryManager.GetAllCurrentEquippableItemsInventory(),
            static worn => worn.ID == (uint)ItemName.Weapons_SmugglingPistol);
        // && binds before ||, so a step "147" of 1 or -1 counts as armed even when the pistol
        // isn't worn.
        if (!isArmed && GetValueStep("147") == 0 || HasFought || isDialogBeforeBattle) return;
        // Lets TalkEnded start the battle scene when these words are over, and keeps them from
        // being shown twice meanwhile.
        isDialogBeforeBattle = true;
        QuestHelper.ShowAllert("Tutorial/D6-2");
    }
}
