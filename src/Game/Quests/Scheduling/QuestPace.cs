namespace Tavrel.Game.Quests;

/// <summary>Tasks come one at a time. What comes up by itself, and whoever calls the hero over, waits for some minutes after the last new one.</summary>
public static class QuestPace
{
    private const float SecondsBetween = 180;

    private static readonly PerRun<double> last = new(() => double.NegativeInfinity);

    public static bool IsCalm => GameTime.RealNow - last.Value >= SecondsBetween;

    public static void Began() => last.Value = GameTime.RealNow;
}
