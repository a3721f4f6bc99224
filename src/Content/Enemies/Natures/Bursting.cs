namespace Tavrel.Content.Enemies;

/// <summary>
/// What is seen and heard of one who bursts: his dinner flies out, a wave runs to where it still hurts, and the ground stays spattered. It changes
/// no outcome.
/// </summary>
internal sealed class Bursting : Component
{
    private const float Belly = 1, Shake = 0.5f;
    private const int Splashes = 9;

    private static readonly Vector3 broth = Paints.Rgb(0xE4E85A), gravy = Paints.Rgb(0xB9A848);

    private static readonly ParticleStyle
        lumps = ParticleStyle.Chip with { From = broth, To = gravy, SizeFrom = 0.11f, SizeTo = 0.07f, Rise = 3.6f, Spread = 3, Life = 0.9f },
        splash = Signs.Spit with { SizeFrom = 0.14f, Life = 0.5f, Rise = 2, Spread = 3.4f, Fall = 8 },
        steam = ParticleStyle.Smoke with { From = broth, To = Paints.Linen, SizeFrom = 0.25f, SizeTo = 0.7f, Life = 0.6f, Spread = 1.2f },
        puddle = Signs.Puddle with { From = gravy, SizeFrom = 0.3f, SizeTo = 0.5f, Life = 10 };

    public float Radius;

    private ParticleStyle wave = null!;

    protected override void Started()
    {
        wave = new(broth, broth, 0.3f, Radius, 0.3f) { Ring = 0.12f, Flat = 1, Alpha = 0.9f, Spread = 0, Soft = 0.05f, Glows = true };
        Object.Need<BaseCharacterController>().OnDeath += _ => Show();
    }

    private void Show()
    {
        var belly = Position + Vector3.UnitY * Belly;
        SoundSource.PlayAt(Audio.Clip("plant-bursts"), belly);
        ParticleQueue.Emit(wave, Position + Vector3.UnitY * Signs.OverGrass);
        ParticleQueue.Emit(lumps, belly, 26);
        ParticleQueue.Emit(splash, belly, 24);
        ParticleQueue.Emit(steam, belly, 7);
        for (int i = 0; i < Splashes; i++)
            ParticleQueue.Emit(puddle, Position + Vector3.Transform(Vector3.UnitZ, Euler.Of(i * 360f / Splashes)) * (Radius * (i % 3 + 1) / 3.5f));
        if (PlayerMainCharacterController.Instance is { } hero && Vector3.Distance(hero.Position, Position) < 3 * Radius)
            CameraController.Instance?.DoShake(Shake);
    }
}
