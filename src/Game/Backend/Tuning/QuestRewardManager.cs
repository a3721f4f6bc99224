namespace Tavrel.Game.Backend;

/// <summary>Makes quests, tasks and the season pay more or less gold, without a new version of the game.</summary>
public static class QuestRewardManager
{
    public const float MIN_MULTIPLIER = 0.5f, MAX_MULTIPLIER = 3;

    private static readonly PerRun<float> multiplier = new(() => 1);

    public static float goldMultiplier
    {
        get => multiplier.Value;
        set => multiplier.Value = float.IsNaN(value) ? 1 : Math.Clamp(value, MIN_MULTIPLIER, MAX_MULTIPLIER);
    }

    public static int ScaleGoldReward(int baseGold) => (int)MathF.Round(goldMultiplier * baseGold, MidpointRounding.ToEven);
}
