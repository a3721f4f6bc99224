namespace Tavrel.Content.Hazards;

/// <summary>Draws how far a spore plant reaches, fills that ring while it swells, and shows on the hero that its puff has reached him.</summary>
internal sealed class SporeReach : Component
{
    public const string Swelling = "Swelling";

    private const float SeenFrom = 4;

    private static readonly ParticleStyle dose = ParticleStyle.Poison with { Life = 1.2f, Spread = 0.7f, SizeTo = 0.3f };

    public float range;
    public AttackMark ring = null!;

    private SporePlantController plant = null!;

    protected override void Started() => plant = Object.Need<SporePlantController>();

    protected override void LateFrame()
    {
        bool swells = !plant.isDead && plant.animator.StateTag == Swelling;
        ring.Show(swells, MathF.Min(plant.animator.Progress, 1));
        if (swells || plant.isDead) return;
        ring.Limit!.SetActive(plant.DistanceToPlayer < range + SeenFrom);
        ring.Limit.LocalScale = ring.Size;
    }

    // Event of its clip.
    private void Puffed()
    {
        if (PlayerMainCharacterController.Instance is not { IsDead: false } hero) return;
        for (float way = 0.2f; way <= 1; way += 0.1f) ParticleQueue.Emit(dose, Vector3.Lerp(Position, hero.Position, way) + Vector3.UnitY, 2);
    }
}
