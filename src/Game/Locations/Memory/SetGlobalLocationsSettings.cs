namespace Tavrel.Game.Locations;

/// <summary>Lets a scene bring a list of places of its own.</summary>
public sealed class SetGlobalLocationsSettings : Component
{
    public GlobalSettingsLocations? settings;

    protected override void Created() => GlobalSettingsLocations.Instance = settings;
}
