namespace Tavrel.Services;

/// <param name="Arrival">Counts up over the week: of two with the same kills, the one who had them first stands higher.</param>
internal sealed record Score(string Player, int Kills, long Arrival) : IComparable<Score>
{
    public int CompareTo(Score? other) => Kills != other!.Kills ? other.Kills.CompareTo(Kills) : Arrival.CompareTo(other.Arrival);
}

/// <summary>A week's scores in their order. Held in memory, since a rank is then a binary search and not a count of rows.</summary>
internal sealed class Standings(Week week, List<Score> stored)
{
    private readonly List<Score> order = [.. stored.Order()];
    private readonly Dictionary<string, Score> byPlayer = stored.ToDictionary(score => score.Player);
    private long lastArrival = stored.Count == 0 ? 0 : stored.Max(score => score.Arrival);

    public Week Week => week;
    public IReadOnlyList<Score> Order => order;

    /// <summary>Both are 0 for a player without a score.</summary>
    public (int Kills, int Rank) Of(string player) =>
        byPlayer.TryGetValue(player, out var score) ? (score.Kills, order.BinarySearch(score) + 1) : (0, 0);

    /// <returns>The new score, or none when the known one is as high.</returns>
    public Score? Raise(string player, int kills)
    {
        var known = byPlayer.GetValueOrDefault(player);
        if (kills <= (known?.Kills ?? 0)) return null;
        if (known != null) order.RemoveAt(order.BinarySearch(known));
        var score = byPlayer[player] = new(player, kills, ++lastArrival);
        order.Insert(~order.BinarySearch(score), score);
        return score;
    }
}
