namespace Tavrel.Content.Sites;

/// <summary>All kinds of weather, and which of them a place can have. The first of a climate is its default.</summary>
internal static class Climates
{
    private static readonly WeatherType clear = new("Clear")
    {
        isSpecial = false, lifeTime = 14, isShowSeagull = true, seagullAmount = 5, isShowClouds = true, cloudTex = new(55, 0.2f),
        minCloudsSpeedMultiplier = 0.5f, maxCloudsSpeedMultiplier = 0.9f, minCloudsIntensityMultiplier = 0.25f, maxCloudsIntensityMultiplier = 0.4f,
    };

    private static readonly WeatherType breezy = clear with
    {
        name = "Breezy", lifeTime = 10, seagullAmount = 9, cloudTex = new(30, 0.45f), effectResource = WeatherEffects.Wind,
        minCloudsSpeedMultiplier = 1.6f, maxCloudsSpeedMultiplier = 2.6f, minCloudsIntensityMultiplier = 0.5f, maxCloudsIntensityMultiplier = 0.7f,
    };

    private static readonly WeatherType rain = new("Rain")
    {
        isSpecial = false, lifeTime = 5, lightIntensityMultiplier = 0.66f, lightShadowStrengthMultiplier = 0.5f,
        ambienceColor = new(1.16f, 1.34f, 1.46f), // wet ground is darker by a third, and has to show who stands on it
        effectResource = WeatherEffects.Rain,
    };

    private static readonly WeatherType fog = rain with
    {
        name = "Fog", lifeTime = 4, lightIntensityMultiplier = 0.78f, lightShadowStrengthMultiplier = 0.8f, ambienceColor = new(0.95f, 0.98f, 1),
        effectResource = WeatherEffects.Fog,
    };

    /// <summary>Only a quest brings it on.</summary>
    public static readonly WeatherType Storm = rain with
    {
        name = "Storm", isSpecial = true, lightIntensityMultiplier = 0.7f,
        ambienceColor = new(0.76f, 0.82f, 0.88f), // its nights are the darkest
        effectResource = WeatherEffects.Storm,
    };

    private static readonly WeatherType tornado = breezy with
    {
        name = WeatherType.TornadoName, isSpecial = true, lightIntensityMultiplier = 0.5f, lightShadowStrengthMultiplier = 0.55f,
        ambienceColor = new(1, 0.92f, 0.66f), isShowSeagull = false, seagullAmount = 0, minCloudsSpeedMultiplier = 6, maxCloudsSpeedMultiplier = 8,
        effectResource = WeatherEffects.Tornado,
    };

    public static readonly WeatherType[] Temperate = [clear, breezy, rain, fog, Storm], Dry = [clear, breezy, Storm], Wet = [rain, fog, Storm],
        Windy = [breezy, clear, Storm],
        AtHome = [.. Temperate, tornado];
}
