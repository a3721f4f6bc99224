namespace Tavrel.Engine.Navigation;

/// <summary>
/// Makes others walk around a character that stands and has its <see cref="NavAgent"/> switched off.
/// For what blocks the way itself, such as a door, there is <see cref="NavGate"/>.
/// </summary>
public sealed class NavObstacle : CrowdMember
{
    internal override Vector2 Pace => default;
    internal override int Rank => int.MinValue;

    /// <returns>What is left of a step that would lead into others who stand there.</returns>
    public Vector3 Past(Vector3 step) => World.System<NavigationSystem>().Crowd.Past(this, step);

    protected internal override void SwitchedOn() => World.System<NavigationSystem>().Crowd.Add(this);
    protected internal override void SwitchedOff() => World.System<NavigationSystem>().Crowd.Remove(this);
}
