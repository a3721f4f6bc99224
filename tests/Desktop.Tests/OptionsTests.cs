/*
 * Checks that Options.Parse reads a whole command line and refuses a wrong one with a
 * FormatException whose message names the mistake.
 */
namespace Tavrel.Desktop.Tests;

public class OptionsTests
{
    [Fact]
    public void All_options_go_together()
    {
        // The later picture is given first, and the result must still be sorted by time.
        var options = Options.Parse("--stats", "--picture", "9.5", "late.png", "--scene", "MobTest",
            "--speed", "4", "--picture", "1", "early.png", "--end", "10");
        Assert.Equal("MobTest", options.Scene);
        Assert.Equal(4.0, options.Speed);
        Assert.Equal(10.0, options.End);
        Assert.True(options.Stats);
        Assert.False(options.Headless);
        Assert.Equal([(1, "early.png"), (9.5, "late.png")], options.Pictures);
    }

    /// <summary>
    /// An option's name isn't taken for the value of the one before it, and a decimal comma isn't
    /// read as a number.
    /// </summary>
    [Theory]
    [InlineData("There is no option --sped.", "--sped", "4")]
    [InlineData("--scene needs the name of a scene.", "--scene", "--headless")]
    [InlineData("--speed needs a number above 0, not \"0\".", "--speed", "0")]
    [InlineData("--end needs seconds, not \"1,5\".", "--end", "1,5")]
    [InlineData("--picture needs seconds and a file.", "--picture", "3")]
    public void A_mistake_is_told_plainly(string message, params string[] words) =>
        Assert.StartsWith(message, Assert.Throws<FormatException>(() => Options.Parse(words)).Message);
}
