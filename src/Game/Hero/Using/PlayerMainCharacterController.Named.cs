using Tavrel.Game.Interaction;

namespace Tavrel.Game.Hero;

/// <summary>What the player has read on the label when he presses the use key: that is what he means.</summary>
public sealed partial class PlayerMainCharacterController
{
    /// <summary>Nobody reads a label sooner than this.</summary>
    private const float SecondsToReact = 0.25f;

    /// <summary>When the label last changed.</summary>
    private double namedAt;

    /// <summary>What the label last offered, and when such a thing went away, though he hadn't used it.</summary>
    private InteractionObject? offered;
    private double offerEndedAt = double.NegativeInfinity;

    /// <summary>What the label names for all to see.</summary>
    public InteractionObject? Named => prompted.Why == Refusal.None && !isPromptHidden ? prompted.Thing.OrNone() : null;

    /// <summary>The key was pressed for that a moment ago. Meanwhile whoever has died may have come to lie farther off than something else.</summary>
    /// <returns>False once he can't use it any more: then the key is for nothing else either.</returns>
    internal bool KeepsTo(InteractionObject? meant)
    {
        if (meant is null) return true;
        if (!IsStillThere(meant)) return false;
        SettleOn(meant);
        return true;
    }

    /// <summary>The player means that, whatever the label has said.</summary>
    private void SettleOn(InteractionObject thing)
    {
        Choose(thing);
        Prompt((thing, Refusal.None));
    }

    private bool IsStillThere(InteractionObject thing) => Around.Contains(thing) && Around.IsUsable(thing);

    private void FollowOffer()
    {
        bool isGone = offered is not null && offered.OrNone() is not { IsActive: true, CanInteract: true };
        if (isGone && !ReferenceEquals(offered, interactionObject)) offerEndedAt = GameTime.Now;
        offered = Named;
    }
}
