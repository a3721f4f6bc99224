namespace GlobalMap;

/// <summary>Places as the map knows them. Their names are stored. Some hold letters that only look like Latin ones.</summary>
public enum LocationNameKey
{
    None = -1,
    Home,
    Forest,
    Rocks,
    Cave,
    CurveRock,
    RainForests,
    HumanitarianAidEvent,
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

public enum DifficultyLevels { None, D1, D2, D3, D4, D5, D6, D7 }
