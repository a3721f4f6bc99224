namespace Tavrel.Game.Interaction;

/// <summary>While the hero digs, the pit opens and whoever lay in it comes up.</summary>
public sealed class ExcavationPitOnDuringInteraction : EventOnDuringInteraction
{
    private Vector3? startHeightPit, startHeightEnemy;

    public SceneObject pit = null!, enemy = null!;

    /// <summary>How far each has moved when he is done.</summary>
    public Vector3 moveToPointPit, moveToPointEnemy;

    /// <summary>Moves both as far as the digging has come. Also called while it is switched off, where he has dug on an earlier visit.</summary>
    public override void ChangedState(float progress, float passedTime)
    {
        pit.LocalPosition = (startHeightPit ??= pit.LocalPosition) + moveToPointPit * progress;
        enemy.LocalPosition = (startHeightEnemy ??= enemy.LocalPosition) + moveToPointEnemy * progress;
    }

    public override void Break() => ChangedState(0, 0);
}
