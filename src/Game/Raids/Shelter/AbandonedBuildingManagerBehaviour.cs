using Kestrin.Holdfast;
using Neighbor;
using Tavrel.Game.Core;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Raids;

/// <summary>
/// The root of the abandoned building. It is stocked, and looted when that has lasted long enough, and so on; between two visits
/// that lie closer together it stays as it was left. Walls stay broken for longer than the yard, so the building has a record of its own.
/// </summary>
public sealed class AbandonedBuildingManagerBehaviour : Component
{
    public enum BuildingStates { NotDestroyed, Destroyed }

    public const string SAVE_KEY = "AbandonedBuilding_Save", StateKey = "AbandonedBuildingCurrentState", TimeKey = "AbandonedBuildingTime",
        Files = "AbandonedBuilding/Building";

    public const int UPDATE_TIME_AFTER_DESTRUCTION = 21600, UPDATE_TIME_BEFORE_DESTRUCTION_SIX_HOURS = 21600,
        UPDATE_TIME_BEFORE_DESTRUCTION_TWELVE_HOURS = 43200;

    private const int LastLevelOfSixHours = 17;

    /// <summary>The numbers of the walls that are down after it was looted.</summary>
    public static readonly int[] WreckedWalls = [34, 26, 32, 13, 2, 3];

    private static readonly InstanceHolder<AbandonedBuildingManagerBehaviour> only = new();

    public int BuildingNumber;
    public RaidFactions Faction = RaidFactions.Smuggler;

    public static AbandonedBuildingManagerBehaviour? Instance => only.Value;

    /// <summary>As it will be found, or was found, on this visit.</summary>
    public static BuildingStates CurrentState
    {
        get
        {
            var stored = (BuildingStates)PlayerPrefsExtend.GetInt(StateKey, (int)BuildingStates.Destroyed);
            if (!IsDue) return stored;
            return stored == BuildingStates.Destroyed ? BuildingStates.NotDestroyed : BuildingStates.Destroyed;
        }
    }

    private static bool IsDue => GameManager.CurrentDate >= PlayerPrefsX.GetLong(TimeKey);

    private AbandonedBuildingBuilderBehaviour Builder => Object.Need<AbandonedBuildingBuilderBehaviour>();

    /// <summary>The yard around it begins anew with each turn.</summary>
    internal static void Renew(SceneName next)
    {
        if (next == SceneName.TheLastShelter && IsDue) LocationSaver.ClearSave(next);
    }

    public void SetSave(int number, string data)
    {
        var record = Read() ?? new() { saves = [.. Enumerable.Repeat("", Builder.Parts.Count)] };
        if (number < record.saves.Count) record.saves[number] = data;
        PlayerPrefsExtend.SetString(SAVE_KEY, JsonHelper.WriteRecord(record));
    }

    public static string GetSave(int number) => Read()?.saves.ElementAtOrDefault(number) ?? "";

    public static void ClearSave() => PlayerPrefsExtend.DeleteKey(SAVE_KEY);

    protected override void Created()
    {
        if (!only.Claim(this)) Log.Error("AbandonedBuildingManagerBehaviour must be singletion");
    }

    protected override void Started()
    {
        Log.Detail($"Тир игрока: {GameManager.Instance?.Tier} Текущая фракция: {Faction}");
        Builder.BuildLocation(NeighborLocationFileHelper.GetLocationFile(Files, BuildingNumber, 0), Faction);
        if (!IsDue) Restore<RaidEmptyObject>();
        else if (CurrentState == BuildingStates.NotDestroyed) Restock();
        else Wreck();
        NavQuery.Refresh();
    }

    private static AbandonedBuildingSave? Read() => StoredRecord.Read(SAVE_KEY, JsonHelper.ReadRecord<AbandonedBuildingSave>);

    private static void Turn(BuildingStates state, int seconds)
    {
        PlayerPrefsExtend.SetInt(StateKey, (int)state);
        PlayerPrefsX.SetLong(TimeKey, GameManager.CurrentDate + seconds);
    }

    private void Restore<T>() where T : RaidEmptyObject
    {
        foreach (var (number, part) in Builder.Parts.Index())
            if (part.Get<T>() is { } own && GetSave(number) is { Length: > 0 } data) own.Recall(data);
    }

    /// <summary>The builder has just filled it.</summary>
    private void Restock()
    {
        Turn(BuildingStates.NotDestroyed, UPDATE_TIME_AFTER_DESTRUCTION);
        ClearSave();
        foreach (var bench in Benches) bench.Save();
    }

    /// <summary>Walls that the hero had broken stay so.</summary>
    private void Wreck()
    {
        Restore<RaidBuildingObject>();
        bool isLong = GameManager.Instance?.LVL > LastLevelOfSixHours;
        Turn(BuildingStates.Destroyed, isLong ? UPDATE_TIME_BEFORE_DESTRUCTION_TWELVE_HOURS : UPDATE_TIME_BEFORE_DESTRUCTION_SIX_HOURS);
        foreach (var bench in Benches)
        {
            bench.ClearLoot();
            bench.Wreck();
        }
        foreach (int number in WreckedWalls)
            if (Builder.Parts.ElementAtOrDefault(number)?.Get<RaidBuildingObject>() is { } wall) wall.Wreck();
            else Log.Error($"Part {number} of the abandoned building is no wall");
    }

    private IEnumerable<RaidBenchObject> Benches => Builder.Parts.Select(part => part.Get<RaidBenchObject>()).OfType<RaidBenchObject>();

    private sealed class AbandonedBuildingSave
    {
        /// <summary>The states of its parts by their numbers; empty for one that is as it was built.</summary>
        public List<string> saves = [];
    }
}
