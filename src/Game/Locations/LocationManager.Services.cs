using Tavrel.Game.Core;
using Tavrel.Game.Items;

namespace Tavrel.Game.Locations;

/// <summary>What places ask of fields that take part in a change of scenes.</summary>
public sealed partial class LocationManager
{
    private static readonly PerRun<Func<IEnumerable<string>>> activeQuests = new(() => () => []);

    /// <summary>The quests that the hero is on, in the order of his journal.</summary>
    public static Func<IEnumerable<string>> ActiveQuests
    {
        get => activeQuests.Value;
        set => activeQuests.Value = value;
    }

    /// <summary>Whoever leaves the prison leaves it clean, and takes nothing along.</summary>
    private static void LeavePrison()
    {
        if (!PlayerPrefsX.GetBool("PrisonEventActive") || !PlayerPrefsExtend.HasKey("NeedClearPrisonLocationSave")) return;
        PlayerPrefsExtend.DeleteKey("BuildingNumberPrison");
        LocationSaver.ClearSave(SceneName.Prison);
        PlayerPrefsExtend.DeleteKey("NeedClearPrisonLocationSave");
        Belongings.LoseAll();
    }
}
