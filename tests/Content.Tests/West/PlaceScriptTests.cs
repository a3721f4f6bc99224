/*
 * Tries out scripts that each belong to one kind of place, by adding them to a bare site or to new
 * objects and letting the hero walk, wait or send a quest message. Enter, game, Hero and Newcomers
 * are inherited. Many tests go on through Restart, which shows whether a script remembers its
 * state or acts anew at each visit. Whether an object is shown is judged by whether World finds it
 * by name.
 */
namespace Tavrel.Content.Tests.West;

/// <summary>The small scripts of single places, most of which stand on Great Lull or the ship.</summary>
public sealed class PlaceScriptTests : Dangers.InTheDrift
{
    private static void Set(DifficultyType difficulty) => GameManager.Instance!.difficulty = difficulty;

    /// <summary>
    /// An object that is switched off isn't found, so null means hidden as well as absent.
    /// </summary>
    private static bool IsShown(string name) => World.FindObject(name) != null;

    /// <summary>
    /// The levels lie on both sides of each border: 32 is the last of the first garrison, 33 to 42
    /// get the second, and 43 begins the third.
    /// </summary>
    [Theory, InlineData(32, 1), InlineData(33, 2), InlineData(42, 2), InlineData(43, 3)]
    public void An_outpost_is_manned_by_the_heros_level_and_only_when_it_is_fresh(int level, int men)
    {
        Enter(site => site.Ground.Add<GraLocationSpawner>(outpost =>
        {
            // Each tier gets a garrison of another size, so the number of newcomers alone tells
            // which settings were chosen.
            outpost.settingsTierT3 = Garrison(1);
            outpost.settingsTierT4 = Garrison(2);
            outpost.settingsTierT5 = Garrison(3);
        }), level);
        game.Wait(0.2f);
        Assert.Equal(men, Newcomers.Count);
        game.Restart();
        game.Wait(0.2f);
        // The same number as before, not twice as many: a visit doesn't add a second garrison to
        // the first.
        Assert.Equal(men, Newcomers.Count);

        static LocationSpawnSettings Garrison(int count) =>
            SpawnPlan.Lay("Garrison", 1, plan => plan.Staff(Breed.Walker, count, count, plan.Spot(-28, 0)));
    }

    [Fact]
    public void A_plan_keeps_off_a_reserved_spot_and_its_enemies_stand_between_what_has_filled_their_area()
    {
        // The reserved spot is the very middle of the area that the plan fills below, so herbs can
        // only lie in the ring around it.
        Enter(site => site.Reserve(new(-20, 0), 1));
        LocationManager.Instance!.GenerateDynamicObjects(SpawnPlan.Lay("Crowded", 1, plan =>
        {
            var area = plan.Area(-20, 0, 2.5f);
            plan.Grow(Gatherables.Herbs, 20, 20, area);
            plan.Staff(Breed.Walker, 2, 2, area);
        }));
        var herbs = World.FindAll<PlantObject>();
        // The next assertion would pass on an empty list, so there must be some herbs. Not all 20
        // are demanded, since the ring may lack room.
        Assert.NotEmpty(herbs);
        Assert.DoesNotContain(herbs, herb => Vector3.Distance(herb.Position, new(-20, 0, 0)) < 1.6f);
        // Both walkers must find a place although the herbs were laid in the same area before
        // them.
        Assert.Equal(2, Newcomers.Count);
    }

    [Fact]
    public void An_aggressive_enemy_hunts_from_afar_and_is_gone_at_the_next_visit()
    {
        Enter();
        var enemy = Put<EnemyCharacterController>(Bestiary.Key(Breed.Walker, Tier.T1), -28, 0);
        enemy.Object.Add<HomesEnemyAggressiveHelper>();
        // The two waits enclose the moment when the hunt begins: not yet at 2.8 seconds, but by
        // 3.2.
        game.Wait(2.8f);
        Assert.Equal(0, Hero.HuntingEnemiesCount);
        game.Until(() => Hero.HuntingEnemiesCount == 1, 0.4f);
        enemy.TakeDamage(1, DamageType.None);
        game.Restart();
        Assert.Empty(Newcomers);
    }

    [Fact]
    public void Letters_lie_on_their_points_from_the_second_visit_on()
    {
        Enter(site => site.Ground.Add<LetterSpawnController>(letters =>
        {
            letters.LetterSpawnCount = 4;
            letters.LetterSpawnPoints = site.Points([new(20, 0), new(10, 0)]);
        }));
        Assert.Empty(World.FindAll<LetterObject>());
        game.Restart();
        // Four letters are asked for but there are two points, so two appear, one on each. They
        // are sorted because the order in which they are found doesn't matter.
        Assert.Equal([10, 20], World.FindAll<LetterObject>().Select(letter => letter.Position.X).Order());
    }

    [Theory, InlineData(DifficultyType.Medium, "Exit"), InlineData(DifficultyType.Hard, "Rocks,Wide exit,Leak")]
    public void Only_the_hard_game_has_rocks_a_wide_exit_and_a_leak(DifficultyType difficulty, string shown)
    {
        Enter();
        // The difficulty is set before the scripts are added, so they meet it from their first
        // moment.
        Set(difficulty);
        new SceneObject("Rules").Add<LocationRockInit>(road =>
        {
            road.Rocks = new("Rocks");
            road.ExitLocation = new("Exit");
            // The leak starts switched off, so seeing it later proves that the radiation script
            // turned it on.
            road.ExitLocationLarge = new("Wide exit");
        }).Object.Add<RadiationController>(hard => hard.zone = new SceneObject("Leak").Off());
        game.Wait(0.1f);
        // Where keeps the order of the array, so the expected names have to be given in that order
        // too.
        Assert.Equal(shown.Split(','), ((string[])["Rocks", "Exit", "Wide exit", "Leak"]).Where(IsShown));
    }

