namespace Tavrel.Engine.Models;

/// <summary>
/// Builds a low-poly model from shapes. Set the brush (Paint, On, Rough, Sway, Glow), then add shapes;
/// finish with Occlude. A unit is a metre, +Y is up, a model faces +Z and stands on y = 0.
/// </summary>
public sealed partial class MeshKit(int seed = 1)
{
    public struct Corner
    {
        public Vector3 Place, Normal, Colour;
        public float Glow, Sway;
        public Bone Bone;
        public int Part;
    }

    /// <summary>Three corners for each triangle.</summary>
    public List<Corner> Corners { get; } = [];

    private readonly Random random = new(seed);
    private Matrix4x4 frame = Matrix4x4.Identity;
    private Vector3 colour = Vector3.One, softCentre;
    private float vary, rough, soft, sway, glow;
    private Bone bone;
    private int part;
    private bool whole;

    // ---- The brush: holds until it is changed ----

    /// <summary>Colour of the next faces; each face differs from it by up to <paramref name="vary"/>.</summary>
    public MeshKit Paint(Vector3 colour, float vary = 0.05f) { this.colour = colour; this.vary = vary; glow = 0; return this; }

    /// <summary>Colour that shines by itself, from 0 (lit as all else) to 1 (always at full strength).</summary>
    public MeshKit Shine(Vector3 colour, float glow = 1) { Paint(colour, 0); this.glow = glow; return this; }

    /// <summary>The bone that moves the next faces.</summary>
    public MeshKit On(Bone bone) { this.bone = bone; return this; }

    /// <summary>Pushes corners about by up to this distance; corners that touch stay together.</summary>
    public MeshKit Rough(float distance) { rough = distance; return this; }

    /// <summary>How far the wind moves the next faces, in metres.</summary>
    public MeshKit Sway(float distance) { sway = distance; return this; }

    /// <summary>Bends normals away from a centre, so that many facets are lit as one round volume.</summary>
    public MeshKit Soften(float amount, Vector3 centre = default) { soft = amount; softCentre = centre; return this; }

    /// <summary>A number in the range, from this model's own dice.</summary>
    public float Dice(float from, float to) => from + (to - from) * random.NextSingle();

    // ---- Placing ----

    /// <summary>Moves, turns (degrees) and scales all that is built inside the using block.</summary>
    public Placing At(Vector3 place, Vector3 turn = default, float scale = 1) => Within(Place(place, turn, scale));

    private Placing Within(Matrix4x4 place)
    {
        var before = frame;
        frame = place * frame;
        return new Placing(this, before);
    }

    public readonly struct Placing(MeshKit kit, Matrix4x4 before) : IDisposable
    {
        public void Dispose() => kit.frame = before;
    }

    public static Matrix4x4 Place(Vector3 place, Vector3 turn = default, float scale = 1) =>
        Matrix4x4.CreateScale(scale)
        * Matrix4x4.CreateFromYawPitchRoll(turn.Y * Euler.Degree, turn.X * Euler.Degree, turn.Z * Euler.Degree)
        * Matrix4x4.CreateTranslation(place);

    /// <summary>Builds the right side (+X) and its mirror image on the left, bones included.</summary>
    public MeshKit Both(Action right)
    {
        int from = Corners.Count, before = part;
        right();
        int to = Corners.Count, parts = part - before;
        for (int i = from; i < to; i += 3)
            for (int k = 2; k >= 0; k--)
            {
                var c = Corners[i + k];
                c.Place.X = -c.Place.X;
                c.Normal.X = -c.Normal.X;
                c.Bone = c.Bone.Mirrored();
                c.Part += parts;
                Corners.Add(c);
            }
        part += parts;
        return this;
    }

    /// <summary>Adds a finished model as a part of this one, moved by the bone that the brush is on.</summary>
    public MeshKit Add(MeshKit model, Vector3 place, Vector3 turn = default, float scale = 1)
    {
        var matrix = Place(place, turn, scale) * frame;
        foreach (var corner in model.Corners)
        {
            var c = corner;
            c.Place = Vector3.Transform(c.Place, matrix);
            c.Normal = Vector3.Normalize(Vector3.TransformNormal(c.Normal, matrix));
            c.Sway *= scale;
            c.Bone = bone;
            c.Part += part;
            Corners.Add(c);
        }
        part = Corners.Count == 0 ? 0 : Corners.Max(c => c.Part);
        return this;
    }
}
