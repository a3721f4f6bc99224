namespace Tavrel.Content.Hero;

/// <summary>How one family of weapons is fought with. The weapon's attack speed hurries or slows each attack.</summary>
/// <param name="When">Which weapons it is for, as a condition of the state machine.</param>
/// <param name="Attacks">By the number of their trigger.</param>
public sealed record Style(string Name, string When, Stance Guard, params (int Number, Clip Clip)[] Attacks)
{
    /// <summary>The length of an attack at attack speed 1. The hero is free to go once its force is spent.</summary>
    public const float Seconds = 0.8f;

    /// <summary>
    /// However heavy the weapon, a blow has landed so many seconds after the key, and lets him go right after that: a player who wants to get away is heard
    /// at once. What is heavy takes longer until the next.
    /// </summary>
    private const float LandsWithin = 0.24f;

    /// <summary>From then on a blow goes over into the next. Each begins with the weapon so far raised, so that the key is seen at once.</summary>
    private const float Again = 0.58f, HalfRaised = 0.4f;

    /// <summary>An event of a blow: it has been drawn back, and comes down.</summary>
    private const string Turns = "BeginTrail";

    /// <summary>How the hero stands for a while after an attack, with his guard up.</summary>
    public Clip Waiting =>
        new() { Name = Name, Seconds = 1.4f, Motion = (t, pose) => (Guard with { Lean = Guard.Lean + 2 * MathF.Sin(t * MathF.Tau) }).Fill(pose) };

    /// <summary>What his arms do until a gun is ready again that he has walked away with; none for what is ready at once.</summary>
    public Clip? Loading { get; init; }

    /// <summary>How the weapon is held while he stands and goes; none for bare hands.</summary>
    public Stance? Carried { get; init; }

    /// <summary>As for a blow, at the moment when it turns. Nobody draws back a gun.</summary>
    public bool DrawBack(Pose pose)
    {
        var blow = Attacks[0].Clip;
        int turn = Array.FindIndex([.. blow.Events], static moment => moment.Name == Turns);
        if (turn >= 0) blow.Sample(blow.Events[turn].Time, pose);
        return turn >= 0;
    }

    /// <summary>When a blow lands, in the time of its clip, for weapons of this attack speed or more.</summary>
    public static float InTime(float attackSpeed) => LandsWithin * attackSpeed;

    /// <summary>Winds up, comes down ever faster, runs out, and returns.</summary>
    /// <param name="lands">Seconds until it counts. Early, so that the key is felt at once.</param>
    public static Clip Blow(float lands, Stance guard, Stance wound, Stance hit, Stance spent)
    {
        float turns = lands * 0.58f, ends = lands + 0.14f;
        return new()
        {
            Name = "blow", Seconds = Seconds,
            Events = [(turns, Turns), (lands, "Hit"), (lands, "SwingSpent"), (ends - 0.06f, "EndTrail"), (Seconds, "AttackCompleted")],
            Motion = (t, pose) => At(t * Seconds).Fill(pose),
        };

        Stance At(float t)
        {
            if (t < turns) return guard.Towards(wound, float.Lerp(HalfRaised, 1, SlowingDown(t / turns)));
            if (t < lands) return wound.Towards(hit, 1 - SlowingDown(1 - Within(t, turns, lands)));
            if (t < ends) return hit.Towards(spent, SlowingDown(Within(t, lands, ends)));
            return t < Again ? spent.Towards(guard, Gently(Within(t, ends, Again))) : guard.Towards(wound, HalfRaised * Gently(Within(t, Again, Seconds)));
        }
    }

    /// <summary>
    /// Fires as soon as the barrel is up, and lets him go at once, as a blow does. The gun is thrust back along the shot, and rises when that has gone.
    /// </summary>
    /// <param name="fires">Share of the attack that has passed by then.</param>
    /// <param name="loading">How he holds it to load it again, for guns that need that after each shot.</param>
    public static Clip Shot(float fires, Stance aim, float kick, Stance? loading = null)
    {
        var back = aim with { Right = aim.Right - new Vector3(0, 0, 0.04f + kick * 0.004f) };
        var kicked = back with { Right = back.Right + new Vector3(0, kick * 0.004f, 0), Pitch = -kick, Lean = aim.Lean - kick * 0.5f };
        float settled = loading is null ? 0.85f : 0.4f, thrust = fires + 0.03f, rises = fires + 0.11f, kicks = fires + 0.17f;
        ClipEvent[] events = [(0, "Aim"), (fires * Seconds, "Shoot"), (fires * Seconds, "SwingSpent"), (Seconds, "AttackCompleted")];
        return new()
        {
            Name = "shot", Seconds = Seconds, Events = loading is null ? events : [.. events, (0.45f * Seconds, "OnCockingWeapon")],
            Motion = (t, pose) => At(t).Fill(pose),
        };

        Stance At(float t)
        {
            if (t < rises) return aim.Towards(back, Within(t, fires, thrust));
            if (t < kicks) return back.Towards(kicked, SlowingDown(Within(t, rises, kicks)));
            if (t < settled) return kicked.Towards(aim, SlowingDown(Within(t, kicks, settled)));
            return aim.Towards(loading ?? aim, Gently(MathF.Min(Within(t, settled, 0.55f), 1 - Within(t, 0.75f, 0.97f))));
        }
    }

    /// <summary>The left hand goes back along the gun and returns.</summary>
    /// <param name="held">Before his chest, and straight ahead, so that it suits any legs.</param>
    public static Clip Load(Stance held, params ClipEvent[] events) => new()
    {
        Name = "load", Seconds = Seconds, UpperBody = true, Events = events,
        Motion = (t, pose) => (held with { Left = held.Left - Vector3.UnitZ * (0.12f * MathF.Sin(t * MathF.PI)) }).Fill(pose),
    };

    private static float Within(float t, float from, float to) => Math.Clamp((t - from) / (to - from), 0, 1);
    private static float SlowingDown(float t) => t * (2 - t);
    private static float Gently(float t) => t * t * (3 - 2 * t);
}
