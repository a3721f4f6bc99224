using Tavrel.Game.Characters;
using Tavrel.Game.Interaction;
using Tavrel.Game.Interface;
using Tavrel.Game.Locations;
using Tavrel.Inventory;

namespace Tavrel.Game.Hero;

/// <summary>
/// Whoever is bent over a box or what he has found in it sees nobody come. So he hears them, before the first blow, and is told that it can wait.
/// </summary>
public sealed partial class PlayerMainCharacterController
{
    private bool wasAtBox, hasLookedUp;
    private SceneObject? lastWindow;

    /// <summary>
    /// Whoever opens a window has turned to that. The hero breaks off his search and doesn't go on to anything, since what he would open lay unseen
    /// under that window and took its keys.
    /// </summary>
    private void TurnToWindow()
    {
        var window = InterfaceSystem.Current.Focus.TopWindow;
        bool hasOpened = window != null && window != lastWindow;
        lastWindow = window;
        if (hasOpened && !AutoFlag) BreakOff();
    }

    /// <summary>Neither does he search on, nor go to what he was going to use.</summary>
    internal void BreakOff()
    {
        toBreak = null;
        if (IsMovingToInteract)
        {
            StopMovingToInteractable();
            movementController.Stop();
        }
        if (!IsSearching) return;
        interactionObject!.BrakeInteraction();
        interactionObject = null; // the next press begins it anew, though he is still bent over it
    }

    /// <summary>Somebody has raised a blow at him.</summary>
    private bool IsAboutToBeStruck
    {
        get
        {
            foreach (var enemy in LocationSettings.Instance!.EnemyBaseControllers)
                if (enemy != null && enemy.MovementController is EnemyMovementController legs && legs.Threatens(this)) return true;
            return false;
        }
    }

    /// <summary>No talk begins under a blow.</summary>
    private bool IsNoTimeFor(InteractionObject thing) =>
        thing is NPC_InteractionObject && (IsAboutToBeStruck || PlayerMovementController.IsMarked(Position));

    private void LookUpFromSearch()
    {
        bool isOverFind = InventoryWindow.Instance is { ShowsFind: true, window.isVisible: true };
        if (isOverFind && IsAboutToBeStruck)
        {
            InventoryWindow.Instance!.Hide(); // what he hasn't taken waits in there
            isOverFind = false;
        }
        bool isAtBox = IsSearching || isOverFind, begins = isAtBox && !wasAtBox;
        wasAtBox = isAtBox;
        if (begins) hasLookedUp = Pursuer != null; // whom he sees already
        if (!isAtBox || hasLookedUp || Pursuer is not { } enemy) return;
        hasLookedUp = true;
        enemy.Object.Get<EnemyAudioController>()?.PlayHeroSpotted();
        Status.Instance?.AddQuestMessage("EventShowMessage/Message_SearchCanWait");
    }
}
