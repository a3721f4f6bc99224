namespace Tavrel.Desktop.Scenery;

/// <summary>All creatures in sight, and what hangs on their bones.</summary>
internal sealed class CreatureRenderer
{
    /// <summary>Seconds in which somebody makes way for the hero, and in which he is whole again.</summary>
    private const float SecondsToClear = 0.12f, SecondsToReturn = 0.35f;

    /// <summary>How far somebody makes way whose blow is to be seen coming.</summary>
    private const float HalfClear = 0.55f;

    /// <summary>So many who hunt him are a crowd. Those farther from him than the first are darker, and most from the second on.</summary>
    private const int Crowd = 8;
    private const float FrontRow = 2.2f, BackRow = 4, ShadesASecond = 3;

    /// <summary>Half of what a body of usual size hides, in metres.</summary>
    private const float HalfABody = 0.33f;

    /// <summary>Parts of the hero.</summary>
    private const int Head = 1, Chest = 2, Hips = 4;

    private readonly List<Creature> all = [], whole = [], faded = [], veiled = [], casting = [], apart = [];
    private readonly HashSet<CreatureModel> loaded = [];
    private readonly List<BoneAttachment> mounts = [];
    private readonly Comparison<Creature> nearestFirst;
    private readonly SkinnedMeshBatch seen = new(), seenHero = new(), lit = new();
    private Vector3 eye;

    public CreatureRenderer() =>
        nearestFirst = (a, b) => Vector3.DistanceSquared(a.Position, eye).CompareTo(Vector3.DistanceSquared(b.Position, eye));

    /// <summary>What stands between the camera and the hero makes way for him, and for others near him.</summary>
    public SightLines Sight { get; } = new();

    /// <summary>The hero's body.</summary>
    public Creature? Hero { get; private set; }

    /// <summary>Those who dissolve, or hide by some art.</summary>
    public SkinnedMeshBatch Faded { get; } = new();

    /// <summary>Those who make way for the hero.</summary>
    public SkinnedMeshBatch Veiled { get; } = new();

    /// <summary>Whether something hides the hero, so that he is drawn with a silhouette.</summary>
    public bool IsHeroHidden { get; private set; }

    /// <param name="outlines">Gets a sphere around each in sight.</param>
    /// <param name="casters">Gets a sphere around each that throws a shadow.</param>
    public void Collect(in CameraView view, float seconds, List<Vector4> outlines, List<Vector4> casters)
    {
        whole.Clear();
        faded.Clear();
        veiled.Clear();
        apart.Clear();
        casting.Clear();
        Hero = null;
        World.FindAll(all, inactiveToo: true);
        BuildNewModels();
        foreach (var creature in all)
        {
            if (!creature.IsActive) continue;
            if (creature.Flash > 0) creature.Flash = MathF.Max(0, creature.Flash - seconds * 6);
            if (creature.IsKeptInView) Hero = creature;
            if (creature.Fade >= 1 || creature.HeldBy == null && !view.Frustum.Contains(creature.Position + Vector3.UnitY, 4)) continue;
            // Poses are worked out one after the other; only skinning is shared among the cores.
            var bounds = BoundsOf(creature);
            if (creature.CastsShadow && creature.Fade < 0.5f)
            {
                casting.Add(creature);
                casters.Add(bounds);
            }
            if (!view.Frustum.Contains(bounds.AsVector3(), bounds.W)) continue;
            outlines.Add(bounds);
            if (creature.Fade > 0) faded.Add(creature);
            else whole.Add(creature);
        }
        Sight.Offered = PlayerMainCharacterController.Instance?.interactionTarget;
        Sight.Follow(view.Eye, Hero, whole, seconds);
        MakeWay(view.Eye, seconds);
        ShadeBackRows(seconds);
        if (Hero != null && whole.Remove(Hero)) apart.Add(Hero);
        IsHeroHidden = apart.Count > 0 && Hero is { HeldBy: null } && (Sight.IsHeroHidden || IsBehindGiant(Hero, view.Eye));

        // Whoever stands before others keeps them from being painted.
        eye = view.Eye;
        whole.Sort(nearestFirst);
        World.FindAll(mounts);
        foreach (var mount in mounts) mount.Settle();
    }

    /// <summary>Begins to move all bodies into their poses, on other cores.</summary>
    public void Prepare(in CameraView view, Atmosphere air, Vector3 towardsSun)
    {
        lit.PrepareShadows(casting, towardsSun);
        seen.Prepare(whole, view, air);
        Faded.Prepare(faded, view, air);
        Veiled.Prepare(veiled, view, air);
        seenHero.Prepare(apart, view, air);
    }

    /// <summary>Hands the bodies to the driver; they are drawn later.</summary>
    public void Send() => seen.Send();

    public int Draw() => seen.Draw();
    public int DrawShadows() => lit.Draw();

