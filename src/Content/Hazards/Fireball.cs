using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Hazards;

/// <summary>
/// What is seen of a blast: a white flash, lumps of fire that burst out, burn hollow and light all round them until then, their smoke, a ring of dust along
/// the ground, a gust in the grass, a column that drifts off, pieces that fly and stay where they fall, the wreck that jumps and lands, and the fire in it, which
/// dies down and leaves it smouldering.
/// </summary>
internal sealed class Fireball : Component
{
    /// <summary>Of the ground on which a blast of size 1 hurts. One of a smaller circle is scaled to it.</summary>
    public const float Radius = 3.8f;

    private const float PuffsASecond = 13;
    private const float Lasts = 1.5f, LightLasts = 0.9f, Jump = 0.5f, JumpHeight = 0.9f;

    /// <summary>Metres that its light reaches, and how far while it flashes: seconds for which it is white, and so much brighter.</summary>
    private const float Lights = 12, Nearer = 8, Flashes = 0.1f, Dazzles = 1.5f;

    /// <summary>That lie about where it was, and within how many metres.</summary>
    private const int Embers = 16;
    private const float Strewn = 7;

    /// <summary>That leap out of the lumps and make one fire of them.</summary>
    private const int Tongues = 22;

    /// <summary>How many lumps of fire there are round its core, and how fast they burst out.</summary>
    private const int Lumps = 10;
    private const float Bursts = 21;

    /// <summary>Every other one is of such a part of the size, and the core of such a one: it has a ragged edge.</summary>
    private const float Smaller = 0.7f, Core = 1.1f;

    /// <summary>Metres by which the light leaps about.</summary>
    private const float Sways = 0.35f;

    /// <summary>Seconds for which it gives smoke, thick at first since single billows would look like boulders; and for which it smoulders after that.</summary>
    private const float Smokes = 5, SmokesThickly = 2.6f, Smoulders = 40;

    private const float DustAfter = 0.1f, SmokeAfter = 0.3f;

    /// <summary>The share of a wreck's height at which it burns.</summary>
    private const float BurnsOn = 0.75f;

    /// <summary>Seconds for which it hurls bodies, from how near, and how fast.</summary>
    private const float Throws = 0.3f, ThrowsWithin = 7, ThrowsAway = 6.5f, ThrowsUp = 5;

    /// <summary>From how near the hero staggers.</summary>
    private const float Staggers = 5;

    /// <summary>What flies, and how fast it falls.</summary>
    private const int Pieces = 6;
    private const float Gravity = 15;

    private static readonly Model plate = new(() => new MeshKit().Add(new MeshKit().Paint(Charcoal)
            .Slab(0.05f, new(-0.3f, -0.2f), new(0.1f, -0.26f), new(0.34f, -0.05f), new(0.12f, 0.2f), new(-0.24f, 0.16f)), default, new(90, 0, 0)));

    private static readonly ParticleStyle
        dust = ParticleStyle.Dust with { Alpha = 0.6f, SizeFrom = 0.35f, SizeTo = 1.25f, Life = 1.3f, Spread = 0.9f },
        fire = new(default, default, 0.45f, 0.78f, 0.7f) { Shape = ParticleShape.Blaze, Drag = 11, Fall = -14, Spread = 0.3f, Burns = 0.44f },
        tongues = ParticleStyle.Fire with { SizeFrom = 0.62f, SizeTo = 0.16f, Life = 0.55f, Rise = 3.2f, Spread = 2.5f, Drag = 3 },
        reek = new(Charcoal, StoneDark, 0.6f, 1.2f, 1.8f) { Shape = ParticleShape.Puff, Rise = 1.4f, Spread = 1.6f, Drag = 1 },
        glare = new(Vector3.One, LampLight, 4.2f, 5, 0.09f) { Soft = 1, Spread = 0, Glows = true },
        shock = new(Vector3.One, Paper, 0.8f, 6, 0.42f) { Alpha = 0.75f, Spread = 0, Flat = 1, Ring = 0.13f, Glows = true },
        trail = ParticleStyle.Smoke with { From = Charcoal, To = Stone, SizeFrom = 0.1f, SizeTo = 0.3f, Life = 0.9f, Rise = 0.2f },
        brands = ParticleStyle.Fire with { SizeFrom = 0.11f, SizeTo = 0.05f, Life = 1.5f, Rise = 7, Fall = 9, Spread = 5, Streak = 0.03f },
        scorch = ParticleStyle.Stain with { From = Charcoal * 0.6f, To = Charcoal * 0.6f, SizeFrom = 1.9f, SizeTo = 2, Alpha = 0.6f, Life = 60, Spread = 0, Soaks = false },
        embers = new(Ember * 1.3f, Rgb(0xB02410), 0.12f, 0.05f, 3) { Flat = 1.2f, Ragged = 0.5f, Spread = 0, Glows = true },
        smoke = new(Charcoal * 0.8f, StoneDark * 1.1f, 0.3f, 0.85f, 3) { Shape = ParticleShape.Puff, Rise = 2.2f, Spread = 0.35f },
        wisps = ParticleStyle.Smoke with { From = StoneDark, SizeFrom = 0.15f, SizeTo = 0.45f, Rise = 1 },
        cinders = ParticleStyle.Spark with { Rise = 0.9f, Spread = 0.4f };

