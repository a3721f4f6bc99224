/*
 * StartTimer shows disableGo, and Frame counts the time down and hides it below zero; another call
 * meanwhile starts the count afresh.
 */
namespace Tavrel.Game.Locations;

/// <summary>Shows an object for a while.</summary>
public sealed class EffectTime : Component
{
    private bool timerStart;
    private float timer;

    public SceneObject disableGo = null!;

    public void StartTimer(float time)
    {
        timer = time;
        disableGo.SetActive(timerStart = true);
    }

    protected override void Frame()
    {
        if (timerStart && (timer -= GameTime.Delta) < 0) disableGo.SetActive(timerStart = false);
    }
}
