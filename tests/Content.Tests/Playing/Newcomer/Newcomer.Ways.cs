/*
 * Moves him between scenes by breaking a journey into single passages. TravelTo calls itself to
 * reach the map or an outer place first, and Pass walks through one exit or ladder. A false result
 * means that he fell and recovered at home, so callers must drop the rest of their plan.
 */
namespace Tavrel.Content.Tests.Playing;

/// <summary>From any place to any other: up out of inner places, over the map, and down again.</summary>
internal sealed partial class Newcomer
{
    private const string Map = "MapScene";

    /// <param name="scene">Null: wherever he is, as long as that is a place.</param>
    /// <returns>False if he has woken at home instead.</returns>
    public bool TravelTo(string? scene)
    {
        scene ??= game.Here == Map ? "Home" : game.Here;
        if (game.Here == scene) return true;
        if (scene == Map && game.Here == "Home" && PlansAhead && RideOff()) return true;
        // A direct way out of this place saves the detour over the map.
        if (game.Here != Map && WayTo(scene) is { } way) return Pass(way, scene);
        if (scene == Map)
        {
            // False sorts first, so an exit that neither leads to an inner place nor has a map key
            // is preferred. One passage may not reach the map, hence the repeated call.
            if (World.FindAll<LocationExit>().MinBy(exit => exit.GotoSubScene || exit.mapKey != null) is { } up)
                return Pass(up, up.SceneNameTo) && TravelTo(Map);
            var ladder = World.FindAll<LocationTransition>().MinBy(Away) ?? throw new InvalidOperationException($"No way out of {game.Here}.");
            return Pass(ladder, GameManager.Scenes[ladder.moveToLocation!.sceneToLoad]) && TravelTo(Map);
        }

        var place = GameManager.ConvertToSceneName(scene);
        // An inner place can't be entered from the map, so he goes to the one around it first.
        if (Atlas.Above(place) is { } outer)
            return TravelTo(GameManager.Scenes[outer.Scene])
                && Pass(WayTo(scene) ?? throw new InvalidOperationException($"No way to {scene}."), scene);
        if (!TravelTo(Map)) return false;
        Settle();
        if (place == SceneName.Adventurer) WaitForTheBoat();
        game.Travel(Atlas.Entry(place).name, scene, onTheMap: Settle, way: PlansAhead ? ChooseWay : null);
        Settle();
        return true;
    }

    /// <summary>
    /// The nearest exit or ladder leading there, or null if there is none.
    /// </summary>
    private static Component? WayTo(string scene) =>
        World.FindAll<LocationExit>().Where(exit => exit.SceneNameTo == scene)
            .Concat<Component>(World.FindAll<LocationTransition>()
                .Where(way => way.moveToLocation is { } to && GameManager.Scenes[to.sceneToLoad] == scene))
            .MinBy(Away);

    private bool Pass(Component way, string to)
    {
        // The loader at work is the sign that he has gone through.
        bool HasLeft() => LocationLoader.Instance is { IsWorked: true };
        if (game.Here == "Home") RememberStock();
        if (Flees) Go(() => way.Position, HasLeft, to);
        if (!Approach(() => way.Position, HasLeft))
        {
            // Death is the one accepted reason for not arriving.
            Assert.True(Hero.IsDead, $"on the way to {to}");
            Recover();
            return false;
        }
        game.Arrive(to);
        if (to != Map) Settle();
        return true;
    }

    /// <summary>A journey there and back, after which the place has begun anew.</summary>
    private void Renew()
    {
        // Remembered first, because the journey changes where he is.
        string here = game.Here;
        if (TravelTo(here == "Home" ? nameof(SceneName.LevelJungleEasy) : "Home")) TravelTo(here);
    }
}
