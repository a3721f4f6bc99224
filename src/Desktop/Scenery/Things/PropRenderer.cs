using System.Runtime.InteropServices;

namespace Tavrel.Desktop.Scenery;

/// <summary>All props of the world, sorted by their models, so that each model is drawn in one go.</summary>
internal sealed class PropRenderer
{
    /// <summary>Seconds without a move after which a prop counts as standing still.</summary>
    private const double Rest = 0.5;

    private const float Grasp = 3;

    /// <summary>How far the wind moves a marked plant, in metres.</summary>
    private const float Swing = 0.1f;

    /// <summary>Of what is marked, by night.</summary>
    private const float Gleam = 0.07f;

    /// <summary>The share of the fog that lies before what is marked: it has to be more than its outline there, too.</summary>
    private const float FogBeforeMarked = 0.4f;

    private readonly List<Prop> props = [];
    private readonly List<PropInstance>[] passes = [[], []];
    private readonly List<PropInstance> opened = [], moving = [], casting = [], held = [], worn = [], glass = [];
    private readonly List<PropInstance>[] veil = [[], []];
    private readonly Occluders occluders = new();
    private readonly List<PropInstance> dissolving = [];
    private readonly List<InstanceData> data = [];
    private readonly List<Model> loaded = [];

    /// <summary>Where heads, hips and legs of the dead are.</summary>
    private readonly List<Vector3> lying = [];

    /// <summary>Those with a mesh of their own.</summary>
    private readonly List<PropInstance> bent = [];
    private int made;

    /// <summary>The props that stand still and throw a shadow.</summary>
    public List<Prop> Still { get; } = [];

    /// <summary>Those in view with windows behind which lamps burn.</summary>
    public List<PropInstance> LitHouses { get; } = [];

    /// <summary>Changes whenever one of those comes, goes or moves.</summary>
    public int Version { get; private set; }

    /// <summary>How dark it is, from 0 to 1: what is marked in the dark has to be more than its outline.</summary>
    public float Night { get; set; }

    public WarningList Warnings { get; } = new();

    /// <summary>How many are seen through, because they dissolve or make way.</summary>
    public int Panes => glass.Count;

    /// <param name="silhouetted">Whose clothes and weapons are drawn after their silhouettes: see <see cref="DrawWorn"/>.</param>
    /// <param name="marked">Gets a box around each that is marked, and around what the hero carries.</param>
    /// <param name="casters">Gets a sphere around each that throws a moving shadow.</param>
    public void Collect(in CameraView view, Creature? hero, SightLines sight, List<Creature> silhouetted, float seconds, List<(Vector2 Low, Vector2 High)> marked, List<Vector4> casters)
    {
        foreach (var pass in passes) pass.Clear();
        foreach (var pass in veil) pass.Clear();
        opened.Clear();
        moving.Clear();
        held.Clear();
        worn.Clear();
        glass.Clear();
        Warnings.Clear();
        Still.Clear();
        LitHouses.Clear();
        Version = 0;
        occluders.Begin(view, hero, sight, seconds);
        FindTheDead();
        World.FindAll(props);
        foreach (var prop in props)
        {
            if (InstanceOf(prop) is not { IsCarriedUnseen: false } instance) continue;
            if (prop.Flash > 0) prop.Flash = MathF.Max(0, prop.Flash - seconds * 6);
            if (prop.Dissolves && !dissolving.Contains(instance)) dissolving.Add(instance);
            if (prop is { CastsShadow: true, Fade: 0 } && !instance.HasLostShadow) AddCaster(instance, view, casters);
            if (!view.Frustum.Contains(instance.Middle, instance.Radius)) continue;

            if (instance.Mesh.Windows.Length > 0) LitHouses.Add(instance);
            if (hero != null)
            {
                instance.Part(hero.Position);
                instance.Press(lying, seconds);
            }
            instance.IsHeld = IsHeldBy(hero, instance);
            if (prop.IsMarked || instance.IsHeld) marked.Add(view.BoxAround(instance.Middle, instance.Radius + Swing));
            occluders.Follow(instance);
            instance.Depth = Vector3.Dot(instance.Middle, view.Look);
            if (instance.IsHeld) held.Add(instance);
            if (prop.Model!.IsWarning) sight.Warn(prop.Model.Mesh, instance.Shape);

            // The mark of somebody's blow is a child of his as well, but nobody wears it.
            if (instance is { Fade: 0, Opened: 0, Model.IsWarning: false } && IsWornByAny(silhouetted, instance)) worn.Add(instance);
            else AddToPass(instance, prop);
        }
        Dissolve(view, seconds);
        foreach (var pane in glass) pane.Layer = DepthOfWhole(pane);
        glass.Sort(static (a, b) => a.Layer != b.Layer ? b.Layer.CompareTo(a.Layer) : b.Depth.CompareTo(a.Depth));
    }

