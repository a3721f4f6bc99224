namespace Tavrel.Desktop.Scenery;

/// <summary>All creatures in sight, and what hangs on their bones.</summary>
internal sealed class CreatureRenderer
{
    private readonly List<Creature> all = [], whole = [], faded = [], important = [], casting = [];
    private readonly HashSet<CreatureModel> loaded = [];
    private readonly List<BoneAttachment> mounts = [];
    private readonly Comparison<Creature> nearestFirst;
    private Vector3 eye;
    private readonly SkinnedMeshBatch seen, seenFaded, seenImportant, lit;

    public CreatureRenderer()
    {
        var loop = new ParallelLoop();
        seen = new(loop);
        seenFaded = new(loop);
        seenImportant = new(loop);
        lit = new(loop);
        nearestFirst = (a, b) => Vector3.DistanceSquared(a.Position, eye).CompareTo(Vector3.DistanceSquared(b.Position, eye));
    }

    /// <summary>The hero's body. Whatever would hide it is cut open.</summary>
    public Creature? Hero { get; private set; }
    public bool AnyFaded => faded.Count > 0;

    /// <param name="outlines">Gets a sphere around each in sight.</param>
    /// <param name="casters">Gets a sphere around each that throws a shadow.</param>
    public void Collect(in CameraView view, float seconds, List<Vector4> outlines, List<Vector4> casters)
    {
        whole.Clear();
        faded.Clear();
        important.Clear();
        casting.Clear();
        Hero = null;
        World.FindAll(all, inactiveToo: true);
        BuildNewModels();
        foreach (var creature in all)
        {
            if (!creature.IsActive) continue;
            if (creature.Flash > 0) creature.Flash = MathF.Max(0, creature.Flash - seconds * 6);
            if (creature.IsKeptInView) Hero = creature;
            if (creature.Fade >= 1 || !view.Frustum.Contains(creature.Position + Vector3.UnitY, 4)) continue;
            // Poses are worked out one after the other; only skinning is shared among the cores.
            var bounds = BoundsOf(creature);
            if (creature.CastsShadow && creature.Fade < 0.5f)
            {
                casting.Add(creature);
                casters.Add(bounds);
            }
            if (!view.Frustum.Contains(bounds.AsVector3(), bounds.W)) continue;
            outlines.Add(bounds);
            bool isImportant = creature.IsKeptInView
                || creature is { IsMarked: true, Outline: OutlineKind.Foe } && Vector3.Distance(creature.Position, view.Focus) > 2.5f;
            if (creature.Fade > 0) faded.Add(creature);
            else if (isImportant) important.Add(creature);
            else whole.Add(creature);
        }

        // Whoever stands before others keeps them from being painted.
        eye = view.Eye;
        whole.Sort(nearestFirst);
        World.FindAll(mounts);
        foreach (var mount in mounts) mount.Settle();
    }

    public int Draw(in CameraView view, Atmosphere air) => seen.Draw(whole, view, air);
    public int DrawFaded(in CameraView view, Atmosphere air) => seenFaded.Draw(faded, view, air);
    public int DrawShadows(Vector3 towardsSun) => lit.DrawShadows(casting, towardsSun);

    /// <summary>The hero and a foe that he aims at from afar are drawn twice: as silhouettes over everything, and then as they are.</summary>
    public int DrawSilhouettes(in CameraView view, Atmosphere air) => seenImportant.Draw(important, view, air);
    public int DrawImportant() => seenImportant.DrawAgain();

    /// <summary>Frees the models that no creature of the new place wears.</summary>
    public void UnloadUnused()
    {
        foreach (var model in loaded.Except(all.Select(creature => creature.Model).OfType<CreatureModel>())) model.Release();
        loaded.RemoveWhere(model => model.Drawn is null);
    }

    /// <summary>Around its joints, with room for flesh and for what it holds.</summary>
    private static Vector4 BoundsOf(Creature creature)
    {
        Vector3 low = new(float.MaxValue), high = new(float.MinValue);
        for (var bone = Bone.Hips; bone <= Bone.FootR; bone++)
        {
            var joint = creature.Joint(bone);
            low = Vector3.Min(low, joint);
            high = Vector3.Max(high, joint);
        }
        return new((low + high) / 2, Vector3.Distance(low, high) / 2 + (creature.Tool is null ? 0.6f : 1) * (creature.Model?.Size ?? 1));
    }

    /// <summary>Faces are made when a creature comes into the world, on all cores, not in the middle of play when it comes into sight.</summary>
    private void BuildNewModels()
    {
        if (!all.Exists(static creature => creature.Model is { Drawn: null })) return;
        CreatureModel[] models = [.. all.Select(creature => creature.Model).OfType<CreatureModel>().Distinct()];
        Parallel.ForEach(models, static model => _ = SkinnedMesh.Of(model).Coarse);
        loaded.UnionWith(models);
    }
}
