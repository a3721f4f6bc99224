namespace Tavrel.Content.Clips;

/// <summary>Ways to get about. Each is one row of numbers.</summary>
public static class Gaits
{
    /// <summary>Leg and Arm are swings in degrees; Crouch bends the knees all the time; Roll sways the body.</summary>
    private sealed record Two(float Leg, float Knee, float Arm, float Elbow, float Lean, float Roll = 4, float Crouch = 0, float Bounce = 0)
    {
        /// <summary>The sound of its steps: 1 and 2 for upright feet, 3 and 4 for those who keep low.</summary>
        public int Step => Crouch > 30 ? 3 : 1;
    }

    public static readonly Clip Walk = Stride("walk", 1.0f, new(Leg: 26, Knee: 48, Arm: 24, Elbow: 18, Lean: 3));
    public static readonly Clip Run = Stride("run", 0.62f, new(Leg: 46, Knee: 92, Arm: 46, Elbow: 82, Lean: 15, Roll: 7, Bounce: 0.05f));
    public static readonly Clip Sneak = Stride("sneak", 1.3f, new(Leg: 20, Knee: 34, Arm: 12, Elbow: 62, Lean: 30, Crouch: 46));
    public static readonly Clip Prowl = Stride("prowl", 0.95f, new(Leg: 29, Knee: 40, Arm: 14, Elbow: 62, Lean: 44, Roll: 6, Crouch: 46));
    public static readonly Clip Lurch = Stride("lurch", 1.0f, new(Leg: 30, Knee: 40, Arm: 7, Elbow: 4, Lean: 10, Roll: 12, Crouch: 10));
    public static readonly Clip Stomp = Stride("stomp", 1.5f,
        new(Leg: 20, Knee: 40, Arm: 16, Elbow: 22, Lean: 6, Roll: 9, Crouch: 14, Bounce: 0.02f));

    private static Clip Stride(string name, float seconds, Two g) => new()
    {
        Name = name, Seconds = seconds, Loops = true,
        Events = [(seconds * 0.25f, "OnStepFootTemp", g.Step), (seconds * 0.75f, "OnStepFootTemp", g.Step + 1)],
        Motion = (t, pose) =>
        {
            float swing = MathF.Sin(t * MathF.Tau), pass = MathF.Cos(t * MathF.Tau);
            Leg(Bone.LegL, swing, pass);
            Leg(Bone.LegR, -swing, -pass);
            pose[Bone.ArmL] = (-swing * g.Arm + g.Lean * 0.5f, 7);
            pose[Bone.ArmR] = (swing * g.Arm + g.Lean * 0.5f, 7);
            pose[Bone.ElbowL] = g.Elbow - swing * g.Arm * 0.4f;
            pose[Bone.ElbowR] = g.Elbow + swing * g.Arm * 0.4f;
            pose[Bone.HandL] = pose[Bone.HandR] = 0;
            pose[Bone.Hips] = (g.Lean * 0.25f, pass * g.Roll * 0.5f, -swing * g.Roll);
            pose[Bone.Chest] = (g.Lean * 0.75f, -pass * g.Roll * 0.5f, swing * g.Roll * 2);
            pose[Bone.Neck] = -g.Lean * 0.4f;
            pose[Bone.Head] = (-g.Lean * 0.4f, 0, -swing * g.Roll);
            pose.Lift = g.Bounce * MathF.Abs(pass);

            void Leg(Bone leg, float forward, float lifting)
            {
                float thigh = forward * g.Leg + g.Crouch, knee = 8 + g.Crouch * 1.7f + g.Knee * MathF.Max(lifting, 0) * MathF.Max(lifting, 0);
                pose[leg] = (thigh, 2);
                pose[leg + 1] = knee;
                pose[leg + 2] = (knee - thigh) * (lifting > 0 ? 0.55f : 0.95f) - g.Lean * 0.2f;
            }
        },
    };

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
