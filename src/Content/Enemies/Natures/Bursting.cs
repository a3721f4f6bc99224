namespace Tavrel.Content.Enemies;

/// <summary>
/// What is seen and heard of one who bursts: steam as long as the ring round him shows, then a blast as large as the ground on which it hurts, which takes
/// his limbs off, and his dinner, which flies out. It changes no outcome.
/// </summary>
internal sealed class Bursting : Component
{
    private const float Belly = 1, Shake = 0.5f, PuffsASecond = 50, Loudness = 0.6f;

    private static readonly Vector3 broth = Paints.Rgb(0xE4E85A), gravy = Paints.Rgb(0xB9A848);

    private static readonly ParticleStyle
        steam = ParticleStyle.Steam with { SizeFrom = 0.1f, SizeTo = 0.3f, Life = 0.4f, Rise = 4, Spread = 0.8f },
        lumps = ParticleStyle.Chip with { From = broth, To = gravy, SizeFrom = 0.11f, SizeTo = 0.07f, Rise = 3.6f, Spread = 3, Life = 0.9f },
        splash = Signs.Spit with { SizeFrom = 0.14f, Life = 0.5f, Rise = 2, Spread = 3.4f, Fall = 8 };

    public float Radius;

    private AttackMark ring = null!;
    private bool hasWhistled;
    private float puffs;

    protected override void Started()
    {
        ring = Object.Need<EnemySigns>().burst!;
        Object.Need<BaseCharacterController>().OnDeath += _ => Burst();
    }

    protected override void Frame()
    {
        if (!ring.Grows.IsActiveSelf) return;
        if (!hasWhistled) SoundSource.PlayAt(Audio.Clip("lid-whistles"), Position + Vector3.UnitY * Belly);
        hasWhistled = true;
        for (puffs += PuffsASecond * GameTime.Delta; puffs >= 1; puffs--) ParticleQueue.Emit(steam, Object.Need<Creature>().Joint(Bone.Chest));
    }

    private void Burst()
    {
        var belly = Position + Vector3.UnitY * Belly;
        SoundSource.PlayAt(Audio.Clip("plant-bursts"), belly);
        SoundSource.PlayAt(Audio.Clip("explosion"), belly, Loudness);
        new SceneObject("Fireball", Object) { LocalScale = new(Radius / Fireball.Radius) }.Add<Fireball>();
        ParticleQueue.Emit(lumps, belly, 10);
        ParticleQueue.Emit(splash, belly, 14);
        Object.Get<DismemberEnemyController>()?.DismemberPartsFromLoot(1, 1);
        if (Object.GetInChildren<Creature>() is { } body) Scorched.Blacken(body);
        if (PlayerMainCharacterController.Instance is { } hero && Vector3.Distance(hero.Position, Position) < 3 * Radius)
            CameraController.Instance?.DoShake(Shake);
    }
}
