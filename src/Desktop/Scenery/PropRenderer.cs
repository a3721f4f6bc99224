using System.Runtime.InteropServices;

namespace Tavrel.Desktop.Scenery;

/// <summary>Each is drawn with a program of its own: leaves let light through.</summary>
internal enum PropPass { Foliage, Solid }

/// <summary>All props of the world, sorted by their models, so that each model is drawn in one go.</summary>
internal sealed class PropRenderer
{
    /// <summary>Seconds without a move after which a prop counts as standing still.</summary>
    private const double Rest = 0.5;

    /// <summary>Metres above another thing's foot from which something stands on that thing, and not beside it.</summary>
    private const float OnTop = 0.9f;
    private const float Grasp = 3;

    /// <summary>Seconds in which a thing makes way for the hero, and those in which it comes back; it waits for a moment before it does.</summary>
    private const float SecondsToClear = 0.25f, SecondsToClearInAFight = 0.1f, SecondsToReturn = 0.5f, Patience = 0.5f;

    /// <summary>In a fight it waits longer, or a tree would come and go with each step.</summary>
    private const float PatienceInAFight = 5;

    /// <summary>How much is left to see of what makes way, and of what the hero works at: its wood stays whole.</summary>
    private const float Veil = 0.22f, VeilAtWork = 0.42f;

    /// <summary>And of leaves: a hint of the crown, and hardly that over a fight, where each film would cost the fighters their colours.</summary>
    private const float VeilOfLeaves = 0.16f, VeilOverAFight = 0.03f, SecondsBetweenVeils = 2;

    /// <summary>Of parasols, awnings and roofs over a fight: their posts stay to be seen.</summary>
    private const float VeilOfRoofsInAFight = 0.09f;

    /// <summary>How much is left of a trunk whose leaves have gone: nobody is to run against what he cannot see.</summary>
    private const float WoodLeft = 0.4f;

    /// <summary>Plants up to this height part where the hero wades through them, down to so much of their height, instead of turning to glass.</summary>
    private const float HeightOfBrush = 1.15f, Trodden = 0.35f;

    /// <summary>Something lies on whatever is so close below its foot.</summary>
    private const float Resting = 0.3f;

    /// <summary>Sight lines are slow to follow, so each thing is looked at once in so many frames, or in less time than this when they are long.</summary>
    private const int Rounds = 4;
    private const float SecondsOfARound = 0.14f;

    /// <summary>How much of a warning is lost where it shows through legs.</summary>
    private const float ThroughLegs = 0.3f;

    /// <summary>Of what is marked, by night.</summary>
    private const float Gleam = 0.07f;

    private sealed class Instance(Prop owner, int number)
    {
        public readonly Prop Owner = owner;
        public readonly int Number = number;
        public Matrix4x4 Matrix;
        public Vector3 Middle;
        public float Radius, Depth;
        public double MovedAt = double.NegativeInfinity;
        public int Moves = -1;
        public Model? Model;

        /// <summary>How it stands there now: trodden down if the hero wades through it.</summary>
        public Matrix4x4 Shape;

        /// <summary>Whether it is what the hero could use, or uses.</summary>
        public bool IsAtWork;

        /// <summary>What it hides: see <see cref="SightLines.Covers"/>.</summary>
        public int Covers;

        /// <summary>Whether its leaves hide what the hero could use.</summary>
        public bool HidesTheOffered;

        /// <summary>Whether another part of the same thing hides somebody.</summary>
        public bool Follows;

        /// <summary>Whether somebody sits on it. He would hang in the air without it.</summary>
        public bool IsTaken;

        /// <summary>How far the hero, who carries it, makes way for whom he fights.</summary>
        public float Carried;

        /// <summary>How much of it is left to see once it has made way.</summary>
        public float Left = Veil;

        /// <summary>How far it has made way: from 0 to 1, and beyond that the seconds for which it waits before it comes back.</summary>
        public float Clearing;

        /// <summary>From 0 (whole) to 1 (gone).</summary>
        public float Fade
        {
            get
            {
                float cleared = MathF.Min(Clearing, 1);
                return 1 - (1 - Owner.Fade) * (1 - (1 - Left) * cleared * cleared * (3 - 2 * cleared)) * (1 - Carried);
            }
        }

