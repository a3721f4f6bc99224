/*
 * Plain records for the things in a raid; each inherits number, template, quest and place from
 * PlacedData and adds only its own state.
 */
using Tavrel.Game.Core;

namespace Tavrel.Game.Locations;

/// <summary>What is remembered of places that are robbed.</summary>
public class RaidEmptyObject_DataSO : PlacedData;

public sealed class RaidBuildingObject_DataSO : RaidEmptyObject_DataSO
{
    public bool isBroken;
    /// <summary>
    /// Empty rather than null, so a new record can be read without a null check.
    /// </summary>
    public int[] roofNumbers = [];
    public int bigBoxNumber;
}

public sealed class RaidBuildingRoofObject_DataSO : RaidEmptyObject_DataSO
{
    public string roofData = "";
}

public sealed class RaidEnemiesSpawner_DataSO : RaidEmptyObject_DataSO
{
    /// <summary>Who is still to come.</summary>
    public List<string> enemiesQueue = [];
}

/// <summary>
/// Keeps the counters beside the inherited place.
/// </summary>
public sealed class RaidNoiseController_DataSO : RaidEmptyObject_DataSO
{
    public int noise, countActivatedWaves;
}

public sealed class RaidBenchObject_DataSO : RaidEmptyObject_DataSO
{
    public bool isBroken;
    public List<SaveItem> itemsList = [];
    public bool isChecked;
}
