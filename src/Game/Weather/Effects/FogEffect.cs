namespace Tavrel.Game.Weather;

/// <summary>Banks of fog. The renderer reads them; it keeps the air around the hero clearer.</summary>
public sealed class FogEffect : Component
{
    /// <summary>Each is one bank: its position, its turn, and its scale in x and z as half its size.</summary>
    public SceneObject[] fogBlockList = [];
    public Vector3 fogColor = new(0.5f);

    /// <summary>From 0, opaque, to 1.</summary>
    public float fogTransparency;

    /// <summary>How much of what lies there the fog hides.</summary>
    public float DensityAt(Vector3 place)
    {
        float inside = 0;
        foreach (var bank in fogBlockList)
        {
            var local = bank.ToLocal(place);
            inside = MathF.Max(inside, RegionMap.Falloff(new Vector2(local.X, local.Z).Length(), 0.4f, 1));
        }
        return inside * (1 - fogTransparency);
    }
}
