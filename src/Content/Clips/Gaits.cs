namespace Tavrel.Content.Clips;

/// <summary>Ways to get about. Each is one row of numbers.</summary>
public static class Gaits
{
    /// <summary>
    /// A step of somebody on two legs. Feet stand still on the ground while the body goes over them, at the pace at which one round covers
    /// <paramref name="Metres"/>. Angles are in degrees.
    /// </summary>
    /// <param name="Planted">The share of a round for which a foot stands: above a half he walks, below it he flies between two steps.</param>
    /// <param name="Hip">How high his hip joints are.</param>
    /// <param name="Sink">By how much they are lower in the middle of a step, and higher between two.</param>
    /// <param name="Push">How far his heel is up when he pushes himself off, and <paramref name="Fold"/> right after that.</param>
    /// <param name="Clear">How high the toes are lifted on their way ahead.</param>
    /// <param name="Arm">How far each arm swings against its leg.</param>
    /// <param name="Roll">How his hips and shoulders turn with it.</param>
    private sealed record Two(float Metres, float Planted, float Hip, float Sink, float Push, float Fold, float Clear, float Arm, float Elbow, float Lean, float Roll)
    {
        /// <summary>The sound of its steps: 1 and 2 for upright feet, 3 and 4 for those who keep low.</summary>
        public int Sound => Hip < 0.7f ? 3 : 1;
    }

    private static readonly Two lame =
        new(Metres: 1.7f, Planted: 0.52f, Hip: 0.82f, Sink: 0.02f, Push: 16, Fold: 24, Clear: 0, Arm: 7, Elbow: 4, Lean: 10, Roll: 12);

    public static readonly Clip Walk = Stride("walk", 1.0f,
        new(Metres: 1.5f, Planted: 0.6f, Hip: 0.83f, Sink: -0.025f, Push: 38, Fold: 52, Clear: 0.05f, Arm: 24, Elbow: 18, Lean: 3, Roll: 5));
    public static readonly Clip Run = Stride("run", 0.62f,
        new(Metres: 2.48f, Planted: 0.34f, Hip: 0.84f, Sink: 0.025f, Push: 52, Fold: 96, Clear: 0.13f, Arm: 38, Elbow: 76, Lean: 17, Roll: 8));
    public static readonly Clip Prowl = Stride("prowl", 0.95f,
        new(Metres: 1.43f, Planted: 0.56f, Hip: 0.64f, Sink: 0.01f, Push: 40, Fold: 56, Clear: 0.08f, Arm: 14, Elbow: 62, Lean: 44, Roll: 6));

    /// <summary>One foot is dragged.</summary>
    public static readonly Clip Lurch = Stride("lurch", 1.0f, lame with { Push = 30, Fold = 44, Clear = 0.08f }, lame);

    public static readonly Clip Stomp = Stride("stomp", 1.5f,
        new(Metres: 1.25f, Planted: 0.6f, Hip: 0.79f, Sink: 0.03f, Push: 14, Fold: 16, Clear: 0.16f, Arm: 16, Elbow: 22, Lean: 6, Roll: 9));

    /// <param name="right">How the right leg goes, where it doesn't go as the left one does.</param>
    private static Clip Stride(string name, float seconds, Two g, Two? right = null) => new()
    {
        Name = name, Seconds = seconds, Loops = true,
        Events = [(seconds * LeftLands, "OnStepFootTemp", g.Sound), (seconds * RightLands, "OnStepFootTemp", g.Sound + 1)],
        Motion = (t, pose) =>
        {
            float swing = MathF.Sin(t * MathF.Tau), pass = MathF.Cos(t * MathF.Tau);
            float hip = g.Hip - g.Sink * MathF.Cos(2 * MathF.Tau * (t - LeftLands - g.Planted / 2));
            pose.Lift = MathF.Max(0, MathF.Min(Step(Bone.LegL, g, t - LeftLands), Step(Bone.LegR, right ?? g, t - RightLands)));
            pose[Bone.ArmL] = (-swing * g.Arm + g.Lean * 0.5f, 7, -g.Elbow * Inwards);
            pose[Bone.ArmR] = (swing * g.Arm + g.Lean * 0.5f, 7, -g.Elbow * Inwards);
            pose[Bone.ElbowL] = g.Elbow - swing * g.Arm * 0.4f;
            pose[Bone.ElbowR] = g.Elbow + swing * g.Arm * 0.4f;
            pose[Bone.HandL] = pose[Bone.HandR] = 0;
            pose[Bone.Hips] = (g.Lean * 0.25f, pass * g.Roll * 0.5f, -swing * g.Roll);
            pose[Bone.Chest] = (g.Lean * 0.75f, -pass * g.Roll * 0.5f, swing * g.Roll * 2);
            pose[Bone.Neck] = -g.Lean * 0.4f;
            pose[Bone.Head] = (-g.Lean * 0.4f, 0, -swing * g.Roll);

            float Step(Bone leg, Two way, float since)
            {
                var (ankle, sole) = Foot(way, since - MathF.Floor(since));
                return Place(pose, leg, ankle with { Y = ankle.Y - hip }, sole, g.Lean * 0.25f) + hip;
            }
        },
    };

