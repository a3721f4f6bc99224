/*
 * Plays a mouse against a canvas and checks which elements hear of it, in what order, and what is
 * left for the world. Put places a picture of 100 by 100 pixels that carries an Ear, and the ears
 * of one test write into its single list, so the order can be compared across elements. Point and
 * Click of the base class advance frames themselves, while a bare press or release is followed by
 * a call of Frame.
 */
namespace Tavrel.Engine.Tests.Interface;

public class PointerTests : Stage
{
    private readonly List<string> heard = [];

    private class Ear : Component, IPressTarget, IClickTarget, IHoverTarget, IDragSource, IDropTarget
    {
        /// <summary>
        /// The list of the test, handed over in the callback that Put gives to Add.
        /// </summary>
        public List<string> Heard = null!;

        private void Hear(string what) => Heard.Add($"{Name} {what}");
        public void PointerPressed(PointerEvent pointer) => Hear("pressed");
        public void PointerReleased(PointerEvent pointer) => Hear("released");
        public void PointerClicked(PointerEvent pointer) => Hear($"clicked {pointer.Clicks} {pointer.Button}");
        public void PointerEntered(PointerEvent pointer) => Hear("entered");
        public void PointerLeft(PointerEvent pointer) => Hear("left");
        public void DragBegan(PointerEvent pointer) => Hear("drag began");
        /// <summary>
        /// Left silent, so the expected order does not depend on how many steps a drag is told in.
        /// </summary>
        public void Dragged(PointerEvent pointer) { }
        public void DragEnded(PointerEvent pointer) => Hear("drag ended");
        public void Dropped(PointerEvent pointer) => Hear($"got {pointer.Dragged}");
    }

    private Picture Put(string name, float x, SceneObject? parent = null)
    {
        var picture = (parent ?? Canvas.Object).Put<Picture>(name);
        picture.Area.Place(Side.BottomLeft, x, 0, 100, 100);
        picture.Object.Add<Ear>(ear => ear.Heard = heard);
        return picture;
    }

    [Fact]
    public void A_drag_is_told_to_its_source_and_a_drop_to_what_lies_below_and_no_click_follows()
    {
        var from = Put("From", 0);
        var to = Put("To", 200);
        // From covers x 0 to 100 and To 200 to 300, so going from centre to centre carries the
        // held pointer 200 pixels, enough to begin a drag.
        Point(from);
        Controls.Press(Key.MouseLeft);
        Frame();
        Point(to);
        Controls.Release(Key.MouseLeft);
        Frame();
        Assert.Equal(["From entered", "From pressed", "From left", "To entered", "From drag began",
            "From released", "To got From", "From drag ended"], heard);
    }

    [Fact]
    public void Two_quick_clicks_are_a_double_click_and_two_slow_ones_are_not()
    {
        var it = Put("It", 0);
        Point(it);
        heard.Clear();
        Click(it);
        Click(it);
        // Thirty frames of 0.02 s let 0.6 s pass, and the count starts again at 1.
        for (int i = 0; i < 30; i++) Frame();
        Click(it, Key.MouseRight);
        Assert.Equal(["It clicked 1 MouseLeft", "It clicked 2 MouseLeft", "It clicked 1 MouseRight"], heard.Where(word => word.Contains("clicked")));
    }

    [Fact]
    public void The_topmost_takes_the_click_and_what_it_does_not_want_goes_up_not_down()
    {
        var below = Put("Below", 0);
        var window = Put("Window", 0);
        // The child has no Ear, so its click goes up to Window, its parent, and not down to Below,
        // which lies at the same place.
        var child = window.Put<Picture>("Child");
        Click(child);
        Assert.Contains("Window clicked 1 MouseLeft", heard);
        Assert.DoesNotContain("Below clicked 1 MouseLeft", heard);
        Assert.Equal(["Child", "Window", "Below"], InterfaceSystem.Current.Pointer.Under.Select(face => face.Name));

        // The group speaks for Window and the child in it, so both are passed over and Below gets
        // the click.
        window.Object.Add<ElementGroup>(group => group.TakesPointer = false);
        Click(child);
        Assert.Contains("Below clicked 1 MouseLeft", heard);

        // Window takes the pointer again once its group is gone, so only the higher order can put
        // Below first.
        below.Object.Order = 5;
        window.Object.Get<ElementGroup>()!.Destroy();
        Frame();
        Assert.Equal("Below", InterfaceSystem.Current.Pointer.Under[0].Name);
    }

    [Fact]
    public void What_cannot_be_seen_takes_no_click()
    {
        var part = Put("Part", 0);
        part.Object.Add<ElementGroup>(group => group.Opacity = 0);
        Click(part);
        Assert.Empty(heard);
        part.Object.Need<ElementGroup>().Opacity = 0.1f;
        Click(part);
        Assert.Contains("Part clicked 1 MouseLeft", heard);
    }

    [Fact]
    public void What_is_turned_enlarged_or_clipped_is_found_where_it_is_seen()
    {
        var frame = Canvas.Put<Picture>("Frame", frame => frame.TakesPointer = false).Area.Place(Side.Center, 0, 0, 200, 200);
        var bar = frame.Put<Picture>("Bar").Area.Place(Side.Center, 0, 0, 400, 20);
        List<Graphic> found = [];
        bool Finds(float x, float y)
        {
            // Offsets count from 960, 540, the centre of the canvas. The list is reused, so a miss
            // after a hit shows that FindUnder empties it first.
            InterfaceSystem.Current.FindUnder(new(960 + x, 540 + y), found);
            return found.Count > 0;
        }
        Assert.True(Finds(150, 0));
        Assert.False(Finds(0, 150));
        // Bar reaches 200 to each side and 10 up and down; a quarter turn swaps the two.
        bar.Angle = 90;
        Assert.True(Finds(0, 150));
        Assert.False(Finds(150, 0));
        frame.Clips = true;
        Assert.True(Finds(0, 90));
        Assert.False(Finds(0, 150));
        // Doubled, the clip reaches 200 instead of 100 from the centre and the bar 20 instead of
        // 10 to each side: 15 hits, 25 misses.
        frame.Scale = 2;
        Assert.True(Finds(0, 150));
        Assert.True(Finds(15, 0));
        Assert.False(Finds(25, 0));
    }

    [Fact]
    public void A_click_on_the_interface_is_not_felt_by_the_world()
    {
        Point(Put("It", 0));
        Controls.Press(Key.MouseLeft);
        Frame();
        Assert.False(Controls.WasPressed(Key.MouseLeft));
        Assert.False(Controls.IsHeld(Key.MouseLeft));
        Assert.True(Controls.PointerIsHeld);
        Controls.Release(Key.MouseLeft);
        Controls.MovePointer(new(900, 900));
        Frame();
        Controls.Press(Key.MouseLeft);
        Frame();
        Assert.True(Controls.WasPressed(Key.MouseLeft));
    }
}
