namespace Tavrel.Content.Enemies;

/// <summary>
/// What is heard of one who bursts, and seen besides the smoke: steam as long as the ring round him shows, then a flash, tongues of fire that leave the
/// middle open, his dinner and clods that fly out, and a wave that runs to where it still hurts. It changes no outcome.
/// </summary>
internal sealed class Bursting : Component
{
    private const float Belly = 1, Shake = 0.5f, PuffsASecond = 50;

    public static readonly Vector3 Soot = Vector3.Lerp(Paints.Charcoal, Paints.Leather, 0.25f);

    private static readonly Vector3 broth = Paints.Rgb(0xE4E85A), gravy = Paints.Rgb(0xB9A848);

    private static readonly ParticleStyle
        steam = ParticleStyle.Steam with { SizeFrom = 0.1f, SizeTo = 0.3f, Life = 0.4f, Rise = 4, Spread = 0.8f },
        lumps = ParticleStyle.Chip with { From = broth, To = gravy, SizeFrom = 0.11f, SizeTo = 0.07f, Rise = 3.6f, Spread = 3, Life = 0.9f },
        splash = Signs.Spit with { SizeFrom = 0.14f, Life = 0.5f, Rise = 2, Spread = 3.4f, Fall = 8 },
        clods = new(Soot, Soot, 0.16f, 0.08f, 0.6f) { Shape = ParticleShape.Lump, Rise = 4, Spread = 2, Fall = 10 };

    public float Radius;

    private ParticleStyle wave = null!, flash = null!, blaze = null!;
    private AttackMark ring = null!;
    private bool hasWhistled;
    private float puffs;

    protected override void Started()
    {
        wave = new(broth, broth, 0.3f, Radius, 0.3f) { Ring = 0.12f, Flat = 1, Alpha = 0.9f, Spread = 0, Soft = 0.05f, Glows = true };
        flash = new(Vector3.One, broth, Radius * 0.8f, Radius, 0.07f) { Soft = 1, Spread = 0, Glows = true };
        blaze = ParticleStyle.Fire with
        {
            From = Paints.Rgb(0xFFE45C), To = Paints.Rgb(0xC9531A), SizeFrom = Radius * 0.2f, SizeTo = 0, Life = 0.2f, Rise = 2, Spread = 2.5f, Drag = 5,
        };
        ring = Object.Need<EnemySigns>().burst!;
        Object.Need<BaseCharacterController>().OnDeath += _ => Show();
    }

    protected override void Frame()
    {
        if (!ring.Grows.IsActiveSelf) return;
        if (!hasWhistled) SoundSource.PlayAt(Audio.Clip("lid-whistles"), Position + Vector3.UnitY * Belly);
        hasWhistled = true;
        for (puffs += PuffsASecond * GameTime.Delta; puffs >= 1; puffs--) ParticleQueue.Emit(steam, Object.Need<Creature>().Joint(Bone.Chest));
    }

    private void Show()
    {
        var belly = Position + Vector3.UnitY * Belly;
        SoundSource.PlayAt(Audio.Clip("plant-bursts"), belly);
        ParticleQueue.Emit(wave, Position + Vector3.UnitY * Signs.OverGrass);
        ParticleQueue.Emit(flash, belly);
        ParticleQueue.EmitRing(blaze, belly, blaze.SizeFrom, 26, 3.6f * Radius);
        ParticleQueue.EmitRing(clods, belly, 0, 9, 1.6f * Radius);
        ParticleQueue.Emit(lumps, belly, 10);
        ParticleQueue.Emit(splash, belly, 14);
        if (PlayerMainCharacterController.Instance is { } hero && Vector3.Distance(hero.Position, Position) < 3 * Radius)
            CameraController.Instance?.DoShake(Shake);
    }
}
