/*
 * Checks how PlaceStrength.Of reduces a place's enemies to a usual blow, a hardest blow and a
 * name, and that Read restores the text form.
 */
namespace Tavrel.Game.Tests.Locations;

public class PlaceStrengthTests
{
    [Theory]
    [InlineData("14 Miner, 15 Miner, 13 Runner, 24 Cook, 22 Cook, 0 Rabbit", 15, 24, "Cook")]
    [InlineData("14 Miner, 15 Miner, 13 Runner, 24 Cook, 22 Bruiser", 15, 24, "")]
    [InlineData("13 Miner, 15 Runner", 15, 15, "")]
    [InlineData("0 Rabbit", 0, 0, null)]
    public void One_strong_enemy_makes_no_place_of_strong_ones_and_is_named(string enemies, int usual, int hardest, string? who)
    {
        var strength = PlaceStrength.Of(enemies.Split(", ").Select(static one => one.Split(' ')).Select(static one => (int.Parse(one[0]), one[1])));
        Assert.Equal(new(usual, hardest, who!), strength);
        if (who != null) Assert.Equal(strength, PlaceStrength.Read(strength.ToString().Split(' ')));
    }

    [Fact]
    public void A_level_of_an_older_record_is_taken_for_no_blow() => Assert.Equal(default, PlaceStrength.Read(["19", "5", "Miner"]));
}
