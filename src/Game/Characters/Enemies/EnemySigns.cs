namespace Tavrel.Game.Characters;

/// <summary>What the player has to know of an enemy at a glance: that it has noticed him, and that it is about to strike.</summary>
public sealed class EnemySigns : Component
{
    private const float AlarmSeconds = 1.3f, PopSeconds = 0.22f;

    private static readonly Vector3 Rage = new(1.9f, 0.62f, 0.5f);

    private EnemyMovementController legs = null!;
    private Creature body = null!;
    private float hunted;

    /// <summary>Jumps up over its head when the hunt begins.</summary>
    public SceneObject alarm = null!;

    /// <summary>Lies before it while a clip tagged "WindUp" runs, and has grown to its full size when the blow comes.</summary>
    public SceneObject threat = null!;
    public Vector3 threatSize = Vector3.One;

    /// <summary>A boss also shows from the first moment how far the blow will reach.</summary>
    public SceneObject? limit;

    /// <summary>The name of a further state that it announces, for an enemy whose only attack is a special one.</summary>
    public string? specialWindUp;

    protected override void Created()
    {
        legs = Object.Need<EnemyMovementController>();
        body = Object.Need<Creature>();
    }

    protected override void LateFrame()
    {
        hunted = legs.isHunting ? hunted + GameTime.Delta : 0;
        alarm.SetActive(hunted is > 0 and < AlarmSeconds);
        if (alarm.IsActiveSelf)
        {
            float pop = MathF.Min(MathF.Min(hunted, AlarmSeconds - hunted) / PopSeconds, 1);
            alarm.LocalScale = new(pop + 0.6f * MathF.Sin(pop * MathF.PI));
        }

        bool windsUp = legs.isHunting && legs.animator.StateTag == "WindUp" || specialWindUp != null && legs.animator.StateName == specialWindUp;
        float tension = windsUp ? MathF.Min(legs.animator.Progress, 1) : 0;
        threat.SetActive(windsUp);
        limit?.SetActive(windsUp);
        if (windsUp) threat.LocalScale = threatSize * float.Lerp(0.45f, 1, tension);
        body.Paint = tension > 0 ? Vector3.Lerp(Vector3.One, Rage, tension * tension) : Vector3.One;
        Enabled = !legs.characterController.IsDead;
    }
}
