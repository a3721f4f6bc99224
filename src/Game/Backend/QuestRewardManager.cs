namespace Tavrel.Game.Backend;

/// <summary>Makes quests pay more or less gold, without a new version of the game.</summary>
public static class QuestRewardManager
{
    private static readonly PerRun<float> multiplier = new(() => 1);

    public static float GoldMultiplier
    {
        get => multiplier.Value;
        set => multiplier.Value = value;
    }

    public static int ScaleGoldReward(int baseGold) => (int)MathF.Round(GoldMultiplier * baseGold, MidpointRounding.ToEven);
}
