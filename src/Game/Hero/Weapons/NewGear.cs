using Kestrin.Holdfast;
using Tavrel.Game.Items;

namespace Tavrel.Game.Hero;

/// <summary>
/// What the hero has just found that is better than what he wears or holds. For a while the key that changes weapons puts it on, without a window.
/// </summary>
public sealed class NewGear(PlayerMainCharacterController hero)
{
    private const float Seconds = 10;

    private EquippableInventoryItem[] offered = [];
    private double until;

    /// <summary>One for each place of the body. Whoever is hunted has no time for it, and wants his other weapon from that key.</summary>
    public IReadOnlyList<EquippableInventoryItem> Offered
    {
        get
        {
            if (offered.Length > 0 && (GameTime.Now > until || !Array.TrueForAll(offered, IsCarried))) offered = [];
            return offered.Length > 0 && hero.HuntingEnemiesCount > 0 ? [] : offered;
        }
    }

    /// <summary>He has taken that. What he was offered before and hasn't put on yet still counts.</summary>
    public void Find(IEnumerable<InventoryItemBase> things)
    {
        EquippableInventoryItem[] better = [.. BoxUI.BetterAmong(offered.Union(things).Where(IsCarried))];
        if (better.Except(offered).Any()) until = GameTime.Now + Seconds;
        offered = better;
    }

    /// <returns>Whether there was anything to put on.</returns>
    public bool PutOn()
    {
        if (Offered.Count == 0) return false;
        BoxUI.WearAndTell(offered);
        offered = [];
        return true;
    }

    private static bool IsCarried(InventoryItemBase gear) => gear != null && InventoryManager.IsInventoryCollection(gear.itemCollection);
}
