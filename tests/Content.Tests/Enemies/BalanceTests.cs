namespace Tavrel.Content.Tests.Enemies;

/// <summary>What a fight costs a hero in his first clothes who stands his ground and never steps aside.</summary>
public sealed class BalanceTests : OnTheLawn
{
    [Theory]
    [InlineData(Breed.Walker, 1, false, 40, 80), InlineData(Breed.Walker, 1, true, 0, 40), InlineData(Breed.Walker, 2, true, 45, 90)]
    [InlineData(Breed.Walker, 3, true, 65, 100)]
    [InlineData(Breed.Rat, 3, false, 10, 40), InlineData(Breed.Wolf, 2, true, 25, 65), InlineData(Breed.Cook, 1, true, 25, 65)]
    [InlineData(Breed.Crocodile, 1, true, 30, 95), InlineData(Breed.Bruiser, 1, true, 50, 100)]
    [InlineData(Breed.Concierge, 1, true, 70, 100), InlineData(Breed.Overtimer, 1, true, 70, 100), InlineData(Breed.FastOvertimer, 1, true, 60, 100)]
    public void A_fight_has_its_price(Breed breed, int count, bool hasAxe, int least, int most)
    {
        if (hasAxe) Wear(ItemName.Weapons_Hatchet);
        var enemies = Enumerable.Range(0, count).Select(i => Put(breed, i - 1, 3.5f)).ToList();
        game.Wait(0.3f);
        game.Hold(GameKeys.Attack, () => Hero.IsDead || enemies.TrueForAll(enemy => enemy.IsDead), 40);
        Assert.InRange(100 - HeroHealth, least, most);
    }

    /// <summary>He has to win the gear of a tier from its own people.</summary>
    [Theory]
    [InlineData(Tier.T2, ItemName.Weapons_Hatchet, ItemName.Clothes_ReinforcedTshirt, ItemName.Clothes_ReinforcedJeans)]
    [InlineData(Tier.T3, ItemName.Weapons_GearAxe, ItemName.Clothes_ThoracicTireArmor, ItemName.Clothes_TirereinforcedPants)]
    [InlineData(Tier.T4, ItemName.Weapons_Ax, ItemName.Clothes_MetalBarrelArmorForTheChestSection, ItemName.Clothes_MetalBarreledTrousers)]
    [InlineData(Tier.T5, ItemName.Weapons_ElectricTomahawk, ItemName.Clothes_MilitaryBodyArmor, ItemName.Clothes_MilitaryPants)]
    public void One_walker_of_a_new_tier_is_hard_with_half_of_the_old_gear_and_no_worse(Tier tier, ItemName axe, ItemName top, ItemName trousers)
    {
        foreach (var thing in (ItemName[])[axe, top, trousers]) Wear(thing);
        var enemy = Put(Breed.Walker, 0, 3.5f, 0, tier);
        game.Wait(0.3f);
        game.Hold(GameKeys.Attack, () => Hero.IsDead || enemy.IsDead);
        Assert.InRange(100 - HeroHealth, 15, 75);
    }

    [Fact]
    public void Sixty_hunters_leave_hardly_any_garbage()
    {
        for (int i = 0; i < 60; i++) Put(Breed.Walker, i % 10 * 2 - 10, 22 + i / 10 * 2).movementController!.HasTakenDamage = true;
        game.PutHero(new(0, 0, -10));
        game.Wait(5);
        long before = GC.GetAllocatedBytesForCurrentThread();
        game.Wait(5);
        Assert.Equal(60, Hero.HuntingEnemiesCount);
        Assert.InRange((GC.GetAllocatedBytesForCurrentThread() - before) * Playthrough.Frame / 5, 0, 200);
    }
}
