/*
 * Keeps the state of one step. Play leads to InProcess, Pause switches the component off, and
 * Complete counts only from InProcess; the hooks onPlay, onPause and onComplete run once the new
 * state is set. The answers to a tap are routines that run on coreGameplay and share isAnswering.
 */
namespace Tavrel.Game.Interaction;

/// <summary>One step of a game in a panel: it is played until it is complete, and answers a tap.</summary>
public class Gameplay : Component
{
    public enum Status { NotStart, InProcess, Pause, Complete }
    public enum FeedbackMode { NoFeedback, Lightning, Scale, Vibration, Arrow, VibrationAndArrow }

    private const float Shake = 8, Pulse = 0.1f;

    /// <summary>
    /// Drops a second answer while one runs; otherwise it would take a shaken position or a swollen
    /// scale for its start and return there.
    /// </summary>
    private bool isAnswering;

    public FeedbackMode feedbackMode;

    /// <summary>What shakes and swells, if not the thing itself.</summary>
    public Area? feedbackObject;

    public Status gameplayStatus { get; private set; }
    public PuzzlesGameplay? coreGameplay { get; set; }

    private Area Answering => feedbackObject ?? this.Area;

    public void Play()
    {
        if (gameplayStatus is Status.InProcess or Status.Complete) return;
        gameplayStatus = Status.InProcess;
        Enabled = true;
        onPlay();
    }

    public void Pause()
    {
        Enabled = false;
        gameplayStatus = Status.Pause;
        onPause();
    }

    public void Complete()
    {
        if (gameplayStatus != Status.InProcess) return;
        Pause();
        // Set after Pause, which leaves the status at Pause, and before onComplete, because
        // PuzzlesGameplay.Complete counts the pieces that already have this status.
        gameplayStatus = Status.Complete;
        onComplete();
    }

    public void OnTappedShow()
    {
        if (feedbackMode is FeedbackMode.Vibration or FeedbackMode.VibrationAndArrow) DoVibration();
    }

    public void DoVibration() => Answer(FeedbackVibration());
    public void DoScale() => Answer(FeedbackScale());

    protected virtual void onPlay() { }
    protected virtual void onPause() { }
    protected virtual void onComplete() { }

    /// <summary>One at a time.</summary>
    private void Answer(IEnumerator<Wait> feedback)
    {
        if (isAnswering) return;
        isAnswering = true;
        coreGameplay.OrNone()?.StartRoutine(feedback);
    }

    private IEnumerator<Wait> FeedbackVibration()
    {
        var area = Answering;
        var start = area.AnchoredPosition;
        foreach (int way in (int[])[1, -1, 1, -1, 1, -1])
        {
            // Swings by 8 across and 0.8 down, then as far the other way: six steps of 25 ms.
            area.AnchoredPosition = start + new Vector2(way * Shake, way * Shake / 10);
            yield return Wait.RealSeconds(0.025f);
        }
        area.AnchoredPosition = start;
        isAnswering = false;
    }

    private IEnumerator<Wait> FeedbackScale()
    {
        const float seconds = 0.1f;
        var area = Answering;
        float start = area.Scale;
        for (float passed = 0; passed < seconds; passed += GameTime.RealDelta)
        {
            // Rises and falls in a straight line: factor 1 at 0 s, 1.1 at 0.05 s, and back towards
            // 1 at 0.1 s.
            area.Scale = start * (1 + Pulse * (1 - MathF.Abs(2 * passed / seconds - 1)));
            yield return Wait.Frame;
        }
        area.Scale = start;
        isAnswering = false;
    }
}
