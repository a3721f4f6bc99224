/*
 * Tests what the hero sees of houses and rooms, and ways that carry him or a vehicle elsewhere.
 * Most tests have With build a small site from a text plan, put the hero at chosen spots, wait a
 * moment and read which covers are active or how far props have faded. Others visit finished
 * scenes. Objects needed later are handed out of the site callback through local variables, which
 * is why these begin as null!.
 */
using static Tavrel.Content.Tests.Gathering.Clearing;

namespace Tavrel.Content.Tests.Places;

public sealed class RoomTests
{
    /// <summary>
    /// In the two-room house below, front and back lie in the southern and the northern row, and
    /// outside is clear of it.
    /// </summary>
    private static readonly Vector3 outside = new(0, 0, 3), front = new(-3, 0, 7), back = new(-3, 0, 9);

    [Fact]
    public void A_roof_lifts_over_the_hero_alone_and_each_further_room_stays_dark_until_he_is_in_it()
    {
        SceneObject roof = null!;
        // The plan reads from north to south in cells two units wide, starting at the corner (-4,
        // 10). The back room thus covers Z 8 to 10 and the front room 6 to 8, and the d in the
        // middle line is a doorway at (-1, 8).
        using var game = With(site => roof = new House(site, Timber.Parts, -4, 10, "+-+-+", "|t t|", "+-+d+", "|. .|", "+d+-+").Roof(Roofs.Tin));
        var dark = World.FindAll<RoofController>().ConvertAll(room => room.roof);
        Assert.Equal("roof, back dark, front dark", Hidden());
        game.Wait(0.5f);
        Assert.All(roof.GetAllInChildren<Prop>(), part => Assert.Equal(0, part.Fade)); // the dark is under it

        // Somebody else with a body inside must not lift the roof; only the hero does.
        new SceneObject("Somebody") { Position = front, Tag = "Enemy" }.Add<Collider>(body => body.IsVolume = true);
        game.Wait(0.2f);
        Assert.True(roof.IsActive);

        Go(front);
        Assert.Equal("back dark", Hidden());
        Go(new(-1, 0, 8)); // in the doorway he sees both
        Assert.Equal("", Hidden());
        Go(back);
        Assert.Equal("front dark", Hidden());
        Go(outside);
        Assert.Equal("roof, back dark, front dark", Hidden());

        string Hidden()
        {
            (string Name, SceneObject Cover)[] covers = [("roof", roof), ("back dark", dark[0]), ("front dark", dark[1])];
            return string.Join(", ", covers.Where(one => one.Cover.IsActive).Select(one => one.Name));
        }

        void Go(Vector3 place)
        {
            game.PutHero(place);
            game.Wait(0.2f);
        }
    }

    [Fact]
    public void No_corners_are_drawn_on_a_roof_that_hides_whom_he_would_strike()
    {
        using var game = With(site => new House(site, Timber.Parts, -4, 10, "+-+-+", "|. .|", "+d+-+").Roof(Roofs.Tin));
        var foe = Catalogue.Template(Bestiary.Key(Breed.Walker, Tier.T1, Trade.Clerk))!.Copy(back).Need<EnemyCharacterController>();
        var corners = World.Find<TargetBrackets>(inactiveToo: true)!;
        // From Z 5.5 the hero is outside and the roof covers the foe at Z 9; beside the foe he is
        // inside and it is lifted.
        foreach (var (place, isHidden) in new[] { (new Vector3(-3, 0, 5.5f), true), (back + Vector3.UnitX, false) })
        {
            game.PutHero(place);
            game.Wait(0.1f);
            // The foe may have moved during the wait, and is put back under the roof.
            foe.Object.Position = back;
            corners.Show(foe.Object);
            Assert.Equal(isHidden, corners.IsUnderARoof);
        }
    }

