namespace Tavrel.Desktop.Scenery;

/// <summary>All creatures in sight, and what hangs on their bones.</summary>
internal sealed class CreatureRenderer
{
    /// <summary>Seconds for which the hero stays before somebody who no longer hides him, so that he doesn't come and go with each step.</summary>
    private const float SecondsBefore = 0.35f;

    /// <summary>How fast bystanders make way for the hero.</summary>
    private const float VeilsASecond = 5;

    /// <summary>Among so many enemies all of the hero has to be seen, or he would be lost.</summary>
    private const int Several = 3;

    /// <summary>
    /// From this number of hunters on, all but the hero's target and those who raise a blow are drawn darker, and darkest beyond the second distance. So are
    /// several bystanders of any fight.
    /// </summary>
    private const int Crowd = 8;
    private const float FrontRow = 2.2f, BackRow = 4, LeastInACrowd = 0.5f, ShadesASecond = 3;

    /// <summary>How dark those are who stand by the hero and wait for their turn, also where they are few.</summary>
    private const float Waiting = 0.4f;

    /// <summary>Seconds in which whatever glows on somebody goes out once he is dead.</summary>
    private const float SecondsToGoOut = 0.4f;

    /// <summary>Parts of the hero.</summary>
    private const int Head = 1, Chest = 2, Hips = 4;

    private readonly List<Creature> all = [], whole = [], faded = [], hiding = [], casting = [], apart = [];
    private readonly HashSet<CreatureModel> loaded = [];
    private readonly List<BoneAttachment> mounts = [];
    private readonly Comparison<Creature> nearestFirst;
    private readonly SkinnedMeshBatch seen = new(), seenHero = new(), lit = new();
    private Vector3 eye;

    private bool isAmongSeveral;

    public CreatureRenderer() =>
        nearestFirst = (a, b) => Vector3.DistanceSquared(a.Position, eye).CompareTo(Vector3.DistanceSquared(b.Position, eye));

    /// <summary>What stands between the camera and the hero makes way for him, and for others near him.</summary>
    public SightLines Sight { get; } = new();

    /// <summary>The soft shadows under all of them.</summary>
    public List<ShadedGround> Shaded { get; } = [];

    /// <summary>All others in sight who are solid.</summary>
    public List<Creature> Whole => whole;

    /// <summary>The middles of the hero and of whoever hunts him.</summary>
    public List<Vector3> Fighters { get; } = [];

    /// <summary>The hero's body.</summary>
    public Creature? Hero { get; private set; }

    /// <summary>Those who dissolve, hide by some art, or make way for the hero.</summary>
    public SkinnedMeshBatch Faded { get; } = new();

    /// <summary>Enemies who hide the hero, and whom he could talk to. They are as solid as ever, and his outline shines through them.</summary>
    public SkinnedMeshBatch Hiding { get; } = new();

    /// <summary>Those whose silhouettes are seen through solid things: in a fight the hero and his enemies, else the hero until what hides him has made way.</summary>
    public List<Creature> Silhouetted { get; } = [];

    /// <param name="casters">Gets a sphere around each that throws a shadow.</param>
    public void Collect(in CameraView view, float seconds, List<Vector4> casters)
    {
        whole.Clear();
        faded.Clear();
        hiding.Clear();
        apart.Clear();
        casting.Clear();
        Shaded.Clear();
        Hero = null;
        World.FindAll(all, inactiveToo: true);
        BuildNewModels();
        foreach (var creature in all)
        {
            if (!creature.IsActive) continue;
            if (creature.Flash > 0) creature.Flash = MathF.Max(0, creature.Flash - seconds * 6);
            if (creature.IsKeptInView) Hero = creature;
            else if (creature.Object.Get<BaseCharacterController>() is { } one) creature.Spent = Math.Clamp(creature.Spent + (one.IsDead ? seconds : -seconds) / SecondsToGoOut, 0, 1);
            else if (creature.Object.Get<DismembersPart>() != null) creature.Spent = MathF.Min(1, creature.Spent + seconds / SecondsToGoOut);
            if (creature.Fade >= 1 || creature.HeldBy == null && !view.Frustum.Contains(creature.Position + Vector3.UnitY, 4)) continue;
            // Poses are worked out one after the other; only skinning is shared among the cores.
            var bounds = BoundsOf(creature);
            if (creature.CastsShadow && creature.Fade < 0.5f)
            {
                casting.Add(creature);
                casters.Add(bounds);
            }
            if (!view.Frustum.Contains(bounds.AsVector3(), bounds.W)) continue;
            if (creature.Fade < 0.5f) ShadedGround.AddOf(creature, Shaded);
            if (creature.Fade > 0) faded.Add(creature);
            else whole.Add(creature);
        }
        var player = PlayerMainCharacterController.Instance;
        var opened = InventoryManager.instance?.box?.Shown.OrNone()?.Object;
        var used = (opened ?? player?.interactionTarget).OrNone();
        Sight.Offered = used?.Get<ResourceController>()?.Picture ?? used; // what he searches may be the inside of something else
        Sight.InHand = player is { movementController.State: BaseMovementController.CharacterState.Interacting } ? player.interactionObject.OrNone()?.Object : null;
        Sight.Follow(view.Eye, Hero, whole, seconds);
        FindHiding(view.Eye, seconds);
        ShadeBackRows(seconds);
        if (Hero != null && whole.Remove(Hero)) apart.Add(Hero);
        FindSilhouetted();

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
        Hiding.Prepare(hiding, view, air);
        seenHero.Prepare(apart, view, air);
    }

