/*
 * Turns the spots of the chart into places on the global map. Places goes through the spots, lets
 * Place make a location and its label for each point, and gives the pairs to the component that
 * runs that kind of place. Place goes through Marker, which fits the label with its pin, countdown
 * and task sign, and both write words over the pin with Tag. Locations hang on the root object and
 * labels on the layer, so each pair has to be switched on and off together. Build calls Places
 * while the root is still switched off.
 */
namespace Tavrel.Content.Screens;

/// <summary>Makes a place and a label for each spot of the <see cref="Chart"/>, and hands them to whoever shows them.</summary>
internal static partial class MapScene
{
    private static void Places(GlobalMap.GlobalMap map, SceneObject layer)
    {
        var root = map.Object;
        var markers = root.Add<GlobalMapMarkers>();
        var timed = root.Add<DynamicLocationController>();
        var ship = root.Add<CargoShipManager>();
        var witch = root.Add<SaltyWitchManager>();
        var registry = root.Add<LocationsSpawnPointsManagerBehaviour>();
        foreach (var spot in Chart.Spots.Where(spot => spot.Kind != "printed"))
        {
            // A spot can have several points, and each gets its own location and label. Kinds that
            // have a single place use only the first.
            List<DynLocTemplate> places = [.. spot.Points.Select(point => Place(spot, point, root, layer))];
            // Keyed by location, for each kind alike, so the label can be found again from the
            // place, as OpeningView does.
            places.ForEach(place => markers.Markers[place.Location] = place.Marker);
            bool isFar = spot.Island == Islands.Second;
            // A case that ends in continue skips the spawn points below; one that ends in break
            // has its cells registered there. A new kind in the chart needs a case here.
            switch (spot.Kind)
            {
                case "fixed": map.AllLocations.Add(places[0].Location); continue;
                case "quest": OpensWithQuest(root, places[0], spot.Quests); continue;
                case "prison": root.Add<PrisonLocationManager>().loc = places[0]; continue;
                case "timed": timed.DynamicLocations.Add(places[0]); break;
                // On the second island the manager takes one place, on the first the whole list.
                // The list is assigned, not added to, so all points of the ship there belong in
                // one spot.
                case "ship" when isFar: ship.secondIslandLocation = places[0]; break;
                case "ship": ship.Locations = places; break;
                case "witch" when isFar: witch.secondIslandLocation = places[0]; break;
                case "witch": witch.Locations = places; break;
                // The managers of camps and tip-offs are added only if the chart has such a spot,
                // unlike those of the ship and the witch, which are there in any case.
                case "camp-AGR": root.Add<AgrRaiderCampManager>().Locations = places; break;
                case "camp-Smuggler": root.Add<SmugglerRaiderCampManager>().Locations = places; break;
                case "tipoff-AGR": root.Add<AgrLocationManager>().Locations = places; break;
                case "tipoff-Smuggler": root.Add<SmugglerLocationManager>().Locations = places; break;
                default: throw spot.Row.Wrong($"\"{spot.Kind}\" is no kind of place");
            }
            var biome = spot.Kind is "ship" or "witch" ? Biome.Water : Biome.Land;
            (isFar ? registry.SecondIslandLocationsPoints : registry.FirstIslandLocationsPoints)
                .AddRange(spot.Points.Select(Chart.CellOf).Select(cell => new LocationSpawnPoint(cell, cell, biome, spot.Key)));
        }

        // What renews itself by time and has no label is not refreshed by the map itself.
        root.Add<ResetLocations>().locationArray =
        [
            .. Atlas.Places.Where(place => place.Renewal == TypeScene.afterPastTime && Chart.Spots.All(spot => spot.Scene != place.Scene))
                .Select(place => place.Entry).OfType<StaticMapLocationConfiguration>(),
        ];
    }

    /// <summary>Where the words over a pin begin, and their lines.</summary>
    public const float FirstTag = 38, TagStep = 34;

