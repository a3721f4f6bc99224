namespace Tavrel.Game.Locations;

/// <summary>Leaves a trail of footprints along the path of its mover, left foot first.</summary>
public sealed class FootStepMark : Component
{
    private bool footLeft;

    public ParticleEmitter leftFoot = null!, rightFoot = null!;

    /// <summary>Seconds between steps.</summary>
    public float Delay = 0.4f;

    /// <summary>The quest message that is sent when the walk begins.</summary>
    public string messageStr = "";

    public void StartMoving() => StartRoutine(Walk());

    private IEnumerator<Wait> Walk()
    {
        yield return Wait.Seconds(1.5f);
        var autoMover = Object.Need<PathMover>();
        if (messageStr.Length > 0) QuestBus.Send(this, messageStr);
        autoMover.StartMoving();
        do
        {
            yield return Wait.Seconds(Delay);
            footLeft = !footLeft;
            var foot = footLeft ? leftFoot : rightFoot;
            foot.Emit(1, foot.Position with { Y = Position.Y + 0.01f }, Object.Yaw);
        } while (autoMover.IsMoving);
    }
}
