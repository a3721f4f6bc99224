namespace Tavrel.Game.Interaction.Benches;

/// <summary>A bench or a counter: using it opens the window of the trigger beside it.</summary>
public abstract class ServiceObject : InteractionObject
{
    protected ServiceObject(InteractionTypeIcons icon) => (interactionType, InteractionTypeIcon) = (InteractionType.Chest, icon);

    /// <summary>How far the hero may go before the window closes.</summary>
    protected abstract float UseRange { get; }

    public override void ApplyInteraction(RequiredInstrument instrument, out int instrumentDurabilityLoss)
    {
        instrumentDurabilityLoss = 0;
        Serve();
    }

    protected virtual void Serve() => Object.Get<TriggerBase>()?.Use();

    protected override void Created()
    {
        Object.Tag = "Bench";
        if (Object.GetBelow<TriggerRangeHandler>() is { } range) range.UseRange = UseRange;
    }
}

public sealed class TraderObject() : ServiceObject(InteractionTypeIcons.Dialoge_Talk)
{
    protected override float UseRange => MaximumInteractionDistance * 1.25f;
}

/// <summary>Where weapons are improved for money.</summary>
public sealed class UpgradeObject() : ServiceObject(InteractionTypeIcons.Dialoge_Talk)
{
    protected override float UseRange => MaximumInteractionDistance + 1.25f;
}
