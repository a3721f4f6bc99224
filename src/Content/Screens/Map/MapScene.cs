/*
 * Puts together the map scene and the handle of the global map, both entered in the catalogue by
 * Register. Build hangs everything on one root that stays switched off until the end, and its
 * order matters: what is put on the table later lies over what came before, and some steps need
 * the results of earlier ones. Points are written in units of the paper and turned into map
 * positions by Chart.OnMap. The small makers of layers, labels and countdowns also serve the
 * places, the traffic and the tornado.
 */
namespace Tavrel.Content.Screens;

/// <summary>The scene "MapScene": the paper on its table, all that lies and moves on it, and the HUD above.</summary>
[ContentModule]
internal static partial class MapScene
{
    /// <summary>A walk is something to watch, not to wait for: ten seconds to the next place, less than a minute to the farthest.</summary>
    private const float SecondsPerUnitWalked = .3f;

    /// <summary>On the paper.</summary>
    private static readonly Vector2 bridge = new(1542, 676);

    public static void Register()
    {
        Catalogue.AddScene("MapScene", Build);
        Catalogue.Add(GlobalMapHandle.Template, Handle);
    }

    /// <summary>A child of a layer that stays on a point of the map.</summary>
    public static T PutOnMap<T>(this SceneObject layer, string name, float size, Action<T>? setup = null) where T : MapLabel, new()
    {
        // The setup runs before the label is placed, so a place or size given to the area in it is
        // overwritten by the next line.
        var label = layer.Put(name, setup);
        label.Area.Place(Side.Center, 0, 0, size, size);
        return label;
    }

    /// <summary>
    /// Each row gives one restriction, and the rows of the files found under that name are joined
    /// into one list.
    /// </summary>
    private static SceneObject Handle() => new SceneObject(nameof(GlobalMapHandle)).Add<GlobalMapHandle>(handle =>
        handle.MovementRestrictionDueToTheQuestList =
        [
            .. ContentFolder.Named("restrictions.tsv").SelectMany(Table.Read).Select(row =>
                new MovementRestrictionDueToTheQuest(row["quest"], row.Word<LocationNameKey>("key"), row.Word<SceneName>("scene"))),
        ]).Object;

    private static void Build(Scene scene)
    {
        CommonObjects.State();
        var root = new SceneObject("GlobalMap");
        root.SetActive(false); // nothing begins before all is wired
        var map = root.Add<GlobalMap.GlobalMap>();
        root.Add<MapPathfinding>(finder => (finder.cells, finder.WalkToDevide) = (Chart.Cells(), SecondsPerUnitWalked));
        Camera(root);

        // Order on the table is order of drawing: sheet, bridge, lines, traffic, storm, places and
        // last the traveller.
        var table = root.Put<Canvas>("MapCanvas", canvas => canvas.Order = -2).Object;
        table.Add<MapControls>(controls => controls.FindGoal = StoryArrow.FindPlace);
        table.Put<MapSheet>("Sheet").Area.Fill();
        MapSheet.PrintAhead();
        Bridge(table);
        // Shares its red with the route, but the paper mixed into it and the lack of creeping tell
        // the two apart.
        var preview = Line(table, "Preview", Palette.RedPencil.Mix(Palette.Paper, .15f));
        preview.Creeps = false;
        var journey = root.Add<MapPath>(path => path.lineRenderer = Line(table, "Route", Palette.RedPencil));
        // Added here so that its line lies below the traffic. The rest of it is wired further
        // down.
        var tornado = root.Add<TornadoMarker>(tornado => tornado.line = Line(table, "Tornado route", Palette.Sheet));
        MapTraffic.Build(Layer(table, "Traffic"));
        var storm = Layer(table, "Storm"); // below the places, whose names stay readable
        Places(map, Layer(table, "Places"));
        // Has to follow Places, since the tornado looks for its goal among the locations added
        // there.
        Tornado(tornado, storm, map);
        journey.markerPoint = new("Hero's point", root);
        journey.playerMarker = Traveller(table);
        MapHud.Build<UILocationPreview>(root, preview);
        root.SetActive(true);
    }

    /// <summary>
    /// As large as the table, so a label placed from the centre means the same point in whichever
    /// layer it lies.
    /// </summary>
    public static SceneObject Layer(SceneObject table, string name) => new SceneObject(name, table).Area().Fill().Object;

