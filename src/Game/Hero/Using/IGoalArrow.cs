namespace Tavrel.Game.Hero;

/// <summary>Lies in the picture, and points to something in the place. A click on it is for that.</summary>
public interface IGoalArrow
{
    /// <summary>Where it leads, if the pointer is on it.</summary>
    Vector3? PointedGoal { get; }
}
