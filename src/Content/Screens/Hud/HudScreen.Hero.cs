/*
 * Builds the hero's side of the HUD: the globe of health, the dials of food and water, the plate
 * with level, experience and energy, and the column below it with the new level and the boosters.
 * Needs and Progress fill fields of Status, and EnergyBadge reads one of them, so it can run only
 * after Progress. Vitals makes the same dials again for the map of the world, through the shared
 * Dial. Once built, ShowsEnergyWhenTired rearranges the plate as the hero tires and recovers.
 */
using UI;

namespace Tavrel.Content.Screens;

/// <summary>The left side: how the hero fares, how far he has come, and what works in him.</summary>
public static partial class HudScreen
{
    /// <summary>
    /// BarLeft and BarWidth are measured inside a line of the plate. Bar and EnergyBadge share
    /// them, so that the badge begins where the bar ends.
    /// </summary>
    private const float ProgressHeight = 68, BarLeft = 26, BarWidth = 98;
    internal const string BelowProgress = "BelowProgress";

    /// <summary>Health, food and water, as the map of the world shows them: in a row along its lower edge.</summary>
    public static void Vitals(SceneObject canvas, float height)
    {
        // A dial without a plate is 50 wide, its figure begins 8 further on and takes 60: 118
        // together. A larger dial or figure needs a larger step, or neighbours overlap.
        const float step = 118;
        var corner = new SceneObject("Needs", canvas).Area().Place(Side.Bottom, -110, 0, 3 * step, height).Object;
        corner.Add<UIMapFoodWater>(needs =>
        {
            // (height - 50) / 2 centres the dials in the strip, whatever height the caller gives:
            // at 80 they stand 15 above its lower edge.
            needs.health = Dial(corner, "Health", "heart", Palette.Health, 0, (height - 50) / 2, 50);
            needs.hunger = Dial(corner, "Hunger", "food", Palette.Food, step, (height - 50) / 2, 50);
            needs.water = Dial(corner, "Water", "water", Palette.Water, 2 * step, (height - 50) / 2, 50);
        });
    }

    /// <summary>
    /// Health, Radiation, Hunger and Water go straight under ui by these names, since HudLayout
    /// looks them up there as one line that stays in fights.
    /// </summary>
    private static void Needs(Status status, SceneObject ui)
    {
        var globe = ui.Put<Gauge>("Health", gauge => { gauge.Kind = GaugeKind.Globe; gauge.TakesPointer = false; }); // whoever stands behind it can be clicked
        globe.Area.Place(Side.BottomLeft, 38, Edge, 180, 180);
        var heart = Glyph(globe, "heart", Palette.Bone);
        heart.Area.Place(Side.Center, 0, 38, 20, 20);

        var badge = Plate(ui, "Radiation");
        badge.Area.Place(Side.BottomLeft, 196, 196, 76, 32);
        Glyph(badge, "radiation", Palette.Radiation).Area.Place(Side.Left, 8, 0, 20, 20);
        var radiation = Words(badge, "Amount", TextStyle.Count, Side.Right);
        radiation.Area.Fill(right: 10);

        // The edge of the screen belongs to ui and not to the globe, and is handed to UIHeroHP
        // below, which so drives globe, heart, figure and edge together.
        var edge = ui.Add<ScreenEdge>(edge => edge.heartbeat = Audio.Info("heartbeat"));
        status.HeroHP = globe.Object.Add<UIHeroHP>(health =>
        {
            health.HPGlobe = globe;
            health.PulseImage = heart;
            health.DiseaseText = radiation;
            health.Edge = edge;
        });
        // The globe ends at 38 + 180 = 218, so this dial begins 4 to the right of it.
        status.PercentHeroHungry = Dial(ui, "Hunger", "food", Palette.Food, 222, 114, hasPlate: true);
        status.PercentHeroThirsty = Dial(ui, "Water", "water", Palette.Water, 240, 34, hasPlate: true);
    }

