/*
 * Tests that a lure draws guards away from a striker, at two places with one quest step each. The
 * scene is loaded at that step, the hero uses the box that sets the lure off, waits, and then
 * sneaks to the striker. It passes if none of the guards near the lure is hunting him.
 */
using Tavrel.Content.Tests.Quests;

namespace Tavrel.Content.Tests.West;

/// <summary>Two of the six strikers are watched over. Something near by calls the guards away.</summary>
public class DiversionTests
{
    [Theory]
    [InlineData(SceneName.Abandoned_observer_station, "FindBilly", "Thing/WaterTower", "Billy on the tower")]
    [InlineData(SceneName.LevelRocksMedium, "FindFifthNpcSecondLocation", "Thing/Generator", "Fifth striker")]
    public void Whoever_calls_the_guards_away_gets_past_them_unseen(SceneName place, string step, string thing, string striker)
    {
        using var game = new Playthrough($"{place}", prepare: static () => PlayerPrefsExtend.SetFloat("LVL", 22));
        TestQuests.StartAt("Main_SearchForRebelsAbandonedStation", step);
        game.Restart();
        game.Wait(1);
        var ringing = World.FindAll<Lure>()[0].Position;
        // Enemies more than 12 units from the lure are removed, as they wouldn't be called and
        // could spot the hero. The array fixes the list before any of them is destroyed.
        foreach (var farOff in World.FindAll<EnemyCharacterController>().Where(one => Vector3.Distance(one.Position, ringing) > 12).ToArray())
            farOff.Object.Destroy();
        var guards = World.FindAll<EnemyCharacterController>().Where(static one => !one.IsDead).ToArray();
        // Without guards the last check would pass for nothing.
        Assert.NotEmpty(guards);

        var box = World.FindAll<SimpleInteractionObject>().Find(one => one.ObjectName == thing)!;
        game.PutHero(box.Position + new Vector3(1.1f, 0, 0), box.Object);
        game.Use(box, static () => World.FindAll<Lure>().Exists(static end => end.HasCalled));
        // Gives the guards time to walk off before the hero approaches.
        game.Wait(9);
        PlayerMainCharacterController.Instance!.Sneak();
        var person = World.FindObject(striker)!;
        game.PutHero(person.Position + new Vector3(-1, 0, 0.8f), person);
        game.Wait(3);
        // Looks at the guards noted before the call, wherever they have gone since.
        Assert.DoesNotContain(guards, static one => one.movementController!.isHunting);
    }
}