    /// <summary>A fire is broad and bright at its foot, and a few long tongues leap out of its middle: what burns, how many a second, and within what.</summary>
    private static readonly (ParticleStyle Kind, float Rate, float Height, Vector3 Within)[] inTheWreck =
    [
        (ParticleStyle.Fire with { From = Flame, To = Ember, SizeFrom = 0.38f, SizeTo = 0.2f, Life = 0.45f, Rise = 0.5f }, 34, 0, new(1.2f, 0.1f, 2.8f)),
        (ParticleStyle.Fire with { SizeFrom = 0.4f, SizeTo = 0.1f, Life = 0.75f, Rise = 1.7f }, 22, 0.1f, new(0.9f, 0.1f, 2)),
        (ParticleStyle.Fire with { SizeFrom = 0.3f, SizeTo = 0.05f, Life = 0.95f, Rise = 3.1f, Streak = 0.1f }, 8, 0.2f, new(0.4f, 0.1f, 1)),
    ];

    private static readonly Vector3 white = new(8, 7.8f, 7.2f), orange = new(8, 2.3f, 0.4f);

    /// <summary>The wind, which carries smoke off.</summary>
    private static readonly Vector3 drift = new(0.65f, 0, 0.4f);

    private readonly List<SceneObject> pieces = [];
    private readonly List<ParticleEmitter> flames = [];
    private readonly List<Ragdoll> falling = [];
    private readonly HashSet<Ragdoll> thrown = [];
    private ParticleEmitter? puffs;
    private PointLight light = null!;
    private float age, ground, untilTouch, untilTrail;
    private bool hasRaisedDust, hasSmoked;

    /// <summary>What is left: it is thrown up.</summary>
    public SceneObject? Wreck { get; set; }

    /// <summary>Seconds until the fire is out that it leaves. Without one nothing stays.</summary>
    public float Burning { get; set; }

    /// <summary>What it throws about.</summary>
    public Model Piece { get; set; } = plate;

    /// <summary>Against the blast of a car.</summary>
    private float Size => Object.LocalScale.X;

    /// <summary>The same for its fire and light: that of a small one is still larger than whoever stands in it.</summary>
    private float Fire => MathF.Sqrt(Size);
    private float End => MathF.Max(Lasts, Burning);

    protected override void Created()
    {
        light = new SceneObject("Light", Object) { LocalPosition = new(0, 1.6f, 0) }.Add<PointLight>(lamp => lamp.ByDay = 0.65f);
        Object.Add<Gust>();
        if (Burning == 0) return;
        for (int i = 0; i < Pieces; i++)
        {
            var piece = new SceneObject("Piece", Object) { Layer = PhysicsQuery.HiddenLayer, LocalScale = new(0.75f + i % 3 * 0.25f) };
            piece.Add<Prop>(part => part.Model = Piece);
            pieces.Add(piece);
        }
        float top = (Wreck?.Get<Prop>()?.Model?.Mesh.High.Y ?? 0) * BurnsOn;
        foreach (var (kind, rate, height, within) in inTheWreck) flames.Add(Gives(kind, top + height, rate, within, Burning));
        puffs = Gives(smoke, height: 1.3f, PuffsASecond, new(0.8f, 0.3f, 1.4f), Smokes + Smoulders);
        Gives(cinders, height: 0.6f, rate: 6, new(1.4f, 0.3f, 2.4f), Smokes + Smoulders);
        Gives(embers, height: 0.08f, rate: 7, new(3.4f, 0, 3.4f), Smokes + Smoulders);
    }

