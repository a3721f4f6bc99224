using System.Runtime.InteropServices;
using Raylib_cs;

namespace Tavrel.Desktop.Scenery;

/// <summary>
/// The soft pools of light before lit windows. They are part of the lamp map, where the brighter of two lights counts and never their sum, so
/// that no ground is bleached, however many windows and lamps shine on it.
/// </summary>
internal sealed class WindowLight
{
    private const int AtOnce = 16, Brighter = 0x8008;

    /// <summary>Metres from the wall to the middle of a pool, half its depth, and how far it reaches past the sides of the window.</summary>
    private const float Away = 1.4f, Deep = 2.3f, Past = 1.4f;

    private static readonly Vector3 light = new(2.6f, 1.6f, 0.55f);

    private readonly List<Vector4> pools = [];
    private ShaderProgram? program;
    private float strength;

    /// <param name="houses">Things in view with lit windows.</param>
    /// <param name="night">How much lamps matter, from 0 to 1.</param>
    public void Collect(List<PropInstance> houses, DryRooms rooms, float night)
    {
        strength = night;
        pools.Clear();
        foreach (var house in houses)
            foreach (var window in house.Mesh.Windows)
            {
                var (foot, outwards) = window.Placed(house.Matrix);
                Vector2 middle = foot + outwards * Away, aside = new Vector2(outwards.Y, -outwards.X) * (window.Width / 2 + Past);
                if (!window.ShinesBothWays || rooms.IsOutsideHome(new(middle.X, 0, middle.Y))) pools.Add(new(middle, aside.X, aside.Y));
            }
    }

    /// <param name="area">Of the lamp map, which is being drawn.</param>
    public void Draw(Vector3 area)
    {
        if (pools.Count == 0) return;
        Rlgl.EnableColorBlend();
        Rlgl.SetBlendFactors(Rlgl.ONE, Rlgl.ONE, Brighter);
        Rlgl.SetBlendMode(BlendMode.Custom);
        (program ??= new("pools", ["pool"])).Use();
        program.Set("lampArea", area);
        program.Set("deep", Deep);
        program.Set("light", light * strength);
        var all = CollectionsMarshal.AsSpan(pools);
        for (int from = 0; from < all.Length; from += AtOnce)
        {
            var some = all[from..Math.Min(from + AtOnce, all.Length)];
            program.Set("pools", (ReadOnlySpan<Vector4>)some);
            RenderTarget.Fill(some.Length * 6);
        }
        Rlgl.DisableColorBlend();
    }
}
