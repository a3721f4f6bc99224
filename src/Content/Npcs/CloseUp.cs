/*
 * Brings the camera close after an interaction that opens a quest window, and sends it back when
 * the talk is over. OnApply starts the routine Look, which waits for the window, holds the view
 * and ends in LookAway. Being switched off calls LookAway too, and isNear lets the camera be sent
 * back only if it was brought here.
 */
namespace Tavrel.Content.Npcs;

/// <summary>Whoever has something to say is seen from nearby while he says it.</summary>
internal sealed class CloseUp : EventOnApplyInteraction
{
    private const float SecondsThere = 0.6f, SecondsBack = 0.5f, SecondsForAnAnswer = 0.5f;

    private bool isNear;

    public override void OnApply() => StartRoutine(Look());

    protected override void SwitchedOff() => LookAway();

    private IEnumerator<Wait> Look()
    {
        // The window may open some frames after the interaction. If none has come after half a
        // second, the camera isn't touched.
        for (float waited = 0; !QuestWindows.IsAnyVisible; waited += GameTime.RealDelta)
        {
            if (waited > SecondsForAnAnswer) yield break;
            yield return Wait.Frame;
        }
        if (CutScene.IsPlaying || CameraController.Instance is not { } camera) yield break;
        isNear = true;
        camera.SetDialogueMode(Position, SecondsThere);
        // One window may follow another, so a gap doesn't end the view at once. Only a new window
        // repeats the loop; without a CameraOperator the wait ends immediately, as null isn't
        // true.
        do
        {
            yield return Wait.Until(() => !QuestWindows.IsAnyVisible);
            double fellSilent = GameTime.RealNow;
            yield return Wait.Until(() => QuestWindows.IsAnyVisible || IsLeaving
                || CameraOperator.Instance?.StaysWithHim(GameTime.RealNow - fellSilent) != true);
        }
        while (QuestWindows.IsAnyVisible);
        LookAway();
    }

    /// <summary>Whoever walks on wants no more words, and whoever is hunted has to see by whom.</summary>
    private static bool IsLeaving => CameraController.IsHeWalking || PlayerMainCharacterController.Instance is not { HuntingEnemiesCount: 0 };

    private void LookAway()
    {
        // A cutscene or a witnessing camera keeps its view, yet isNear is cleared all the same, so
        // no later call pulls the camera away.
        if (isNear && !CutScene.IsPlaying && CameraController.Instance is { IsActive: true, IsWitnessing: false } camera) camera.SetNormalMode(SecondsBack);
        isNear = false;
    }
}
