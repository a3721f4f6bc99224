/*
 * On a completed use, OnApply brings the camera close and shows the lines a moment later, and the
 * STOP_INTERACTION event, heard from Started until Destroyed, sends the camera back.
 */
using Tavrel.Game.Hero;
using Tavrel.Game.Quests;

namespace Tavrel.Game.Interaction;

/// <summary>The camera comes close and some lines are said.</summary>
public sealed class DialogueOnApplyInteraction : EventOnApplyInteraction
{
    private const string StopInteraction = "STOP_INTERACTION";

    private bool isClose;

    /// <summary>Terms.</summary>
    public string[] dialogueItems = [];
    public float delayBeforeDialogue = 0.5f;

    /// <summary>None is the camera's own, which fits its angle.</summary>
    public Vector3? cameraOffsetPosition, cameraOffsetRotation;

    public override bool IsOnlyWords => true;

    public override void OnApply()
    {
        isClose = true;
        CameraController.Instance?.SetDialogueMode(cameraOffsetPosition, cameraOffsetRotation, delayBeforeDialogue);
        // Counted from the same moment as the camera's delay, so with 0.5 the lines come after
        // 0.55 seconds.
        After(delayBeforeDialogue + 0.05f, () => QuestHelper.ShowAllert(dialogueItems));
    }

    protected override void Started() => TypedBus.Listen(StopInteraction, LookAway);

    protected override void Destroyed() => TypedBus.Leave(StopInteraction, LookAway);

    private void LookAway()
    {
        // Without the flag, a stop meant for another dialogue would also reset the camera. It is
        // cleared at once, so a second event within the 0.1 seconds schedules nothing more.
        if (isClose) After(0.1f, () => CameraController.Instance?.SetNormalMode(0.5f));
        isClose = false;
    }
}