    private void FindTheDead()
    {
        lying.Clear();
        if (LocationSettings.Instance is not { } place) return;
        foreach (var fallen in place.Fallen)
            if (fallen.OrNone()?.loader.OrNone()?.Object.Get<Creature>() is { Enabled: true } body)
                foreach (var bone in (ReadOnlySpan<Bone>)[Bone.Head, Bone.Hips, Bone.KneeL, Bone.FootR]) lying.Add(body.Joint(bone));
    }

    /// <summary>What is drawn of it. None of what has no model or can't be seen.</summary>
    private PropInstance? InstanceOf(Prop prop)
    {
        if (prop.Model is not { } model || prop.Fade >= 1) return null;
        if (model.Drawn is null) LoadNewModels();
        if (prop.Drawn is not PropInstance instance || instance.Owner != prop) prop.Drawn = instance = new(prop, made++);
        if (instance.Moves != prop.Object.Moves || instance.Model != model) instance.Follow(model);
        if (prop.Fan is { } fan) Bend(instance, fan);
        return instance;
    }

    private void Bend(PropInstance instance, Fan fan)
    {
        if (instance.Bent == null)
        {
            instance.Bent = new(instance.Model!.Mesh, placed: true, bends: true);
            bent.Add(instance);
        }
        instance.Bent.Bend(fan);
    }

    private void AddToPass(PropInstance instance, Prop prop)
    {
        bool isWarning = prop.Model!.IsWarning;
        if (isWarning) Warnings.Add(instance);
        if (isWarning && prop.Fade > 0) return; // one layer of it is enough
        if (instance.Fade > 0)
        {
            glass.Add(instance);
            if (instance.JoinsVeil) veil[(int)instance.Pass].Add(instance);
        }
        else if (instance.Opened > 0) opened.Add(instance);
        else passes[(int)instance.Pass].Add(instance);
    }

    /// <summary>Of all that are drawn as one, the nearest.</summary>
    private float DepthOfWhole(PropInstance part)
    {
        float nearest = part.Depth;
        foreach (var other in glass) if (AreOne(part, other)) nearest = MathF.Min(nearest, other.Depth);
        return nearest;
    }

    /// <summary>Whether they are seen through as one: the parts of one thing, such as a hut's walls and its roof.</summary>
    private static bool AreOne(PropInstance one, PropInstance other) => one.Whole != null && one.Whole == other.Whole;

    /// <summary>What has been switched off is still seen for a moment.</summary>
    private void Dissolve(in CameraView view, float seconds)
    {
        dissolving.RemoveAll(static one => one.Owner == null || one.Model?.Drawn is null);
        foreach (var one in dissolving)
        {
            one.Dissolve(seconds);
            if (!one.IsSwitchedOff || one.Absence >= 1 || !view.Frustum.Contains(one.Middle, one.Radius)) continue;
            one.Depth = Vector3.Dot(one.Middle, view.Look);
            glass.Add(one);
        }
    }

    public bool Has(PropPass pass) => passes[(int)pass].Count > 0;

    public bool HasOpened => opened.Count > 0;

    /// <summary>Draws one of the things that are seen through, counted from the farthest.</summary>
    public int DrawPane(int number, Atmosphere air)
    {
        var pane = glass[number];
        return pane.Mesh.Draw([DataOf(pane, air, pane.OwnFade)]);
    }

    /// <summary>Whether all that is left of it is in the common veil: see <see cref="PropInstance.JoinsVeil"/>.</summary>
    public bool IsOnlyVeil(int number) => glass[number].OwnFade > 0.999f;

    public bool HasVeil(PropPass pass) => veil[(int)pass].Count > 0;

    /// <summary>What is left of all plants that have made way.</summary>
    public int DrawVeil(PropPass pass, Atmosphere air) => Draw(veil[(int)pass], air, isVeil: true);

