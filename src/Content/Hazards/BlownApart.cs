namespace Tavrel.Content.Hazards;

/// <summary>What is left of something that stood in a blast. Switched on, it flies off in burnt pieces, which lie where they come to rest.</summary>
internal sealed class BlownApart : Component
{
    /// <summary>Pieces for each metre of the whole's radius, the longest edge of one of their faces, and how thin they are to what they land on.</summary>
    private const float PiecesAMetre = 3.4f, LongestEdge = 0.8f, Thinnest = 0.08f;

    /// <summary>Metres a second of a piece whose radius is a metre, and degrees a second.</summary>
    private const float Away = 3.4f, Up = 4.6f, Spin = 230;

    private const float SmokesFor = 5;

    private static readonly Dictionary<Model, (Model Piece, Vector3 Middle)[]> known = [];
    private static readonly ParticleStyle smoke = ParticleStyle.Smoke with { From = Paints.Charcoal, To = Paints.Stone, SizeFrom = 0.12f, SizeTo = 0.4f, Life = 1.2f };

    /// <summary>It stood where this object is.</summary>
    public Model Whole { get; set; } = null!;

    /// <summary>Where it went off.</summary>
    public SceneObject Blast { get; set; } = null!;

    protected override void SwitchedOn()
    {
        if (!known.TryGetValue(Whole, out var pieces)) known[Whole] = pieces = [.. Break(Whole.Mesh)];
        foreach (var (i, (model, middle)) in pieces.Index())
        {
            var piece = new SceneObject("Piece", Object) { LocalPosition = middle, Layer = PhysicsQuery.HiddenLayer };
            piece.Add<Prop>(shown => shown.Model = model);
            piece.Add<Collider>(shape => shape.Size = Vector3.Max(model.Mesh.High - model.Mesh.Low, new(Thinnest)));
            piece.Add<ParticleEmitter>(source => (source.Kind, source.Rate, source.Loops, source.Seconds) = (smoke, 9, false, SmokesFor));
            float lightness = 1 / MathF.Sqrt(MathF.Max(model.Mesh.Radius, 0.3f));
            var way = Euler.Direction(Blast.Position, piece.Position) * (Away + i % 3 * 0.6f) + Vector3.UnitY * (Up + i * 2 % 3 * 0.5f);
            piece.Add<Body>(flying =>
            {
                (flying.IsDebris, flying.AngularDamping) = (true, 0.8f);
                flying.Velocity = way * lightness;
                flying.Spin = new(Spin * lightness, i * 40, Spin * (i % 2 - 0.5f));
            });
        }
    }

    /// <summary>Each face goes to the nearest of some middles that lie far apart. Who sees the pieces from behind sees them black.</summary>
    private static IEnumerable<(Model, Vector3)> Break(Mesh whole)
    {
        var faces = new List<MeshKit.Corner[]>();
        for (int i = 0; i < whole.Large; i += 3) Cut(whole.Corners[i..(i + 3)]);
        List<Vector3> middles = [Middle(faces[0])];
        for (int wanted = Math.Max(1, (int)(whole.Radius * PiecesAMetre)); middles.Count < wanted;)
            middles.Add(faces.Select(Middle).MaxBy(one => middles.Min(other => Vector3.DistanceSquared(one, other))));

        var dice = new Random(faces.Count);
        foreach (var share in faces.GroupBy(face => middles.MinBy(middle => Vector3.DistanceSquared(middle, Middle(face)))))
        {
            var kit = new MeshKit();
            foreach (var face in share)
            {
                float burnt = 0.45f + 0.5f * dice.NextSingle();
                foreach (var corner in face) kit.Corners.Add(corner with { Colour = Vector3.Lerp(corner.Colour, Paints.Charcoal * 0.5f, burnt), Glow = 0, Sway = 0 });
                foreach (var corner in face.Reverse()) kit.Corners.Add(corner with { Normal = -corner.Normal, Colour = Paints.Charcoal * 0.4f, Glow = 0, Sway = 0 });
            }
            var (low, high) = kit.Bounds();
            var centre = (low + high) / 2;
            for (int i = 0; i < kit.Corners.Count; i++) kit.Corners[i] = kit.Corners[i] with { Place = kit.Corners[i].Place - centre };
            yield return (new(() => kit, loose: true), centre);
        }

        void Cut(MeshKit.Corner[] face)
        {
            int longest = Enumerable.Range(0, 3).MaxBy(i => Length(face, i));
            if (Length(face, longest) < LongestEdge)
            {
                faces.Add(face);
                return;
            }
            MeshKit.Corner first = face[longest], second = face[(longest + 1) % 3], tip = face[(longest + 2) % 3];
            var half = first with { Place = (first.Place + second.Place) / 2 };
            Cut([first, half, tip]);
            Cut([half, second, tip]);
        }

        static float Length(MeshKit.Corner[] face, int side) => Vector3.Distance(face[side].Place, face[(side + 1) % 3].Place);
        static Vector3 Middle(MeshKit.Corner[] face) => (face[0].Place + face[1].Place + face[2].Place) / 3;
    }
}
