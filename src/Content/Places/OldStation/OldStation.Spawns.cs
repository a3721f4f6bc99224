/*
 * Sets out what Old Station holds on each visit, by naming circles of ground first and then
 * sharing them between things to gather, containers and staff, so that moving one circle moves
 * everything placed in it.
 */
using static Tavrel.Content.Gathering.Gatherables;
using static Tavrel.Content.Loot.Containers;

namespace Tavrel.Content.Places;

/// <summary>Little grows here but scrap. The clerks still take notes, and the trolleys still guard the corridors.</summary>
internal sealed partial class OldStation
{
    protected override void Plan(SpawnPlan plan)
    {
        // hall is kept to a radius of 1.5 because its corridor runs only from x -4 to 2 between
        // the office walls.
        SpawnPoint green = plan.Area(4, 2, 4), front = plan.Area(-8, 16, 2), power = plan.Area(-24, 0, 2.5f), yard = plan.Area(26, -1, 3),
            tower = plan.Area(27, 21, 3), gate = plan.Area(-30, 27, 2.5f), stop = plan.Area(23, -25, 3), hall = plan.Area(-1, 27, 1.5f);

        plan.Grow(Scrap, 2, 4, power, yard, stop);
        plan.Grow(CopperOre, 1, 2, gate, tower);
        plan.Grow(Hardwood, 1, 2, stop, tower);
        plan.Grow(Herbs, 2, 3, green, gate);

        plan.Shelves((-12.6f, 21.4f, 90), (10.6f, 27, 270), (30, -0.6f, 190), (-28, 1, 180), (22, 21.6f, 130), (-20, -18, 200), (14.6f, 17, 180));
        plan.Leave((ToolChest, 2, 2), (SupplyCrate, 1, 2), (MedicineCabinet, 1, 1), (Suitcase, 1, 1));

        plan.Trade = Trade.Clerk;
        plan.Staff(Breed.Walker, 3, 3, green);
        plan.Staff(Breed.Runner, 2, 2, front);
        plan.Staff(Breed.Robot, 1, 1, hall);
        plan.Staff(Breed.Cook, 1, 1, yard);
        plan.Staff(Breed.Walker, 1, 1, yard);
        plan.Staff(Breed.Spitter, 1, 2, power);
        plan.Staff(Breed.Walker, 1, 1, power);
        // A tight circle of its own on the path north to the tower, short of the tower area.
        plan.Staff(Breed.Bruiser, 1, 1, plan.Area(27, 12, 1.5f));
        plan.Staff(Breed.Gull, 1, 3, stop);
    }
}
