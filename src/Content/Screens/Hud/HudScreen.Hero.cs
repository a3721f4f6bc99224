using UI;

namespace Tavrel.Content.Screens;

/// <summary>The left side: how the hero fares, how far he has come, and what works in him.</summary>
public static partial class HudScreen
{
    private const float ProgressWidth = 388;
    internal const string BelowProgress = "BelowProgress";

    /// <summary>Health, food and water, as the map of the world shows them: in a row along its lower edge.</summary>
    public static void Vitals(SceneObject canvas, float height)
    {
        const float step = 118;
        var corner = new SceneObject("Needs", canvas).Area().Place(Side.Bottom, -110, 0, 3 * step, height).Object;
        corner.Add<UIMapFoodWater>(needs =>
        {
            needs.health = Dial(corner, "Health", "heart", Palette.Health, 0, (height - 50) / 2, 50);
            needs.hunger = Dial(corner, "Hunger", "food", Palette.Food, step, (height - 50) / 2, 50);
            needs.water = Dial(corner, "Water", "water", Palette.Water, 2 * step, (height - 50) / 2, 50);
        });
    }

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

        var edge = ui.Add<ScreenEdge>(edge => edge.heartbeat = Audio.Info("heartbeat"));
        status.HeroHP = globe.Object.Add<UIHeroHP>(health =>
        {
            health.HPGlobe = globe;
            health.PulseImage = heart;
            health.DiseaseText = radiation;
            health.Edge = edge;
        });
        status.PercentHeroHungry = Dial(ui, "Hunger", "food", Palette.Food, 222, 114, hasPlate: true);
        status.PercentHeroThirsty = Dial(ui, "Water", "water", Palette.Water, 240, 34, hasPlate: true);
    }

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

    private static void Progress(Status status, SceneObject ui)
    {
        var place = new SceneObject("Progress", ui).Area().At(Edge, Edge, ProgressWidth, 92);
        var plate = Plate(place.Object, "Plate");
        plate.Area.Fill();
        var shield = plate.Put<CustomGraphic>("Shield", drawn => drawn.Draw = static (painter, box) =>
            painter.LevelMark(box.Left, box.Top, box.Width));
        shield.Area.At(14, 12, 60, 68);
        status.LVLText = Words(shield, "Level", TextStyle.Heading with { Size = 26, Weight = FontWeight.Bold }, Side.Center);
        status.LVLText.Area.Fill();

        var earned = new SceneObject("Earned", plate.Object).Area().Fill();
        var title = earned.Put<Label>("Title", label =>
        {
            label.Term = "Hud/Experience";
            label.Style = TextStyle.Overline;
            label.Color = Palette.Dust;
        });
        title.Area.At(94, 12, 130, 24);
        (status.ExperienceSlider, status.ExperienceText) = Bar(earned, "Experience", Palette.Experience, 1, 12);
        status.ExperienceSlider.Area.At(94, 38, 278, 10);
        var energy = new SceneObject("EnergyRow", plate.Object).Area().Fill();
        Glyph(energy, "run", Palette.Energy).Area.At(92, 61, 20, 20);
        (status.EnergySlider, status.EnergyText) = Bar(energy, "Energy", Palette.Energy, 100, 59);
        status.EnergySlider.Area.At(120, 66, 156, 10);
        Explain(status.EnergySlider, "Hud/Energy");
        plate.Object.Add<ShowsEnergyWhenTired>(row => (row.energy, row.above) = (energy.Object, earned));

        var below = Stack(ui, BelowProgress, 12);
        below.Area.At(Edge, Edge + 104, ProgressWidth, 440);
        status.levelUpSound = Audio.Info("level-up");
        status.buttonPerksNewLevel = below.Put<Button>("NewLevel", button =>
        {
            button.Term = "Hud/ChooseSkill";
            button.Icon = "level-up";
            button.Kind = ButtonKind.Main;
            button.Action = GameKeys.Skills;
        });
        status.buttonPerksNewLevel.Area.At(0, 0, ProgressWidth, Sizes.Button);
        status.buttonPerksNewLevel.Object.SetActive(false);
        Boosters(ui, below.Object);
    }

    /// <summary>Between the energy and its figure, for which the bar makes room.</summary>
    public static Label EnergyBadge(Status status)
    {
        var energy = status.EnergySlider!;
        energy.Area.At(120, 66, 104, 10);
        var badge = energy.Object.Parent!.Put<Label>("EnergyBuff", label =>
        {
            label.Style = figures;
            label.Color = Palette.Energy;
            label.TakesPointer = true;
        });
        badge.Area.At(232, 59, 56, 24);
        Explain(badge, "Hud/Rested");
        return badge;
    }

    private static (Gauge Bar, Label Figure) Bar(Component plate, string name, SKColor color, float most, float top)
    {
        var figure = Words(plate, name, figures, Side.Right);
        figure.Area.At(222, top, 150, 24);
        return (plate.Put<Gauge>(name + "Bar", gauge => { gauge.Color = color; gauge.Max = most; }), figure);
    }

    private static void Boosters(SceneObject ui, SceneObject below)
    {
        var rows = Stack(below, "Boosters", 6);
        rows.Area.At(0, 0, ProgressWidth, 0).FitsHeight = true;
        ui.Add<BoosterMenu>(menu =>
        {
            menu.menu = rows.Object;
            menu.tinctures = [.. Enum.GetNames<BoosterKind>().Select(Row<TinctureItem>)];
            menu.xpBooster = Row<XpItem>("Experience");
            menu.button = rows.Put<Button>("Fold", button => { button.Icon = "right"; button.Action = GameKeys.Boosters; });
            menu.button.Area.At(0, 0, 44, 40);
        });

        T Row<T>(string name) where T : BoosterRow, new()
        {
            var row = rows.Put<T>(name + "Booster");
            row.Area.At(0, 0, BoosterRow.Folded, BoosterRow.Height);
            row.Object.SetActive(false);
            return row;
        }
    }

    private static Column Stack(SceneObject parent, string name, float spacing) => parent.Put<Column>(name, column =>
    {
        column.Pack();
        column.Spacing = spacing;
        column.Alignment = Side.TopLeft;
    });

    /// <summary>What stands above takes the middle of the plate meanwhile.</summary>
    private sealed class ShowsEnergyWhenTired : Component
    {
        private const float HalfARow = 14;

        private bool? isShown;

        public SceneObject energy = null!;
        public Area above = null!;

        protected override void Frame()
        {
            bool isTired = GameManager.Instance is { Energy: < EnergyTimer.Tired };
            if (isShown == isTired) return;
            isShown = isTired;
            energy.SetActive(isTired);
            above.AnchoredPosition = new(0, isTired ? 0 : -HalfARow);
        }
    }
}