    public static MapLine Line(SceneObject table, string name, SKColor color) => table.Put<MapLine>(name, line => line.Color = color);

    /// <summary>The middle of the screen can be anywhere over the islands, but never so far out that much of the table is seen.</summary>
    private static void Camera(SceneObject root)
    {
        new SceneObject("MapCamera", root).Add<GlobalMapCameraController>(camera =>
        {
            // Zoom counts canvas units to a unit of the map. The factors are meant for a unit of
            // paper, so at 1.2 a stretch of 100 on the paper takes 120 on the canvas.
            camera.MinZoom = .6f * Chart.PaperPerUnit;
            camera.MaxZoom = 1.8f * Chart.PaperPerUnit;
            camera.Zoom = 1.2f * Chart.PaperPerUnit;
            // The chart must have a spot for Home with at least one point, or this throws.
            camera.Position = Over(Chart.Spots.First(static spot => spot.Scene == SceneName.Home).Points[0]); // until the hero is found
        });
        root.Add<GlobalMapCameraBoundsController>(bounds =>
        {
            bounds.BoundCircleCenter = Over(bridge);
            // Nine centres in a row at height 710, from x 930 to 930 + 8 * 170 = 2290. They lie
            // 170 apart, less than the 300 given to each, so the row has no gaps.
            bounds._cameraBoundsData = [.. Enumerable.Range(0, 9).Select(i => new MapCameraBoundsData(Over(new(930 + i * 170, 710)), 300 / Chart.PaperPerUnit))];
        });

        // The camera stands off from what it looks at, so a point of the paper needs this offset
        // to become a camera position. OpeningView subtracts it again to get the point back.
        static Vector3 Over(Vector2 paper) => Chart.OnMap(paper) + GlobalMapCameraController.cameraOffset;
    }

    private static void Bridge(SceneObject table)
    {
        table.Add<BridgeManager>(manager =>
        {
            manager.RepairedModel = Model("Bridge", isWhole: true);
            manager.NotRepairedModel = Model("Half a bridge", isWhole: false);
        });

        // Both models have the same point and size, so changing one for the other shifts nothing.
        SceneObject Model(string name, bool isWhole) => table.PutOnMap<MapLabel>(name, 180, label => label.Point = Chart.OnMap(bridge)).Object
            .Add<CustomGraphic>(drawn => { drawn.TakesPointer = false; drawn.Draw = (painter, box) => MapSheet.DrawBridge(painter, box, isWhole); })
            .Object;
    }

    private static void Tornado(TornadoMarker tornado, SceneObject table, GlobalMap.GlobalMap map)
    {
        // Single demands exactly one "tornado" line in the chart and throws otherwise. The storm
        // sets out from its first point.
        tornado.tornadoSendingPlace = Chart.CellOf(Chart.All("tornado").Single().Points[0]);
        // Places adds only spots of kind "fixed" to this list, so Home must be one. Otherwise Find
        // gives null.
        tornado.tornadoArrivalPlace = map.AllLocations.Find(place => place.Key == LocationNameKey.Home)!;
        tornado.marker = table.PutOnMap<MapLabel>("Tornado", 64).Object;
        tornado.marker.Add<MapFigure>(figure =>
        {
            figure.Icon = "tornado";
            figure.Face = Palette.Sheet;
            figure.Ink = Palette.Bone;
            figure.TakesPointer = true;
        });
        tornado.marker.Add<Tooltip>(tip => tip.Text = "Map/TrafficTornado");
        tornado.timer = Countdown(tornado.marker, Side.Top, 42, Palette.Water);
        Name(tornado.timer, "Map/Storm");
        var plate = tornado.timer.Object.Parent!.Area();
        // Read after Name, which sets the width of the plate to fit the translated words.
        float aside = plate.Width + 4;
        // Places for the words to move to, beginning with the one Countdown gave them: above,
        // below, to either side, then below and half a step aside.
        plate.Object.Add<KeepsOffPlaces>(words => words.Spots =
        [
            (Side.Top, new(0, 42)), (Side.Bottom, new(0, -42)), (Side.Right, new(aside, 0)), (Side.Left, new(-aside, 0)),
            (Side.Bottom, new(aside / 2, -42)), (Side.Bottom, new(-aside / 2, -42)),
        ]);
        tornado.marker.SetActive(false);
    }

