namespace Tavrel.Content.Npcs;

/// <summary>Somebody speaks from there who isn't seen as one of the cast: behind a door, or out of a pit.</summary>
internal sealed class UnseenSpeaker : Component, ISpeaker
{
    public TypeCharacter Who;

    public bool TurnsToTalk => false;

    public bool IsKnownAs(TypeCharacter who) => who == Who;
}
