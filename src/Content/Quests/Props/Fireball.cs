using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Quests;

/// <summary>
/// What is seen of a blast in its first half second, as solid as all else in this world: balls of fire that burst outwards and burn down
/// from white to charcoal, the light that they throw, a wall of dust along the ground, and the wreck that jumps and lands.
/// </summary>
internal sealed class Fireball : Component
{
    private const float Burst = 0.08f, LightLasts = 0.35f, Lasts = 0.55f, Jump = 0.5f, JumpHeight = 0.9f;

    private const int FirstOfSmoke = 3;

    private static readonly Vector3[] colours = [LampLight * 1.5f, Flame, Ember * 0.7f, Ember * new Vector3(0.4f, 0.25f, 0.25f), Charcoal * 0.6f];

    /// <summary>The fire shines, with facets that can still be told apart. What has burnt down is a cloud in the light of the place.</summary>
    private static readonly Model
        ball = new(() => new MeshKit(60).Shine(Vector3.One, 0.65f).Blob(default, Vector3.One, 0.22f)),
        cloud = new(() => new MeshKit(60).Paint(Vector3.One, 0.08f).Blob(default, Vector3.One, 0.22f));

    private static readonly ParticleStyle
        dust = ParticleStyle.Dust with { SizeFrom = 0.35f, SizeTo = 0.85f, Life = 1, Spread = 0.35f, Alpha = 0.65f },
        embers = ParticleStyle.Fire with { SizeFrom = 0.11f, SizeTo = 0.05f, Life = 1.3f, Rise = 6, Fall = 9, Spread = 4.5f, Streak = 0.03f };

    private readonly List<Prop> parts = [];
    private PointLight? light;
    private float age, ground;

    /// <summary>What is left, and is thrown up.</summary>
    public SceneObject? Wreck { get; set; }

    protected override void Created()
    {
        for (int i = 0; i < 7; i++)
            parts.Add(new SceneObject("Ball", Object) { Layer = PhysicsQuery.HiddenLayer, LocalAngles = new(0, i * 77, 0) }
                .Add<Prop>(part => { part.Model = ball; part.CastsShadow = false; }));
        light = new SceneObject("Light", Object) { LocalPosition = new(0, 1.6f, 0) }
            .Add<PointLight>(lamp => { lamp.Light = new(8, 3.6f, 1.1f); lamp.Reach = 11; });
    }

    protected override void SwitchedOn()
    {
        age = 0;
        ground = Wreck?.LocalPosition.Y ?? 0;
        foreach (var part in parts) part.Object.SetActive(true);
        light?.Object.SetActive(true);
        Show();
        ParticleQueue.Emit(embers, Position + Vector3.UnitY, 26);
        for (int i = 0; i < 30; i++)
        {
            var way = Vector3.Transform(Vector3.UnitZ, Euler.Of(i * 12));
            ParticleQueue.Emit(dust, Position + way * 1.3f + Vector3.UnitY * 0.2f, 1, way * (i % 2 == 0 ? 4.2f : 3));
        }
    }

    protected override void SwitchedOff() => Land();

    protected override void Frame()
    {
        if (age > Lasts) return;
        age += GameTime.Delta;
        Show();
    }

    private void Show()
    {
        float grown = MathF.Min(1, 0.3f + age / Burst * 0.7f);
        for (int i = 0; i < parts.Count; i++)
        {
            // The outer ones burn down first.
            float burnt = age / Lasts * (i == 0 ? 1 : 1.05f + i % 3 * 0.2f) + i % 3 * 0.08f;
            var part = parts[i].Object;
            part.SetActive(burnt < 1);
            int stage = Math.Min((int)(burnt * colours.Length), colours.Length - 1);
            parts[i].Paint = colours[stage];
            parts[i].Model = stage < FirstOfSmoke ? ball : cloud;
            var way = i == 0 ? Vector3.Zero : Vector3.Transform(new(0, i % 2 * 0.9f, 1.3f), Euler.Of(i * 60));
            part.LocalPosition = new Vector3(0, 0.9f + age * 1.4f, 0) + way * grown;
            part.LocalScale = new((i == 0 ? 3.3f : 1.7f + i % 3 * 0.4f) * grown * (1 - 0.4f * MathF.Max(0, burnt)));
        }
        if (age > LightLasts) light?.Object.SetActive(false);
        if (age >= Jump) Land();
        else Lift(4 * JumpHeight * age / Jump * (1 - age / Jump));
    }

    private void Land() => Lift(0);

    private void Lift(float height)
    {
        if (Wreck is { } wreck) wreck.LocalPosition = wreck.LocalPosition with { Y = ground + height };
    }
}
