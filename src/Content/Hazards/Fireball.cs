using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Hazards;

/// <summary>
/// What is seen of a blast, as solid as all else in this world: a flash, billows that roll upwards and burn down from white to soot, a ring
/// of dust along the ground, the wreck that jumps and lands, and the fire that stays in it for a while.
/// </summary>
internal sealed class Fireball : Component
{
    private const int Billows = 15;
    private const float Lasts = 1.5f, LightLasts = 0.5f, Jump = 0.5f, JumpHeight = 0.9f;

    /// <summary>What a billow looks like at that share of its life; in between the colours melt into each other.</summary>
    private static readonly (float Share, Vector3 Colour)[] burning =
    [
        (0, LampLight * 1.4f), (0.05f, LampLight), (0.14f, Flame * 1.1f), (0.4f, Ember), (0.72f, Ember * new Vector3(0.5f, 0.35f, 0.35f)), (1, Charcoal * 0.7f),
    ];

    /// <summary>From this share of its life on a billow gives no light of its own.</summary>
    private const float Out = 0.8f;

    /// <summary>The hollows between its bulges are darker, or a fire from above would be a flat spot.</summary>
    private static readonly Model fiery = new(() => Billow(glow: 0.85f)), sooty = new(() => Billow(glow: 0));

    private static readonly ParticleStyle
        dust = ParticleStyle.Dust with { SizeFrom = 0.35f, SizeTo = 0.95f, Life = 1.1f, Spread = 0.35f, Alpha = 0.7f },
        shock = new(Paper, Paper, 0.6f, 5, 0.32f) { Alpha = 0.5f, Spread = 0, Flat = 1, Ring = 0.14f },
        brands = ParticleStyle.Fire with { SizeFrom = 0.11f, SizeTo = 0.05f, Life = 1.5f, Rise = 7, Fall = 9, Spread = 5, Streak = 0.03f },
        fire = ParticleStyle.Fire with { From = Flame * 1.25f, SizeFrom = 0.42f, SizeTo = 0.08f, Life = 0.9f, Rise = 2 },
        smoke = ParticleStyle.Smoke with { From = Charcoal, To = Stone, SizeFrom = 0.35f, SizeTo = 1, Alpha = 0.5f, Life = 3, Rise = 1.5f };

    private readonly List<Prop> parts = [];
    private PointLight light = null!;
    private float age, ground, untilTouch;

    /// <summary>What is left: it is thrown up, and burns on. Without it nothing stays.</summary>
    public SceneObject? Wreck { get; set; }

    /// <summary>Seconds until the fire in the wreck is out.</summary>
    public float Burning { get; set; } = 9;

    /// <summary>Against the blast of a car.</summary>
    private float Size => Object.LocalScale.X;
    private float End => Wreck != null ? Burning : Lasts;

    private static MeshKit Billow(float glow)
    {
        var kit = new MeshKit(60);
        foreach (var (a, b, c) in Ball.Faces(1))
        {
            Vector3 p = Bulged(a), q = Bulged(b), r = Bulged(c), middle = (p + q + r) / 3;
            float tone = 0.35f + 1.2f * middle.Length() + 0.14f * Vector3.Normalize(middle).Y;
            kit.Shine(new Vector3(tone, tone * tone, tone * tone), glow).Face(p, q, r);
        }
        return kit;

        static Vector3 Bulged(Vector3 unit) => unit * (0.5f + 0.06f * MathF.Sin(unit.X * 7 + unit.Y * 5) + 0.06f * MathF.Sin(unit.Z * 8 - unit.Y * 4));
    }

    protected override void Created()
    {
        for (int i = 0; i < Billows; i++)
            parts.Add(new SceneObject("Billow", Object) { Layer = PhysicsQuery.HiddenLayer, LocalAngles = new(0, i * 77, 0) }
                .Add<Prop>(part => part.CastsShadow = false));
        light = new SceneObject("Light", Object) { LocalPosition = new(0, 1.6f, 0) }.Add<PointLight>(lamp => { lamp.Light = new(8, 3.6f, 1.1f); lamp.ByDay = 1; });
        if (Wreck == null) return;
        Burns(fire, height: 0.9f, rate: 46, new(1.2f, 0.3f, 2.6f));
        Burns(smoke, height: 2.2f, rate: 4, new(0.6f, 0.3f, 1));
    }

