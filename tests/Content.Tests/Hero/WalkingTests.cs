/*
 * Drives the hero by stick, keys and clicks and measures where he gets, how he turns and what the
 * camera shows. Most of the tests call InYard, which builds a bare floor with one wall and lets
 * the test add obstacles; then they steer, let time pass and compare positions. The tests about
 * doors and the change of scenes play a new game instead. Input stays as it was set until it is
 * changed or released, and a check hung on game.Stepped runs during the waits that follow it.
 */
using static Tavrel.Game.Characters.BaseMovementController;

namespace Tavrel.Content.Tests.Hero;

public sealed class WalkingTests
{
    private const string Yard = "Clean_scene";

    private static PlayerMainCharacterController Hero => PlayerMainCharacterController.Instance!;

    /// <summary>An empty floor with a wall from west to east, three units north of the hero.</summary>
    private static Playthrough InYard(Action<Site, LocationSettings>? furnish = null, Action? prepare = null) => new(Yard, prepare: () =>
    {
        // Runs before the yard is registered, while furnish runs as the yard is built, when the
        // wall and the place of arrival are already there.
        prepare?.Invoke();
        Catalogue.AddScene(Yard, _ =>
        {
            var site = new Site();
            site.Floor(40, (x, _) => x - 10);
            // Centre, then size: the wall covers x from -6 to 6 and z from 3 to 4. Many of the
            // bounds below rest on these numbers.
            site.Bar(new(0, 3.5f), new(12, 1));
            var place = site.Arrive(SceneName.Home, new(0, 0), new(0, 1));
            furnish?.Invoke(site, place);
        });
    });

    /// <summary>As the map has it, whatever the camera sees.</summary>
    private static void Steer(Vector3 way)
    {
        // Takes back the 315 degrees by which the camera turns the stick, so that a test can give
        // directions on the map. The default vector centres the stick.
        var stick = Vector3.Transform(way, Euler.Of(-315));
        Controls.Tilt("Horizontal", stick.X);
        Controls.Tilt("Vertical", stick.Z);
    }

    /// <summary>
    /// A full diagonal is no faster than one full axis. The tilt of 0.05 on both axes is about 0.07
    /// long, more than the 0.06 that makes him walk, and still must not move him: the dead zone
    /// can't go by length alone.
    /// </summary>
    [Theory]
    [InlineData(0, -1, false, 4, "Run")]
    [InlineData(-1, -1, false, 4, "Run")]
    [InlineData(0, -0.06f, false, 1.2f, "Walk")]
    [InlineData(0.05f, -0.05f, false, 0, "")]
    [InlineData(0, -1, true, 1.7f, "Sneak")]
    public void The_stick_moves_him_as_the_camera_sees_it(float right, float up, bool sneaks, float speed, string gait)
    {
        using var game = InYard();
        if (sneaks) Hero.movementController.Sneak();
        Controls.Tilt("Horizontal", right);
        Controls.Tilt("Vertical", up);
        // Leaves the start of the movement out of the measurement. The second that follows makes
        // the distance equal to the speed.
        game.Wait(0.3f);
        var from = Hero.Position;
        game.Wait(1);

        var way = Hero.Position - from;
        Assert.InRange(way.Length(), speed * 0.95f, speed * 1.08f);
        // Without movement there is no direction to compare; the range above has already demanded
        // exactly zero.
        if (speed == 0) return;
        Assert.Equal(0, Euler.Between(Euler.Yaw(way), Euler.Yaw(new(right, 0, up)) + 315), 1f);
        Assert.Equal(gait, Hero.animator.StateName);

        Controls.ReleaseAll();
        // Taken right after the release and compared exactly, so he may not slide on for even one
        // frame.
        from = Hero.Position;
        game.Wait(0.2f);
        Assert.Equal(from, Hero.Position);
        Assert.Equal(CharacterState.Idle, Hero.movementController.State);
    }

