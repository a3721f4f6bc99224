namespace Tavrel.Game.Weather;

/// <summary>Rain that soaks the ground. The renderer reads it.</summary>
public sealed class Downpour : Component;
