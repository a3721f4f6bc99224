/*
 * Runs a crafting window from opening to closing and passes its crafts to a
 * CraftingProgressContainer. UseWithTrigger takes over the trigger's collections and container,
 * sets the category and shows the window; CraftCurrentlySelectedBlueprint then queues a CraftInfo.
 * The container's events come back through the NotifyOn methods to NotifyRepaint, which raises
 * Repainted. Hiding the window cancels the queue if so configured and then releases what the
 * trigger lent.
 */
using Kestrin.General.UI;
using Tavrel.Game.Core;
using static Kestrin.Holdfast.CraftingProgressContainer;

namespace Kestrin.Holdfast;

/// <summary>
/// What all crafting windows share: the category and blueprint that are shown, and the timed craft. It draws nothing;
/// its screen listens to <see cref="Repainted"/>.
/// </summary>
public abstract partial class CraftingWindowBase : Component, ICraftingActionValidator
{
    /// <summary>
    /// The window's own container is made on first need and kept, with its handlers attached for
    /// good. The adopted one belongs to a trigger, takes precedence, and is held until Release.
    /// </summary>
    private CraftingProgressContainer? ownContainer, adopted;

    /// <summary>
    /// When false, the queue is left running after the window closes.
    /// </summary>
    public bool _cancelCraftingOnWindowClose = true;

    /// <summary>Whether the window keeps its own queue, whichever trigger opens it.</summary>
    public bool _forceSingleInstance;

    /// <summary>Something that it shows has changed, other than the passing of time.</summary>
    public event Action? Repainted;

    public UIWindow window => field ??= Object.GetOrAdd<UIWindow>();
    public CraftingCategory? currentCategory { get; protected set; }
    public CraftingBlueprint? currentBlueprint { get; protected set; }
    /// <summary>
    /// Reading this can create the own container. Follow runs just that once for it, so its
    /// handlers are not attached twice.
    /// </summary>
    public CraftingProgressContainer progressContainer => adopted ?? (ownContainer ??= Follow(new(this)));

    /// <summary>The collections of the trigger that has opened it; none stands for the hero's bag.</summary>
    public virtual ItemCollectionBase? removeItemsFromCollection => overrideRemoveItemsFromCollection.OrNone();
    public virtual ItemCollectionBase? storeRewardItemsInCollection => overrideStoreRewardItemsInCollection.OrNone();
    /// <summary>
    /// Both overrides are set by UseWithTrigger and cleared by Release; subclasses can only read
    /// them.
    /// </summary>
    protected ItemCollectionBase? overrideRemoveItemsFromCollection { get; private set; }
    protected ItemCollectionBase? overrideStoreRewardItemsInCollection { get; private set; }

    public abstract void OnCraftButtonClicked();

    /// <summary>While a craft runs, it cancels that.</summary>
    public virtual void CraftCurrentlySelectedBlueprint(int amount)
    {
        // Tested before the selection, so a running craft can be cancelled with no blueprint
        // chosen. The rest of the queue goes with it, and the amount is ignored.
        if (progressContainer.isCrafting) progressContainer.CancelActiveCraftAndClearQueue();
        else if (currentBlueprint is null || currentCategory is null) Log.Warn("No blueprint selected, can't craft.");
        else
            progressContainer.AddBlueprintToCraftingQueue(
                new(currentCategory, currentBlueprint, amount, storeRewardItemsInCollection, removeItemsFromCollection));
    }

    public virtual void UseWithTrigger(CraftingCategory category, CraftingProgressContainer container, ICraftingActionValidator validator,
        ItemCollectionBase? removeItemsFrom, ItemCollectionBase? storeRewardItemsIn)
    {
        // Has to come first: it clears the overrides that are set next, and it detaches the
        // handlers from the previous container. Adopting the same container again without this
        // would make every event arrive twice.
        Release();
        overrideRemoveItemsFromCollection = removeItemsFrom;
        overrideStoreRewardItemsInCollection = storeRewardItemsIn;
        // A window with its own queue ignores the trigger's container and validator, but still
        // uses its collections.
        if (!_forceSingleInstance)
        {
            container.validator = validator;
            adopted = Follow(container);
        }
        // Set before showing, so that the OnWindowShown overrides which read the category find the
        // new one.
        SetCraftingCategory(category);
        window.Show();
    }

