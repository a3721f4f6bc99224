/*
 * Checks which rectangles of the overlay are painted again after a change, and what its pixels
 * show afterwards. Redraw and Pixel both paint what is outstanding, so each call also uses up the
 * changes before it, and the order of calls decides what the next one reports. The last test
 * counts painted rectangles and allocated bytes over frames in which nothing changes.
 */
namespace Tavrel.Engine.Tests.Interface;

public class RedrawTests : Stage
{
    private static SKRectI[] Redraw() => [.. InterfaceSystem.Current.Redraw(out _)];

    private static SKColor Pixel(int x, int y)
    {
        // Paints first, so the colour read is that of the present state and not of the last pass.
        InterfaceSystem.Current.Redraw(out var overlay);
        using var picture = overlay.Snapshot();
        using var pixels = picture.PeekPixels();
        return pixels.GetPixelColor(x, y);
    }

    [Fact]
    public void A_window_that_is_drawn_ahead_is_painted_but_neither_seen_nor_opened()
    {
        int opened = 0;
        Catalogue.Add("Rehearsed", () =>
        {
            var window = new SceneObject("Window").Area().At(0, 0, 100, 100).Object;
            window.Add<Picture>(picture => picture.Color = SKColors.Red);
            // Opened is set in the callback because Created calls it without a null check. The
            // count staying 0 shows that the window was painted without Created having run.
            window.Add<CountsOpenings>(counter => counter.Opened = () => opened++);
            return window;
        });
        var hidden = Canvas.Put<CustomGraphic>("Hidden");
        int painted = 0;
        hidden.Draw = (_, _) => painted++;
        hidden.Area.At(0, 0, 100, 100).Object.SetActive(false);
        // Hands over the switch of the hidden object, so it can be shown for its one painting and
        // hidden again.
        InterfaceSystem.Current.Prewarm(hidden.Object.SetActive);
        Canvas.Object.Add<WindowPrewarmer>(ahead => ahead.Templates = ["Rehearsed"]);
        Frame();

        Assert.Equal(0, Pixel(20, 20).Alpha);
        Assert.Equal(0, Pixel(20, 20).Alpha);
        Assert.Equal(1, painted);
        Assert.Equal(0, opened);
        Assert.Null(World.FindObject("Rehearsal"));
    }

    private sealed class CountsOpenings : Component
    {
        public Action? Opened;

        protected override void Created() => Opened!();
    }

    [Fact]
    public void What_only_touches_the_edge_of_the_screen_is_not_painted()
    {
        using var overlay = new Overlay(100, 100);
        // Uses up the first painting, so the last call reports only the two rectangles below.
        overlay.Redraw(_ => { });
        // The overlay has columns 0 to 99, so a rectangle that begins at 100 covers none of them;
        // the next one ends at row 0 and covers no row.
        overlay.Invalidate(new(100, 10, 120, 20));
        overlay.Invalidate(new(10, -20, 30, 0));
        Assert.Empty(overlay.Redraw(_ => { }));
    }

    [Fact]
    public void Only_what_changed_is_painted_again()
    {
        var label = Canvas.Put<Label>("Clock", label => label.Text = "16:42");
        label.Area.At(100, 200, 80, 20);
        var box = Canvas.Put<Picture>("Box", picture => picture.Color = SKColors.Red);
        box.Area.At(1000, 500, 50, 50);
        Frame();
        Redraw();
        // Setting the same text again must not count as a change.
        label.Text = "16:42";
        Frame();
        Assert.Empty(Redraw());

        label.Text = "16:43";
        // The label covers 100 to 180 and 200 to 220, and 4 pixels are added on each side. The
        // picture below gets no such margin.
        Assert.Equal([new SKRectI(96, 196, 184, 224)], Redraw());
        box.Area.At(1200, 500, 50, 50);
        // A move dirties two places: the old one to clear it and the new one to fill it.
        Assert.Equal([new SKRectI(1000, 500, 1050, 550), new SKRectI(1200, 500, 1250, 550)], Redraw());
        box.Object.SetActive(false);
        Assert.Equal([new SKRectI(1200, 500, 1250, 550)], Redraw());
        Assert.Equal(0, Pixel(1225, 525).Alpha);
    }

    [Fact]
    public void What_is_moved_to_the_top_faded_or_destroyed_looks_so()
    {
        var red = Canvas.Put<Picture>("Red", picture => picture.Color = SKColors.Red);
        var blue = Canvas.Put<Picture>("Blue", picture => picture.Color = SKColors.Blue);
        Assert.Equal(SKColors.Blue, Pixel(960, 540));
        red.Object.Order = 1;
        Assert.Equal(SKColors.Red, Pixel(960, 540));
        red.Object.Add<ElementGroup>(group => group.Opacity = 0);
        Assert.Equal(SKColors.Blue, Pixel(960, 540));
        blue.Object.Destroy();
        Assert.Equal(0, Pixel(960, 540).Alpha);
        // Half of 255 is 127.5, and the range leaves room for rounding.
        red.Object.Get<ElementGroup>()!.Opacity = .5f;
        Assert.InRange(Pixel(960, 540).Alpha, 120, 135);
    }

    [Fact]
    public void Letters_that_reach_beyond_their_rectangle_leave_nothing_behind()
    {
        var word = Canvas.Put<Label>("Word", label => (label.Text, label.Style, label.Overflows, label.IsOnWorld) = ("gjg", TextStyle.Figure, true, true));
        // Climbs from 500 to 443 in steps of 3 and paints at each, so letters left behind at any
        // step would still show.
        for (int y = 500; y > 440; y -= 3)
        {
            word.Area.At(900, y, 60, 20);
            Redraw();
        }
        word.Object.SetActive(false);
        InterfaceSystem.Current.Redraw(out var overlay);
        // Rows 400 to 599 reach well beyond the 443 to 520 that the rectangles covered.
        for (int y = 400; y < 600; y++) Assert.False(overlay.Row(800, y, 300).ContainsAnyExcept((byte)0), $"Row {y} still shows something.");
    }

    [Fact]
    public void A_steady_frame_paints_nothing_and_makes_no_garbage()
    {
        var window = Canvas.Put<Panel>("Bag", panel => panel.Title = "Bag");
        var slots = window.Put<Grid>("Slots");
        for (int i = 0; i < 60; i++) slots.Put<Slot>("Slot", slot => slot.Ghost = "lock");
        window.Put<ScrollView>("List").Content.Put<Slider>("Slider");
        Point(slots.Object.Children[7].Get<Slot>()!);
        // Fifty frames let first-time allocations and the answer to the pointer settle before the
        // count starts.
        for (int i = 0; i < 50; i++) Steady();
        long before = GC.GetAllocatedBytesForCurrentThread();
        int painted = 0;
        for (int i = 0; i < 100; i++) painted += Steady();
        long garbage = GC.GetAllocatedBytesForCurrentThread() - before;
        Assert.Equal(0, painted);
        Assert.Equal(0, garbage);

        static int Steady()
        {
            Frame();
            return InterfaceSystem.Current.Redraw(out _).Count;
        }
    }
}
