/*
 * Types a name through the bag's Rename and Save buttons, then checks that outer blanks are cut,
 * and that blanks alone store null, show "You" and still leave HeroName.Value filled.
 */
namespace Tavrel.Content.Tests.Bag;

public class HeroNameTests
{
    [Theory]
    [InlineData("  Anna Bell ", "Anna Bell", "Anna Bell"), InlineData("   ", null, "You")]
    public void The_player_names_his_hero_from_the_bag(string typed, string? name, string title)
    {
        using var game = new Playthrough();
        game.Press(GameKeys.Bag);
        game.Click("Rename");
        game.Do("type " + typed);
        game.Click("Save");
        Assert.Equal(name, HeroName.Typed);
        Assert.Equal(title, World.Find<HeroPreview>()!.panel.Title);
        Assert.NotEmpty(HeroName.Value);
    }
}
