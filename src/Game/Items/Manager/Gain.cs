namespace Kestrin.Holdfast;

/// <summary>What makes a thing better than the one that the hero wears or holds.</summary>
public enum Gain { None, Room, Armour, Pace, Wear, Damage }
