/*
 * Judges a long run from its ledger, yielding one line for each aim with its finding and whether
 * it is met. Judge splits the entries after the quest that crosses the bridge, passes each half to
 * JudgeHalf, and adds the aims on hours for an unhurried run. The aims are computed only as the
 * caller enumerates them, and a missed one doesn't stop the rest, except that without the crossing
 * nothing more is judged.
 */
namespace Tavrel.Content.Tests.Story;

/// <summary>What the long run's figures have to be.</summary>
internal static class StoryPace
{
    private const int ThirdHour = 180;

    public static bool HasCrossed(Ledger ledger) => QuestsUntilBridge(ledger) > 0;

    /// <summary>Each aim, what the run made of it, and whether that is good enough. Each half is judged by itself.</summary>
    /// <param name="isHurried">Then only what the game makes him wait for is judged: the hours are those of a thorough player.</param>
    /// <param name="isAcross">Only what lies beyond the bridge is judged.</param>
    public static IEnumerable<(string Aim, string Found, bool IsMet)> Judge(Ledger ledger, bool isHurried, bool isAcross)
    {
        int quests = QuestsUntilBridge(ledger);
        // The crossing quest itself belongs to the first half. If it is the last entry, the second
        // half is empty and is skipped below.
        Ledger.Entry[] littleLull = [.. ledger.Entries[..quests]], greatLull = [.. ledger.Entries[quests..]];
        yield return ("The far end of the bridge", quests > 0 ? $"at hour {littleLull[^1].Ended / 60:0.0}" : "not reached", quests > 0);
        if (quests == 0) yield break;
        yield return ("No purchase", $"{ledger.GoldSpent:0} gold spent", ledger.GoldSpent == 0);
        if (!isAcross)
        {
            // Levels are keyed by the level reached, so the first one gained is level 2.
            yield return ("The first level within ten minutes", $"at minute {ledger.Levels[2]:0}", ledger.Levels[2] <= 10);
            foreach (var aim in JudgeHalf("Little Lull", littleLull, isHurried)) yield return aim;
            if (!isHurried)
                foreach (var aim in JudgeHours(ledger, littleLull)) yield return aim;
        }
        if (greatLull.Length == 0) yield break;
        foreach (var aim in JudgeHalf("Great Lull", greatLull, isHurried)) yield return aim;
        // A run that was told where to end can't be measured against the length of the whole
        // story.
        if (isHurried || StoryReport.Until != null) yield break;
        double hours = ledger.Now / 60;
        yield return ("The whole story in 20 to 32 hours", $"{hours:0.0}, at level {greatLull[^1].Level}", hours is >= 20 and <= 32);
    }

    /// <summary>
    /// FindIndex gives -1 when the quest is missing, so 0 means not crossed; at index 11 the count
    /// is 12, with that quest included.
    /// </summary>
    private static int QuestsUntilBridge(Ledger ledger) => ledger.Entries.FindIndex(entry => entry.Quest == TheOtherHalf.QuestId) + 1;

    private static IEnumerable<(string Aim, string Found, bool IsMet)> JudgeHalf(string island, Ledger.Entry[] entries, bool isHurried)
    {
        Ledger.Entry[] late = [.. entries.Where(entry => entry.ExtraTrips > 1)];
        // Only quests with two or more extra trips are summed, so one quest with 2 passes, while
        // one with 3 or two with 2 each fail.
        bool isSeldom = late.Sum(entry => entry.ExtraTrips) <= 2; // what chance leaves in the boxes may cost one more, once
        yield return ($"{island}: one extra trip a quest, and once two at most",
            late.Length > 0 ? string.Join(", ", late.Select(entry => $"{entry.Quest} {entry.ExtraTrips}")) : "so it was", isSeldom);
        int stumbles = entries.Sum(entry => entry.Stumbles);
        yield return ($"{island}: the script stumbles seldom", $"{stumbles} times", stumbles <= 3);
        if (isHurried) yield break;

        int deaths = entries.Sum(entry => entry.Deaths);
        double lost = Lost(entries), waited = Total(entries, Expense.Waiting);
        // Lost and waiting time together may take 12 percent of the half: 72 minutes of 600.
        yield return ($"{island}: little is lost", $"{deaths} deaths, {lost:0} min of recovering and walking, {waited:0} at benches",
            deaths <= 6 && lost + waited <= (entries[^1].Ended - entries[0].Began) * 0.12);
    }

    private static IEnumerable<(string Aim, string Found, bool IsMet)> JudgeHours(Ledger ledger, Ledger.Entry[] littleLull)
    {
        // The lower bound is held against the time without losses, the upper against all of it.
        // Ending at minute 780 with 90 lost gives 13 hours but 11.5 played, which is too short.
        double hours = littleLull[^1].Ended / 60, played = hours - Lost(littleLull) / 60;
        int level = ledger.Levels.Where(reached => reached.Value <= ThirdHour).Max(reached => reached.Key);
        double walked = Total(littleLull, Expense.Walking);
        yield return ("To the bridge in 12 to 20 hours", $"{played:0.0} without recovering and walking", played >= 12 && hours <= 20);
        yield return ("About level ten by the third hour", $"level {level}", level is >= 9 and <= 11);
        // If energy never ran out, the comparison with null is false and the aim is met.
        yield return ("Energy for three hours of running", $"until minute {ledger.OutOfEnergy ?? ledger.Now:0}", !(ledger.OutOfEnergy < ThirdHour));
        yield return ("Little of it is walked on the map", $"{walked:0} min", walked <= 5);
    }

    private static double Lost(Ledger.Entry[] entries) => Total(entries, Expense.Recovery) + Total(entries, Expense.Walking);

    private static double Total(Ledger.Entry[] entries, Expense expense) => entries.Sum(entry => entry.Minutes.GetValueOrDefault(expense));
}
