using Tavrel.Game.Core;
using Tavrel.Game.Interaction;
using static Tavrel.Game.Characters.BaseMovementController;

namespace Tavrel.Game.Hero;

/// <summary>
/// While the use key is held on a plant, it counts as pressed again as long as it would take another of the same kind.
/// </summary>
public sealed partial class PlayerMainCharacterController
{
    private const string KnowsToGatherOn = "Hint_GatherOn";

    /// <summary>So long after a blow nobody goes on to the next plant, also when whoever struck has hidden since.</summary>
    private const float SecondsToMindABlow = 3;

    /// <summary>The kind that he picked last.</summary>
    private string lastGathered = "";

    /// <summary>He has only just picked it, and hasn't looked for the next yet.</summary>
    private bool hasJustGathered;

    private double hurtAt = double.NegativeInfinity;

    private bool HasJustGathered(string kind) => lastGathered.Length > 0 && kind == lastGathered;

    /// <summary>Each frame in which the use key is still held after a use.</summary>
    internal void GatherOn()
    {
        if (!hasJustGathered || State != CharacterState.Idle) return;
        hasJustGathered = false;
        if (AutoFlag || IsHunted || GameTime.Now < hurtAt + SecondsToMindABlow || Around.Nearest() is not { IsGathered: true } next || !HasJustGathered(next.Kind)) return;
        PlayerPrefsX.SetBool(KnowsToGatherOn, true);
        Choose(next);
        Prompt((next, Refusal.None));
        namedBefore = null;
        Interact();
    }

    /// <summary>He has picked one of a kind, there are more of it, and the player hasn't held the key yet. So the label says what that does.</summary>
    private bool IsOneOfMany(InteractionObject thing) => HasJustGathered(thing.Kind)
        && !PlayerPrefsX.GetBool(KnowsToGatherOn) && Around.HasAnother(thing, resourcesSearchRange);
}
