using Tavrel.Game.Characters;
using Tavrel.Game.Hero;
using Tavrel.Game.Quests;
using Tavrel.Game.Commerce;

namespace Tavrel.Game.Interaction;

/// <summary>
/// A talk with an NPC, from the use key to the end of its last window. Only the NPC who was spoken to last answers the events that
/// begin and end talks, and a talk in which no window opens ends by itself.
/// </summary>
public abstract class NpcTalk : EventOnApplyInteraction
{
    protected const float Beat = 0.05f;

    private const float SecondsToLookAway = 0.5f, SecondsOfSilence = 2, Earshot = 6;

    private static readonly PerRun<NpcTalk?> spokenTo = new(() => null);

    private Routine? watch;
    private double begun;
    private int talksBefore;
    private bool hasAnswered;

    public string npcName = "";

    /// <summary>Terms: what he says when he has no task.</summary>
    public List<string> noTasksDialogueItems = [];
    public float delayBeforeDialogue = 0.5f;

    /// <summary>The close-up; none for the camera's own.</summary>
    public Vector3? cameraOffsetPosition, cameraOffsetRotation;
    public NPC_InteractionObject? npcInteractionObject;

    public bool IsTalking { get; private set; }

    /// <summary>Somebody has been spoken to and takes a breath. The hero waits for his first words.</summary>
    public static bool IsAnswerDue =>
        spokenTo.Value.OrNone() is { IsTalking: true } talk && GameTime.Now < talk.begun + talk.delayBeforeDialogue + 2 * Beat && !talk.hasAnswered;

    /// <summary>The parameter of his messages; none where there is no quest to tell.</summary>
    protected abstract string? TalkID { get; }

    protected abstract bool MovesCamera { get; }

    private static bool IsWindowOpen => QuestWindows.IsAnyVisible || OfferController.Instance is { CountActivePopup: > 0 };

    public sealed override void OnApply()
    {
        if (!Enabled || IsTalking) return;
        if (spokenTo.Value.OrNone() is { IsTalking: true } other) other.End();
        spokenTo.Value = this;
        IsTalking = true;
        begun = GameTime.Now;
        hasAnswered = false;
        talksBefore = Talks;
        watch = StartRoutine(EndAfterSilence());
        Begin();
    }

    private static int Talks => QuestAlertUI.Instance?.Talks ?? 0;

    /// <summary>One of his lines, in the close-up. Whoever has had something to say for a task adds no small talk.</summary>
    public void ShowNoQuestDialogue()
    {
        CloseUp();
        After(delayBeforeDialogue + Beat, () =>
        {
            if (Talks != talksBefore) return;
            if (noTasksDialogueItems.Count > 0) QuestHelper.ShowAllert(QuestHelper.NextOf(noTasksDialogueItems));
            else End();
        });
    }

    protected abstract void Begin();

    /// <summary>A quest line has begun its dialogue with him.</summary>
    protected virtual void OnStartInteraction() { }

    protected override void Created() => npcInteractionObject = Object.Get<NPC_InteractionObject>();

    protected override void SwitchedOn()
    {
        TypedBus.Listen(NpcEvents.START_INTERACTION, HeardStart);
        TypedBus.Listen(NpcEvents.STOP_INTERACTION, HeardStop);
    }

    /// <summary>A quest may take him away in the middle of a talk; the camera must not stay behind.</summary>
    protected override void SwitchedOff()
    {
        TypedBus.Leave(NpcEvents.START_INTERACTION, HeardStart);
        TypedBus.Leave(NpcEvents.STOP_INTERACTION, HeardStop);
        watch?.Stop();
        if (IsTalking) LookAway();
        IsTalking = false;
        npcInteractionObject.OrNone()?.IsTakingLeave = false;
    }

    protected void SetUsable(bool value)
    {
        if (npcInteractionObject.OrNone() is { } usable) usable.CanInteract = value && !usable.IsClosed;
    }

    protected void CloseUp()
    {
        if (!MovesCamera || CameraController.Instance is not { } camera) return;
        if (cameraOffsetPosition == null && cameraOffsetRotation == null) camera.SetDialogueMode(Position, delayBeforeDialogue);
        else camera.SetDialogueMode(cameraOffsetPosition, cameraOffsetRotation, delayBeforeDialogue);
    }

    protected void Tell(string message) => QuestBus.Send(this, $"{message}:{TalkID}:{npcName}");

    private void HeardStart()
    {
        if (IsTalking) OnStartInteraction();
    }

    /// <summary>A talk may go on in further windows after its first end, and each of those ends it again.</summary>
    private void HeardStop()
    {
        bool isNear = PlayerMainCharacterController.Instance is { } hero && Vector3.Distance(hero.Position, Position) < Earshot;
        if (spokenTo.Value != this) return;
        if (IsTalking || isNear) End();
        else spokenTo.Value = null;
    }

    private void End()
    {
        watch?.Stop();
        npcInteractionObject.OrNone()?.IsTakingLeave = IsTalking;
        StartRoutine(StopRoutine());
    }

    private void LookAway()
    {
        if (MovesCamera && CameraController.Instance is { IsActive: true } camera) camera.SetNormalMode(SecondsToLookAway);
    }

    private IEnumerator<Wait> StopRoutine()
    {
        yield return Wait.Seconds(Beat);
        bool wasTalking = IsTalking;
        if (wasTalking) LookAway();
        if (TalkID != null) Tell("StopInteraction");
        yield return Wait.Seconds(SecondsToLookAway + Beat);
        if (TalkID != null) Tell("InteractionHasBeenStoped");
        npcInteractionObject.OrNone()?.IsTakingLeave = false;
        if (!wasTalking || !Enabled) yield break;
        IsTalking = false;
        SetUsable(true);
    }

    private IEnumerator<Wait> EndAfterSilence()
    {
        for (float silence = 0; silence < SecondsOfSilence; silence = IsWindowOpen ? 0 : silence + GameTime.Delta)
        {
            hasAnswered |= IsWindowOpen;
            yield return Wait.Frame;
        }
        StartRoutine(StopRoutine());
    }
}
