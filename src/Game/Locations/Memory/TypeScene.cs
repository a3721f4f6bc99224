namespace Tavrel.Game.Locations;

/// <summary>When a place begins anew.</summary>
public enum TypeScene { _unknow = 1, onceGenerate = 2, afterPastTime = 3, afterMoving = 4 }
