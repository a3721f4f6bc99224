namespace Tavrel.Content.Tests.Enemies;

public sealed class TierTests
{
    [Theory]
    [InlineData(SceneName.LevelJungleMedium, 4, Tier.T1), InlineData(SceneName.LevelJungleMedium, 5, Tier.T2), InlineData(SceneName.LevelRocksEasy, 12, Tier.T2), InlineData(SceneName.LevelRocksEasy, 17, Tier.T3),
        InlineData(SceneName.LevelRocksEasy, 18, Tier.T4)]
    [InlineData(TheTower.Id, 18, Tier.T3), InlineData(TheTower.Id, 30, Tier.T4), InlineData(TheTower.Id, 43, Tier.T5)]
    [InlineData(SceneName.AbandonedMinersVillage, 24, Tier.T4), InlineData(SceneName.AbandonedMinersVillage, 33, Tier.T5)]
    public void Who_works_in_a_place_suits_the_hero_and_is_one_ahead_of_him_on_Great_Lull(SceneName place, int level, Tier strongest)
    {
        using var game = new Playthrough(GameManager.Scenes[place], prepare: () => PlayerPrefsExtend.SetFloat("LVL", level));
        var staff = World.FindAll<EnemyCharacterController>().Select(enemy => enemy.Object.Need<LocationSavingObject>().namePrefab).ToList();
        Assert.Equal($"{strongest}", staff.Select(key => key[^2..]).Max());
    }

    [Theory]
    [InlineData(SceneName.Abandoned_observer_station, 22, Tier.T4, 1, 30), InlineData(SceneName.Abandoned_observer_station, 23, Tier.T4, 40, 70)]
    [InlineData(SceneName.AbandonedMinersVillage, 33, Tier.T5, 30, 70), InlineData(SceneName.AbandonedMinersVillage, 43, Tier.T5, 90, 100)]
    public void Late_on_each_island_about_half_of_the_people_are_of_the_next_tier(SceneName place, int level, Tier next, int least, int most)
    {
        using var game = new Playthrough(GameManager.Scenes[place], prepare: () => PlayerPrefsExtend.SetFloat("LVL", level));
        var staff = World.FindAll<EnemyCharacterController>().Select(enemy => enemy.Object.Need<LocationSavingObject>().namePrefab).ToList();
        Assert.InRange(100 * staff.Count(key => key.EndsWith($"{next}")) / staff.Count, least, most);
    }
}
