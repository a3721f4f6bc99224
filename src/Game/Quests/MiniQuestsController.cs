namespace Tavrel.Game.Quests;

/// <summary>The quests that belong to places.</summary>
public static class MiniQuestsController
{
    private static readonly PerRun<bool> isClearingAsked = new(() => false);

    /// <summary>Asks that they end when the map is next entered, as after a death.</summary>
    public static bool clearLocationQuest
    {
        get => isClearingAsked.Value;
        set => isClearingAsked.Value = value;
    }
}
