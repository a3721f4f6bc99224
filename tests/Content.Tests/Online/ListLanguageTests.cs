/*
 * Checks that translations are found by a language's own name, its code or its English name.
 */
namespace Tavrel.Content.Tests.Online;

public class ListLanguageTests
{
    /// <summary>
    /// Klingon has no entries, so FirstOrDefault gives a default one, whose Text is null.
    /// </summary>
    [Theory]
    [InlineData("Português (Brasil)", "TEMPORADA DE CAÇA"), InlineData("ES", "TEMPORADA DE CAZA"), InlineData("Farsi", "فصل شکار")]
    [InlineData("Русский", "СЕЗОН ОХОТЫ"), InlineData("Klingon", null)]
    public void The_list_knows_a_language_by_each_of_its_names(string language, string? title) =>
        Assert.Equal(title, ListLanguages.Of(language).FirstOrDefault(entry => entry.Term == "Tournament/Title").Text);
}
