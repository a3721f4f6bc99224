namespace Tavrel.Game.Core;

public enum QualityLevel { Low, Medium, High }

/// <summary>The shape of the screen; "2n" is about twice as wide as high, or wider.</summary>
public enum Ratio { _16x9, _4x3, _2n }
