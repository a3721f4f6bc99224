/*
 * Fills the square with things to gather, containers and its inhabitants, by giving the plan areas
 * and lowest and highest counts. The areas are named once and shared, so moving one moves both
 * what grows and who walks there.
 */
using static Tavrel.Content.Gathering.Gatherables;
using static Tavrel.Content.Loot.Containers;

namespace Tavrel.Content.Places;

/// <summary>West of the queue are the patients, east of it the guards who keep them there.</summary>
internal sealed partial class HospitalSquare
{
    protected override void Plan(SpawnPlan plan)
    {
        SpawnPoint entrance = plan.Area(-10, -24, 4), fountain = plan.Area(-20, -13, 4), benches = plan.Area(-14, 12, 3), ramp = plan.Area(8, 14, 3),
            east = plan.Area(26, -22, 4), lawn = plan.Area(22, -2, 4), corner = plan.Area(27, 17, 3);
        plan.Grow(Fuses, 1, 2, entrance, corner);
        plan.Grow(Tyres, 1, 2, east, ramp);
        plan.Grow(Scrap, 1, 1, entrance, east);
        plan.Grow(Bottle, 1, 2, entrance, lawn);
        plan.Grow(Herbs, 1, 2, fountain, lawn);
        plan.Grow(FibrePlant, 1, 2, lawn, fountain);

        // Eight places, as x, z and turn. The highest counts below add up to 2 + 3 + 2 + 1 = 8, so
        // raising one calls for another place.
        plan.Shelves((-29, -14, 100), (-29, -29, 60), (-4, -18, 200), (12, 8, 190), (31, 2, 250), (2, 10, 160), (-31, 22, 130), (16, -30, 340));
        plan.Leave((ToolChest, 1, 2), (MedicineCabinet, 2, 3), (Suitcase, 2, 2), (SupplyCrate, 1, 1));

        plan.Trade = Trade.Patient;
        plan.Staff(Breed.Walker, 3, 4, entrance);
        plan.Staff(Breed.Walker, 2, 3, fountain);
        plan.Staff(Breed.Walker, 1, 2, benches, trade: Trade.Clerk);
        plan.Staff(Breed.Runner, 1, 1, benches);
        plan.Staff(Breed.Bruiser, 1, 1, ramp);
        plan.Staff(Breed.Cook, 1, 1, lawn);
        // The three areas lie within about four metres of the posts in Posts, and have to move
        // with them.
        plan.Staff(Breed.Guard, 2, 2, plan.Area(18, -19, 3));
        plan.Staff(Breed.Guard, 1, 2, plan.Area(26, 10, 3));
        plan.Staff(Breed.Guard, 1, 2, plan.Area(-14, 22, 3));
    }
}