    // ---- Where a foot is. X is ahead of the hip, Y above the ground; the sole is tilted by degrees, toes up. ----

    private const float LeftLands = 0.25f, RightLands = 0.75f;

    /// <summary>For each degree of its elbow an arm is turned to the middle by so many.</summary>
    private const float Inwards = 0.22f;

    /// <summary>Of a grown body, in metres: thigh and shin alike, and from the ankle to the ground, the toes and the heel.</summary>
    private const float Shin = 0.39f, Ankle = 0.1f, Toes = 0.19f, Heel = 0.09f;

    /// <summary>The heel lands first, and before the hip by this share of the way that a foot stands.</summary>
    private const float Lands = 12, Before = 0.42f;

    /// <param name="moment">From 0, when it lands, to 1.</param>
    private static (Vector2 Ankle, float Sole) Foot(Two g, float moment)
    {
        float way = g.Metres * g.Planted, ahead = way * Before, tilt, clear = 0;
        if (moment < g.Planted)
        {
            float part = moment / g.Planted;
            ahead -= way * part;
            tilt = Lands * (1 - Ease(part / 0.25f)) - g.Push * Ease((part - 0.5f) / 0.5f);
        }
        else
        {
            float part = (moment - g.Planted) / (1 - g.Planted);
            float swing = 0.4f * g.Metres * (1 - g.Planted) * part * (1 - part) * (1 - 2 * part); // on behind him first, and back before it lands
            ahead -= way * (1 - Ease(part)) + swing;
            tilt = -float.Lerp(g.Push, g.Fold, Ease(part / 0.35f)) * (1 - Ease((part - 0.35f) / 0.65f)) + Lands * Ease((part - 0.5f) / 0.5f);
            clear = g.Clear * MathF.Sin(MathF.PI * MathF.Pow(part, 0.8f));
        }

        // It turns about its toes while the heel is up, and about the heel while the toes are.
        float pivot = tilt < 0 ? Toes : -Heel;
        var (sine, cosine) = MathF.SinCos(tilt * Euler.Degree);
        return (new(ahead + pivot - pivot * cosine - Ankle * sine, clear - pivot * sine + Ankle * cosine), tilt);
    }

    /// <summary>Bends a leg so that its ankle comes there, from the hip joint.</summary>
    /// <param name="lean">Of the hips, which the leg makes up for.</param>
    /// <returns>The height of its lowest point over the hip joint.</returns>
    private static float Place(Pose pose, Bone leg, Vector2 ankle, float sole, float lean)
    {
        float span = MathF.Min(ankle.Length(), Shin * 1.99f), aim = MathF.Atan2(ankle.X, -ankle.Y), fold = MathF.Acos(span / 2 / Shin);
        float thigh = (aim + fold) / Euler.Degree, knee = 2 * fold / Euler.Degree;
        pose[leg] = (thigh + lean, 2);
        pose[leg + 1] = knee;
        pose[leg + 2] = sole - thigh + knee;
        var (sine, cosine) = MathF.SinCos(sole * Euler.Degree);
        return -span * MathF.Cos(aim) - Ankle * cosine + MathF.Min(Toes * sine, -Heel * sine);
    }

    private static float Ease(float part)
    {
        part = Math.Clamp(part, 0, 1);
        return part * part * (3 - 2 * part);
    }

    /// <summary>On four legs the diagonal pairs move together. Snake bends the spine from side to side.</summary>
    private sealed record Four(float Leg, float Fold, float Bounce = 0, float Snake = 0);

    public static readonly Clip Trot = Paces("trot", 0.7f, new(Leg: 28, Fold: 44, Bounce: 0.03f, Snake: 4));
    public static readonly Clip Scurry = Paces("scurry", 0.36f, new(Leg: 34, Fold: 40, Bounce: 0.02f, Snake: 8));
    public static readonly Clip Crawl = Paces("crawl", 1.3f, new(Leg: 22, Fold: 14, Snake: 12));

    private static Clip Paces(string name, float seconds, Four g) => new()
    {
        Name = name, Seconds = seconds, Loops = true,
        Motion = (t, pose) =>
        {
            float swing = MathF.Sin(t * MathF.Tau), pass = MathF.Cos(t * MathF.Tau);
            Leg(Bone.ArmL, swing, pass, -g.Fold);
            Leg(Bone.LegR, swing, pass, g.Fold);
            Leg(Bone.ArmR, -swing, -pass, -g.Fold);
            Leg(Bone.LegL, -swing, -pass, g.Fold);
            pose[Bone.Chest] = (0, 0, swing * g.Snake);
            pose[Bone.Neck] = (4 + pass * pass * 4, 0, -swing * g.Snake);
            pose[Bone.Tail] = (8, 0, -swing * (6 + g.Snake * 1.6f));
            pose.Lift = g.Bounce * pass * pass;

            void Leg(Bone leg, float forward, float lifting, float fold)
            {
                pose[leg] = forward * g.Leg;
                pose[leg + 1] = fold * MathF.Max(lifting, 0);
            }
        },
    };
}
