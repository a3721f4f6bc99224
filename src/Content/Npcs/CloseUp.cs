namespace Tavrel.Content.Npcs;

/// <summary>Whoever has something to say is seen from nearby while he says it.</summary>
internal sealed class CloseUp : EventOnApplyInteraction
{
    private const float SecondsThere = 0.6f, SecondsBack = 0.6f, SecondsForAnAnswer = 0.5f;

    private bool isNear;

    public override void OnApply() => StartRoutine(Look());

    protected override void SwitchedOff() => LookAway();

    private IEnumerator<Wait> Look()
    {
        for (float waited = 0; !QuestWindows.IsAnyVisible; waited += GameTime.RealDelta)
        {
            if (waited > SecondsForAnAnswer) yield break;
            yield return Wait.Frame;
        }
        if (CutScene.IsPlaying || CameraController.Instance is not { } camera) yield break;
        isNear = true;
        camera.SetDialogueMode(Position, SecondsThere);
        yield return Wait.Until(() => !QuestWindows.IsAnyVisible);
        LookAway();
    }

    private void LookAway()
    {
        if (isNear && !CutScene.IsPlaying && CameraController.Instance is { IsActive: true, IsWitnessing: false } camera) camera.EndDialogueMode(SecondsBack);
        isNear = false;
    }
}
