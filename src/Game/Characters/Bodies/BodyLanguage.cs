using Tavrel.Game.Core;

namespace Tavrel.Game.Characters;

/// <summary>
/// Shows how a body fares, over whatever it does: it reels under a blow, sags and drips when it is hurt, and reaches out while it hunts.
/// None of this breaks off or slows a clip, so a blow that was announced always comes.
/// </summary>
public sealed class BodyLanguage : Component
{
    private const float HurtBelow = 0.5f, DripSeconds = 0.9f;

    /// <summary>A scratch is over soon; what takes a third of its health at once is as hard as a blow can feel. Whoever is large feels less of it.</summary>
    private const float Briefly = 0.45f, Long = 0.8f, Scratch = 0.6f;

    /// <summary>The least of a shot: in a burst there are three a second, and whoever takes aim meanwhile has to be seen at it.</summary>
    private const float Graze = 0.15f;

    /// <summary>How far a blow from the side bends it over, and turns it.</summary>
    private const float Lean = 34, Turn = 30;

    /// <summary>Degrees by which each leg is spread for every metre to a side.</summary>
    private const float Straddle = 70;

    /// <summary>In which it gets to that side.</summary>
    private const float StepSeconds = 0.06f;

    /// <summary>The moments of a blow from which and until which it is bent over most, and how far it trembles while the weapon is caught in it.</summary>
    private const float Worst = 0.08f, Recovers = 0.3f, Tremble = 0.05f, Trembles = 130;

    /// <summary>How hard a blow without weight feels, against an ordinary one, and how much harder for each second for which the weapon is caught.</summary>
    private const float Lightest = 0.75f, Heft = 5;

    /// <summary>
    /// A light weapon mostly bends it over, and a heavy one also drives it back: so many times as far as a shot does, at least and at most, and in between by
    /// the force of the blow.
    /// </summary>
    private const float PushesLeast = 0.6f, PushesMost = 1.5f, Pushes = 1.3f;

    /// <summary>How much of a swing across it takes it to that side. For the rest it gives way to whoever strikes.</summary>
    private const float Across = 0.5f;

    /// <summary>What is left of a blow in whoever stands firm.</summary>
    private const float Jolt = 0.25f;

    /// <summary>How much it still reaches for the hero while another's blow comes first.</summary>
    private const float Patience = 0.2f;

    /// <summary>How brightly the edges of a body light up where it is struck.</summary>
    private const float Glow = 0.7f;

    private BaseCharacterController character = null!;
    private Creature body = null!;
    private float sinceBlow = Long, force, push, caught, ahead, aside, eagerness, patience, untilDrip;
    private readonly SmallSteps steps = new();

    public Pose reeling = new(), hurt = new(), hunting = new(), waiting = new();

    /// <summary>How far a heavy blow drives it back. It steps up again at once, so it stays the hero's nearest target.</summary>
    public float knockBack = 0.3f;

    private const float SecondsToAStain = 1.2f;
    private double stained = double.NegativeInfinity;

    /// <summary>What flies and drips from it.</summary>
    public ParticleStyle sheds = ParticleStyle.Blood;

    public bool isOnFours;

    /// <summary>0 while it has half of its health or more, and 1 when it has none.</summary>
    private float Wounds => Math.Clamp(1 - character.Health / (HurtBelow * character.StartHealth), 0, 1);

    /// <summary>Whether the enemy stands by the hero until another's blow has landed.</summary>
    public bool IsWaiting { get; private set; }

    /// <summary>It was struck while it was raising a blow of its own: that comes all the same, and so it is only jolted, never thrown.</summary>
    public bool StandsFirm { get; set; }

    /// <param name="way">In which the blow went.</param>
    public void Struck(int damage, DamageType kind, Vector3 way)
    {
        force = Math.Clamp(3f * damage / character.StartHealth, kind == DamageType.Shoot ? Graze : Scratch, 1) / MathF.Max(1, body.Model?.Size ?? 1);
        StandsFirm = character.Health > 0 && character.animator.StateTag is "WindUp" or "Slam" or "Special";
        sinceBlow = 0;
        push = 1;
        (ahead, aside) = way == default ? (-1, 0) : (Vector3.Dot(way, Object.Forward), Vector3.Dot(way, Object.Right));
        body.Flash = Glow;
        ParticleQueue.Emit(sheds, Vector3.Lerp(body.Joint(Bone.Chest), body.Joint(Bone.Neck), 0.6f), (int)(13 * force), way * 2.2f);
        if (sheds != ParticleStyle.Blood || GameTime.Now - stained < SecondsToAStain) return; // a quick gun would lay a carpet
        stained = GameTime.Now;
        ParticleQueue.Emit(ParticleStyle.Stain, Position + way * 0.6f);
        ParticleQueue.Emit(ParticleStyle.Specks, Position + way * 1.1f, 4);
    }