    private static void OpensWithQuest(SceneObject root, DynLocTemplate place, string[] quests) => root.Add<UnusualDynamicLocations>(opener =>
    {
        opener.loc = place;
        opener.questID = quests[0];
        // With one id both fields hold the same: ["a"] gives a and a, ["a", "b"] gives a and b.
        // Ids between the first and the last are not read, and an empty array throws.
        opener.questID_alternative = quests[^1];
    });

    /// <summary>
    /// The configuration is set before Marker is called, because Marker reads it to choose the
    /// words and signs of the label.
    /// </summary>
    private static DynLocTemplate Place(ChartEntry spot, Vector2 point, SceneObject root, SceneObject layer)
    {
        var location = new SceneObject(spot.Key + "Location", root) { Position = Chart.OnMap(point) }.Add<StaticLocation>();
        var place = location.configuration = spot.Configuration();
        location.GridCellId = Chart.CellOf(point);
        location.SeaCellId = Chart.CellOf(Chart.Nearest(point, Chart.All("sea")));

        var marker = Marker<MapPin>(layer, spot.Key + "Marker", location, isPassing: spot.Kind is not ("fixed" or "quest"));
        ((MapPin)marker.button).Landmark = spot.Row["drawing"];
        (location.CurrentLocationMarker = Tag(marker, "Map/Here", Palette.Bone, line: place.HoldsRemains ? 1 : 0)).SetActive(false);
        location.Object.SetActive(spot.Kind == "fixed");
        marker.Object.SetActive(spot.Kind == "fixed");
        return new(location, marker);
    }

    /// <summary>The label of a place, with its countdown, its task and what else there is to say of it.</summary>
    public static LocationMarker Marker<T>(SceneObject layer, string name, BaseLocation location, bool isPassing) where T : MapPin, new()
    {
        var place = location.GetConfiguration;
        var marker = layer.PutOnMap<LocationMarker>(name, 64, marker => marker.location = location);
        // Decides the words and colour of the countdown. A passing place still counts as growing
        // if its configuration is a static one that can update.
        bool grows = place is StaticMapLocationConfiguration { canUpdate: true } || !isPassing;
        var timer = marker.Object.Add<LocationTimer>().timer = Countdown(marker.Object, Side.Bottom, -66, grows ? Palette.Dust : Palette.AmberLit);
        marker.button = marker.Object.Add<T>(pin =>
        {
            pin.marker = marker;
            pin.IsPassing = isPassing;
            // The parent of the clock face is the plate that Countdown made, so the group covers
            // the plate and the time together.
            pin.words = timer.Object.Parent!.Add<ElementGroup>();
            pin.TakesFocus = false;
        });
        Name(timer, grows ? "Map/Grows" : "Map/Passing");
        timer.Object.Parent!.SetActive(false);
        MapTaskSign.AddTo(marker, place);
        if (place.HoldsRemains) Tag(marker, "Map/Remains", Palette.Bad, line: 0);
        return marker;
    }

    /// <summary>
    /// The object is named after the last part of the term: "Map/Here" gives "Here".
    /// </summary>
    private static SceneObject Tag(LocationMarker marker, string term, SKColor color, int line) =>
        Tag(marker, term.Split('/')[^1], () => Translations.Format(term), color, line);

    /// <summary>Words over the pin.</summary>
    public static SceneObject Tag(LocationMarker marker, string name, Func<string> text, SKColor color, int line)
    {
        var tag = marker.Put<CustomGraphic>(name, drawn => drawn.TakesPointer = false);
        tag.Area.Place(Side.Top, 0, FirstTag + line * TagStep, 280, 30);
        tag.Draw = (painter, box) =>
        {
            // Asked anew at each drawing, so a changed task title needs only a Redraw.
            string words = text();
            // Fits the plate to the words with 12 to spare on each side. Words 100 wide in the box
            // of 280 give (100 + 24 - 280) / 2 = -78 a side, which leaves 124.
            painter.Plate(SKRect.Inflate(box, (Painter.Measure(words, TextStyle.Caption) + 24 - box.Width) / 2, 0), .95f, 5);
            painter.Text(words, box, TextStyle.Caption, color, Align.Center);
        };
        return tag.Object;
    }
}
