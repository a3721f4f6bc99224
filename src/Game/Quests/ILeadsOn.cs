using Kestrin.Holdfast;
using Tavrel.Game.Core;

namespace Tavrel.Game.Quests;

/// <summary>What a step asks of the player: where that takes him before the step's own place, what he is to set up, and who waits for him.</summary>
public interface ILeadsOn
{
    SceneName? NextPlace { get; }

    /// <summary>The piece that the hero is to set up at home, and the spot for it, if he has been told one.</summary>
    (ItemName Piece, Vector3? Spot)? ToSetUp { get; }

    /// <summary>Somebody counts on the hero meanwhile. Nobody else calls him away from a main task then.</summary>
    bool IsAwaited { get; }

    /// <summary>The hero is in the middle of it, or it has to be done in so many seconds: nothing else is to lead him away from it.</summary>
    bool IsUrgent { get; }
}