    [Fact]
    public void A_roof_that_has_come_back_is_not_seen_before_the_hero_is_off_the_doorstep()
    {
        SceneObject roof = null!;
        using var game = With(site => roof = new House(site, Timber.Parts, -4, 10, "+-+-+", "|. .|", "+d+-+").Roof(Roofs.Tin));
        // Z 9 is inside, 7.4 the doorstep and 5.5 clear of the house. The doorstep gives a visible
        // roof when he comes from outside but a hidden one when he comes from inside, until he has
        // been to 5.5.
        foreach (var (north, isSeen) in new[] { (7.4f, true), (9, false), (7.4f, false), (9, false), (5.5f, true), (7.4f, true) })
        {
            game.PutHero(new(-3, 0, north));
            game.Wait(0.5f);
            // Being active depends on his position alone; whether the roof is seen also takes its
            // parts' Fade, where 0 is fully visible.
            Assert.Equal(north < 8, roof.IsActive);
            Assert.Equal(isSeen, roof.IsActive && roof.GetAllInChildren<Prop>().All(part => part.Fade == 0));
        }
    }

    [Theory]
    [InlineData(nameof(SceneName.Second_Isle_Ghost_town), 3)]
    [InlineData(nameof(SceneName.GRA_Outposts), 5)]
    public void Whoever_enters_a_house_of_the_town_or_the_fort_sees_what_is_in_it(string scene, int rooms)
    {
        using var game = new Playthrough(scene);
        game.SendEnemiesHome();
        var all = World.FindAll<RoofController>();
        // The exact count keeps the loop from passing on a scene that has lost some of its rooms.
        Assert.Equal(rooms, all.Count);
        foreach (var room in all)
        {
            Assert.True(room.roof.IsActive);
            var volume = room.Object.Need<Collider>();
            // The centre of a room may be taken up by furniture, so he is put on the nearest
            // walkable floor.
            Assert.True(NavQuery.Nearest(volume.Centre with { Y = 0 }, 3, out var floor));
            game.PutHero(floor);
            game.Wait(0.2f);
            Assert.False(room.roof.IsActive);
        }
    }

    [Theory]
    [InlineData(-15)]
    [InlineData(18)]
    public void Shops_are_entered_from_Tram_Street_by_the_door_that_stands_open_there(float door)
    {
        using var game = new Playthrough(nameof(SceneName.Second_Isle_Ghost_town));
        var way = new NavPath();
        Assert.True(NavQuery.Find(new(door, 0, 0.4f), new(door, 0, 7), way));
        Assert.Equal(NavPathStatus.Complete, way.Status);
        // The direct distance is 6.6, so a way of up to 9 goes through this door and not round by
        // another.
        Assert.InRange(way.Length, 6, 9);
    }

    [Fact]
    public void A_roof_that_is_gone_and_a_wall_that_fell_stay_so_on_the_next_visit()
    {
        // Searched for at each call, so that after ComeBack it gives the roof of the new visit.
        SceneObject Roof() => World.Find<TaunCity_RoofHide>()!.Roof!;
        using var game = With(site =>
        {
            new House(site, Timber.Parts, -4, 10, "+-+-+", "|. .|", "+d+-+").RoofUntilEntered(Roofs.Tin, "Test roof");
            site.Shortcut(new(10, 8), 180, "Test shortcut");
        });
        Assert.True(Roof().IsActive);
        game.PutHero(new(-3, 0, 9));
        game.Wait(0.2f);
        game.PutHero(new(11, 0, 2));
        game.Wait(0.3f);
        // The wall falls with a delay: still closed after 0.3 seconds, open by 0.7.
        Assert.False(World.Find<ShortCut_TaunCity>()!.IsOpen);
        game.Wait(0.4f);
        Assert.True(World.Find<ShortCut_TaunCity>()!.IsOpen);
        Assert.Equal(100, GameManager.Instance!.HP); // he stopped outside of the ring
        game.PutHero(outside);

        game.ComeBack();
        game.Wait(1.5f);
        Assert.False(Roof().IsActive);
        Assert.True(World.Find<ShortCut_TaunCity>()!.IsOpen);
        // The explosion may be missing or switched off; it must not play again for a wall that is
        // already down.
        Assert.False(World.FindObject("Explosion")?.IsActive ?? false);
        Assert.True(NavQuery.IsClear(new(9, 0, 10), new(9, 0, 2), out _)); // past the wreck and through where the wall was
    }

