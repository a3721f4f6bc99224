using Tavrel.Game.Building;
using Tavrel.Game.Core;
using Tavrel.Game.Interface;

namespace Tavrel.Game.Interaction;

/// <summary>Something to work at. If the hero has built it and it is worn down, it asks for a repair first.</summary>
public abstract class BenchObject() : ServiceObject(InteractionTypeIcons.Wrench_Craft)
{
    private const int LeastPercent = 11;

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

/// <summary>A bench, or a vehicle under repair. Quests hear its name whenever it is used.</summary>
public sealed class CraftObject : BenchObject
{
    /// <summary>False for a vehicle that isn't going anywhere.</summary>
    public bool CanUseAfterRepair = true;

    protected override void Created()
    {
        base.Created();
        if (!CanUseAfterRepair) interactionType = InteractionType.None;
    }

    protected override void Serve()
    {
        QuestBus.Send(this, Name);
        base.Serve();
    }

    protected override void Work()
    {
        if (CanUseAfterRepair) base.Work();
        else Status.Instance?.AddQuestMessage("Transport_Popup/Transport_not_available");
    }
}
