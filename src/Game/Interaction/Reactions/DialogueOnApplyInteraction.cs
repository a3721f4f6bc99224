using Tavrel.Game.Hero;
using Tavrel.Game.Quests;

namespace Tavrel.Game.Interaction;

/// <summary>The camera comes close and some lines are said.</summary>
public sealed class DialogueOnApplyInteraction : EventOnApplyInteraction
{
    private const string StopInteraction = "STOP_INTERACTION";

    /// <summary>Terms.</summary>
    public string[] dialogueItems = [];
    public float delayBeforeDialogue = 0.5f;
    public Vector3 cameraOffsetPosition = new(-2, -10, -2), cameraOffsetRotation = new(-15, 0, 0);

    public override void OnApply()
    {
        CameraController.Instance?.SetDialogueMode(cameraOffsetPosition, cameraOffsetRotation, delayBeforeDialogue);
        After(delayBeforeDialogue + 0.05f, () => QuestHelper.ShowAllert(dialogueItems));
    }

    protected override void Started() => TypedBus.Listen(StopInteraction, LookAway);

    protected override void Destroyed() => TypedBus.Leave(StopInteraction, LookAway);

    private void LookAway() => After(0.1f, () => CameraController.Instance?.SetNormalMode(0.5f));
}
