/*
 * Checks how names lose their capital inside a sentence and how tab-separated texts are read from
 * one folder per language. Translations and Preferences are static, so the constructor opens
 * preferences in memory, and Dispose returns the language to English before closing them. Write
 * lays out the language folders that Translations.Read then takes in.
 */
namespace Tavrel.Engine.Tests.Texts;

public sealed class TranslationTests : IDisposable
{
    private readonly TemporaryFolder folder = new();

    public TranslationTests() => Preferences.OpenInMemory();

    public void Dispose()
    {
        Translations.Language = "English";
        Preferences.Close();
        folder.Dispose();
    }

    [Theory]
    [InlineData("Meat dryer", "meat dryer"), InlineData("The Tollman", "the Tollman"), InlineData("Homemade SMG", "homemade SMG")]
    [InlineData("AGR cap", "AGR cap"), InlineData("T-shirt", "T-shirt"), InlineData("Union Gavel", "Union Gavel"), InlineData("Provence sofa", "Provence sofa")]
    public void Inside_a_sentence_only_names_begin_with_a_capital(string name, string inside)
    {
        // "Provence sofa" has the same shape as "Meat dryer"; the list of names given here is what
        // lets it keep its capital.
        Translations.Add("English", "Language/Names", "Dagon Provence");
        Assert.Equal(inside, Translations.InSentence(name));
    }

    [Fact]
    public void Texts_come_from_a_folder_for_each_language()
    {
        // The file holds a backslash and an n, which reading turns into a line break. A key with
        // nothing after its tab is found as "", not null.
        Write("English", "# a remark\nTrial/Hint_1\tWalk low.\\nListen.\nTrial/Hint_2\t{[count]} tins, {[weight]} kg\nOther/Hint\t");
        Write("فارسی (Iran)", "Language/Code\tfa\nTrial/Hint_1\tآهسته");
        int changes = 0;
        Translations.LanguageChanged += () => changes++;
        Translations.Read(folder.Path);

        Assert.Equal("Walk low.\nListen.", Translations.Find("Trial/Hint_1"));
        Assert.Equal("6 tins, 1.5 kg", Translations.Fill(Translations.Find("Trial/Hint_2")!, ("count", 6), ("weight", 1.5f)));
        Assert.Equal(2, Translations.Count("Trial"));
        Assert.Equal("", Translations.Find("Other/Hint"));
        Assert.Null(Translations.Find("Trial"));

        // No folder matches this one, so the language stays and no event fires; the next value
        // matches by the start of the folder's name. Hence one change in all.
        Translations.Language = "klingon";
        Translations.Language = "فارسی";
        Assert.Equal("فارسی (Iran)", Translations.Language);
        Assert.Equal(1, changes);
        Assert.True(Translations.IsRightToLeft);
        // A term missing in the current language is null; English is asked by naming it.
        Assert.Null(Translations.Find("Trial/Hint_2"));
        Assert.NotNull(Translations.Find("Trial/Hint_2", "English"));
        Assert.Equal(["Trial/Hint_1"], Translations.TermsWith("hint"));
    }

    private void Write(string language, string texts) =>
        File.WriteAllText(Path.Combine(Directory.CreateDirectory(folder[language]).FullName, "some.tsv"), texts);
}