    private ParticleEmitter Gives(ParticleStyle kind, float height, float rate, Vector3 extent, float seconds) =>
        new SceneObject("Afterwards", Object) { LocalPosition = new(0, height, 0) }.Add<ParticleEmitter>(source =>
        {
            (source.Kind, source.Rate, source.SpawnExtent, source.Loops, source.Seconds) = (kind, rate, extent, false, seconds);
            if (!kind.Glows) source.Push = Vector3.Transform(drift, Quaternion.Inverse(Object.Rotation));
        });

    protected override void SwitchedOn()
    {
        age = 0;
        ground = Wreck?.LocalPosition.Y ?? 0;
        light.Object.SetActive(true);
        Show();
        var towardsEye = Camera.Main is { } camera ? -camera.Object.Forward : Vector3.UnitY;
        var clearOfTheGround = Position + towardsEye * (5 * Size);
        ParticleQueue.Emit(Sized(glare), clearOfTheGround);
        Burst();
        ParticleQueue.Emit(shock with { SizeTo = shock.SizeTo * Size }, Position + Vector3.UnitY * 0.03f);
        ParticleQueue.Emit(Sized(brands) with { Rise = brands.Rise * Size, Spread = brands.Spread * Size }, Position + Vector3.UnitY * Size, (int)(30 * Size));
        ParticleQueue.Emit(embers with { Life = 6, Spread = Strewn * Size }, Position + Vector3.UnitY * 0.05f, Embers);
        if (Burning == 0) ParticleQueue.Emit(Sized(scorch), Position + Vector3.UnitY * 0.02f); // what burns on leaves a mark of its own
        hasRaisedDust = hasSmoked = false;
        thrown.Clear();
        if (PlayerMainCharacterController.Instance is { IsDead: false } hero && Vector3.Distance(hero.Position, Position) < Staggers * Size)
            hero.Object.Get<WoundEffects>()?.FeelBlast(Position);
    }

    protected override void SwitchedOff() => Land();

    protected override void Frame()
    {
        if (age > MathF.Max(End, Smokes)) return;
        age += GameTime.Delta;
        Show();
        if (!hasRaisedDust && age > DustAfter) RaiseDust();
        if (!hasSmoked && age > SmokeAfter)
        {
            hasSmoked = true;
            ParticleQueue.Emit(OfFire(reek), Position + Vector3.UnitY * (1.6f * Fire), 7);
        }
        if (age < Throws) ThrowTheDead();
        if (Burning > 0) DieDown();
        if ((untilTouch -= GameTime.Delta) < 0) TouchWhoIsNear();
    }

    /// <summary>It runs ahead of the fire, and would hide it if it came at once.</summary>
    private void RaiseDust()
    {
        hasRaisedDust = true;
        foreach (float speed in (ReadOnlySpan<float>)[6, 9]) ParticleQueue.EmitRing(Sized(dust), Position + Vector3.UnitY * 0.2f, 1.9f * Size, 14, speed * Size);
    }

    /// <summary>Whoever falls in the blast is hurled away from its middle, the nearer the farther. One who bursts himself stays where he is searched.</summary>
    private void ThrowTheDead()
    {
        var hero = PlayerMainCharacterController.Instance?.Object.GetInChildren<Ragdoll>();
        World.FindAll(falling);
        foreach (var body in falling)
        {
            var away = (body.Middle - Position) with { Y = 0 };
            float share = 1 - away.Length() / (ThrowsWithin * Size);
            if (body.IsFrozen || share <= 0 || body == hero || body.Object.IsWithin(Object.Parent!) || !thrown.Add(body)) continue;
            var speed = (Vector3.Normalize(away + Vector3.UnitX * 0.01f) * ThrowsAway + Vector3.UnitY * ThrowsUp) * ((0.5f + share / 2) * Size);
            body.Throw(speed);
        }
    }

    private void DieDown()
    {
        foreach (var (i, one) in flames.Index())
            (one.Rate, one.SpawnExtent) = (inTheWreck[i].Rate * Left(Burning), inTheWreck[i].Within * Left(Burning)); // it draws in, or single flames would stand about
        puffs!.Kind = age < SmokesThickly ? smoke : wisps;
        puffs.Rate = PuffsASecond * Left(Smokes);

        float Left(float end) => Math.Clamp((end - age) / (end * 0.7f), 0.15f, 1);
    }

