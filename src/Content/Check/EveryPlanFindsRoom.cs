/*
 * Lays out each place that has a plan several times, with a different seed each time, and collects
 * the enemies that the location manager had to leave out. Clashes then compares the plan's simple
 * points with the spots reserved for quests, in the world that the last layout left standing, so
 * it has to run before the next place is entered.
 */
namespace Tavrel.Content.Check;

/// <summary>No fixed spot of a place's plan lies on one that a quest has reserved, and the plan's enemies find room in their areas.</summary>
public sealed class EveryPlanFindsRoom : Rule
{
    private const int Throws = 3, Level = 30;
    private const float Apart = 1.3f, ClearingRadius = 3;

    public override IEnumerable<Fault> Check()
    {
        foreach (string scene in Atlas.Places.Where(place => place.HasPlan).Select(place => GameManager.Scenes[place.Scene]))
        {
            List<string> leftOut = [];
            for (int seed = 1; seed <= Throws; seed++)
            {
                Enter(scene, frames: 2, seed, () => PlayerPrefsExtend.SetFloat("LVL", Level));
                leftOut.AddRange(LocationManager.Instance!.LeftOut.OfType<EnemySpawnSetting>()
                    .Select(enemy => $"{enemy.template} around {Ground(enemy.centerPoint!)}").Distinct());
            }
            // Each layout counts an enemy and area once, so one left out with seeds 1 and 3 is
            // reported as 2 of 3.
            foreach (var same in leftOut.CountBy(enemy => enemy))
                yield return Fault.InScene(scene,
                    $"{same.Key} finds no room in {same.Value} of {Throws} layouts: widen his area, or give him his own");
            foreach (string clash in Clashes()) yield return Fault.InScene(scene, clash);
        }
    }

    private static IEnumerable<string> Clashes()
    {
        var plan = Catalogue.Template(SpawnPlan.Keys(GameManager.GetActiveSceneName())[^1].spawnSettingsResources)!;
        var clearings = plan.Need<LocationSpawnSettings>().pointsInterestsPlaces;
        var reserved = World.FindAllTagged("Decorations").Where(spot => spot.Name == Site.ReservedSpot).Select(spot => spot.Position).ToList();
        // Heights are ignored. A clearing 2 away from a reserved spot clashes, since 2 is below 3,
        // while a plain spot at that distance is clear of the 1.3 it needs.
        foreach (var point in plan.Children.Select(child => child.Need<SpawnPoint>()).Where(point => point.IsSimple()))
            foreach (var spot in reserved.Select(spot => new Vector2(spot.X, spot.Z)).Distinct())
                if (Vector2.Distance(spot, Ground(point)) < (clearings.Contains(point) ? ClearingRadius : Apart))
                    yield return $"the plan's {(clearings.Contains(point) ? "clearing" : "spot")} {Ground(point)} lies on a quest's, {spot}";
    }

    private static Vector2 Ground(Component point) => new(point.Position.X, point.Position.Z);
}
