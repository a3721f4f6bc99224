namespace Tavrel.Engine.Scenery;

/// <summary>
/// A body with bones, clothes and something in its hand. Its <see cref="IPoser"/> (an animator, a player of clips) tells how it holds itself.
/// The pose is worked out when somebody looks, or asks for a bone: once a frame at most.
/// </summary>
public sealed class Creature : Component, IVisible
{
    [ThreadStatic] private static Pose? pose;

    private readonly Matrix4x4[] bones = new Matrix4x4[Bones.Count];
    private CreatureModel? model;
    private string? key;
    private long solved = -1;
    private int moves;
    private Loosened? loosened;

    /// <summary>Other clothes are another model; movements go on as they were.</summary>
    public CreatureModel? Model
    {
        get => model ??= Catalogue.Find<CreatureModel>(key);
        set
        {
            model = value;
            key = null;
            solved = -1;
        }
    }

    /// <summary>The model by its key in the catalogue.</summary>
    public string? Key
    {
        get => key;
        set
        {
            key = value;
            model = null;
            solved = -1;
        }
    }

    /// <summary>What it holds in its right hand.</summary>
    public Model? Tool { get; set; }

    public float Flash { get; set; }
    public bool IsMarked { get; set; }
    public OutlineKind Outline { get; set; }
    public float Fade { get; set; }

    /// <summary>For how long it is still drawn behind the hero, although it is nearer. Whoever draws it sees to that.</summary>
    public float SecondsBehind { get; set; }

    /// <summary>From 0 to 1: how far it makes way for the hero behind it. Whoever draws it sees to that.</summary>
    public float Veil { get; set; }

    /// <summary>From 0 to 1: how far it stands back in a crowd, where it is darker. Whoever draws it sees to that.</summary>
    public float Shade { get; set; }

    /// <summary>From 0 to 1: how far the life has gone out of it. What glowed on it is dull stone then, and all the rest is calmer. Whoever draws it sees to that.</summary>
    public float Spent { get; set; }

    /// <summary>From 0 to 1: how much haze lies over it, as if it were farther off. For those who only pass by.</summary>
    public float Haze { get; set; }
    public Vector3 Paint { get; set; } = Vector3.One;

    /// <summary>From 0 to 1: how far a fire has blackened it, whatever it is painted.</summary>
    public float Soot { get; set; }

    public bool CastsShadow { get; set; } = true;

    /// <summary>Things that stand between it and the camera make way. Set for the hero.</summary>
    public bool IsKeptInView { get; set; }

    /// <summary>Limbs that it has lost, a bit for each <see cref="Bone"/>.</summary>
    public int Missing { get; private set; }

    /// <summary>Takes off a limb with all that hangs on it.</summary>
    public void Lose(Bone limb)
    {
        for (var bone = Bone.Hips; bone <= Bone.FootR; bone++) if (bone.IsBelow(limb)) Missing |= 1 << (int)bone;
    }

    public bool HasLost(Bone bone) => (Missing >> (int)bone & 1) != 0;

    /// <summary>Loses a limb to another creature, which shows nothing else and carries it along with its object, bent as it is now.</summary>
    public void Sever(Bone limb, Creature piece)
    {
        Matrix4x4.Invert(piece.Object.Matrix, out var back);
        var held = Skeleton.ToArray();
        for (int i = 0; i < held.Length; i++) held[i] *= back;
        int before = Missing;
        Lose(limb);
        piece.Model = Model;
        piece.Tool = Tool;
        piece.Missing = ~(Missing ^ before);
        piece.HeldBy = (carrier, bones) =>
        {
            var place = carrier.Object.Matrix;
            for (int i = 0; i < bones.Length; i++) bones[i] = held[i] * place;
        };
    }

    public void Heal() => Missing = 0;

    /// <summary>Poses it in place of the poser on its own object.</summary>
    public IPoser? PosedBy { get; set; }

    /// <summary>Has the last word on each pose: a flinch or a limp, over whatever the body does.</summary>
    public Action<Pose>? Manner { get; set; }

    /// <summary>Takes the place of all animation for as long as it is set: a ragdoll that tells where the bones are.</summary>
    public Action<Creature, Matrix4x4[]>? HeldBy { get; set; }

    /// <summary>Whoever holds it gives it back to its animation.</summary>
    /// <param name="seconds">In which its limbs go over from where they are.</param>
    public void LetGo(float seconds)
    {
        if (HeldBy == null) return;
        loosened = seconds > 0 ? new(Skeleton, GameTime.Now, seconds) : null;
        HeldBy = null;
        solved = -1;
    }

    /// <summary>From the body at rest to the world, for each bone, as it is now.</summary>
    public ReadOnlySpan<Matrix4x4> Skeleton
    {
        get
        {
            if (solved != GameTime.Frames || moves != Object.Moves) Solve();
            return bones;
        }
    }

    /// <summary>Where a joint is now.</summary>
    public Vector3 Joint(Bone bone) => Model is { } shape ? Point(bone, shape.Skeleton.Joints[(int)bone]) : Position;

    /// <summary>How far from that place on the ground the nearest of its body is, also when it lies.</summary>
    public float GapTo(Vector3 place)
    {
        float least = float.MaxValue;
        foreach (var limb in (ReadOnlySpan<Bone>)[Bone.Head, Bone.Hips, Bone.FootL, Bone.FootR])
            least = MathF.Min(least, ((Joint(limb) - place) with { Y = 0 }).Length());
        return least;
    }

    /// <summary>Where a point of the body at rest is now.</summary>
    public Vector3 Point(Bone bone, Vector3 atRest) => Vector3.Transform(atRest, Skeleton[(int)bone]);

    public Matrix4x4 ToolMatrix => (Model?.Grip ?? Matrix4x4.Identity) * Skeleton[(int)Bone.HandR];

    /// <summary>Has the bones placed anew, after they have moved within this frame.</summary>
    internal void PoseAnew() => solved = -1;

    private void Solve()
    {
        solved = GameTime.Frames;
        moves = Object.Moves;
        if (Model is not { } shape) return;
        if (HeldBy != null)
        {
            HeldBy(this, bones);
            return;
        }
        pose ??= new();
        pose.Clear();
        (PosedBy ?? Object.Get<IPoser>())?.Fill(pose);
        pose.Add(shape.Habit);
        Manner?.Invoke(pose);
        shape.Skeleton.Solve(pose, Matrix4x4.CreateScale(shape.Size) * Object.Matrix, bones);
        if (loosened?.Mix(shape.Skeleton, bones) == false) loosened = null;
    }
}
