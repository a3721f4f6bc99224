/*
 * Follows events that last for a limited time, chiefly the relief drop with its crate and its wave
 * of raiders. WithTheDropOnTheMap puts the event on the map, AtTheDrop travels there and waits for
 * the Cargo step, and BeginTheWave brings the hero near the crate until the wave has started, then
 * takes him back. The tests then let time pass, restart or move the hero, and compare the quest's
 * state with what stands in the scene or on the map. Drop reads the quest from the journal at each
 * use, which matters after a restart.
 */
namespace Tavrel.Content.Tests.Trading;

public sealed class TimedEventTests
{
    private static Quest Drop => QuestJournal.Instance!.FindQuest(ReliefDrop.Quest)!;

    [Fact]
    public void An_event_that_runs_out_waits_for_a_hero_who_is_there_and_goes_when_he_has_left()
    {
        using var game = AtTheDrop();
        game.Date.Pass(4000);
        // The time has run out while the hero stands in the place, and the quest must survive even
        // a fresh start there. Only leaving for the map, further down, may end it.
        game.Restart();
        Assert.Equal(QuestState.Active, Drop.State);

        game.Travel(SceneName.Home);
        game.Leave("Exit to MapScene", "MapScene");
        game.Wait(2);
        Assert.Equal(QuestState.WaitingToStart, Drop.State);
        Assert.DoesNotContain(game.Map.AllLocations, place => place.GetConfiguration.sceneToLoad == SceneName.Event_AidFromAbove);
    }

    [Fact]
    public void An_event_that_he_never_went_to_leaves_the_map_when_it_runs_out()
    {
        using var game = WithTheDropOnTheMap();
        Assert.Contains(game.Map.AllLocations, place => place.GetConfiguration.sceneToLoad == SceneName.Event_AidFromAbove);
        game.Date.Pass(4000);
        game.Wait(3);
        Assert.NotEqual(QuestState.Active, Drop.State);
        Assert.DoesNotContain(game.Map.AllLocations, place => place.GetConfiguration.sceneToLoad == SceneName.Event_AidFromAbove);
    }

    [Fact]
    public void The_wave_batters_the_crate_while_the_hero_keeps_away_and_is_not_doubled_by_a_restart()
    {
        using var game = AtTheDrop();
        // The wave counts as begun only when its node is active and the display shows the pause,
        // so the hero is back at his arrival point before the raiders are out.
        BeginTheWave(game, () => Drop.GetNode("FirstWave")!.State == QuestNodeState.Active && World.Find<ViewRefWave>()!.Shown.Sign == WaveDisplay.Pause);
        float health = GameManager.Instance!.HP;
        game.Until(() => World.Find<DefendBoxControler>()!.health <= 1950, 60);
        // The crate has lost health by now, and the hero, who kept away, must have lost none.
        Assert.True(GameManager.Instance.HP >= health);
        Assert.Contains("Crate: 9", TrackQuestHUDController.GetNextTask(Drop));

        game.Restart();
        game.Wait(8);
        // Three raiders belong to this wave. If the restart had spawned it on top of the stored
        // one, the count would be higher, so the spawner, the scene and the display must agree on
        // 3.
        Assert.Equal(3, World.Find<ReflectionWaveControl>()!.spawnedEnemies);
        Assert.Equal(3, World.FindAll<AdditionalRefWaveEnemiesController>().Count);
        Assert.Equal((WaveDisplay.Enemies, 3), World.Find<ViewRefWave>()!.Shown);
    }

    [Fact]
    public void A_blow_at_the_crate_lands_there_and_is_none_that_a_hero_who_comes_by_has_dodged()
    {
        using var game = AtTheDrop();
        BeginTheWave(game, static () => World.Find<AdditionalRefWaveEnemiesController>() != null);
        var hero = PlayerMainCharacterController.Instance!;
        AdditionalRefWaveEnemiesController? raider = null;
        game.Until(() => (raider = World.FindAll<AdditionalRefWaveEnemiesController>().FirstOrDefault(static one => one.IsAtAThing)) != null, 60);
        // Three units from the raider, on the side away from the crate: near enough to be taken
        // for the target of a blow that is meant for the crate.
        hero.movementController.TeleportTo(raider!.Position + Euler.Direction(World.Find<DefendBoxControler>()!.Position, raider.Position) * 3);
        float health = GameManager.Instance!.HP;
        game.Until(() =>
        {
            // Checked on each poll while the blow runs, since the raider's animator must not enter
            // the Open state at any moment of it, not just at the end.
            Assert.NotEqual("Open", raider.animator.StateTag);
            return !raider.IsAtAThing;
        }, 4);
        Assert.Equal(health, GameManager.Instance.HP);
        // No text may float over the hero either: he was not struck, and he must not be credited
        // with a dodge.
        Assert.DoesNotContain(FloatingTextController.Instance!.Shown, text => text.Owner == hero.Object);
    }

