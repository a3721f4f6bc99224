using Tavrel.Game.Core;
using Tavrel.Game.Interaction;
using static Tavrel.Game.Characters.BaseMovementController;

namespace Tavrel.Game.Hero;

/// <summary>
/// Whoever holds the use key on a plant gathers on: he goes from one to the next of the same kind, as the attack key goes from enemy to enemy.
/// </summary>
public sealed partial class PlayerMainCharacterController
{
    private const string KnowsToGatherOn = "Hint_GatherOn";

    /// <summary>The kind that he picked last.</summary>
    private string lastGathered = "";

    /// <summary>He has only just picked it, and hasn't looked for the next yet.</summary>
    private bool hasJustGathered;

    /// <summary>Each frame in which the use key is still held after a use.</summary>
    internal void GatherOn()
    {
        if (!hasJustGathered || State != CharacterState.Idle) return;
        hasJustGathered = false;
        if (AutoFlag || IsHunted || Around.NextOf(lastGathered, resourcesSearchRange) is not { } next) return;
        PlayerPrefsX.SetBool(KnowsToGatherOn, true);
        Choose(next);
        Prompt((next, Refusal.None));
        namedBefore = null;
        Interact();
    }

    /// <summary>He has picked one of a kind, there are more of it, and the player hasn't held the key yet. So the label says what that does.</summary>
    private bool IsOneOfMany(InteractionObject thing) => lastGathered.Length > 0 && thing.Kind == lastGathered
        && !PlayerPrefsX.GetBool(KnowsToGatherOn) && Around.NextOf(lastGathered, resourcesSearchRange, besides: thing) != null;
}
