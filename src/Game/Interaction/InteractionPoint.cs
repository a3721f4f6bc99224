namespace Tavrel.Game.Interaction;

/// <summary>Where the hero stands to use a thing, and what he faces from there.</summary>
[Serializable]
public sealed class InteractionPoint
{
    public required SceneObject InteractionPosition;
    public SceneObject? LookAtPoint;
}
