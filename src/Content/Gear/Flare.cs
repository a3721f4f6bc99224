/*
 * Carries a light in a straight line to a point fixed at the shot, then lets it burn there, on the
 * chest of the creature it hit, or on the ground. Fire makes the object and hands it its end,
 * ground and victim, and Created hangs the light on it. Frame then calls Fly until hasArrived is
 * set, and Burn in the frames after that. Burn follows the victim while there is one, otherwise
 * calls Drop until the flare lies, and destroys the object at the end.
 */
namespace Tavrel.Content.Gear;

/// <summary>
/// What a flare gun fires: a red light that flies, and burns out in the clothes of whoever it has killed, or on the ground. Whoever lives on shakes it off,
/// since it does no more harm. It changes no outcome.
/// </summary>
internal sealed class Flare : Component
{
    /// <summary>Metres a second, so fast that the wound seems to come from it; and how it falls when nobody stops it.</summary>
    private const float Speed = 55, Gravity = 14;

    /// <summary>
    /// Seconds from arrival to the end, seconds of fading at the end of those, metres between puffs
    /// of the wake, metres it rests above the ground, and seconds until a living victim is rid of
    /// it.
    /// </summary>
    private const float Burns = 3.4f, DiesDown = 1.2f, WakeStep = 0.35f, OverGround = 0.12f, ShakenOffAfter = 0.3f;

    private static readonly ParticleStyle
        core = new(Paints.Paper * 2, Paints.Red * 1.7f, 0.2f, 0.1f, 0.1f) { Soft = 0.5f, Spread = 0, Glows = true },
        glow = new(Paints.Red * 1.5f, Paints.Red, 0.75f, 0.6f, 0.12f) { Alpha = 0.3f, Soft = 1, Spread = 0, Glows = true },
        flames = new(Paints.Paper * 1.5f, Paints.Red * 1.2f, 0.27f, 0.05f, 0.45f)
            { Shape = ParticleShape.Flame, Rise = 1.7f, Spread = 0.3f, Glows = true },
        sparks = new(Paints.Paper * 1.5f, Paints.Red * 1.5f, 0.03f, 0.012f, 0.5f) { Rise = 1.6f, Spread = 2.6f, Fall = 7, Streak = 0.035f, Glows = true },
        smoke = new(Paints.Pink, Paints.Linen, 0.09f, 0.32f, 1.1f) { Shape = ParticleShape.Puff, Rise = 0.8f, Spread = 0.15f },
        wake = smoke with { SizeFrom = 0.06f, SizeTo = 0.24f, Rise = 0.25f },
        burn = ParticleStyle.Stain with { From = Paints.Charcoal, To = Paints.Charcoal, Film = Paints.Charcoal * 0.5f, SizeFrom = 0.22f, SizeTo = 0.3f };

    private PointLight light = null!;
    private Vector3 end;
    /// <summary>
    /// Age counts from the arrival, not from the shot, because only Burn adds to it; fall is the
    /// speed downwards, which Drop builds up.
    /// </summary>
    private float ground, age, fall, untilSmoke;
    private bool hasArrived, lies;
    private Creature? victim;

    /// <param name="ground">The height at which it comes to lie.</param>
    public static void Fire(Vector3 from, Vector3 to, float ground, SceneObject? target) =>
        new SceneObject("Flare") { Position = from }.Add<Flare>(flare => (flare.end, flare.ground, flare.victim) = (to, ground, target?.GetInChildren<Creature>()));

    protected override void Created() => light = Object.Add<PointLight>(lamp =>
    {
        lamp.Light = new(9, 2, 1.2f);
        lamp.Reach = 6.5f;
        lamp.Flicker = 0.35f;
        lamp.ByDay = 0.4f;
    });

    protected override void Frame()
    {
        if (hasArrived) Burn();
        else Fly(Speed * GameTime.Delta);
        ParticleQueue.Emit(core, Position);
        ParticleQueue.Emit(glow, Position);
    }

    private void Fly(float step)
    {
        var way = end - Position;
        float length = way.Length();
        // The last step ends on the point itself, so a long frame can't carry the flare past it.
        hasArrived = length <= step;
        if (length > 0) way /= length;
        // A step at 60 frames a second is about 0.92 m, so puffs are laid along it, at 0, 0.35 and
        // 0.7 m, to leave no gaps.
        for (float at = 0; at < MathF.Min(step, length); at += WakeStep) ParticleQueue.Emit(wake, Position + way * at);
        Position = hasArrived ? end : Position + way * step;
        if (hasArrived) ParticleQueue.Emit(sparks, Position, 24, way * -1.5f);
    }

    private void Burn()
    {
        age += GameTime.Delta;
        bool isOut = victim.OrNone() is { Object.Tag: FromBelowAttack.Below };
        if (isOut) Scorched.PutOut(victim!.Object);
        if (age > Burns || isOut)
        {
            Object.Destroy();
            return;
        }
        // Clearing the victim lets the flare drop from where the chest was, in this same frame.
        if (age > ShakenOffAfter && victim.OrNone()?.Object.Get<BaseCharacterController>() is { IsDead: false })
        {
            Scorched.PutOut(victim!.Object);
            victim = null;
        }
        if (victim.OrNone() is { } body) Position = body.Joint(Bone.Chest);
        else if (!lies) Drop();
        // Stays 1 for the first 2.2 s, then falls evenly: at 2.8 s it is 0.6 / 1.2 = 0.5.
        float left = MathF.Min(1, (Burns - age) / DiesDown);
        light.Intensity = left;
        if ((untilSmoke -= GameTime.Delta) > 0) return;
        untilSmoke = 0.07f;
        ParticleQueue.Emit(flames, Position, 2);
        ParticleQueue.Emit(sparks, Position, left < 1 ? 1 : 2);
        ParticleQueue.Emit(smoke, Position + Vector3.UnitY * 0.2f);
        if (victim.OrNone() is { } burning) Scorched.Touch(burning.Object);
    }

    private void Drop()
    {
        fall += Gravity * GameTime.Delta;
        float height = Position.Y - fall * GameTime.Delta;
        // Once this is true Drop isn't called again, so the burn mark is left only once.
        lies = height <= ground + OverGround;
        Position = Position with { Y = MathF.Max(height, ground + OverGround) };
        if (lies) ParticleQueue.Emit(burn, Position with { Y = ground });
    }
}
