/*
 * Decides whether an item may be used and passes on to its collection what happens to it. Use
 * first lets the collection take over, then asks CanUse; an override and a refusal both answer
 * Refused, and 0 leaves the effect to overriding classes. Use itself doesn't start the cooldown:
 * NotifyItemUsed does that. Picking up goes through InventoryManager, dropping through
 * ItemDropHandler, and splitting and the slot menu rely on itemCollection and index being up to
 * date.
 */
using Kestrin.General;
using Tavrel.Game.Items;

namespace Kestrin.Holdfast;

/// <summary>Using, picking up, dropping and splitting.</summary>
public partial class InventoryItemBase
{
    /// <summary>What a refused use answers.</summary>
    public const int Refused = -2;

    /// <returns>Below 0 when it was refused; kinds of items do the work.</returns>
    public virtual int Use() => itemCollection != null && itemCollection.OverrideUseMethod(this) || !CanUse() ? Refused : 0;

    /// <summary>
    /// The list is shared by all items; an empty one lets everything pass, and the first condition
    /// that says no ends the search.
    /// </summary>
    public virtual bool VerifyCustomUseConditionals() => canUseItemConditionals.Value.TrueForAll(isFine => isFine(this));

    /// <summary>
    /// Collection and shared conditions refuse without a notice from here; the stat checks show
    /// one, and only for the first that fails, since each returns at once.
    /// </summary>
    public virtual bool CanUse()
    {
        if (itemCollection != null && !itemCollection.canUseFromCollection) return false;
        if (!VerifyCustomUseConditionals()) return false;
        // With no hero stats to test against, only an item that lowers no stat and requires none
        // can be used.
        if (ItemUser.Stats is not { } hero)
            return stats.All(decorator => decorator.actionEffect != ActionEffect.Decrease) && usageRequirement.Length == 0;
        foreach (var decorator in stats)
            if (decorator.actionEffect == ActionEffect.Decrease && !decorator.CanDoDecrease(hero))
                return Say(InventoryManager.langDatabase.itemCannotBeUsedToLowStat, decorator.stat?.statNameLocalize);
        foreach (var requirement in usageRequirement)
            if (!requirement.CanUse(hero)) return Say(InventoryManager.langDatabase.itemCannotBeUsedStatNotValid, requirement.stat.statNameLocalize);
        return true;

        // Always answers false, so that a check can show its notice and refuse in one statement.
        bool Say(InventoryNoticeMessage notice, string? stat)
        {
            notice.Show(nameLocalize, description, stat ?? "");
            return false;
        }
    }

    public virtual void NotifyItemUsed(uint amount, bool alsoNotifyCollection)
    {
        // The setter writes to the category or to the entry of this ID, so the cooldown starts for
        // all pieces that share it, not just this one.
        lastUsageTime = GameTime.InScene;
        if (alsoNotifyCollection && itemCollection != null) itemCollection.NotifyItemUsed(this, ID, index, amount);
    }

    /// <summary>
    /// Reports the whole stack. A null dropObject means that nothing was laid on the ground, as
    /// when ChangeDurability finds the item broken.
    /// </summary>
    public void NotifyItemDropped(SceneObject? dropObject, bool notifyCollection = true)
    {
        if (itemCollection != null) itemCollection.NotifyItemDropped(this, ID, currentStackSize, dropObject);
    }

    public virtual bool CanPickupItem() => InventoryManager.CanAddItem(this);

    public virtual bool PickupItem()
    {
        // The notification follows only a successful add; a refused item stays where it was, and
        // ItemTrigger then keeps its object in the world.
        if (!InventoryManager.AddItem(this)) return false;
        NotifyItemPickedUp();
        return true;
    }

    /// <summary>
    /// Does nothing here; a place for derived items to react once they are in.
    /// </summary>
    public virtual void NotifyItemPickedUp() { }

    /// <summary>Leaves the collection and lies on the ground before the hero.</summary>
    /// <returns>The object on the ground; none when it stays where it is.</returns>
    public virtual SceneObject? Drop()
    {
        // Without a current hero there is no place to drop it, so nothing changes and the answer
        // is null.
        var hero = PlayerManager.instance?.currentPlayer?.Object;
        return hero is null ? null : Drop(hero.Position + hero.Forward, Quaternion.Identity);
    }

    public virtual SceneObject? Drop(Vector3 position, Quaternion rotation) => ItemDropHandler.Drop(this, position, rotation);

    public virtual bool UnstackItem(uint amount) => Stored() && itemCollection!.UnstackSlot(index, amount, true);

    public virtual bool UnstackItem(ItemCollectionBase toCollection, uint toSlot, uint amount) =>
        Stored() && itemCollection!.UnstackSlot(index, toCollection, toSlot, amount, true);

    /// <summary>
    /// Must be asked before itemCollection is used with "!", as both UnstackItem overloads do
    /// through the short-circuit of &amp;&amp;.
    /// </summary>
    private bool Stored()
    {
        if (itemCollection != null) return true;
        Log.Warn("Can't unstack an item that is not in a collection");
        return false;
    }

    /// <summary>What the menu of a slot offers, in this order.</summary>
    public virtual List<ItemUsability> GetUsabilities()
    {
        var offered = new List<ItemUsability>();
        if (itemCollection == null) return offered;
        // The slot is taken once and captured by the callbacks, which act on it and ignore the
        // item handed to them. A menu should therefore be built anew after the item has moved.
        var slot = itemCollection[index];
        if (itemCollection.canUseFromCollection) offered.Add(new("Use", _ => slot.TriggerUse()));
        // A single piece can't be split, and the collection must accept items, since the split-off
        // part needs a place.
        if (currentStackSize > 1 && itemCollection.canPutItemsInCollection) offered.Add(new("Unstack", _ => slot.TriggerUnstack(itemCollection, -1)));
        if (isDroppable && itemCollection.canDropFromCollection) offered.Add(new("Drop", _ => slot.TriggerDrop()));
        // The collection has the last word on the list, so what is returned may differ from what
        // was gathered here.
        return itemCollection.GetExtraItemUsabilities(offered);
    }
}

public sealed record ItemUsability(string actionName, Action<InventoryItemBase> useItemCallback, bool isActive = true);
