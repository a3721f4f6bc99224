namespace Tavrel.Engine.Navigation;

/// <summary>Somebody whom others walk around.</summary>
public abstract class CrowdMember : Component
{
    public float Radius { get; set; } = 0.4f;
    public float Height { get; set; } = 1.8f;

    /// <summary>How much further than its radius a long body reaches, to the front and to the back.</summary>
    public float Length { get; set; }

    /// <summary>Where it stood when the crowd last looked.</summary>
    internal Vector3 Place;

    /// <summary>The velocity that it would like to have, and the length of the way that is left.</summary>
    internal Vector2 Wish;
    internal float Left;

    internal abstract Vector2 Pace { get; }

    /// <summary>The member with the smaller number keeps its way, and the other one avoids it.</summary>
    internal abstract int Rank { get; }

    /// <summary>The point of its spine that is nearest to somebody.</summary>
    internal Vector2 SpineAt(CrowdMember other)
    {
        var place = Crowd.Plane(Place);
        if (Length <= 0) return place;
        var ahead = Crowd.Plane(Object.Forward);
        return place + ahead * Math.Clamp(Vector2.Dot(Crowd.Plane(other.Place) - place, ahead), -Length, Length);
    }

    /// <summary>From another's spine to its own, where they are nearest to each other.</summary>
    public Vector3 WayFrom(CrowdMember other)
    {
        var way = SpineAt(other) - other.SpineAt(this);
        return new(way.X, 0, way.Y);
    }

    internal bool IsLevelWith(CrowdMember other) => Place.Y < other.Place.Y + other.Height && other.Place.Y < Place.Y + Height;
}
