/*
 * Measures some recipes of the Book against the loudness they state, and compares all of them with
 * the tab-separated lists that the game reads. The lists are taken from the source tree, so the
 * tests must run from a folder inside it.
 */
using System.Globalization;
using Tavrel.Sounds.Kit;
using Tavrel.Sounds.Pictures;

namespace Tavrel.Sounds.Tests;

public sealed class RecipeTests
{
    private static Recipe Named(string name) => Book.Recipes.Single(recipe => recipe.Name == name);

    [Theory]
    [InlineData("step-grass")]
    [InlineData("pistol")]
    [InlineData("explosion")]
    [InlineData("cadaver-notice")]
    [InlineData("button")]
    [InlineData("fire")]
    [InlineData("neon")]
    public void A_sound_is_as_loud_as_it_says_never_clips_and_loops_without_a_seam(string name)
    {
        var recipe = Named(name);
        var measure = Measure.Of(recipe.Take(0), recipe.Loops);
        // One decibel either way is allowed.
        Assert.InRange(measure.Loudness, recipe.Loudness - 1, recipe.Loudness + 1);
        Assert.True(measure.Peak < -0.5f, $"{measure.Peak} dB");
        // Seam is a percentage of moments as rough as the join, so a low value means that the join
        // stands out.
        if (recipe.Loops) Assert.True(measure.Seam >= 1, $"only {measure.Seam} % of its moments are as rough as its seam");
    }

    /// <summary>
    /// The game knows sounds by this list alone.
    /// After a change of recipes: <c>dotnet run --project src/Sounds -- list FILE</c>
    /// </summary>
    [Fact]
    public void The_list_that_the_game_reads_is_up_to_date()
    {
        // The first two lines of a file are no entries. The columns are name, takes, seconds and
        // loudness; a name listed twice makes ToDictionary throw.
        var lines = Directory.GetFiles(Lists()).SelectMany(file => File.ReadLines(file).Skip(2))
            .Select(line => line.Split('\t')).ToDictionary(line => line[0]);
        Assert.Equal(Book.Recipes.Select(recipe => recipe.Name).Order(), lines.Keys.Order());
        Assert.All(Book.Recipes, recipe => Assert.Equal(
            (recipe.Takes, recipe.Loudness), (int.Parse(lines[recipe.Name][1]), float.Parse(lines[recipe.Name][3], CultureInfo.InvariantCulture))));
        // Lengths need a rendered take, so three recipes stand for the rest, within 0.02 seconds.
        foreach (var name in new[] { "doorbell", "window-open", "birds" })
            Assert.Equal(Named(name).Take(0).Seconds, float.Parse(lines[name][2], CultureInfo.InvariantCulture), 0.02);
    }

    private static string Lists()
    {
        // Climbs from the build output towards the root until a parent contains the lists.
        for (var at = new DirectoryInfo(AppContext.BaseDirectory); at is not null; at = at.Parent)
            if (Path.Combine(at.FullName, "src", "Content", "Sounds", "Lists") is var folder && Directory.Exists(folder)) return folder;
        throw new DirectoryNotFoundException("Lists");
    }
}
