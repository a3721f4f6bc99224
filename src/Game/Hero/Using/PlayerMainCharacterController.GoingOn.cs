using Tavrel.Game.Core;
using Tavrel.Game.Interaction;
using Tavrel.Game.Interface;
using static Tavrel.Game.Characters.BaseMovementController;

namespace Tavrel.Game.Hero;

/// <summary>While the use key is held he goes on from thing to thing: whatever there is to pick up or to search, the nearest first.</summary>
public sealed partial class PlayerMainCharacterController
{
    private const string KnowsToGatherOn = "Hint_GatherOn";

    private double hurtAt = double.NegativeInfinity, warnedAt = double.NegativeInfinity;

    /// <summary>What he used last he has picked up.</summary>
    internal bool HasJustPicked { get; private set; }

    /// <summary>There is nothing left in what a press would open. Whoever holds the key wants something to take, so only a tap is for that.</summary>
    internal bool IsAtAnEmptyFind => (Meant ?? interactionTarget.OrNone()?.Get<InteractionObject>()) is ContainerObject { IsSpent: true };

    /// <summary>
    /// What the held key is for, once he has taken something or stands at an empty find. Enemies after him end that, and so does a blow, though whoever struck
    /// may have hidden since.
    /// </summary>
    /// <param name="heldSince">When the key went down.</param>
    internal InteractionObject? FindNext(double heldSince)
    {
        bool isDone = State == CharacterState.Idle && !AutoFlag && !Controls.IsInWindow && (Around.HasJustTaken || IsAtAnEmptyFind);
        if (!isDone || hurtAt >= heldSince || HasToRun || IsHunted) return null;
        var next = Around.Next(isToWork: IsAtAnEmptyFind, out bool isWatched);
        if (next != null && HasJustPicked) PlayerPrefsX.SetBool(KnowsToGatherOn, true);
        if (next == null && isWatched && warnedAt < heldSince)
        {
            warnedAt = GameTime.Now;
            Status.Instance?.AddMessage("EventShowMessage/Message_WouldBeNoticed");
        }
        return next;
    }

    /// <summary>He has picked something, there is more, and the player hasn't held the key yet. So the label says what that does.</summary>
    private bool IsOneOfMany(InteractionObject thing) =>
        HasJustPicked && thing.IsPickedUp && !PlayerPrefsX.GetBool(KnowsToGatherOn) && Around.HasMoreThan(thing);
}
