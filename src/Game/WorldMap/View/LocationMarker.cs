/*
 * Copies a place's position, name and icon once, on creation; MapLabel then keeps the marker over
 * that point as the camera moves.
 */
namespace GlobalMap;

/// <summary>The label of a place. Pressing it opens the place's card, except during a journey.</summary>
public sealed class LocationMarker : MapLabel
{
    public enum Complexity { None, Easy, Normal, Hard }

    public BaseLocation location = null!;
    public Button button = null!;

    public LocationTimer Timer => Object.Need<LocationTimer>();

    /// <summary>
    /// Capped so that a higher difficulty still gives a named mark: 5 becomes Hard, which is 3.
    /// </summary>
    public Complexity Mark => (Complexity)Math.Min((int)location.GetConfiguration.difficulty, (int)Complexity.Hard);

    public void Open()
    {
        if (OpenMap.Instance is { Destination: null }) MapStatus.Instance?.SwitchInfoTo(location);
    }

    protected override void Created()
    {
        Point = location.Position;
        button.Term = location.GetConfiguration.NameTerm;
        button.Icon = location.GetConfiguration.locationIcon;
        button.Clicked += Open;
    }
}
