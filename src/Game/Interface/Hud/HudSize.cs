namespace Tavrel.Game.Interface;

/// <summary>
/// Scales the canvas of the HUD as the settings say, and the letters in windows, which have no room to grow themselves.
/// That choice belongs to this computer, not to the progress.
/// </summary>
public sealed class HudSize : Component
{
    public enum Size { Small = -1, Usual, Large }

    private const string Key = "HudSize";
    private const float Step = 0.16f;

    /// <summary>In a window of fewer pixels across, the letters of the usual size are hard to read.</summary>
    private const float Narrow = 1200;

    /// <summary>The letters of windows, and how many pixels across make a small window.</summary>
    private const float LargeLetters = 1.25f, SmallWindowLetters = 1.12f, Small = 1500;

    private static readonly PerRun<Action?> changed = new(() => null);

    private Vector2 usual;

    public static Size Chosen
    {
        get => (Size)Math.Clamp(Preferences.GetInt(Key, (int)Proposed), (int)Size.Small, (int)Size.Large);
        set
        {
            Preferences.SetInt(Key, (int)value);
            SetLetters();
            changed.Value?.Invoke();
        }
    }

    /// <summary>For a player who has chosen none.</summary>
    private static Size Proposed => InterfaceSystem.Current.WindowSize.X < Narrow ? Size.Large : Size.Usual;

    /// <summary>In a small window the usual letters are enlarged as well.</summary>
    public static void SetLetters()
    {
        var screen = InterfaceSystem.Current;
        if (Chosen == Size.Large) screen.Letters = LargeLetters;
        else screen.Letters = Chosen == Size.Usual && screen.WindowSize.X < Small ? SmallWindowLetters : 1;
    }

    protected override void Created()
    {
        var canvas = Object.Need<Canvas>();
        usual = canvas.Reference;
        canvas.HasOwnSize = true;
        SetLetters();
    }

    protected override void SwitchedOn()
    {
        changed.Value += Apply;
        Apply();
    }

    protected override void SwitchedOff() => changed.Value -= Apply;

    private void Apply() => Object.Need<Canvas>().Reference = usual / (1 + Step * (int)Chosen);
}
