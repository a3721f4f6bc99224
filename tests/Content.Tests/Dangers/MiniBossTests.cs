/*
 * Checks when and where the overtimer appears, and who else is added to the cave by level or by
 * quest: an arena's bruiser and the shepherd. Tests furnish the cave through Enter, then count
 * Newcomers, which leaves out the dead and the static residents. Time limits are chosen against
 * the spawner's own times, so changing one side means working out the other again. Restart stands
 * for leaving and coming back, and shows what is remembered between visits.
 */
using Tavrel.Content.Tests.Quests;

namespace Tavrel.Content.Tests.Dangers;

public sealed class MiniBossTests : InTheDrift
{
    [Fact]
    public void The_countdown_goes_on_after_a_return_and_every_fourth_after_the_first_is_fast()
    {
        Enter(site =>
        {
            var spawner = site.Overtimer(new(-28, 0), new(28, 0));
            spawner.TimeFirstSpawn = 30;
            spawner.TimeNextSpawn = 5;
        });
        // Of the 30 seconds, 18 pass before the restart. The first wait below allows 14 more, so
        // 18 + 14 = 32 is enough only if the countdown goes on instead of beginning again.
        game.Wait(18);
        game.Restart();
        Assert.Empty(Newcomers);
        List<string> kinds = [];
        for (int i = 0; i < 6; i++)
        {
            game.Until(() => Newcomers.Count == 1, 14);
            var boss = Newcomers[0];
            game.Step();
            // Two points are given, at x = -28 and x = 28, and he must come from the western one.
            Assert.True(boss.Position.X < 0);
            Assert.True(boss.movementController!.isHunting);
            Assert.True(boss.GetLootItems().Count > 0);
            kinds.Add(boss.LocalizationNameKey);
            // Killing him takes him out of Newcomers, so that the next round again waits for
            // exactly one.
            Kill(boss);
        }
        // Indexes start at 0, so 4 is the fifth of the six: the first, then the fourth after him.
        Assert.Equal([4], kinds.Index().Where(kind => kind.Item == "FastOvertimer").Select(kind => kind.Index));
    }

    [Fact]
    public void A_line_says_from_where_he_comes_also_to_whoever_returns()
    {
        const string Warning = "A whistle in the west";
        Enter(site => site.Overtimer(new Vector2(-28, 0)).TimeFirstSpawn = 5);
        game.Until(() => Newcomers.Count == 1, 14);
        game.Until(() => Status.Instance!.QuestMessageText is { IsActive: true } line && line.News.Text.StartsWith(Warning), 3);
        game.Restart();
        game.Until(() => Status.Instance!.QuestMessageText is { IsActive: true } line && line.News.Text.StartsWith(Warning), 8);
    }

    [Fact]
    public void The_view_meets_the_first_one_who_sets_out_once_he_has_broken_out_of_the_ground()
    {
        Enter(site => site.Overtimer(new Vector2(4, 0)).TimeFirstSpawn = 5);
        game.Until(() => Newcomers.Count == 1, 14);
        var boss = Newcomers[0];
        var place = boss.Position;
        // The camera must have met him as soon as he is there. He then stays within 0.2 of his
        // place for 1.2 seconds before he sets out.
        Assert.Equal(boss.Object, CameraController.Instance!.Met);
        game.Wait(1.2f);
        Assert.InRange(Vector3.Distance(place, boss.Position), 0, 0.2f);
        game.Until(() => Vector3.Distance(place, boss.Position) > 2, 5);
    }

