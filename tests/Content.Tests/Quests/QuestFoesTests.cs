/*
 * Checks how a quest puts its foes into a place and which others it takes for its own.
 * Outfitter.Begin brings the quest to a step, Restart enters the place, and SendEnemiesHome clears
 * away its usual inhabitants so that they don't disturb the count. Tests then change who stands
 * there and call Put, which fills the group up to its size and counts those who are already there.
 * Living gives the foes that are left, and the quest's counter the fallen.
 */
namespace Tavrel.Content.Tests.Quests;

public sealed class QuestFoesTests
{
    [Theory]
    [InlineData("Main_adv_HuntTheHunters_2", "KillForeman", Breed.Walker, true)]
    [InlineData("Main_adv_HuntTheHunters_3", "KillLeader", Breed.Guard, false)] // who has a whistle
    public void One_of_the_place_who_stands_among_them_counts_but_not_for_somebody_with_a_part(string id, string step, Breed breed, bool counts)
    {
        using var game = Outfitter.Begin(id, step);
        game.Restart(nameof(SceneName.LevelRocksEasy));
        game.SendEnemiesHome();
        var foes = QuestBook.Find(id)!.Things.OfType<QuestFoes>().Single();
        // He is set on the very spot of the group before Put runs, so that Put finds him there and
        // has to decide whether he belongs to it.
        var own = Catalogue.Template(Bestiary.Key(breed, Tier.T2, Trade.Miner))!.Copy(foes.Spot.Find()!.Value).Need<EnemyCharacterController>();
        game.Step();
        foes.Put();
        Assert.Equal(counts, own.QuestName == id);
        // The group has its full size in both cases: a man who was taken in fills one of the
        // places, and one who was not leaves them all to new foes.
        Assert.Equal(foes.Count, foes.Living.Count());
    }

    /// <summary>A whole group of the second tier, met with the gear of the first, is the end of whoever can't step aside yet.</summary>
    [Theory]
    [InlineData(4, 0), InlineData(5, 1), InlineData(6, 1), InlineData(8, 4)]
    public void The_second_tier_comes_with_the_first_of_a_group(int level, int ofTheSecond)
    {
        const string id = "Main_adv_HuntTheHunters_I";
        using var game = Outfitter.Begin(id, "KillTheWaveOfKadavrs");
        while (GameManager.Instance!.LVL < level) GameManager.Instance.SaveExperience(HeroLevels.ExperienceFrom(GameManager.Instance.LVL) + 1);
        // The level has to be reached before the place is entered. The loop above gives just over
        // the experience that each level needs, until the wanted one is there.
        game.Restart(nameof(SceneName.LevelJungleEasy));
        var foes = QuestBook.Find(id)!.Things.OfType<QuestFoes>().Last();
        // Those who came with the restart are removed, so that the Put below makes the whole group
        // anew. The loop runs over a copy because Living changes as they go.
        foreach (var one in foes.Living.ToArray()) one.Object.Destroy();
        game.SendEnemiesHome();
        game.Step();
        foes.Put();
        Assert.Equal(4, foes.Living.Count());
        // The group stays at four and its mixture shifts with the level: none of Tier.T1 at level
        // 4, one at 5 and 6, all four at 8.
        Assert.Equal(ofTheSecond, foes.Living.Count(static foe => foe.EnemyTier == Tier.T1));
    }

    [Fact]
    public void Whoever_of_their_name_falls_beside_them_has_fallen_in_their_stead()
    {
        const string id = "Main_adv_RedFlag_1", step = "Spawn NPC";
        using var game = Outfitter.Begin(id, step);
        game.Restart(nameof(SceneName.LevelJungleEasy));
        game.SendEnemiesHome();
        game.Step();
        var foes = QuestBook.Find(id)!.Things.OfType<QuestFoes>().Single();
        foes.Put();
        // Two wolves outside the quest are set 12 and 30 units from one of its foes, one near
        // enough to belong to them and one too far away.
        EnemyCharacterController[] own = [.. new[] { 12, 30 }.Select(away =>
            Catalogue.Template(Bestiary.Key(Breed.Wolf))!.Copy(foes.Living.First().Position + Vector3.UnitX * away).Need<EnemyCharacterController>())];
        game.Step();
        foes.Put();
        foreach (var wolf in own) wolf.Die();
        game.Wait(1.2f);
        // Both wolves have died but the counter shows 1, so the distant one did not count.
        Assert.Equal(1, QuestBook.Find(id)!.Running!.GetCounter(step)!.Value);
        Assert.Single(foes.Living);
    }

    [Fact]
    public void Those_who_come_for_the_hero_from_near_come_one_after_the_other()
    {
        using var game = Outfitter.Begin("Main_SparePartsForOwen", "Behind");
        game.Restart(nameof(SceneName.Second_Isle_Behind_the_bridge));
        var foes = QuestBook.Find("Main_SparePartsForOwen")!.Things.OfType<QuestFoes>().Single();
        foreach (var one in foes.Living.ToArray()) one.Object.Destroy();
        game.PutHero(foes.Spot.Find()!.Value);
        game.Step();
        foes.Put();
        game.Wait(1);
        // Put is called again after a second and must still not add the next foe, since the hero
        // stands right on their spot.
        foes.Put();
        var first = Assert.Single(foes.Living);
        // Even the first keeps more than 4 units from him and doesn't appear at his side.
        Assert.True(Vector3.Distance(first.Position, game.HeroObject.Position) > 4);
        game.Until(() => foes.Living.Count() == 2, 4);
    }
}
