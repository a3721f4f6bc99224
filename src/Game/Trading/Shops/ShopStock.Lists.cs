/*
 * Holds the id lists that steer the drawing of stock. The public lists by kind are the pools from
 * which FillCreditShop draws, after leaving out what has no credit price, and barFoodID is the
 * pool of GenerateBarMenu. The private lists do not decide what is offered: AddItemInShop looks an
 * id up in them to settle wear and, where the amount is left open, the lot size. An id in neither
 * the singles nor the fives, such as Resources_TitanBar in the credit shop, gets a random amount.
 * The cap shop's goods come from the item database instead, by price and category.
 */
using Kestrin.Holdfast;
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Inventory;

/// <summary>What the shops choose from.</summary>
public static partial class ShopStock
{
    /// <summary>What the credit shop keeps in its last slot after each of the alchemist's quests.</summary>
    public static readonly int[] AlchemyItems = Ids(
        Heal_PainkillerSyringe, Resources_SensorMetalCollar, Resources_FlaskofDubiousLiquid, Resources_TemperedGlassBottle, Resources_DevilsBrew);

    /// <summary>What the credit shop sells, by kind.</summary>
    public static readonly int[]
        weaponID = Ids(
            Weapons_Galil, Weapons_HuntingCrossbow, Weapons_TitaniumGun, Weapons_LargecaliberRifle, Weapons_MP5Machine, Weapons_LastJudgment,
            Weapons_TitaniumSword, Weapons_EsculapianPistol, Weapons_ScarabGun, Weapons_Dagon, Weapons_Pistol, Weapons_Revolver, Weapons_AK74,
            Weapons_SpecialForcesPistol, Weapons_PoliceShotgun, Weapons_HybridMachine, Weapons_SpecialForcesShotgun, Weapons_AssaultRifle,
            Weapons_LightMachineGun),
        buildingID = Ids(Furniture_UniversalAssemblyTable, Furniture_LeadArmchair, Furniture_WeaponModificationTable, Furniture_Refrigerator),
        axesID = Ids(Weapons_Copperax, Weapons_Copperpickaxe, Weapons_Steelax, Weapons_Steelpickaxe),
        resourcesID = Ids(
            Resources_SteelBar, Resources_SteelPlate, Resources_AluminiumSheet, Resources_TitanBar, Resources_TitanPlate, Resources_TitaniumOre,
            Resources_EnginePart, Resources_ATVGasTank, Resources_BasicBaseArmor, Resources_ReinforcedArmorBase, Resources_SteelArmorBase,
            Resources_CarBattery, Resources_ElectricMotor, Resources_ATVEngine),
        craftResourcesID = Ids(
            Resources_SteelWeaponParts, Resources_TitaniumWeaponParts, Resources_SteelGunlock, Resources_TitaniumGunlock, Resources_SteelButt,
            Resources_TitaniumButt, Resources_BasicMeleeWeaponBase, Resources_ReinforcedMeleeWeaponBase, Resources_SteelMeleeWeaponBase),
        repareID = Ids(Resources_ArmorRepairKit, Resources_WeaponRepairKit);

    /// <summary>The dishes of the bar.</summary>
    public static readonly int[] barFoodID = Ids(
        Food_Jerky, Food_MeatSteak, Food_WaterBottle, Food_SodaBottle, Food_CannedFish, Food_CookedSweetPotato, Food_OrangeJuice, Food_Beer,
        Food_FriedEggs, Food_Soup, Food_Sandwich, Food_CookedFish, Food_PineappleJuice, Food_Cornbread, Food_RumBottle, Food_Noodles,
        Food_PeachJam, Food_Chocolate, Food_CannedMeat, Food_Cocoa, Food_CrocodileStew, Food_CookedMeat, Food_Stockfish);

    /// <summary>What the cap shop sells only new.</summary>
    private static readonly int[] neverWorn = Ids(Weapons_FlareGun, Weapons_HarpoonGun, Weapons_NailGun);

    /// <summary>What the cap shop sells by the five.</summary>
    private static readonly int[] capFives = Ids(
        Resources_IronOre, Resources_CopperOre, Resources_Clay, Resources_Nails, Resources_Cloth, Resources_Thread, Resources_RawHide,
        Resources_CrocodileLeather, Resources_Leather, Resources_CopperBar, Resources_Bolts, Resources_Bearing, Resources_Glass,
        Resources_Spring, Resources_ScrapMetal, Resources_IronBar, Resources_SteelBar, Resources_IronPlate, Resources_SteelPlate,
        Resources_AluminiumSheet);

    /// <summary>What the cap shop sells one at a time.</summary>
    private static readonly int[] capSingles = Ids(
        Resources_EnginePart, Resources_ATVGasTank, Resources_MetalBarrel, Resources_ATVWheel, Resources_ATVEngine, Resources_WeaponParts,
        Resources_RustyWeaponParts, Resources_SteelWeaponParts, Resources_TitaniumWeaponParts, Resources_Gunlock, Resources_RustyGunlock,
        Resources_SteelGunlock, Resources_TitaniumGunlock, Resources_Butt, Resources_RustyButt, Resources_SteelButt, Resources_TitaniumButt,
        Resources_ArmBarrel, Resources_RustyArmBarrel, Resources_SteelArmBarrel, Resources_TitaniumArmBarrel, Resources_ElectricMotor,
        Resources_CarBattery, Resources_Wrench, Resources_BasicBaseArmor, Resources_ReinforcedArmorBase, Resources_SteelArmorBase,
        Resources_BasicMeleeWeaponBase, Resources_ReinforcedMeleeWeaponBase, Resources_SteelMeleeWeaponBase, Resources_BridgeGirder,
        Resources_BoatHull, Resources_MillWheel, Resources_SpiderWinch, Resources_CargoRack);

    /// <summary>What the credit shop sells by the five.</summary>
    private static readonly int[] creditFives = Ids(Resources_SteelBar, Resources_SteelPlate, Resources_AluminiumSheet);

    /// <summary>What the credit shop sells one at a time.</summary>
    private static readonly int[] creditSingles = Ids(
        Resources_EnginePart, Resources_ATVGasTank, Resources_ATVEngine, Resources_ElectricMotor, Resources_CarBattery, Resources_BasicBaseArmor,
        Resources_ReinforcedArmorBase, Resources_SteelArmorBase);

    /// <summary>
    /// Turns names into the numbers that ShopStock uses as indexes into the item database, so each
    /// enum value must equal its item's position there. Order and length are kept, and AlchemyItems
    /// depends on both: stage 1 takes element 0, Heal_PainkillerSyringe, stage 5 takes element 4,
    /// Resources_DevilsBrew, and the length sets how many quests are looked up. Duplicates are kept
    /// as well. An id entered twice in weaponID would weigh double in the draw, and could be
    /// offered twice, because a draw removes just one of its entries.
    /// </summary>
    private static int[] Ids(params ItemName[] items) => Array.ConvertAll(items, item => (int)item);
}
