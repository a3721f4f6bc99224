using Kestrin.Holdfast;
using Tavrel.Game.Characters;
using Tavrel.Game.Core;

namespace Tavrel.Game.LiveOps;

/// <summary>A task's target and reward for heroes of one tier.</summary>
public sealed record TierAmount(Tier tier, int amount, int amountRewardGold, int amountRewardPoints);

/// <param name="id">Tasks are stored under it: never change one.</param>
public sealed record BaseTaskTemplate(string id, TaskType taskType, TierAmount[] tierAmountsList)
{
    public SceneName sceneName { get; init; }
    public ItemName itemName { get; init; }
    public Classification[] classification { get; init; } = [];

    /// <summary>The term for those who are to be laid to rest, in place of their classes.</summary>
    public string nameLocalizationKey { get; init; } = "";

    /// <summary>The picture of a task that is about no item.</summary>
    public string iconResourcePath { get; init; } = "";
    public bool isPremium { get; init; }
    public bool isDailyTask { get; init; }

    public TierAmount? RowOf(Tier tier) => Array.Find(tierAmountsList, row => row.tier == tier);
}

/// <summary>A counted goal. Its owner shows it everything that happens; each kind says how much of that counts.</summary>
public abstract class BaseGameTask
{
    public int amountCurrent;
    public GameTaskState state;
    public bool isPremium;

    public BaseTaskTemplate Template { get; private set; } = null!;
    public Tier tier { get; private set; }
    public int amountNeed { get; private set; }

    /// <summary>Gold for a daily task, points for one of the season.</summary>
    public int rewardPoints { get; private set; }
    public string id => Template.id;
    public TaskType taskType => Template.taskType;
    public bool isDailyTask => Template.isDailyTask;

    /// <summary>The key of its picture, and the name that stands in its title.</summary>
    public virtual string Icon => Template.iconResourcePath;
    public virtual string taskNameParam => "";

    /// <summary>What is to be done: "Gather 20: Log".</summary>
    public string Title =>
        Translations.Fill(Translations.Format($"BattlePass/Type_{taskType}_header"), ("name", taskNameParam.Trim()), ("amount", amountNeed));

    public void InitVariable(BaseTaskTemplate taskTemplate, TierAmount row, bool isBattlePassTask, GameTaskState stateTask)
    {
        Template = taskTemplate;
        tier = row.tier;
        amountNeed = row.amount;
        rewardPoints = isBattlePassTask ? row.amountRewardPoints : row.amountRewardGold;
        state = stateTask;
        isPremium = taskTemplate.isPremium;
    }

    public virtual int Count(QuestMessage message) => 0;

    /// <summary>The hero has hit somebody.</summary>
    public virtual int Count(BaseCharacterController target, InventoryItemBase? weapon) => 0;

    /// <summary>The bag has changed.</summary>
    public virtual int CountCarried() => 0;
}
