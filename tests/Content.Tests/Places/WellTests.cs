/*
 * Checks that the well leaves a hero with 90 water alone, raises 50 to 75 once, and gives nothing
 * when he comes back at 50.
 */
namespace Tavrel.Content.Tests.Places;

public class WellTests
{
    [Fact]
    public void The_drink_in_the_well_waits_until_he_is_thirsty_and_is_given_once()
    {
        using var game = new Playthrough();
        var well = World.Find<HatOfWater>()!;
        Assert.Equal(90, DrinkAt(90), 0.5f);
        Assert.Equal(75, DrinkAt(50), 0.5f);
        Assert.Equal(50, DrinkAt(50), 0.5f);

        float DrinkAt(float water)
        {
            GameManager.Instance!.SaveWater(water);
            well.OnApply();
            return GameManager.Instance.water;
        }
    }
}
