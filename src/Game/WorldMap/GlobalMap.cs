namespace GlobalMap;

/// <summary>Where the hero is on the map, and where he came from.</summary>
public static class GlobalMap
{
    private static readonly PerRun<(BaseMapLocationConfiguration? Past, BaseMapLocationConfiguration? Current)> places = new(() => default);

    public static BaseMapLocationConfiguration? GetCurrentLocationInfo() => places.Value.Current;
    public static BaseMapLocationConfiguration? GetPastLocationInfo() => places.Value.Past;

    /// <summary>The current place becomes the past one.</summary>
    public static void SetCurrentLocationInfo(BaseMapLocationConfiguration? configuration) => places.Value = (places.Value.Current, configuration);
}
