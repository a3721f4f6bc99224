namespace Tavrel.Services;

/// <summary>
/// Twenty rivals for a player who is alone on the list: late staff of the islands, each known by his department.
/// Their kills grow evenly, to totals that differ from week to week.
/// </summary>
internal static class PracticeRivals
{
    private const string IdPrefix = "practice-";
    private const double BestTotal = 900, StepDown = .8;

    /// <summary>The busiest first.</summary>
    private static readonly string[] names =
    [
        "Maud of Drains", "Norris of Pit 4", "Greta of Trams", "Abel of Stamps", "Pearl of Ward 3", "Hobbs of Tolls", "Edna of Cables",
        "Walter of Coal", "Vera of Forms", "Otto of Lifts", "Cyril of Payroll", "Ines of Linen", "Lionel of Keys", "Mabel of Queues",
        "Hugh of Barrows", "Sidney of Soup", "Dora of Biscuits", "Ernest of Rope", "Ruth of Buttons", "Basil of Brooms",
    ];

    public static bool Includes(string id) => id.StartsWith(IdPrefix);

    public static void Enrol(Players players)
    {
        for (int number = 1; number <= names.Length; number++)
        {
            players.See(IdPrefix + number, 0);
            players.SetNickname(IdPrefix + number, names[number - 1]);
            players.SetLevel(IdPrefix + number, 2 * (names.Length - number) + 3);
        }
    }

    public static IEnumerable<(string Id, int Kills)> At(Week week, DateTime utc)
    {
        var chance = new Random(week.Start.Year * 400 + week.Start.DayOfYear);
        double part = Math.Clamp((utc - week.Start).TotalHours / Week.Hours, 0, 1);
        for (int number = 1; number <= names.Length; number++)
            yield return (IdPrefix + number, 1 + (int)(part * BestTotal * Math.Pow(StepDown, number - 1) * (.75 + .5 * chance.NextDouble())));
    }
}
