namespace Tavrel.Content.Hazards;

/// <summary>What is seen of a bullet besides itself, which is there for a tenth of a second: its line through the air, and sparks and dust on whom it hits.</summary>
internal sealed class ShotAtTheHero : Component
{
    private const float Breast = 1.15f, BeforeHim = 0.35f;

    private static readonly Impact impact = new(0, 0, 1)
    {
        Trail = new(Paints.LampLight * 1.4f, Paints.Flame, 0.08f, 0.06f, 0.12f) { Shape = ParticleShape.Tracer, Spread = 0, Glows = true },
    };

    protected override void Started()
    {
        if (PlayerMainCharacterController.Instance is not { } hero) return;
        var end = hero.Position + Vector3.UnitY * Breast;
        var way = Euler.Direction(Position, end);
        end -= way * BeforeHim;
        Shots.Trace(impact, Position, end);
        ParticleQueue.Emit(impact.Sparks, end, 7, way * -1.5f);
        ParticleQueue.Emit(ParticleStyle.Scuff, end, 4, way * -1.2f);
    }
}
