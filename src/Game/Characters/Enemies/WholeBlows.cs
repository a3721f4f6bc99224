namespace Tavrel.Game.Characters;

/// <summary>
/// Another blow for somebody who is as good as dead is no fun. So an enemy has a little less health than its kind if the weapons that the hero carries would
/// leave it a sliver.
/// </summary>
public static class WholeBlows
{
    /// <summary>What a blow must leave at least, as a share of itself, if it leaves anything.</summary>
    private const float Sliver = 0.15f;

    /// <summary>It may lack this part of its health: a sixth.</summary>
    public const int MostOff = 6;

    /// <param name="series">What gets through its armour: the first blow, and each that follows. Where they can't all be suited, the last ones go first.</param>
    public static int Fit(int health, ReadOnlySpan<(int First, int Each)> series)
    {
        for (; series.Length > 0; series = series[..^1])
            for (int less = 0; less <= health / MostOff; less++)
                if (!LeavesASliver(health - less, series)) return health - less;
        return health;
    }

    private static bool LeavesASliver(int health, ReadOnlySpan<(int First, int Each)> series)
    {
        foreach (var (first, each) in series)
            if (health > first && (health - first) % each is > 0 and var left && left <= each * Sliver) return true;
        return false;
    }
}
