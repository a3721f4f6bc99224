using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Characters;

/// <summary>
/// People have something on them before anybody knows who falls after whom, and those of one trade have the same. So whoever would have just what the
/// last one had changes pockets, as he falls, with somebody of the place who still stands and has something else.
/// </summary>
internal static class Pockets
{
    /// <summary>The kind that the last one had.</summary>
    private static readonly PerRun<uint?> last = new(static () => null);

    public static void Open(EnemyCharacterController fallen)
    {
        if (SingleFind(fallen) is not { } find) return;
        if (find.ID == last.Value && Other(find) is { } other)
        {
            (fallen.boxTrigger!.items, other.boxTrigger!.items) = (other.boxTrigger.items, fallen.boxTrigger.items);
            other.Save();
        }
        last.Value = SingleFind(fallen)?.ID;
    }

    private static EnemyCharacterController? Other(InventoryItemBase find)
    {
        foreach (var one in LocationSettings.Instance?.EnemyBaseControllers ?? [])
            if (one is EnemyCharacterController { IsDead: false, startUpdateHealth: false, QuestEnemy: false } other
                && SingleFind(other) is { } his && his.ID != find.ID) return other;
        return null;
    }

    /// <summary>All that he has, if that is one stack of something.</summary>
    private static InventoryItemBase? SingleFind(EnemyCharacterController person)
    {
        if (person.boxTrigger is not { } box || !IsOneOfMany(person)) return null;
        InventoryItemBase[] all = [.. box.items.OfType<InventoryItemBase>()];
        return all is [{ maxStackSize: > 1, isUniqueQuestItem: false } find] ? find : null;
    }

    private static bool IsOneOfMany(EnemyCharacterController person) => !person.Classifications.Contains(Classification.Miniboss)
        && (person.Classifications.Contains(Classification.Kadavr) || person.Classifications.Contains(Classification.Cultist));
}
