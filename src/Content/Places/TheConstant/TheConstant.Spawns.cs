/*
 * Spreads growth, containers and creatures over the place: most creatures go to the foredeck and
 * the two bays between the rows, the gulls to the track on the wharf.
 */
using static Tavrel.Content.Loot.Containers;

namespace Tavrel.Content.Places;

/// <summary>The late crew keeps to the cargo. The wharf and the stern are left in peace.</summary>
internal sealed partial class TheConstant
{
    protected override void Plan(SpawnPlan plan)
    {
        // The bays lie midway between the rows, (14 + 1) / 2 = 7.5 and (1 - 12) / 2 = -5.5, and
        // must move with them.
        SpawnPoint fore = plan.Area(30, 2, 3), firstBay = plan.Area(7.5f, 0, 2.5f), secondBay = plan.Area(-5.5f, 0, 2.5f),
            sidings = plan.Area(-6, -22, 2);
        plan.Grow(Gatherables.Scrap, 1, 2, fore, sidings);
        plan.Grow(Gatherables.Bottle, 1, 2, sidings);

        plan.Shelves((16.4f, 4.6f, 90), (34, -5, 220), (5, 10.2f, 180), (10, -10.4f, 180), (-8, 10.2f, 180), (-3, -10.4f, 180), (-15, 5, 200));
        // The counts add up to five at the least and six at the most, against seven spots above.
        plan.Leave((SupplyCrate, 2, 2), (ToolChest, 1, 1), (Barrel, 1, 2), (FoodCrate, 1, 1));

        plan.Trade = Trade.Storeman;
        plan.Staff(Breed.Walker, 1, 2, fore, junior: true);
        plan.Staff(Breed.Walker, 1, 2, firstBay);
        plan.Staff(Breed.Rat, 1, 2, firstBay);
        plan.Staff(Breed.Spitter, 1, 1, secondBay, junior: true);
        plan.Staff(Breed.Bruiser, 1, 1, secondBay, fromLevel: 14, junior: true);
        plan.Staff(Breed.Gull, 2, 3, sidings);
    }
}
