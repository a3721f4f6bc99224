namespace Tavrel.Game.Characters;

/// <summary>The flight of what an enemy spits. When it is over, the clip asks whether it has hit.</summary>
public sealed class Spittle : Component
{
    private const float Arch = 0.5f, VictimsChest = 1.2f;

    /// <summary>The drops follow the spit more slowly, and so draw it out.</summary>
    private const float DropSpeed = 5;

    public ParticleStyle drops = ParticleStyle.Poison, puddle = ParticleStyle.Stain;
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
        var last = mouth;
        for (float share = 0; share < 1; share += GameTime.Delta / flightSeconds)
        {
            var place = Vector3.Lerp(mouth, ground() + Vector3.UnitY * height, share) + Vector3.UnitY * (Arch * MathF.Sin(share * MathF.PI));
            var way = Euler.Direction(last, place);
            ParticleQueue.Emit(drops, place, 4, way * DropSpeed);
            last = place;
            yield return Wait.Frame;
        }
        ParticleQueue.Emit(drops, ground() + Vector3.UnitY * height, 14, Vector3.UnitY);
        ParticleQueue.Emit(puddle, ground(), 3);
    }
}
