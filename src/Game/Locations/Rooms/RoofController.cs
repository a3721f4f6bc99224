using Tavrel.Game.Hero;
using Tavrel.Game.Interaction;

namespace Tavrel.Game.Locations;

/// <summary>
/// Lifts a roof while the hero is in a volume on its object. Several volumes there count as one room. It stays away until he has left the doorstep:
/// whoever fights there is pushed in and out.
/// </summary>
public sealed class RoofController : HeroTrigger
{
    private MapMarker[] _arrayRoofMarkers = [];
    private Collider[] rooms = [];
    private int volumes;
    private bool isLifted;

    public SceneObject roof = null!;

    /// <summary>The place of the room in the flags of the condition.</summary>
    public int roomNumber = -1;
    public RoofCondition? _roofCondition;

    /// <summary>Metres from the room.</summary>
    public float doorstep = 0.8f;

    protected override void Created()
    {
        _arrayRoofMarkers = [.. roof.GetAllInChildren<MapMarker>()];
        rooms = [.. Object.GetAll<Collider>()];
    }

    protected override void HeroEntered()
    {
        volumes++;
        if (isLifted) return;
        isLifted = true;
        roof.SetActive(false);
        foreach (var marker in _arrayRoofMarkers) marker.hide();
        if (roomNumber >= 0) _roofCondition?.Set(roomNumber, roof.IsActiveSelf);
    }

    protected override void HeroLeft()
    {
        volumes--;
        Frame();
    }

    protected override void Frame()
    {
        if (isLifted && volumes <= 0 && !IsOnTheDoorstep()) PutBack();
    }

    private bool IsOnTheDoorstep()
    {
        if (PlayerMainCharacterController.Instance is not { } hero) return false;
        foreach (var room in rooms)
        {
            Vector3 away = Vector3.Abs(Object.ToLocal(hero.Position) - room.Centre) - room.Size / 2;
            if (new Vector2(MathF.Max(away.X, 0), MathF.Max(away.Z, 0)).Length() < doorstep) return true;
        }
        return false;
    }

    private void PutBack()
    {
        isLifted = false;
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