    /// <summary>Hands the bodies to the driver; they are drawn later.</summary>
    public void Send() => seen.Send();

    /// <summary>Adds a box around each of whom the picture shows an edge.</summary>
    public void AddOutlines(List<(Vector2 Low, Vector2 High)> boxes)
    {
        seen.AddBoxes(boxes);
        Hiding.AddBoxes(boxes);
        seenHero.AddBoxes(boxes);
    }

    public int Draw() => seen.Draw();
    public int DrawShadows() => lit.Draw();
    public int DrawSilhouettes() => seenHero.DrawOnly(Silhouetted) + seen.DrawOnly(Silhouetted);

    /// <summary>The hero is drawn apart from the others, and several times where he may be hidden.</summary>
    public int DrawHero() => seenHero.Draw();

    /// <summary>Frees the models that no creature of the new place wears.</summary>
    public void UnloadUnused()
    {
        foreach (var model in loaded.Except(all.Select(creature => creature.Model).OfType<CreatureModel>())) model.Release();
        loaded.RemoveWhere(model => model.Drawn is null);
    }

    private void FindSilhouetted()
    {
        Silhouetted.Clear();
        if (SightLines.IsStaged || QuestWindows.IsTalk || Hero is not { HeldBy: null } || !(Sight.IsInAFight || Sight.IsHeroHidden)) return;
        Silhouetted.Add(Hero);
        if (Sight.IsInAFight) Silhouetted.AddRange(Sight.Foes);
    }

    /// <summary>In talks and cut scenes people hide each other as they do in life. Only behind a speaker's portrait, those on their feet who have no part in the talk fade.</summary>
    private void FindHiding(Vector3 eye, float seconds)
    {
        var hero = !QuestWindows.IsTalk && !CutScene.IsPlaying && Hero is { Fade: 0 } ? Hero : null;
        var portrait = QuestWindows.IsTalk && DialogueModelsNPC.Instance.OrNone() is { IsActive: true } talker ? talker.Object.Area() : null;
        for (int i = whole.Count - 1; i >= 0; i--)
        {
            var one = whole[i];
            int covered = hero != null ? CoveredBy(one, hero, eye) : 0;
            bool isInTheWay = isAmongSeveral && covered != 0 || (covered & Head) != 0 || (covered & (Chest | Hips)) == (Chest | Hips) || !Sight.IsInAFight && (covered & Chest) != 0;
            isInTheWay &= !PassesBy(one);
            isInTheWay |= hero != null && (Sight.IsInAFight ? IsBystander(one) && (covered != 0 || CoversAFoe(one, eye)) : LiesOverTheOffered(one, eye));
            isInTheWay |= portrait != null && one != Hero && IsBehind(portrait, one);
            if (isInTheWay) one.SecondsBehind = SecondsBefore;
            else one.SecondsBehind = hero == null ? 0 : MathF.Max(0, one.SecondsBehind - seconds);
            if (one.Veil == 0 && one.SecondsBehind == 0) continue;
            bool isSolid = one.IsMarked || one.Object.Get<BaseCharacterController>() is not { IsDead: true } && one.Object.Get<EnemyMovementController>() != null;
            one.Veil = Math.Clamp(one.Veil + (one.SecondsBehind > 0 && !isSolid ? seconds : -seconds) * VeilsASecond, 0, 1);
            whole.RemoveAt(i);
            (isSolid ? hiding : faded).Add(one);
        }
    }

    /// <summary>Whether somebody stands before an enemy whom the hero fights.</summary>
    private bool CoversAFoe(Creature one, Vector3 eye)
    {
        foreach (var foe in Sight.Foes) if (CoveredBy(one, foe, eye) != 0) return true;
        return false;
    }

    /// <summary>Whether he has fallen on what the hero could use.</summary>
    private bool LiesOverTheOffered(Creature one, Vector3 eye)
    {
        const float Near = 2;
        return one.Object.Get<BaseCharacterController>() is { IsDead: true } && Sight.Offered.OrNone() is { } thing && thing.GetInChildren<Creature>() == null
            && Vector3.DistanceSquared(one.Joint(Bone.Hips), thing.Position) < Near * Near && PartsBetween(one, eye, thing.Position, thing.Position, thing.Position) != 0;
    }

