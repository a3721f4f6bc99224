/*
 * Checks which points of the chart are free of fog while the hero travels. Dry joins the names of
 * these points in sorted order, so one text comparison covers the whole set and an unexpected
 * point fails it too.
 */
using Tavrel.Game.Round;

namespace Tavrel.Content.Tests.Round;

/// <summary>Where the chart is dry, as the hero goes about on it.</summary>
public sealed class DampTests : IDisposable
{
    private readonly Playthrough game = new(nameof(SceneName.MapTest2D), prepare: () =>
    {
        PlayerPrefsExtend.SetFloat("LVL", 12);
        PlayerPrefsExtend.SetString("Burnt WoodLocationReloadTime", "0"); // he was in there
    });

    /// <summary>Apart from what lies under her thumbs.</summary>
    private static string Dry => string.Join(", ",
        World.Find<FogOfWarPE2D>()!.Points.Select(point => point.name).Where(name => !name.StartsWith("Thumb")).Order());

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_ground_is_dry_where_he_was_and_under_his_feet()
    {
        game.Wait(2);
        Assert.Equal("Dry Burnt Wood, Dry Home", Dry);
        game.ReadCard("Deep Ravine");
        game.Click("Card/Walk");
        // Long enough to be under way but not yet there, so the point under his feet stands apart
        // from the places.
        game.Wait(12);
        Assert.Equal("Dry Burnt Wood, Dry Home, Under his feet", Dry);
        game.Until(() => OpenMap.Instance!.Destination == null, 900);
        game.Wait(2);
        // On arrival the point under his feet gives way to that of the place reached.
        Assert.Equal("Dry Burnt Wood, Dry Deep Ravine, Dry Home", Dry);

        game.ReadCard("Top Wood");
        game.Journey("Run");
        game.Wait(2);
        Assert.Equal("Dry Burnt Wood, Dry Deep Ravine, Dry Home, Dry Top Wood", Dry);
    }
}
