namespace Tavrel.Game.Weather;

/// <summary>One kind of weather. Its name is stored.</summary>
public sealed record WeatherType(string name)
{
    public const string TornadoName = "Tornado";

    /// <summary>In minutes.</summary>
    public float lifeTime = 30;

    /// <summary>Never chosen by chance.</summary>
    public bool isSpecial = true;
    public Vector3 ambienceColor = Vector3.One;
    public float lightShadowStrengthMultiplier = 1, lightIntensityMultiplier = 1;

    public bool isShowClouds;
    public CloudPattern? cloudTex;
    public float minCloudsSpeedMultiplier, maxCloudsSpeedMultiplier, minCloudsIntensityMultiplier, maxCloudsIntensityMultiplier;

    public bool isShowSeagull;
    public int seagullAmount;

    /// <summary>The key of the template with its rain, fog and sounds.</summary>
    public string effectResource = "";

    public bool IsTornado => isSpecial && name == TornadoName;
}
