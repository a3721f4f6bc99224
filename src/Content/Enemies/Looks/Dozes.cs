namespace Tavrel.Content.Enemies;

/// <summary>A beast that lies there with its head on its paws while nothing is the matter, and is seen to get up.</summary>
internal sealed class Dozes : Component
{
    private const float SecondsToGetUp = 0.45f, Drowsy = 0.9f;

    private static readonly Pose curledUp = new()
    {
        Lift = 0.02f, Neck = 40, Head = -26, Tail = (-14, 0, 50), ArmL = (88, 6), ArmR = (88, 6), LegL = (88, 14), LegR = (88, 14),
    };

    private EnemyMovementController legs = null!;
    private float lies;

    protected override void Started()
    {
        legs = Object.Need<EnemyMovementController>();
        legs.searchMultiplayer = Drowsy;
        Object.Need<Creature>().Manner += Lie;
    }

    protected override void Frame()
    {
        bool isCalm = legs is { isHunting: false, HasTakenDamage: false, State: BaseMovementController.CharacterState.Idle };
        lies = Math.Clamp(lies + (isCalm ? 1 : -1) * GameTime.Delta / SecondsToGetUp, 0, 1);
    }

    private void Lie(Pose pose)
    {
        if (lies > 0) pose.Mix(pose, curledUp, lies * lies * (3 - 2 * lies));
    }
}
