namespace Tavrel.Game.Tests.Locations;

public class PlaceStrengthTests
{
    [Theory]
    [InlineData("28 Miner, 29 Miner, 27 Runner, 39 Cook, 37 Cook", 29, 39, "Cook")]
    [InlineData("28 Miner, 29 Miner, 27 Runner, 39 Cook, 38 Bruiser", 29, 39, "")]
    [InlineData("27 Miner, 29 Runner", 29, 29, "")]
    public void One_strong_enemy_makes_no_place_of_strong_ones_and_is_named(string enemies, int usual, int strongest, string who)
    {
        var strength = PlaceStrength.Of(enemies.Split(", ").Select(static one => one.Split(' ')).Select(static one => (int.Parse(one[0]), one[1])));
        Assert.Equal(new(usual, strongest, who), strength);
        Assert.Equal(strength, PlaceStrength.Read(strength.ToString().Split(' ')));
    }
}
