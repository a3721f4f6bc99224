/*
 * Checks the life of a wave: its start by a message on the quest bus, its size and tier, the end
 * message, and what survives when the hero leaves. Overhear gives a list that fills as messages
 * for a quest arrive, and the tests count the end message in it. Return joins restart and
 * listening, through afterFurnishing, which Spawner runs whenever the place is furnished.
 */
namespace Tavrel.Content.Tests.Dangers;

public sealed class WaveTests : InTheDrift
{
    /// <summary>
    /// Null until Return sets it, so on the first visit Spawner adds no listener.
    /// </summary>
    private Action? afterFurnishing;

    [Theory]
    [InlineData(1, 3, 3), InlineData(0.5f, 5, 2), InlineData(0.5f, 7, 4), InlineData(0.5f, 1, 1)]
    public void A_wave_ends_at_its_quota(float share, int count, int deaths)
    {
        Enter(site => site.Wave(Quest, Go, FarEnd, (Breed.Rat, count)).HowManyKill = share);
        var heard = game.Overhear(Quest);
        QuestBus.Send(null, Go);
        game.Until(() => Newcomers.Count == count);
        game.Step();
        // Newcomers builds a new list at each call, so this loop keeps the rats it began with
        // while they die.
        foreach (var rat in Newcomers.Take(deaths))
        {
            // Harmless rats keep the hero alive through the waits.
            foreach (var other in Newcomers) other.HitDamage = 0;
            // The wait is as long as the one allowed for the end message below, so a wave that
            // ended one death too early would be heard here.
            game.Wait(3.2f);
            Assert.Empty(heard);
            Kill(rat);
        }
        game.Until(() => heard.Count == 1, 3.2f);
        Assert.Equal("Trial:WaveEnd", heard[0]);
    }

    [Fact]
    public void A_wave_finds_an_invisible_hero_and_shows_it_until_it_dies()
    {
        Enter(site => site.Wave(Quest, Go, FarEnd, (Breed.Walker, 1)));
        PlayerMainCharacterController.IsInvisibleGenomActive = true;
        QuestBus.Send(null, Go);
        game.Until(() => Newcomers.Count == 1);
        game.Wait(1);
        var icon = Assert.Single(Newcomers[0].DetectedIconPoint!.Children);
        Assert.True(icon.IsActive);
        Assert.True(Newcomers[0].movementController!.isHunting);
        Kill(Newcomers[0]);
        game.Until(() => icon == null, 1);
    }

    [Fact]
    public void Drawn_sizes_include_both_bounds()
    {
        Enter();
        var data = new WaveEnemiesData { Enemies = [new(minCount: 2, maxCount: 3, "Rat")] };
        // With even chances, 40 draws miss one of the two sizes about once in 2^39 runs, so the
        // result is steady without a fixed seed.
        Assert.Equal([2, 3], Enumerable.Range(0, 40).Select(_ => data.GetWaveData()[0].count).Distinct().Order());
    }

