/*
 * Checks small interface components one at a time, each on a piece made for the test in a fresh
 * world. Those that fit a piece to the screen are added after the screen has its size and are
 * checked without a step of the world, so they must do their work while they are added. Those that
 * wait for a click or a new text get steps of 1/30 second first.
 */
namespace Tavrel.Game.Tests.Interface;

public class PieceTests
{
    public PieceTests() => World.Begin(seed: 1);

    [Fact]
    public void Escape_takes_the_highest_notice_first()
    {
        // The lower index comes first in the array, so closing in the order of creation would fail
        // the next check.
        SceneObject[] notices = [.. ((int[])[2, 5]).Select(index => new SceneObject("Notice").Add<MenuExit>(exit => exit.index = index).Object)];
        Assert.True(MenuExit.CloseTopmost());
        Assert.Equal([true, false], notices.Select(notice => notice.IsActive));
        Assert.True(MenuExit.CloseTopmost());
        Assert.False(MenuExit.CloseTopmost());
    }

    [Fact]
    public void Where_people_read_from_the_right_a_list_of_languages_has_its_header_there()
    {
        Translations.Add("English", "Language/Code", "en");
        Translations.Add("Right to left", "Language/Code", "ar");
        var header = new SceneObject("Header").Add<RectFlip>();
        var languages = new SceneObject("Languages").Add<Dropdown>();
        languages.Object.Add<RectFlipDropdown>(flip => flip.header = header);
        // The language is static and outlives the test, so it is put back even when the check
        // fails.
        try
        {
            Translations.Language = "Right to left";
            languages.Value = 1;
            Assert.Equal(Side.Right, header.Area.AnchorMin);
        }
        finally
        {
            Translations.Language = "English";
        }
        languages.Value = 0;
        Assert.Equal(Side.Left, header.Area.AnchorMin);
    }

    [Fact]
    public void A_click_that_comes_too_late_begins_a_new_pair()
    {
        int heard = 0;
        var listener = new SceneObject("Button").Add<Button>().Object.Add<ButtonDoubleClickListener>(listener =>
            listener.onDoubleClick = () => heard++);
        // Each pair is the wait before a click and the double clicks heard so far. The click after
        // 0.5 seconds is too late and begins a new pair, which the one 0.3 seconds later
        // completes. The last comes only 0.1 seconds after that, but the pair is used up, so the
        // count stays at 1.
        foreach (var (tenths, expected) in new[] { (0, 0), (5, 0), (3, 1), (1, 1) })
        {
            // Three steps of 1/30 make a tenth of a second.
            for (int i = 0; i < tenths * 3; i++) World.Advance(1 / 30f);
            listener.PointerClicked(null!);
            Assert.Equal(expected, heard);
        }
    }

    [Theory]
    [InlineData(1920, 1, 200)]
    [InlineData(2340, .8f, 140)]
    public void A_list_is_as_high_as_its_rows_and_makes_way_on_a_wide_screen(int screenWidth, float scale, float width)
    {
        InterfaceSystem.Current.Resize(screenWidth, 1080);
        var grid = new SceneObject("Canvas").Add<Canvas>().Put<Grid>("List", grid => { grid.CellSize = new(50, 40); grid.Spacing = new(0, 10); });
        grid.Area.Width = 200;
        for (int i = 0; i < 5; i++) grid.Put<Picture>("Cell");
        // Added last, because the size is worked out at this moment from the five cells that are
        // already there.
        grid.Object.Add<UIElementScale>();
        Assert.Equal(scale, grid.Area.Scale);
        // On the wide screen the width gives way by 60, from 200 to 140, while the height stays
        // 150.
        Assert.Equal(new Vector2(width, 150), grid.Area.Size);
    }

    [Theory]
    [InlineData(1920, 1)]
    [InlineData(2340, .93f)]
    public void A_window_is_a_little_smaller_on_a_wide_screen(int screenWidth, float scale)
    {
        InterfaceSystem.Current.Resize(screenWidth, 1080);
        var window = new SceneObject("Canvas").Add<Canvas>().Put<Picture>("Window");
        window.Object.Add<WindowScale>();
        Assert.Equal(scale, window.Area.Scale);
    }

    [Fact]
    public void A_long_text_gets_the_height_that_it_needs_once_it_is_written()
    {
        var text = new SceneObject("Canvas").Add<Canvas>().Put<Label>("Text", label => label.Wraps = true);
        text.Area.Width = 200;
        text.Object.Add<ResizeScrollText>();
        text.Text = string.Join(' ', Enumerable.Repeat("The form has been lost", 40));
        // The height follows the text only after the world has moved on, so it is read after two
        // steps.
        World.Advance(1 / 30f);
        World.Advance(1 / 30f);
        // Makes sure that the text really wraps into many lines, or the next check would prove
        // little.
        Assert.True(text.PreferredHeight > 200);
        Assert.Equal(text.PreferredHeight + 100, text.Area.Height);
    }

    [Fact]
    public void A_piece_that_was_pushed_aside_is_in_its_place_when_it_is_shown_again()
    {
        var piece = new SceneObject("Canvas").Add<Canvas>().Put<Picture>("Piece");
        piece.Object.Add<SetLocalPositionToZerosBehaviour>();
        piece.Object.SetActive(false);
        // Moved while it is inactive, so that only being shown again can bring it back.
        piece.Area.AnchoredPosition = new(30, 40);
        piece.Object.SetActive(true);
        for (int i = 0; i < 3; i++) World.Advance(1 / 30f);
        Assert.Equal(default, piece.Area.AnchoredPosition);
    }

    /// <summary>
    /// The widths are 1.33, 1.78 and 2.17 times the heights, and each shape picks another of the
    /// three scales.
    /// </summary>
    [Theory]
    [InlineData(1024, 768, .7f)]
    [InlineData(1920, 1080, .8f)]
    [InlineData(2340, 1080, .9f)]
    public void A_piece_has_a_size_for_each_shape_of_the_window(int width, int height, float scale)
    {
        InterfaceSystem.Current.Resize(width, height);
        var piece = new SceneObject("Canvas").Add<Canvas>().Put<Picture>("Piece");
        piece.Object.Add<SetScaleOfRatio>(sizes => { sizes.scale_4x3 = .7f; sizes.scale_16x9 = .8f; sizes.scale_2n = .9f; });
        Assert.Equal(scale, piece.Area.Scale);
    }
}
