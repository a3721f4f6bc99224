/*
 * Builds the gauges, the progress plate and the clock once in Created, then keeps them current in
 * two ways. The hero's values are pushed: Watch subscribes to HeroValueChange of the current
 * GameManager, and Show reads them all anew on each event. The time of day is polled in Frame,
 * which also looks for a GameManager while none is held. Both ways write into parts that the Build
 * methods have made, so these must run first.
 */
namespace Tavrel.Game.Interface;

/// <summary>
/// What the player needs to know of the hero at a glance, at the edges of the screen: health, hunger and thirst, level and experience,
/// travel energy, and the time of day. Belongs on a canvas.
/// </summary>
public sealed class HeroGauges : Component
{
    private const int DawnHour = 6, DuskHour = 20;

    private Gauge health = null!, hunger = null!, water = null!, experience = null!, energy = null!;
    private Label experienceText = null!, energyText = null!, clock = null!;
    private Picture sky = null!;
    private Drawn level = null!;
    private GameManager? game;
    /// <summary>
    /// An hour that no clock shows, so the first comparison in Frame differs and the text and the
    /// sky get written.
    /// </summary>
    private WorldTime shown = new() { Hours = -1 };

    protected override void Created()
    {
        BuildNeeds();
        BuildProgress();
        BuildClock();
    }

    protected override void SwitchedOn() => Watch(GameManager.Instance);

    protected override void SwitchedOff() => Watch(null);

    protected override void Frame()
    {
        // Catches a GameManager that comes into being only after SwitchedOn.
        if (game.OrNone() == null) Watch(GameManager.Instance);
        if (game.OrNone() is not { } state || state.LocalTime == shown) return;
        shown = state.LocalTime;
        clock.Text = shown.ToString();
        // Dawn counts as day and dusk as night: the sun stands from 6 until the end of hour 19,
        // the moon from 20.
        sky.Image = shown.Hours is >= DawnHour and < DuskHour ? "sun" : "moon";
    }

    /// <summary>
    /// Leaves the old game before joining the new one, so that no event arrives twice. Null only
    /// unsubscribes, and the gauges keep their last values. Show is called at once because the
    /// event tells of later changes only.
    /// </summary>
    private void Watch(GameManager? state)
    {
        if (game.OrNone() is { } before) before.HeroValueChange -= Show;
        game = state;
        if (state == null) return;
        state.HeroValueChange += Show;
        Show();
    }

    private void Show(HeroValue value, float amount, bool fireEvents) => Show();

    private void Show()
    {
        if (game.OrNone() is not { } state) return;
        (health.Most, health.Value) = (state.GetMaxEHP(), state.HP);
        (hunger.Value, water.Value) = (state.hunger, state.water);
        (experience.Most, experience.Value) = (HeroLevels.ExperienceFrom(state.LVL), state.Experience);
        energy.Value = state.Energy;
        // Reads back the Most that was set above, so it has to come after that assignment.
        experienceText.Text = $"{Grouped(state.Experience)} / {Grouped((int)experience.Most)}";
        energyText.Text = $"{state.EnergyInt} / 100";
        // The mark stores no level; its delegate reads LVL while painting, so a redraw is all it
        // needs.
        level.Redraw();
    }

    private void BuildNeeds()
    {
        // Most is left out here, since Show takes it from GetMaxEHP each time; the dials have a
        // fixed 100.
        health = this.Put<Gauge>("Health", gauge => gauge.Kind = GaugeKind.Globe);
        health.Object.Area().Place(Side.BottomLeft, 38, 32, 180, 180);
        hunger = Dial("Hunger", "food", Palette.Food, 222, 114);
        water = Dial("Water", "water", Palette.Water, 240, 34);
    }

    private Gauge Dial(string name, string icon, SkiaSharp.SKColor color, float x, float y)
    {
        var dial = this.Put<Gauge>(name, gauge => (gauge.Kind, gauge.Icon, gauge.Color, gauge.Most) = (GaugeKind.Dial, icon, color, 100));
        dial.Object.Area().Place(Side.BottomLeft, x, y, 68, 68);
        return dial;
    }

    private void BuildProgress()
    {
        var plate = this.Put<Surface>("Progress", surface => (surface.Kind, surface.Opacity) = (SurfaceKind.Plate, .74f));
        plate.Object.Area().At(Gap.Screen, Gap.Screen, 388, 92);

        // Without a game the mark shows level 1.
        level = plate.Put<Drawn>("Level", drawn => drawn.Draw = (painter, box) => painter.LevelMark(box.Left, box.Top, box.Width, game.OrNone()?.LVL ?? 1));
        level.Object.Area().At(14, 12, 60, 68);

        var title = plate.Put<Label>("Title", label => (label.Term, label.Style, label.Color) = ("Hud/Experience", TextStyle.Overline, Palette.Dust));
        title.Object.Area().At(94, 12, 130, 24);
        experienceText = Figure(plate, "Experience", 12);
        experience = plate.Put<Gauge>("ExperienceBar", gauge => gauge.Color = Palette.Experience);
        experience.Object.Area().At(94, 38, 278, 10);

        var icon = plate.Put<Picture>("EnergyIcon", picture => (picture.Image, picture.Color) = ("energy", Palette.Energy));
        icon.Object.Area().At(92, 61, 20, 20);
        // The 100 is written out again in the energy text in Show; change both together.
        energy = plate.Put<Gauge>("EnergyBar", gauge => (gauge.Color, gauge.Most) = (Palette.Energy, 100));
        energy.Object.Area().At(120, 66, 180, 10);
        energyText = Figure(plate, "Energy", 59);
    }

    /// <summary>
    /// A number at the right of the plate. Its right edge, 222 + 150 = 372, is also that of the
    /// experience bar, 94 + 278.
    /// </summary>
    private static Label Figure(Surface plate, string name, float top)
    {
        var figure = plate.Put<Label>(name, label => (label.Style, label.Alignment) = (TextStyle.Key, Side.Right));
        figure.Object.Area().At(222, top, 150, 24);
        return figure;
    }

    private void BuildClock()
    {
        var plate = this.Put<Surface>("Time", surface => (surface.Kind, surface.Opacity) = (SurfaceKind.Plate, .74f));
        // Negative offsets lead inwards from this corner, as positive ones do from the bottom left
        // in BuildNeeds.
        plate.Object.Area().Place(Side.TopRight, -Gap.Screen, -280, 118, 40);
        sky = plate.Put<Picture>("Sky", picture => (picture.Image, picture.Color) = ("sun", Palette.Energy));
        sky.Object.Area().At(14, 9, 22, 22);
        clock = plate.Put<Label>("Clock", label => label.Style = TextStyle.Strong);
        clock.Object.Area().At(46, 8, 64, 24);
    }

    /// <summary>Thousands set apart by a narrow gap.</summary>
    private static string Grouped(int number) => number.ToString("#,0", System.Globalization.CultureInfo.InvariantCulture).Replace(',', '\u2009');
}
