/*
 * Runs whole sessions and checks what reaches the game from an InputScript, and in what order
 * components are told that the session closes. Each test creates its Session before the scene
 * objects, then calls Advance until the script's last time has passed. Watcher and Saver are
 * components that record what they are told, and the tests compare those records. A script's
 * optional second argument is the name that its error messages begin with.
 */
namespace Tavrel.Engine.Tests.Hosting;

public class SessionTests
{
    /// <summary>Writes down what a component of the game notices, and when.</summary>
    private sealed class Watcher : Component
    {
        public List<(string What, double At)> Noticed = [];

        protected override void Frame()
        {
            foreach (var key in new[] { Key.W, Key.E })
            {
                if (Controls.WasPressed(key)) Noticed.Add(($"+{key}", GameTime.RealNow));
                if (Controls.WasReleased(key)) Noticed.Add(($"-{key}", GameTime.RealNow));
            }
            // Text counts as one entry for each frame, so the expected single entry also shows
            // that a typed line arrives whole.
            if (Controls.Typed.Length > 0) Noticed.Add((Controls.Typed, GameTime.RealNow));
        }
    }

    [Theory]
    [InlineData(1 / 60.0)]
    [InlineData(1.7)] // a window at a hundred times the usual speed
    public void A_script_reaches_the_game_at_its_time_however_fast_that_runs(double frame)
    {
        // A hold of 1.5 from second 2 ends at 3.5, and a press lasts 0.1 seconds, which gives the
        // releases expected below.
        var session = new Session(new InputScript("""
            # The order of the lines doesn't matter.
            4 type Larson's bus
            2 hold w 1.5
            5 press E
            """));
        var watcher = new SceneObject("watcher").Add<Watcher>();
        while (session.Now < 6) session.Advance(frame);
        (string What, double At)[] expected = [("+W", 2), ("-W", 3.5), ("Larson's bus", 4), ("+E", 5), ("-E", 5.1)];
        Assert.Equal(expected.Select(deed => deed.What), watcher.Noticed.Select(deed => deed.What));
        // A deed may come up to two of the longest frames late but never early. This holds for
        // steps of 1.7 seconds too, so Advance must divide them into shorter frames.
        Assert.All(expected.Zip(watcher.Noticed), pair => Assert.InRange(pair.Second.At - pair.First.At, 0, 2 * Session.LongestFrame));
    }

    [Fact]
    public void A_control_is_clicked_by_its_name_wherever_it_lies()
    {
        var session = new Session(new InputScript("""
            0 click Bag/Close
            1 double Take All
            2 drag Volume to 1900 1000
            3 click Eject
            """, "walk.txt"));
        var story = new List<string>();
        var canvas = new SceneObject("Canvas").Add<Canvas>();
        // Both windows hold a button called Close, so only the path Bag/Close tells them apart.
        // Each round has its own window variable, so each handler reports its own name.
        foreach (string window in new[] { "Map", "Bag" })
            canvas.Put<Picture>(window, face => face.Area.At(0, window == "Map" ? 0 : 500, 400, 400))
                .Put<Button>("Close", button => button.Clicked += () => story.Add($"{window} closed")).Area.At(10, 10, 80, 40);
        canvas.Put<Button>("Take All", button => button.Clicked += () => story.Add("taken")).Area.At(900, 300, 200, 60);
        var volume = canvas.Put<Slider>("Volume");
        // The slider ends at x 1300 and the drag goes on to 1900, so the value has to stop at Max.
        volume.Area.At(900, 500, 400, 40);
        while (session.Now < 4) session.Advance(0.1);
        Assert.Equal(["Bag closed", "taken", "taken"], story);
        Assert.Equal(volume.Max, volume.Value);
        // A control that can't be found while the script runs is noted here instead of thrown,
        // with lines counted from one.
        Assert.Equal(["walk.txt:4: no control \"Eject\" is in sight"], session.ScriptFailures);
    }

    [Theory]
    [InlineData("soon press E")]
    [InlineData("1 press Nose")]
    [InlineData("1 hold W")]
    [InlineData("1 shout hello")]
    [InlineData("1 drag 10 20")]
    public void A_line_that_makes_no_sense_is_named(string line) =>
        Assert.StartsWith("walk.txt:2: ", Assert.Throws<FormatException>(() => new InputScript("\n" + line, "walk.txt")).Message);

    private sealed class Saver : Component
    {
        /// <summary>
        /// Add's callback sets both fields, because the methods below use them without a check for
        /// null.
        /// </summary>
        public List<string> Story = null!;
        public SceneObject? Neighbour;

        protected override void Paused(bool isPaused) => Story.Add($"paused, neighbour {Neighbour!.IsActive}");
        protected override void Quitting() => Story.Add($"quitting, neighbour {Neighbour!.IsActive}");
        protected override void SwitchedOff() => Story.Add("off");
    }

    [Fact]
    public void Everyone_can_save_while_everything_is_still_there()
    {
        var session = new Session();
        var story = new List<string>();
        var one = new SceneObject("one");
        var other = new SceneObject("other");
        one.Add<Saver>(saver => { saver.Story = story; saver.Neighbour = other; });
        other.Add<Saver>(saver => { saver.Story = story; saver.Neighbour = one; });
        session.Advance(0.1);
        session.Close();
        // Each stage reaches both objects before the next begins. If one object went through all
        // three first, the other would find its neighbour switched off while saving.
        Assert.Equal("paused, neighbour True; paused, neighbour True; quitting, neighbour True; quitting, neighbour True; off; off",
            string.Join("; ", story));
    }
}
