/*
 * Names six spawn areas once, then shares them between the calls that place gatherables and staff,
 * so shifting an area shifts what depends on it. Shelves and the two pinned containers have their
 * own coordinates. The plan's trade is Clerk; the staff at the desk name Storeman for themselves.
 */
using static Tavrel.Content.Loot.Containers;

namespace Tavrel.Content.Places;

/// <summary>Everybody here files. The two trolleys guard what has been filed.</summary>
internal sealed partial class BunkerNine
{
    protected override void Plan(SpawnPlan plan)
    {
        SpawnPoint west = plan.Area(-11.6f, -6, 1.4f), east = plan.Area(12, -8, 1.2f), north = plan.Area(0, 7, 1.8f), desk = plan.Area(27, -2, 2.4f),
            westHall = plan.Area(-20, -19, 2), eastHall = plan.Area(20, -19, 2);
        plan.Grow(Gatherables.LeadPipes, 1, 2, westHall, eastHall);
        plan.Grow(Gatherables.Papers, 1, 2, north, desk);
        plan.Grow(Gatherables.Mushrooms, 1, 2, plan.Area(-22, 17, 2), westHall);

        plan.Shelves((-13.2f, -9, 90), (13.2f, -4.6f, 270), (-4, 9.2f, 180), (31.2f, -4.6f, 270), (-18.2f, 15.4f, 270), (21, -21.2f, 0),
            (-21, -21.2f, 0));
        plan.Leave((SupplyCrate, 1, 2), (MedicineCabinet, 1, 1));
        // This and the weapon case get a fixed spot, mirrored about x = 0, about 3.4 from the
        // middle of their hall's area.
        plan.Leave(ToolChest, 1, 1, plan.Spot(-22.6f, -16.8f));
        plan.Leave(WeaponCase, 1, 1, plan.Spot(22.6f, -16.8f));

        plan.Trade = Trade.Clerk;
        plan.Staff(Breed.Walker, 2, 2, west);
        plan.Staff(Breed.Walker, 1, 2, east);
        plan.Staff(Breed.Robot, 1, 1, north);
        plan.Staff(Breed.Walker, 2, 2, desk, trade: Trade.Storeman);
        plan.Staff(Breed.Runner, 1, 1, westHall);
        plan.Staff(Breed.Robot, 1, 1, eastHall);
    }
}
