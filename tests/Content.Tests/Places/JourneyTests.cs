namespace Tavrel.Content.Tests.Places;

public sealed class JourneyTests
{
    [Fact]
    public void From_home_to_the_forest_into_the_cave_and_back()
    {
        using var game = new Playthrough();
        game.Leave("Exit to MapScene", "MapScene");
        game.Click("Prop Wood");
        game.Press(GameKeys.Interact);
        game.Arrive("LevelJungleEasy");
        game.Leave("Way down to The Pantry", "Small_Cave_1_T1");
        game.Leave("Exit to LevelJungleEasy", "LevelJungleEasy");
        Assert.True(Vector3.Distance(World.FindObject("Return")!.Position, game.HeroObject.Position) < 0.5f);
    }
}
