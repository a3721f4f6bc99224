namespace Tavrel.Game.Locations;

/// <summary>Whoever walks into its volume goes on to another scene.</summary>
public interface IPassage
{
    SceneObject Object { get; }
    bool IsOpen { get; }

    /// <summary>The term of the place's name; empty if it has none.</summary>
    string LeadsTo { get; }
}