    /// <summary>The weapon stands still in it for so long, and so does it, bent over by the blow.</summary>
    /// <param name="swing">In which the weapon went: some of that way the body goes too.</param>
    public void Catch(float seconds, Vector3 swing)
    {
        caught = seconds;
        force *= Lightest + Heft * seconds;
        push = Math.Clamp(force * Pushes, PushesLeast, PushesMost);
        aside += Across * Vector3.Dot(swing, Object.Right);
        float far = MathF.Max(1, MathF.Sqrt(ahead * ahead + aside * aside));
        (ahead, aside) = (ahead / far, aside / far);
        sinceBlow = Worst * float.Lerp(Briefly, Long, force);
    }

    protected override void Created()
    {
        character = Object.Need<BaseCharacterController>();
        body = Object.Need<Creature>();
        body.Manner += Show;
    }

    protected override void Frame()
    {
        if (character.IsDead)
        {
            Enabled = false;
            return;
        }
        bool isEager = character.MovementController.IsOnHunt && character.animator.StateTag is "Idle" or "Poised" or "";
        IsWaiting = isEager && character.animator.StateTag == "Poised";
        float wanted = isEager ? 1 : 0;
        if (IsWaiting) wanted = Patience;
        eagerness = Math.Clamp(wanted, eagerness - 8 * GameTime.Delta, eagerness + 5 * GameTime.Delta);
        patience = Math.Clamp(IsWaiting ? 1 : 0, patience - 8 * GameTime.Delta, patience + 4 * GameTime.Delta);
        steps.Follow(Position, Object.Yaw, character.animator.StateTag is "Idle" or "Poised", GameTime.Delta);
        if (caught > 0) caught -= GameTime.Delta;
        else if (sinceBlow < Long) sinceBlow += GameTime.Delta;
        if (Wounds > 0 && (untilDrip -= GameTime.Delta) < 0) Drip();
    }

    private void Drip()
    {
        untilDrip = DripSeconds;
        if (body.Enabled) ParticleQueue.Emit(sheds, Position + Vector3.UnitY * body.Model!.Skeleton.Joints[(int)Bone.Chest].Y, 3, -Vector3.UnitY);
    }

    private void Show(Pose pose)
    {
        if (eagerness > 0) pose.Add(hunting, eagerness);
        if (patience > 0) pose.Add(waiting, patience);
        steps.Show(pose, isOnFours);
        if (Wounds > 0) pose.Add(hurt, 0.5f + Wounds / 2);

        float moment = sinceBlow / float.Lerp(Briefly, Long, force);
        if (moment >= 1) return;
        float thrown = force * Thrown(moment) * (StandsFirm ? Jolt : 1);
        Throw(pose, reeling, ahead, aside, thrown);
        float stepped = MathF.Min(1, sinceBlow / StepSeconds); // none yet for whoever falls at once: with his feet apart he would come to rest half upright
        Shift(pose, ahead, aside * stepped, knockBack * push * thrown);
        if (caught > 0) pose.Ahead += Tremble * MathF.Sin(caught * Trembles);
    }

    /// <summary>How far a blow has thrown a body at a moment from 0 to 1: at once, held there, and slowly upright again.</summary>
    public static float Thrown(float moment)
    {
        float upright = Math.Clamp((moment - Recovers) / (1 - Recovers), 0, 1);
        return MathF.Min(moment * 5 + 0.6f, 1 - upright * upright * (3 - 2 * upright));
    }

    /// <param name="reeling">How it bends over backwards.</param>
    /// <param name="ahead">How far the blow went the way it looks, and <paramref name="aside"/> to its right.</param>
    public static void Throw(Pose pose, Pose reeling, float ahead, float aside, float thrown)
    {
        pose.Add(reeling, -ahead * thrown);
        pose[Bone.Chest] += new Bend(0, -aside * Lean, aside * Turn) * thrown;
        pose[Bone.Head] += new Bend(0, -aside * Lean, 0) * (thrown * 0.6f);
    }

    /// <summary>Half a step on the way of the blow. To a side the feet go apart, and the knee gives on which the weight comes down.</summary>
    public static void Shift(Pose pose, float ahead, float aside, float far)
    {
        pose.Ahead += ahead * far;
        pose.Aside += aside * far;
        float apart = MathF.Abs(aside) * far * Straddle;
        pose[Bone.LegL] += new Bend(0, apart);
        pose[Bone.LegR] += new Bend(0, apart);
        var bent = aside > 0 ? Bone.KneeR : Bone.KneeL;
        pose[bent] += new Bend(apart);
    }
}
