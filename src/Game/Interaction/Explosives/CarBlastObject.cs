/*
 * Runs a bomb from the hero's use of it to the blast. Used starts the PickupItem routine, which
 * shows the danger area, waits InteractionTime seconds, then destroys the intact objects, switches
 * on the broken ones, tells the quests and hurts a hero who is still near.
 */
using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Interaction;

/// <summary>A car bomb that wrecks what stands around it. The place forgets it once it has gone off.</summary>
public sealed class CarBlastObject : ResourceInteractionObject
{
    public SceneObject?[] ObjectsDestroy = [], ObjectsBroken = [];

    /// <summary>Shown when the countdown begins.</summary>
    public SceneObject? markerAOE, effectAOE;
    public int damageAOE;
    public float damageAOEDistance;

    /// <summary>The countdown begins.</summary>
    public event Action? PickedUp;

    public CarBlastObject()
    {
        interactionType = InteractionType.PickUp;
        IsRisky = true;
    }

    protected override void Used()
    {
        if (CanInteract) StartRoutine(PickupItem());
    }

    public void SetCanInteract(bool value)
    {
        CanInteract = value;
        Save();
    }

    private IEnumerator<Wait> PickupItem()
    {
        Object.Tag = SceneObject.Untagged;
        // Cleared before the first wait, so that using it again during the countdown can't start a
        // second routine through Used.
        CanInteract = false;
        PickedUp?.Invoke();
        Object.Get<MapMarker>()?.hide();
        GetResourceController?.SetOff();
        markerAOE?.SetActive(true);
        markerAOE?.Get<BlastArea>()?.CountDown(InteractionTime);
        effectAOE?.SetActive(true);
        yield return Wait.Seconds(InteractionTime);

        foreach (var thing in ObjectsDestroy) thing.OrNone()?.Destroy();
        foreach (var thing in ObjectsBroken) thing.OrNone()?.SetActive(true);
        Remove();
        CameraController.Instance?.DoShake();
        QuestBus.Send(this, "CarBlast");
        // Measured at the blast, not when the fuse was lit, so the hero can run clear; standing at
        // exactly damageAOEDistance he is unhurt.
        if (PlayerMainCharacterController.Instance is { } hero && Vector3.Distance(hero.Position, Position) < damageAOEDistance)
            hero.HurtBy("Blast", damageAOE);
    }
}