    /// <summary>The number after the last of those that are drawn as one, beginning with this.</summary>
    public int EndOfWhole(int number)
    {
        int end = number + 1;
        while (end < glass.Count && AreOne(glass[number], glass[end])) end++;
        return end;
    }

    public PropPass PassOfPane(int number) => glass[number].Pass;

    public bool IsPaneMarked(int number) => glass[number].Owner.IsMarked && !glass[number].IsBeforeTheSubject;

    /// <summary>How wide it has opened before whoever it hides, from 0 to 1.</summary>
    public float OpenedOfPane(int number) => glass[number].Opened;

    /// <summary>Whether it hides more than it shows, so that nobody's edge may be seen on it.</summary>
    public bool IsPaneSolid(int number) => glass[number].Fade < 0.4f;

    public int Draw(PropPass pass, Atmosphere air) => Draw(passes[(int)pass], air);

    /// <summary>What is whole but for an opening round whoever it hides.</summary>
    public int DrawOpened(Atmosphere air) => Draw(opened, air);

    /// <summary>What the hero has in his hands and on his body, once more.</summary>
    public int DrawHeld(Atmosphere air) => Draw(held, air);

    /// <summary>What those have on them whose silhouettes are seen.</summary>
    public int DrawWorn(Atmosphere air) => Draw(worn, air);

    public int DrawMovingShadows() => Draw(moving, null);

    public int DrawStillShadows(in Frustum light)
    {
        casting.Clear();
        foreach (var prop in Still)
            if (prop.Drawn is PropInstance instance && light.Contains(instance.Middle, instance.Radius)) casting.Add(instance);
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
        foreach (var gone in bent.Where(static one => one.Owner == null)) gone.Bent!.Unload();
        bent.RemoveAll(static one => one.Owner == null);
    }

    private void AddCaster(PropInstance instance, in CameraView view, List<Vector4> casters)
    {
        if (GameTime.RealNow - instance.MovedAt > Rest)
        {
            Still.Add(instance.Owner);
            Version += HashCode.Combine(instance.Middle.X, instance.Middle.Z, instance.Moves, instance.IsLow, instance.IsPressed);
        }
        else if (view.Frustum.Contains(instance.Middle, instance.Radius + instance.Middle.Y * 2))
        {
            moving.Add(instance);
            casters.Add(new(instance.Middle, instance.Radius));
        }
    }

    /// <summary>The highest models first, and of each the nearest instances, so that fewer pixels are painted twice.</summary>
    /// <param name="air">None for shadows, which leave out small parts.</param>
    private int Draw(List<PropInstance> instances, Atmosphere? air, bool isVeil = false)
    {
        var all = CollectionsMarshal.AsSpan(instances);
        all.Sort(static (a, b) => a.Model == b.Model ? a.Depth.CompareTo(b.Depth) : a.Mesh.Order.CompareTo(b.Mesh.Order));
        int triangles = 0;
        for (int i = 0; i < all.Length; i++)
        {
            data.Add(DataOf(all[i], air, isVeil ? all[i].VeilFade : all[i].Fade > 0 ? all[i].Fade : all[i].Opened));
            if (i + 1 < all.Length && all[i + 1].Model == all[i].Model) continue;
            triangles += all[i].Mesh.Draw(CollectionsMarshal.AsSpan(data), largePartsOnly: air is null);
            data.Clear();
        }
        return triangles;
    }

    private InstanceData DataOf(PropInstance instance, Atmosphere? air, float fade)
    {
        var weather = air?.Around(instance.Middle) ?? default;
        if (instance.Owner.IsMarked) weather.X *= FogBeforeMarked;
        return new(instance.Seen(isShadow: air is null), instance.Owner, fade, weather,
            instance.Fade == 0 && instance.HasHidden, gleam: instance.Owner.IsMarked ? Gleam * Night : 0, stands: instance.IsOfAPlant ? 1 : 0.5f, isHeros: instance.IsHeld);
    }

    /// <summary>What lies round somebody's feet or rises round him is no part of him.</summary>
    private static bool IsHeldBy(Creature? body, PropInstance instance) => body != null && instance.Owner.Fade == 0 && !instance.Model!.IsWarning
        && Vector3.DistanceSquared(instance.Middle, body.Position) < Grasp * Grasp && instance.Owner.Object.IsWithin(body.Object);

    private static bool IsWornByAny(List<Creature> bodies, PropInstance instance)
    {
        foreach (var body in bodies) if (IsHeldBy(body, instance)) return true;
        return false;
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
