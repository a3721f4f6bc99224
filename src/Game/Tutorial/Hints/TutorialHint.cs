using Tavrel.Game.Hero;
using Tavrel.Game.Interface;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Tutorial;

/// <param name="Control">The name or the text of a control, as <see cref="InterfaceSystem.FindArea"/> takes it.</param>
/// <param name="Term">What is said beside it.</param>
public readonly record struct Advice(string Control, string Term);

/// <summary>
/// A ring round a control, and beside it the control's own key and a few words. Of all hints whose control is in sight, only the one
/// switched on last is shown. It stands on a canvas of its own.
/// </summary>
public sealed class TutorialHint : Component
{
    private const float SecondsBetweenLooks = 0.2f, Rim = 7, PlateHeight = 46, Clearance = 30, Margin = 12, TopEdge = 100;

    private static readonly PerRun<List<TutorialHint>> waiting = new(() => []);

    private static readonly SKColor ink = SKColor.Parse("#241C10");

    private CustomGraphic ring = null!, plate = null!;
    private Area? target;
    private float untilLook, age;
    private string key = "", words = "";

    /// <summary>The first whose control is in sight is shown.</summary>
    public Func<IEnumerable<Advice>> Choices = () => [];

    /// <summary>It switches itself off after being shown for so long.</summary>
    public float Seconds = float.PositiveInfinity;

    /// <summary>What the player sees now, if anything.</summary>
    public static Advice? Current => Foremost?.Chosen;

    private Advice? Chosen { get; set; }

    private static TutorialHint? Foremost => waiting.Value.FindLast(static hint => hint.target != null);

    /// <summary>Talk, cut scenes and the HUD's own first hints go before it.</summary>
    private static bool HasToWait => QuestWindows.IsAnyVisible || CutScene.IsPlaying || LocationLoader.Instance is { IsShown: true }
        || !Controls.IsInWindow && Status.Instance is { JoysticTutorial.IsActiveSelf: true } or { AttackTutorial.IsActiveSelf: true };

    protected override void Created()
    {
        ring = Part("Ring", (painter, box) => painter.Frame(SKRect.Inflate(box, -2, -2), Palette.AmberLit, 4, 12));
        plate = Part("Words", (painter, box) =>
        {
            painter.Box(box, Palette.Bone, Corner.Button);
            painter.Frame(box, Palette.Amber, 3, Corner.Button);
            float left = box.Left + Margin + (key.Length > 0 ? painter.Key(key, box.Left + Margin, box.MidY - Sizes.Key / 2) + 8 : 0);
            painter.Text(words, left, Painter.Baseline(box.MidY, TextStyle.Strong), TextStyle.Strong, ink);
        });
    }

    protected override void SwitchedOn()
    {
        waiting.Value.Add(this);
        untilLook = age = 0;
    }

    protected override void SwitchedOff()
    {
        waiting.Value.Remove(this);
        target = null;
    }

    protected override void LateFrame()
    {
        if ((untilLook -= GameTime.RealDelta) <= 0) Look();
        bool isShown = Foremost == this && target!.IsActive;
        ring.Object.SetActive(isShown);
        plate.Object.SetActive(isShown);
        if (!isShown) return;
        Follow(target!);
        if ((age += GameTime.RealDelta) > Seconds) Object.SetActive(false);
    }

    private CustomGraphic Part(string name, Action<Painter, SKRect> draw)
    {
        var part = Object.Put<CustomGraphic>(name, graphic =>
        {
            graphic.Draw = draw;
            graphic.TakesPointer = false;
        });
        part.Area.Place(Side.BottomLeft, 0, 0, 1, 1);
        part.Object.SetActive(false);
        return part;
    }

    private void Look()
    {
        untilLook = SecondsBetweenLooks;
        target = null;
        if (HasToWait) return;
        foreach (var advice in Choices())
        {
            if ((target = InterfaceSystem.Current.FindArea(advice.Control)) == null) continue;
            Chosen = advice;
            string cap = target.Object.Get<Button>() is { ShownKey: not Key.None } button ? button.ShownKey.Cap()
                : target.Object.Get<Slot>() is { Key: not Key.None } slot ? slot.Key.Cap()
                : advice.Control == "Close" ? (Controls.UsesGamepad ? Key.GamepadB : Key.Escape).Cap() : "";
            string text = Translations.Format(advice.Term);
            if (cap != key || text != words) plate.Redraw();
            key = cap;
            words = text;
            float keyWidth = key.Length > 0 ? Painter.KeyWidth(key) + 8 : 0;
            plate.Area.Size = new(MathF.Ceiling(2 * Margin + keyWidth + Painter.Measure(words, TextStyle.Strong)), PlateHeight);
            return;
        }
    }

    /// <summary>The words stand below the control if they fit, since what a button is about lies above it.</summary>
    private void Follow(Area control)
    {
        var screen = Object.Area();
        Vector2 one = screen.ToLocal(control.ToScreen(Vector2.Zero)), other = screen.ToLocal(control.ToScreen(control.Size));
        Vector2 low = Vector2.Min(one, other), high = Vector2.Max(one, other);
        float rim = MathF.Round(Rim + 2 * MathF.Sin(age * 6));
        ring.Area.Size = high - low + new Vector2(2 * rim);
        ring.Area.AnchoredPosition = low - new Vector2(rim);
        float left = Math.Clamp((low.X + high.X - plate.Area.Width) / 2, Margin, MathF.Max(Margin, screen.Width - plate.Area.Width - Margin));
        if (low.Y > screen.Height - TopEdge && low.X > screen.Width / 2)
        {
            // Below these stand the task and the card of an item.
            plate.Area.AnchoredPosition = new(low.X - Clearance / 2 - plate.Area.Width, (low.Y + high.Y - PlateHeight) / 2);
            return;
        }
        bool fitsBelow = low.Y > PlateHeight + 2 * Margin;
        plate.Area.AnchoredPosition = new(left, fitsBelow ? MathF.Max(Margin, low.Y - Clearance - PlateHeight) : high.Y + Clearance / 2);
    }
}
