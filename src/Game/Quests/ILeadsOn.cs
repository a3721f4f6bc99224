using Tavrel.Game.Core;

namespace Tavrel.Game.Quests;

/// <summary>What a step asks of the player, if that can take him to another place before the step's own.</summary>
public interface ILeadsOn
{
    SceneName? NextPlace { get; }
}
