namespace Tavrel.Game.Characters;

/// <summary>The flight of what an enemy spits. When it is over, the clip asks whether it has hit.</summary>
public sealed class Spittle : Component
{
    private const float Arch = 0.5f, VictimsChest = 1.2f;

    /// <summary>The drops follow the spit more slowly, and so draw it out.</summary>
    private const float DropSpeed = 5;

    /// <summary>How many follow it in a second, fewer if it has a body; and how much larger than they it is if it has none.</summary>
    private const float DropsASecond = 75, DropsOfABody = 24, Larger = 2.1f;

    public ParticleStyle drops = ParticleStyle.Poison, splash = ParticleStyle.Poison, puddle = ParticleStyle.Stain;

    /// <summary>What flies, pointing along its way, and what lies there afterwards. Each goes by itself in the end. Without them there are only particles.</summary>
    public Func<SceneObject>? body, pool;
    public SoundClip? sound;
    public float flightSeconds = 0.3f;

    /// <summary>Spits at the enemy's victim. Whoever steps out of its way sees it go past.</summary>
    public void Spit()
    {
        var legs = Object.Need<EnemyMovementController>();
        if (legs.characterToHunt.OrNone() is not { } victim) return;
        var aim = victim.Position;
        Throw(() => legs.IsInTheWay(victim) ? aim = victim.Position : aim);
    }

    /// <summary>At the chest of whoever stands there, who may move meanwhile.</summary>
    public void Throw(Func<Vector3> at) => StartRoutine(Fly(at, VictimsChest));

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
        var lump = drops with { SizeFrom = drops.SizeFrom * Larger, SizeTo = drops.SizeFrom * Larger, Life = 0.06f, Spread = 0, Fall = 0 };
        var flying = body?.Invoke();
        float shed = 0, rate = flying == null ? DropsASecond : DropsOfABody;
        for (float share = 0; share < 1; share += GameTime.Delta / flightSeconds)
        {
            var place = At(share);
            var way = Euler.Direction(At(share - 0.05f), place);
            if (flying == null) ParticleQueue.Emit(lump, place, 1, way * DropSpeed);
            else (flying.Position, flying.Rotation) = (place, Euler.Towards(way));
            for (shed += GameTime.Delta * rate; shed >= 1; shed--)
                ParticleQueue.Emit(drops, At(MathF.Max(0, share - shed / (rate * flightSeconds))), 1, way * DropSpeed);
            yield return Wait.Frame;
        }
        flying?.Destroy();
        ParticleQueue.Emit(splash, At(1), 16);
        if (pool == null) ParticleQueue.Emit(puddle, ground(), 3);
        else pool().Position = ground();

        Vector3 At(float share) =>
            Vector3.Lerp(mouth, ground() + Vector3.UnitY * height, share) + Vector3.UnitY * (Arch * MathF.Sin(share * MathF.PI));
    }
}
