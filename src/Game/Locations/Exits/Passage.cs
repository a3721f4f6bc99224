namespace Tavrel.Game.Locations;

/// <summary>Whoever walks into its volume goes on to another scene.</summary>
public abstract class Passage : Component
{
    public abstract bool IsOpen { get; }

    /// <summary>The term of the place's name; empty if it has none.</summary>
    public abstract string LeadsTo { get; }

    /// <summary>Whether somebody who stands there is as good as gone: no key leads the hero there, for he would find himself elsewhere.</summary>
    /// <param name="volumes">For the search, so that it allocates nothing.</param>
    public static bool IsAt(Vector3 place, float reach, List<Collider> volumes)
    {
        volumes.Clear();
        PhysicsQuery.Overlap(place, reach, volumes);
        return volumes.Exists(static volume => volume.Object.Get<Passage>() != null);
    }

    /// <summary>He goes on to the other scene, if he may.</summary>
    protected abstract void Pass();

    protected sealed override void VolumeEntered(Collider other)
    {
        if (other.Object.Tag == Traveller.Tag) Pass();
    }
}
