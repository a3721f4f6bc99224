namespace Tavrel.Game.Core;

/// <summary>A field of the game that keeps a record of its own.</summary>
public interface IModuleSaver
{
    void Save();
    bool Load();
}

/// <summary>The savers of the running game. Each is set by the field that it belongs to; where there is none, nothing is saved.</summary>
public static class GameSaver
{
    private static readonly PerRun<IModuleSaver?> location = new(() => null), dailyReward = new(() => null), raiderEvent = new(() => null),
        store = new(() => null);

    public static IModuleSaver? locationSaver { get => location.Value; set => location.Value = value; }
    public static IModuleSaver? dailyRewardSaver { get => dailyReward.Value; set => dailyReward.Value = value; }
    public static IModuleSaver? raiderEventSaver { get => raiderEvent.Value; set => raiderEvent.Value = value; }
    public static IModuleSaver? storeSaver { get => store.Value; set => store.Value = value; }
}
