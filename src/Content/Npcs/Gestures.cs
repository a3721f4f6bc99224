namespace Tavrel.Content.Npcs;

/// <summary>
/// What a body does in a talk. Each new line begins with a gesture of its own, a long one has several with rests between them, and whoever listens
/// nods now and then.
/// </summary>
/// <param name="who">Two people begin with different ones.</param>
internal sealed class Gestures(int who)
{
    private const float SecondsEach = 1.9f, Quickness = 7, SecondsBetweenNods = 3.4f, SecondsOfANod = 0.9f, Nod = 9;

    /// <summary>While a hand is up it beats time: so many degrees of the elbow, and so fast.</summary>
    private const float Beat = 7, BeatsASecond = 0.8f;

    /// <param name="Left">Whether the left hand takes part.</param>
    /// <param name="Arm">Of both sides alike: Aim turns it outwards.</param>
    /// <param name="Chest">As it goes with the right hand.</param>
    private readonly record struct Gesture(bool Left, bool Right, Bend Arm, float Elbow, Bend Chest, Bend Head);

    /// <summary>Explains, lets go, leaves it open, swears, points, weighs, waves away.</summary>
    private static readonly Gesture[] all =
    [
        new(false, true, (28, 8, 22), 84, (2, 0, 7), (0, -4, -4)),
        new(false, false, default, 0, default, (2, 4)),
        new(true, true, (20, 20, 30), 78, -5, (-3, 6)),
        new(true, false, (30, 4, -36), 104, (4, 0, -5), (5, 5)),
        new(false, true, (58, 4, -4), 44, (7, 0, 12), (-4, 0, -8)),
        new(false, false, default, 0, (0, 0, -4), (-2, -4)),
        new(true, true, (38, 6, -16), 74, 6, (2, -3)),
        new(false, true, (16, 26, 34), 62, (-2, 0, -7), (-3, 7, 5)),
    ];

    private int line = -1, made = who * 3;
    private float sinceBegun, sinceHeard, speaking, listening, left, right;
    private Bend arm, chest, head;
    private float elbow;

    public void Follow(bool speaks, bool listens, int line, bool isLeftFree, bool isRightFree)
    {
        float seconds = GameTime.SceneryDelta, ease = MathF.Min(1, Quickness * seconds);
        speaking = float.Lerp(speaking, speaks ? 1 : 0, ease);
        listening = float.Lerp(listening, listens ? 1 : 0, ease);
        sinceHeard = listens ? sinceHeard + seconds : 0;
        sinceBegun += seconds;
        if (speaks && (line != this.line || sinceBegun > SecondsEach))
        {
            bool isNew = line != this.line;
            (this.line, sinceBegun) = (line, 0);
            made++;
            if (isNew && all[made % all.Length] is { Left: false, Right: false }) made++;
        }
        else if (!speaks) this.line = -1;

        var now = all[made % all.Length];
        // With one hand full or busy, the other does it.
        bool isLeft = isLeftFree && (now.Left || now.Right && !isRightFree), isRight = isRightFree && (now.Right || now.Left && !isLeftFree);
        float side = isLeft && !isRight ? -1 : 1;
        if (!now.Right && now.Left) side = -side;
        left = float.Lerp(left, isLeft ? 1 : 0, ease);
        right = float.Lerp(right, isRight ? 1 : 0, ease);
        if (isLeft || isRight) (arm, elbow) = (Ease(arm, now.Arm), float.Lerp(elbow, now.Elbow, ease));
        chest = Ease(chest, now.Chest with { Aim = now.Chest.Aim * side });
        head = Ease(head, now.Head with { Out = now.Head.Out * side, Aim = now.Head.Aim * side });

        Bend Ease(Bend from, Bend to) => from * (1 - ease) + to * ease;
    }

    /// <summary>Over whatever it does with its hands otherwise.</summary>
    public void Show(Pose pose)
    {
        if (speaking < 0.01f && listening < 0.01f) return;
        float beat = MathF.Sin(sinceBegun * MathF.Tau * BeatsASecond);
        Raise(pose, Bone.ArmL, left * speaking, beat);
        Raise(pose, Bone.ArmR, right * speaking, beat);
        pose[Bone.Chest] += chest * speaking;
        pose[Bone.Head] += head * speaking + beat * 3 * speaking;

        float within = sinceHeard % SecondsBetweenNods - (SecondsBetweenNods - SecondsOfANod);
        if (within > 0) pose[Bone.Head] += Nod * listening * MathF.Abs(MathF.Sin(within / SecondsOfANod * MathF.Tau));
    }

    private void Raise(Pose pose, Bone shoulder, float share, float beat)
    {
        if (share <= 0) return;
        Bone joint = shoulder + 1, hand = shoulder + 2;
        pose[shoulder] = pose[shoulder] * (1 - share) + arm * share;
        pose[joint] = pose[joint] * (1 - share) + new Bend(elbow + beat * Beat) * share;
        pose[hand] *= 1 - share;
    }
}
