/*
 * Fills the hospital with things to gather, containers and staff by handing coordinates to a
 * SpawnPlan. The positions repeat the room layout by hand, so furniture that moves in the room
 * methods has to be followed here.
 */
using static Tavrel.Content.Loot.Containers;

namespace Tavrel.Content.Places;

internal sealed partial class PortLullGeneral
{
    protected override void Plan(SpawnPlan plan)
    {
        // Glassware and staff share these three areas, so moving one moves both.
        SpawnPoint west = plan.Area(-19, -14, 2.4f), east = plan.Area(20, -14, 2.4f), theatre = plan.Area(-18, 9, 1.8f);
        plan.Grow(Gatherables.Herbs, 1, 1, plan.Spot(26.6f, 15), plan.Spot(-7, -24));
        plan.Grow(Gatherables.Glassware, 1, 2, west, east, theatre);

        plan.Shelves((-27.2f, -10.4f, 90), (-12.8f, -10, 270), (12.8f, -18, 90), (27.2f, -11, 270), (-14.8f, 15, 270), (-5.2f, 16.8f, 20),
            (-7.2f, 26.8f, 60));
        plan.Leave((Suitcase, 1, 2), (MedicineCabinet, 1, 1), (SupplyCrate, 1, 1));

        // Applies to the plan as a whole; only the Walker in the theatre is given a trade of its
        // own.
        plan.Trade = Trade.Patient;
        plan.Staff(Breed.Walker, 2, 2, west);
        plan.Staff(Breed.Assistant, 1, 1, plan.Spot(-15, -12, 90)); // by the doors, and calls the others
        plan.Staff(Breed.Walker, 1, 2, east);
        plan.Staff(Breed.Runner, 1, 1, plan.Spot(16, -14, 270));
        plan.Staff(Breed.Crawler, 1, 1, plan.Spot(-5, -3.8f)); // under the trolleys
        plan.Staff(Breed.Bruiser, 1, 1, plan.Area(0, 5.8f, 1)); // has the corridor behind them
        plan.Staff(Breed.Walker, 1, 1, theatre, trade: Trade.Storeman);
        plan.Staff(Breed.Runner, 1, 1, plan.Area(1, 17.6f, 1.6f));
        plan.Staff(Breed.Robot, 1, 1, plan.Area(2, 29, 2));
    }
}
