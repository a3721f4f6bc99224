namespace Tavrel.Content.Enemies;

/// <summary>
/// What is heard of one who bursts, and seen round the cloud itself: his dinner flies out, and a wave runs to where it still hurts. It changes no outcome.
/// </summary>
internal sealed class Bursting : Component
{
    private const float Belly = 1, Shake = 0.5f;

    private static readonly Vector3 broth = Paints.Rgb(0xE4E85A), gravy = Paints.Rgb(0xB9A848);

    private static readonly ParticleStyle
        lumps = ParticleStyle.Chip with { From = broth, To = gravy, SizeFrom = 0.11f, SizeTo = 0.07f, Rise = 3.6f, Spread = 3, Life = 0.9f },
        splash = Signs.Spit with { SizeFrom = 0.14f, Life = 0.5f, Rise = 2, Spread = 3.4f, Fall = 8 };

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
        ParticleQueue.Emit(lumps, belly, 10);
        ParticleQueue.Emit(splash, belly, 14);
        if (PlayerMainCharacterController.Instance is { } hero && Vector3.Distance(hero.Position, Position) < 3 * Radius)
            CameraController.Instance?.DoShake(Shake);
    }
}
