using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Interface;

namespace Tavrel.Game.Interaction;

/// <summary>A job that takes the hero a while, under a bar, and is done once. Given up, it begins anew. Nothing of it is stored.</summary>
public abstract class TimedInteractionObject : InteractionObject
{
    private Routine? progressFill;

    /// <summary>The tool that the hero must carry.</summary>
    public InventoryItemBase? requiredInstrument;

    /// <summary>The tick of the bar, in seconds.</summary>
    public float deltaTime = 0.05f;

    protected TimedInteractionObject()
    {
        interactionType = InteractionType.Chest;
        IgnoreAuto = true;
    }

    public override bool isInteracting => progressFill is { IsRunning: true };

    protected bool HasRequiredItem => requiredInstrument is null || InventoryManager.GetItemCount(requiredInstrument.ID) > 0;

    protected override void Used()
    {
        if (!CanInteract) return;
        if (!HasRequiredItem)
        {
            Status.Instance?.AddQuestMessage($"{Translations.Format("EventShowMessage/Message_NeedItem")} {requiredInstrument!.nameLocalize}");
            return;
        }
        progressFill?.Stop();
        progressFill = StartRoutine(ProgressFill());
        StartInteraction();
    }

    public override void BrakeInteraction()
    {
        if (!isInteracting) return;
        progressFill!.Stop();
        InteractionProgressUI.Instance?.Hide();
    }

    protected virtual void StartInteraction() { }

    protected abstract void FinishInteraction();

    protected override void SwitchedOff()
    {
        BrakeInteraction();
        base.SwitchedOff();
    }

    private IEnumerator<Wait> ProgressFill()
    {
        InteractionProgressUI.Instance?.Show(Object);
        double began = GameTime.Now;
        do
        {
            InteractionProgressUI.Instance?.Value = Math.Min(1, (float)(GameTime.Now - began + deltaTime) / MathF.Max(InteractionTime, deltaTime));
            yield return Wait.Seconds(deltaTime);
        }
        while (GameTime.Now - began < InteractionTime);

        progressFill = null;
        InteractionProgressUI.Instance?.Hide();

        // The item may have left the bag meanwhile.
        if (!HasRequiredItem) yield break;
        CanInteract = false;
        FinishInteraction();
    }
}
