/*
 * Registers and builds the window in which a Locker is picked. Build makes the timer, the pins and
 * the buttons and hands them to the Locker, which keeps the state; Draw reads that state and
 * paints all pins in one picture. Taps and settings reach the Locker from the two buttons or,
 * through PinTaps, from presses on the picture.
 */
namespace Tavrel.Content.Screens;

/// <summary>The window in which a lock is picked: the lock cut open, and two buttons.</summary>
[ContentModule]
internal static class LockPanel
{
    /// <summary>
    /// Draw centres the row by this number but goes through locker.stages, so the two have to
    /// agree; Build adds just as many.
    /// </summary>
    private const int Pins = 3;
    private const float Width = 640, Margin = 28, Depth = 340, Pitch = 104, PinWidth = 44;

    private static readonly SKColor brass = new(0x8A, 0x6A, 0x2C), steel = new(0xA9, 0xB4, 0xBA);

    public static void Register() => Catalogue.Add(Locker.Template, Build);

    private static SceneObject Build()
    {
        var locker = Popup.Make<Locker>("Lockpick", "Lockpick/Title", "lock", Width, 660);
        var panel = locker.Object.Need<Panel>();
        panel.Put<Label>("Hint", hint => { hint.Term = "Lockpick/Hint"; hint.Color = Palette.Dust; hint.Wraps = true; })
            .Area.At(Margin, 92, Width - 2 * Margin - 90, 80);
        var clock = panel.Put<Label>("Time", time => time.Alignment = Side.Right);
        clock.Area.At(Width - Margin - 80, 92, 80, 30);
        locker.Timer = clock.Object.Add<MiniGameTimerController>(timer => timer.TimerText = clock);
        locker.Timer.TimerBar = panel.Put<Gauge>("Time left", bar => bar.Value = bar.Max = 1);
        locker.Timer.TimerBar.Area.At(Width - Margin - 80, 126, 80, 10);

        // The pins are objects without a picture of their own. Their order in stages is that from
        // left to right in Draw.
        for (int i = 0; i < Pins; i++)
            locker.stages.Add(new SceneObject("Pin", locker.Object)
                .Add<StageController>(pin => { pin.SpringStrength = 15; pin.PinMoveOnTap = 26; pin.TestDelta = 10; }));
        locker.picture = panel.Put<CustomGraphic>("Lock", picture => picture.Draw = (painter, box) => Draw(painter, box, locker));
        locker.picture.Area.At(Margin, 184, Width - 2 * Margin, Depth + 24);
        locker.picture.Object.Add<PinTaps>(taps => taps.Locker = locker);
        locker.picture.TakesPointer = true;

        // Two buttons and three margins fill the width: (640 - 84) / 2 = 278, so the second starts
        // at 334 and ends at 612, one margin from the edge.
        float half = (Width - 3 * Margin) / 2;
        panel.Put<Button>("Tap", tap => { tap.Term = "Lockpick/Tap"; tap.Key = Key.Space; tap.PadKey = Key.GamepadX; tap.Clicked = locker.Tap; })
            .Area.At(Margin, 572, half, 60);
        locker.FixStageButton = panel.Put<Button>("Set", set =>
        {
            set.Term = "Lockpick/Set";
            set.Key = Key.E;
            set.PadKey = Key.GamepadY;
            set.Clicked = locker.OnFixButtonClick;
        });
        locker.FixStageButton.Area.At(2 * Margin + half, 572, half, 60);
        locker.tapSound = Audio.Clip("slot-lift");
        locker.setSound = Audio.Clip("switch");
        locker.missSound = Audio.Clip("door-locked");
        locker.openSound = Audio.Clip("lock-open");
        return locker.Object;
    }

    private static void Draw(Painter painter, SKRect box, Locker locker)
    {
        // Heights count upwards from the roof and the painter's Y downwards, hence the
        // subtractions: a pin with a Height of -100 has its top 100 below the roof.
        float roof = box.Top + 12, line = roof - Locker.OpenLine;
        painter.Box(box, brass, 14);
        painter.Box(new(box.Left, line, box.Right, box.Bottom), brass.Mix(Palette.Amber, 0.3f), 14);
        for (int i = 0; i < locker.stages.Count; i++)
        {
            var pin = locker.stages[i];
            // The middles of the three pins lie at -104, 0 and 104 from that of the box.
            float left = box.MidX + (i - (Pins - 1) / 2f) * Pitch - PinWidth / 2, right = left + PinWidth, top = roof - pin.Height, split = roof - pin.OpenPoint;
            SKColor colour;
            // Being fixed comes first, so a pin that is set looks so even while it is active.
            if (pin.IsFixed) colour = Palette.Good;
            else if (pin.IsActive) colour = Palette.AmberLit;
            else colour = Palette.Ash;
            painter.Inset(new(left - 8, roof - 2, right + 8, roof + Depth));
            // Eight turns share the way from the roof to the pin, so the spring tightens as it
            // rises: 80 apart they are 10 from each other, 40 apart only 5.
            for (int turn = 0; turn < 8; turn++)
                painter.Box(SKRect.Create(left + 4 + turn % 2 * 4, float.Lerp(roof, top, turn / 8f), PinWidth - 12, 4), Palette.Dust, 2);
            // The pin is drawn in two parts with a gap of 4 around split. The gap lies on the line
            // when OpenPoint equals OpenLine.
            painter.Box(new(left, top, right, split - 2), steel.Mix(colour, 0.3f), 5);
            painter.Box(new(left, split + 2, right, top + StageController.PinHeight), colour, 8);
            if (pin.Glows) painter.Glyph("up", left + PinWidth / 2, top + StageController.PinHeight - 24, 30, Palette.Ink);
        }
        // Painted last, so that it runs across the pins. With no active stage the pattern fails,
        // and only a solved lock makes it good.
        painter.Box(new(box.Left, line - 2, box.Right, line + 2),
            locker.IsSolved || locker.ActiveStage is { IsLevel: true } ? Palette.Good : Palette.Bone);
    }

    /// <summary>A press anywhere on the lock is a tap on the pin whose turn it is, and one with the right button sets it.</summary>
    private sealed class PinTaps : Component, IPressTarget
    {
        /// <summary>
        /// Has to be set as the component is added, as Build does, since a press uses it unchecked.
        /// </summary>
        public Locker Locker = null!;

        public void PointerPressed(PointerEvent pointer)
        {
            if (pointer.Button == Key.MouseRight) Locker.OnFixButtonClick();
            else Locker.Tap();
        }

        /// <summary>
        /// The press has done it all; this is here because IPressTarget asks for it.
        /// </summary>
        public void PointerReleased(PointerEvent pointer) { }
    }
}
