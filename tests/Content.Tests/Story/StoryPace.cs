namespace Tavrel.Content.Tests.Story;

/// <summary>What the long run's figures have to be.</summary>
internal static class StoryPace
{
    private const int ThirdHour = 180;

    /// <summary>Each aim, what the run made of it, and whether that is good enough.</summary>
    /// <param name="isHurried">Then only what the game makes him wait for is judged: the hours are those of a thorough player.</param>
    public static IEnumerable<(string Aim, string Found, bool IsMet)> Judge(Ledger ledger, bool isHurried)
    {
        var entries = ledger.Entries;
        double lost = ledger.Total(Expense.Recovery) + ledger.Total(Expense.Walking), hours = (ledger.Now - lost) / 60;
        int level = ledger.Levels.Where(reached => reached.Value <= ThirdHour).Max(reached => reached.Key);
        int deaths = entries.Sum(entry => entry.Deaths);
        double saved = entries.Sum(entry => entry.WalkingSaved), walked = ledger.Total(Expense.Walking), waited = ledger.Total(Expense.Waiting);
        string[] late = [.. entries.Where(entry => entry.ExtraTrips > 1).Select(entry => $"{entry.Quest} {entry.ExtraTrips}")];

        yield return ("The far end of the bridge", $"at hour {ledger.Now / 60:0.0}", TheOtherHalf.IsMended);
        yield return ("One extra trip a quest at most", late.Length > 0 ? string.Join(", ", late) : "so it was", late.Length == 0);
        yield return ("No purchase", $"{ledger.GoldSpent:0} gold spent", ledger.GoldSpent == 0);
        yield return ("The first level within ten minutes", $"at minute {ledger.Levels[2]:0}", ledger.Levels[2] <= 10);
        yield return ("The script stumbles seldom", $"{ledger.Stumbles} times", ledger.Stumbles <= 3);
        if (isHurried) yield break;
        yield return ("12 to 20 hours", $"{hours:0.0} without recovering and walking", hours >= 12 && ledger.Now / 60 <= 20);
        yield return ("About level ten by the third hour", $"level {level}", level is >= 9 and <= 11);
        yield return ("Energy for three hours of running", $"until minute {ledger.OutOfEnergy ?? ledger.Now:0}", !(ledger.OutOfEnergy < ThirdHour));
        yield return ("The quad bike pays off", $"{saved:0} min of walking saved, {walked:0} left", saved >= 60 && walked <= 30);
        yield return ("Little is lost", $"{deaths} deaths, {lost:0} min of recovering and walking, {waited:0} at benches",
            deaths <= 6 && lost + waited <= ledger.Now * 0.12);
    }
}
