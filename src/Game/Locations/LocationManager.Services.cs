using Tavrel.Game.Core;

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

    /// <summary>A prisoner on his way in finds the prison as new.</summary>
    private static void RenewPrison()
    {
        if (!PlayerPrefsX.GetBool("PrisonEventActive") || !PlayerPrefsExtend.HasKey("NeedClearPrisonLocationSave")) return;
        if (GameManager.GetNextSceneName() != SceneName.Prison) return;
        PlayerPrefsExtend.DeleteKey("BuildingNumberPrison");
        LocationSaver.ClearSave(SceneName.Prison);
        PlayerPrefsExtend.DeleteKey("NeedClearPrisonLocationSave");
    }
}
