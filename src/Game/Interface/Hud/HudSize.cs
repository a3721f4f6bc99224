namespace Tavrel.Game.Interface;

/// <summary>Scales the canvas of the HUD as the settings say. That choice belongs to this computer, not to the progress.</summary>
public sealed class HudSize : Component
{
    public enum Size { Small = -1, Usual, Large }

    private const string Key = "HudSize";
    private const float Step = 0.16f;

    /// <summary>In a window of fewer pixels across, the letters of the usual size are hard to read.</summary>
    private const float Narrow = 1200;

    private static readonly PerRun<Action?> changed = new(() => null);

    private Vector2 usual;

    public static Size Chosen
    {
        get => (Size)Math.Clamp(Preferences.GetInt(Key, (int)Proposed), (int)Size.Small, (int)Size.Large);
        set
        {
            Preferences.SetInt(Key, (int)value);
            changed.Value?.Invoke();
        }
    }

    /// <summary>For a player who has chosen none.</summary>
    private static Size Proposed => InterfaceSystem.Current.WindowSize.X < Narrow ? Size.Large : Size.Usual;

    protected override void Created() => usual = Object.Need<Canvas>().Reference;

    protected override void SwitchedOn()
    {
        changed.Value += Apply;
        Apply();
    }

    protected override void SwitchedOff() => changed.Value -= Apply;

    private void Apply() => Object.Need<Canvas>().Reference = usual / (1 + Step * (int)Chosen);
}
