using Kestrin.Holdfast;
using Tavrel.Game.Commerce;
using Tavrel.Game.Core;

namespace Tavrel.Game.LiveOps;

public enum DR_DayCategory { armor, medicine, weapon, food, resource, gold }

public sealed record DR_SettingItem(ItemName idItem, int minCount, int maxCount, int weightChance);

public sealed record DR_SettingDay(DR_DayCategory type, DR_SettingItem[] settingItems);

public struct DR_StackItem
{
    public int idItem, count;
}

public struct DR_DataDay
{
    public DR_StackItem[] rewards;
}

/// <summary>The calendar as it is stored, field by field in this order.</summary>
public sealed class DR_SavedData
{
    /// <summary>How many days' rewards the player has had, which is also the index of the next day.</summary>
    public int countReceivedRewards;

    /// <summary>In seconds of local time since 1970.</summary>
    public long timeLastGaveReward;
    public DR_DataDay[] dataDays = [];
}

/// <summary>One reward for each local day, from a set of twenty. Two whole days without one begin a new set.</summary>
public sealed class DailyRewardModel(DR_SettingDay[] first_RewardsTable, DR_SettingDay[] other_RewardsTable)
{
    public const int LINE_COUNT = 4, CELL_IN_LINE = 5, Days = LINE_COUNT * CELL_IN_LINE;
    private const string keySavingPP = "DailyRewardSaveKey";
    private const int Day = 86400;

    public DR_SavedData savedData { get; private set; } = new();

    public void Initialization()
    {
        savedData = StoredRecord.Read(keySavingPP, Parse) ?? new() { dataDays = GenereteNewSetRewards(first_RewardsTable) };
        savedData.timeLastGaveReward = Math.Min(savedData.timeLastGaveReward, GameManager.CurrentDateLocal);
        if (savedData.countReceivedRewards >= Days || savedData.countReceivedRewards != 0 && GetTimeTillReward() <= -2 * Day) BeginNewSet();
        Save();
    }

    /// <summary>Seconds to the midnight after the last reward; 0 or less when the next can be taken.</summary>
    public long GetTimeTillReward() => savedData.timeLastGaveReward - savedData.timeLastGaveReward % Day + Day - GameManager.CurrentDateLocal;

    public bool WasTakenRewardToday() => GetTimeTillReward() > 0;

    public StoreItem RewardOf(int day) => new((ItemName)savedData.dataDays[day].rewards[0].idItem, savedData.dataDays[day].rewards[0].count);

    /// <summary>Gives today's reward, unless it has been taken.</summary>
    public void GiveReward()
    {
        if (WasTakenRewardToday()) return;
        savedData.timeLastGaveReward = GameManager.CurrentDateLocal;
        var reward = RewardOf(savedData.countReceivedRewards++);
        Rewards.Send(reward.item, reward.number);
        if (savedData.countReceivedRewards >= Days) BeginNewSet();
        Save();
        Store.Commit();
    }

    private static DR_SavedData Parse(string text)
    {
        var data = XMLHelper.Deserialize<DR_SavedData>(text);
        bool isWhole = data is { countReceivedRewards: >= 0, dataDays.Length: Days }
            && Array.TrueForAll(data.dataDays, day => day.rewards is [var first, ..] && Enum.IsDefined((ItemName)first.idItem));
        return isWhole ? data : throw new InvalidDataException("It doesn't hold twenty days with a reward each.");
    }

    private static DR_DataDay[] GenereteNewSetRewards(DR_SettingDay[] settingDays) => [.. settingDays.Select(day =>
    {
        int left = Chance.Range(0, day.settingItems.Sum(setting => setting.weightChance) + 1);
        var drawn = day.settingItems.First(setting => (left -= setting.weightChance) <= 0);
        return new DR_DataDay { rewards = [new() { idItem = (int)drawn.idItem, count = Chance.Range(drawn.minCount, drawn.maxCount + 1) }] };
    })];

    private void BeginNewSet()
    {
        savedData.countReceivedRewards = 0;
        savedData.dataDays = GenereteNewSetRewards(other_RewardsTable);
    }

    private void Save() => PlayerPrefsExtend.SetString(keySavingPP, XMLHelper.Serialize(savedData));
}
