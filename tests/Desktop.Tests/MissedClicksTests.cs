/*
 * Checks how MissedClicks finds presses that the system counted but the window never showed. Each
 * look passes the system's count and what the window shows to Finds, which remembers earlier
 * looks, so looks go to one instance in order.
 */
namespace Tavrel.Desktop.Tests;

public class MissedClicksTests
{
    /// <summary>Each look is the system's count of presses, and a + where the window shows one.</summary>
    [Theory]
    [InlineData("one that was shown", "0 1+ 1 1 1", 0)]
    [InlineData("one that was never shown", "0 1 1 1", 1)]
    [InlineData("one shown a look later than counted", "0 1 1+ 1 1", 0)]
    [InlineData("one counted a look later than shown", "0 0+ 1 1 1", 0)]
    [InlineData("a short one right after a long one", "0 1+ 2 2 2", 1)]
    [InlineData("two within one frame", "0 2 2 2 2", 2)]
    [InlineData("a short one where an earlier one was never counted", "0 0+ 0 0 1 1 1", 1)]
    [InlineData("those before the game began", "7 7 7", 0)]
    public void Clicks_that_the_window_never_showed_are_found_once(string which, string looks, int missed)
    {
        var clicks = new MissedClicks();
        // Finds reports at most one click a look, so in "0 2 2 2 2" the jump by two must be spread
        // over two looks.
        int found = looks.Split(' ').Count(look => clicks.Finds(int.Parse(look.TrimEnd('+')), look.EndsWith('+'), isMeant: true));
        Assert.True(found == missed, $"{which}: {found}");
    }

    [Fact]
    public void Clicks_on_another_window_are_not_meant()
    {
        var clicks = new MissedClicks();
        clicks.Finds(0, false, isMeant: true);
        Assert.False(clicks.Finds(1, false, isMeant: false));
        // The count is still 1, so the press that wasn't meant is settled and mustn't turn up
        // later.
        Assert.False(clicks.Finds(1, false, isMeant: true));
    }
}
