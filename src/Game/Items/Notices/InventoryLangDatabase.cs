/*
 * Binds each occasion for telling the player something to a text term and, for notices, to the
 * time it stays. The message objects are made once per database and used again: a call to Show
 * stores the values in the object, and its text is looked up and filled only when read. A later
 * Show with values therefore replaces the earlier ones, while one without values keeps them.
 */
using Kestrin.Holdfast;

namespace Tavrel.Game.Items;

/// <summary>All that the player is told about items. In the texts {0} is the item, {1} its description, {2} the reason.</summary>
public sealed class InventoryLangDatabase
{
    /// <summary>
    /// Where no duration is given, Medium applies, which is 4 seconds. The full-bag term serves
    /// twice: as leftBehind it is Long, 6 seconds, and from Long upwards NoticeUI does not count a
    /// notice as belonging to the open window, so it outlasts the closing.
    /// </summary>
    public readonly InventoryNoticeMessage
        itemCannotBeDropped = new("Inventory/ItemCannotBeDropped_Label"),
        itemCannotBeStored = new("Inventory/ItemCannotBeStored_Label"),
        itemCannotBeUsed = new("Inventory/ItemCannotBeUsed_Label"),
        itemIsThrown = new("Inventory/ItemIsThrown_Label"),
        itemCannotBeUsedLevelToLow = new("Inventory/ItemCannotBeUsedRequired_Label"),
        itemCannotBeSold = new("Inventory/ItemCannotBeSold_Label"),
        itemCannotBePickedUpToFarAway = new("Inventory/ItemFarAwayPickUp_Label"),
        itemIsInCooldown = new("Inventory/ItemCooldownMoreSeconds_Label"),
        itemCannotBeUsedToLowStat = new("Inventory/ItemCannotBeUsedLow_Label"),
        itemCannotBeUsedStatNotValid = new("Inventory/ItemCannotBeUsedHighLow_Label"),
        collectionDoesNotAllowType = new("Inventory/NotAllowType_Label"),
        collectionFull = new("Inventory/IsFull_Label"),
        leftBehind = new("Inventory/IsFull_Label", NoticeDuration.Long),
        collectionExceedingMaxWeight = new("Inventory/HeavyPickUp_Label"),
        triggerCantBeUsedMissingItems = new("Inventory/CannotBeUsedMiss_Label"),
        triggerCantBeUsedFailedStatRequirements = new("Inventory/CannotBeUsedHighLow_Label"),
        userNotEnoughGold = new("Inventory/NotEnoughGold_Label");

    /// <summary>What went into which box or came out of a parcel, and how crafting ended. In the notice of missing items, {2} is the blueprint and {3} how many are lacking.</summary>
    public readonly InventoryNoticeMessage
        stowed = new("Inventory/Stowed_Label", NoticeDuration.Long),
        boxesFull = new("Inventory/NotStowed_Label", NoticeDuration.Long),
        keyFound = new("Inventory/KeyFound", NoticeDuration.ExtraLong),
        unpacked = new("Inventory/Unpacked_Label", NoticeDuration.Long),
        craftedItem = new("Inventory/Crafted_Label", NoticeDuration.Short),
        craftingFailed = new("Inventory/CraftingFailed_Label"),
        craftingCanceled = new("Inventory/CraftingCanceled_Label", NoticeDuration.Short),
        craftingCannotStatNotValid = new("Inventory/CraftingStat_Label"),
        craftingDontHaveRequiredItems = new("Inventory/CraftingMissing_Label"),
        craftingWaits = new("Inventory/CraftingWaits_Label"),
        craftingDontLearnBlueprint = new("Inventory/CraftingNoPoints_Label");

    /// <summary>
    /// Show on these only stores the values and announces nothing, so the dialog must read title
    /// and text afterwards. Only text has its places filled.
    /// </summary>
    public readonly InventoryMessage
        confirmationDialogDrop = new("Inventory/Delete_Title", "Inventory/Delete_Message"),
        confirmationDialogRoom = new("Inventory/Room_Title", "Inventory/Room_Message"),
        unstackDialog = new("Inventory/Split_Title", "Inventory/Split_Message");

    /// <summary>
    /// Looked up at each read; the English words stand in when Find gives null.
    /// </summary>
    internal static string InventoriesAreFull => Translations.Find("Inventory/IsFull_Inventories") ?? "Inventories is full";
}