    private void Burns(ParticleStyle kind, float height, float rate, Vector3 extent) =>
        new SceneObject("Afterwards", Object) { LocalPosition = new(0, height, 0) }.Add<ParticleEmitter>(source =>
            (source.Kind, source.Rate, source.SpawnExtent, source.Loops, source.Seconds) = (kind, rate, extent, false, Burning));

    protected override void SwitchedOn()
    {
        age = 0;
        ground = Wreck?.LocalPosition.Y ?? 0;
        light.Object.SetActive(true);
        Show();
        ParticleQueue.Emit(shock with { SizeTo = shock.SizeTo * Size }, Position + Vector3.UnitY * 0.03f);
        ParticleQueue.Emit(brands, Position + Vector3.UnitY * Size, (int)(30 * Size));
        for (int i = 0; i < 30; i++)
        {
            var way = Vector3.Transform(Vector3.UnitZ, Euler.Of(i * 12));
            ParticleQueue.Emit(dust, Position + way * (1.3f * Size) + Vector3.UnitY * 0.2f, 1, way * ((i % 2 == 0 ? 4.6f : 3) * Size));
        }
    }

    protected override void SwitchedOff() => Land();

    protected override void Frame()
    {
        if (age > End) return;
        age += GameTime.Delta;
        Show();
        if ((untilTouch -= GameTime.Delta) < 0) TouchWhoIsNear();
    }

    /// <summary>The blast reaches farther than the fire that stays.</summary>
    private void TouchWhoIsNear()
    {
        untilTouch = 0.25f;
        float reach = (age < LightLasts ? 3.4f : 1.7f) * Size;
        if (age > Lasts && Wreck == null || LocationSettings.Instance?.EnemyBaseControllers is not { } hostile) return;
        foreach (var one in hostile)
            if (one != null && Vector3.DistanceSquared(one.Position, Position) < reach * reach) Scorched.Touch(one.Object);
    }

    private void Show()
    {
        for (int i = 0; i < parts.Count; i++) Show(parts[i], i);
        float flicker = 0.8f + 0.2f * MathF.Sin(age * 17) * MathF.Sin(age * 7.3f);
        (light.Reach, light.Intensity) = age < LightLasts ? (12 * Size, 1.2f) : (6 * Size, 0.7f * flicker * Math.Clamp((End - age) / 2, 0, 1));
        if (age > End) light.Object.SetActive(false);
        if (age >= Jump) Land();
        else Lift(4 * JumpHeight * age / Jump * (1 - age / Jump));
    }

    /// <summary>The first is the core; the others burst out of it, the higher ones later.</summary>
    private void Show(Prop part, int number)
    {
        float share = number / (float)(Billows - 1), late = number == 0 ? 0 : share * 0.16f, lasts = (Lasts - 0.16f) * (0.72f + number * 5 % 7 / 25f);
        float life = (age - late) / lasts;
        part.Object.SetActive(life is >= 0 and < 1);
        if (!part.Object.IsActiveSelf) return;
        part.Model = life < Out ? fiery : sooty;
        part.Paint = ColourAt(MathF.Min(life + number % 4 * 0.07f, 1)); // some burn down sooner, or all would be one pale lump

        float burst = 1 - MathF.Pow(1 - MathF.Min(life * 2.6f, 1), 3), shrinks = MathF.Min(1, (1 - life) * 2);
        var (side, ahead) = MathF.SinCos(number * 2.4f);
        float outward = number == 0 ? 0 : 1.75f * MathF.Sqrt(1 - share * share * 0.8f), size = number == 0 ? 3 : 1.5f + number * 3 % 5 * 0.22f;
        part.Object.LocalPosition = new Vector3(side * outward, 0.7f + share * 2.1f, ahead * outward) * burst + Vector3.UnitY * (0.5f + life * (0.5f + share * 1.5f));
        part.Object.LocalScale = new(size * (0.35f + 0.65f * burst) * shrinks);
    }

    private static Vector3 ColourAt(float share)
    {
        int next = 1;
        while (burning[next].Share < share) next++;
        var (from, to) = (burning[next - 1], burning[next]);
        return Vector3.Lerp(from.Colour, to.Colour, (share - from.Share) / (to.Share - from.Share));
    }

    private void Land() => Lift(0);

    private void Lift(float height)
    {
        if (Wreck is { } wreck) wreck.LocalPosition = wreck.LocalPosition with { Y = ground + height };
    }
}
