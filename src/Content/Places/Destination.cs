namespace Tavrel.Content.Places;

/// <summary>A place as the map shows it.</summary>
/// <param name="OnMap">From the upper left corner of the paper.</param>
/// <param name="Danger">In skulls, up to five.</param>
internal sealed record Destination(StaticMapLocationConfiguration Place, Vector2 OnMap, string Icon, int Danger, params ItemName[] Finds)
{
    public string NameTerm => "Destinations_Name/" + Place.nameKey;
    public bool IsHome => Place.nameKey == LocationNameKey.Home;

    /// <summary>The hero fell there, or below it, and has not been back.</summary>
    public bool HoldsRemains =>
        LocationManager.HoldsRemains(Place.sceneToLoad) || Place.nestedLocation is { } below && LocationManager.HoldsRemains(below.sceneToLoad);
}
