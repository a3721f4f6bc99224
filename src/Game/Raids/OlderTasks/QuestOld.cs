/*
 * Keeps one list of tasks, errands first and the raider's after them, and moves each errand from
 * offer to reward. GenerateQuest picks an errand, AgreeQuest starts it, CheckItems notices its
 * item in the bag, and QuestFinish trades that item for caps. Messages from the quest bus drive
 * the checks, and arriving at a place expires old errands and hides wanted items there. A task's
 * position in the list must equal its Index, since the stored current errand and the chain are
 * looked up by position.
 */
using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Interaction;
using Tavrel.Inventory;

namespace Tavrel.Game.Raids;

/// <summary>Tasks that are no quests of the journal: the errands that Jill gives over the radio, and those of the raider at home.</summary>
public sealed partial class QuestOld : Component, IQuestListener
{
    public const int questDayes = 7;

    /// <summary>The caps that Jill pays.</summary>
    public const int Prize = 25;

    /// <summary>A message: the number of running tasks may have changed.</summary>
    public const string CountChanged = "OlderTasksCountChanged";

    private const string ActiveKey = "QuestActive", CurrentKey = "QuestCurrentIndex", PreviousKey = "QuestPreviousIndex", LimitKey = "QuestLimit";

    private static readonly InstanceHolder<QuestOld> only = new();

    private List<OlderTask>? tasks;

    public static QuestOld? Instance => only.Value;

    /// <summary>Made when it is first wanted.</summary>
    public List<OlderTask> taskList => tasks ??= IsInUse ? GetQuestList() : CreateQuestList();

    /// <summary>What the list shows.</summary>
    public IEnumerable<OlderTask> Listed =>
        IsInUse ? taskList.Where(task => task.IsRunning || task is { IsRaiders: true, status: QuestStatus.Success }) : [];

    public int NumberQuests => Listed.Count(task => task.IsRunning);

    private static bool IsInUse => PlayerPrefsX.GetBool(ActiveKey);
    private IEnumerable<OlderTask> Errands => taskList.Take(OlderTaskTables.Errands);

    /// <summary>The errand in hand, or else a new one, in a place that there is a way to.</summary>
    public OlderTask GenerateQuest()
    {
        // The default of -1 matches no position, so without a stored errand this falls through to
        // a draw. Once the tasks are in use, an offer that was turned down comes back here until
        // it is accepted.
        if (IsInUse && taskList.ElementAtOrDefault(PlayerPrefsExtend.GetInt(CurrentKey, -1)) is { } current) return current;
        if (!Errands.Any(IsOpen)) tasks = CreateQuestList();
        var open = Errands.Where(IsOpen).ToList();
        var previous = Errands.ElementAtOrDefault(PlayerPrefsExtend.GetInt(PreviousKey)) ?? taskList[1];
        // With five or more open errands, those wanting the same item as the last one handed in
        // are left out, unless that leaves none. After errand 5, for example, errand 6 is passed
        // over because both ask for Resources_TitaniumButt.
        var drawn = Chance.Of(open.Count >= 5 && open.FindAll(task => task.item != previous.item) is { Count: > 0 } others ? others : open);
        PlayerPrefsExtend.SetInt(CurrentKey, drawn.Index);
        return drawn;

        static bool IsOpen(OlderTask task) => task.status == QuestStatus.In && task.location!.Exists;
    }

    public void OpenTaskWnd()
    {
        if (GenerateQuest() is { IsRunning: false } task) QuestTask.Open(task);
        else OpenListWnd();
    }

    public void OpenListWnd(bool withRaider = false) => QuestList.Open(withRaider);

    public void UpdateCounter() => QuestBus.Send(this, CountChanged);

    public void AgreeQuest(OlderTask task)
    {
        // Must come before CheckItems, which does nothing until this flag is set. The check then
        // finds an item that was in the bag before the errand was accepted.
        PlayerPrefsX.SetBool(ActiveKey, true);
        task.status = QuestStatus.Agree;
        task.Deadline = TrustedClock.UtcNow.AddDays(questDayes);
        CheckItems();
        UpdateCounter();
    }

    /// <summary>An accepted errand is found as soon as its item is in the bag, from wherever.</summary>
    public void CheckItems()
    {
        if (!IsInUse) return;
        foreach (var task in Errands.Where(task => task.status == QuestStatus.Agree && InventoryManager.GetItemCount(task.Item!.ID) > 0))
        {
            task.status = QuestStatus.TakeItem;
            // Finding is enough to open the next errand, without handing over: errand 14 opens
            // both 15 and 16. Only an errand that is still Out changes, so one already accepted or
            // finished keeps its status.
            foreach (var (first, second) in OlderTaskTables.chain)
                if (first == task.Index && taskList[second].status == QuestStatus.Out) taskList[second].status = QuestStatus.In;
        }
    }

    public static bool CanHandOver(OlderTask errand) =>
        errand.status == QuestStatus.TakeItem && GameManager.GetActiveSceneName() == SceneName.Adventurer
        && InventoryManager.GetItemCount(errand.Item!.ID) > 0;

