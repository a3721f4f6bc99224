/*
 * Assembles the whole scene of the round in code, under a root that stays inactive until the last
 * line. Build first makes the chart, the camera and the sheet, then one place per line of the
 * pins' table, each with a thing on the layer and a stamp among the labels. Effects, neighbours,
 * traffic and HUD come afterwards, because they look up those places by id or by component. Place
 * wires a single pin and decides whether it is visible at the start.
 */
using Tavrel.Game.Round;

namespace Tavrel.Content.Round;

/// <summary>The scene "MapTest2D": the chart of Aunt Wilma's round, laid over the printed map's table, with the same card and HUD.</summary>
[ContentModule]
internal static class RoundScene
{
    public static void Register() => Catalogue.AddScene(nameof(SceneName.MapTest2D), Build);

    private static void Build(Scene scene)
    {
        CommonObjects.State();
        var root = new SceneObject("Round");
        root.SetActive(false); // nothing begins before all is wired
        var chart = root.Add<CurrentLocation>();
        var camera = Camera(root);

        var table = root.Put<Canvas>("MapCanvas", canvas => canvas.Order = -2).Object;
        table.Add<MapControls>();
        var sheet = table.Put<RoundSheet>("Sheet");
        sheet.Area.Fill();
        sheet.Chart = chart;
        var preview = MapScene.Line(table, "Preview", Palette.RedPencil.Mix(Palette.Paper, .15f));
        preview.Creeps = false;
        var route = MapScene.Line(table, "ArrowLineRenderer", Palette.RedPencil);
        // Below it, right and up on the sheet are x and y, as everything on it is placed and stored.
        var layer = new SceneObject(CurrentLocation.Wrapper, root) { LocalRotation = Euler.Of(new Vector3(90, 0, 0)) };
        chart.markerPoint = new("Hero's point", layer);
        var labels = MapScene.Layer(table, "Places");
        var traveller = MapScene.Traveller(table);
        var markers = root.Add<GlobalMapMarkers>();
        // All places share one route line and one traveller, and are entered in the dictionary
        // with their markers. This loop must come before everything below that searches the layer.
        foreach (var pin in Pin.All)
        {
            var place = Place(pin, chart, layer, labels);
            place.route = route;
            place.playerMarker = traveller;
            markers.Markers[place] = place.marker;
        }
        SheetEffects.Build(sheet, chart, camera, layer, labels);
        NeighbourPins.Add(root, chart);
        // The table must hold a pin with the id AtHome, or the scene cannot be built.
        chart.Home = layer.Child(CurrentLocation.AtHome)!.Need<FindWayToLocation>();
        RoundTraffic.Build(root, labels, layer);
        var hud = MapHud.Build<TravelPopup>(root, preview);
        // Only passing places and Home get an arrow at the edge of the HUD; the other pins go
        // without.
        foreach (var pin in Pin.All.Where(pin => pin.IsPassing || pin.Id == CurrentLocation.AtHome))
            MapHud.Arrow<HelpArrowFind>(hud, pin.Id + "HelpIndicator", pin.Row["icon"]).place = layer.Child(pin.Id)!.Need<FindWayToLocation>();
        root.Add<EnterCurrentLocation>();
        // Searched for under the root, so it has to be there by now; moving this line up would
        // risk finding nothing.
        chart.NameOfDest = root.GetInChildren<CurrentLocUI>()!.locationNameText;
        // Last on purpose: components that start on activation find all their references set.
        root.SetActive(true);
    }

    private static GlobalMapCameraController Camera(SceneObject root)
    {
        root.Add<GlobalMapCameraBoundsController>(bounds =>
        {
            bounds.BoundCircleCenter = GlobalMapCameraController.cameraOffset;
            // The centre is set first because the query reads it and the spread runs at once. With
            // the camera's offset added, -900, 0 and 900 are distances along the chart's x axis.
            bounds._cameraBoundsData = [.. new[] { -900, 0, 900 }
                .Select(x => new MapCameraBoundsData(new Vector3(x, 0, 0) + bounds.BoundCircleCenter, 800))];
        });
        return new SceneObject("MapCamera", root).Add<GlobalMapCameraController>(camera =>
        {
            camera.MinZoom = .42f;
            camera.MaxZoom = 1.35f;
            camera.Zoom = .68f;
            camera.GlideSpeed = 4000;
        });
    }

    private static FindWayToLocation Place(Pin pin, CurrentLocation chart, SceneObject layer, SceneObject labels)
    {
        var thing = new SceneObject(pin.Id, layer) { LocalPosition = pin.Point };
        var place = thing.Add<FindWayToLocation>(place =>
        {
            place.currLocation = chart;
            place.nameID = pin.Id;
            place.configuration = pin.Configuration();
            place.locationName = (LocationName)pin.Row.Whole("number");
            // Only the word "vehicle" gives 2; anything else in the column, even a misspelling,
            // gives 1.
            place.NeedTransportInt = pin.Row["way"] == "vehicle" ? 2 : 1;
        });
        // Danger is capped, so 6 becomes 4, while the other levels go in as written. The pin's
        // configuration takes the danger without this cap.
        thing.Add<LocationDangerAndLootToPopup>(levels =>
            (levels.DangerLevel, levels.WoodLevel, levels.RockLevel, levels.SteelLevel, levels.LootLevel) =
                (Math.Min(4, pin.Row.Whole("danger")), pin.Row.Whole("wood"), pin.Row.Whole("rock"), pin.Row.Whole("steel"), pin.Row.Whole("loot")));
        var entrance = new SceneObject("ButtonEnterLocation", thing).Add<HardandSceneNameOnBtn>(mark =>
        {
            mark.nameLocation = pin.Row["scene"];
            mark.difficulty = pin.Row.Word<DifficultyType>("difficulty");
        });
        entrance.Object.SetActive(false);
        // The stamp lives among the labels, not under the thing, so it is told what to follow.
        place.marker = StampPin.Put(labels, pin, place);
        place.marker.Follows = thing;
        // && binds before ||: "always" shows at once, "bridge" only after the repair, and "event"
        // or "neighbour" start hidden.
        bool isShown = pin.Shown == "always" || pin.Shown == "bridge" && BridgeManager.IsRepaired;
        // The stamp starts hidden even for a visible place; isShown applies to the thing alone.
        place.marker.Object.SetActive(false);
        thing.SetActive(isShown);
        return place;
    }
}