    [Fact]
    public void A_wave_is_chosen_and_prepared_by_its_settings()
    {
        // Level 6 brings the second tier, so its template gives the full health to compare with.
        int whole = HealthOf(Breed.Cook, Tier.T2);
        Enter(level: 6, add: site =>
        {
            var wave = site.Wave(Quest, Go, FarEnd, (Breed.Cook, 2));
            // Takes 33 percent from the current health and leaves StartHealth whole. The check
            // allows one point either way for rounding.
            wave.RemovePartOfHealth = 33;
            // Only the first point gets a range of its own. The two cooks must show 5.5 and 21, so
            // they have to come from different points.
            wave.SpawnPoints[0].Add<AdditionalInfoForSpawnPoint>().EnemyAgrRange = 21;
            var group = wave.WaveSpawnSettings[1].EnemySettings[0];
            group.BeingClassificators = [Classification.Kadavr, Classification.Cultist];
            // With this flag the listed classes are appended to the cook's own, Fat, and do not
            // replace it.
            group.AddClassificators = true;
        });
        // The start message must match even with a parameter after the colon.
        QuestBus.Send(null, Go + ":any parameter");
        game.Wait(1.2f);
        Assert.Equal([5.5f, 21], Newcomers.Select(cook => cook.movementController!.SearchRange).Order());
        Assert.All(Newcomers, cook =>
        {
            Assert.Equal(whole, cook.StartHealth);
            Assert.InRange(cook.Health, whole * 0.67f - 1, whole * 0.67f + 1);
            Assert.True(cook.movementController!.isHunting);
            Assert.Equal(Quest, cook.QuestName);
            Assert.Equal([Classification.Fat, Classification.Kadavr, Classification.Cultist], cook.Classifications);
            Assert.NotEmpty(cook.GetLootItems());
        });
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void A_wave_ends_once_when_nobody_can_be_placed(bool byTier)
    {
        // At this point nobody can be placed, and the quest must still hear one end, or it would
        // wait for ever.
        Enter(site => Spawner(site, byTier, [new(0, 40)]));
        var heard = game.Overhear(Quest);
        QuestBus.Send(null, Go);
        game.Wait(9);
        Assert.Single(heard);
    }

    [Theory]
    [InlineData(true, 0, 0), InlineData(true, 3, 1), InlineData(true, 3, 3), InlineData(false, 0, 0), InlineData(false, 3, 1)]
    public void A_wave_that_the_hero_left_ends_after_his_return(bool byTier, int placed, int killed)
    {
        Enter(site => Spawner(site, byTier, FarEnd));
        QuestBus.Send(null, Go);
        // With 0 placed this holds while nobody has come yet, so the hero leaves a wave that is
        // called but not standing.
        game.Until(() => Newcomers.Count == placed);
        game.Wait(0.1f);
        Newcomers.Take(killed).ToList().ForEach(Kill);

        var heard = Return();
        game.Wait(4);
        // The squads make three, and the dead stay dead: one killed leaves two after the return.
        // With all three killed nobody comes back, yet the end is still heard.
        Assert.Equal(3 - killed, Newcomers.Count);
        Assert.All(Newcomers, enemy => Assert.True(enemy.movementController!.isHunting));
        Newcomers.ForEach(Kill);
        game.Wait(4);
        Assert.Single(heard);

        // On the second return the wave is over, so neither enemies nor another end message may
        // follow.
        heard = Return();
        game.Wait(4);
        Assert.Empty(heard);
        Assert.Empty(Newcomers);
    }

    [Fact]
    public void A_wave_that_nobody_waits_for_any_more_is_forgotten()
    {
        Enter(site => Spawner(site, byTier: true, FarEnd));
        QuestBus.Send(null, Go);
        // No listener is added on this return, unlike in the test above, and so the called wave is
        // dropped.
        game.Restart();
        game.Wait(3);
        Assert.Empty(Newcomers);
    }

    [Theory]
    [InlineData(5, Tier.T1), InlineData(6, Tier.T2), InlineData(32, Tier.T3), InlineData(33, Tier.T4)]
    public void A_quest_wave_goes_by_level_and_can_come_at_once(int level, Tier tier)
    {
        Enter(site => site.QuestWave(Quest, Go, FarEnd, (Breed.Rat, 3)).InstaSpawn = true, level);
        int health = HealthOf(Breed.Rat, tier);
        QuestBus.Send(null, Go);
        // No step runs after the message, so the rats must have been placed during the send
        // itself.
        Assert.Equal([health, health, health], Newcomers.Select(rat => rat.StartHealth));
    }

    [Fact]
    public void A_cleared_place_gets_a_part_of_a_wave_back_as_ordinary_enemies()
    {
        Enter(site =>
        {
            site.Wave(Quest, Go, FarEnd, (Breed.Rat, 5), (Breed.Wolf, 1));
            site.Refill(SceneName.Cave1TEST2);
        });
        // Names the quest whose wave is to supply the enemies. Both this and the count are in
        // place before the restart builds the refill.
        QuestBus.Send(null, $"AdditionalSpawn:QuestName:{Quest}");
        PlayerPrefsExtend.SetInt(Drift + "AdditionalSpawn_Count", 20);
        game.Restart();
        game.Wait(3);
        Assert.Equal([("Rat", false), ("Rat", false)], Newcomers.Select(rat => (rat.LocalizationNameKey, rat.QuestEnemy)));
    }

    /// <summary>
    /// Reads the template and not a placed copy, so it also works before Enter.
    /// </summary>
    private static int HealthOf(Breed breed, Tier tier) => Catalogue.Template(Bestiary.Key(breed, tier))!.Need<EnemyCharacterController>().StartHealth;

    /// <returns>What a quest hears that waits from the moment the place is built.</returns>
    private List<string> Return()
    {
        List<string> texts = [];
        // Has to be set before the restart, which runs it while furnishing. The list it stores
        // goes on filling after it is returned, so callers wait and then look.
        afterFurnishing = () => texts = game.Overhear(Quest);
        game.Restart();
        return texts;
    }

    private void Spawner(Site site, bool byTier, Vector2[] from)
    {
        Squad[] squads = [(Breed.Crawler, 2), (Breed.Flush, 1)];
        _ = byTier ? site.Wave(Quest, Go, from, squads) : (WaveSpawner)site.QuestWave(Quest, Go, from, squads);
        // Runs once the spawner exists and before the game goes on, so a listener misses nothing
        // that the wave sends later.
        afterFurnishing?.Invoke();
    }
}
