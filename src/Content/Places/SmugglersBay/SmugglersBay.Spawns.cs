/*
 * Plans what grows, lies and lives in the bay, over areas that match the places Build lays out.
 * Spitters and walkers are staffed only in the south and headcrabs on the tideline, far from the
 * gate where customers arrive.
 */
using static Tavrel.Content.Gathering.Gatherables;
using static Tavrel.Content.Loot.Containers;

namespace Tavrel.Content.Places;

/// <summary>The smugglers leave customers alone. What comes out of the sea at the southern end doesn't.</summary>
internal sealed partial class SmugglersBay
{
    protected override void Plan(SpawnPlan plan)
    {
        SpawnPoint south = plan.Area(-12, -16, 4), tideline = plan.Area(-17, 0, 3), yard = plan.Area(13, 21, 4), bar = plan.Area(-7, 16, 3),
            road = plan.Area(18, -13, 3), boat = plan.Area(-11, -7, 3.5f);

        plan.Grow(Driftwood, 2, 3, south, tideline);
        plan.Grow(Bottle, 1, 2, boat, bar);
        plan.Grow(Scrap, 1, 2, yard, south);
        plan.Grow(CoconutPalm, 1, 2, road, bar);
        plan.Grow(FishTrap, 1, 2, boat);
        plan.Grow(PaintTins, 1, 1, yard);

        // Six places for at most five containers, so that one is left empty at least.
        plan.Shelves((-19, -20, 120), (-20, 10, 100), (18.6f, 20, 230), (22.6f, -11, 190), (-3.6f, 11, 200), (19.6f, 12, 250));
        plan.Leave((Barrel, 1, 2), (SupplyCrate, 1, 2), (FoodCrate, 1, 1));

        plan.Trade = Trade.Bather;
        plan.Staff(Breed.Spitter, 1, 2, south);
        plan.Staff(Breed.Walker, 1, 2, south);
        plan.Staff(Breed.Headcrab, 1, 2, tideline, junior: true);
        plan.Staff(Breed.Gull, 2, 4, plan.Area(-5, 3, 3));
    }
}
