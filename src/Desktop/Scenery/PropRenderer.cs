using System.Runtime.InteropServices;

namespace Tavrel.Desktop.Scenery;

/// <summary>Each is drawn with a program of its own, since cutting holes costs time.</summary>
internal enum PropPass { Foliage, Solid, CutOpen, Faded }

/// <summary>All props of the world, sorted by their models, so that each model is drawn in one go.</summary>
internal sealed class PropRenderer
{
    /// <summary>Seconds without a move after which a prop counts as standing still.</summary>
    private const double Rest = 0.5;
    private const float SecondsToOpen = 0.2f, Grasp = 3;

    private sealed class Instance(Prop owner)
    {
        public readonly Prop Owner = owner;
        public Matrix4x4 Matrix;
        public Vector3 Middle;
        public float Radius, Depth;
        public double MovedAt = double.NegativeInfinity;
        public int Moves = -1;
        public Model? Model;

        /// <summary>From 0 to 1: how far it is cut open to show the hero.</summary>
        public float Opening;

        public void Follow(Model model)
        {
            if (Moves >= 0) MovedAt = GameTime.RealNow;
            Moves = Owner.Object.Moves;
            Model = model;
            Matrix = Owner.Object.Matrix;
            var scale = Owner.Object.Scale;
            Middle = Vector3.Transform(model.Mesh.Middle, Matrix);
            Radius = model.Mesh.Radius * MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z));
        }
    }

    private readonly List<Prop> props = [];
    private readonly List<Instance>[] passes = [[], [], [], []];
    private readonly List<Instance> moving = [], casting = [], held = [];
    private readonly List<InstanceData> data = [];
    private readonly List<Model> loaded = [];

    /// <summary>The props that stand still and throw a shadow.</summary>
    public List<Prop> Still { get; } = [];

    /// <summary>Changes whenever one of those comes, goes or moves.</summary>
    public int Version { get; private set; }

    /// <param name="marked">Gets a sphere around each that is marked.</param>
    /// <param name="casters">Gets a sphere around each that throws a moving shadow.</param>
    public void Collect(in CameraView view, Creature? hero, float seconds, List<Vector4> marked, List<Vector4> casters)
    {
        foreach (var pass in passes) pass.Clear();
        moving.Clear();
        held.Clear();
        Still.Clear();
        Version = 0;
        World.FindAll(props);
        foreach (var prop in props)
        {
            if (prop.Model is not { } model || prop.Fade >= 1) continue;
            if (model.Drawn is null) LoadNewModels();
            if (prop.Drawn is not Instance instance || instance.Owner != prop) prop.Drawn = instance = new(prop);
            if (instance.Moves != prop.Object.Moves || instance.Model != model) instance.Follow(model);
            if (prop.Flash > 0) prop.Flash = MathF.Max(0, prop.Flash - seconds * 6);
            if (prop is { CastsShadow: true, Fade: 0 }) AddCaster(instance, view, casters);
            if (!view.Frustum.Contains(instance.Middle, instance.Radius)) continue;

            if (prop.IsMarked) marked.Add(new(instance.Middle, instance.Radius));
            if (model.Tall)
                instance.Opening = Math.Clamp(instance.Opening + (Hides(instance, hero, view.Eye) ? seconds : -seconds) / SecondsToOpen, 0, 1);
            instance.Depth = Vector3.Dot(instance.Middle, view.Look);
            if (IsHeldBy(hero, instance)) held.Add(instance);
            var pass = PassOf(model);
            if (prop.Fade > 0) pass = PropPass.Faded;
            else if (instance.Opening > 0) pass = PropPass.CutOpen;
            passes[(int)pass].Add(instance);
        }
    }

    public bool Has(PropPass pass) => passes[(int)pass].Count > 0;

    public int Draw(PropPass pass, Atmosphere air) => Draw(passes[(int)pass], air);

    /// <summary>What the hero has in his hands and on his body, once more.</summary>
    public int DrawHeld(Atmosphere air) => Draw(held, air);

    public int DrawMovingShadows() => Draw(moving, null);

    public int DrawStillShadows(in Frustum light)
    {
        casting.Clear();
        foreach (var prop in Still)
            if (prop.Drawn is Instance instance && light.Contains(instance.Middle, instance.Radius)) casting.Add(instance);
        return Draw(casting, null);
    }

    /// <summary>Frees the models that the place which has just come doesn't use.</summary>
    public void UnloadUnused()
    {
        var used = props.Select(prop => prop.Model).ToHashSet();
        foreach (var model in loaded.Where(model => !used.Contains(model)))
        {
            ((GpuMesh)model.Drawn!).Unload();
            model.Drawn = null;
            model.Release();
        }
        loaded.RemoveAll(model => model.Drawn is null);
    }

    private void AddCaster(Instance instance, in CameraView view, List<Vector4> casters)
    {
        if (GameTime.RealNow - instance.MovedAt > Rest)
        {
            Still.Add(instance.Owner);
            Version += HashCode.Combine(instance.Middle.X, instance.Middle.Z, instance.Moves);
        }
        else if (view.Frustum.Contains(instance.Middle, instance.Radius + instance.Middle.Y * 2))
        {
            moving.Add(instance);
            casters.Add(new(instance.Middle, instance.Radius));
        }
    }

    /// <summary>The highest models first, and of each the nearest instances, so that fewer pixels are painted twice.</summary>
    /// <param name="air">None for shadows, which leave out small parts.</param>
    private int Draw(List<Instance> instances, Atmosphere? air)
    {
        var all = CollectionsMarshal.AsSpan(instances);
        all.Sort(static (a, b) => a.Model == b.Model ? a.Depth.CompareTo(b.Depth) : MeshOf(a).Order.CompareTo(MeshOf(b).Order));
        int triangles = 0;
        for (int i = 0; i < all.Length; i++)
        {
            data.Add(new(all[i].Matrix, all[i].Owner, all[i].Opening, air?.At(all[i].Middle) ?? default));
            if (i + 1 < all.Length && all[i + 1].Model == all[i].Model) continue;
            triangles += MeshOf(all[i]).Draw(CollectionsMarshal.AsSpan(data), largePartsOnly: air is null);
            data.Clear();
        }
        return triangles;
    }

    private static PropPass PassOf(Model model) => ((GpuMesh)model.Drawn!).Sways ? PropPass.Foliage : PropPass.Solid;

    private static bool IsHeldBy(Creature? hero, Instance instance) => hero != null
        && Vector3.DistanceSquared(instance.Middle, hero.Position) < Grasp * Grasp && instance.Owner.Object.IsWithin(hero.Object);

    private static GpuMesh MeshOf(Instance instance) => (GpuMesh)instance.Model!.Drawn!;

    /// <summary>Whether its faces cover the hero's chest, and his head or his hips too.</summary>
    private static bool Hides(Instance instance, Creature? hero, Vector3 eye)
    {
        if (hero == null) return false;
        Vector3 chest = hero.Position + Vector3.UnitY * 1.1f, way = Vector3.Normalize(eye - chest), to = instance.Middle - chest;
        if ((to - way * MathF.Max(Vector3.Dot(to, way), 0)).Length() > instance.Radius || !Matrix4x4.Invert(instance.Matrix, out var toModel))
            return false;
        var mesh = instance.Model!.Mesh;
        way = Vector3.TransformNormal(way, toModel);
        return Meets(0) && (Meets(0.5f) || Meets(-0.4f));

        // The ray begins clear of his own body, so that branches which he brushes don't count.
        bool Meets(float above) => mesh.IsHit(Vector3.Transform(chest + Vector3.UnitY * above, toModel) + way * 0.4f, way);
    }

    /// <summary>A place that has just come brings a hundred, and they are built on all cores.</summary>
    private void LoadNewModels()
    {
        Model[] fresh = [.. props.Select(prop => prop.Model).OfType<Model>().Where(model => model.Drawn is null).Distinct()];
        Parallel.ForEach(fresh, static model => _ = model.Mesh);
        foreach (var model in fresh)
        {
            model.Drawn = new GpuMesh(model.Mesh, placed: true);
            if (model.Tall) model.Mesh.ForgetCorners(); // houses, trees: most of all corners, and no window shows them
        }
        loaded.AddRange(fresh);
    }
}
