using Kestrin.Holdfast;

namespace Tavrel.Game.Hero;

/// <summary>
/// What the hero has just found, made or been given that is better than what he wears or holds. A key of its own puts it on, without a window:
/// all clothes at the first press, and a weapon at the next.
/// </summary>
public sealed class NewGear(PlayerMainCharacterController hero)
{
    /// <summary>Whoever has read the offer for so long doesn't want it.</summary>
    private const float Seconds = 15;

    private EquippableInventoryItem[] found = [], offered = [];
    private float left;

    /// <summary>One for each place of the body. Whoever is hunted has no time to read it, but the key still puts it on.</summary>
    public IReadOnlyList<EquippableInventoryItem> Offered => offered.Length > 0 && hero.HuntingEnemiesCount > 0 ? [] : offered;

    /// <summary>What he was offered before and hasn't put on yet still counts.</summary>
    public void Add(IEnumerable<InventoryItemBase> things) => Offer(found.Union(things.OfType<EquippableInventoryItem>()));

    /// <summary>Each frame. Under a window and in a fight nobody reads what is offered.</summary>
    internal void Follow()
    {
        if (found.Length == 0) return;
        if (!Controls.IsInWindow && Offered.Count > 0) left -= GameTime.Delta;
        if (left <= 0) found = offered = [];
        else if (!Array.TrueForAll(offered, IsForHim)) Offer(found);
    }

    /// <summary>Or else the best clothes that he carries, whenever he found them.</summary>
    /// <returns>Whether there was anything to put on.</returns>
    public bool PutOn()
    {
        if (offered.Length == 0) Offer(InventoryManager.GetItemInventory().OfType<EquippableInventoryItem>().Where(InventoryManager.IsBetterThanWorn));
        if (offered.Length == 0) return false;
        BoxUI.WearAndTell(offered);
        Offer(found.Except(offered));
        return true;
    }

    private void Offer(IEnumerable<EquippableInventoryItem> things)
    {
        var before = offered;
        found = [.. things.Where(IsForHim)];
        offered = [.. BoxUI.BetterAmong(found)];
        if (offered.Except(before).Any()) left = Seconds;
    }

    /// <summary>It is in his bag, no task wants it but on him, and it is no tool in place of a weapon.</summary>
    private bool IsForHim(InventoryItemBase gear) => gear != null && InventoryManager.IsInventoryCollection(gear.itemCollection)
        && (InventoryManager.instance?.box is not { } tasks || !tasks.IsWanted((ItemName)gear.ID) || tasks.IsToBeUsed((ItemName)gear.ID))
        && (hero.currentInventoryWeapon == null || hero.WorkOf(gear) == null);
}
