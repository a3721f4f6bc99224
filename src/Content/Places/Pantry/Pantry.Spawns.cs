/*
 * Stocks the Pantry by room, using circles that lie over the chambers of the cave, with the nest
 * behind the rats' gate and the cellar at the far eastern end.
 */
using static Tavrel.Content.Gathering.Gatherables;
using static Tavrel.Content.Loot.Containers;

namespace Tavrel.Content.Places;

/// <summary>What is left of the stores: most of it lies behind the rats.</summary>
internal sealed partial class Pantry
{
    protected override void Plan(SpawnPlan plan)
    {
        SpawnPoint hall = plan.Area(2, -2, 5), stores = plan.Area(-14, 8, 4), spring = plan.Area(8, 8, 3), nest = plan.Area(-16, -9, 3),
            cellar = plan.Area(33, 4, 4.5f);

        plan.Grow(Mushrooms, 1, 3, spring, nest);
        plan.Grow(Mushrooms, 3, 5, cellar);
        // Coal, iron ore and sandstone each get an exact spot in place of a circle, so they turn
        // up at the same place.
        plan.Grow(Coal, 1, 1, plan.Spot(38.4f, -2.6f));
        plan.Grow(IronOre, 1, 1, plan.Spot(14.2f, -6.6f));
        // With a lower bound of zero, a visit may find no sandstone at all.
        plan.Grow(Sandstone, 0, 1, plan.Spot(-6.6f, -3.4f));
        plan.Grow(Bottle, 1, 2, stores);

        plan.Shelves((0.2f, -2.2f, 165), (10.6f, -3.4f, 200), (-8.2f, 10.6f, 190), (-17.6f, 3.6f, 130), (-15.4f, 2.2f, 160), (12.8f, 10.4f, 210),
            (-17, -6.4f, 170), (-14, -5.4f, 150), (-12.6f, -9.4f, 200), (26.2f, 6.4f, 110), (34, -6.8f, 160));
        plan.Leave((FoodCrate, 1, 2), (Sacks, 1, 2), (Barrel, 1, 1));

        plan.Trade = Trade.Storeman;
        plan.Staff(Breed.Rat, 1, 2, hall);
        plan.Staff(Breed.Rat, 3, 4, nest);
        plan.Staff(Breed.Crawler, 1, 2, cellar);
        plan.Staff(Breed.Walker, 1, 2, stores);
        plan.Staff(Breed.Flush, 1, 1, spring);
        // The cellar's spitter is held back by fromLevel, while the crawlers there have no such
        // bound.
        plan.Staff(Breed.Spitter, 1, 1, cellar, fromLevel: 3);
    }
}
