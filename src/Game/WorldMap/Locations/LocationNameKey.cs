/*
 * Names the map's places and their descriptions, and the small scales that sort places. The member
 * names work as data: they are compared with stored strings and joined into translation terms, so
 * renaming one breaks old saves or loses its text.
 */
namespace GlobalMap;

/// <summary>Places as the map knows them. Their names are stored. Some hold letters that only look like Latin ones.</summary>
public enum LocationNameKey
{
    /// <summary>
    /// Marks a place without a key of its own; ReturnKey then gives 1000 plus the scene's number,
    /// so real keys must stay below that range.
    /// </summary>
    None = -1,
    Home,
    Forest,
    Rocks,
    Cave,
    CurveRock,
    RainForests,
    HumanitarianAidEvent,
    /// <summary>
    /// The escape is a Cyrillic letter, so a string typed with a Latin C doesn't match this name.
    /// </summary>
    Drone\u0421rashEvent,
    FallPoint_Event,
    ColdBeach,
    KarstCave,
    SingingCaves,
    SaltyWitch,
    RottenRocks,
    FieldLaboratory,
    RaiderCamp,
    SmugglersCache,
    Alchimist,
    GRA_base,
    ColdBeach_2,
    RebelCamp,
    GRAOutpost,
    GhostTownHospital,
    MilitaryBunker,
    DesolateMine,
    NamelessCave,
    SmugglersCove,
    \u0412ridgeSidePlateau,
    AbandonedMinersVillage,
    AbandonedCrocodileNursery,
    Prison,
    Abandoned_observer_station,
    Station_\u0421ontrol_\u0421entre,
    HospitalTutorial,
    Stone_Quarry,
}

/// <summary>The term of a place's description. Two hold letters that only look like Latin ones.</summary>
public enum LocationDescriptionKey
{
    /// <summary>
    /// DescriptionTerm then falls back to the postcard line of the scene.
    /// </summary>
    None = -1,
    HomeDescription,
    JungleDescription,
    NearPlateauDescription,
    NearCavesDescription,
    CurveRockDescription,
    RainForestsDescription,
    HumanitarianAidDescription,
    Drone\u0421rashDescription,
    FallPoint_description,
    ColdBeach_description,
    KarstCave_description,
    SingingCaves_description,
    SaltyWitch_description,
    RottenRocks_description,
    FieldLaboratory_description,
    /// <summary>
    /// From here the numbers part from LocationNameKey, where 15 is RaiderCamp, so never cast
    /// between the two.
    /// </summary>
    TipOffFromRaiders_description,
    Smuggler_TipOffFromRaiders_description,
    AGR_TipOffFromRaiders_description,
    Agr_RaiderCamp_description,
    Smuggler_RaiderCamp_description,
    RebelCamp_description,
    GRAOutpost_description,
    GhostTownHospital_description,
    MilitaryBunker_description,
    AbandonedMinersVillage_description,
    NamelessCave_description,
    SmugglersCove_description,
    \u0412ridgeSidePlateau_description,
    AbandonedCrocodileNursery_description,
    Prison_description,
    Abandoned_observer_station_description,
    Stone_Quarry_description,
}

public enum DifficultyLevels { None, D1, D2, D3, D4, D5, D6, D7 }

public enum Islands { First, Second }

public enum Biome { Land, Water }
