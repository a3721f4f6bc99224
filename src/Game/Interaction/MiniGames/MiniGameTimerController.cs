/*
 * Runs a game's time down frame by frame in a routine, refreshes the text about once a second and
 * the bar each frame, then calls LoseMiniGame. InitTimer has to come before StartTimer, as it sets
 * the time and the game to tell.
 */
namespace Tavrel.Game.Interaction;

/// <summary>Shows the time that is left of a game, and ends the game with it.</summary>
public sealed class MiniGameTimerController : Component
{
    private float _miniGameTime = 30, _timer;
    private IMiniGame? _locker;
    private Routine? countdown;

    public Label TimerText = null!;
    public Gauge? TimerBar;

    public void InitTimer(float time, IMiniGame locker)
    {
        _miniGameTime = _timer = time;
        _locker = locker;
        Show((int)time);
    }

    public void StartTimer() => countdown = StartRoutine(TimerRoutine());

    /// <summary>
    /// What is left stays in _timer, so a later StartTimer goes on from there.
    /// </summary>
    public void StopTimer() => countdown?.Stop();

    private IEnumerator<Wait> TimerRoutine()
    {
        for (float sinceShown = 0; (_timer -= GameTime.Delta) > 0;)
        {
            if ((sinceShown += GameTime.Delta) >= 1)
            {
                sinceShown = 0;
                Show((int)MathF.Round(_timer));
            }
            TimerBar?.Value = _timer / _miniGameTime;
            yield return Wait.Frame;
        }
        Show(0);
        _locker?.LoseMiniGame();
    }

    private void Show(int seconds) => TimerText.Text = $"{seconds / 60:d2}:{seconds % 60:d2}";
}