    [Fact]
    public void Whoever_makes_for_the_crate_in_the_heros_sight_is_a_fight_though_nobody_hunts_him()
    {
        using var game = AtTheDrop();
        BeginTheWave(game, static () => World.Find<AdditionalRefWaveEnemiesController>() != null);
        // BeginTheWave has just led the hero past the crate, so a fight may still be on. It has to
        // end first, or the later check would prove nothing.
        game.Until(static () => !FightWatch.IsOn, 10);
        var raider = World.Find<AdditionalRefWaveEnemiesController>()!;
        // Twelve units from the scene's origin towards the raider, which brings the raider into
        // the hero's sight.
        PlayerMainCharacterController.Instance!.movementController.TeleportTo(Euler.Direction(default, raider.Position) * 12);
        game.Until(static () => FightWatch.IsOn, 1);
        Assert.False(FightWatch.IsHunted);
    }

    [Fact]
    public void The_crate_that_he_has_defended_opens_also_after_a_restart()
    {
        using var game = AtTheDrop();
        PlayerMainCharacterController.Instance!.movementController.TeleportTo(new(0, 0, -4));
        game.Until(() =>
        {
            // The killing is done inside the polled condition, so raiders who appear later in the
            // wave die as well, until the Loot step becomes active.
            foreach (var raider in World.FindAll<AdditionalRefWaveEnemiesController>()) raider.Object.Need<EnemyCharacterController>().Die();
            return Drop.GetNode("Loot")!.State == QuestNodeState.Active;
        }, 60);
        game.Restart();
        game.Wait(3);
        var cargo = World.Find<DefendBoxControler>()!;
        Assert.False(cargo.modelBox!.IsActive);
        // After the restart the loot must lie exactly where the crate stood, with the crate's
        // model hidden, or the hero would find nothing to open.
        Assert.Equal(cargo.Position, cargo.Loot.Position);
        game.PutHero(new(0, 0, -2));
        game.Press(Key.E);
        game.Until(() => Drop.State == QuestState.Successful, 10);
    }

    /// <summary>Found by the chart, the place has no tier of its own: none was ever drawn.</summary>
    [Theory, InlineData(3, Tier.T1), InlineData(10, Tier.T2), InlineData(27, Tier.T3), InlineData(35, Tier.T4)]
    public void Whoever_comes_for_the_crate_is_a_match_for_the_hero(int level, Tier tier)
    {
        using var game = new Playthrough(nameof(SceneName.Event_AidFromAbove), prepare: () => PlayerPrefsExtend.SetFloat("LVL", level));
        var wave = ReflectionWaveControl.TierBaseSpawn(World.Find<ReflectionWaveControl>()!.waveSet[0].Compositions);
        // The enemy's name ends in its tier, so a hero of level 10 must meet squads whose names
        // end in T2.
        Assert.All(wave.EnemySettings, squad => Assert.EndsWith($"{tier}", squad.Enemy));
    }

    [Fact]
    public void The_hippos_cross_the_valley_and_come_again_only_during_their_event()
    {
        using var game = new Playthrough(nameof(SceneName.LevelJungleMedium));
        Assert.Empty(World.FindAll<QuestHippoController>(inactiveToo: true));
        QuestJournal.Instance!.StartQuest(QuestDatabase.FindAnywhere("Event_StompOfHippos"));
        // The journal alone brings no hippos into a scene that is already loaded; they are looked
        // for after it has been loaded again.
        game.Restart();
        QuestWindows.Alert = null;
        var hippo = World.Find<QuestObjectPool>()!.pooledObjects[0];
        game.Until(() => hippo.Position.X > 10, 20);
        // The same pooled hippo must be seen beyond 10 and afterwards below -15, so one object has
        // to cover both sides of the valley.
        game.Until(() => hippo.Position.X < -15, 20);
    }

    private static Playthrough WithTheDropOnTheMap()
    {
        var game = new Playthrough("MapScene", prepare: () => PlayerPrefsExtend.SetString("CurrentLocation", "Home"),
            furnish: () => QuestBook.Find(ReliefDrop.Quest)!.Enlist(QuestSchedule.Current));
        QuestWindows.Alert = null;
        MiniQuestsController.Instance!.SpawnLocationEvent(ReliefDrop.Quest);
        return game;
    }

    /// <summary>He goes up to the crate, which calls them, and keeps away again.</summary>
    private static void BeginTheWave(Playthrough game, Func<bool> hasBegun)
    {
        var hero = PlayerMainCharacterController.Instance!;
        // Noted before the teleport, as it is where the hero goes back to once the wave has begun.
        var arrival = hero.Position;
        hero.movementController.TeleportTo(new(0, 0, -4));
        game.Until(hasBegun, 30);
        hero.movementController.TeleportTo(arrival);
    }

    private static Playthrough AtTheDrop()
    {
        var game = WithTheDropOnTheMap();
        game.Travel(SceneName.Event_AidFromAbove);
        QuestWindows.Alert = null;
        game.Until(() => Drop.GetNode("Cargo")!.State == QuestNodeState.Active, 3);
        return game;
    }
}
