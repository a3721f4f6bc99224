/*
 * Remembers the place that OpenMap last reported, for EdgeArrow to read in each LateFrame; Init
 * must run once before, to subscribe.
 */
namespace GlobalMap;

/// <summary>Leads back to the hero's place.</summary>
public sealed class LocationArrowBehaviour : EdgeArrow
{
    private BaseLocation? _target;

    protected override BaseLocation? Target => _target;

    public void Init()
    {
        OpenMap.Instance?.CurrentLocationChanged += OnCurrentLocationChanged;
        arrow.Clicked += MoveCamera;
    }

    public void OnCurrentLocationChanged(BaseLocation? location) => _target = location;
}
