using Tavrel.Game.Core;
using Tavrel.Game.Interaction;
using static Tavrel.Game.Characters.BaseMovementController;

namespace Tavrel.Game.Hero;

/// <summary>What the hero keeps doing until he is told to stop: sitting, and reading a plan.</summary>
public sealed partial class PlayerMainCharacterController
{
    private const string Seated = "Sitting";
    private const int RecoveryWhileSeated = 2;

    private Routine? buildingRoutine;

    /// <summary>Until he is on his feet again.</summary>
    public bool isSitting;

    /// <summary>The building window has opened: as soon as he stands still, he unrolls his plan.</summary>
    public void StartBuilding()
    {
        if (AutoFlag) DisableAuto();
        buildingRoutine?.Stop();
        buildingRoutine = StartRoutine(TakeOutPlan());
    }

    public void EndBuilding()
    {
        buildingRoutine?.Stop();
        HoldPlan(false);
    }

    private IEnumerator<Wait> TakeOutPlan()
    {
        while (State != CharacterState.Idle) yield return Wait.Frame;
        if (IsSneaking) movementController.Sneak();
        animator.SetTrigger("BlueprintTrigger");
        HoldPlan(true);
    }

    private void HoldPlan(bool isHeld)
    {
        currentBodyController.OrNone()?.BuildingBlueprintPosition?.SetActive(isHeld);
        animator.SetBool(Working, isHeld);
        currentWeaponGO.OrNone()?.SetActive(!isHeld);
    }

    private void SitDown(InteractionObject seat)
    {
        animator.SetBool(Working, true);
        seat.ApplyInteraction();
        if (Reach.StandPointOf(seat, Reach.ArrivalSlack) is { } point)
        {
            if (NavQuery.Nearest(point.InteractionPosition.Position, 0.25f, out var place)) navAgent.Warp(place);
            if (point.LookAtPoint != null) Object.Yaw = Euler.Yaw(point.LookAtPoint.Position - Position);
        }

        currentBodyController.OrNone()?.WeaponMountSlotPosition.SetActive(false);
        seat.GetResourceController?.Marked(false);
        isSitting = true;
        BeSeated(true);
        Play(seat, "SitTrigger", disableLookAt: true);
        StartRoutine(SitUntilWanted());
    }

    /// <summary>The stick and the attack key get the hero up as well. If they were held when he sat down, they must be released first.</summary>
    private IEnumerator<Wait> SitUntilWanted()
    {
        while (isSitting && IsWantedElsewhere()) yield return Wait.Frame;
        while (isSitting && !IsWantedElsewhere()) yield return Wait.Frame;
        GetUp();
    }

    /// <summary>The player steers him, or has him strike.</summary>
    /// <param name="strikes">Not if the attack key is still held though there is nobody left to strike.</param>
    public bool IsWantedElsewhere(bool strikes = true) => TakesOrders
        && (Controls.Axis("Horizontal") != 0 || Controls.Axis("Vertical") != 0 || strikes && Controls.IsHeld(GameKeys.Attack) || goal != null || next != null);

    private void GetUp()
    {
        if (!animator.GetBool(Seated)) return;
        BeSeated(false);
        iteractedObject.OrNone()?.ApplyInteraction();
    }

    private void BeSeated(bool isSeated)
    {
        animator.SetBool(Seated, isSeated);
        if (Tavrel.Inventory.HPManager.Instance is not { } rest) return;
        rest.sittingMultiplier = isSeated ? RecoveryWhileSeated : 1;
        rest.HomeHealthRecovery();
    }
}
