namespace Tavrel.Desktop.Scenery;

/// <summary>What hangs in the air round lamps and fires.</summary>
internal sealed unsafe partial class ParticleRenderer
{
    /// <summary>On whatever is seen near a fire: wider than high, since most of that is ground.</summary>
    private void AddFirelight(Vector3 place, float reach, Vector3 light, in CameraView view)
    {
        const float Flat = 0.75f;
        Vector3 x = view.Right * reach, y = view.Up * (reach * Flat), middle = place - view.Look * reach; // before all that it shines on
        Square(middle - x - y, middle + x - y, middle + x + y, middle - x + y, 1, new(light * light, 1));
    }

    /// <summary>Bright glass, and a faint glow round it that droplets carry further.</summary>
    private void AddHalo(Vector3 place, Vector3 light, float strength, float dampness, in CameraView view)
    {
        const float Glass = 0.34f, Dry = 1.05f, Damp = 1.75f;
        var hue = light / MathF.Max(light.X, MathF.Max(light.Y, light.Z));
        Add(Glass, Vector3.Lerp(hue, Vector3.One, 0.35f), 0.75f, view);
        Add(float.Lerp(Dry, Damp, dampness), hue, float.Lerp(0.26f, 0.36f, dampness), view);

        void Add(float radius, Vector3 colour, float cover, in CameraView view)
        {
            var middle = place - view.Look * (radius * 0.7f); // clear of the post
            Round(middle, view.Right * radius, view.Up * radius, view, new(1, 1, 1, 0), new(colour, cover * strength));
        }
    }

    /// <summary>The air in the beam of a torch, as a fan that fades to its end and its sides.</summary>
    private void AddBeam(SpotLight torch, float strength, float length)
    {
        var colour = new Vector4(Paints.LampLight, 0.20f * strength * MathF.Min(torch.Intensity, 1));
        var side = Vector3.Normalize(Vector3.Cross(torch.Direction, Vector3.UnitY));
        foreach (int s in (ReadOnlySpan<int>)[-1, 1])
        {
            Vector3 near = torch.Origin, far = near + torch.Direction * length;
            Vector3 nearEdge = near + side * 0.08f * s, farEdge = far + side * length * 0.34f * s;
            Vector4 a = new(0, 0, 1, 0), b = new(0, 1, 1, 0), c = new(1, 0, 1, 0), d = new(1, 1, 1, 0);
            Put(near, a); Put(far, b); Put(farEdge, d);
            Put(near, a); Put(farEdge, d); Put(nearEdge, c);
        }
        void Put(Vector3 place, Vector4 shape) => vertices[corners++] = new() { Place = place, Shape = shape, Colour = colour };
    }
}