    [Fact]
    public void Two_keys_let_go_almost_together_dont_turn_him_aside()
    {
        using var game = InYard();
        Controls.Press(Key.S);
        Controls.Press(Key.D);
        game.Wait(0.5f);
        float way = Hero.Object.Yaw;
        Controls.Release(Key.D);
        // One frame between the two releases. S alone would turn him by 45 degrees, but so short a
        // remainder must not count.
        game.Step();
        Controls.Release(Key.S);
        game.Wait(0.2f);
        Assert.Equal(0, Euler.Between(way, Hero.Object.Yaw), 1f);

        Controls.Press(Key.S);
        Controls.Press(Key.D);
        game.Wait(0.2f);
        Controls.Release(Key.D);
        // Now S stays down for 0.4 seconds and has to count. The delay that hides a late release
        // must therefore be longer than one frame and shorter than this.
        game.Wait(0.4f);
        Assert.Equal(45, Euler.Between(way, Hero.Object.Yaw), 1f);
        Controls.Release(Key.S);
    }

    [Fact]
    public void His_first_step_leads_where_he_is_sent_by_key_and_by_click_whichever_way_he_has_faced()
    {
        using var game = InYard();
        // The two ways are opposite, and the click in each round goes against the key before it,
        // so he has to start against the way he faces each time.
        foreach (var way in (Vector3[])[new(-1, 0, -1), new(1, 0, 1)])
        {
            game.PutHero(default);
            var from = Hero.Position;
            Steer(way);
            // One frame only: the very first movement must already have the right direction, with
            // no arc while he turns.
            game.Step();
            Assert.Equal(0, Euler.Between(Euler.Yaw(way), Euler.Yaw(Hero.Position - from)), 1f);
            Controls.ReleaseAll();

            game.PutHero(from = default);
            game.Step();
            Hero.movementController.MoveTo(way * -3, 0.1f);
            game.Wait(0.1f);
            // At 4 units a second, 0.1 seconds give 0.4 units. Turning on the spot first would
            // leave him below the lower bound.
            Assert.InRange(Vector3.Dot(Hero.Position - from, Vector3.Normalize(-way)), 0.25f, 0.45f);
            Hero.movementController.Stop();
        }
    }

    [Fact]
    public void A_tap_within_one_slow_frame_is_a_step()
    {
        using var game = InYard();
        var from = Hero.Position;
        // Down and up again before any frame has run, so code that only asks whether the key is
        // down now would miss it.
        Controls.Press(Key.S);
        Controls.Release(Key.S);
        game.Wait(0.2f);
        Assert.InRange(Vector3.Distance(from, Hero.Position), 0.1f, 0.2f);
    }

    [Fact]
    public void He_walks_straight_through_a_bush()
    {
        using var game = InYard((site, _) => site.Put(Stock.Bushes[0], 0, -2));
        Steer(-Vector3.UnitZ);
        game.Until(() => Hero.Position.Z < -2, 2);
        Assert.InRange(Hero.Position.X, -0.3f, 0.3f); // round anything solid he would have to go further
    }

    [Fact]
    public void He_slides_along_a_wall_and_round_its_end()
    {
        using var game = InYard();
        // W leads north-west: into the wall, along it to its end at x = -6, and past its far side
        // at z = 4.
        game.Do("hold W 4");
        Assert.True(Hero.Position is { X: < -6, Z: > 4 }, $"He is at {Hero.Position}.");
    }

    [Theory]
    [InlineData(-3, 0, true)] // a trunk, head on
    [InlineData(0, -6, true)] // a shore of jags
    [InlineData(0, 3.5f, false)] // the middle of the wall
    public void He_steps_round_what_is_small(float x, float z, bool getsPast)
    {
        using var game = InYard((site, _) =>
        {
            // The trunk is 0.8 wide and stands in the way of the first case.
            site.Bar(new(-3, 0), new(0.8f, 0.8f));
            // Nine bars, each one unit farther south than its western neighbour: their near edges
            // step from z = -2 down to -10. Straight south of him the edge is at -6.
            for (int i = -4; i <= 4; i++) site.Bar(new(i, -9 - i), new(1, 6));
        });
        var way = Vector3.Normalize(new(x, 0, z));
        Steer(way);
        game.Wait(4);
        // One of x and z is zero, so the absolute sum is the distance to the obstacle. He has to
        // be 3 units beyond it: more than 6 for the trunk, more than 9 for the shore.
        Assert.Equal(getsPast, Vector3.Dot(Hero.Position, way) > MathF.Abs(x + z) + 3);
        if (getsPast) return;
        // Before the middle of the wide wall he must stand still, neither sliding off to a side
        // nor walking on the spot.
        Assert.Equal(0, Hero.Position.X, 0.2f);
        Assert.Equal("Idle", Hero.animator.StateName);
    }

