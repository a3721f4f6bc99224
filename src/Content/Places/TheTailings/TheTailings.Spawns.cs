/*
 * Places finds, loot and enemies by naming seven circles and passing them to Grow and Staff. The
 * circles keep clear of the heaps and pools that the class lays out; the tightest is north, about
 * two metres from the pool at (-4, 26). The camp has guards, but nothing grows there.
 */
using static Tavrel.Content.Gathering.Gatherables;
using static Tavrel.Content.Loot.Containers;

namespace Tavrel.Content.Places;

internal sealed partial class TheTailings
{
    protected override void Plan(SpawnPlan plan)
    {
        SpawnPoint entrance = plan.Area(-16, -23, 3), middle = plan.Area(2, -12, 2.6f), camp = plan.Area(29, -30, 2.4f),
            east = plan.Area(20, 1, 2.6f),
            north = plan.Area(2, 20, 2.4f), west = plan.Area(-30, -5, 2.4f), corner = plan.Area(-28, 15, 3);
        plan.Grow(Scrap, 2, 3, entrance, east, corner);
        plan.Grow(IronOre, 1, 3, west, north, corner);
        plan.Grow(TitaniumOre, 1, 2, east, north);
        plan.Grow(LeadPipes, 1, 2, middle, west);

        plan.Shelves((33, -14, 250), (16, -30, 340), (-12, -30, 20), (-33, 10, 100), (-14, 30, 170), (24, 24, 210), (33, 16, 260));
        plan.Leave((SupplyCrate, 2, 2), (ToolChest, 1, 2), (WeaponCase, 1, 1), (Barrel, 1, 1));

        // Set before the Staff calls, none of which brings a trade of its own.
        plan.Trade = Trade.Miner;
        plan.Staff(Breed.Marauder, 2, 2, camp);
        plan.Staff(Breed.Marauder, 1, 1, east);
        plan.Staff(Breed.Wildman, 2, 2, north);
        plan.Staff(Breed.Wildman, 1, 2, corner);
        plan.Staff(Breed.Spitter, 1, 1, middle);
        plan.Staff(Breed.Walker, 2, 2, entrance);
        plan.Staff(Breed.Crawler, 1, 1, west);
    }
}
