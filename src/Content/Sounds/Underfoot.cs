namespace Tavrel.Content.Sounds;

public enum Ground { Grass, Sand, Stone, Wood, Water, Metal }

/// <summary>What a step or a blow meets at a place.</summary>
internal static class Underfoot
{
    private const float Wet = 0.3f;

    public static Ground At(Vector3 place)
    {
        if (World.Find<Terrain>() is not { } land) return Ground.Stone;
        float x = place.X - land.Position.X;
        float z = place.Z - land.Position.Z;
        if (BuildingAssistant.Instance?.HeightAt(place) > 0) return Ground.Wood;
        if (!land.Soil.Grows) return land.Soil.IsSteel ? Ground.Metal : Ground.Stone;

        // A floor, or a pier.
        if (land.Open[x, z] < 0.3f || land.Height(x, z) < Terrain.WaterLevel) return land.Soil.IsSteel ? Ground.Metal : Ground.Wood;
        return land.Sand(x, z) > 0.5f || land.Bare[x, z] > 0.5f ? Ground.Sand : Ground.Grass;
    }

    /// <summary>The ground that a blow strikes there, which may also be a puddle.</summary>
    public static Ground Struck(Vector3 place)
    {
        var ground = At(place);
        return ground is Ground.Grass or Ground.Sand && World.Find<Daylight>() is { Rain: > Wet } ? Ground.Water : ground;
    }
}
