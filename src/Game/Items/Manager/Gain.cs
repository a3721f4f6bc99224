namespace Kestrin.Holdfast;

/// <summary>What makes a garment better than the one that the hero wears.</summary>
public enum Gain { None, Room, Armour, Pace, Wear }
