using Tavrel.Game.Core;
using Tavrel.Game.Interface;

namespace Tavrel.Game.Interaction;

/// <summary>A bench, or a vehicle under repair. Quests hear its name whenever it is used.</summary>
public sealed class CraftObject : BenchObject
{
    /// <summary>False for a vehicle that isn't going anywhere.</summary>
    public bool CanUseAfterRepair = true;

    public override bool OnlySaysNo => !CanUseAfterRepair || base.OnlySaysNo;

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
