/*
 * Hands a spawn plan the finds, loot and enemies of one map. Plan names circles on the ground,
 * then passes them to Grow and Staff, so an area such as digger or pond can hold both finds and
 * foes, and moving it moves both. Trade is set before the first Staff call, and one call replaces
 * it with a trade of its own. The coordinates have to agree with the terrain and huts that Build
 * lays out.
 */
using static Tavrel.Content.Gathering.Gatherables;
using static Tavrel.Content.Loot.Containers;

namespace Tavrel.Content.Places;

/// <summary>What a trip to the Steps finds: stone at the foot of every ledge, and ore where the most people are at work.</summary>
internal sealed partial class TheSteps
{
    private static readonly Vector2[] clearings = [new(20, -28), new(34, 14), new(-13, -3)];

    private static readonly (float X, float Z, float Turn)[] shelves =
    [
        (-7.6f, 7.6f, 140), (20.2f, -13.6f, 130), (7.2f, -19.4f, 150), (-13, 18.8f, 170), (-27.4f, 22, 140), (-8.4f, -25.6f, 150),
        (26.6f, -26.6f, 110), (-22.4f, 5.4f, 190), (14.4f, 21, 170), (30.4f, 3, 140),
    ];

    protected override void Plan(SpawnPlan plan)
    {
        plan.Clearings(clearings);
        // An area is X, Z and a radius. The local pond hides the static region of that name: it is
        // the bank, whose circle ends at z -12, while the box of the water begins at -12.5.
        SpawnPoint gate = plan.Area(32, -18, 3.5f), knoll = plan.Area(24, -3, 3.5f), middleKnoll = plan.Area(7, -14, 3), spur = plan.Area(18, 9, 4),
            spurWest = plan.Area(6, 14, 3.5f), north = plan.Area(-14, 25, 4), northEast = plan.Area(14, 26, 3.5f), corner = plan.Area(-25, 25, 4),
            west = plan.Area(-26, -10, 3), wall = plan.Area(-25, 13, 3.5f), pond = plan.Area(-14, -9, 3), south = plan.Area(8, -31, 3.5f),
            east = plan.Area(36, -12, 4), digger = plan.Area(-3, 4, 5);

        plan.Grow(Sandstone, 2, 4, knoll, middleKnoll, spur, spurWest, north, west);
        plan.Grow(IronOre, 1, 3, northEast, wall, north);
        plan.Grow(CopperOre, 1, 2, corner, west);
        plan.Grow(Coal, 1, 2, corner, northEast);
        plan.Grow(Stones, 1, 3, gate, knoll, digger, spur, pond);
        plan.Grow(Scrap, 1, 2, digger, wall, middleKnoll);
        plan.Grow(Bottle, 0, 2, pond, gate);
        plan.Grow(Pine, 2, 4, south, east);
        plan.Grow(Berries, 1, 2, south, east);
        plan.Grow(FibrePlant, 1, 2, south, gate);

        plan.Shelves(shelves);
        plan.Leave((SupplyCrate, 1, 1), (ToolChest, 1, 2), (FoodCrate, 1, 1), (Barrel, 1, 2));
        // This falls within the walls that Office sets out from (21.5, -12), so the two have to
        // move together.
        plan.Leave(MedicineCabinet, 1, 1, plan.Spot(26.6f, -12.6f));
        // Inside the changing hut, behind its coded door.
        plan.Leave(Suitcase, 1, 1, plan.Spot(-1.2f, -25, 90));
        // Within the circle of corner, about 3.7 from its centre.
        plan.Leave(SealedChest, 1, 1, plan.Spot(-27.6f, 27.6f, 135));

        plan.Trade = Trade.Miner;
        plan.Staff(Breed.Walker, 1, 1, plan.Area(13, -12, 3), junior: true);
        plan.Staff(Breed.Walker, 2, 2, digger, junior: true);
        plan.Staff(Breed.Walker, 1, 1, digger, junior: true, trade: Trade.Clerk);
        plan.Staff(Breed.Headcrab, 1, 2, middleKnoll);
        plan.Staff(Breed.Walker, 1, 1, spur);
        plan.Staff(Breed.Crawler, 1, 1, spurWest);
        plan.Staff(Breed.Walker, 2, 2, north);
        plan.Staff(Breed.Runner, 1, 1, plan.Area(26, 20, 4));
        plan.Staff(Breed.Spitter, 1, 1, pond);
        plan.Staff(Breed.Bruiser, 1, 1, plan.Area(-22, 21, 3));
        plan.Staff(Breed.Rat, 0, 2, west);
        plan.Staff(Breed.Goat, 1, 2, south);
        plan.Staff(Breed.Gull, 0, 2, east);
    }
}