    /// <summary>
    /// The name serves twice, as the object's name and as the end of the tooltip's term "Hud/" +
    /// name. With a plate, the figure begins at 68 + 13 = 81 and ends at 141, inside the plate that
    /// reaches from 72 to 142. Without one it stands closer and is marked as lying on the world.
    /// </summary>
    private static NeedDial Dial(SceneObject ui, string name, string icon, SKColor color, float x, float y, float size = 68,
        bool hasPlate = false)
    {
        var dial = ui.Put<Gauge>(name, gauge =>
        {
            gauge.Kind = GaugeKind.Dial;
            gauge.Icon = icon;
            gauge.Color = color;
            gauge.Max = 100;
        });
        dial.Area.Place(Side.BottomLeft, x, y, size, size);
        Explain(dial, "Hud/" + name);
        if (hasPlate) Plate(dial.Object, "Behind").Area.Place(Side.Left, size + 4, 0, 70, 32);
        var percent = Words(dial, "Percent", TextStyle.Count, Side.Left);
        percent.IsOnWorld = !hasPlate;
        percent.Area.Place(Side.Left, size + (hasPlate ? 13 : 8), 0, 60, 26);
        return new(dial, percent);
    }

    /// <summary>
    /// The plate is a child of "Progress", since HudLayout fades "Progress/Plate". Experience
    /// counts from 0 to 1, energy from 0 to 100.
    /// </summary>
    private static void Progress(Status status, SceneObject ui)
    {
        var place = new SceneObject("Progress", ui).Area().At(Edge, Edge, QuestTracker.Width, ProgressHeight);
        var plate = Plate(place.Object, "Plate");
        plate.Area.Fill();
        var shield = plate.Put<CustomGraphic>("Shield", drawn => drawn.Draw = static (painter, box) =>
            painter.LevelMark(box.Left, box.Top, box.Width));
        shield.Area.At(12, 8, 46, 52);
        status.LVLText = Words(shield, "Level", TextStyle.Heading with { Weight = FontWeight.Bold }, Side.Center);
        status.LVLText.Area.Fill();

        (status.ExperienceSlider, status.ExperienceText) = Bar(plate, "Experience", "level-up", Palette.Experience, 1);
        (status.EnergySlider, status.EnergyText) = Bar(plate, "Energy", "run", Palette.Energy, 100);
        // Bar returns only the gauge and the figure, so the lines are reached as the gauges'
        // parents. Wrapping a gauge in another object would make this move the wrong area.
        plate.Object.Add<ShowsEnergyWhenTired>(row => (row.energy, row.above) = (status.EnergySlider.Object.Parent!.Area(), status.ExperienceSlider.Object.Parent!.Area()));

        // HudLayout looks for the new level's button and for the quests under this name, so both
        // have to be children of this column.
        var below = Stack(ui, BelowProgress, Apart);
        below.Area.At(Edge, Edge + ProgressHeight + Apart, QuestTracker.Width, 440);
        status.levelUpSound = Audio.Info("level-up");
        status.buttonPerksNewLevel = below.Put<Button>("NewLevel", button =>
        {
            button.Term = "Hud/ChooseSkill";
            button.Icon = "level-up";
            button.Kind = ButtonKind.Main;
            button.Action = GameKeys.Skills;
        });
        status.buttonPerksNewLevel.Area.At(0, 0, QuestTracker.Width, Sizes.Button);
        // Stays off until there is a skill to choose. HudLayout only fades it and doesn't switch
        // it on.
        status.buttonPerksNewLevel.Object.SetActive(false);
        Boosters(ui, below.Object);
    }

    /// <summary>Between the energy and its figure.</summary>
    public static Label EnergyBadge(Status status)
    {
        // Stands in the energy's line, so it comes and goes with that line. Each call puts in
        // another badge, so one call is enough for a HUD.
        var badge = status.EnergySlider!.Object.Parent!.Put<Label>("EnergyBuff", label =>
        {
            label.Style = figures;
            label.Color = Palette.Energy;
            label.TakesPointer = true;
        });
        // Begins at 26 + 98 + 8 = 132, where the area of the figure begins too. They share it
        // because the figure is aligned to the right.
        badge.Area.Place(Side.Left, BarLeft + BarWidth + 8, 0, 56, 24);
        Explain(badge, "Hud/Rested");
        return badge;
    }

