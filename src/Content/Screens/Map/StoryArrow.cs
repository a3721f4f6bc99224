namespace Tavrel.Content.Screens;

/// <summary>Leads to the task that the player follows, or else to the story, while that lies outside of the picture. To the hero's own place leads an arrow already.</summary>
internal sealed class StoryArrow : EdgeArrow
{
    private const float SecondsBetweenLooks = 0.5f;

    private BaseLocation? place;

    protected override BaseLocation? Target => place.OrNone();

    protected override void Started()
    {
        arrow.Clicked += MoveCamera;
        Every(SecondsBetweenLooks, Look);
    }

    /// <summary>None if it lies where the hero is.</summary>
    public static BaseLocation? FindPlace()
    {
        if (OpenMap.Instance is not { IsInit: true } map) return null;
        var place = map.AllLocations.Find(static place => SignOf(place) is { IsFollowed: true })
            ?? map.AllLocations.Find(static place => SignOf(place) is { IsOfStory: true });
        return place == map.GetCurrentLocation() ? null : place;
    }

    private void Look() => place = FindPlace();

    private static MapTaskSign? SignOf(BaseLocation place) => OpenMap.Instance!.GlobalMapMarkers.GetMarker(place).Object.Get<MapTaskSign>();
}
