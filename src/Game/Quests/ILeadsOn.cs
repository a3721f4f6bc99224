using Tavrel.Game.Core;

namespace Tavrel.Game.Quests;

/// <summary>What a step asks of the player: where that takes him before the step's own place, and who waits for him.</summary>
public interface ILeadsOn
{
    SceneName? NextPlace { get; }

    /// <summary>Somebody counts on the hero meanwhile. Nobody else calls him away from a main task then.</summary>
    bool IsAwaited { get; }

    /// <summary>The hero is in the middle of it, or it has to be done in so many seconds: nothing else is to lead him away from it.</summary>
    bool IsUrgent { get; }

    /// <summary>It is a box, which has nothing more for the hero once that is done.</summary>
    bool IsFind { get; }
}
