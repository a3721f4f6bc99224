namespace Tavrel.Game.Characters;

/// <summary>A turret reads from it how far away the hero is.</summary>
public sealed class TurretMovementController : StationaryMovementController;
