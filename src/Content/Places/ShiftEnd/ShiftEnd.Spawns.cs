using static Tavrel.Content.Gathering.Gatherables;
using static Tavrel.Content.Loot.Containers;

namespace Tavrel.Content.Places;

/// <summary>
/// Whoever lives here has his own chair, and the back shift its rows. A foreman stays at the gate; green and long bench are left in peace.
/// </summary>
internal sealed partial class ShiftEnd
{
    protected override void Plan(SpawnPlan plan)
    {
        SpawnPoint south = plan.Area(0, -18, 4), road = plan.Area(32, 7, 3.5f),
            westGardens = plan.Area(-21, -9, 2), eastGardens = plan.Area(21, -14, 2.5f), cellar = plan.Area(25, -9, 3), green = plan.Area(-27, -3, 3),
            steps = plan.Area(-28, 19, 3), kerb = plan.Area(22, 4, 3);

        plan.Grow(Coal, 1, 1, plan.Spot(-2.4f, 31.6f), plan.Spot(-4.8f, 32.4f), plan.Spot(-7.2f, 31.4f)); // behind the tub, where nobody walks to the cage
        plan.Grow(Coal, 1, 2, cellar, steps);
        plan.Grow(SweetPotatoes, 1, 3, westGardens, eastGardens);
        plan.Grow(Nest, 1, 1, westGardens, steps);
        plan.Grow(PayPackets, 1, 2, plan.Area(-6.6f, 25.4f, 0.8f), south); // below the clock, where nobody waits for the cage
        plan.Grow(Laundry, 1, 1, green);
        plan.Grow(Scrap, 1, 2, kerb);
        plan.Grow(Hardwood, 1, 1, steps); // on the green a tree would hide the laundry

        plan.Shelves((-9.6f, -27, 100), (9.6f, -4.6f, 260), (-9.6f, 12, 90), (9.4f, 13.4f, 250), (5.2f, 26.2f, 250), (21.6f, -4.6f, 160),
            (-23.6f, -26, 200),
            (36, 4, 210), (-34, 19, 110));
        plan.Leave((Suitcase, 1, 2), (FoodCrate, 1, 2), (ToolChest, 1, 2), (SupplyCrate, 1, 1));

        plan.Trade = Trade.Miner;
        foreach (var (at, turn) in Chairs.Concat(rows)) plan.Staff(Breed.Walker, 1, 1, plan.Spot(at.X, at.Y, turn));
        plan.Staff(Breed.Preacher, 1, 1, plan.Area(4.4f, 25.4f, 1)); // beside the gate, where nobody runs into him on the way home
        plan.Staff(Breed.Bruiser, 1, 1, plan.Area(-20, 15.5f, 2)); // behind the gardens, away from the road to the pit: the story brings heroes who are no match for him
        plan.Staff(Breed.Runner, 1, 1, road);
        plan.Staff(Breed.Crawler, 1, 1, plan.Area(18.5f, -22, 1.5f));
        plan.Staff(Breed.Headcrab, 1, 2, road); // the pickets talk by their cellar
        plan.Staff(Breed.Pig, 0, 1, green);
        plan.Staff(Breed.Goat, 1, 2, steps);
    }
}