    /// <summary>The hero on his way, with the button that makes him run.</summary>
    public static PlayerMarker Traveller(SceneObject table)
    {
        var hero = table.PutOnMap<PlayerMarker>("Traveller", 52);
        hero.markerImage = hero.Object.Add<MapFigure>();
        // Lies on the table and not on the hero, so hiding him does not hide it, and it has to be
        // switched off by itself.
        hero.timer = table.Put<ClockFace>("Remark", face =>
            (face.Words, face.Style, face.IsOnPaper) = (RoadRemarks(), TextStyle.Written with { Size = 36 }, true));
        hero.timer.Area.Place(Side.Bottom, 0, MapHud.Shelf + 14, 900, 50);
        hero.timer.Object.SetActive(false);
        hero.runButton = hero.Put<Button>("Hurry", button =>
        {
            button.Term = "Map/Hurry";
            button.Icon = "run";
            button.Kind = ButtonKind.Main;
            button.Action = GameKeys.Interact;
            button.TakesFocus = false;
        });
        hero.runButton.Area.Place(Side.Top, 0, 62, 170, Sizes.Button);
        // The price is a child of the button, so switching this one object shows or hides both.
        hero.walkPanel = hero.runButton.Object;
        var price = MapHud.Plate(hero.walkPanel, "Price");
        price.Area.Place(Side.Right, 84, 0, 78, Sizes.Button);
        hero.needEnergyToRun = MapHud.Figure(price.Object, "Energy", "run", Palette.Energy);
        hero.needEnergyToRun.Object.Parent!.Area().Fill(left: 10);
        hero.enterButton = hero.Put<Button>("GoIn", button =>
        {
            button.TakesFocus = false;
        });
        // The same spot as the "Hurry" button, so the two are not meant to be seen at once.
        hero.enterButton.Area.Place(Side.Top, 0, 62, 216, Sizes.Button);
        hero.Object.SetActive(false);
        return hero;
    }

    /// <summary>What there is to see on the way, in place of the time that is left. Each line stays long enough to be read.</summary>
    private static Func<long, string> RoadRemarks()
    {
        const int seconds = 8;
        // Terms are numbered from 1 and the first missing number ends the list: with 1, 2 and 4
        // only two lines are found. At least one is needed, since the remainder below cannot be
        // taken by zero.
        List<string> lines = [];
        while (Translations.Find($"Map/Road_{lines.Count + 1}") is { } found) lines.Add(found);
        int line = Random.Shared.Next(lines.Count);
        double next = 0;
        // Ignores the time left that it is given. The first call already moves on from the random
        // line, because next is 0, and after the last line comes the first: of five, 4 is followed
        // by 0. The position lives in this closure, so each traveller has his own.
        return _ =>
        {
            if (GameTime.RealNow < next) return lines[line];
            next = GameTime.RealNow + seconds;
            return lines[line = (line + 1) % lines.Count];
        };
    }

    /// <summary>On a small plate above or below a label.</summary>
    public static ClockFace Countdown(SceneObject label, Vector2 side, float away, SKColor color)
    {
        // The face returned is a child of this plate. Callers reach the plate through its parent
        // to widen, hide or move it.
        var plate = MapHud.Plate(label, "Timer");
        plate.Area.Place(side, 0, away, 104, 30);
        var face = plate.Put<ClockFace>("Left", face => face.Color = color);
        face.Area.Fill();
        return face;
    }

    /// <summary>Says what the time is left for.</summary>
    private static void Name(ClockFace timer, string term)
    {
        const float margin = 56; // also for the sign
        timer.Style = TextStyle.Caption;
        timer.Before = Translations.Format(term);
        timer.Sign = "hourglass";
        // Wide enough for the words and the longest time: words of 80 and digits of 60 give 80 +
        // 60 + 56 = 196. Both are measured in the timer's style, so that must be set first.
        timer.Object.Parent!.Area().Width = Painter.Measure(timer.Before, timer.Style) + Painter.Measure("00:00:00", timer.Style) + margin;
    }
}