    [Fact]
    public void The_deck_has_one_way_a_visit_whose_end_opens_the_way_back_and_the_lab_stays_open_once_shown()
    {
        Enter(site =>
        {
            SceneObject[] ways = [.. Enumerable.Range(0, 6).Select(way => new SceneObject($"Way {way}"))];
            site.Ground.Add<Cargo_Ship_Outside_WayManager>(deck =>
                (deck.RedWay, deck.GreenWay, deck.BlackWay, deck.WhiteWay, deck.OrangeWay, deck.PinkWay) =
                (ways[0], ways[1], ways[2], ways[3], ways[4], ways[5]));
            // Entering the trigger at x = 20 switches the blockage off.
            site.OnEntering<OffBoxInWayEnd>(new(20, 0), 1, end => end.OffBox = new("Blockage"));
            site.Ground.Add<EnterToLabManager>(lab => lab.EnterObstracles = new("Lab bars"));
        });
        game.WalkTo(new(20, 0, 0));
        Assert.False(IsShown("Blockage"));
        Assert.True(IsShown("Lab bars"));
        QuestBus.Send(null, "ShowLabEnter");
        HashSet<int> drawn = [];
        // The first round runs before any restart, so the bars must go as soon as the message is
        // sent. The later rounds show that they stay away.
        for (int visit = 0; visit < 4; visit++, game.Restart())
        {
            Assert.False(IsShown("Lab bars"));
            drawn.Add(Assert.Single(Enumerable.Range(0, 6), way => IsShown($"Way {way}")));
        }
        // More than one way has to turn up in the four visits, which proves that the way is drawn
        // anew and not kept like the lab's entrance.
        Assert.True(drawn.Count > 1);
    }

    [Fact]
    public void The_small_map_shows_the_storey_whose_trigger_was_entered_last()
    {
        Enter(site =>
        {
            var house = new SceneObject("Storeys");
            // Floor 0 has its trigger at x = 24 and floor 1 at x = 16. Each floorNumber is the
            // place of its plan in groundMarkers.
            foreach (int floor in (int[])[0, 1])
                site.OnEntering<DeterminantFloorBehaviour>(new(24 - 8 * floor, 0), 1, stairs => stairs.floorNumber = floor).Object.SetParent(house);
            house.Add<GroundMarkersControllerBehaviour>(plans => plans.groundMarkers =
            [
                house.Add<HospitalGroundLocationMarkerBehaviour>(plan => plan.high = 2),
                house.Add<HospitalGroundLocationMarkerBehaviour>(plan => plan.low = 2),
            ]);
        });
        var map = MapCanvasController.Instance!;
        // The plans are told apart by their one set value: high = 2 belongs to floor 0 and low = 2
        // to floor 1.
        Assert.Equal(2, map.Storey.High);
        game.WalkTo(new(16, 0, 0));
        Assert.Equal(2, map.Storey.Low);
        game.WalkTo(new(24, 0, 0));
        Assert.Equal(2, map.Storey.High);
    }

    [Fact]
    public void A_glass_case_gives_its_herb_once_however_often_the_hero_comes_back()
    {
        Enter(site => site.GlassCase(new(26, 1.5f), "Case", Gatherables.Herbs));
        // The herb is there from the start but can't be taken through whole glass.
        Assert.False(Case().herbInstantiated!.CanInteract);
        Kill(Case());
        game.Restart();
        Assert.True(Case().isBroken);
        Assert.True(Case().BrokenState.IsActive);
        // A case that was broken on an earlier visit mustn't be counted among the enemies any
        // more.
        Assert.DoesNotContain(Case(), LocationSettings.Instance!.EnemyBaseControllers);
        game.Use(Assert.Single(World.FindAll<PlantObject>()), () => Case().isEmptyContainer);
        Assert.True(Playthrough.Count(ItemName.Resources_Herbs) > 0);
        game.Restart();
        Assert.Empty(World.FindAll<PlantObject>());

        // Looked up at each call, because a restart leaves the earlier object behind.
        static BunkerGlassContainerController Case() => World.Find<BunkerGlassContainerController>()!;
    }

    [Fact]
    public void Fan_steam_and_generator_are_heard_only_while_they_run()
    {
        Enter(site =>
        {
            site.Fan(new(20, 2));
            site.Vents(new Vector2(22, 0));
            site.Point("Generator", new(24, 0)).Sounds("generator", always: true).Object.Add<GeneratorSoundController>();
        });
        var (fan, vents) = (World.Find<Fan_Bunker>()!, World.Find<SmokeTrigger>()!);
        var generator = World.Find<GeneratorSoundController>()!;
        // The generator isn't stopped by hand like the other two. It is still heard after 3.2 of
        // its 5 seconds and has run out at 6.4.
        PlayerPrefsExtend.SetDate("GeneratorTime", GameManager.CurrentDate + 5);
        vents.ShowSmoke();
        game.Wait(3.2f);
        Assert.Equal(["fan", "steam", "generator"], Heard());
        fan.StopWork();
        vents.StopSmoke();
        game.Wait(3.2f);
        Assert.Empty(Heard());

        IEnumerable<string> Heard()
        {
            (string Name, Component Machine)[] machines = [("fan", fan), ("steam", vents.smokeList[0]), ("generator", generator)];
            return machines.Where(one => one.Machine.Object.Need<SoundSource>().IsPlaying).Select(one => one.Name);
        }
    }
}
