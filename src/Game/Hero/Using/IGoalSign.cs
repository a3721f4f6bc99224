namespace Tavrel.Game.Hero;

/// <summary>Hangs over something in the place. A click on it is for that.</summary>
public interface IGoalSign
{
    bool IsShown { get; }

    /// <summary>Where what it marks stands.</summary>
    Vector3 Goal { get; }

    /// <summary>Its lower end, from which dots lead down to the goal.</summary>
    Vector3 Sign { get; }
}
