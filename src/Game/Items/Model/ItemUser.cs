using Kestrin.Holdfast;

namespace Tavrel.Game.Items;

/// <summary>Whose stats items ask and change: the hero's, once there is one.</summary>
public static class ItemUser
{
    private static readonly PerRun<StatsCollection?> stats = new(() => null);

    public static StatsCollection? Stats
    {
        get => stats.Value;
        set => stats.Value = value;
    }
}