    private static bool IsBehind(Area portrait, Creature one)
    {
        const float Lying = 1, Rim = -50; // whoever stands beside its hair is seen well enough
        if (Camera.Main is not { } camera || one.Joint(Bone.Head).Y - one.Position.Y < Lying || TalkStance.Partner is { } partner && partner.Position == one.Position) return false;
        foreach (var joint in (ReadOnlySpan<Bone>)[Bone.Head, Bone.Hips, Bone.FootL, Bone.FootR])
            if (portrait.IsNear(camera.ToScreen(one.Joint(joint)), Rim)) return true;
        return false;
    }

    /// <summary>Whoever walks past a hero who stands is gone in a moment. As glass he would seem to fade away.</summary>
    private bool PassesBy(Creature one)
    {
        const float Walking = 0.5f;
        return !Sight.IsInAFight && one.Object.Get<NavAgent>() is { } legs && legs.Velocity.Length() > Walking
            && PlayerMainCharacterController.Instance is { } hero && hero.movementController.Velocity.Length() < Walking;
    }

    /// <summary>In a crowd, his target and whoever raises a blow stand out.</summary>
    private void ShadeBackRows(float seconds)
    {
        int bystanders = 0;
        Fighters.Clear();
        if (Hero != null) Fighters.Add(Hero.Joint(Bone.Chest));
        foreach (var one in whole)
        {
            if (SightLines.IsFoe(one)) Fighters.Add(one.Joint(Bone.Chest));
            else if (IsBystander(one)) bystanders++;
        }
        foreach (var one in hiding) if (SightLines.IsFoe(one)) Fighters.Add(one.Joint(Bone.Chest));
        int foes = Fighters.Count - (Hero != null ? 1 : 0);
        isAmongSeveral = foes >= Several && Hero != null && !CutScene.IsPlaying;
        bool isCrowd = isAmongSeveral && foes >= Crowd, isWatched = foes > 0 && bystanders >= Several && !CutScene.IsPlaying;
        foreach (var one in whole)
        {
            float back = 0;
            if (isWatched && IsBystander(one)) back = 1;
            else if (isCrowd && SightLines.IsFoe(one) && !one.IsMarked && !SightLines.IsRaisingABlow(one))
                back = Math.Clamp((Vector3.Distance(one.Position, Hero!.Position) - FrontRow) / (BackRow - FrontRow), LeastInACrowd, 1);
            if (!one.IsMarked && one.Object.Get<BodyLanguage>() is { IsWaiting: true }) back = MathF.Max(back, Waiting);
            one.Shade = Math.Clamp(back, one.Shade - seconds * ShadesASecond, one.Shade + seconds * ShadesASecond);
        }
    }

    /// <summary>Somebody on his feet who has no part in the fight.</summary>
    private bool IsBystander(Creature one) => one != Hero && !one.IsMarked && !SightLines.IsFoe(one)
        && one.Object.Get<BaseCharacterController>() is not ({ IsDead: true } or FollowerCharacterController);

    /// <returns>Which parts of another one covers.</returns>
    private static int CoveredBy(Creature one, Creature other, Vector3 eye)
    {
        if (one == other || Vector3.DistanceSquared(one.Position, other.Position) > 36) return 0;
        Vector3 head = other.Joint(Bone.Head), hips = other.Joint(Bone.Hips);
        return PartsBetween(one, eye, head, (head + hips) / 2, hips);
    }

    private static int PartsBetween(Creature one, Vector3 eye, Vector3 head, Vector3 chest, Vector3 hips)
    {
        if (one.Model is not { } model) return 0;
        int covered = 0;
        foreach (var limb in SkinnedMesh.Of(model).Limbs)
        {
            if (!Matrix4x4.Invert(one.Skeleton[(int)limb.Bone], out var atRest)) continue;
            var from = Vector3.Transform(eye, atRest);
            if (limb.IsBetween(from, Vector3.Transform(head, atRest))) covered |= Head;
            if (limb.IsBetween(from, Vector3.Transform(chest, atRest))) covered |= Chest;
            if (limb.IsBetween(from, Vector3.Transform(hips, atRest))) covered |= Hips;
        }
        return covered;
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
        Parallel.ForEach(models, static model => SkinnedMesh.Of(model));
        loaded.UnionWith(models);
        foreach (var creature in all) if (!HasPortrait(creature)) creature.Model?.ForgetFaces();
    }

    /// <summary>Whom a window shows from head to foot.</summary>
    private static bool HasPortrait(Creature creature) => creature.IsKeptInView || creature.Object.Get<FollowerCharacterController>() != null;
}
