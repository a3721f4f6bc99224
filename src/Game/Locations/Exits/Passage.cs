using Tavrel.Game.Hero;

namespace Tavrel.Game.Locations;

/// <summary>Whoever walks into its volume goes on to another scene.</summary>
public abstract class Passage : Component
{
    public abstract bool IsOpen { get; }

    /// <summary>Neither a door nor a hatch.</summary>
    public bool IsRoad => Object.Get<Collider>() is { } mouth && Pointing.IsRoad(mouth);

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

    /// <summary>The open one that a mark at this place stands for.</summary>
    public static Passage? Of(Vector3 mark)
    {
        const float Beside = 1;
        return World.FindAll<Passage>().Find(way => way.IsOpen && Vector3.Distance(way.Position, mark) < Beside);
    }

    /// <summary>Where somebody who comes from there stops, if he hasn't asked to leave. None if he stands there already, or no way leads there.</summary>
    public Vector3? Before(Vector3 from)
    {
        const float Mouth = 3, Room = 1.5f, Grain = 0.5f, There = 1.5f;
        var way = new NavPath();
        var volumes = new List<Collider>();
        if (!NavQuery.Nearest(Position, Mouth, out var end) || !NavQuery.Find(from, end, way)) return null;
        var last = from;
        for (int corner = 1; corner < way.Corners.Count; corner++)
        {
            Vector3 leg = way.Corners[corner - 1].Position, next = way.Corners[corner].Position;
            float length = Vector3.Distance(leg, next);
            for (float along = 0; along < length; along += Grain)
            {
                var place = Vector3.Lerp(leg, next, along / length);
                if (IsAt(place, Room, volumes)) return Vector3.Distance(last, from) < There ? null : last;
                last = place;
            }
        }
        return null;
    }

    /// <summary>He goes on to the other scene, if he may.</summary>
    protected abstract void Pass();

    protected sealed override void VolumeEntered(Collider other)
    {
        if (other.Object.Tag == Traveller.Tag) Pass();
    }
}
