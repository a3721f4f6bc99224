using GlobalMap;

namespace Tavrel.Game.Round;

/// <summary>Points to a place that is worth finding again: Home, or one that is on the chart for a while.</summary>
public sealed class HelpArrowFind : EdgeArrow
{
    public FindWayToLocation place = null!;

    /// <summary>Where the hero stands, his own arrow points.</summary>
    protected override BaseLocation? Target => place.IsActive && OpenMap.Instance!.GetCurrentLocation() != place ? place : null;

    protected override void Created() => arrow.Clicked += MoveCamera;
}
