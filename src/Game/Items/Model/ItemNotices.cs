/*
 * Passes notices about items from the code that raises them to whoever displays them. Show hands a
 * term and its arguments to the listeners of Shown, and translates nothing itself. The constants
 * are therefore keys, whose wording belongs to the translations; InventoriesAreFull is the
 * exception and gives finished text.
 */
namespace Kestrin.Holdfast;

/// <summary>What the player is told about items. The texts are terms; whoever shows notices listens.</summary>
public static class ItemNotices
{
    public const string itemCannotBeDropped = "Inventory/ItemCannotBeDropped_Label";
    public const string itemCannotBeStored = "Inventory/ItemCannotBeStored_Label";
    public const string itemCannotBeUsed = "Inventory/ItemCannotBeUsed_Label";
    /// <summary>
    /// The key doesn't mirror the constant's name, here and in several others, so look up a
    /// translation by the value.
    /// </summary>
    public const string itemCannotBeUsedLevelToLow = "Inventory/ItemCannotBeUsedRequired_Label";
    public const string itemCannotBeSold = "Inventory/ItemCannotBeSold_Label";
    public const string itemCannotBePickedUpToFarAway = "Inventory/ItemFarAwayPickUp_Label";
    public const string itemIsInCooldown = "Inventory/ItemCooldownMoreSeconds_Label";
    public const string itemCannotBeUsedToLowStat = "Inventory/ItemCannotBeUsedLow_Label";
    public const string itemCannotBeUsedStatNotValid = "Inventory/ItemCannotBeUsedHighLow_Label";
    public const string collectionDoesNotAllowType = "Inventory/NotAllowType_Label";
    public const string collectionFull = "Inventory/IsFull_Label";
    public const string collectionExceedingMaxWeight = "Inventory/HeavyPickUp_Label";
    public const string triggerCantBeUsedMissingItems = "Inventory/CannotBeUsedMiss_Label";
    public const string triggerCantBeUsedFailedStatRequirements = "Inventory/CannotBeUsedHighLow_Label";
    public const string userNotEnoughGold = "Inventory/NotEnoughGold_Label";

    /// <summary>
    /// Null while nobody listens: += on null starts the chain, and removing the last listener
    /// brings null back.
    /// </summary>
    private static readonly PerRun<Action<string, object[]>?> listeners = new(() => null);

    /// <summary>Hears the term and its arguments.</summary>
    public static event Action<string, object[]> Shown
    {
        add => listeners.Value += value;
        remove => listeners.Value -= value;
    }

    /// <summary>
    /// With no listener the notice is dropped silently. Listeners run in turn within this call, so
    /// an exception in one reaches the caller and keeps later ones from hearing it.
    /// </summary>
    public static void Show(string term, params object[] arguments) => listeners.Value?.Invoke(term, arguments);

    /// <summary>
    /// Falls back to the English text when the term has no translation, so it is never null.
    /// </summary>
    internal static string InventoriesAreFull => Translations.Find("Inventory/IsFull_Inventories") ?? "Inventories is full";
}
