using Kestrin.Holdfast;
using Tavrel.Game.Interface;

namespace Tavrel.Game.Interaction;

/// <summary>Takes the hero a while, with a bar that shows how far he is. What comes of it is up to its reactions.</summary>
public sealed class SimpleInteractionObject : ResourceInteractionObject
{
    private const float SecondsUntilGone = 1;

    private Routine? progressFill;
    private bool hasSaidAll;

    /// <summary>Whether the thing is gone after its use.</summary>
    public bool singleUse = true;

    /// <summary>Why he had better not touch it for now, such as that somebody looks. None if he can.</summary>
    public string? NotNow { get; set; }

    public override bool CanInteract
    {
        get => base.CanInteract && NotNow == null;
        set => base.CanInteract = value;
    }

    public override (string Term, ItemName? Item)? Lack => base.CanInteract && NotNow is { } why ? (why, null) : null;

    /// <summary>More comes of its use than words.</summary>
    public bool DoesSomething { get; private set; }

    public override bool IsSpent => hasSaidAll && IsSight;

    public override bool isInteracting => progressFill is { IsRunning: true };

    protected override void Started()
    {
        base.Started();
        DoesSomething = Object.GetAll<EventOnApplyInteraction>().Exists(static reaction => !reaction.IsOnlyWords);
    }

    protected override void Used()
    {
        if (!CanInteract) return;
        progressFill?.Stop();
        if (InteractionTime > 0) progressFill = StartRoutine(ProgressFill());
        else Complete();
    }

    public override void BrakeInteraction()
    {
        if (!isInteracting) return;
        progressFill!.Stop();
        InteractionProgressUI.Instance?.Hide();
        foreach (var follower in Object.GetAll<EventOnDuringInteraction>()) follower.Break();
    }

    protected override void SwitchedOff()
    {
        BrakeInteraction();
        base.SwitchedOff();
    }

    private IEnumerator<Wait> ProgressFill()
    {
        var followers = Object.GetAll<EventOnDuringInteraction>();
        InteractionProgressUI.Instance?.Show(Object);
        for (float passed = 0; passed < InteractionTime;)
        {
            passed += GameTime.Scale > 0 ? GameTime.RealDelta : 0; // slow motion doesn't hold it up, but the menu does
            float progress = MathF.Min(1, passed / InteractionTime);
            if (InteractionProgressUI.Instance is { } bar) bar.Value = progress;
            foreach (var follower in followers) follower.ChangedState(progress, passed);
            yield return Wait.Frame;
        }

        progressFill = null;
        InteractionProgressUI.Instance?.Hide();
        Complete();
    }

    private void Complete()
    {
        DoActionsOnApplyInteraction();
        hasSaidAll = Object.GetAll<EventOnApplyInteraction>().TrueForAll(static reaction => reaction.IsOnlyWords);
        if (!singleUse)
        {
            Save();
            return;
        }

        UseUp();
        Object.Destroy(SecondsUntilGone);
    }
}
