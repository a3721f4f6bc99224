namespace Tavrel.Engine.Sound;

/// <summary>The ears: what is near its object is heard best. The first one that is switched on counts.</summary>
public sealed class SoundListener : Component;
