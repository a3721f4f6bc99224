/*
 * Shows the place's name on arrival and hides it on departure, driven by two MapPath events that
 * it hears only while switched on.
 */
namespace GlobalMap;

/// <summary>The name of the place where the hero stands; hidden during a journey.</summary>
public sealed class CurrentLocUI : Component
{
    public Label locationNameText = null!;

    public void SetCurrentLocationName(BaseLocation location)
    {
        locationNameText.Object.SetActive(true);
        locationNameText.Term = location.GetConfiguration.NameTerm;
    }

    /// <summary>
    /// Subscribing fills in no name; until an arrival, that takes a direct call of
    /// SetCurrentLocationName.
    /// </summary>
    protected override void SwitchedOn()
    {
        MapPath.OnStartTravelEvent += OnStartTravel;
        MapPath.OnArrivalEvent += SetCurrentLocationName;
    }

    protected override void SwitchedOff()
    {
        MapPath.OnStartTravelEvent -= OnStartTravel;
        MapPath.OnArrivalEvent -= SetCurrentLocationName;
    }

    private void OnStartTravel(BaseLocation target) => locationNameText.Object.SetActive(false);
}
