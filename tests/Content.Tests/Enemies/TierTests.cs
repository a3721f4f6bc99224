namespace Tavrel.Content.Tests.Enemies;

public sealed class TierTests
{
    [Theory]
    [InlineData(SceneName.LevelRocksEasy, 12, Tier.T2), InlineData(SceneName.LevelRocksEasy, 17, Tier.T3),
        InlineData(SceneName.LevelRocksEasy, 18, Tier.T4)]
    [InlineData(SceneName.AbandonedMinersVillage, 24, Tier.T4), InlineData(SceneName.AbandonedMinersVillage, 33, Tier.T5)]
    public void Who_works_in_a_place_suits_the_hero_and_is_one_ahead_of_him_on_Great_Lull(SceneName place, int level, Tier strongest)
    {
        using var game = new Playthrough(GameManager.Scenes[place], prepare: () => PlayerPrefsExtend.SetFloat("LVL", level));
        var staff = World.FindAll<EnemyCharacterController>().Select(enemy => enemy.Object.Need<LocationSavingObject>().namePrefab).ToList();
        Assert.Equal($"{strongest}", staff.Select(key => key[^2..]).Max());
    }
}