    /// <summary>Hands the item over on Jill's boat.</summary>
    public void QuestFinish(OlderTask errand)
    {
        if (!CanHandOver(errand)) return;
        InventoryManager.RemoveItem(errand.Item!.ID, 1);
        GameManager.Instance!.Cap += Prize;
        errand.status = QuestStatus.Success;
        PlayerPrefsExtend.SetInt(PreviousKey, errand.Index);
        // Frees the place of the current errand, so that GenerateQuest draws a new one.
        PlayerPrefsExtend.SetInt(CurrentKey, -1);
        PlayerPrefsExtend.SetInt(LimitKey, PlayerPrefsExtend.GetInt(LimitKey) + 1);
        // The raider may have asked for two finished errands; each one handed in counts as one.
        Advance(task => task.type == QuestType.CompleteQuestAdventurer, 1);
        UpdateCounter();
    }

    /// <summary>A hero who has died with the item gives the errand back.</summary>
    public void QuestDelete()
    {
        if (!IsInUse) return;
        foreach (var task in Errands.Where(task => task.status == QuestStatus.TakeItem)) GiveBack(task);
    }

    public void Heard(QuestMessage message)
    {
        if (!IsInUse) return;
        if (message.Name == "LocationManagerLoaded") StartRoutine(Arrive());
        else if (message.Name == "Craft" && Enum.TryParse(message.Parameter, out ItemName made))
            Advance(task => task.type == QuestType.Craft && task.item!.index == (int)made, message.Value as int? ?? 1);
        else CheckItems();
    }

    protected override void Created()
    {
        // A second instance fails to claim the holder and never listens, so crafts aren't counted
        // twice.
        if (!only.Claim(this)) return;
        foreach (string message in (string[])["LocationManagerLoaded", "Craft", "GetResource", "SaveInventory"]) QuestBus.Listen(this, message);
    }

    protected override void Destroyed() => QuestBus.Leave(this);

    private void GiveBack(OlderTask errand)
    {
        errand.Reopen();
        PlayerPrefsExtend.SetInt(CurrentKey, -1);
        UpdateCounter();
    }

    /// <summary>After a frame the place's containers have filled themselves.</summary>
    private IEnumerator<Wait> Arrive()
    {
        yield return Wait.Frame;
        yield return Wait.Frame;
        // The order matters: expired errands go first and then those whose item is already in the
        // bag, so that neither gets an item placed below.
        foreach (var task in Errands.Where(task => task.IsRunning && task.Deadline < TrustedClock.UtcNow)) GiveBack(task);
        CheckItems();
        foreach (var task in Errands.Where(task => task.status == QuestStatus.Agree && task.location!.IsHere)) AddQuestItemInBox(task.item!.index);
    }

    private static void AddQuestItemInBox(int item)
    {
        var containers = World.FindAll<ContainerObject>().FindAll(container => container is not (MonsterLootObject or PasswordContainerObject));
        // An item still lying in one of these containers is enough, so repeated visits don't pile
        // up copies.
        if (containers.Exists(container => container.boxTrigger!.ExistItem(item))) return;
        var filled = containers.FindAll(container => container.CanInteract && !container.boxTrigger!.IsEmpty
            && AdventurerQuestsItemsSpawner.IsInTheOpen(new(container.boxTrigger, null)));
        // Without a suitable container nothing is placed, and the next arrival tries again.
        if (filled.Count == 0) return;
        var chosen = Chance.Of(filled);
        chosen.boxTrigger!.AddItem(item, 1);
        chosen.Save();
    }

    private static List<OlderTask> CreateQuestList()
    {
        List<OlderTask> errands = [.. Enumerable.Range(0, OlderTaskTables.Errands).Select(OlderTaskTables.Errand)];
        foreach (var task in errands)
        {
            // The second errand of each pair starts closed, which leaves 11 of the 20 open at
            // first.
            task.status = Array.Exists(OlderTaskTables.chain, pair => pair.Second == task.Index) ? QuestStatus.Out : QuestStatus.In;
            // Stores the errands with their drawn content, which GetQuestList needs later; the
            // raider's tasks come straight from their table.
            task.Save();
        }
        return [.. errands, .. OlderTaskTables.RaiderTasks()];
    }

    /// <summary>A stored place or item that the tables don't know is drawn anew.</summary>
    private static List<OlderTask> GetQuestList()
    {
        // Each errand is first drawn afresh, and stored values then replace the draw where they
        // match an entry.
        List<OlderTask> errands = [.. Enumerable.Range(0, OlderTaskTables.Errands).Select(OlderTaskTables.Errand)];
        foreach (var task in errands)
        {
            task.location = Array.Find(OlderTaskTables.locations, place => place.title == PlayerPrefsExtend.GetString("QuestLocation_" + task.Index)
                && place.scene == PlayerPrefsExtend.GetString("QuestScene_" + task.Index)) ?? task.location;
            task.item = Array.Find(OlderTaskTables.items, thing => thing.index == PlayerPrefsExtend.GetInt("QuestItem_" + task.Index)) ?? task.item;
        }
        return [.. errands, .. OlderTaskTables.RaiderTasks()];
    }
}
