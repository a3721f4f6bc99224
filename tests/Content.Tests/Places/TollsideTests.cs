/*
 * Tests two things about the place behind the bridge: how its people and foes treat the hero at
 * the row, and that berry bushes keep their distance from the cook. Both load the real scene and
 * look up their actors by name or position.
 */
namespace Tavrel.Content.Tests.Places;

public sealed class TollsideTests
{
    [Fact]
    public void The_row_looks_at_who_lies_in_wait_and_hides_whoever_stands_in_its_gap()
    {
        using var game = new Playthrough("Second_Isle_Behind_the_bridge",
            prepare: () => PlayerPrefsX.SetBool(FirstSight.KeyOf(SceneName.Second_Isle_Behind_the_bridge), true));
        var crawler = World.FindAll<LocationSavingObject>().Single(one => one.UniqueName == "Crawler in the tuft")
            .Object.Need<EnemyCharacterController>();
        // The crawler has to stay, since the row is to look at him and he is to do the hunting.
        game.SendEnemiesHome(but: crawler);
        var observer = World.FindAll<Creature>()
            .First(somebody => somebody.Object.Get<ClipPlayer>() != null && somebody.Position is { Z: > 5, X: < -8 });

        game.PutHero(new(-6, 0, 3));
        crawler.Object.Position = new(-12, 0, 2);
        game.Wait(3);
        Assert.InRange(AngleTo(crawler.Position), 0, 3);

        var legs = (EnemyMovementController)crawler.movementController!;
        // Being spotted starts the hunt, so that standing in the gap has something to end.
        legs.HeroSpotted();
        game.PutHero(World.FindObject("Gap in the row")!.Position);
        game.Wait(1);
        Assert.False(legs.isHunting);
        game.PutHero(new(10, 0, 0));
        game.Wait(1);
        Assert.False(PlayerMainCharacterController.IsInvisibleGenomActive);

        // The remainder folds the difference into -180 to 180: a raw 350 degrees becomes -10, and
        // so 10 off.
        float AngleTo(Vector3 place) => MathF.Abs(MathF.IEEERemainder(Euler.Yaw(place - observer.Position) - observer.Object.Yaw, 360));
    }

    [Fact]
    public void No_bush_grows_on_the_spot_where_the_cook_stands()
    {
        const int SeedOfABush = 5;
        using var game = new Playthrough("Second_Isle_Behind_the_bridge", SeedOfABush);
        game.Step();
        var cook = World.FindAll<EnemyCharacterController>().Single(static one => one.Object.Name.StartsWith("Cook"));
        Assert.All(World.FindAll<ResourceController>().Where(static thing => thing.Object.Name.StartsWith("Berries")),
            bush => Assert.True(Vector3.Distance(bush.Position, cook.Position) > 1.8f));
    }
}
