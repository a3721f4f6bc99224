namespace Tavrel.Game.Characters;

/// <summary>The flight of what an enemy spits. When it is over, the clip asks whether it has hit.</summary>
public sealed class Spittle : Component
{
    private const float Arch = 0.5f, VictimsChest = 1.2f;

    /// <summary>The drops follow the spit more slowly, and so draw it out.</summary>
    private const float DropSpeed = 5;

    /// <summary>How many follow it in a second, and how much larger than they it is.</summary>
    private const float DropsASecond = 75, Larger = 2.1f;

    public ParticleStyle drops = ParticleStyle.Poison, splash = ParticleStyle.Poison, puddle = ParticleStyle.Stain;
    public SoundClip? sound;
    public float flightSeconds = 0.3f;

    /// <summary>Spits at the enemy's victim. Whoever steps out of its way sees it go past.</summary>
    public void Spit()
    {
        var legs = Object.Need<EnemyMovementController>();
        if (legs.characterToHunt.OrNone() is not { } victim) return;
        var aim = victim.Position;
        StartRoutine(Fly(() => legs.IsInTheWay(victim) ? aim = victim.Position : aim, VictimsChest));
    }

    /// <summary>Clip event: the flight is over.</summary>
    public void SpitLands()
    {
        var legs = Object.Need<EnemyMovementController>();
        var enemy = Object.Need<EnemyCharacterController>();
        if (legs.characterToHunt.OrNone() is { } victim && legs.IsInTheWay(victim)) enemy.Shoot();
        else enemy.SayDodged();
    }

    /// <summary>Onto the ground, where its victim no longer is.</summary>
    public void SpitShort()
    {
        Object.Get<EnemyCharacterController>()?.SayDodged();
        NavQuery.IsClear(Position, Position + Object.Forward * Object.Need<EnemyMovementController>().CloseAttackRange, out var end);
        StartRoutine(Fly(() => end, 0));
    }

    private IEnumerator<Wait> Fly(Func<Vector3> ground, float height)
    {
        var mouth = Object.Need<Creature>().Joint(Bone.Head);
        SoundSource.PlayAt(sound, mouth);
        var body = drops with { SizeFrom = drops.SizeFrom * Larger, SizeTo = drops.SizeFrom * Larger, Life = 0.06f, Spread = 0, Fall = 0 };
        float shed = 0;
        for (float share = 0; share < 1; share += GameTime.Delta / flightSeconds)
        {
            var place = At(share);
            var way = Euler.Direction(At(share - 0.05f), place);
            ParticleQueue.Emit(body, place, 1, way * DropSpeed);
            for (shed += GameTime.Delta * DropsASecond; shed >= 1; shed--)
                ParticleQueue.Emit(drops, At(MathF.Max(0, share - shed / (DropsASecond * flightSeconds))), 1, way * DropSpeed);
            yield return Wait.Frame;
        }
        ParticleQueue.Emit(splash, At(1), 16);
        ParticleQueue.Emit(puddle, ground(), 3);

        Vector3 At(float share) =>
            Vector3.Lerp(mouth, ground() + Vector3.UnitY * height, share) + Vector3.UnitY * (Arch * MathF.Sin(share * MathF.PI));
    }
}