    /// <summary>He is drawn apart. Where he may be hidden that is done twice: as a silhouette over everything, and then as he is.</summary>
    public int DrawHero() => seenHero.Draw();

    /// <summary>Frees the models that no creature of the new place wears.</summary>
    public void UnloadUnused()
    {
        foreach (var model in loaded.Except(all.Select(creature => creature.Model).OfType<CreatureModel>())) model.Release();
        loaded.RemoveWhere(model => model.Drawn is null);
    }

    /// <summary>
    /// The hero is seen through whoever stands before him, but one who raises a blow is seen as well. In talks and cut scenes people hide each other
    /// as they do in life.
    /// </summary>
    private void MakeWay(Vector3 eye, float seconds)
    {
        var hero = !QuestWindows.IsTalk && !CutScene.IsPlaying && Hero is { HeldBy: null } ? Hero : null;
        for (int i = whole.Count - 1; i >= 0; i--)
        {
            var one = whole[i];
            int covered = hero != null ? CoveredBy(one, hero, eye) : 0;
            bool isInTheWay = (covered & Head) != 0 || (covered & (Chest | Hips)) == (Chest | Hips) || !Sight.IsInAFight && (covered & Chest) != 0;
            float goal = isInTheWay ? 1 : 0;
            if (isInTheWay && SightLines.IsRaisingABlow(one)) goal = HalfClear;
            one.Veil = Math.Clamp(goal, one.Veil - seconds / SecondsToReturn, one.Veil + seconds / SecondsToClear);
            if (one.Veil == 0) continue;
            whole.RemoveAt(i);
            veiled.Add(one);
        }
    }

    /// <summary>In a crowd, those at close quarters and whoever raises a blow stand out.</summary>
    private void ShadeBackRows(float seconds)
    {
        int foes = 0;
        foreach (var one in whole) if (SightLines.IsFoe(one)) foes++;
        bool isCrowd = foes >= Crowd && Hero != null && !CutScene.IsPlaying;
        foreach (var one in whole)
        {
            float back = 0;
            if (isCrowd && one != Hero && !one.IsMarked && !SightLines.IsRaisingABlow(one))
                back = Math.Clamp((Vector3.Distance(one.Position, Hero!.Position) - FrontRow) / (BackRow - FrontRow), 0, 1);
            one.Shade = Math.Clamp(back, one.Shade - seconds * ShadesASecond, one.Shade + seconds * ShadesASecond);
        }
    }

    /// <returns>Which parts of the hero one covers.</returns>
    private static int CoveredBy(Creature one, Creature hero, Vector3 eye)
    {
        if (one == hero || one.HeldBy != null || Vector3.DistanceSquared(one.Position, hero.Position) > 36) return 0;
        Vector3 hips = one.Joint(Bone.Hips), head = one.Joint(Bone.Head), knees = (hips + one.Position) / 2, top = head + (head - hips) * 0.5f;
        float reach = HalfABody * MathF.Max(one.Model?.Size ?? 1, 1);
        Vector3 itsHead = hero.Joint(Bone.Head), itsHips = hero.Joint(Bone.Hips);
        return (Covers(itsHead) ? Head : 0) | (Covers(itsHips) ? Hips : 0) | (Covers((itsHead + itsHips) / 2) ? Chest : 0);

        bool Covers(Vector3 point)
        {
            var way = Vector3.Normalize(eye - point);
            return IsOn(top) || IsOn(head) || IsOn(hips) || IsOn((head + hips) / 2) || IsOn(knees);

            bool IsOn(Vector3 part)
            {
                float along = Vector3.Dot(part - point, way);
                return along > 0 && Vector3.DistanceSquared(part, point + way * along) < reach * reach;
            }
        }
    }

    /// <summary>Whether one covers his head and his chest. A leg behind another's boot is no reason to show a silhouette.</summary>
    private bool IsBehindGiant(Creature hero, Vector3 eye)
    {
        Vector3 head = hero.Joint(Bone.Head), chest = Vector3.Lerp(hero.Joint(Bone.Hips), head, 0.5f);
        foreach (var giant in whole)
            if (giant.Model?.Size > 1.3f && giant != hero && Covers(giant, head) && Covers(giant, chest)) return true;
        return false;

        bool Covers(Creature giant, Vector3 point)
        {
            var way = Vector3.Normalize(eye - point);
            Vector3 low = giant.Joint(Bone.Hips), high = giant.Joint(Bone.Head), middle = Vector3.Lerp(low, high, 0.4f);
            float along = Vector3.Dot(middle - point, way);
            var off = point + way * along - middle;
            return along > 0 && new Vector2(off.X, off.Z).Length() < 0.3f * giant.Model!.Size && MathF.Abs(off.Y) < Vector3.Distance(low, high);
        }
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
