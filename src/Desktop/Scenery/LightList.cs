namespace Tavrel.Desktop.Scenery;

/// <summary>The lights that count: the nearest few, the torch in a hand, and a faint one that stays with the hero.</summary>
internal sealed class LightList
{
    private const int Limit = 6;

    private readonly List<PointLight> lamps = [];
    private readonly List<SpotLight> beams = [];
    private readonly Vector4[] places = new Vector4[Limit];
    private readonly Vector3[] lights = new Vector3[Limit];
    private Vector3 look;
    private Creature? hero;

    public SpotLight? Torch { get; private set; }

    public void Collect(in CameraView view, Creature? hero)
    {
        look = view.Look;
        this.hero = hero;
        World.FindAll(lamps);
        for (int i = lamps.Count - 1; i >= 0; i--)
            if (lamps[i].Intensity <= 0 || !view.Frustum.Contains(lamps[i].Position, lamps[i].Reach)) lamps.RemoveAt(i);
        // The nearest ones come first; there are few, so they are simply picked out.
        for (int i = 0; i < Math.Min(lamps.Count, Limit - 1); i++)
            for (int k = i + 1; k < lamps.Count; k++)
                if (Vector3.DistanceSquared(lamps[k].Position, view.Focus) < Vector3.DistanceSquared(lamps[i].Position, view.Focus))
                    (lamps[i], lamps[k]) = (lamps[k], lamps[i]);
        World.FindAll(beams);
        Torch = beams.Count > 0 && beams[0].Intensity > 0 ? beams[0] : null;
    }

    public void Set(ShaderProgram program, float time, float night)
    {
        // A faint light stays with the hero, so that he is never lost in the dark.
        int count = 0;
        if (hero != null)
        {
            places[0] = new(hero.Position - look * 2 + Vector3.UnitY, 4);
            lights[count++] = new Vector3(0.55f, 0.62f, 0.80f) * night;
        }
        for (int i = 0; i < lamps.Count && count < Limit; i++)
        {
            var lamp = lamps[i];
            var place = lamp.Position;
            float flicker = 1 - lamp.Flicker * (0.5f + 0.25f * MathF.Sin(time * 11 + place.X) + 0.25f * MathF.Sin(time * 17.3f));
            places[count] = new(place, lamp.Reach);
            lights[count++] = lamp.Light * (lamp.Intensity * flicker * night);
        }
        program.Set("lampPlace", (ReadOnlySpan<Vector4>)places.AsSpan(0, count));
        program.Set("lampLight", (ReadOnlySpan<Vector3>)lights.AsSpan(0, count));
        program.Set("lamps", count);
        program.Set("torchPlace", Torch?.Origin ?? default);
        program.Set("torchWay", Torch?.Direction ?? Vector3.UnitY);
        program.Set("torchLight", Torch is { } torch ? torch.Light * (torch.Intensity * night) : default);
    }
}
