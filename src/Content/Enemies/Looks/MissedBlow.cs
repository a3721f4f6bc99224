namespace Tavrel.Content.Enemies;

/// <summary>
/// A blow that has missed goes into something: its sound and the dust tell that this one is busy for a while. It changes no outcome.
/// </summary>
internal sealed class MissedBlow : Component
{
    private const float Chest = 1.2f, AtHisFeet = 0.7f, Thrown = 2.6f;

    private static readonly SoundClip[] sounds = Array.ConvertAll(Enum.GetValues<Ground>(), ground =>
        Audio.Clip($"blow-{ground}".ToLowerInvariant())!);

    public static readonly ParticleStyle Splash = ParticleStyle.Dust with { From = Paints.Sky, To = Paints.Sky, Fall = 4, Rise = 1.6f, Life = 0.4f };

    // Events of its clips.
    private void BlowBegun()
    {
        if (Object.Need<EnemyMovementController>().HasAnotherBlow) FightLessons.TellOfTwoBlows(Object.Need<EnemyCharacterController>());
    }

    private void Miss()
    {
        var legs = Object.Need<EnemyMovementController>();
        if (!legs.HasAnotherBlow && legs.characterToHunt.OrNone() is PlayerMainCharacterController hero) hero.Object.Get<FightLessons>()?.Dodged();
        bool hitsWall = PhysicsQuery.Ray(Position + Vector3.UnitY * Chest, Object.Forward, legs.CloseAttackRange, out var wall);
        var place = hitsWall ? Position + Vector3.UnitY * Chest + Object.Forward * wall.Distance : Position + Object.Forward * AtHisFeet;
        Ground ground;
        if (!hitsWall) ground = Underfoot.Struck(place);
        else ground = wall.Object.GetInParent<MiningObject>() != null ? Ground.Stone : Ground.Wood;
        SoundSource.PlayAt(sounds[(int)ground], place);
        if (ground == Ground.Water) ParticleQueue.Emit(Splash, place, 10, Vector3.UnitY * 0.6f);
        else ParticleQueue.Emit(ParticleStyle.Scuff, place, 7, Object.Forward * (hitsWall ? -Thrown : Thrown));
    }
}
