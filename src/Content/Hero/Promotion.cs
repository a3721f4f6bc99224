using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Hero;

/// <summary>What is seen around the hero when he has risen a level: a ring of light runs out over the ground, and gold goes up from it.</summary>
internal sealed class Promotion : Component
{
    private const float Seconds = 1.3f, Reach = 3.4f;
    private const int Fountains = 10;

    private static readonly Model ring = new(() =>
    {
        const int Steps = 40;
        const float Inner = 0.86f;
        var kit = new MeshKit().Shine(Mustard, 1);
        for (int i = 0; i < Steps; i++)
            kit.Blade(At(i, Inner), At(i, 1), At(i + 1, 1)).Blade(At(i, Inner), At(i + 1, 1), At(i + 1, Inner));
        return kit;

        static Vector3 At(int step, float radius) => Vector3.Transform(Vector3.UnitZ, Euler.Of(step * 360f / Steps)) * radius;
    }, loose: true);

    private static readonly ParticleStyle gold = new(LampLight, Mustard, 0.07f, 0.02f, 1.5f) { Rise = 2.6f, Fall = 1.4f, Spread = 0.5f, Streak = 0.03f, Glows = true };

    private Prop band = null!;
    private PointLight glow = null!;
    private float age;

    public static void Celebrate()
    {
        if (PlayerMainCharacterController.Instance is not { IsDead: false } hero) return;
        new SceneObject("Promotion", hero.Object) { LocalPosition = new(0, 0.1f, 0) }.Add<Promotion>();
    }

    protected override void Created()
    {
        band = new SceneObject("Ring", Object) { Layer = PhysicsQuery.HiddenLayer }.Add<Prop>(prop => { prop.Model = ring; prop.CastsShadow = false; });
        glow = new SceneObject("Glow", Object) { LocalPosition = new(0, 1.6f, 0) }.Add<PointLight>(lamp => lamp.Reach = 7);
        for (int i = 0; i < Fountains; i++)
            ParticleQueue.Emit(gold, Position + Vector3.Transform(Vector3.UnitZ * 0.7f, Euler.Of(i * 360f / Fountains)), 4);
        Frame();
    }

    protected override void Frame()
    {
        age += GameTime.SceneryDelta / Seconds;
        float left = MathF.Max(0, 1 - age);
        band.Object.LocalScale = new(0.4f + Reach * (1 - left * left * left));
        band.Fade = MathF.Min(0.98f, age);
        glow.Light = new Vector3(5, 3.4f, 1.3f) * left;
        if (age >= 1) Object.Destroy();
    }
}
