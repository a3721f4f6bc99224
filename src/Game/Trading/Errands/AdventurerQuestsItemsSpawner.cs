using Kestrin.Holdfast;
using Tavrel.Game.Characters;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Interaction;
using Tavrel.Game.Locations;
using Tavrel.Game.Quests;

namespace Tavrel.Inventory;

/// <summary>Hides what Jill wants in one container or pocket of the place that her errand names.</summary>
public sealed class AdventurerQuestsItemsSpawner : Component
{
    public const string SpawnItem = "SpawnItem";

    private const float Delay = 3, Reach = 1;

    /// <summary>A container, and the enemy whose pockets it is, if any.</summary>
    public sealed record Box(BoxTrigger boxTrigger, EnemyCharacterController? enemyCharacterController);

    /// <summary>What was laid out with the place: no lock, spade or piece of scenery stands between the hero and these.</summary>
    public static IEnumerable<Box> Boxes =>
        BoxTriggerCache.Instance.GetAll()
            .Where(box => box.Object.Get<ContainerObject>() is { CanInteract: true } && box.Object.Get<LocationSavingObject>() is { isStatic: false })
            .Select(box => new Box(box, null))
            .Concat(from enemy in LocationSettings.Instance?.EnemyBaseControllers.OfType<EnemyCharacterController>() ?? []
                    where enemy != null && !enemy.IsDead
                    let pockets = enemy.LootContainer?.Get<BoxTrigger>()
                    where pockets != null
                    select new Box(pockets, enemy));

    /// <summary>What holds such a thing in the open place. Among these are the pockets of the fallen.</summary>
    public static Box? HolderOf(int item) =>
        Boxes.Concat(BoxTriggerCache.Instance.GetAll().Where(static box => box.isLoot).Select(static box => new Box(box, null)))
            .FirstOrDefault(box => box.boxTrigger.ExistItem(item));

    protected override void Started() => StartRoutine(CheckQuests());

    /// <summary>Puts them into any one container or pocket that the hero can get to.</summary>
    /// <returns>False if there is none.</returns>
    public static bool Hide(int item, uint count)
    {
        if (Boxes.Where(IsInTheOpen).ToList() is not [_, ..] boxes) return false;
        var (box, enemy) = Chance.Of(boxes);
        box.AddItem(item, count);
        if (enemy != null) enemy.Save();
        else box.saveableObject?.Save();
        Log.Detail($"Add item quest Adventurer {item} position {box.Position}");
        return true;
    }

    /// <summary>Whether the item was put into the place as it stands now, and is still there or with the hero.</summary>
    public static bool IsHidden(Quest quest, int item, bool isOwned) => LocationManager.Instance is { isNew: false }
        && quest.GetNode(SpawnItem)?.State == QuestNodeState.True && (isOwned || HolderOf(item) != null);

    /// <summary>The hero can walk up to it as the doors stand.</summary>
    internal static bool IsInTheOpen(Box box)
    {
        var way = new NavPath();
        return NavQuery.Nearest(box.boxTrigger.Position, Reach, out var near) && PlayerMainCharacterController.Instance is { } hero
            && NavQuery.Find(hero.Position, near, way) && way.Status == NavPathStatus.Complete;
    }

    private IEnumerator<Wait> CheckQuests()
    {
        yield return Wait.Until(() => LocationManager.Instance is { isInitializationCompleted: true });
        yield return Wait.Seconds(Delay);
        var quest = AdventurerGiverController.Instance?.Errand;
        int item = AdventurerGiverController.ItemOf(quest);
        if (item < 0 || quest!.GetTag(AdventurerGiverController.PlaceTag) != GameManager.GetActiveSceneName().ToString()) yield break;
        if (IsHidden(quest, item, QuestItems.Count(item, withHome: true) > 0)) yield break;
        if (!Hide(item, 1)) yield break;
        QuestBus.Send(this, SpawnItem);
    }
}
