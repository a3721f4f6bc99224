using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Hero;

/// <summary>What is seen around the hero when he has risen a level: thin hoops of light rise round him, sparks fly up, and a ring runs out over the ground.</summary>
internal sealed class Promotion : Component
{
    /// <summary>For which a hoop rises, and by which each comes later than the one before.</summary>
    private const float Seconds = 0.75f, Apart = 0.14f;

    /// <summary>In metres: how high a hoop rises, and how wide it is on the ground and up there.</summary>
    private const float Height = 2.3f, From = 0.85f, To = 0.5f;
    private const int Hoops = 2, Fountains = 10;

    private static readonly Model hoop = new(() =>
    {
        const int Steps = 40;
        const float Inner = 0.94f;
        var kit = new MeshKit().Shine(LampLight, 1);
        for (int i = 0; i < Steps; i++)
            kit.Blade(At(i, Inner), At(i, 1), At(i + 1, 1)).Blade(At(i, Inner), At(i + 1, 1), At(i + 1, Inner));
        return kit;

        static Vector3 At(int step, float radius) => Vector3.Transform(Vector3.UnitZ, Euler.Of(step * 360f / Steps)) * radius;
    }, loose: true);

    private static readonly ParticleStyle
        spark = new(LampLight * 1.3f, Mustard, 0.028f, 0.008f, 0.9f) { Soft = 0.4f, Rise = 4.2f, Spread = 0.5f, Drag = 1.8f, Streak = 0.07f, Glows = true },
        ring = new(LampLight, Mustard, 0.4f, 2.3f, 0.5f) { Alpha = 0.8f, Spread = 0, Flat = 1, Ring = 0.05f, Glows = true };

    private readonly Prop[] hoops = new Prop[Hoops];
    private PointLight glow = null!;
    private float age;

    public static void Celebrate()
    {
        if (PlayerMainCharacterController.Instance is not { IsDead: false } hero) return;
        new SceneObject("Promotion", hero.Object) { LocalPosition = new(0, 0.1f, 0) }.Add<Promotion>();
    }

    protected override void Created()
    {
        for (int i = 0; i < Hoops; i++)
            hoops[i] = new SceneObject("Hoop", Object) { Layer = PhysicsQuery.HiddenLayer }.Add<Prop>(prop => { prop.Model = hoop; prop.CastsShadow = false; });
        glow = new SceneObject("Glow", Object) { LocalPosition = new(0, 1.6f, 0) }.Add<PointLight>(lamp => lamp.Reach = 7);
        ParticleQueue.Emit(ring, Position);
        for (int i = 0; i < Fountains; i++)
            ParticleQueue.Emit(spark, Position + Vector3.Transform(Vector3.UnitZ * 0.6f, Euler.Of(i * 360f / Fountains)), 4);
        Frame();
    }

    protected override void Frame()
    {
        age += GameTime.SceneryDelta;
        for (int i = 0; i < Hoops; i++)
        {
            float left = 1 - Math.Clamp((age - i * Apart) / Seconds, 0, 1), risen = 1 - left * left;
            hoops[i].Object.LocalPosition = new(0, Height * risen, 0);
            hoops[i].Object.LocalScale = new(float.Lerp(From, To, risen));
            hoops[i].Fade = Math.Clamp(1 - 2.5f * left, 0, 0.98f);
        }
        float end = Seconds + (Hoops - 1) * Apart;
        glow.Light = new Vector3(5, 3.4f, 1.3f) * MathF.Max(0, 1 - age / end);
        if (age >= end) Object.Destroy();
    }
}
