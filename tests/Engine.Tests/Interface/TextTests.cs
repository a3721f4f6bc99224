/*
 * Checks how text is read, broken into lines and translated. Markup turns tags into styled spans,
 * the typesetter breaks or shrinks them to a given width, and a label fetches its text by term.
 * Expected widths are measured with Painter in the same style rather than written as numbers, so
 * the tests do not hang on the figures of a font.
 */
namespace Tavrel.Engine.Tests.Interface;

public class TextTests : Stage
{
    /// <summary>
    /// Spans are written as text:looks and joined by a bar. "&lt;b&gt;open &lt;i&gt;both" gives
    /// "open " in bold and "both" in bold and italic, as an open tag lasts to the end. Unknown tags
    /// and colours stay as text, yet a closing tag after an unknown colour is dropped.
    /// </summary>
    [Theory]
    [InlineData("plain", "plain")]
    [InlineData("<color=#FF0000>red</color> and <b>bold</b>", "red:FF0000| and |bold:b")]
    [InlineData("<color=good>12</color> of <size=30>10</size>", "12:97CB66| of |10:30")]
    [InlineData("a < b, <none> and <color=nothing>x</color>", "a < b, <none> and <color=nothing>x")]
    [InlineData("<b>open <i>both", "open :b|both:b i")]
    public void Tags_change_the_look_and_all_else_is_text(string markup, string expected)
    {
        var spans = Markup.Read(markup, TextStyle.Body).Select(span =>
        {
            var looks = new List<string>();
            if (span.Color is { } color) looks.Add($"{color.Red:X2}{color.Green:X2}{color.Blue:X2}");
            if (span.Style.Weight == FontWeight.Bold) looks.Add("b");
            if (span.Style.Slanted) looks.Add("i");
            // Only a size other than that of Body is written, so plain text has no looks and comes
            // out bare.
            if (span.Style.Size != TextStyle.Body.Size) looks.Add($"{span.Style.Size}");
            return looks.Count == 0 ? span.Text : $"{span.Text}:{string.Join(' ', looks)}";
        });
        Assert.Equal(expected, string.Join('|', spans));
    }

    [Fact]
    public void Text_wraps_is_cut_with_an_ellipsis_and_shrinks_to_fit()
    {
        const string story = "Three nights now, the same voice on the long wave. Somebody is out there, and they are counting survivors.";
        var set = InterfaceAssets.Typesetter.Set(story, TextStyle.Body, 300);
        Assert.True(set.Lines.Length > 2);
        Assert.True(set.IsWhole);
        Assert.True(set.Lines.All(line => line.Width <= 300));
        var cut = InterfaceAssets.Typesetter.Set(story, TextStyle.Body, 300, maxLines: 2);
        Assert.Equal(2, cut.Lines.Length);
        Assert.False(cut.IsWhole);
        Assert.True(cut.Lines.All(line => line.Width <= 300));
        var fit = InterfaceAssets.Typesetter.Fit(story, TextStyle.Body, 300, 80, 8, 18);
        // The size may lie between 8 and 18; a result from 9 to 17 shows that the height of 80
        // decided it and not one of the limits.
        Assert.InRange(fit.Size, 9, 17);
        Assert.True(InterfaceAssets.Typesetter.Set(story, fit, 300).Height <= 80);
        Assert.EndsWith("…", InterfaceAssets.Typesetter.Fit(story, TextStyle.Body, 100));
    }

    [Fact]
    public void No_word_stands_alone_in_a_last_line_and_none_is_lost()
    {
        const string line = "Find me something green from the garden and something white from the washing.";
        // Wide enough for all but the last word, so plain filling would leave "washing." alone;
        // "the" has to come down with it.
        float width = Painter.Measure(line[..^"washing.".Length], TextStyle.Body) + 4;
        Assert.Equal(Painter.Measure("the washing.", TextStyle.Body), InterfaceAssets.Typesetter.Set(line, TextStyle.Body, width).Lines[^1].Width, 1f);
        // One pixel more than "from the…" needs, so cutting away another word would be a loss.
        Assert.Equal(Painter.Measure("from the…", TextStyle.Body),
            InterfaceAssets.Typesetter.Set("from the washing", TextStyle.Body, Painter.Measure("from the…", TextStyle.Body) + 1, maxLines: 1).Width, 1f);
    }

    [Fact]
    public void A_title_with_letters_set_apart_goes_on_in_a_second_line_before_it_is_cut()
    {
        const string title = "Crocodile keeper's chest";
        var style = TextStyle.Title with { Size = 16 };
        float whole = Painter.Measure(title, style);
        // Tries seven widths, 0.5 to 3.5 pixels too narrow for one line. Two lines are allowed, so
        // nothing may be cut.
        for (float less = 0.5f; less < 4; less += 0.5f) Assert.True(InterfaceAssets.Typesetter.Set(title, style, whole - less, maxLines: 2).IsWhole, $"{less} too narrow");
    }

    [Fact]
    public void A_number_stays_with_its_unit()
    {
        // One pixel short of "lasted 1 m". "lasted 1" would fit, but the 1 must go down with its
        // m, which leaves "lasted" alone.
        float width = Painter.Measure("lasted 1 m", TextStyle.Body) - 1;
        var set = InterfaceAssets.Typesetter.Set("lasted 1 m 58 s", TextStyle.Body, width);
        Assert.Equal(Painter.Measure("lasted", TextStyle.Body), set.Lines[0].Width, 1f);
    }

    [Fact]
    public void Scripts_that_read_to_the_left_begin_at_the_right()
    {
        var set = InterfaceAssets.Typesetter.Set("<color=good>שלום</color> <color=bad>עולם</color>", TextStyle.Body, 300);
        // The first word in reading order has the colour good, so the piece furthest to the right
        // must carry it.
        Assert.Equal(Palette.Good, set.Pieces.MaxBy(piece => piece.X).Color);
    }

    [Fact]
    public void A_label_with_a_term_follows_the_language_and_its_values()
    {
        Translations.Add("English", "Label/Level", "Level {[value]}");
        Translations.Add("Русский", "Label/Level", "Уровень {[value]}");
        var label = Canvas.Put<Label>("Level", label => label.Term = "Label/Level");
        label.SetValue("value", 23);
        var plain = Canvas.Put<Label>("Plain", label => label.Text = "none");
        Assert.Equal("Level 23", label.Text);
        // The value is not set again: the label must keep 23 and put it into the new sentence by
        // itself.
        Translations.Language = "Русский";
        Assert.Equal("Уровень 23", label.Text);
        Assert.Equal("none", plain.Text);
        // The language is static and outlives the test, so it is set back for those that run
        // later.
        Translations.Language = "English";
    }
}
