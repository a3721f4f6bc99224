namespace Tavrel.Services;

/// <summary>Twenty rivals for a player who is alone on the list. Their kills grow evenly, to totals that differ from week to week.</summary>
internal static class PracticeRivals
{
    public const string Name = "Practice";
    private const string IdPrefix = "practice-";
    private const int Count = 20;
    private const double BestTotal = 900, StepDown = .8;

    public static bool Includes(string id) => id.StartsWith(IdPrefix);

    public static void Enrol(Players players)
    {
        for (int number = 1; number <= Count; number++)
        {
            players.See(IdPrefix + number, 0);
            players.SetNickname(IdPrefix + number, $"{Name} {number}");
            players.SetLevel(IdPrefix + number, 2 * (Count - number) + 3);
        }
    }

    public static IEnumerable<(string Id, int Kills)> At(Week week, DateTime utc)
    {
        var chance = new Random(week.Start.Year * 400 + week.Start.DayOfYear);
        double part = Math.Clamp((utc - week.Start).TotalHours / Week.Hours, 0, 1);
        for (int number = 1; number <= Count; number++)
            yield return (IdPrefix + number, 1 + (int)(part * BestTotal * Math.Pow(StepDown, number - 1) * (.75 + .5 * chance.NextDouble())));
    }
}
