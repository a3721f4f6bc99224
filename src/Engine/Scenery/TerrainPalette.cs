namespace Tavrel.Engine.Scenery;

/// <summary>The colours of the ground of a place.</summary>
public sealed record TerrainPalette(Vector3 GrassDry, Vector3 Grass, Vector3 GrassLush, Vector3 Litter, Vector3 Earth, Vector3 Trodden, Vector3 Sand)
{
    public static readonly TerrainPalette Country =
        new(Paints.GrassDry, Paints.Grass, Paints.GrassLush, Paints.Litter, Paints.Earth, Paints.Trodden, Paints.Sand);
    public static readonly TerrainPalette Cave = All(Paints.CaveRock * 0.82f) with { Trodden = Paints.Rgb(0x8D7D6E) };

    /// <summary>What lies around the rooms of a house underground.</summary>
    public static readonly TerrainPalette Nothing = All(Paints.Rgb(0x14161B));

    /// <summary>Otherwise it is bare all over.</summary>
    public bool Grows { get; init; } = true;

    /// <summary>One colour everywhere, and nothing grows.</summary>
    public static TerrainPalette All(Vector3 colour) => new(colour, colour, colour, colour, colour, colour, colour) { Grows = false };
}
