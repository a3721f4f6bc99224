using Tavrel.Game.Characters;
using Tavrel.Game.Core;
using Tavrel.Game.Interaction;
using Tavrel.Game.Interface;
using Tavrel.Game.Quests;

namespace Tavrel.Game.Hero;

/// <summary>
/// The keys that are held: attack and use. They act through the handlers of their HUD buttons, and not while those are hidden.
/// In a scene without a HUD they act on the hero directly. The mouse also tells him whom or what it is for.
/// </summary>
public sealed class KeyboardControl : Component
{
    private const float SlowMotion = 0.3f;

    /// <summary>
    /// Whoever taps his way through a talk doesn't mean to strike with the last tap. An enemy may be waiting for the end of the words, so this is shorter
    /// than what things wait.
    /// </summary>
    private const float SecondsUntilHeStrikes = 0.35f;

    /// <summary>Nobody sees sooner than this that his last enemy has fallen: until then a key may still be for that fight.</summary>
    private const float SecondsToSeeAFall = 0.45f;

    /// <summary>And so long it isn't for a harmless animal near by, unless the pointer is on that.</summary>
    private const float SecondsUntilHeHunts = 1.5f;

    /// <summary>Where a tap can't mean that he is to go off to something, he does so when the use key is held for so long.</summary>
    private const float SecondsToLeadHimOff = 0.4f;

    /// <summary>The second half of a double click asks for no second blow.</summary>
    private const float SecondsOfADoubleClick = 0.2f;

    /// <summary>Whoever holds the attack key for longer sees when he lets go, and means that he has had enough.</summary>
    private const float LongestTap = 0.25f;

    /// <summary>A tap of the attack key counts so long after it, if the hero was still busy with his hands, getting up or running up to his enemy.</summary>
    private const float SecondsAheadOfTime = 0.3f;

    private bool isAttacking, isUsing;

    /// <summary>The attack key was tapped then.</summary>
    private bool isFirstBlowDue;

    /// <summary>The use key went down while he struck or picked something up, and counts when that has ended.</summary>
    private bool isUseDue;

    /// <summary>When it went down right after a talk. It counts if it is held.</summary>
    private double? useAsked;

    /// <summary>What the label said when the use key went down, which counts though the key itself may count later.</summary>
    private InteractionObject? useMeant;

    /// <summary>The attack key went down right after a talk or a won fight, and counts if it is still held a moment later.</summary>
    private bool isAttackDue;

    /// <summary>It is still held, though whom it was for has fallen: it goes on to whoever hunts the hero, and is let go before somebody calm.</summary>
    private bool isHeldOn;
    private double fallen = double.NegativeInfinity, fought = double.NegativeInfinity;

    /// <summary>
    /// The swing during which the attack key was pressed. A tap that came too early for the next blow isn't lost: the key counts as held until that
    /// blow begins, unless the player walks away from it.
    /// </summary>
    private int? swingBefore;
    private double pressed = double.NegativeInfinity;

    /// <summary>When the use key will have been held for long enough for that.</summary>
    private double leaves = double.PositiveInfinity;
    private BaseCharacterController? foe;

