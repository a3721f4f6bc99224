using static Tavrel.Content.Gathering.Gatherables;
using static Tavrel.Content.Loot.Containers;

namespace Tavrel.Content.Places;

/// <summary>What a trip to Wet Valley finds. Tourists keep to the road and the island; the animals have the south and the far bank.</summary>
internal sealed partial class WetValley
{
    protected override void Plan(SpawnPlan plan)
    {
        plan.Clearings([new(21, -21), new(-34, -6)]);
        SpawnPoint terminus = plan.Area(34, -14, 2.5f), bus = plan.Area(15, 0, 4), camp = plan.Area(29, 19, 4), falls = plan.Area(8, 28, 3),
            island = plan.Area(-12, 1, 4.5f), north = plan.Area(-13, 26, 3.5f), pumps = plan.Area(-32, 16, 3.5f), west = plan.Area(-35, -9, 3),
            wallow = plan.Area(-20, -26, 4.5f), bank = plan.Area(2, -26, 4), jeep = plan.Area(23, -22, 3.5f),
            corner = plan.Area(-26, 32, 3.5f), bluff = plan.Area(16, 26, 2);

        plan.Grow(Hardwood, 2, 3, north, west, wallow, jeep);
        plan.Grow(Bamboo, 2, 4, terminus, falls, island, bank, north);
        plan.Grow(BananaPalm, 1, 1, bus, island);
        plan.Grow(CoconutPalm, 0, 1, bank, jeep);
        plan.Grow(Pineapple, 0, 1, island, west);
        plan.Grow(Herbs, 1, 3, falls, pumps, bank);
        plan.Grow(FibrePlant, 2, 3, terminus, bus, wallow, bank, corner);
        plan.Grow(Mushrooms, 1, 3, north, pumps);
        plan.Grow(Driftwood, 1, 2, bank, wallow);
        plan.Grow(Sandstone, 1, 2, bluff);
        plan.Grow(CopperOre, 1, 2, corner);
        plan.Grow(Scrap, 1, 2, pumps, bus);

        plan.Shelves((20.6f, 2.4f, 200), (8, 4, 130), (-17.6f, -1.4f, 110), (-34.6f, 21.4f, 180), (-23, -27.6f, 140), (27, -20.6f, 210),
            (11, 30.6f, 170), (-9.6f, 30, 190), (6, -28.6f, 150));
        plan.Leave((Suitcase, 2, 2), (FoodCrate, 1, 1), (SupplyCrate, 1, 2), (MedicineCabinet, 1, 1), (ToolChest, 0, 1), (WeaponCase, 0, 1));

        plan.Trade = Trade.Bather;
        plan.Staff(Breed.Walker, 1, 1, bus, junior: true);
        plan.Staff(Breed.Walker, 1, 1, bus, junior: true, trade: Trade.Clerk);
        plan.Staff(Breed.Spitter, 1, 1, bus, fromLevel: 5);
        plan.Staff(Breed.Walker, 2, 2, island);
        plan.Staff(Breed.Preacher, 1, 1, plan.Spot(-10.6f, 3.6f, 300), fromLevel: 5, turned: true); // says grace, with his back to the bridge
        plan.Staff(Breed.Insect, 2, 3, falls);
        plan.Staff(Breed.Zikhtel, 1, 2, plan.Area(-14, 25, 4));
        plan.Staff(Breed.Spitter, 1, 1, plan.Area(-31, 16, 3));
        plan.Staff(Breed.Walker, 1, 2, pumps, trade: Trade.Storeman);
        plan.Staff(Breed.Crawler, 1, 1, plan.Spot(-36, 2));

        // On the way to the south bank: who spits at the fork, with his back to it; two on the path, who look along it;
        // and the bank itself is the Concierge's.
        // Between them lies more than a held key walks by itself.
        plan.Staff(Breed.Spitter, 1, 1, plan.Spot(25.4f, -16, 190), fromLevel: 5, turned: true);
        plan.Staff(Breed.Walker, 1, 1, plan.Spot(14.6f, -25, 270), fromLevel: 5, turned: true);
        plan.Staff(Breed.Spitter, 1, 1, plan.Spot(12.4f, -23.4f, 300), fromLevel: 4, turned: true);
        plan.Staff(Breed.Crocodile, 1, 1, plan.Spot(-9.6f, -26.6f, 20), fromLevel: 5);
        plan.Staff(Breed.Crocodile, 1, 1, west, fromLevel: 4);
        plan.Staff(Breed.Behemoth, 1, 1, wallow, fromLevel: 6);
        plan.Staff(Breed.Insect, 2, 2, jeep);
        plan.Staff(Breed.Pig, 1, 2, corner);
    }
}