    /// <summary>A line of the plate: what is measured, how much there is of it, and the figure.</summary>
    private static (Gauge Bar, Label Figure) Bar(Surface plate, string name, string icon, SKColor color, float most)
    {
        // Fills the whole height of the plate, so both lines start on the same spot in the middle.
        // ShowsEnergyWhenTired moves them apart.
        var line = new SceneObject(name + "Line", plate.Object).Area().Fill(left: 70, right: 14);
        Glyph(line, icon, color).Area.Place(Side.Left, 0, 0, 18, 18);
        var bar = line.Put<Gauge>(name + "Bar", gauge => { gauge.Color = color; gauge.Max = most; });
        bar.Area.Place(Side.Left, BarLeft, 0, BarWidth, 10);
        Explain(bar, "Hud/" + name);
        var figure = Words(line, name, figures, Side.Right);
        figure.Smallest = 14;
        figure.Area.Fill(left: BarLeft + BarWidth + 8);
        return (bar, figure);
    }

    /// <summary>
    /// The menu is a component of ui and only refers to the rows, so switching the rows' object off
    /// doesn't switch the menu off.
    /// </summary>
    private static void Boosters(SceneObject ui, SceneObject below)
    {
        var rows = Stack(below, "Boosters", 6);
        // The height of 0 is only a start: the column grows with the rows that are on.
        rows.Area.At(0, 0, QuestTracker.Width, 0).FitsHeight = true;
        ui.Add<BoosterMenu>(menu =>
        {
            menu.menu = rows.Object;
            // One row for each name in BoosterKind, in the order of the values, so a new kind gets
            // its row without a change here.
            menu.tinctures = [.. Enum.GetNames<BoosterKind>().Select(Row<TinctureItem>)];
            menu.xpBooster = Row<XpItem>("Experience");
            menu.button = rows.Put<Button>("Fold", button => { button.Term = "Hud/Unfold"; button.Action = GameKeys.Boosters; });
            menu.button.Area.At(0, 0, BoosterRow.Folded, BoosterRow.Height);
        });

        T Row<T>(string name) where T : BoosterRow, new()
        {
            var row = rows.Put<T>(name + "Booster");
            row.Area.At(0, 0, BoosterRow.Folded, BoosterRow.Height);
            // Rows start switched off, which leaves only the fold button in the column until a
            // booster works.
            row.Object.SetActive(false);
            return row;
        }
    }

    /// <summary>
    /// Spacing and alignment are set after Pack, so they hold even if Pack touches them.
    /// </summary>
    private static Column Stack(SceneObject parent, string name, float spacing) => parent.Put<Column>(name, column =>
    {
        column.Pack();
        column.Spacing = spacing;
        column.Alignment = Side.TopLeft;
    });

    /// <summary>What stands above takes the middle of the plate meanwhile.</summary>
    private sealed class ShowsEnergyWhenTired : Component
    {
        private const float HalfARow = 13;

        /// <summary>
        /// Null until the first frame, which equals neither true nor false, so the first frame sets
        /// the lines in any case.
        /// </summary>
        private bool? isShown;

        public Area energy = null!, above = null!;

        protected override void Frame()
        {
            // Without a GameManager the pattern fails and the hero counts as not tired, which
            // hides the energy.
            bool isTired = GameManager.Instance is { Energy: < EnergyTimer.Tired };
            if (isShown == isTired) return;
            isShown = isTired;
            energy.Object.SetActive(isTired);
            energy.AnchoredPosition = energy.AnchoredPosition with { Y = -HalfARow };
            // Y grows upwards. When he is tired, experience goes to 13 and energy to -13, so their
            // middles are 26 apart; otherwise experience returns to 0 and has the plate to itself.
            above.AnchoredPosition = above.AnchoredPosition with { Y = isTired ? HalfARow : 0 };
        }
    }
}
