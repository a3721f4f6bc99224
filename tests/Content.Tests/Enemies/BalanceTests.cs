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

    [Theory, InlineData(Breed.Walker, 1.6f), InlineData(Breed.Guard, 1.8f), InlineData(Breed.Crocodile, 1)]
    public void Blows_cost_more_where_the_map_shows_more_skulls(Breed breed, float factor)
    {
        var place = LocationManager.Instance!.settingLocation!.mapLocationConfiguration!;
        var usual = place.difficulty;
        int mild = BlowAt(DifficultyLevels.D1), hard = BlowAt(DifficultyLevels.D5);
        place.difficulty = usual;
        Assert.InRange(hard, mild * factor - 1, mild * factor + 1);

        int BlowAt(DifficultyLevels danger)
        {
            place.difficulty = danger;
            var enemy = Put(breed, 0, 30);
            game.Step();
            int blow = enemy.HitDamage;
            enemy.Object.Destroy(); // or it would keep a gunman company
            return blow;
        }
    }

    [Fact]
    public void In_the_worst_places_a_gunman_who_is_posted_alone_is_the_better_shot()
    {
        var place = LocationManager.Instance!.settingLocation!.mapLocationConfiguration!;
        var usual = place.difficulty;
        int[] everywhere = [ShotOfOneIn(1), ShotOfOneIn(2)];
        place.difficulty = DifficultyLevels.D5;
        int alone = ShotOfOneIn(1), paired = ShotOfOneIn(2);
        place.difficulty = usual;
        Assert.Equal(everywhere[0], everywhere[1]);
        Assert.InRange(alone, everywhere[0] * 1.5f, everywhere[0] * 2.5f);
        Assert.InRange(paired, everywhere[0] * 1.1f, everywhere[0] * 1.5f);

        int ShotOfOneIn(int posted)
        {
            var guards = Enumerable.Range(0, posted).Select(i => Put(Breed.Guard, 2 * i, 30)).ToArray();
            game.Step();
            int shot = guards[0].HitDamage;
            foreach (var guard in guards) guard.Object.Destroy();
            game.Step();
            return shot;
        }
    }

    [Theory, InlineData(22, DifficultyLevels.D3, 1), InlineData(23, DifficultyLevels.D3, 1.3f), InlineData(23, DifficultyLevels.D5, 1)]
    public void The_third_tier_grows_with_a_hero_who_has_its_gear(int level, DifficultyLevels danger, float factor)
    {
        int first = Put(Breed.Walker, 0, 30, tier: Tier.T3).StartHealth;
        GameManager.Instance!.SaveLVL(level);
        var place = LocationManager.Instance!.settingLocation!.mapLocationConfiguration!;
        var usual = place.difficulty;
        place.difficulty = danger;
        int health = Put(Breed.Walker, 4, 30, tier: Tier.T3).StartHealth;
        place.difficulty = usual;
        Assert.InRange(health, first * factor - 1, first * factor + 1);
    }

    [Fact]
    public void Whom_the_place_remembers_unhurt_is_unhurt_also_when_he_has_grown_with_the_hero()
    {
        GameManager.Instance!.SaveLVL(22);
        int before = Put(Breed.Walker, 0, 30, tier: Tier.T3).StartHealth, wounded = before - 5;
        Put(Breed.Walker, 4, 30, tier: Tier.T3).SetHealth(wounded);
        game.Step();
        foreach (var one in Known()) one.Save();
        GameManager.Instance.SaveLVL(23);
        GoAwayAndComeBack();
        Assert.Equal([wounded, Known()[0].StartHealth], Known().Select(one => one.Health).Order());
        Assert.True(Known()[0].StartHealth > before);

        static List<EnemyCharacterController> Known() =>
            World.FindAll<EnemyCharacterController>().FindAll(one => one.iSO?.namePrefab == Bestiary.Key(Breed.Walker, Tier.T3));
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