    [Fact]
    public void Past_a_thing_he_goes_in_a_curve()
    {
        // Reaches from z = -1.7 to 1.9, so the way round its southern end is a little shorter.
        using var game = InYard((site, _) => site.Bar(new(-4, 0.1f), new(0.4f, 3.6f)));
        Steer(-Vector3.UnitX);
        game.Wait(0.2f);
        var (place, way) = (Hero.Position, -Vector3.UnitX);
        // Compares each step with the one before. A product of 0.7 allows about 45 degrees a
        // frame. A frame without movement fails too, because normalizing a zero vector gives NaN.
        game.Stepped = () =>
        {
            var next = Vector3.Normalize(Hero.Position - place);
            Assert.True(Vector3.Dot(way, next) > 0.7f, $"He turns sharply at {place}.");
            (place, way) = (Hero.Position, next);
        };
        game.Until(() => Hero.Position.X < -6, 3);
    }

    [Fact]
    public void A_post_close_to_a_wall_makes_no_trap()
    {
        // Leaves a gap of 0.7 between the post and the wall, and he starts in line with it.
        using var game = InYard((site, _) => site.Bar(new(-2, 2.2f), new(0.2f, 0.2f)));
        game.PutHero(new(0, 0, 2.58f));
        Steer(-Vector3.UnitX);
        game.Wait(2);
        // At least 2 units past the post. In two seconds at 4 units a second he can't get much
        // farther than -8.
        Assert.InRange(Hero.Position.X, -9, -4);
    }

    [Theory]
    [InlineData(0.1f), InlineData(-0.15f)]
    public void In_a_corner_he_comes_to_rest(float aside)
    {
        using var game = InYard((site, _) =>
        {
            // Two slopes that meet at (0, -8) and rise to z = -5 on both sides make a funnel, open
            // to the north.
            foreach (float side in (float[])[-12, 12])
                site.Bar(new(side / 2, -7.5f), new(12, 5), [new(0, 0, -8), new(side, 0, -5), new(side, 0, -10), new(0, 0, -10)]);
        });
        Steer(Vector3.Normalize(new(aside, 0, -1)));
        game.Wait(4);
        var corner = Hero.Position;
        Assert.Equal(0, corner.X, 0.5f);
        // Once at rest, he may not tremble between the two slopes in any frame of the next second.
        game.Stepped = () => Assert.InRange(Vector3.Distance(corner, Hero.Position), 0, 0.01f);
        game.Wait(1);
    }

    [Fact]
    public void Along_a_wall_that_he_meets_at_a_slant_he_goes_in_one_line()
    {
        using var game = InYard();
        game.PutHero(new(-4, 0, 2));
        Steer(Vector3.Normalize(new(0.4f, 0, 1)));
        game.Wait(0.5f);
        // He has reached the wall by now. From here on his distance to it must stay the same, with
        // no bouncing, for about 5 units.
        float wall = Hero.Position.Z;
        game.Stepped = () => Assert.Equal(wall, Hero.Position.Z, 0.02f);
        game.Until(() => Hero.Position.X > 1, 2.5f);
    }

    [Fact]
    public void Whoever_keeps_on_against_a_cottage_goes_round_it()
    {
        // Covers x from -4 to 4, so from its middle he has 4 units to go to either side. The
        // yard's wall would need 6, and there he is expected to stop.
        using var game = InYard((site, _) => site.Bar(new(0, -4), new(8, 4)));
        Steer(-Vector3.UnitZ);
        game.Until(() => Hero.Position.Z < -7, 5);
    }

    [Fact]
    public void Out_of_a_niche_he_goes_round_its_side()
    {
        // Juts out from the eastern end of the wall as far as z = 2.2. He starts at 2.5 and first
        // has to go back south to get round it.
        using var game = InYard((site, _) => site.Bar(new(5.9f, 2.6f), new(0.2f, 0.8f)));
        game.PutHero(new(4.3f, 0, 2.5f));
        Steer(Vector3.UnitZ);
        game.Until(() => Hero.Position.Z > 5, 2.5f);
    }

