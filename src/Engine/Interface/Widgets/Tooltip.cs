namespace Tavrel.Engine.Interface;

/// <summary>
/// Words that appear beside its object while the pointer rests on it, until a key is pressed: whoever walks on has read it. On a control that can't be
/// used it says why, until it can be.
/// </summary>
public sealed class Tooltip : Component, IHoverTarget
{
    private const float Delay = .35f, Distance = 8, LongestLine = 400, SecondsToRead = 2.5f;

    private static readonly PerRun<Label?> shared = new(() => null);

    /// <summary>A term, or a text as it is.</summary>
    public string Text { get; set; } = "";

    /// <summary>Where the words stand now, if any are shown.</summary>
    public static Area? Plate => shared.Value.OrNone()?.Object.Parent is { IsActive: true } plate ? plate.Area() : null;

    private string Words => Object.Get<Control>() is { IsUsable: false, WhyNot: { Length: > 0 } why } ? why : Text;

    public void PointerEntered(PointerEvent pointer) => StartRoutine(Wait());
    public void PointerLeft(PointerEvent pointer) => Hide();
    protected internal override void SwitchedOff() => Hide();

    /// <summary>At once and for a moment, wherever the pointer is: somebody has tried what can't be used.</summary>
    internal void Insist()
    {
        StopRoutines();
        Show();
        StartRoutine(HideSoon());
    }

    private IEnumerator<Wait> Wait()
    {
        while (InterfaceSystem.Current.Pointer.IsResting) yield return Objects.Wait.Frame;
        yield return Objects.Wait.RealSeconds(Delay);
        while (Controls.AnyKeyIsHeld) yield return Objects.Wait.Frame;
        Show();
        string shown = Words;
        while (!Controls.AnyKeyIsHeld && Words == shown) yield return Objects.Wait.Frame;
        Hide();
    }

    private IEnumerator<Wait> HideSoon()
    {
        string shown = Words;
        for (double end = GameTime.RealNow + SecondsToRead; GameTime.RealNow < end && Words == shown;) yield return Objects.Wait.Frame;
        Hide();
    }

    private void Show()
    {
        string words = Words;
        if (words.Length == 0) return;
        var label = shared.Value.OrNone() ?? (shared.Value = Make());
        label.Text = Translations.Format(words);
        label.Area.Preferred = new(MathF.Min(label.PreferredWidth, LongestLine), -1);
        var plate = label.Object.Parent!;
        plate.SetActive(true);

        // Below its object, or above where there is no room; never beyond the window's edges.
        var area = plate.Area();
        var canvas = area.Canvas!;
        var about = canvas.FromScreen(this.Area.ToScreen(this.Area.Size / 2));
        float half = this.Area.Height / 2 + Distance,
            left = Math.Clamp(about.X - area.Width / 2, Distance, MathF.Max(Distance, canvas.Room.X - area.Width - Distance));
        float top = about.Y + half + area.Height < canvas.Room.Y ? about.Y + half : MathF.Max(Distance, about.Y - half - area.Height);
        area.AnchoredPosition = new(left, -top);
    }

    private void Hide()
    {
        StopRoutines();
        if (shared.Value.OrNone()?.Object.Parent is { } plate) plate.SetActive(false);
    }

    private static Label Make()
    {
        var canvas = new SceneObject("Tooltip").Add<Canvas>(canvas => canvas.Order = 30000);
        Scenes.Keep(canvas.Object);
        var plate = canvas.Put<Surface>("Plate", plate => { plate.Kind = SurfaceKind.Plate; plate.Opacity = .97f; plate.TakesPointer = false; });
        plate.Area.At(0, 0, 0, 0).FitsWidth = plate.Area.FitsHeight = true;
        plate.Object.Add<Row>(row => row.Padding = new(14, 9, 14, 9));
        return plate.Put<Label>("Text", label => { label.Style = TextStyle.Caption; label.Wraps = true; });
    }
}
