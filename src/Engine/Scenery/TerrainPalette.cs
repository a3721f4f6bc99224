namespace Tavrel.Engine.Scenery;

/// <summary>The colours of the ground of a place.</summary>
public sealed record TerrainPalette(Vector3 GrassDry, Vector3 Grass, Vector3 GrassLush, Vector3 Litter, Vector3 Earth, Vector3 Trodden, Vector3 Sand)
{
    public static readonly TerrainPalette Country =
        new(Paints.GrassDry, Paints.Grass, Paints.GrassLush, Paints.Litter, Paints.Earth, Paints.Trodden, Paints.Sand);
    public static readonly TerrainPalette Cave =
        All(Paints.CaveRock * 0.82f) with { Trodden = Paints.Rgb(0x8D7D6E), Rock = Paints.CaveRock, IsCavern = true };

    /// <summary>What lies around the rooms of a house underground.</summary>
    public static readonly TerrainPalette Nothing = All(Paints.Rgb(0x14161B));

    /// <summary>What lies around a house underground where <see cref="Terrain.Darken"/> shows the earth cut open.</summary>
    public static readonly TerrainPalette Buried = Nothing with { Rock = Paints.Rgb(0x8C8288), Trodden = Paints.Rgb(0x7C6B5A) };

    /// <summary>The colour of gravel, and of slopes too steep for anything else.</summary>
    public Vector3 Rock { get; init; } = Paints.Stone;
    public Vector3 Moss { get; init; } = Paints.Rgb(0x557A3C);
    public Vector3 Mud { get; init; } = Paints.Rgb(0x66503C);
    public Vector3 Paving { get; init; } = Paints.Rgb(0xA39F96);
    public PavingStyle PavingStyle { get; init; }
    public (Vector3 Shallow, Vector3 Middle, Vector3 Deep) Water { get; init; } = (Paints.Shallow, Paints.Water, Paints.Deep);

    /// <summary>Whether tufts of grass stand on it.</summary>
    public bool Grows { get; init; } = true;

    /// <summary>Rock lies all around and above it, and answers each step.</summary>
    public bool IsCavern { get; init; }

    /// <summary>The floors on it are plates of steel, which ring.</summary>
    public bool IsSteel { get; init; }

    /// <summary>All of it is trodden earth, so that no path shows on it.</summary>
    public bool IsBeaten { get; init; }

    /// <summary>The floor of a cavern: plates of rock, and ways of lighter grit. What lies beyond its walls is nearly black.</summary>
    public static TerrainPalette Bedrock(Vector3 rock, Vector3 grit) => All(rock * 0.45f) with
    {
        IsCavern = true, IsBeaten = false, Rock = rock, Earth = Vector3.Lerp(rock, grit, 0.5f) * 0.92f, Trodden = grit, Sand = grit,
        Mud = rock * 0.68f,
    };

    /// <summary>One colour everywhere, and nothing grows.</summary>
    public static TerrainPalette All(Vector3 colour) =>
        new(colour, colour, colour, colour, colour, colour, colour) { Grows = false, IsBeaten = true };
}
