using Tavrel.Game.Building;
using Tavrel.Game.Core;
using Tavrel.Game.Crafting;
using Tavrel.Game.Interface;

namespace Tavrel.Game.Interaction;

/// <summary>Something to work at. If the hero has built it and it is worn down, it asks for a repair first.</summary>
public abstract class BenchObject() : ServiceObject(InteractionTypeIcons.Wrench_Craft)
{
    private const int LeastPercent = 11;

    public override bool OnlySaysNo => !CheckDurability();

    /// <summary>Nothing lies in it, neither laid in nor made.</summary>
    public bool IsBare => Object.Get<ICraftingStation>() is { craftingItemsCollection: null or { isEmpty: true }, craftingRewardItemsCollection: null or { isEmpty: true } };

    protected override float UseRange => MaximumInteractionDistance + 0.25f;

    public bool CheckDurability() => Object.GetInChildren<BuildingController>() is not { DurabilityPercent: < LeastPercent };

    protected override void Serve()
    {
        if (CheckDurability()) Work();
        else Status.Instance?.AddQuestMessage("EventShowMessage/NeedRepair");
    }

    protected virtual void Work() => base.Serve();
}

public sealed class CraftTableObject : BenchObject;

public sealed class ModificationTableInteractionObject : BenchObject;
