using Tavrel.Game.Core;

namespace Tavrel.Game.Quests;

/// <summary>Somebody in the scene who may have a part in a conversation.</summary>
public interface ISpeaker
{
    Vector3 Position { get; }

    /// <summary>Whether he is that one, and alive.</summary>
    bool IsKnownAs(TypeCharacter who);

    /// <summary>Whether he turns to whoever he talks with. Those who sit or lie stay as they are.</summary>
    bool TurnsToTalk => true;

    /// <summary>Whether he is that one, or was before he died.</summary>
    bool HasBeen(TypeCharacter who) => IsKnownAs(who);
}
