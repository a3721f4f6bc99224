namespace Tavrel.Game.Core;

public static class Extensions
{
    public static void InvokeSafe(this Action? callback) => callback?.Invoke();

    /// <summary>Since 1970, whatever the kind of the date.</summary>
    public static double TotalSeconds(this DateTime date) => (date.Ticks - DateTime.UnixEpoch.Ticks) / (double)TimeSpan.TicksPerSecond;
}
