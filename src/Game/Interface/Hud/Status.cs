namespace Tavrel.Game.Interface.Hud;

/// <summary>What lies over the picture while the hero is out and about.</summary>
public sealed partial class Status : Component
{
}
