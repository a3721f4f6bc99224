namespace Tavrel.Game.Hero;

/// <summary>How he uses things: he walks up, begins, and goes on for as long as the key is held.</summary>
public sealed partial class PlayerMainCharacterController
{
    public float resourcesSearchRange = 10;

    /// <summary>What the use key would act on.</summary>
    public SceneObject? interactionTarget;

    /// <summary>What he used last, or is using.</summary>
    public InteractionObject? interactionObject;

    /// <summary>Swings follow each other while it is set.</summary>
    public bool InteractionFlag;

    /// <summary>The key was let go on the way: he acts once when he is there.</summary>
    public bool DelayedDisableInteractFlag;
    public bool IsMovingToInteract, LockInteractionTarget, isSitting;

    /// <summary>What stands over the thing before him.</summary>
    public UsePrompt Prompt { get; private set; }

    /// <summary>The use key went down.</summary>
    public void Interact() { }

    /// <summary>The use key came up.</summary>
    public void StopInteract() { }

    public void StopMovingToInteractable() => IsMovingToInteract = false;

    public void SetInteractionFlag(bool value) => InteractionFlag = value;

    /// <summary>Chooses and marks the thing that the use key would act on.</summary>
    private void FindInteractionTarget() { }

    /// <summary>A blow of a clip has landed while he works.</summary>
    private void StrikeWithTool() { }

    public void HideInteractionItems() { }
}
