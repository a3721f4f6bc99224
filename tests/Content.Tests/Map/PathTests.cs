/*
 * Checks how ways across the map are found, measured and paid for. The first test gives the search
 * and the smoothing a few cells made by hand, where each result can be worked out on paper. The
 * others use the open map, so a change to the chart, its cells or the pace of travel can make them
 * fail.
 */
using Cell = GlobalMap.Cell;

namespace Tavrel.Content.Tests.Map;

public sealed class PathTests : OnTheMap
{
    [Fact]
    public void The_search_takes_the_cheaper_way_and_smoothing_keeps_both_ends()
    {
        // Two ways lead from cell 0 to cell 3, each with one stop. By the distances below, the one
        // over cell 2 costs 42 + 42 = 84 and the one over cell 1 costs 102 + 102 = 204. Cell 4 has
        // no neighbours, so no way leads there and the result is empty.
        Cell[] cells = [new(0, new(0, 0, 0)), new(1, new(3, 0, 9)), new(2, new(3, 0, 3)), new(3, new(6, 0, 0)), new(4, new(9, 0, 9))];
        cells[0].neighbors.AddRange([1, 2]);
        cells[1].neighbors.Add(3);
        cells[2].neighbors.Add(3);
        var path = Pathfinding.FindPath(cells, 0, 3);
        Assert.Equal([cells[0].cellPosition, cells[2].cellPosition, cells[3].cellPosition], path);
        Assert.Empty(Pathfinding.FindPath(cells, 0, 4));
        // A diagonal step costs 14 and a straight one 10: three diagonal steps make 42, six
        // straight ones 60.
        Assert.Equal(42, Pathfinding.Distance(cells[0], cells[2]));
        Assert.Equal(60, Pathfinding.Distance(cells[0], cells[3]));

        var curve = PathSmoother.SmoothPath(path);
        // Three points have two stretches of 20 points each, so the middle one is found at index
        // 20.
        Assert.Equal(40, curve.Length);
        Assert.Equal(path, [curve[0], curve[20], curve[^1]]);
        var unpaced = new MapPathfinding();
        Assert.Equal(new TravelInfo(1, 135, 2, 1, 1), unpaced.GetTravelInfo(22.5f));
        Assert.Equal(95, unpaced.GetTravelInfo(1500).EnergyRun);
        Assert.Equal(93, MapPathfinding.GetEnergy(1500));
        Assert.Equal(1, MapPathfinding.GetEnergy(10));
    }

    [Fact]
    public void Every_key_has_a_spot_with_a_name_and_a_way_there_and_the_distances_suit_an_evening()
    {
        // Leaves the keys without a spot on the chart, so a new key needs a spot before this
        // passes.
        Assert.Empty(Enum.GetValues<LocationNameKey>().Except([LocationNameKey.None, .. Chart.Spots.Select(spot => spot.Key)]));
        var home = Shown(LocationNameKey.Home)!;
        var lengths = new Dictionary<LocationNameKey, float>();
        foreach (var place in game.Map.GlobalMapMarkers.Markers.Keys.Where(place => place != home))
        {
            var about = place.GetConfiguration;
            Assert.True(Translations.Find(about.NameTerm) != null, $"{place.Key} has its name");
            Assert.True(Translations.Find(about.DescriptionTerm) != null, $"{place.Key} has its description");
            Assert.True(InterfaceAssets.Pictures.Has("ui-" + about.locationIcon), about.locationIcon);
            var way = game.Map.Pathfinding.CreatePathByCellNumbers(home.GridCellId, place.GridCellId);
            Assert.True(way.Length > 0, $"a way leads to {place.Key}");
            // The way has to end at the place itself and not just somewhere in its cell.
            Assert.True(Vector3.Distance(way[^1], place.Position) < .01f, $"a way leads to {place.Key}");
            lengths[place.Key] = Polyline.Length(way);
            Assert.InRange(game.Map.Pathfinding.GetTimeWalking(lengths[place.Key]), 1, place.GetConfiguration.locatedOnAnIsland == Islands.First ? 50 : 100);
        }
        Assert.All([LocationNameKey.Forest, LocationNameKey.Rocks, LocationNameKey.KarstCave], near => Assert.InRange(lengths[near], 15, 25));
        Assert.InRange(lengths[Chart.Spots.Single(spot => spot.Row["icon"] == "radiation").Key], 75, 100);

        // An outing every ten minutes for three hours, running both ways, even without the free first two hours.
        LocationNameKey[] outings = [LocationNameKey.Forest, LocationNameKey.KarstCave, LocationNameKey.FallPoint_Event, LocationNameKey.Rocks,
            LocationNameKey.RainForests, LocationNameKey.Cave, LocationNameKey.CurveRock];
        float energy = 100;
        // Eighteen trips go through the seven outings twice and then the first four again. Energy
        // is checked after the way there and back but before ten minutes of recovery, when it is
        // at its lowest.
        for (int trip = 0; trip < 180 / 10; trip++)
        {
            energy -= 2 * game.Map.Pathfinding.GetTravelInfo(lengths[outings[trip % outings.Length]]).EnergyRun;
            Assert.True(energy > 0, $"out of energy on trip {trip}");
            energy = Math.Min(100, energy + 600 / EnergyGeneratorBehaviour.timeOneEnergy);
        }
    }

    [Fact]
    public void The_storys_longest_to_and_fro_takes_less_than_half_his_breath()
    {
        LocationNameKey[] errands = [LocationNameKey.RebelCamp, LocationNameKey.Station_\u0421ontrol_\u0421entre, LocationNameKey.Home, LocationNameKey.RebelCamp,
            LocationNameKey.GhostTownHospital, LocationNameKey.GRAOutpost, LocationNameKey.GhostTownHospital];
        // Pairs each stop with the next, so seven stops make six legs, whose costs are added up.
        int breath = errands.Zip(errands.Skip(1)).Sum(way => game.Map.Pathfinding.GetTravelInfo(Shown(way.First)!, Shown(way.Second)!).EnergyRun);
        Assert.InRange(breath, 1, 50);
    }

    [Fact]
    public void Boats_go_around_the_coasts()
    {
        var harbours = game.Map.GlobalMapMarkers.Markers.Keys.Where(place => place.GetConfiguration.isCanGoByBoat).ToList();
        foreach (var from in harbours)
            foreach (var to in harbours.Where(to => to != from))
                foreach (var point in game.Map.PathBetween(from, to, PlayerPathType.Boat))
                {
                    // Near either harbour a boat may touch the coast, so points within 35 of one
                    // are left out.
                    if (Vector3.Distance(point, from.Position) < 35 || Vector3.Distance(point, to.Position) < 35) continue;
                    // Paper counts its rows from the top while Z grows upwards, hence the
                    // subtraction from the height.
                    var (x, y) = (point.X * Chart.PaperPerUnit, Relief.Height - point.Z * Chart.PaperPerUnit);
                    Assert.True(Relief.HeightAt(x, y) < Relief.Sea, $"from {from.Key} to {to.Key} over land at {x}, {y}");
                }
    }
}
