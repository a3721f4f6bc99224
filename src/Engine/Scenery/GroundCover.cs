namespace Tavrel.Engine.Scenery;

/// <summary>What can be painted over the grass. Later ones lie on top of earlier ones; the colours are the <see cref="TerrainPalette"/>'s.</summary>
public enum GroundCover { Litter, Moss, Gravel, Earth, Mud, Paving }

public enum PavingStyle { Slabs, Cobbles, Asphalt }