    [Fact]
    public void Caught_between_things_he_goes_back_and_round_them()
    {
        using var game = InYard((site, _) =>
        {
            // With the bar behind them these make a pen that is open only to the north, against
            // the way he is steered.
            foreach (float side in (float[])[-1, 1]) site.Bar(new(side, -2), new(0.4f, 2));
            site.Bar(new(0, -3), new(2.4f, 0.4f));
        });
        game.PutHero(new(0, 0, -2));
        Steer(-Vector3.UnitZ);
        game.Until(() => Hero.Position.Z < -4, 4);
    }

    /// <summary>
    /// He starts at x = 3.7, and the wall ends at 6. Going round and then north would meet the
    /// second exit, which covers x from 6.5 to 9.5. The third covers 1 to 9, so his own line leads
    /// there already.
    /// </summary>
    [Theory]
    [InlineData(11, 4, 1, true)] // beside his way
    [InlineData(8, 8, 3, false)] // where the way round would lead him on to
    [InlineData(5, 8, 8, true)] // where he is going anyway
    public void Near_a_way_out_he_goes_round_things_too_unless_that_leads_him_out(float x, float z, float width, bool goesRound)
    {
        using var game = InYard((site, _) => site.Exit(SceneName.MapScene, new(x, z), new(width, 1)));
        game.PutHero(new(3.7f, 0, 2.5f));
        Steer(Vector3.UnitZ);
        if (goesRound) game.Until(() => Hero.Position.Z > 5, 2.5f);
        else game.Wait(2.5f);
        Assert.Equal(goesRound, Hero.Position.Z > 5);
    }

