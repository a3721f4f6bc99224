namespace Tavrel.Content.Screens;

/// <summary>
/// What is below it fades after four quiet seconds. A moved pointer, a new badge, a hint and danger bring it back.
/// </summary>
internal sealed class RestsWhenQuiet : Component
{
    private const float QuietSeconds = 4, FadeSeconds = 0.8f, WakeSeconds = 0.12f;

    /// <summary>What is left of its opacity. Icons bear a third; words have to stay legible.</summary>
    public float Resting = 0.34f;

    private ElementGroup group = null!;
    private Button[] buttons = [];
    private Vector2 pointer;
    private int news;
    private float quiet;

    private static bool IsNeeded => PlayerMainCharacterController.Instance is { HuntingEnemiesCount: > 0 } || TutorialHint.Current != null;

    protected override void Created() => group = Object.GetOrAdd<ElementGroup>();

    protected override void Started() => buttons = [.. Object.GetAllInChildren<Button>()];

    protected override void LateFrame()
    {
        int badges = 0;
        foreach (var button in buttons) badges += button.Badge;
        quiet = IsNeeded || badges > news || pointer != Controls.Pointer ? 0 : quiet + GameTime.RealDelta;
        (news, pointer) = (badges, Controls.Pointer);
        group.Opacity = quiet < QuietSeconds ? MathF.Min(1, group.Opacity + GameTime.RealDelta / WakeSeconds)
            : MathF.Max(Resting, group.Opacity - GameTime.RealDelta / FadeSeconds);
    }
}
