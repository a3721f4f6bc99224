using Tavrel.Debug;

namespace Tavrel.Content.Tests.Developing;

public class PressRecordTests
{
    [Fact]
    public void Each_press_has_a_line_that_says_what_came_of_it()
    {
        string file = Path.GetTempFileName();
        using (var game = new Playthrough("Home", furnish: () => PressRecord.Keep(file)))
        {
            game.Wait(1);
            game.Press(Key.Tab);
            game.Wait(1);
            game.Press(Key.L); // means nothing there
            game.Wait(1);
        }
        var lines = File.ReadAllLines(file).Select(line => line.Split('\t')).ToArray();
        File.Delete(file);
        Assert.Equal(["Tab", "L"], lines.Select(line => line[1]));
        Assert.Contains("window", lines[0][3]);
        Assert.StartsWith("NOTHING", lines[1][3]);
    }
}
