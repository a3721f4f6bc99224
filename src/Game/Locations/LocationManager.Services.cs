using Tavrel.Game.Core;
using Tavrel.Game.Raids;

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

    /// <summary>These decide on the hero's way in whether they are as he left them.</summary>
    private static void RenewRaidedPlace(SceneName next)
    {
        RenewPrison(next);
        NeighborLocation.Choose(next);
        AbandonedBuildingManagerBehaviour.Renew(next);
    }

    /// <summary>A prisoner on his way in finds the prison as new.</summary>
    private static void RenewPrison(SceneName next)
    {
        if (!PlayerPrefsX.GetBool("PrisonEventActive") || !PlayerPrefsExtend.HasKey("NeedClearPrisonLocationSave")) return;
        if (next != SceneName.Prison) return;
        PlayerPrefsExtend.DeleteKey("BuildingNumberPrison");
        LocationSaver.ClearSave(SceneName.Prison);
        PlayerPrefsExtend.DeleteKey("NeedClearPrisonLocationSave");
    }
}