    [Theory, InlineData(0.9f), InlineData(-0.9f)]
    public void Whoever_stops_right_before_or_behind_somebody_ends_up_beside_him(float behind)
    {
        using var game = InYard();
        var away = Camera.Main!.Object.Forward with { Y = 0 };
        var person = Npc.Person(TypeCharacter.Rick, new(4, 0, -6));
        // 1.17 units from the person along the camera's line of sight, beyond or before him
        // according to the sign.
        game.PutHero(person.Position + Vector3.Normalize(away) * behind * 1.3f);
        Steer(person.Position - Hero.Position);
        game.Wait(0.1f);
        Steer(default);
        game.Wait(0.7f);
        // Measured along the camera's right, because only a shift to the side keeps one from
        // covering the other in the picture.
        Assert.True(MathF.Abs(Vector3.Dot(Hero.Position - person.Position, Camera.Main.Object.Right)) > 0.55f);
        Assert.Equal(CharacterState.Idle, Hero.movementController.State);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void On_his_way_to_a_thing_he_squeezes_past_who_stands_in_a_gap(bool isAuto)
    {
        using var game = InYard((site, _) =>
        {
            // The inner ends are at -0.6 and 0.6. The bystander stands in the middle of this gap
            // of 1.2 units.
            foreach (float side in (float[])[-5.6f, 5.6f]) site.Bar(new(side, -1.3f), new(10, 0.4f));
        });
        new SceneObject("Bystander") { Position = new(0, 0, -1.3f) }.Add<NavObstacle>();
        var thing = Catalogue.Template(isAuto ? Gatherables.Sticks : Containers.Sacks)!.Copy(new(0, 0, -3.2f), Euler.Of(0));
        game.Wait(0.5f);
        game.Press(isAuto ? GameKeys.Auto : GameKeys.Interact);
        // Sacks are searched and sticks are gone once gathered; either shows that he has got
        // through.
        game.Until(() => Hero.IsSearching || thing == null, 3);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void Whoever_is_led_through_deadly_beams_waits_until_they_rest(bool flicker)
    {
        using var game = InYard((site, _) =>
        {
            foreach (float side in (float[])[-11, 11]) site.Bar(new(side, -3), new(20, 0.4f));
            site.LaserGate(new(0, -3), 90);
        });
        var beams = World.Find<LazerHandler>()!;
        // Two moments to set out: while the beams are still coming, and when they are fully there.
        game.Until(() => flicker ? beams.IsComing : beams.isShown, 8);
        // The way must be accepted although it leads through the beams; the waiting happens on the
        // way, not by a refusal.
        Assert.True(Hero.movementController.MoveTo(new(0, 0, -6), 0.1f));
        game.Until(() => Hero.movementController.WaitsBeforeDanger, 2);
        game.Until(() => Hero.Position.Z < -5.8f, 6);
        Assert.Equal(100, GameManager.Instance!.HP);
    }

    /// <summary>Of the house of a new game.</summary>
    private static Vector3 FrontDoor => World.FindAll<BuildingDoorController>().MinBy(door => door.Position.Z)!.Position;

    [Fact]
    public void A_single_step_ends_a_way_that_leads_through_a_door()
    {
        using var game = new Playthrough();
        var door = FrontDoor;
        // Each round taps one frame later, so that the tap falls on different moments of the way
        // to the door.
        for (int later = 0; later < 3; later++)
        {
            game.PutHero(door + new Vector3(0, 0, 4));
            game.Wait(1.5f);
            Hero.GoAllTheWayTo(door - new Vector3(0, 0, 2));
            game.Wait(0.3f + later * Playthrough.Frame);
            // Without this a walk that never began would pass as one that was ended.
            Assert.Equal(CharacterState.Moving, Hero.movementController.State);
            Controls.Press(Key.D);
            game.Step();
            Controls.Release(Key.D);
            game.Wait(0.1f);
            var place = Hero.Position;
            game.Wait(1);
            // A way that was only interrupted would go on during this second and carry him much
            // farther.
            Assert.InRange(Vector3.Distance(place, Hero.Position), 0, 0.2f);
        }
    }

    [Theory]
    [InlineData(-1), InlineData(1), InlineData(2.2f)]
    public void Against_the_wall_beside_a_shut_door_he_goes_through_the_door(float aside)
    {
        using var game = new Playthrough();
        var door = FrontDoor;
        game.PutHero(door + new Vector3(aside, 0, 0.9f));
        game.Wait(1.5f); // the door shuts again
        Steer(-Vector3.UnitZ);
        game.Until(() => Hero.Position.Z < door.Z - 1, 3);
        // Ending in line with the door shows that he went through it and not round the house.
        Assert.Equal(door.X, Hero.Position.X, 0.5f);
    }

    [Fact]
    public void On_steps_he_gets_past_a_corner_too()
    {
        using var game = new Playthrough();
        var door = FrontDoor;
        game.PutHero(door + new Vector3(0, 0, 0.9f));
        Steer(Vector3.Normalize(new(1, 0, -1))); // into the corner between the steps and the counter
        game.Until(() => Hero.Position.Z < door.Z - 2.5f, 3);
    }

    [Fact]
    public void A_patrol_goes_round_walls_and_round_again_until_it_is_stopped()
    {
        using var game = InYard();
        var guard = new SceneObject("Guard") { Position = new(3, 0, 0) };
        guard.Add<NavAgent>();
        guard.Add<NavObstacle>();
        var legs = guard.Add<BaseMovementController>();
        // The goal is 0.2 away, within the 0.5 that he may keep from it, so there is nothing to
        // walk.
        Assert.False(legs.MoveTo(new(3.2f, 0, 0), 0.5f));
        Assert.False(legs.MoveTo(new(15, 0, 0), 0.5f));
        Assert.Equal(CharacterState.Idle, legs.State);
        // Whoever stands is an obstacle for others and not an agent; a refused way must leave it
        // so.
        Assert.False(legs.navAgent.Enabled);
        Assert.True(legs.navObstacle!.Enabled);

        Vector3[] points = [new(3, 0, 6), new(3, 0, -2)];
        // The number 7 lies beyond the two points, and the patrol must begin all the same. The
        // points are on opposite sides of the wall.
        legs.StartPatrol([.. points], startPoint: 7);
        // Waits for the first point, the second and the first again, which proves that the round
        // repeats.
        foreach (var point in points.Append(points[0])) game.Until(() => Vector3.Distance(guard.Position, point) < 0.6f, 10);
        legs.Stop();
        var place = guard.Position;
        game.Wait(1);
        Assert.Equal(place, guard.Position);
    }

    [Fact]
    public void His_target_is_the_nearest_on_foot()
    {
        using var game = InYard();
        // Only 4.6 units away in a straight line and so nearer than the 5 of the other, but about
        // 13.7 on foot round the end of the wall.
        var behindWall = Dummy.At(new(0, 0, 4.6f));
        var far = Dummy.At(new(0, 0, -5));
        // The nearest of them, but without the hostile tag, so it must not be chosen.
        Dummy.At(new(1, 0, 0), tag: "Untagged");
        game.Wait(0.5f);
        Assert.Same(far, Hero.enemyTargetCharacterController);
        Assert.InRange(behindWall.DistanceToPlayer, 12, 16);

        var near = Dummy.At(new(-3, 0, 0));
        game.Wait(0.5f);
        Assert.True(near.GetResourceController!.isActiveMark);
        Assert.False(far.GetResourceController!.isActiveMark);

        near.Die();
        far.Object.Destroy();
        game.Step();
        // The one behind the wall is still alive, but at more than 12 units on foot it is no
        // target. Both death and removal must clear the old one within a frame.
        Assert.Null(Hero.enemyTarget);
    }

    [Fact]
    public void He_chases_nobody_out_of_the_place()
    {
        // Covers z from -8 to -4 with the enemy in its middle, so he can't reach him without
        // leaving. Holding the attack key must leave him north of it.
        using var game = InYard((site, _) => site.Exit(SceneName.MapScene, new(0, -6), new(4, 4)));
        Dummy.At(new(0, 0, -6));
        game.Wait(0.5f);
        game.Do("hold Space 3");
        Assert.Equal(Yard, game.Here);
        Assert.True(Hero.Position.Z > -4);
    }

    [Fact]
    public void The_hero_stays_where_he_is_in_the_picture_while_he_walks()
    {
        using var game = InYard();
        game.PutHero(new(4, 0, -6));
        game.Wait(4);
        var before = Camera.Main!.ToView(Hero.Position);
        foreach (string key in (string[])["S", "D", "A"])
        {
            game.Do($"hold {key} 1");
            // Compared with the view at rest, so a camera that lags behind him would fail while
            // the key is still having its effect.
            Assert.InRange(Vector2.Distance(Camera.Main.ToView(Hero.Position), before), 0, 0.005f);
        }
        game.Do("hold W 2");
        Assert.InRange(before.Y - Camera.Main.ToView(Hero.Position).Y, 0.02f, 0.2f); // he sees more of where he goes
    }

    [Fact]
    public void The_view_shows_a_blast_and_the_hero_who_is_running_away_from_it()
    {
        using var game = InYard();
        var camera = CameraController.Instance!;
        game.Wait(4); // until the view of his arrival is over
        // North-west of him, while S leads south-east, straight away from it.
        var blast = Hero.Position + new Vector3(-1, 0, 1);
        Controls.Press(Key.S);
        game.Wait(0.3f);
        camera.Witness(blast);
        Assert.True(camera.IsWitnessing);
        game.Wait(CameraController.SecondsToTurn + 0.1f);
        foreach (var place in (Vector3[])[blast, Hero.Position])
        {
            var seen = Camera.Main!.ToView(place + Vector3.UnitY);
            Assert.InRange(seen.X, 0.16f, 0.84f);
            Assert.InRange(seen.Y, 0.14f, 0.9f);
        }
        Controls.Release(Key.S);
        game.Until(() => !camera.IsWitnessing, 3);
    }

    [Fact]
    public void The_camera_comes_back_from_shakes_glides_and_talks()
    {
        using var game = InYard();
        var camera = CameraController.Instance!;
        // Home means three things: the camera follows, keeps its exact offset from its target, and
        // that target is near the hero. Checking only the first would miss a leftover shift.
        void IsHome()
        {
            Assert.True(camera.isFollowTarget);
            Assert.InRange(Vector3.Distance(camera.Position, camera.target!.Position + camera.offset), 0, 1e-3f);
            Assert.InRange(Vector3.Distance(camera.target.Position, Hero.Position), 0, 2.2f); // he stands above the middle
        }

        game.Wait(4); // until the view of his arrival is over
        camera.ZoomCamera(true);
        game.Wait(0.5f);
        camera.DoShake();
        game.Wait(0.7f);
        // The shake must give back the zoomed height, not the one from before the zoom.
        Assert.Equal(camera.offsetY_zoomIn, camera.offset.Y);
        IsHome();

        // Two numbers make no point here, and the message must leave the camera where it is. The
        // next one has three and does move it.
        QuestBus.Send(null, "MoveCameraToPointAndBackToHero:(1, 2)");
        IsHome();
        QuestBus.Send(null, "MoveCameraToPointAndBackToHero:(8, 0, -6.5)");
        // Without the offset the camera's position becomes the point on the ground that it looks
        // at.
        game.Until(() => Vector3.Distance(camera.Position - camera.offset, new(8, 0, -6.5f)) < 0.2f, 3);
        game.Do("hold W 3");
        game.Until(() => camera.isFollowTarget, 3);
        IsHome();

        camera.SetDialogueMode(0.3f);
        game.Wait(1);
        Assert.False(camera.isFollowTarget);
        var closeUp = camera.Position;
        camera.SetDialogueMode(0.1f);
        game.Wait(0.3f);
        // A second call during a talk must not move the close-up, not even by a rounding error.
        Assert.Equal(closeUp, camera.Position);
        camera.SetNormalMode(0.3f);
        // While the camera follows, this call has no lasting effect. With the camera disabled, as
        // below, the same call does hold.
        camera.MoveCameraToPosition(new(5, 0, 5));
        game.Wait(0.5f);
        IsHome();

        camera.Enabled = false;
        camera.MoveCameraToPosition(new(5, 0, 5));
        game.Wait(0.3f);
        Assert.True(camera.isFollowTarget);
        Assert.InRange(Vector3.Distance(camera.Position - camera.offset, new(5, 0, 5)), 0, 0.1f);
    }

    [Fact]
    public void One_hero_lasts_the_whole_run_and_is_not_seen_on_the_map()
    {
        using var game = new Playthrough();
        var first = Hero;
        Hero.movementController.Sneak();
        GameManager.Instance!.LoadScene("MapScene");
        game.Arrive("MapScene");
        Assert.False(Hero.Object.Need<Creature>().Enabled);

        GameManager.Instance.LoadScene("Home");
        game.Arrive("Home");
        // Single fails on none as well as on two and returns the one it finds, so this checks both
        // the count and the identity.
        Assert.Same(first, Assert.Single(World.FindAll<PlayerMainCharacterController>()));
        Assert.False(Hero.IsSneaking);
        Assert.True(Hero.navAgent.IsOnMesh);
        Assert.True(Hero.Object.Need<Creature>().Enabled);
    }

    /// <summary>
    /// An enemy with just enough parts to be chosen as a target. It starts the distance routine
    /// itself, since the target tests depend on DistanceToPlayer.
    /// </summary>
    private sealed class Dummy : BaseCharacterController
    {
        public static Dummy At(Vector3 place, string tag = HostileTag)
        {
            var body = new SceneObject("Dummy") { Position = place, Tag = tag };
            body.Add<BaseMovementController>();
            body.Add<ResourceController>();
            return body.Add<Dummy>();
        }

        protected override void Started()
        {
            base.Started();
            StartRoutine(CalculateDistanceToPlayer());
        }
    }

    /// <summary>
    /// The sacks are put right on him or slightly to a side. At full speed 1.5 seconds give 6
    /// units, so 2 leaves time to get free.
    /// </summary>
    [Theory]
    [InlineData(0, 0), InlineData(0.3f, 0.1f), InlineData(-0.3f, -0.2f)]
    public void He_walks_out_of_a_thing_that_is_put_down_where_he_stands(float x, float z)
    {
        using var game = InYard();
        var from = Hero.Position;
        Catalogue.Template(Containers.Sacks)!.Copy(from + new Vector3(x, 0, z), Euler.Of(0));
        Steer(-Vector3.UnitZ);
        game.Wait(1.5f);
        Assert.InRange(from.Z - Hero.Position.Z, 2, 8);
    }
}
