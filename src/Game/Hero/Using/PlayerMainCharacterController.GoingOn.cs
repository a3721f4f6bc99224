using Tavrel.Game.Core;
using Tavrel.Game.Interaction;
using Tavrel.Game.Interface;
using static Tavrel.Game.Characters.BaseMovementController;

namespace Tavrel.Game.Hero;

/// <summary>
/// One hold of the use key is for what the label has named, and then for more of the same around him, the nearest first. After that it rests until it is let go.
/// </summary>
public sealed partial class PlayerMainCharacterController
{
    private const string KnowsToGatherOn = "Hint_GatherOn";

    private double hurtAt = double.NegativeInfinity, warnedAt = double.NegativeInfinity;

    /// <summary>What he used last he has picked up.</summary>
    internal bool HasJustPicked { get; private set; }

    /// <summary>There is nothing left in what a press would open. Whoever holds the key wants something to take, so only a tap is for that.</summary>
    internal bool IsAtAnEmptyFind => (Meant ?? interactionTarget.OrNone()?.Get<InteractionObject>()) is ContainerObject { IsSpent: true };

    /// <summary>There is a find around him that he hasn't searched, and time for it.</summary>
    internal bool HasAnotherFind => !HasToRun && !IsHunted && Around.Next(Harvest.Finds, out _) != null;

    /// <summary>The key went down before there was anything to use, as at the end of a fight. Now there is something to take, or what a task asks for.</summary>
    internal bool HasSomethingToTake => interactionTarget.OrNone()?.Get<InteractionObject>() is { } thing
        && (thing.IsAskedFor || thing is { Harvest: not Harvest.None, IsSpent: false });

    /// <summary>Enemies after him end it, and so does a blow, though whoever struck may have hidden since.</summary>
    /// <param name="heldSince">When the key went down.</param>
    /// <param name="passesOver">There is nothing in what it went down at.</param>
    internal InteractionObject? FindNext(double heldSince, bool passesOver)
    {
        if (State != CharacterState.Idle || AutoFlag || Controls.IsInWindow || hurtAt >= heldSince) return null;
        Harvest? kind = passesOver || Around.HasOnlyLooked ? null : Around.JustTaken;
        if (kind == Harvest.None || HasToRun || IsHunted) return null;
        var next = Around.Next(kind, out var watcher);
        if (next != null && HasJustPicked) PlayerPrefsX.SetBool(KnowsToGatherOn, true);
        if (next == null && watcher != null && warnedAt < heldSince && GameTime.Now - heldSince >= UseKey.SecondsToHold)
        {
            warnedAt = GameTime.Now;
            watcher.GetResourceController?.ShowFor(SecondsToSeeHim);
            Status.Instance?.AddMessage("EventShowMessage/Message_WouldBeNoticed");
        }
        return next;
    }

    /// <summary>The key is held at an empty find, and there is no other near.</summary>
    internal void SayThatItIsEmpty()
    {
        if (IsAtAnEmptyFind) Status.Instance?.AddQuestMessage("Bag/NothingInIt");
    }

    /// <summary>He has picked something, there is more, and the player hasn't held the key yet. So the label says what that does.</summary>
    private bool IsOneOfMany(InteractionObject thing) =>
        HasJustPicked && thing.IsPickedUp && !PlayerPrefsX.GetBool(KnowsToGatherOn) && Around.HasMoreThan(thing);
}
