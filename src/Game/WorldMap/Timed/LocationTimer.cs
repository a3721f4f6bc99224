using Tavrel.Game.Core;

namespace GlobalMap;

/// <summary>The countdown on the label of a place. When it has ended, the map looks for places that have expired.</summary>
public sealed class LocationTimer : Component
{
    private long _lifeTime;
    private bool isTold;

    /// <summary>The clock of the time left. Its parent is the panel that is shown and hidden.</summary>
    public ClockFace timer = null!;

    public bool isWork { get; private set; }

    /// <summary>The player sees the countdown.</summary>
    public bool IsShown => isWork && isTold;

    private SceneObject Panel => timer.Object.Parent!;

    /// <param name="time">The date that it counts down to.</param>
    /// <param name="isTold">Without it the clock runs unseen.</param>
    public void Init(long time, bool isTold = true)
    {
        Hide();
        this.isTold = isTold;
        _lifeTime = time;
        if (IsActive) StartRoutine(CountDown());
    }

    public void Hide()
    {
        StopRoutines();
        isWork = false;
        Panel.SetActive(false);
    }

    private IEnumerator<Wait> CountDown()
    {
        isWork = true;
        Panel.SetActive(isTold);
        while ((timer.Seconds = _lifeTime - GameManager.CurrentDate) > 0) yield return Wait.RealSeconds(1);
        Panel.SetActive(false);
        yield return Wait.RealSeconds(1);
        while (GameManager.CurrentDate <= _lifeTime) yield return Wait.Frame;
        isWork = false;
        GlobalMap.Instance?.DynamicLocationController.CheckDynamicLocation();
    }
}
