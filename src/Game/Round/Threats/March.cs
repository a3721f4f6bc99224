using GlobalMap;
using Tavrel.Game.Core;

namespace Tavrel.Game.Round;

/// <summary>Somebody on the way to Home: a counter that moves along a line on the chart, for so many seconds from a stored date.</summary>
public abstract class March(string startKey, int seconds) : Component
{
    private DateTime setOut;
    private Vector3 from, to;

    public MapLabel icon = null!;
    public MapLine line = null!;
    public ClockFace timer = null!;

    /// <summary>The march goes on while the game is closed.</summary>
    public double SecondsLeft => seconds - (TrustedClock.UtcNow - setOut).TotalSeconds;

    /// <summary>A point that lies so much further from the first than the second does.</summary>
    public static Vector3 Recalculate(Vector3 from, Vector3 to, float length) =>
        Vector3.Distance(from, to) is > 0.00001f and var distance ? from + (to - from) / distance * (distance + length) : from;

    /// <summary>Takes up the march, or begins it now.</summary>
    /// <param name="from">On the sheet.</param>
    protected void SetOut(Vector3 from, Vector3 to)
    {
        var now = TrustedClock.UtcNow;
        setOut = GameManager.ReadTimestamp(startKey, now).ToUniversalTime();
        if (setOut >= now) Begin(setOut = now);
        var sheet = World.FindObject(CurrentLocation.Wrapper)!;
        line.Points = [this.from = sheet.ToWorld(from), this.to = sheet.ToWorld(to)];
        icon.Object.SetActive(true);
    }

    protected virtual void Begin(DateTime now) => GameManager.WriteTimestamp(startKey, now);

    protected abstract void Arrive();

    protected void Collapse()
    {
        icon.Object.SetActive(false);
        line.Points = [];
        PlayerPrefsExtend.DeleteKey(startKey);
    }

    protected override void Frame()
    {
        if (!icon.Object.IsActiveSelf) return;
        timer.Seconds = (long)Math.Ceiling(SecondsLeft);
        icon.Point = Vector3.Lerp(to, from, (float)Math.Clamp(SecondsLeft / seconds, 0, 1));
        if (SecondsLeft <= 0) Arrive();
    }
}
