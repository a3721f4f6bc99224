namespace Tavrel.Game.Locations;

/// <summary>Destroys its object after a while.</summary>
public sealed class DeleteOnTime : Component
{
    public void StartDelete(float timeOfLife) => Object.Destroy(timeOfLife);
}
