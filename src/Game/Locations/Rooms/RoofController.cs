using Tavrel.Game.Interaction;

namespace Tavrel.Game.Locations;

/// <summary>On the volume of a room: nobody sees what is in it from outside.</summary>
public interface IRoofedRoom
{
    bool IsCovered { get; }

    /// <summary>Whether a roof hides what stands there.</summary>
    /// <param name="found">Is used for the search.</param>
    static bool Hides(Vector3 place, List<Collider> found)
    {
        found.Clear();
        PhysicsQuery.Overlap(place + Vector3.UnitY / 2, 0.1f, found);
        foreach (var volume in found)
            if (volume.Object.Get<IRoofedRoom>() is { IsCovered: true }) return true;
        return false;
    }
}

/// <summary>Lifts a roof while the hero is in a volume on its object. Several volumes there count as one room.</summary>
public sealed class RoofController : HeroTrigger, IRoofedRoom
{
    private MapMarker[] _arrayRoofMarkers = [];
    private int volumes;

    public SceneObject roof = null!;

    /// <summary>The place of the room in the flags of the condition.</summary>
    public int roomNumber = -1;
    public RoofCondition? _roofCondition;

    public bool IsCovered => volumes == 0;

    protected override void Created() => _arrayRoofMarkers = [.. roof.GetAllInChildren<MapMarker>()];

    protected override void HeroEntered()
    {
        if (volumes++ > 0) return;
        roof.SetActive(false);
        foreach (var marker in _arrayRoofMarkers) marker.hide();
        if (roomNumber >= 0) _roofCondition?.Set(roomNumber, roof.IsActiveSelf);
    }

    protected override void HeroLeft()
    {
        if (--volumes > 0) return;
        roof.SetActive(true);
        if (_roofCondition != null && (roomNumber < 0 || !_roofCondition.Set(roomNumber, roof.IsActiveSelf))) return;
        foreach (var marker in _arrayRoofMarkers) marker.show();
    }
}

/// <summary>What the rooms of one building share: things that are seen only while the hero is in none of them.</summary>
public sealed class RoofCondition : Component
{
    /// <summary>For each room, whether its roof is shown.</summary>
    public bool[] flags = [];
    public SceneObject[] roomCollection = [];

    /// <returns>Whether all roofs are shown now.</returns>
    internal bool Set(int room, bool isShown)
    {
        flags[room] = isShown;
        bool all = Array.TrueForAll(flags, flag => flag);
        foreach (var thing in roomCollection) thing.SetActive(all);
        return all;
    }
}
