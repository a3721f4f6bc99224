/*
 * Checks that texts already on the screen follow a change, be it of the text's file or of the
 * language. The first test rewrites a file under a label that exists; the second switches to a
 * made-up language in which each text bears a mark, and looks for texts without it.
 */
namespace Tavrel.Content.Tests.Start;

public class LanguageTests
{
    private const string Mark = "¿";

    [Fact]
    public void A_text_whose_file_has_changed_is_shown_at_once()
    {
        using var game = new Playthrough();
        string file = Path.Combine(Directory.CreateTempSubdirectory("lull").FullName, "Sign.English.tsv");
        // The label is made before the file exists, so its text can come only from the reloads
        // below.
        var sign = new SceneObject("Canvas").Add<Canvas>().Put<Label>("Sign", label => label.Term = "Test/Sign");
        foreach (string text in new[] { "Closed", "Open" })
        {
            File.WriteAllText(file, $"Test/Sign\t{text}");
            Assert.True(GameContent.ShowTextsAnew(file));
            Assert.Equal(text, sign.Text);
        }
        // A file that holds no texts is turned down, which the caller learns from the false.
        Assert.False(GameContent.ShowTextsAnew("Items/items.tsv"));
        Directory.Delete(Path.GetDirectoryName(file)!, recursive: true);
    }

    [Fact]
    public void Another_language_reaches_every_window_also_those_that_were_open_before()
    {
        using var game = new Playthrough();
        // Copied to an array first, because terms are added while the loop runs.
        foreach (string term in Translations.TermsWith("").ToArray()) Translations.Add("Marked", term, Mark + Translations.Find(term));
        string[] windows = [GameKeys.Bag, GameKeys.Skills, GameKeys.Map];
        // Opens each window once in English, so that a text kept from then would show up after the
        // switch.
        foreach (string window in windows) Look(window);
        try
        {
            Translations.Language = "Marked";
            Assert.Empty(windows.SelectMany(Look).Distinct().ToArray());
        }
        finally
        {
            // The language is static and would stay with the tests that follow in this process.
            Translations.Language = "English";
        }

        // Opens a window, gathers the shown texts that lack the mark, and closes it again.
        string[] Look(string window)
        {
            game.Press(window);
            game.Wait(.5f);
            Assert.NotNull(InterfaceSystem.Current.Focus.TopWindow);
            var shown = World.FindAll<Label>().Select(label => label.Text).Concat(World.FindAll<Button>().Select(button => button.Text))
                .Concat(World.FindAll<Panel>().SelectMany(panel => new[] { panel.Title ?? "", panel.Note ?? "" }));
            // Texts of up to three letters are let through, so "12 kg" is not reported but "Open"
            // would be.
            string[] english = [.. shown.Where(text => !text.Contains(Mark) && Markup.Plain(text).Count(char.IsLetter) > 3)];
            game.Press(Key.Escape);
            game.Wait(.5f);
            return english;
        }
    }
}
