namespace Tavrel.Content.Hero;

/// <summary>By night whoever stands in the light of a fire is seen from further away, however low he walks.</summary>
internal sealed class ShownByFire : Component
{
    private const string HintKey = "Hint_ShownByFire";

    /// <summary>Times the distance from which they notice him, and the share of a fire's reach within which it shows him.</summary>
    private const float Lit = 1.6f, Bright = 0.7f;

    private const float SecondsBetweenLooks = 0.2f, Watched = 12;

    private readonly List<FireLightController> fires = [];
    private bool wasLit;

    private bool IsLit
    {
        get
        {
            if (DayNightController.Instance is not (null or { currentStage: DayStages.Night })) return false;
            World.FindAll(fires);
            foreach (var fire in fires)
                if (Vector3.Distance(fire.Position with { Y = Position.Y }, Position) < fire._light.Reach * Bright) return true;
            return false;
        }
    }

    protected override void Started() => Every(SecondsBetweenLooks, Look);

    private void Look()
    {
        bool isLit = LocationSettings.Instance != null && IsLit;
        if (!isLit && !wasLit) return;
        wasLit = isLit;
        PlayerMainCharacterController.Instance!.SeenFrom = isLit ? Lit : 1;
        foreach (var enemy in LocationSettings.Instance?.EnemyBaseControllers ?? [])
        {
            // Whoever is drowsy, or hears nothing, sees no better for it.
            if (enemy?.MovementController is not EnemyMovementController { searchMultiplayer: 1, NoticesNobody: false } legs) continue;
            bool isWatched = isLit && !legs.isHunting && !enemy.IsDead && legs.distanceToPlayer < Watched;
            if (isWatched && PlayerMovementController.Instance is { isSneaking: true }) FightLessons.Tell(HintKey, "Fight/ShownByFire");
        }
    }
}
