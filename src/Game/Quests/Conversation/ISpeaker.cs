using Tavrel.Game.Core;

namespace Tavrel.Game.Quests;

/// <summary>Somebody in the scene who may have a part in a conversation.</summary>
public interface ISpeaker
{
    Vector3 Position { get; }

    bool IsKnownAs(TypeCharacter who);
}
