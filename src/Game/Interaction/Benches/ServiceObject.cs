using Kestrin.General;
using Tavrel.Game.Core;

namespace Tavrel.Game.Interaction;

/// <summary>A bench or a counter: using it opens the window of the trigger beside it.</summary>
public abstract class ServiceObject : InteractionObject
{
    protected ServiceObject(InteractionTypeIcons icon)
    {
        interactionType = InteractionType.Chest;
        InteractionTypeIcon = icon;
    }

    /// <summary>How far the hero may go before the window closes.</summary>
    protected abstract float UseRange { get; }

    protected override void Used() => Serve();

    protected virtual void Serve() => Object.Get<TriggerBase>()?.Use();

    protected override void Created()
    {
        Object.Tag = "Bench";
        if (Object.GetInChildren<TriggerRangeHandler>() is { } range) range.UseRange = UseRange;
    }
}

public sealed class TraderObject() : ServiceObject(InteractionTypeIcons.Dialoge_Talk)
{
    protected override float UseRange => MaximumInteractionDistance * 1.25f;

    /// <summary>A task may have something to say to whoever trades there, before the counter opens.</summary>
    protected override void Used()
    {
        DoActionsOnApplyInteraction();
        Serve();
    }
}

/// <summary>Where weapons are improved for money.</summary>
public sealed class UpgradeObject() : ServiceObject(InteractionTypeIcons.Dialoge_Talk)
{
    protected override float UseRange => MaximumInteractionDistance + 1.25f;
}