    [Fact]
    public void A_room_behind_a_door_is_dark_until_the_door_opens()
    {
        DoorObject door = null!;
        Prop bed = null!;
        using var game = With(site =>
        {
            var house = new House(site, Timber.Parts, -4, 10, "+-+-+-+", "|t t t|", "+-+D+-+", "|. . . ", "+ + + +", "|. . . ", "+ + + +");
            door = Doors.Plain(house.Doorways[0], "Test door").Darkens(house);
            bed = house.Put(Stock.Bed, 1, 0).Need<Prop>();
        });
        var cover = World.Find<HiddenRoom>()!.Object;
        // The dark room is the northern row, Z 8 to 10, so its cover is centred on 9.
        Assert.Equal(9, cover.Children[0].Position.Z);
        Assert.Equal(1, bed.Fade);
        door.OpenDoor();
        game.Wait(1);
        // Compared with == because the variable still holds a reference: a destroyed object equals
        // null through its operator, which Assert.Null would not use.
        Assert.True(cover == null);
        Assert.Equal(0, bed.Fade);
    }

    [Fact]
    public void A_way_to_another_floor_takes_two_seconds_and_is_where_the_hero_is_revived()
    {
        using var game = With(site =>
        {
            site.FloorWay(new(0, 4), new(2, 1), to: new(12, 0), facing: new(12, 5), FloorPicture.Stairs, floor: 2);
            site.RemembersFloor(default, new(14, 0));
        });
        game.PutHero(new(0, 0, 4));
        Assert.True(World.Find<ShiftHeroPosition>()!.isTrigger);
        // After 0.8 seconds he is still at the start, after 1.2 he has arrived but takes no orders
        // yet, and after 2.2 he does.
        game.Wait(0.8f);
        Assert.True(game.HeroObject.Position.X < 2);
        game.Wait(0.4f);
        Assert.Equal(12, game.HeroObject.Position.X, 0.3f);
        Assert.False(TheHero.TakesOrders);
        game.Wait(1);
        Assert.True(TheHero.TakesOrders);
        // He faces from (12, 0) towards (12, 5), straight along Z, which is a yaw of 0.
        Assert.Equal(0, Euler.Between(game.HeroObject.Yaw, 0), 5f);
        Assert.Equal(14, LocationSettings.Instance!.ReanimatePosition!.Position.X);
        Assert.Equal(2, PlayerPrefsExtend.GetInt("Bunker_03_floor"));
    }

    [Theory]
    [InlineData("Car", 35, 20)]
    [InlineData("Car", 12, 12)]
    [InlineData("Cart", 12, 0)]
    public void Vehicles_are_sent_on_and_keep_their_speed_up_to_a_limit(string tag, float speed, float kept)
    {
        SceneObject car = null!;
        using var game = With(site =>
        {
            var exit = site.Point("Exit", new(-10, 5), turn: 180);
            site.Point("Teleport", new(10, 10)).WithVolume(3, 3).Add<TeleportMobileRun>(way => way.teleportOut = exit);
            car = new SceneObject("Car") { Position = new(5, 0, 10), Tag = tag };
            car.Add<Collider>(body => body.Centre = Vector3.UnitY);
            // Without gravity and damping the speed changes only through the teleport, so it can
            // be compared as whole numbers.
            car.Add<Body>(body => { body.UsesGravity = false; body.Damping = 0; body.Velocity = new(speed, 0, 0); });
        });
        game.Wait(0.7f);
        var way = car.Need<Body>().Velocity;
        // The exit is turned by 180, so whatever is sent on leaves along negative Z.
        Assert.Equal(new Vector3(kept == 0 ? speed : 0, 0, -kept), new Vector3(MathF.Round(way.X), MathF.Round(way.Y), MathF.Round(way.Z)));
    }
}
