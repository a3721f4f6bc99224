/*
 * Sends a careful simulated newcomer, in the gear of the first offer, to rob each of two store
 * buildings, and requires the benches broken, at least three waves called and the hero alive.
 */
namespace Tavrel.Content.Tests.Raids;

public sealed class WholeRobberyTests
{
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void With_the_gear_of_the_first_offer_a_store_can_be_broken_open_against_its_owners(int building)
    {
        using var game = new Playthrough("TipOffFromRaiders", prepare: () =>
        {
            PlayerPrefsExtend.SetFloat("LVL", 8);
            PlayerPrefsExtend.SetInt(NeighborLocationFromRaiders.NumberKey, building);
            // Building 0 gives faction 0 and building 1 gives faction 3.
            PlayerPrefsExtend.SetInt("RobberyLocationFaction", building % 2 * 3);
        });
        Outfitter.Equip();
        var player = new Newcomer(game, isCareful: true);
        player.Ransack();
        Assert.All(World.FindAll<RaidBenchObject>(), bench => Assert.True(bench.IsBroken, $"{player.Diary}"));
        Assert.True(NoiseController.Instance!.activatedWaves >= 3);
        Assert.False(PlayerMainCharacterController.Instance!.IsDead);
    }
}