    protected override void Frame()
    {
        if (PlayerMainCharacterController.Instance is not { } hero) return;
        var hud = Status.Instance;
        bool listens = hero.ListensToKeys;
        bool mayAttack = listens && IsOffered(hud?.AttackButton), mayUse = listens && IsOffered(hud?.InteractionButton);

        bool isClick = Controls.WasPressed(Key.MouseLeft);
        if (isClick && mayAttack && Controls.Actions[GameKeys.Attack].Contains(Key.MouseLeft) && (hero.UseAtPointer() || hero.HasNobodyToStrikeAtPointer))
            Controls.Take(Key.MouseLeft);
        if (listens) hero.FollowPointer();
        if (foe is { IsDead: true })
        {
            fallen = GameTime.Now;
            isHeldOn |= isAttacking;
            swingBefore = null;
        }
        foe = hero.enemyTargetCharacterController.OrNone();
        isHeldOn &= Controls.IsHeld(GameKeys.Attack);

        // The key was for a fight that is over. Somebody calm near by has no part in it.
        bool isCalm = foe is not { MovementController.IsOnHunt: true };
        if (hero.HuntingEnemiesCount > 0) fought = GameTime.Now;
        bool isSpared = GameTime.Now - fought < SecondsUntilHeHunts && foe is FaunaCharacterController && !hero.PointsAt(foe);
        bool isWon = (GameTime.Now - fallen < SecondsToSeeAFall || isSpared) && hero.HuntingEnemiesCount == 0 || isHeldOn && isCalm;
        bool isAttackMeant = mayAttack && (Controls.WasPressed(GameKeys.Attack) || isHeldOn && !isCalm && !isAttacking);
        isAttackDue &= Controls.IsHeld(GameKeys.Attack);
        if (isWon || PausesThePlayer.SecondsSince < SecondsUntilHeStrikes) isAttackDue |= isAttackMeant;
        else if (mayAttack && (isAttackMeant || isAttackDue))
        {
            isAttackDue = false;
            if (!hero.movementController.IsSwinging) swingBefore = null;
            else if (GameTime.Now - pressed > SecondsOfADoubleClick) swingBefore = hero.movementController.SwingsBegun;
            pressed = GameTime.Now;
            isFirstBlowDue = true;
            hero.BeginToAim(isGuided: isClick);
            isAttacking = true;
            if (hud != null) hud.OnAttackButtonDown();
            else hero.Attack(true, true);
        }
        if (Controls.IsHeld(GameKeys.Attack) && GameTime.Now - pressed > LongestTap) swingBefore = null;
        bool isNextBlowDue = hero.movementController.IsSwinging && swingBefore == hero.movementController.SwingsBegun && hero.Heading == default;
        isFirstBlowDue &= GameTime.Now - pressed < SecondsAheadOfTime && (hero.RunsAtAnEnemy || !isCalm && hero.Heading == default);
        if (isAttacking && (isWon || !(mayAttack && (Controls.IsHeld(GameKeys.Attack) || isNextBlowDue || isFirstBlowDue))))
        {
            isAttacking = false;
            if (isWon) hero.StopMovingToEnemy();
            if (hud != null) hud.OnAttackButtonUp();
            else hero.StopAttack();
        }

        // A key that is held while the hero lies or works counts once he is up and done, and on the run as soon as he comes up to an enemy.
        if (isAttacking && !hero.AutoFlag && (hero.movementController.State == BaseMovementController.CharacterState.Idle || hero.RunsUpToAnEnemy))
            hero.Attack(true, true);
        isFirstBlowDue &= hero.RunsAtAnEnemy ? hero.movementController.State != BaseMovementController.CharacterState.Attacking
            : hero.movementController.State == BaseMovementController.CharacterState.Interacting;

        bool isBusy = hero.IsPickingUp || hero.movementController.State == BaseMovementController.CharacterState.Attacking;
        isUseDue &= !hero.IsWantedElsewhere(strikes: !(isHeldOn && isCalm));
        bool isUseMeant = Controls.WasPressed(GameKeys.Interact);
        if (isUseMeant && mayUse && hero.IsStillInTalk)
        {
            PageTurns.Tap();
            (useAsked, isUseMeant) = (GameTime.RealNow, false);
        }
        if (!Controls.IsHeld(GameKeys.Interact)) useAsked = null;
        else if (GameTime.RealNow - useAsked >= SecondsToLeadHimOff) (useAsked, isUseMeant) = (null, true);
        bool isHeldLongEnough = false;
        if (isUseMeant && hero.WouldLeadHimOff) (leaves, isUseMeant, useMeant) = (GameTime.RealNow + SecondsToLeadHimOff, false, hero.Meant);
        else if (isUseMeant || !Controls.IsHeld(GameKeys.Interact))
        {
            if (!isUseMeant && double.IsFinite(leaves))
            {
                hero.NameWhatHoldingIsFor();
                hud?.UsePrompt?.Stress();
            }
            leaves = double.PositiveInfinity;
        }
        else if (GameTime.RealNow >= leaves)
        {
            if (hero.MayLeadHimOff(useMeant)) (leaves, isUseMeant, isHeldLongEnough) = (double.PositiveInfinity, true, true);
            else leaves = GameTime.RealNow + SecondsToLeadHimOff;
        }
        if (mayUse && (isUseMeant || isUseDue && !isBusy))
        {
            if (isUseMeant && !isHeldLongEnough) useMeant = hero.Meant;
            else hero.KeepTo(useMeant);
            isUseDue = isBusy;
            isUsing = true;
            if (hud != null) hud.OnInteractionButtonDown();
            else hero.Interact();
        }
        if (isUsing && !(mayUse && Controls.IsHeld(GameKeys.Interact)))
        {
            isUsing = false;
            if (hud != null) hud.OnInteractionButtonUp();
            else hero.StopInteract();
        }
        if (isUsing) hero.GatherOn();

        if (listens && Controls.WasPressed(Key.PadAdd)) GameTime.Scale = 1;
        if (listens && Controls.WasPressed(Key.PadSubtract)) GameTime.Scale = SlowMotion;
    }

    private static bool IsOffered(Button? button) => button is null or { IsActive: true, IsUsable: true };
}
