/*
 * Fills in the spawn plan: what grows, where shelves and containers go, and who stands guard. The
 * named areas are shared between plants and staff, so moving one moves both; east, for example,
 * has reeds, nests and insects.
 */
using static Tavrel.Content.Gathering.Gatherables;
using static Tavrel.Content.Loot.Containers;

namespace Tavrel.Content.Places;

/// <summary>One crocodile to a dam, so that there is always a way round it. The keepers stay near the buildings.</summary>
internal sealed partial class HandbagFarm
{
    protected override void Plan(SpawnPlan plan)
    {
        SpawnPoint south = plan.Area(2, -26, 3), southEast = plan.Area(28, -27, 2.6f), east = plan.Area(30, 4, 2.4f),
            west = plan.Area(-31, -12, 2.6f),
            northWest = plan.Area(-20, 29, 3), northEast = plan.Area(17, 29, 3), office = plan.Area(-30, 6, 2.4f);
        plan.Grow(BananaPalm, 1, 2, south, northWest, southEast);
        plan.Grow(Bamboo, 1, 2, west, northEast);
        plan.Grow(Reeds, 1, 2, east, office);
        plan.Grow(Nest, 1, 2, northEast, west, east);
        plan.Grow(Herbs, 1, 2, northEast, northWest);
        plan.Grow(Pineapple, 0, 2, south, west);

        plan.Shelves((-33.4f, 11, 90), (-12, 30, 160), (12, 29.4f, 200), (33, 18, 260), (33, -8, 270), (8, -29, 10), (-28, -27.6f, 30),
            (-33, 0, 100));
        plan.Leave((FoodCrate, 1, 2), (Suitcase, 1, 2), (SupplyCrate, 1, 1), (MedicineCabinet, 1, 1), (Sacks, 1, 1));

        plan.Trade = Trade.Storeman;
        // The first three crocodiles stand on lines that the dams region draws: x -8.8, x 8.8 and
        // z 7.7. If a dam is moved, its crocodile has to go with it.
        plan.Staff(Breed.Crocodile, 1, 1, plan.Area(-8.8f, -12, 1.6f));
        plan.Staff(Breed.Crocodile, 1, 1, plan.Area(8.8f, 14, 1.6f));
        plan.Staff(Breed.Crocodile, 1, 1, plan.Area(22, 7.7f, 1.6f));
        plan.Staff(Breed.Crocodile, 1, 1, south);
        // The least count is 0 here, so this plan gives four or five crocodiles.
        plan.Staff(Breed.Crocodile, 0, 1, west);
        plan.Staff(Breed.Walker, 1, 2, office);
        plan.Staff(Breed.Walker, 1, 2, northWest);
        plan.Staff(Breed.Flush, 1, 1, northEast);
        plan.Staff(Breed.Insect, 2, 3, east);
        plan.Staff(Breed.Zikhtel, 1, 1, southEast);
    }
}
