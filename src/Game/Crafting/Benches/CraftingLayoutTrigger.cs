using Kestrin.General;
using Kestrin.General.UI;
using Tavrel.Game.Crafting;
using Tavrel.Inventory;
using static Kestrin.Holdfast.CraftingProgressContainer;

namespace Kestrin.Holdfast;

/// <summary>Who shares the queue of a trigger's timed crafts.</summary>
public enum CraftingProgressShareSetting { Default, ForceSingleInstancePerCategory, ForceSingleInstance }

/// <summary>
/// A station in the world with a grid and slots for results. Beside a <see cref="Trigger"/>, it opens its window for its own category and
/// collections; an <see cref="ObjectSaverLoader"/> beside it keeps them.
/// </summary>
public abstract class CraftingLayoutTrigger : Component, ICraftingStation, ICraftingActionValidator, ITriggerCallbacks, ITriggerWindowContainer
{
    private static readonly PerRun<Dictionary<(Type, int), CraftingProgressContainer>> shared = new(() => []);

    public CraftingCategory craftingCategory = null!;
    public CraftingProgressShareSetting _progressShareSetting;

    /// <summary>With none, results go into the hero's bag.</summary>
    public uint rewardSlots = 1;

    /// <summary>Whether the bench is part of a scene, and reads its own record. What was built is loaded by the builder.</summary>
    public bool loadsItself;

    /// <summary>The bench's records are stored under this name. It ends in a number; the saver adds one to a name that doesn't.</summary>
    public string uniqueName { get; set; } = "";

    public ItemCollectionBase craftingItemsCollection => field ??= CraftingCollectionSimple.Below(Object, uniqueName + " ItemsCollection", GridSize);

    public ItemCollectionBase? craftingRewardItemsCollection => rewardSlots == 0 ? null
        : field ??= CraftingCollectionSimple.Below(Object, uniqueName + " RewardItemsCollection", rewardSlots, isForResults: true);

    public virtual uint GridSize => craftingCategory.GridSize;
    public virtual bool KeepsItsName => false;
    public abstract CraftingWindowLayoutUI? craftingWindow { get; }
    public UIWindow? window => craftingWindow?.window;
    public TriggerBase? trigger => Object.Get<TriggerBase>();

    /// <summary>Whether the window is open, and shows this bench.</summary>
    public bool isInWindow => shownIn != null && shownIn.window.isVisible && shownIn.mainItemsCollection == craftingItemsCollection;

    public CraftingProgressContainer progressContainer => field ??= _progressShareSetting switch
    {
        CraftingProgressShareSetting.Default => new(this),
        CraftingProgressShareSetting.ForceSingleInstance => Shared(-1),
        _ => Shared(craftingCategory.ID),
    };

    protected ObjectSaverLoader? oSL => Object.Get<ObjectSaverLoader>();
    private CraftingWindowLayoutUI? shownIn;

    public virtual bool OnTriggerUsed(Player? player)
    {
        shownIn = craftingWindow;
        if (shownIn == null) Log.Warn("Crafting trigger created but no CraftingStandardUI found in scene, or not set in managers.");
        else shownIn.UseWithTrigger(craftingCategory, progressContainer, this, craftingItemsCollection, craftingRewardItemsCollection);
        return false;
    }

    public virtual bool OnTriggerUnUsed(Player? player)
    {
        if (isInWindow) shownIn!.UnUseWithTrigger();
        return false;
    }

    public bool CanCraftBlueprint(CraftInfo craftInfo) => craftingWindow?.CanCraftBlueprint(craftInfo) == true;
    public void RemoveRequiredCraftItemsAndCurrency(CraftInfo craftInfo) => craftingWindow?.RemoveRequiredCraftItemsAndCurrency(craftInfo);
    public void GiveCraftReward(CraftInfo craftInfo) => craftingWindow?.GiveCraftReward(craftInfo);

    protected override void Started()
    {
        if (loadsItself) oSL?.LoadBuiltObject(uniqueName);
    }

    protected override void SwitchedOff() => OnTriggerUnUsed(null);

    private CraftingProgressContainer Shared(int category) =>
        shared.Value.TryGetValue((GetType(), category), out var known) ? known : shared.Value[(GetType(), category)] = new(this);
}