        public void Follow(Model model)
        {
            if (Moves >= 0) MovedAt = GameTime.RealNow;
            Moves = Owner.Object.Moves;
            Model = model;
            Shape = Matrix = Owner.Object.Matrix;
            var scale = Owner.Object.Scale;
            Middle = Vector3.Transform(model.Mesh.Middle, Matrix);
            Radius = model.Mesh.Radius * MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z));
        }
    }

    private readonly List<Prop> props = [];
    private readonly List<Instance>[] passes = [[], []];
    private readonly List<Instance> moving = [], casting = [], held = [], glass = [], warnings = [];
    private readonly List<Instance> inTheWay = [], wereInTheWay = [];
    private readonly List<InstanceData> data = [];
    private readonly List<Model> loaded = [];
    private int made, round;
    private float leavesLeft = VeilOfLeaves;

    /// <summary>The props that stand still and throw a shadow.</summary>
    public List<Prop> Still { get; } = [];

    /// <summary>Changes whenever one of those comes, goes or moves.</summary>
    public int Version { get; private set; }

    /// <summary>How dark it is, from 0 to 1: what is marked in the dark has to be more than its outline.</summary>
    public float Night { get; set; }

    /// <summary>How many are seen through, because they dissolve or make way.</summary>
    public int Panes => glass.Count;

    /// <param name="marked">Gets a sphere around each that is marked.</param>
    /// <param name="casters">Gets a sphere around each that throws a moving shadow.</param>
    public void Collect(in CameraView view, Creature? hero, SightLines sight, float seconds, List<Vector4> marked, List<Vector4> casters)
    {
        foreach (var pass in passes) pass.Clear();
        moving.Clear();
        held.Clear();
        glass.Clear();
        warnings.Clear();
        wereInTheWay.Clear();
        wereInTheWay.AddRange(inTheWay);
        inTheWay.Clear();
        round++;
        Still.Clear();
        Version = 0;
        sight.IsWayBlocked = false;
        int rounds = Math.Clamp((int)(SecondsOfARound / MathF.Max(seconds, 0.001f)), 1, sight.IsUrgent ? 2 : Rounds);
        float clearing = seconds / (sight.IsUrgent ? SecondsToClearInAFight : SecondsToClear);
        float clearer = (VeilOfLeaves - VeilOverAFight) / SecondsBetweenVeils * seconds;
        leavesLeft = sight.IsInAFight ? MathF.Max(leavesLeft - 5 * clearer, VeilOverAFight) : MathF.Min(leavesLeft + clearer, VeilOfLeaves);
        float roofsLeft = float.Lerp(VeilOfRoofsInAFight, Veil, (leavesLeft - VeilOverAFight) / (VeilOfLeaves - VeilOverAFight));
        float patience = sight.IsInAFight ? PatienceInAFight : Patience;
        World.FindAll(props);
        foreach (var prop in props)
        {
            if (prop.Model is not { } model || prop.Fade >= 1) continue;
            if (model.Drawn is null) LoadNewModels();
            if (prop.Drawn is not Instance instance || instance.Owner != prop) prop.Drawn = instance = new(prop, made++);
            if (instance.Moves != prop.Object.Moves || instance.Model != model) instance.Follow(model);
            if (prop.Flash > 0) prop.Flash = MathF.Max(0, prop.Flash - seconds * 6);
            if (prop is { CastsShadow: true, Fade: 0 }) AddCaster(instance, view, casters);
            if (!view.Frustum.Contains(instance.Middle, instance.Radius)) continue;

            if (prop.IsMarked) marked.Add(new(instance.Middle, instance.Radius));
            instance.Shape = hero != null ? Waded(instance, hero.Position) : instance.Matrix;
            instance.IsAtWork = prop.IsMarked || sight.IsOffered(prop.Object);
            instance.Left = instance.IsAtWork ? VeilAtWork : PassOf(model) == PropPass.Foliage ? leavesLeft : roofsLeft;
            if ((round + instance.Number) % rounds == 0)
            {
                instance.Covers = sight.Covers(prop.Object, model, instance.Shape, instance.Middle, instance.Radius);
                instance.HidesTheOffered = PassOf(model) == PropPass.Foliage
                    && sight.HidesTheOffered(prop.Object, model, instance.Shape, instance.Middle, instance.Radius);
                instance.Follows = IsPartOfOne(wereInTheWay, instance);
                instance.IsTaken = (instance.Covers != 0 || instance.Follows) && sight.IsSeat(model, instance.Shape, instance.Middle, instance.Radius);
            }
            bool isInTheWay = (sight.IsInTheWay(instance.Covers) || instance.HidesTheOffered) && !instance.IsTaken;
            if (isInTheWay) inTheWay.Add(instance);
            if (!isInTheWay && (!instance.Follows || instance.IsTaken))
                instance.Clearing = MathF.Max(instance.Clearing - seconds / (instance.Clearing > 1 ? 1 : SecondsToReturn), 0);
            else if (instance.Clearing + clearing < 1) instance.Clearing += clearing;
            else instance.Clearing = MathF.Max(instance.Clearing, 1 + patience);
            sight.IsWayBlocked |= isInTheWay && instance.Clearing < 0.8f;
            instance.Depth = Vector3.Dot(instance.Middle, view.Look);
            bool isHeld = IsHeldBy(hero, instance);
            if (isHeld) held.Add(instance);
            instance.Carried = isHeld ? SkinnedMeshBatch.ThinnestHero * hero!.Veil : 0;
            if (model.ShowsThroughLegs) warnings.Add(instance);
            if (model.ShowsThroughLegs && prop.Fade > 0) continue; // one layer of it is enough
            if (prop.Fade > 0 || instance.Clearing > 0 || instance.Carried > 0) glass.Add(instance);
            else passes[(int)PassOf(model)].Add(instance);
        }
        glass.Sort(static (a, b) => b.Depth.CompareTo(a.Depth));
    }

    public bool Has(PropPass pass) => passes[(int)pass].Count > 0;

    /// <summary>One of those that are seen through, the farthest first.</summary>
    public int DrawPane(int number, Atmosphere air)
    {
        var pane = glass[number];
        return MeshOf(pane).Draw([DataOf(pane, air)]);
    }

    public bool HasWarnings => warnings.Count > 0;

    /// <summary>Once more, to be seen over the feet of a crowd.</summary>
    public int DrawWarnings(Atmosphere air)
    {
        int triangles = 0;
        foreach (var warning in warnings)
            triangles += MeshOf(warning).Draw([new(warning.Matrix, warning.Owner, MathF.Max(warning.Fade, ThroughLegs), air.At(warning.Middle))]);
        return triangles;
    }

    public PropPass PassOfPane(int number) => PassOf(glass[number].Model!);

    public bool IsPaneMarked(int number) => glass[number].Owner.IsMarked;

    /// <summary>Whether it hides more than it shows, so that nobody's edge may be seen on it.</summary>
    public bool IsPaneSolid(int number) => glass[number].Fade < 0.4f;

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
            data.Add(DataOf(all[i], air));
            if (i + 1 < all.Length && all[i + 1].Model == all[i].Model) continue;
            triangles += MeshOf(all[i]).Draw(CollectionsMarshal.AsSpan(data), largePartsOnly: air is null);
            data.Clear();
        }
        return triangles;
    }

    private InstanceData DataOf(Instance instance, Atmosphere? air) => new(instance.Shape, instance.Owner, instance.Fade,
        air?.At(instance.Middle) ?? default, wood: instance.Owner.Fade > 0 ? 0 : instance.IsAtWork ? 1 : WoodLeft,
            gleam: instance.Owner.IsMarked ? Gleam * Night : 0);

    private static PropPass PassOf(Model model) => ((GpuMesh)model.Drawn!).Sways ? PropPass.Foliage : PropPass.Solid;

    private static bool IsHeldBy(Creature? hero, Instance instance) => hero != null
        && Vector3.DistanceSquared(instance.Middle, hero.Position) < Grasp * Grasp && instance.Owner.Object.IsWithin(hero.Object);

    private static Matrix4x4 Waded(Instance instance, Vector3 hero)
    {
        var model = instance.Model!;
        float reach = instance.Radius * 0.9f, away = Vector2.Distance(new(hero.X, hero.Z), new(instance.Middle.X, instance.Middle.Z));
        if (away > reach || PassOf(model) != PropPass.Foliage || instance.Middle.Y - hero.Y > HeightOfBrush / 2 || model.Mesh.High.Y > HeightOfBrush)
            return instance.Matrix;
        float depth = MathF.Min(1, (1 - away / reach) * 2);
        return Matrix4x4.CreateScale(1 + 0.15f * depth, float.Lerp(1, Trodden, depth), 1 + 0.15f * depth) * instance.Matrix;
    }

    /// <summary>A stump belongs to its crown, and a house's front to its roof.</summary>
    private static bool IsPartOfOne(List<Instance> things, Instance part)
    {
        foreach (var thing in things)
        {
            SceneObject one = thing.Owner.Object, other = part.Owner.Object;
            if (one.IsWithin(other) || other.IsWithin(one)) return true;
            if (one.Parent is { } whole && whole == other.Parent && Vector3.Distance(whole.Position, thing.Middle) < thing.Radius
                && whole.Get<Terrain>() == null && Vector3.Distance(thing.Middle, part.Middle) < thing.Radius || StandsOn(thing, other.Position) || LiesOn(thing, other.Position)) return true;
        }
        return false;
    }

    /// <summary>A bush on a rock would hang in the air.</summary>
    private static bool StandsOn(Instance thing, Vector3 foot)
    {
        var away = foot - thing.Middle;
        return foot.Y > thing.Owner.Object.Position.Y + OnTop && away.Y < thing.Radius
            && away.X * away.X + away.Z * away.Z < thing.Radius * thing.Radius * 0.6f;
    }

    /// <summary>Stones that hold down a canvas would hang in the air.</summary>
    private static bool LiesOn(Instance thing, Vector3 foot)
    {
        if (Vector3.Distance(foot, thing.Middle) > thing.Radius + Resting || foot.Y < thing.Owner.Object.Position.Y + Resting
            || !Matrix4x4.Invert(thing.Matrix, out var toModel)) return false;
        return thing.Model!.Mesh.IsHit(Vector3.Transform(foot + new Vector3(0, Resting / 2, 0), toModel),
            Vector3.TransformNormal(-Vector3.UnitY, toModel), Resting * 1.5f);
    }

    private static GpuMesh MeshOf(Instance instance) => (GpuMesh)instance.Model!.Drawn!;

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
