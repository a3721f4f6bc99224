/*
 * Plans the quarry's ore, containers and creatures: Plan names the areas once and then spreads
 * everything over them. Only the Guard breed matters to the cutters' row, both for its count and
 * for its alarm.
 */
using static Tavrel.Content.Gathering.Gatherables;
using static Tavrel.Content.Loot.Containers;

namespace Tavrel.Content.Places;

/// <summary>The row has its guards, the rim has the ore, and between them quarrymen carry stones from one to the other.</summary>
internal sealed partial class TheQuarry
{
    protected override void Plan(SpawnPlan plan)
    {
        SpawnPoint gate = plan.Area(8, -27, 3.5f), west = plan.Area(-15, -17, 3.5f), row = plan.Area(-6, 2, 3), house = plan.Area(-18, 13, 3.5f),
            stairs = plan.Area(10, 17, 3), crane = plan.Area(22, 8, 3.5f), east = plan.Area(28.6f, -17.4f, 3), corner = plan.Area(-28, 25, 3.5f);
        plan.Grow(Sandstone, 2, 4, gate, west, house, crane, east);
        plan.Grow(IronOre, 1, 2, corner, east);
        plan.Grow(TitaniumOre, 1, 2, corner, crane);
        plan.Grow(Saltpetre, 1, 2, west, house, east);
        plan.Grow(Stones, 1, 3, row, stairs, gate);

        // Eight places for six to eight containers, so even the fullest draw fits. Raising a count
        // below calls for another place here.
        plan.Shelves((-30, -8, 100), (-8, 24, 160), (12.4f, 24, 190), (34, 12, 250), (12, -31, 340), (-33, 22, 120), (33, -18, 270), (-12, -31, 20));
        plan.Leave((ToolChest, 2, 2), (SupplyCrate, 1, 2), (Barrel, 1, 2), (WeaponCase, 1, 1), (SealedChest, 1, 1));

        plan.Trade = Trade.Miner;
        plan.Staff(Breed.Walker, 3, 4, row);
        // From the middle of this area a guard is within the 11 at which he sees places 7 to 12 of
        // the row. From the middle of the west area even place 1 is 13 away.
        plan.Staff(Breed.Guard, 2, 2, plan.Area(9, -10, 3));
        plan.Staff(Breed.Guard, 1, 2, west);
        plan.Staff(Breed.Bruiser, 1, 1, crane);
        plan.Staff(Breed.Walker, 2, 2, house);
        plan.Staff(Breed.Assistant, 1, 1, stairs);
        plan.Staff(Breed.Headcrab, 1, 3, corner);
        plan.Staff(Breed.Spitter, 1, 1, east);
    }
}
