/*
 * Names the blueprint categories by fixed numbers; a new one needs a number of its own, since
 * renumbering would turn stored records to another category.
 */
namespace Kestrin.Holdfast;

/// <summary>Where the categories stand in the database. The numbers are in stored records.</summary>
public enum BlueprintCategory
{
    Weapons = 0, Clothes = 1, Medicine = 2, Resources = 3, Salvage = 4, Furniture = 5, Building = 6, Mechanism = 7, Repair = 8, Trader = 9,
    Transport = 10, Raider = 11, Found = 12, Bonfire = 13, MeatDryer = 14, SkinDryer = 15, Garden = 16, WaterCollector = 17, Carpentry = 18,
    Stonework = 19, Distiller = 20, Mill = 21, Sewing = 22, FishingNet = 23, Generator = 24, GardenTier2 = 25, GardenTier3 = 26, Juicer = 27,
    Greenhouse = 28, Furnace = 29, BlastFurnace = 30, MedicalTable = 31, ConcreteMixer = 32, WaterCollectorTier2 = 33, CarpetWeavingMachine = 34,
    /// <summary>
    /// 37 and 41 are skipped, so number and position part here: GeneratorTier2 is 38 but stands at
    /// index 37.
    /// </summary>
    HomeFurniture = 35, WaterCollectorTier3 = 36, GeneratorTier2 = 38, FishingSpider = 39, Watermill = 40, GeneratorTier3 = 42,
    Adventurer = 43,
}
