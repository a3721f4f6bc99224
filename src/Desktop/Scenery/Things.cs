using System.Runtime.InteropServices;

namespace Tavrel.Desktop.Scenery;

/// <summary>All props of the world, sorted by their models, so that each model is drawn in one go.</summary>
internal sealed class Things
{
    /// <summary>Seconds without a move after which a thing counts as standing still.</summary>
    private const double Rest = 0.5;

    /// <summary>What is known of one prop.</summary>
    private sealed class Stand(Prop owner)
    {
        private int moves = -1;
        private Model? model;

        public Prop Owner => owner;
        public Matrix4x4 Matrix { get; private set; }
        public Vector3 Middle { get; private set; }
        public float Reach { get; private set; }
        public double MovedAt { get; private set; } = double.NegativeInfinity;
        public bool IsStill { get; set; }

        public void Follow(Model now)
        {
            if (moves == owner.Object.Moves && model == now) return;
            if (moves >= 0) MovedAt = GameTime.RealNow;
            moves = owner.Object.Moves;
            model = now;
            Matrix = owner.Object.Matrix;
            var scale = owner.Object.Scale;
            Middle = Vector3.Transform(now.Mesh.Middle, Matrix);
            Reach = now.Mesh.Radius * MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z));
        }
    }

    /// <summary>One model on the graphics card, and those that show it.</summary>
    private sealed class Kind(Model model)
    {
        public Model Model => model;
        public GpuMesh Mesh { get; } = new(model.Mesh, placed: true);
        public List<Stand> Stands { get; } = [];
    }

    private readonly List<Prop> props = [];
    private readonly List<Kind> kinds = [];
    private readonly List<Placement> chosen = [];

    /// <summary>Those that stand still and throw a shade on the ground.</summary>
    public List<Prop> Still { get; } = [];

    /// <summary>Changes whenever a still thing comes, goes or moves.</summary>
    public int Version { get; private set; }
    public bool AnyFaded { get; private set; }

    /// <param name="marked">Gets a ball around each that is marked.</param>
    public void Gather(float seconds, List<Vector4> marked)
    {
        foreach (var kind in kinds) kind.Stands.Clear();
        Still.Clear();
        var version = new HashCode();
        AnyFaded = false;
        World.FindAll(props);
        BuildNewModels();
        foreach (var prop in props)
        {
            if (prop.Model is not { } model || prop.Fade >= 1) continue;
            if (prop.Drawn is not Stand stand || stand.Owner != prop) prop.Drawn = stand = new(prop);
            stand.Follow(model);
            stand.IsStill = GameTime.RealNow - stand.MovedAt > Rest;
            if (prop.Flash > 0) prop.Flash = MathF.Max(0, prop.Flash - seconds * 6);
            if (prop.IsMarked) marked.Add(new(stand.Middle, stand.Reach));
            AnyFaded |= prop.Fade > 0;
            KindOf(model).Stands.Add(stand);
            if (!stand.IsStill || !prop.CastsShadow || prop.Fade > 0) continue;
            Still.Add(prop);
            version.Add(prop.GetHashCode() + prop.Object.Moves * 31);
        }
        Version = version.ToHashCode();
    }

    /// <summary>Draws what a camera sees.</summary>
    public int Draw(in Frustum frustum, bool tall, bool faded)
    {
        int triangles = 0;
        foreach (var kind in kinds)
        {
            if (kind.Stands.Count == 0 || kind.Model.Tall != tall && !faded) continue;
            chosen.Clear();
            foreach (var stand in kind.Stands)
                if (stand.Owner.Fade > 0 == faded && frustum.Sees(stand.Middle, stand.Reach)) chosen.Add(new(stand.Matrix, stand.Owner));
            triangles += kind.Mesh.Draw(CollectionsMarshal.AsSpan(chosen));
        }
        return triangles;
    }

    /// <summary>Draws the larger parts of those that stop a light.</summary>
    public int DrawShadows(in Frustum light, bool still)
    {
        int triangles = 0;
        foreach (var kind in kinds)
        {
            chosen.Clear();
            foreach (var stand in kind.Stands)
                if (stand.IsStill == still && stand.Owner is { CastsShadow: true, Fade: 0 } && light.Sees(stand.Middle, stand.Reach))
                    chosen.Add(new(stand.Matrix, stand.Owner));
            triangles += kind.Mesh.Draw(CollectionsMarshal.AsSpan(chosen), largePartsOnly: true);
        }
        return triangles;
    }

    /// <summary>A place that has just come brings a hundred, and they are made on all cores.</summary>
    private void BuildNewModels()
    {
        if (!props.Exists(static prop => prop.Model is { Drawn: null })) return;
        Model[] fresh = [.. props.Select(prop => prop.Model).OfType<Model>().Where(model => model.Drawn is null).Distinct()];
        Parallel.ForEach(fresh, static model => _ = model.Mesh);
        foreach (var model in fresh) KindOf(model);
    }

    private Kind KindOf(Model model)
    {
        if (model.Drawn is Kind known) return known;
        var kind = new Kind(model);
        model.Drawn = kind;
        kinds.Add(kind);
        return kind;
    }
}
