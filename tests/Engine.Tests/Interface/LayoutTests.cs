/*
 * Puts elements on the Canvas that comes from Stage and compares where they lie. Place gives x, y,
 * width and height, measured from the bottom left corner with y pointing up; the room is 1920 by
 * 1080 unless a test resizes the window. The tests change a size and read the result straight
 * away, so the layout has to be up to date whenever it is read. Rows, columns and grids arrange
 * their children, while other elements follow their anchors.
 */
namespace Tavrel.Engine.Tests.Interface;

public class LayoutTests : Stage
{
    [Fact]
    public void A_new_element_is_100_by_100_in_the_middle()
    {
        // The place follows from (1920 - 100) / 2 = 910 and (1080 - 100) / 2 = 490.
        Assert.Equal((910, 490, 100, 100), Place(Canvas.Put<Picture>("It")));
    }

    [Fact]
    public void Anchors_offsets_and_pivot_say_the_same_place_in_different_ways()
    {
        var parent = Canvas.Put<Picture>("Parent").Area.Place(Side.BottomLeft, 100, 200, 400, 300);
        var area = parent.Put<Picture>("Child").Area;

        // The anchors span the parent's upper half, from (100, 350) to (500, 500). The offsets
        // move these corners to (110, 370) and (470, 460), which leaves 360 by 90.
        area.AnchorMin = new(0, .5f);
        area.AnchorMax = new(1, 1);
        area.OffsetMin = new(10, 20);
        area.OffsetMax = new(-30, -40);
        Assert.Equal((110, 370, 360, 90), Place(area));
        // SizeDelta is OffsetMax minus OffsetMin, the amount by which the size differs from the
        // span of the anchors.
        Assert.Equal(new Vector2(-40, -60), area.SizeDelta);

        area.Size = new(200, 50);
        Assert.Equal(new Vector2(200, 50), area.Size);
        // A width of 200 under a parent of 400 is kept as 200 less than the span, so a parent of
        // 800 gives 600.
        parent.Width = 800;
        Assert.Equal(600, area.Width);

        area.Place(Side.TopRight, -5, -5, 40, 40);
        Assert.Equal((855, 455, 40, 40), Place(area));
        // This moves the pivot, which Place has put in the top right corner, so the left edge lies
        // at 500 - 40 = 460.
        area.ScreenPosition = new(500, 300);
        Assert.Equal((460, 260, 40, 40), Place(area));
        area.Place(Side.BottomLeft, 0, 0, 40, 40);
        Assert.Equal(default, area.ToLocal(new(100, 200)));
    }

    [Fact]
    public void A_row_gives_minimum_then_preferred_then_flexible_room()
    {
        var row = Canvas.Put<Row>("Row", row => { row.Spacing = 10; row.StretchesWidth = false; row.Padding = new Edges(10, -5, 10, 0); });
        var area = row.Area.Place(Side.BottomLeft, 0, 0, 330, 100);
        Area Member(float least, float wanted, float flexible)
        {
            var member = row.Put<Picture>("Member").Area;
            member.Minimum = new(least, 0);
            member.Preferred = new(wanted, 0);
            member.Flexible = new(flexible, 0);
            return member;
        }
        var first = Member(50, 100, 0);
        var second = Member(20, 60, 0);
        var third = Member(0, 30, 1);

        // Padding and spacing take 40 of the 330 and the wishes 190. The remaining 100 goes to the
        // third, the only flexible member, which gets 130.
        Assert.Equal((10, 0, 100, 105), Place(first)); // the negative padding reaches above
        Assert.Equal((120, 0, 60, 105), Place(second));
        Assert.Equal((190, 0, 130, 105), Place(third));

        // The 40 is padding and spacing, the 70 the sum of the minimums, and the 60 half of the
        // 120 between minimums and wishes.
        area.Width = 40 + 70 + 60; // half way between what they need and what they want
        Assert.Equal(75, first.Width);
        Assert.Equal(40, second.Width);
        Assert.Equal(15, third.Width);

        third.IgnoresLayout = true;
        row.Alignment = Side.Right;
        area.Width = 330;
        // Two members and one gap take 170, so they start at 330 - 10 - 170 = 150. Neither is
        // flexible, so the spare room stays empty.
        Assert.Equal((150, 0, 100, 105), Place(first));
    }

    [Fact]
    public void Heights_follow_from_the_widths_that_text_gets()
    {
        var column = Canvas.Put<Column>("Column");
        column.Area.Place(Side.TopLeft, 0, 0, 600, 0).FitsHeight = true;
        var label = column.Put<Label>("Text", label =>
        {
            label.Text = "Bring dry pine logs, rope and a lantern to the old sawmill before dark.";
            label.Wraps = true;
        });
        float wide = column.Area.Height;
        column.Area.Width = 200;
        Assert.True(column.Area.Height >= 3 * wide);
        label.Text = "Rope";
        // One short word needs a single line, so this also shows that the long text fitted on one
        // line at width 600.
        Assert.Equal(wide, column.Area.Height);
    }

    /// <summary>
    /// Two cells and a gap take 210 of the 250, and a third would need 320. A fixed count of 4 is
    /// kept although it reaches beyond the width.
    /// </summary>
    [Theory]
    [InlineData(0, 250, 2, 3)] // as many as fit
    [InlineData(4, 250, 4, 2)]
    public void A_grid_breaks_into_rows(int columns, float width, int across, int down)
    {
        var grid = Canvas.Put<Grid>("Grid", grid => { grid.CellSize = new(100, 50); grid.Spacing = new(10, 20); grid.Columns = columns; });
        grid.Area.Place(Side.TopLeft, 0, 0, width, 0).FitsHeight = true;
        for (int i = 0; i < 5; i++) grid.Put<Picture>("Cell " + i);
        var last = grid.Object.Children[4].Area();
        // The fifth cell has index 4. With two across it is in column 0 of the third row, at y
        // 1080 - 140 - 50 = 890.
        Assert.Equal((4 % across * 110, 1080 - 4 / across * 70 - 50, 100, 50), Place(last));
        Assert.Equal(down * 70 - 20, grid.Area.Height);
    }

    /// <summary>
    /// The smaller of width / 1920 and height / 1080 sets the scale, and the other direction gains
    /// room: 1000 by 1500 scales by 1000 / 1920, so the height becomes 2880.
    /// </summary>
    [Theory]
    [InlineData(1280, 720, 1920, 1080)]
    [InlineData(3840, 1080, 3840, 1080)]
    [InlineData(1000, 1500, 1920, 2880)]
    public void The_reference_size_fits_into_every_window(int width, int height, float roomWidth, float roomHeight)
    {
        InterfaceSystem.Current.Resize(width, height);
        Assert.Equal(roomWidth, MathF.Round(Canvas.Room.X));
        Assert.Equal(roomHeight, MathF.Round(Canvas.Room.Y));
        var corner = Canvas.Put<Picture>("Corner").Area.Place(Side.TopRight, 0, 0, 10, 10);
        // ScreenPosition counts in pixels of the window, not in units of the canvas's room.
        Assert.Equal(new Vector2(width, height), corner.ScreenPosition);
    }
}
