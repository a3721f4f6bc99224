namespace Tavrel.Engine.Tests.Hosting;

public class SessionTests
{
    private sealed class Recorder : IHands
    {
        public List<(string What, double At)> Done { get; } = [];
        public bool KnowsKey(string key) => key != "Nose";
        public void Key(string key, bool down) => Note((down ? "+" : "-") + key);
        public void Type(string text) => Note(text);
        public void Point(Vector2 place) => Note($"{place.X:0} {place.Y:0}");
        public void Button(int button, bool down) => Note((down ? "+" : "-") + button);
        public void Scroll(float steps) => Note($"~{steps}");
        public Vector2? Find(string control) => control == "Take All" ? new(7, 8) : null;

        private void Note(string what) => Done.Add((what, GameTime.RealNow));
    }

    [Theory]
    [InlineData(1 / 60.0)]
    [InlineData(1.7)] // a window at a hundred times the usual speed
    public void A_script_reaches_the_game_at_its_time_however_fast_that_runs(double frame)
    {
        var hands = new Recorder();
        var session = new Session(hands, new InputScript("""
            # The order of the lines doesn't matter.
            4 click Take All
            2 hold W 1.5
            5 press E
            """));
        while (session.Now < 6) session.Advance(frame);
        (string, double)[] expected = [("+W", 2), ("-W", 3.5), ("7 8", 4), ("+0", 4.05), ("-0", 4.1), ("+E", 5), ("-E", 5.1)];
        Assert.Equal(expected.Select(deed => deed.Item1), hands.Done.Select(deed => deed.What));
        Assert.All(expected.Zip(hands.Done), pair => Assert.InRange(pair.Second.At - pair.First.Item2, -1e-4, Session.LongestFrame));
    }

    [Fact]
    public void A_drag_holds_the_button_all_the_way()
    {
        var hands = new Recorder();
        var session = new Session(hands, new InputScript("0 drag 0 0 80 0"));
        session.Advance(1);
        Assert.Equal(["0 0", "+0", "10 0", "20 0", "30 0", "40 0", "50 0", "60 0", "70 0", "80 0", "-0"], hands.Done.Select(deed => deed.What));
    }

    [Fact]
    public void What_the_game_does_not_offer_is_told_with_its_line()
    {
        var session = new Session(new Recorder(), new InputScript("0 press Nose\n0 click Eject", "walk.txt"));
        session.Advance(1);
        Assert.Equal(["walk.txt:1: there is no key \"Nose\"", "walk.txt:2: no control \"Eject\" is in sight"], session.Misses);
    }

    [Theory]
    [InlineData("soon press E")]
    [InlineData("1 hold W")]
    [InlineData("1 shout hello")]
    [InlineData("1 drag 10 20")]
    public void A_line_that_makes_no_sense_is_named(string line) =>
        Assert.StartsWith("walk.txt:2: ", Assert.Throws<FormatException>(() => new InputScript("\n" + line, "walk.txt")).Message);

    private sealed class Saver : Component
    {
        public List<string> Story = null!;
        public SceneObject? Neighbour;

        protected override void Paused(bool isPaused) => Story.Add($"paused, neighbour {Neighbour!.IsActive}");
        protected override void Quitting() => Story.Add($"quitting, neighbour {Neighbour!.IsActive}");
        protected override void SwitchedOff() => Story.Add("off");
    }

    [Fact]
    public void Everyone_can_save_while_everything_is_still_there()
    {
        var session = new Session(new Recorder());
        var story = new List<string>();
        var (one, other) = (new SceneObject("one"), new SceneObject("other"));
        one.Add<Saver>(saver => (saver.Story, saver.Neighbour) = (story, other));
        other.Add<Saver>(saver => (saver.Story, saver.Neighbour) = (story, one));
        session.Advance(0.1);
        session.Close();
        Assert.Equal("paused, neighbour True; paused, neighbour True; quitting, neighbour True; quitting, neighbour True; off; off", string.Join("; ", story));
    }
}
