/*
 * Turns events in the game into progress on tasks: the factory picks a counter for a task type,
 * and the counter answers a message, a hit or a change of the bag with an amount, where zero
 * leaves the task as it is. TaskOwner creates the tasks, asks the active ones and passes on what
 * isn't zero. The counters compare with Template, so a task must be initialised before it is
 * asked.
 */
using Kestrin.Holdfast;
using Tavrel.Game.Characters;
using Tavrel.Game.Core;
using Tavrel.Game.Locations;

namespace Tavrel.Game.LiveOps;

public static class DailyTaskFactory
{
    /// <summary>Every message that some kind counts.</summary>
    internal static readonly string[] Messages =
        ["Craft", "DisassembleTrash", "GetResourceID", "UseItem", "LocationManagerLoaded", "KilledAll", "CloseScavengerQuest"];

    /// <summary>
    /// A type without a case gives null, and TaskOwner then adds no task. A message name used here
    /// must also stand in Messages, since TaskOwner listens to those alone.
    /// </summary>
    public static BaseGameTask? Get(TaskType taskType) => taskType switch
    {
        TaskType.VisitToLocation => new PlaceTask("LocationManagerLoaded"),
        TaskType.KillAllOnLocation => new PlaceTask("KilledAll"),
        TaskType.MinedResources => new ItemMessageTask("GetResourceID"),
        TaskType.CraftItems or TaskType.CookFood or TaskType.Grow or TaskType.CraftMedicine => new ItemMessageTask("Craft"),
        TaskType.Eat or TaskType.Drink or TaskType.UseMedicine => new ItemMessageTask("UseItem"),
        TaskType.DisassembleTrash => new ItemMessageTask("DisassembleTrash"),
        TaskType.CompleteAdventureQuests => new DailyTaskCompleteAdventureQuests(),
        TaskType.KillEnemy => new DailyTaskKillEnemy(),
        TaskType.HitLongRangeWeapon or TaskType.HitMeleeWeapon => new DailyTaskHitWeapon(),
        TaskType.FindPutBackPack or TaskType.FindPutBackPackResources or TaskType.FindPutBackPackFood or TaskType.FindPutBackPackMedicine =>
            new DailyTaskFindPutBackPack(),
        _ => null,
    };
}

public abstract class ItemTask : BaseGameTask
{
    public override string Icon => ItemManager.database[Template.itemName].icon;
    public override string taskNameParam => ItemManager.database[Template.itemName].nameLocalize;
}

/// <summary>Counts the value of a message that names its item, by name or by number.</summary>
public sealed class ItemMessageTask(string name) : ItemTask
{
    /// <summary>
    /// A value that is not an int, or is null, counts as 0.
    /// </summary>
    public override int Count(QuestMessage message) =>
        message.Name == name && Enum.TryParse(message.Parameter, out ItemName item) && item == Template.itemName ? message.Value as int? ?? 0 : 0;
}

public sealed class DailyTaskHitWeapon : ItemTask
{
    /// <summary>
    /// Each hit counts 1, whatever its damage; without a weapon the comparison with null fails and
    /// gives 0.
    /// </summary>
    public override int Count(BaseCharacterController target, InventoryItemBase? weapon) => weapon?.ID == (uint)Template.itemName ? 1 : 0;
}

/// <summary>
/// Counts what the hero has gained, so it goes down again when the item is put away or used. His pocket, which fills itself from the bag, counts too.
/// </summary>
public sealed class DailyTaskFindPutBackPack : ItemTask
{
    /// <summary>
    /// Null until the first count, which only sets the baseline.
    /// </summary>
    private int? carried;

    /// <summary>
    /// Returns the change since the last call, so each call uses it up. With 5 carried at first,
    /// then 8, then 6, it returns 0, 3 and -2.
    /// </summary>
    public override int CountCarried()
    {
        int now = (int)(InventoryManager.GetItemCount(Template.itemName) + InventoryManager.CountInUse((uint)Template.itemName));
        int change = now - (carried ?? now);
        carried = now;
        return change;
    }
}

/// <summary>Counts each message that names its place.</summary>
public sealed class PlaceTask(string name) : BaseGameTask
{
    public override string taskNameParam =>
        GlobalSettingsLocations.Instance?.GetSettingLocation(Template.sceneName)?.mapLocationConfiguration is { } place
            ? Translations.Format("Destinations_Name/" + place.nameKey) : "";

    public override int Count(QuestMessage message) =>
        message.Name == name && Enum.TryParse(message.Parameter, out SceneName scene) && scene == Template.sceneName ? 1 : 0;
}

public sealed class DailyTaskCompleteAdventureQuests : BaseGameTask
{
    public override int Count(QuestMessage message) => message.Name == "CloseScavengerQuest" ? 1 : 0;
}

public sealed class DailyTaskKillEnemy : BaseGameTask
{
    /// <summary>
    /// Without a name of its own, the enemy is described by its classifications, each with a space
    /// before it.
    /// </summary>
    public override string taskNameParam => Template.nameLocalizationKey != "" ? Translations.Format(Template.nameLocalizationKey)
        : string.Concat(Template.classification.Select(kind => " " + Translations.Format("Classification/" + kind)));

    /// <summary>
    /// A hit that leaves the target alive counts 0. The target needs all the listed
    /// classifications; an empty list accepts any.
    /// </summary>
    public override int Count(BaseCharacterController target, InventoryItemBase? weapon) =>
        target.IsDead && Template.classification.All(target.Classifications.Contains) ? 1 : 0;
}
