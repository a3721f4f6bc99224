/*
 * Holds an hour and a minute, which SetTime clamps.
 */
namespace Tavrel.Game.Core;

/// <summary>A time of the day in the game.</summary>
public record struct WorldTime
{
    public int Hours;
    public int Minutes;

    public WorldTime(int hours, int minutes) => SetTime(hours, minutes);

    public void SetTime(int hours, int minutes)
    {
        // Excess is cut, not carried over: 75 minutes become 60 and add no hour.
        Hours = Math.Clamp(hours, 0, 24);
        Minutes = Math.Clamp(minutes, 0, 60);
    }

    public override readonly string ToString() => $"{Hours:00}:{Minutes:00}";
}
