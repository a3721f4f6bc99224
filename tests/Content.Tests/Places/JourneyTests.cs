namespace Tavrel.Content.Tests.Places;

public sealed class JourneyTests
{
    [Fact]
    public void From_home_to_the_forest_into_the_cave_and_back()
    {
        var traveller = new Traveller();
        PlayerPrefsExtend.SetString("NameNextScene", "Home");
        traveller.Arrive("Home");
        traveller.Leave("Exit to MapScene");
        traveller.Wait(20);
        Assert.Equal("MapScene", Traveller.Here);
        World.FindObject("Prop Wood")!.Need<Button>().Clicked!();
        traveller.Arrive("LevelJungleEasy");
        traveller.Leave("Way down to The Pantry");
        traveller.Arrive("Small_Cave_1_T1");
        traveller.Leave("Exit to LevelJungleEasy");
        traveller.Arrive("LevelJungleEasy");
        Assert.True(Vector3.Distance(World.FindObject("Return")!.Position, Traveller.Hero.Position) < 0.5f);
    }
}
