/*
 * Keeps the table of which plans lie in which scene, and serves two callers from it. Case puts a
 * suitcase into a site and fills it with what Contents finds the hero still lacks. Supplies lists
 * each plan with its level and the name of its place, whether the hero knows it or not; the pieces
 * in bestPieces go into the cases only.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Places;

/// <summary>
/// The plans that lie in the places, each in a case that is always there. Where the walk to it is the worst of the place, somebody has packed his
/// best piece as well.
/// </summary>
internal sealed class HiddenPlans : Supplier
{
    /// <summary>
    /// Level is only reported in the supplies and doesn't lock a case. For Handbag Farm and Fort
    /// Tidy it equals their MinLevel, 30 and 24.
    /// </summary>
    private static readonly Dictionary<SceneName, (int Level, ItemName[] Plans)> cases = new()
    {
        [SceneName.Cave1] = (4, [Resources_BlueprintUnionGavelTier1]),
        [SceneName.Small_Cave_4_T1] = (4, [Resources_BlueprintTinLanceTier1]),
        [SceneName.Small_Cave_2_T2] = (6, [Resources_BlueprintStormRifleTier1]),
        [SceneName.CaveEntrance2] = (5, [Resources_BlueprintClockworkPistolTier1]),
        [SceneName.LevelRocksMedium] = (8, [Resources_BlueprintWatermill, Resources_BlueprintUnionGavelTier2]),
        [SceneName.Far_Caves] = (10, [Resources_BlueprintFishingSpider, Resources_BlueprintTinLanceTier2]),
        [SceneName.Small_Cave_5_T2] = (10, [Resources_BlueprintStormRifleTier2]),
        [SceneName.Singing_Caves] = (12, [Resources_BlueprintClockworkPistolTier2]),
        [SceneName.Abandoned_observer_station] = (18, [Resources_BlueprintImprovedRadio, Resources_BlueprintClockworkPistolTier3]),
        [TheTower.Id] = (20, [Resources_BlueprintStormRifleTier3, Resources_BlueprintTinLanceTier3]),
        [TheToll.Id] = (22, [Resources_BlueprintUnionGavelTier3]),
        [SceneName.Abandoned_mine] = (24, [Resources_BlueprintStormRifleTier4]),
        [SceneName.GRA_Outposts] = (24, [Resources_BlueprintUnionGavelTier4]),
        [SceneName.Hospital] = (28, [Resources_BlueprintClockworkPistolTier4]),
        [PortLull.Id] = (28, [Resources_BlueprintTinLanceTier4]),
        [SceneName.Military_bunker] = (28, [Resources_BlueprintClockworkPistolTier5]),
        [SceneName.Abandoned_Crocodile_Nursery] = (30, [Resources_BlueprintTinLanceTier5]),
        [SceneName.Stone_Quarry] = (32, [Resources_BlueprintStormRifleTier5]),
        [SceneName.Wasteland] = (32, [Resources_BlueprintUnionGavelTier5]),
    };

    /// <summary>Worn or drawn at once by whoever gets that far and has none yet.</summary>
    private static readonly Dictionary<SceneName, ItemName> bestPieces = new()
    {
        [SceneName.CaveEntrance2] = Weapons_BayonetKnife,
        [SceneName.LevelRocksMedium] = Clothes_BloodthirstyBoots,
        [SceneName.Far_Caves] = Weapons_HuntingCrossbow,
        [SceneName.Singing_Caves] = Clothes_CarnifexMask,
        [SceneName.Abandoned_mine] = Weapons_ElectricTomahawk,
        [SceneName.GRA_Outposts] = Clothes_MoraleOfficerCoat,
        [SceneName.Hospital] = Clothes_LaughingGasMask,
        [PortLull.Id] = Clothes_ComedianFieldCoat,
        [SceneName.Military_bunker] = Clothes_ShootingBoots,
        [SceneName.Abandoned_Crocodile_Nursery] = Clothes_NotSoiledNotOncePants,
        [SceneName.Stone_Quarry] = Clothes_HolyRollerBreeches,
        [SceneName.Wasteland] = Clothes_HatoftheRighteous,
    };

    /// <summary>For one who knows them all, it is a suitcase like others.</summary>
    public static SceneObject Case(Site site, SceneName scene, float x, float z, float turn = 180)
    {
        var suitcase = site.Container(Containers.Suitcase, x, z, "Plans", turn);
        // ToArray settles the contents here, once, when the case is put down; a plan learned later
        // doesn't change this list.
        var contents = Contents(scene).Select(static thing => (thing, 1u)).ToArray();
        // At Handbag Farm there are two things for a newcomer, and none once the plan is known and
        // the piece is owned. Then the suitcase stays as Container made it.
        return contents.Length == 0 ? suitcase : suitcase.Holding(contents);
    }

    /// <summary>A plan that he knows already would only fill his bag.</summary>
    private static IEnumerable<ItemName> Contents(SceneName scene)
    {
        // The indexer throws for a scene without an entry, so a place needs one before it calls
        // Case. An item that is no ConsumableInventoryItem passes the test as well.
        var plans = cases[scene].Plans.Where(static plan => ItemManager.database[plan] is not ConsumableInventoryItem { IsKnownPlan: true });
        // Some scenes have no best piece, hence TryGetValue. Where there is one and it isn't
        // owned, it comes before the plans.
        return bestPieces.TryGetValue(scene, out var piece) && !BestFinds.IsOwned(piece) ? plans.Prepend(piece) : plans;
    }

    /// <summary>
    /// One supply to a plan, not to a case: LevelRocksMedium gives two, both at level 8. A place
    /// whose entry has no name key gets a term made from its scene name.
    /// </summary>
    public override IEnumerable<Supply> Supplies() =>
        from place in cases
        from plan in place.Value.Plans
        let entry = Atlas.Entry(place.Key)
        select new Supply(plan, place.Value.Level, "TipsPartsFind/FoundAt",
            entry.nameKey == LocationNameKey.None ? "Destinations_Name/" + place.Key : entry.NameTerm);
}
