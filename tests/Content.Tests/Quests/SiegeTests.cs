/*
 * Starts the siege quest at either pause and restarts at Home, where the guide must lead to the
 * siege while that pause's node is still active.
 */
namespace Tavrel.Content.Tests.Quests;

public sealed class SiegeTests
{
    [Theory]
    [InlineData("FirstBreath")]
    [InlineData("SecondBreath")]
    public void Between_two_shifts_the_arrow_shows_where_the_next_come_from(string pause)
    {
        const string Siege = "Main_BigHorde";
        using var game = Outfitter.Begin(Siege, pause);
        game.Restart("Home");
        game.Until(() => Guide.Led == Siege, 10);
        Assert.Equal(QuestNodeState.Active, QuestBook.Find(Siege)!.Running!.GetNode(pause)!.State);
    }
}