    /// <summary>The blast reaches farther than the fire that stays.</summary>
    private void TouchWhoIsNear()
    {
        untilTouch = 0.25f;
        float reach = (age < LightLasts ? 3.4f : 1.7f) * Size;
        if (age > End || LocationSettings.Instance?.EnemyBaseControllers is not { } hostile) return;
        foreach (var one in hostile)
            if (one != null && Vector3.DistanceSquared(one.Position, Position) < reach * reach) Scorched.Touch(one.Object);
    }

    private void Show()
    {
        if (pieces.Count > 0) Throw();
        float flicker = 0.8f + 0.2f * MathF.Sin(age * 17) * MathF.Sin(age * 7.3f);
        (light.Reach, light.Intensity) = age < LightLasts ? (Lights * Fire, 1 - 0.75f * age) : (6 * Size, 0.7f * flicker * Math.Clamp((End - age) / 2, 0, 1));
        float flash = MathF.Max(0, 1 - age / Flashes);
        light.Light = Vector3.Lerp(orange, white, flash);
        light.Intensity *= float.Lerp(1, Dazzles, flash);
        light.Reach = float.Lerp(light.Reach, Nearer * Size, flash);
        var (aside, ahead) = MathF.SinCos(age * 5.3f);
        light.Object.LocalPosition = new(aside * Sways, 1.6f + Sways * MathF.Sin(age * 11), ahead * MathF.Sin(age * 3.1f) * Sways); // shadows and light dance
        if (age > End) light.Object.SetActive(false);
        if (age >= Jump) Land();
        else Lift(4 * JumpHeight * age / Jump * (1 - age / Jump));
    }

    /// <summary>To all sides and upwards, round a core that burns longest.</summary>
    private void Burst()
    {
        var middle = Position + Vector3.UnitY * (0.7f * Fire);
        ParticleQueue.Emit(OfFire(fire, Core) with { Burns = fire.Burns * 1.2f }, middle, 1, Vector3.UnitY * (Bursts / 2 * Fire));
        for (int i = 0; i < Lumps; i++)
        {
            float up = i / (Lumps - 1f), aside = MathF.Sqrt(1 - up * up);
            var (side, ahead) = MathF.SinCos(i * 2.4f);
            var way = new Vector3(side * aside, up, ahead * aside);
            ParticleQueue.Emit(OfFire(fire, i % 2 == 0 ? 1 : Smaller), middle + way * (0.4f * Fire), 1, way * (Bursts * Fire));
        }
        ParticleQueue.Emit(OfFire(tongues), Position + Vector3.UnitY * (0.3f * Fire), Tongues);
    }

    private ParticleStyle OfFire(ParticleStyle kind, float share = 1) => Sized(kind, Fire * share);
    private ParticleStyle Sized(ParticleStyle kind) => Sized(kind, Size);
    private static ParticleStyle Sized(ParticleStyle kind, float size) => kind with { SizeFrom = kind.SizeFrom * size, SizeTo = kind.SizeTo * size };

    /// <summary>They fly in all directions, each at its own speed, trail smoke and stay where they fall.</summary>
    private void Throw()
    {
        bool trails = (untilTrail -= GameTime.Delta) < 0;
        if (trails) untilTrail = 0.06f;
        for (int i = 0; i < pieces.Count; i++)
        {
            float up = 6.4f + i * 5 % 7 * 0.45f, flight = 2 * up / Gravity, time = MathF.Min(age, flight), spin = time * (260 + i * 70);
            var way = Vector3.Transform(Vector3.UnitZ, Euler.Of(25 + i * 360f / Pieces + i * i * 7 % 30)) * (2.9f + i * 3 % 5 * 0.3f);
            pieces[i].LocalPosition = way * time + Vector3.UnitY * MathF.Max(0.04f, up * time - Gravity / 2 * time * time);
            pieces[i].LocalAngles = age < flight ? new(spin, i * 50, spin * 0.6f) : new(0, i * 50 + spin, 4);
            if (trails && age < flight) ParticleQueue.Emit(trail, pieces[i].Position);
        }
    }

    private void Land() => Lift(0);

    private void Lift(float height)
    {
        if (Wreck is { } wreck) wreck.LocalPosition = wreck.LocalPosition with { Y = ground + height };
    }
}
