/*
 * Plans what grows, lies about and walks on the ridge. Plan first names areas by middle and
 * radius, then gives ores and plants, containers and creatures a smallest and largest count in
 * them. The areas follow the clearings that Build opens, so the two sets of figures must agree.
 */
using static Tavrel.Content.Gathering.Gatherables;
using static Tavrel.Content.Loot.Containers;

namespace Tavrel.Content.Places;

/// <summary>Iron at the foot of the cliffs, scrap by the road, and a pair of guards between the two.</summary>
internal sealed partial class CrookedRidge
{
    protected override void Plan(SpawnPlan plan)
    {
        // Each of these ten areas lies wholly within one of the ten circles in glades. The pitch,
        // for one, is 4 off its circle's middle and 3.5 wide, 7.5 in all against 10. Keep that so
        // when either is moved.
        SpawnPoint gate = plan.Area(-29, -28, 3), jeep = plan.Area(-11, -17, 4), arch = plan.Area(0, 2, 5), post = plan.Area(-28, 3, 4),
            lookout = plan.Area(-22, 26, 3), cut = plan.Area(4, 31, 4), survey = plan.Area(17, 5, 4), yard = plan.Area(34, -5, 4),
            pitch = plan.Area(18, -26, 3.5f), fold = plan.Area(30, 21, 3.5f);

        plan.Grow(IronOre, 4, 6, cut);
        plan.Grow(IronOre, 1, 3, arch, lookout, fold);
        plan.Grow(CopperOre, 1, 3, cut, survey);
        plan.Grow(Coal, 1, 2, lookout, fold);
        plan.Grow(Sandstone, 1, 3, gate, arch, survey);
        plan.Grow(Scrap, 3, 5, yard);
        plan.Grow(Scrap, 1, 2, jeep, pitch);
        plan.Grow(Stones, 1, 3, gate, jeep, fold);
        plan.Grow(Bottle, 1, 3, post);
        plan.Grow(Herbs, 1, 2, pitch, lookout);
        plan.Grow(Berries, 1, 2, gate, pitch);

        plan.Shelves((-17, -20.6f, 150), (-31, -1.6f, 160), (-27, 24.6f, 120), (9, 27.4f, 200), (21.6f, 11.6f, 190), (29, -8, 140),
            (25.6f, -21, 220), (33, 28.6f, 190), (4.6f, 5.4f, 170));
        plan.Leave((SupplyCrate, 1, 2), (ToolChest, 1, 2), (FoodCrate, 1, 1), (Barrel, 1, 2));
        plan.Leave(WeaponCase, 1, 1, plan.Spot(-31.6f, 6.6f, 135));
        plan.Leave(SealedChest, 1, 1, plan.Spot(33.6f, 0.6f));

        plan.Trade = Trade.Miner;
        plan.Staff(Breed.Walker, 2, 2, jeep, junior: true);
        plan.Staff(Breed.Guard, 2, 2, post, junior: true);
        plan.Staff(Breed.Walker, 2, 3, cut);
        // The ridge opens at level 8, so on levels 8 to 10 the cut has just its walkers.
        plan.Staff(Breed.Bruiser, 1, 1, cut, fromLevel: 11);
        plan.Staff(Breed.Runner, 1, 1, arch);
        plan.Staff(Breed.Headcrab, 2, 2, yard);
        plan.Staff(Breed.Crawler, 1, 1, yard);
        // An area of its own, outside the glades, on the track between the lookout and the cut.
        plan.Staff(Breed.Wolf, 1, 2, plan.Area(-10, 31, 2));
        plan.Staff(Breed.Goat, 1, 2, survey);
    }
}
