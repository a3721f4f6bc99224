/*
 * Tries out small effects of scenes and objects: films, sounds, lights, plants, cameras, timers
 * and loot. Each test opens its own playthrough, either in a real scene whose objects it looks up
 * or in one where it adds the few objects it needs. Time is then moved on by waits or single
 * frames, and the test reads the state that the component under test has left. The tests share no
 * fields, but the game's time scale is static, so whoever changes it must put it back.
 */
namespace Tavrel.Content.Tests.Places;

public sealed class SceneEffectTests
{
    [Fact]
    public void The_end_of_the_runway_plays_its_film_once_and_a_skip_gives_the_keys_back()
    {
        using var game = new Playthrough(GameManager.Scenes[TheTower.Id]);
        var surf = World.Find<SeaMusicManager>()!.seaPoints[0]!;
        game.SendEnemiesHome();
        // A notice is put up on purpose, and the check below confirms that it is there, so that
        // its absence during the film proves something.
        InventoryManager.langDatabase.collectionFull.Show("", "", "Put away.");
        game.PutHero(new(40.4f, 0, -16));
        game.Step();
        Assert.NotEmpty(World.FindAll<NoticeMessageUI>());
        game.Wait(2);
        Assert.True(CutScene.IsPlaying, $"at {game.HeroObject.Position}");
        Assert.Empty(World.FindAll<NoticeMessageUI>()); // it has been read, and would lie over the picture
        // The surf is neither silent nor at full volume under the film.
        Assert.InRange(surf.Volume, 0.05f, 0.85f);

        game.Click("Skip");
        game.Wait(0.3f);
        // The hero walks away and returns to the very spot where the skip left him. That shows
        // both that he obeys again and that the place doesn't start the film twice.
        var end = game.HeroObject.Position;
        game.WalkTo(new(35, 0, -16));
        game.WalkTo(end);
        Assert.False(CutScene.IsPlaying);

        var drone = World.Find<LavaPlay>()!;
        // About eight metres away the drone is at roughly 0.4; far off it drops to a tenth of that
        // but not to zero.
        game.PutHero(drone.Position + new Vector3(7, 0, -4));
        game.Wait(2);
        Assert.InRange(drone.audioSource.Volume, 0.4f, 0.42f);
        game.PutHero(new(-23, 0, -33));
        game.Wait(4);
        Assert.InRange(drone.audioSource.Volume, 0.04f, 0.05f);
    }

    [Fact]
    public void A_note_that_was_read_is_gone_and_the_still_breathes_in_turns()
    {
        using var game = new Playthrough("Alchimist", prepare: () => PlayerPrefsX.SetBool("NoteStatus_12", true));
        // Note 12 was marked as read before the scene opened, so only these two remain. They are
        // sorted because the order of the search doesn't matter here.
        Assert.Equal([9, 20], World.FindAll<LetterObject>().Select(letter => letter.noteID).Order());

        var breath = World.Find<EffectTime>()!.disableGo;
        // Waits for the breath to be on first, whatever its phase, so that the 1.6 seconds count
        // from a known moment.
        game.Until(() => breath.IsActive);
        game.Wait(1.6f);
        Assert.False(breath.IsActive);
    }

    [Fact]
    public void Torches_change_at_day_and_at_night_only()
    {
        using var game = new Playthrough("LevelJungleMedium");
        var torch = World.Find<TorchlightsController>()!;
        var light = torch.Object.GetAllInChildren<PointLight>().Single();
        // The order of the rows matters, since each starts from the light the last one left. Dusk
        // keeps the light off from day and dawn keeps it on from night, while night without the
        // mode flag changes nothing.
        foreach (var (stage, isMode, isLit) in new[]
        {
            (DayStages.Day, true, false), (DayStages.Dusk, true, false), (DayStages.Night, false, false), (DayStages.Night, true, true),
            (DayStages.Dawn, true, true),
        })
        {
            torch.ToggleTorchlight(stage, isMode);
            Assert.Equal(isLit, light.Object.IsActive);
        }
    }

