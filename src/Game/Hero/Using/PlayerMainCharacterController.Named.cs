using Tavrel.Game.Interaction;

namespace Tavrel.Game.Hero;

/// <summary>What the player has read on the label when he presses the use key: that is what he means, though the label may just have changed.</summary>
public sealed partial class PlayerMainCharacterController
{
    /// <summary>Nobody reads a label and presses the key sooner than this: until then the press is for what was named before.</summary>
    private const float SecondsToReact = 0.25f;

    /// <summary>What the label named before, and when it changed.</summary>
    private InteractionObject? namedBefore;
    private double namedAt;

    /// <summary>What it named when a window came up.</summary>
    private InteractionObject? readUnderWindow;
    private bool wasCovered;

    /// <summary>What the label last offered, and when such a thing went away, though he hadn't used it.</summary>
    private InteractionObject? offered;
    private double offerEndedAt = double.NegativeInfinity;

    /// <summary>What the label names for all to see.</summary>
    internal InteractionObject? Named => prompted.Why == Refusal.None && !isPromptHidden ? prompted.Thing.OrNone() : null;

    /// <summary>What a press of the use key is for.</summary>
    internal InteractionObject? Meant => NamedJustBefore() ?? Named;

    /// <summary>
    /// What the player has read, if the label has changed under his finger though the hero stands still. Whom he has just struck down he has waited for.
    /// </summary>
    private InteractionObject? NamedJustBefore() =>
        !AutoFlag && prompted.Thing is not MonsterLootObject { HasJustFallen: true }
        && GameTime.Now - namedAt < SecondsToReact && GameTime.Now - standing.Since >= SecondsToReact
        && namedBefore.OrNone() is { } named && (named.IsNear || named.IsAskedFor) && named != interactionObject
        && IsStillThere(named) ? named : null;

    /// <summary>The key was pressed for that a moment ago. Meanwhile whoever has died may have come to lie farther off than something else.</summary>
    internal void KeepTo(InteractionObject? meant)
    {
        if (meant != null && IsStillThere(meant)) SettleOn(meant);
    }

    /// <summary>The player means that, whatever the label has said.</summary>
    private void SettleOn(InteractionObject thing)
    {
        Choose(thing);
        Prompt((thing, Refusal.None));
        namedBefore = null;
    }

    private bool IsStillThere(InteractionObject thing) => Around.Contains(thing) && Around.IsUsable(thing);

    /// <summary>Under a window nobody reads the label. So what it said before still counts a moment after that has closed.</summary>
    private void RememberUnderWindow()
    {
        bool isCovered = Controls.IsInWindow;
        if (isCovered && !wasCovered) readUnderWindow = Named;
        wasCovered = isCovered;
        if (!isCovered || readUnderWindow == null || readUnderWindow == prompted.Thing) return;
        namedBefore = readUnderWindow;
        namedAt = GameTime.Now + SecondsToReact; // he has to find the label again
    }

    private void FollowOffer()
    {
        bool isGone = offered is not null && offered.OrNone() is not { IsActive: true, CanInteract: true };
        if (isGone && !ReferenceEquals(offered, interactionObject)) offerEndedAt = GameTime.Now;
        offered = Named;
    }
}
