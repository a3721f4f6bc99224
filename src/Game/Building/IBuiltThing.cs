namespace Tavrel.Game.Building;

/// <summary>Something that the hero has built at home, and that wears down.</summary>
public interface IBuiltThing
{
    /// <summary>From 1 for a new one to 0.</summary>
    float Condition { get; }
}