    [Fact]
    public void What_grows_on_the_grid_keeps_away_from_the_house_and_from_a_new_floor()
    {
        using var game = new Playthrough("Home");
        var builder = BuildingAssistant.Instance!;
        var before = Growing();
        Assert.True(before.Count > 200);
        Assert.DoesNotContain(before, cell => builder.BuildingDataModel.Covering(cell.mapI, cell.mapJ).Any());

        // Takes a cell where something grows now, away from the low edges of the grid and free of
        // resources, so that its absence later is due to the floor.
        var chosen = before.First(cell => cell is { mapI: > 4, mapJ: > 4, isPlacedSomeResource: false });
        Playthrough.Give(ItemName.Resources_Wood, 20);
        var floor = game.Build(ItemName.Building_BambooFloor, chosen);
        game.Wait(0.5f);
        Assert.Equal(chosen.mapI, floor.cellI);
        Assert.Equal(chosen.mapJ, floor.cellJ);
        Assert.DoesNotContain(chosen, Growing());

        // Reads the scene anew at each call and turns the position of each active plant into its
        // grid cell.
        List<Game.Building.Cell> Growing() => [.. World.Find<Fallow>()!.Object.Children.Where(plant => plant.IsActive)
            .Select(plant => builder.CellAt(plant.Position)!)];
    }

    [Fact]
    public void A_following_camera_catches_up_and_signs_face_it_and_bob_through_a_pause()
    {
        using var game = new Playthrough("Alchimist");
        var rig = new SceneObject("Rig").Add<FollowTarget>();
        var sign = new SceneObject("Sign").Add<UpDownMotion>(bob => { bob.speed = 1; bob.minHigh = -0.2f; bob.maxHigh = 0.2f; });
        var board = new SceneObject("Board").Add<WorldCanvasLookAtMainCamera>();
        game.Wait(1);
        Assert.InRange(Vector3.Distance(game.HeroObject.Position + rig.offset, rig.Position), 0, 0.01f);
        // The two forward directions must be nearly opposite: a product below -0.99 allows about
        // eight degrees.
        Assert.True(Vector3.Dot(board.Object.Forward, Camera.Main!.Forward) < -0.99f);

        // With the scale at 0, only motion that ignores game time goes on. The frames are advanced
        // by hand, and the heights must reach both ends and overshoot them by at most 0.04.
        GameTime.Scale = 0;
        List<float> heights = [];
        for (int frame = 0; frame < 60; frame++)
        {
            World.Advance(Playthrough.Frame);
            heights.Add(sign.Position.Y);
        }
        // The scale is static and would stay at 0 for whatever runs next.
        GameTime.Scale = 1;
        Assert.InRange(heights.Max(), 0.2f, 0.24f);
        Assert.InRange(heights.Min(), -0.24f, -0.2f);
    }

    [Fact]
    public void A_spawn_point_is_taken_while_an_enemy_stands_in_it_and_he_can_be_killed_to_order()
    {
        using var game = new Playthrough("Clean_scene");
        var point = new SceneObject("Point") { Position = new(14, 0, 14) }.WithVolume(8, 8).Add<SpawnPointController>();
        var walker = Catalogue.Template(Bestiary.Key(Breed.Walker, Tier.T1))!.Copy(point.Position);
        game.Wait(0.5f);
        Assert.False(point.AreaFree);

        // The order is a flag that the component clears again once the enemy is dead.
        var order = walker.Add<Kill>(kill => kill.kill = true);
        game.Wait(0.5f);
        Assert.True(point.AreaFree);
        Assert.True(walker.Need<EnemyCharacterController>().IsDead);
        Assert.False(order.kill);
    }

    [Fact]
    public void Timed_and_switched_effects_keep_their_times()
    {
        using var game = new Playthrough("Clean_scene");
        SceneObject puff = new("Puff"), lamp = new("Lamp"), panel = new("Panel");
        // The emitter doesn't start by itself, so the smoke must come from the component added
        // next, between 1.8 and 2.2 seconds after the start.
        var smoke = puff.Add<ParticleEmitter>(emitter => emitter.PlaysOnStart = false);
        puff.Add<ActivateParticle>();
        var group = panel.Add<WoodHoleLitEffect>(effect => effect.woodHoleLitEffects = [lamp]);
        var button = panel.Add<OnOffObjectsButton>(toggle => toggle.gameObjectsList = [lamp]);
        game.Wait(1.8f);
        Assert.False(smoke.IsEmitting);
        game.Wait(0.4f);
        Assert.True(smoke.IsEmitting);

        // Turns the lamp off first. The disabled effect must then leave it dark, and the same call
        // must light it once the effect is enabled.
        button.OnOff();
        group.Enabled = false;
        group.StartWoodHoleLitEffect();
        Assert.False(lamp.IsActive);
        group.Enabled = true;
        group.StartWoodHoleLitEffect();
        Assert.True(lamp.IsActive);
    }

