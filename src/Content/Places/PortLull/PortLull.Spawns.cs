/*
 * Lays out what changes in the town each time it begins anew: things to gather, containers and
 * staff. Place.Register hands Plan over with the scene, since this town's Renewal leaves HasPlan
 * true. The positions are those of the streets, yards and houses in Build, so moving one of these
 * there means moving its points here.
 */
using static Tavrel.Content.Gathering.Gatherables;
using static Tavrel.Content.Loot.Containers;

namespace Tavrel.Content.Places;

/// <summary>In the streets everybody is on his way to work; see <see cref="Commuters"/>. These have arrived, or are late.</summary>
internal sealed partial class PortLull
{
    protected override void Plan(SpawnPlan plan)
    {
        // Several kinds share these points; quayEast alone serves laundry, scrap and a bruiser.
        // The one for the bakery lies in the southern half of the shop, away from the stoves.
        SpawnPoint tramEast = plan.Area(22, 0, 2.5f), tramWest = plan.Area(-20, 0, 2.5f), square = plan.Area(1, 6, 3), north = plan.Area(6, 20, 2.5f),
            northWest = plan.Area(-12, 20, 2.5f), quayEast = plan.Area(16, -16, 2.5f), quayWest = plan.Area(-16, -16, 2.5f),
                bakery = plan.Area(-14, 8, 2.5f);
        plan.Grow(Papers, 1, 2, tramEast, square, north);
        plan.Grow(Laundry, 1, 2, northWest, quayEast);
        plan.Grow(Scrap, 1, 2, quayEast, quayWest);
        plan.Grow(Bottle, 1, 2, tramWest, quayWest);
        plan.Grow(FibrePlant, 1, 1, plan.Spot(-18, -9), plan.Spot(19, -9));

        plan.Shelves((-19.2f, 4.2f, 90), (23.8f, 6, 270), (-22.4f, -9.4f, 100), (8, -19, 180), (-26.6f, 14, 90), (30, 22, 190), (4, 22.4f, 180),
            (-32, -3, 60));
        plan.Leave((Suitcase, 2, 3), (FoodCrate, 1, 1), (ToolChest, 1, 1), (SupplyCrate, 1, 1));
        // This case stands in the east yard and the chest below in the west one, both behind the
        // nailed gates.
        plan.Leave(WeaponCase, 1, 1, plan.Spot(10.6f, -11, 20));
        plan.Leave(SealedChest, 1, 1, plan.Spot(-5.2f, -9.2f, 230));

        // For the staff whose line names no trade; the two lines of walkers, one for each yard,
        // name Storeman instead.
        plan.Trade = Trade.Clerk;
        plan.Staff(Breed.Cook, 2, 2, bakery);
        plan.Staff(Breed.Runner, 1, 2, northWest);
        plan.Staff(Breed.Walker, 1, 2, plan.Area(-12, -9.6f, 1.6f), trade: Trade.Storeman);
        plan.Staff(Breed.Walker, 1, 2, plan.Area(13, -9.6f, 1.6f), trade: Trade.Storeman);
        plan.Staff(Breed.Bruiser, 1, 1, quayEast);
        plan.Staff(Breed.Spitter, 1, 1, quayWest);
        plan.Staff(Breed.Gull, 1, 3, plan.Area(0, -17, 2.5f));
    }
}