    [Fact]
    public void During_the_clearing_quest_he_comes_for_the_last_enemy_and_not_by_the_clock()
    {
        const string clearing = ResourceLocationMiniBossSpawner.questID;
        Enter(site =>
        {
            // Five seconds would bring him by the clock. The wait of eight below passes that time,
            // so an empty list shows that the clock is set aside.
            site.Overtimer(new Vector2(-28, 0)).TimeFirstSpawn = 5;
            foreach (var (i, breed) in ((Breed[])[Breed.Walker, Breed.Walker, Breed.Gull, Breed.Gull]).Index())
                Bestiary.Place(Bestiary.Key(breed, Tier.T1), 2 * i - 28, 0, 0, $"Resident {i}");
        });
        TestQuests.Journal.StartQuest(TestQuests.Define(clearing));
        TestQuests.Controller.wasGaveLocationQuest = true;
        game.Wait(8);
        Assert.Empty(Newcomers);

        // All but one are killed, which leaves the last enemy that calls him. The array is a copy,
        // so the loop does not depend on the list staying unchanged while enemies die.
        foreach (var enemy in LocationSettings.Instance!.EnemyBaseControllers.OfType<EnemyCharacterController>().Skip(1).ToArray()) Kill(enemy);
        game.Until(() => Newcomers.Count == 1, 2);
        Assert.Equal(clearing, Newcomers[0].QuestName);
    }

    [Fact]
    public void A_finished_quest_brings_him_in_half_a_minute()
    {
        Enter(site => site.Overtimer(new Vector2(-28, 0)));
        game.Wait(2);
        TestQuests.Journal.StartQuest(TestQuests.Define(Quest));
        QuestBus.Send(null, Quest);
        // With no boss after 25 seconds and one within 12 more, he comes between 25 and 37 seconds
        // after the message.
        game.Wait(25);
        Assert.Empty(Newcomers);
        game.Until(() => Newcomers.Count == 1, 12);
    }

    [Fact]
    public void A_defended_place_has_its_overtimer_once()
    {
        Enter(site => site.OvertimerAfterDefence(new(-28, 0)));
        // The saved defence says completed with tier 2, and that tier must decide the overtimer's
        // key. Six restarts then have to leave one overtimer, not six.
        LocationManager.SetAdditionalData(RefWaveData.Key, """{"DefendCompleted":true,"CurrentWave":2,"EventTier":2}""");
        for (int i = 0; i < 6; i++) game.Restart();
        Assert.Equal(Bestiary.Key(Breed.Overtimer, Tier.T2), Assert.Single(Newcomers).iSO!.namePrefab);
    }

    [Theory]
    [InlineData(12, Tier.T1), InlineData(13, Tier.T2)]
    public void A_new_arena_is_filled_by_level(int level, Tier tier)
    {
        Enter(site => site.Arena(plan => plan.Staff(Breed.Bruiser, 1, 1, plan.Spot(-28, 0))), level);
        game.Restart();
        Assert.Equal(Bestiary.Key(Breed.Bruiser, tier), Assert.Single(Newcomers).iSO!.namePrefab);
    }

    [Theory]
    [InlineData(2, false), InlineData(3, true)]
    public void The_shepherd_shows_himself_from_level_three(int level, bool isShown)
    {
        // The quest named here is not in the journal, so the level alone decides whether he is
        // there.
        Enter(site => site.Shepherd(site.Point("Old man", new(-28, 0)), 4, "One", "Two", "No such quest"), level);
        Assert.Equal(isShown, World.FindObject("Old man") != null);
    }

    [Fact]
    public void The_shepherd_speaks_as_the_hero_comes_near_and_is_gone_once_his_quest_is_known()
    {
        Enter(site => site.Shepherd(site.Point("Old man", new(-28, 0)), 4, "One", "Two", Quest), level: 3);
        game.PutHero(new(-28, 0, 0));
        game.Until(() => QuestWindows.IsAnyVisible, 2);

        TestQuests.Journal.StartQuest(TestQuests.Define(Quest));
        // This spawner is made after the quest is known and must remove itself. The variable is
        // not assigned again, so it equals null only because a destroyed object compares as null.
        var again = new SceneObject("Second visit").Add<ShepherdSpawner>(spawner => spawner.questsShepherd = [Quest]);
        game.Until(() => again == null, 1);
    }
}
