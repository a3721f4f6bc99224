using Kestrin.Holdfast;
using Tavrel.Game.Characters;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Interface;

namespace Tavrel.Game.LiveOps;

/// <summary>Holds tasks, shows the active ones what happens in the game, and draws new daily ones after local midnight.</summary>
public abstract class TaskOwner : Component, IQuestListener
{
    private const float timerDef = 5;
    private PlayerMainCharacterController? hero;
    private float timer;
    private bool hasBagChanged;

    /// <summary>Something that a window shows of it has changed.</summary>
    public event Action? Changed;

    public List<BaseGameTask> TaskList { get; } = [];

    /// <summary>The last moment of the day whose tasks these are.</summary>
    public DateTime dateEndDailyTasks { get; private set; }

    protected abstract bool IsBattlePass { get; }
    protected abstract string DateKey { get; }
    private static Tier HeroTier => (Tier)Math.Min((int)GameManager.Instance!.Tier, (int)Tier.T5);

    public abstract void TaskUpdateState(BaseGameTask task, int amount);

    public abstract void Save();

    public void Heard(QuestMessage message) => Report(task => task.Count(message));

    public void RefreshDailyTasks()
    {
        DrawDailyTasks();
        dateEndDailyTasks = LiveOpsConfig.Now.Date.AddDays(1).AddTicks(-1);
        UtilityDateTime.SetDateTimeToPrefs(DateKey, dateEndDailyTasks);
        Save();
    }

    /// <summary>With the template's highest row that isn't above the hero's tier.</summary>
    public virtual BaseGameTask? AddTask(BaseTaskTemplate template) =>
        Restore(template, template.tierAmountsList.Where(row => row.tier <= HeroTier).MaxBy(row => row.tier)?.tier, GameTaskState.Active, 0);

    protected abstract void DrawDailyTasks();

    /// <summary>Adds a task each of so many different kinds.</summary>
    protected void ChoiseTasks(IReadOnlyList<BaseTaskTemplate> templates, int countTask)
    {
        List<TaskType> kinds = [.. templates.Where(IsOpen).Select(template => template.taskType).Distinct()];
        Chance.Shuffle(kinds);
        foreach (var kind in kinds.Take(countTask)) AddOneOf(templates.Where(template => template.taskType == kind));
    }

    /// <summary>Adds one of the templates that have a row for exactly the hero's tier and are not in the list yet.</summary>
    protected BaseGameTask? AddOneOf(IEnumerable<BaseTaskTemplate> templates) =>
        templates.Where(IsOpen).ToArray() is { Length: > 0 } candidates ? AddTask(Chance.Of(candidates)) : null;

    /// <summary>Nothing is added when the template, its row or its kind no longer exists.</summary>
    protected BaseGameTask? Restore(BaseTaskTemplate? template, Tier? tier, GameTaskState state, int amountCurrent)
    {
        if (tier is null || template?.RowOf(tier.Value) is not { } row || DailyTaskFactory.Get(template.taskType) is not { } task) return null;
        task.InitVariable(template, row, IsBattlePass, state);
        task.amountCurrent = amountCurrent;
        if (InventoryManager.wasInventoryLoaded) task.CountCarried();
        TaskList.Add(task);
        return task;
    }

    /// <returns>Whether this has completed it.</returns>
    protected static bool Advance(BaseGameTask task, int amount)
    {
        task.amountCurrent = Math.Clamp(task.amountCurrent + amount, 0, task.amountNeed);
        if (task.amountCurrent < task.amountNeed) return false;
        task.state = GameTaskState.Completed;
        return true;
    }

    /// <summary>A newcomer has not heard of such tasks yet.</summary>
    protected static void Tell(string term, BaseGameTask task)
    {
        if (!GameManager.Instance!.IsNewcomer) Status.Instance?.AddQuestMessage(Translations.Fill(Translations.Format(term), ("task", task.Title)));
    }

    protected void NotifyChanged() => Changed.Call(this);

    protected void LoadDay() => dateEndDailyTasks = UtilityDateTime.GetDateTimeFromPrefs(DateKey);

    /// <summary>A day that ends far ahead was drawn under a wrong clock, and is over as well.</summary>
    protected virtual void CheckDay()
    {
        if (dateEndDailyTasks < LiveOpsConfig.Now || dateEndDailyTasks > LiveOpsConfig.Now.AddDays(2)) RefreshDailyTasks();
    }

    protected override void Started()
    {
        foreach (string message in DailyTaskFactory.Messages) QuestBus.Listen(this, message);
        StartRoutine(FollowBag());
    }

    protected override void Frame()
    {
        if (hero != PlayerMainCharacterController.Instance) Follow(PlayerMainCharacterController.Instance);
        if (hasBagChanged) Report(task => task.CountCarried());
        hasBagChanged = false;
        if ((timer -= GameTime.RealDelta) >= 0) return;
        timer = timerDef;
        CheckDay();
    }

    private bool IsOpen(BaseTaskTemplate template) => template.RowOf(HeroTier) != null && !TaskList.Exists(task => task.id == template.id);

    private void Follow(PlayerMainCharacterController? newcomer)
    {
        hero?.OnDamageDealtActual -= OnHit;
        hero = newcomer;
        hero?.OnDamageDealtActual += OnHit;
    }

    private IEnumerator<Wait> FollowBag()
    {
        yield return Wait.Until(() => InventoryManager.wasInventoryLoaded);
        foreach (var bag in InventoryManager.GetLootToCollections().Append(InventoryManager.Pocket).OfType<ItemCollectionBase>())
        {
            bag.Changed += () => hasBagChanged = true;
            bag.OnUsedItem += (_, _, _, _) => hasBagChanged = true;
        }
        hasBagChanged = true;
    }

    private void OnHit(BaseCharacterController target, int damage, InventoryItemBase? weapon, bool isSneaking) =>
        Report(task => task.Count(target, weapon));

    private void Report(Func<BaseGameTask, int> count)
    {
        foreach (var task in TaskList.ToArray())
            if (task.state == GameTaskState.Active && count(task) is not 0 and var amount) TaskUpdateState(task, amount);
    }
}
