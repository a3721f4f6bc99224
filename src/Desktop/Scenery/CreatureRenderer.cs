namespace Tavrel.Desktop.Scenery;

/// <summary>All creatures in sight, and what hangs on their bones.</summary>
internal sealed class CreatureRenderer
{
    private readonly List<Creature> all = [], whole = [], faded = [], casting = [];
    private readonly List<BoneAttachment> mounts = [];
    private readonly SkinnedMeshBatch seen, seenFaded, lit;

    public CreatureRenderer()
    {
        var loop = new ParallelLoop();
        seen = new(loop);
        seenFaded = new(loop);
        lit = new(loop);
    }

    /// <summary>The one that the view is kept open for.</summary>
    public Creature? Hero { get; private set; }
    public bool AnyFaded => faded.Count > 0;

    /// <param name="marked">Gets a ball around each that is marked.</param>
    public void Collect(in CameraView view, float seconds, List<Vector4> marked)
    {
        whole.Clear();
        faded.Clear();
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
            _ = creature.Skeleton;
            if (creature.IsMarked) marked.Add(new(creature.Position + Vector3.UnitY, 2.5f));
            if (creature.CastsShadow && creature.Fade < 0.5f) casting.Add(creature);
            if (!view.Frustum.Contains(creature.Position + Vector3.UnitY, 2.5f)) continue;
            (creature.Fade > 0 ? faded : whole).Add(creature);
        }
        World.FindAll(mounts);
        foreach (var mount in mounts) mount.Settle();
    }

    /// <param name="eye">A place with W 1, or the way to a far light with W 0.</param>
    public int Draw(Vector4 eye, ShaderProgram _) => seen.Draw(whole, eye);
    public int DrawFaded(Vector4 eye, ShaderProgram _) => seenFaded.Draw(faded, eye);
    public int DrawShadows(Vector4 lamp) => lit.Draw(casting, lamp, isShadow: true);

    /// <summary>Faces are made when a creature comes into the world, on all cores, not in the middle of play when it comes into sight.</summary>
    private void BuildNewModels()
    {
        if (!all.Exists(static creature => creature.Model is { Drawn: null })) return;
        CreatureModel[] models = [.. all.Select(creature => creature.Model).OfType<CreatureModel>().Distinct()];
        Parallel.ForEach(models, static model => SkinnedMesh.Of(model));
    }
}
