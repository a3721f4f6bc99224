using System.Runtime.InteropServices;

namespace Tavrel.Desktop.Scenery;

/// <summary>All props of the world, sorted by their models, so that each model is drawn in one go.</summary>
internal sealed class PropRenderer
{
    /// <summary>Seconds without a move after which a thing counts as standing still.</summary>
    private const double Rest = 0.5;

    /// <summary>What is known of one prop.</summary>
    private sealed class Instance(Prop owner)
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
    private sealed class Batch(Model model)
    {
        public Model Model => model;
        public GpuMesh Mesh { get; } = new(model.Mesh, placed: true);
        public List<Instance> Instances { get; } = [];
    }

    private readonly List<Prop> props = [];
    private readonly List<Batch> batches = [];
    private readonly List<InstanceData> chosen = [];

    /// <summary>Those that stand still and throw a shade on the ground.</summary>
    public List<Prop> Still { get; } = [];

    /// <summary>Changes whenever a still thing comes, goes or moves.</summary>
    public int Version { get; private set; }
    public bool AnyFaded { get; private set; }

    /// <param name="marked">Gets a ball around each that is marked.</param>
    public void Collect(float seconds, List<Vector4> marked)
    {
        foreach (var batch in batches) batch.Instances.Clear();
        Still.Clear();
        var version = new HashCode();
        AnyFaded = false;
        World.FindAll(props);
        BuildNewModels();
        foreach (var prop in props)
        {
            if (prop.Model is not { } model || prop.Fade >= 1) continue;
            if (prop.Drawn is not Instance instance || instance.Owner != prop) prop.Drawn = instance = new(prop);
            instance.Follow(model);
            instance.IsStill = GameTime.RealNow - instance.MovedAt > Rest;
            if (prop.Flash > 0) prop.Flash = MathF.Max(0, prop.Flash - seconds * 6);
            if (prop.IsMarked) marked.Add(new(instance.Middle, instance.Reach));
            AnyFaded |= prop.Fade > 0;
            BatchOf(model).Instances.Add(instance);
            if (!instance.IsStill || !prop.CastsShadow || prop.Fade > 0) continue;
            Still.Add(prop);
            version.Add(prop.GetHashCode() + prop.Object.Moves * 31);
        }
        Version = version.ToHashCode();
    }

    /// <summary>Draws what a camera sees.</summary>
    public int Draw(in Frustum frustum, bool tall, bool faded)
    {
        int triangles = 0;
        foreach (var batch in batches)
        {
            if (batch.Instances.Count == 0 || batch.Model.Tall != tall && !faded) continue;
            chosen.Clear();
            foreach (var instance in batch.Instances)
                if (instance.Owner.Fade > 0 == faded && frustum.Contains(instance.Middle, instance.Reach))
                    chosen.Add(new(instance.Matrix, instance.Owner));
            triangles += batch.Mesh.Draw(CollectionsMarshal.AsSpan(chosen));
        }
        return triangles;
    }

    /// <summary>Draws the larger parts of those that stop a light.</summary>
    public int DrawShadows(in Frustum light, bool still)
    {
        int triangles = 0;
        foreach (var batch in batches)
        {
            chosen.Clear();
            foreach (var instance in batch.Instances)
                if (instance.IsStill == still && instance.Owner is { CastsShadow: true, Fade: 0 } && light.Contains(instance.Middle, instance.Reach))
                    chosen.Add(new(instance.Matrix, instance.Owner));
            triangles += batch.Mesh.Draw(CollectionsMarshal.AsSpan(chosen), largePartsOnly: true);
        }
        return triangles;
    }

    /// <summary>A place that has just come brings a hundred, and they are made on all cores.</summary>
    private void BuildNewModels()
    {
        if (!props.Exists(static prop => prop.Model is { Drawn: null })) return;
        Model[] fresh = [.. props.Select(prop => prop.Model).OfType<Model>().Where(model => model.Drawn is null).Distinct()];
        Parallel.ForEach(fresh, static model => _ = model.Mesh);
        foreach (var model in fresh) BatchOf(model);
    }

    private Batch BatchOf(Model model)
    {
        if (model.Drawn is Batch known) return known;
        var batch = new Batch(model);
        model.Drawn = batch;
        batches.Add(batch);
        return batch;
    }
}
