/*
 * Runs each content rule as a test of its own and reports what it finds as a source file with the
 * line to mend. Before that, one shared attempt is made to load the item database; if it fails,
 * that single fault is reported and the rules are passed over. The remaining tests check how Fault
 * finds the right place from a stack trace, a table row, a text key or a scene.
 */
using Tavrel.Content.Check;

namespace Tavrel.Content.Tests;

/// <summary>What <c>./test check</c> runs.</summary>
public class ContentCheck
{
    /// <summary>
    /// Worked out once, at first use, and shared by all cases; null means that everything could be
    /// read.
    /// </summary>
    private static readonly Lazy<Fault?> unreadable = new(FindUnreadable);

    /// <summary>
    /// Rules are handed over by name and found again with Single, so two rules must not have the
    /// same name.
    /// </summary>
    public static TheoryData<string> Rules => [.. Rule.All.Select(rule => rule.ToString())];

    [Fact]
    public void Every_table_can_be_read() => Assert.True(unreadable.Value is null, $"{unreadable.Value}");

    [Theory, MemberData(nameof(Rules))]
    public void Holds(string rule)
    {
        if (unreadable.Value != null) return; // it would break nearly every rule, and is told once
        Begin();
        string[] faults;
        try
        {
            // The spread runs the whole check inside the try, so an error thrown halfway is caught
            // too. Distinct tells a repeated fault once.
            faults = [.. Rule.All.Single(known => known.ToString() == rule).Check().Select(fault => fault.ToString()).Distinct()];
        }
        catch (Exception error)
        {
            faults = [$"{Fault.Of($"{error}", rule)}"];
        }
        Assert.True(faults.Length == 0, string.Join('\n', faults));
    }

    [Fact]
    public void A_fault_names_the_line_to_mend()
    {
        string trace = "\n   at Engine.Do() in /home/me/src/Engine/A.cs:line 3\n   at B.Build() in /home/me/src/Content/Places/B.cs:line 12";
        // The nearest frame under src/Content is named, not the engine frame above it where the
        // error arose.
        Assert.Equal("src/Content/Places/B.cs:12: Scene X: no such thing", Fault.Of("Scene X: no such thing" + trace, "X").ToString());

        var row = new TableRow("/home/me/src/Content/Items/items.tsv", 7, ["id"], ["seven"]);
        var error = Assert.Throws<InvalidDataException>(() => row.Whole("id"));
        // A table row named in the message wins over the stack trace.
        Assert.Equal("src/Content/Items/items.tsv:7: \"seven\" is no whole number.", Fault.Of($"Scene X: {error}{trace}", "X").ToString());

        // The line number is left open, so that editing the tables doesn't break the test.
        Assert.Matches(@"^src/Content/Items/items\.tsv:\d+: dear$", $"{Fault.In("items.tsv", "Food_Beer", "dear")}");
        Assert.Matches(@"^src/Content/Quests/Board/Overdue\.English\.tsv:\d+: long$", $"{Fault.InTexts("Quest/Callboard_Overdue/Find/9", "long")}");
        Assert.Matches(@"^src/Content/Places/PropWood/PropWood\.cs:\d+: dark$", $"{Fault.InScene("LevelJungleEasy", "dark")}");
    }

    [Fact]
    public void A_quest_without_words_is_one_fault_that_names_the_missing_file()
    {
        Begin();
        Assert.Contains("Wordless.English.tsv", Assert.Single(QuestWords.Check(new Wordless().Written())).Text);
    }

    private static void Begin()
    {
        Preferences.OpenInMemory();
        World.Begin(seed: 1);
        GameContent.Register();
    }

    private static Fault? FindUnreadable()
    {
        try
        {
            Begin();
            // Read for its effect alone: the first access loads the tables.
            _ = ItemManager.database; // with all blueprints
            return null;
        }
        catch (Exception error)
        {
            return Fault.Of($"{error}", "src/Content");
        }
    }

    /// <summary>
    /// Has a reward but no texts, so the missing file is the one fault to find.
    /// </summary>
    private sealed class Wordless() : QuestStory("Wordless")
    {
        protected override void Write() => Reward(experience: 1);
    }
}