    /// <summary>
    /// The cleaning up happens in OnWindowHidden, through OnHide.
    /// </summary>
    public virtual void UnUseWithTrigger() => window.Hide();

    public virtual void SetCraftingCategory(CraftingCategory category) => currentCategory = category;

    public virtual void SetCraftingBlueprint(CraftingBlueprint? blueprint)
    {
        currentBlueprint = blueprint;
        NotifyRepaint();
    }

    public virtual CraftingBlueprint[] GetBlueprints(CraftingCategory category) => category.blueprints;

    public void NotifyRepaint()
    {
        // A hidden window stays silent, which is why OnWindowShown asks for a repaint to catch up.
        if (window.isVisible) Repainted.Call(this);
    }

    /// <summary>
    /// An override must call this base method, or the window's showing and hiding go unheard and
    /// nothing is released.
    /// </summary>
    protected override void Created()
    {
        window.OnShow += OnWindowShown;
        window.OnHide += OnWindowHidden;
    }

    protected virtual void OnWindowShown()
    {
        // Undone in OnWindowHidden; the two loops must stay a pair, or a bag would repaint once
        // more for each opening.
        foreach (var bag in InventoryManager.GetLootToCollections()) bag.Changed += OnStockChanged;
        NotifyRepaint();
    }

    protected virtual void OnWindowHidden()
    {
        foreach (var bag in InventoryManager.GetLootToCollections()) bag.Changed -= OnStockChanged;
        // Must precede Release. Afterwards progressContainer means the window's own container, and
        // the trigger's craft would run on.
        if (_cancelCraftingOnWindowClose) progressContainer.CancelActiveCraftAndClearQueue();
        Release();
    }

    /// <summary>The hero's bag has changed while it is open.</summary>
    protected virtual void OnStockChanged() => NotifyRepaint();

    /// <summary>
    /// Follow attaches these four to whichever container is in use, so a subclass can override them
    /// without subscribing itself.
    /// </summary>
    protected virtual void NotifyOnCraftStart(CraftInfo craftInfo) => NotifyRepaint();
    protected virtual void NotifyOnCraftSuccess(CraftInfo craftInfo) => NotifyRepaint();
    protected virtual void NotifyOnCraftFailed(CraftInfo craftInfo) => NotifyRepaint();
    protected virtual void NotifyOnCraftCancelled(CraftInfo craftInfo, float progress) => NotifyRepaint();

    private CraftingProgressContainer Follow(CraftingProgressContainer container)
    {
        var source = Object.GetOrAdd<SoundSource>();
        // Crafting sounds play from the window's object; without audio settings the plain source
        // is used.
        container.audioSource = AudioSettings.Instance?.SetMixerSound(source) ?? source;
        // Each handler attached here needs its counterpart in Release.
        container.OnCraftStart += NotifyOnCraftStart;
        container.OnCraftSuccess += NotifyOnCraftSuccess;
        container.OnCraftFailed += NotifyOnCraftFailed;
        container.OnCraftCancelled += NotifyOnCraftCancelled;
        container.OnQueueEnded += NotifyRepaint;
        return container;
    }

    /// <summary>Lets go of what belongs to the trigger.</summary>
    private void Release()
    {
        // Comes before the early return because a window with its own queue has borrowed
        // collections but no adopted container.
        overrideRemoveItemsFromCollection = overrideStoreRewardItemsInCollection = null;
        if (adopted is null) return;
        adopted.OnCraftStart -= NotifyOnCraftStart;
        adopted.OnCraftSuccess -= NotifyOnCraftSuccess;
        adopted.OnCraftFailed -= NotifyOnCraftFailed;
        adopted.OnCraftCancelled -= NotifyOnCraftCancelled;
        adopted.OnQueueEnded -= NotifyRepaint;
        adopted = null;
    }
}
