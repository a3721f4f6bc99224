/*
 * Runs the raider's tasks from the first order to his departure, with RaiderStatus as the stored
 * stage. GenerateRaidersStartedQuests accepts a set of tasks, and kills, crafts, deliveries or
 * payment then end them one by one through Finish. The last one moves the stage to TasksDone and
 * leads to the proposal of a deal. GetCoordinates and ShareLoot are steps of that deal and are
 * never drawn, as their group is None.
 */
using Kestrin.Holdfast;
using Tavrel.Game.Characters;
using Tavrel.Game.Commerce;
using Tavrel.Game.Core;
using Tavrel.Game.Interface;
using Tavrel.Game.Locations;
using Tavrel.Game.Round;

namespace Tavrel.Game.Raids;

/// <summary>How far the hero has come with the raider who answers the radio.</summary>
public enum RaiderStatus
{
    /// <summary>
    /// The numbers are stored and also compared by size: RaiderVisit shows the raider from Called
    /// up to DealAccepted and treats anything higher as finished business. A new stage needs a
    /// value on the right side of DealAccepted.
    /// </summary>
    None = 0, Called = 10, TasksGiven = 15, TasksDone = 20, DealAccepted = 30, Refused = 40, Shared = 50, Attacked = 60, TasksRejected = 70,
}

/// <summary>The tasks of the raider at home.</summary>
public sealed partial class QuestOld
{
    public const string ClosedKey = "RaiderLocationClose";

    /// <summary>From this reputation on he asks for less.</summary>
    private const int Trusted = 10;

    public static RaiderStatus RaiderStatus
    {
        get => (RaiderStatus)PlayerPrefsExtend.GetInt("RaiderStatus");
        set => PlayerPrefsExtend.SetInt("RaiderStatus", (int)value);
    }

    private IEnumerable<OlderTask> RaiderTasks => taskList.Skip(OlderTaskTables.Errands);

    /// <summary>
    /// Below the trusted reputation he orders five tasks: one red, one yellow and three green. From
    /// 10 on he draws one group with about equal chances and orders one red, two yellow or three
    /// green.
    /// </summary>
    public void GenerateRaidersStartedQuests()
    {
        (QuestGroup Group, int Count)[] orders = GameManager.Instance!.Reputation < Trusted
            ? [(QuestGroup.Red, 1), (QuestGroup.Yellow, 1), (QuestGroup.Green, 3)]
            : [Chance.Unit switch { < 0.33f => (QuestGroup.Red, 1), < 0.66f => (QuestGroup.Yellow, 2), _ => (QuestGroup.Green, 3) }];
        foreach (var (group, count) in orders)
        {
            // A task without a location passes too; only a place that doesn't exist rules one out.
            var candidates = RaiderTasks.Where(task => task.group == group && task.location is not { Exists: false }).ToList();
            for (int given = 0; given < count; given++)
            {
                var task = Store.Choose(candidates, task => task.weight);
                // Taken out so that the same task can't be drawn twice in one order.
                candidates.Remove(task);
                task.countFact = 0;
                AgreeQuest(task);
            }
        }
    }

    /// <param name="enemyName">The name key of whoever has just died.</param>
    public void RaiderQuestKillFinish(string enemyName)
    {
        if (RaiderStatus != RaiderStatus.TasksGiven) return;
        // A kill counts by name, so "Zikhtel" advances Kill_Zikhtel. Kill_All asks instead that
        // the hero is at its place and no enemy there is alive; its count is 0, so the first such
        // kill finishes it.
        Advance(task => $"{task.type}" == "Kill_" + enemyName || task is { type: QuestType.Kill_All, location.IsHere: true }
            && LocationSettings.Instance?.EnemyBaseControllers.Exists(one =>
                one != null && one is EnemyCharacterController { IsDead: false }) == false, 1);
    }

    /// <summary>Hands the items over.</summary>
    public void RaiderQuestFinish(OlderTask task, bool flagDialogueWithRaider)
    {
        if (task is not { type: QuestType.TakeItem, status: QuestStatus.Agree } || task.Have < task.count) return;
        InventoryManager.RemoveItem(task.Item!.ID, (uint)task.count);
        Finish(task, flagDialogueWithRaider);
    }

    public void RaiderQuestSkip(OlderTask task, bool flagDialogueWithRaider)
    {
        if (task is not { IsRaidersJob: true, status: QuestStatus.Agree } || GameManager.Instance is not { } game) return;
        if (game.gold < task.price)
        {
            game.OpenStore("Quests", "coins");
            return;
        }
        game.SpendGold(task.price);
        Finish(task, flagDialogueWithRaider);
    }

    public void RaidersCloseCoordOpenShare()
    {
        Step(QuestType.GetCoordinates).Reopen();
        AgreeQuest(Step(QuestType.ShareLoot));
    }

    public void RaidersShare()
    {
        Step(QuestType.ShareLoot).Reopen();
        UpdateCounter();
    }

    public void RaidersQuestsReject()
    {
        foreach (var task in RaiderTasks) task.Reopen();
        // This value lies above DealAccepted, so the next start of RaiderVisit clears him away.
        RaiderStatus = RaiderStatus.TasksRejected;
        UpdateCounter();
    }

    /// <summary>The raider has left. A day later he is on the radio again.</summary>
    public void ClearQuestsRaiders()
    {
        PassingPlace.Pending = PassingPlace.Relief;
        PlayerPrefsExtend.SetDate(ClosedKey, GameManager.CurrentDate);
        PlayerPrefsExtend.SetInt("ActiveLockSaveRaider", 0);
        foreach (var task in RaiderTasks)
        {
            task.Reopen();
            task.countFact = 0;
        }
        UpdateCounter();
    }

    private OlderTask Step(QuestType type) => RaiderTasks.First(task => task.type == type);

    private void Advance(Func<OlderTask, bool> counts, int amount)
    {
        // Finish may reopen the other tasks during this loop. That is sound because it changes
        // tasks and not the list, and the status is tested only when each task's turn comes.
        foreach (var task in RaiderTasks.Where(task => task.status == QuestStatus.Agree && counts(task)))
            if ((task.countFact += amount) >= task.count) Finish(task, flagDialogueWithRaider: false);
    }

    private void Finish(OlderTask done, bool flagDialogueWithRaider)
    {
        done.status = QuestStatus.Success;
        done.countFact = 0;
        UpdateCounter();
        // Of five ordered tasks, the first four stop here. The last goes on: all are reopened
        // before GetCoordinates is accepted, since the reverse order would undo it.
        if (RaiderTasks.Any(task => task is { IsRaidersJob: true, status: QuestStatus.Agree })) return;
        RaiderStatus = RaiderStatus.TasksDone;
        foreach (var task in RaiderTasks) task.Reopen();
        AgreeQuest(Step(QuestType.GetCoordinates));
        World.Find<QuestList>()?.OnClose();
        // Away from the raider only a message appears; he proposes the deal when next spoken to,
        // because the stage is already TasksDone.
        if (flagDialogueWithRaider) RaiderDialog.Propose();
        else Status.Instance?.AddQuestMessage("Raiders/AllQuestComplete_Popup");
    }
}