    [Fact]
    public void A_clock_label_follows_the_date_and_a_figure_walks_and_stands_in_turns()
    {
        using var game = new Playthrough("Clean_scene");
        // The whole text of the term is the date placeholder, so the label can be parsed back into
        // a time.
        Translations.Add("English", "Test/Clock", "{[dateTime]}");
        var clock = new SceneObject("Clock").Put<Label>("Time", label => label.Term = "Test/Clock");
        clock.Object.Add<TimeUpdate>();
        var figure = new SceneObject("Figure").Add<Animator>(animator => animator.Controller = new()
        {
            States = [new("Stand", null), new("Walk", null)],
            Transitions = [new("Stand", "Walk", "move & !explosion"), new("Walk", "Stand", "!move")],
        });
        figure.Object.Add<JackController>(jack => jack.animator = figure);
        // Looks every 1.6 seconds, and the figure must have changed over between one look and the
        // next.
        foreach (bool walks in (bool[])[false, true, false])
        {
            game.Wait(1.6f);
            Assert.Equal(walks, figure.GetBool("move"));
            // The label may lag up to 2.1 seconds behind the clock but must not run ahead of it.
            Assert.InRange((TrustedClock.Now - DateTime.Parse(clock.Text)).TotalSeconds, 0, 2.1);
        }
    }

    [Fact]
    public void The_photographer_stays_until_he_was_spoken_to_and_has_packed_up_by_the_next_visit()
    {
        using var game = new Playthrough("LevelJungleMedium");
        game.Restart();
        game.SendEnemiesHome();
        var jean = World.Find<NPCFount>()!.Object.Need<NPC_InteractionObject>();
        game.PutHero(jean.Position + new Vector3(1, 0, -1));
        jean.ApplyInteraction();
        game.Wait(4);
        Assert.True(jean.IsClosed);
        Assert.False(jean.CanInteract);
        Assert.False(jean.Object.GetInChildren<MapMarker>()!.Enabled);
        game.Restart();
        Assert.Null(World.Find<NPCFount>());
    }

    [Fact]
    public void Loot_is_hung_on_anchors_and_a_replacement_keeps_place_and_paint()
    {
        using var game = new Playthrough("Clean_scene");
        SceneObject tree = new("Tree"), fruit = new("Fruit"), anchor = new("Anchor", tree) { LocalPosition = new(1, 2, 3) };
        fruit.Add<Prop>();
        anchor.Add<ModelLootSwaperAncord>();
        ModelLootSwaper.SwapModel(tree, fruit);
        // The swap puts the new model between tree and anchor: it takes the anchor's old place,
        // and the anchor now hangs below it.
        var hung = anchor.Parent!;
        Assert.Equal(tree, hung.Parent);
        Assert.Equal(new Vector3(1, 2, 3), hung.LocalPosition);

        hung.Need<Prop>().Paint = new(0.5f);
        // The empty entry must be passed over without stopping the replacement of the next.
        ReplaceGameobjectsBehaviour.ReplaceObjects([null, hung], fruit);
        game.Wait(0.1f);
        var replacement = Assert.Single(tree.Children);
        Assert.Equal(new Vector3(1, 2, 3), replacement.Position);
        // The paint was set on the hung copy and not on the fruit, so it must have been carried
        // over from the replaced object.
        Assert.Equal(new Vector3(0.5f), replacement.Need<Prop>().Paint);
    }

    [Fact]
    public void Whoever_stands_on_the_mark_of_the_tour_is_photographed()
    {
        using var game = new Playthrough("LevelJungleMedium");
        var mark = World.FindObject("Tour picture")!;
        var light = mark.GetInChildren<PointLight>()!;
        // He first stands three metres off for a second, so that the flash has to come from
        // stepping onto the mark.
        game.PutHero(mark.Position + 3 * Vector3.UnitX);
        game.Wait(1);
        game.PutHero(mark.Position + 0.8f * Vector3.UnitX);
        game.Until(() => light.Intensity > 1, 3);
        game.Step();
        Assert.True(light.Object.IsActive);
    }
}
