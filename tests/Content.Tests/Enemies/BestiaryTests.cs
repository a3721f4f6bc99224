using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Tests.Enemies;

public sealed class BestiaryTests : OnTheLawn
{
    [Fact]
    public void Every_kind_notices_hurts_falls_and_is_found_again_as_a_body()
    {
        var kinds = Bestiary.All.Where(kind => kind.Tier == Tier.T1 && !Bestiary.IsBoss(kind.Breed))
            .Select(kind => Bestiary.Key(kind.Breed, kind.Tier, kind.Trade)).ToList();
        foreach (string key in kinds)
        {
            GameManager.Instance!.SaveHP(100);
            game.PutHero(default);
            var one = Catalogue.Template(key)!.Copy(new Vector3(0, 0, 2.4f)).Need<CreatureCharacterController>();
            if (one is EnemyCharacterController) game.Until(() => HeroHealth < 100, 5, $"{key} has hurt him");
            else game.Until(() => one.Position.Z > 4, 3, $"{key} has fled");
            FillPockets(one);
            Strike(one, 9999);
            game.Until(() => !Hero.IsDead && !Hero.forcedOut, 5); // some blows throw him down
        }
        GoAwayAndComeBack();
        Assert.Equal(kinds.Count, World.FindAll<MonsterLootObject>().Count);
    }

    /// <summary>Another blow for somebody who is as good as dead is no fun: what is left of him should be worth a fifth of it.</summary>
    /// <param name="skilled">What the skill that a hero has by then makes of his blows; guns gain nothing from it.</param>
    [Theory]
    [InlineData(Tier.T1, 1.17f, Weapons_Hatchet, Weapons_Machete, Weapons_Shovel, Weapons_Crutch, Weapons_Cudgel, Weapons_BambooSpear, Weapons_HomemadeCrossbow,
        Weapons_HomemadeRevolver, Weapons_Paddle, Weapons_BoneAx, Weapons_SmugglingPistol, Weapons_FlareGun)]
    [InlineData(Tier.T2, 1.19f, Weapons_Hatchet, Weapons_Shovel, Weapons_GearAxe, Weapons_HomemadeSword, Weapons_Sledgehammer, Weapons_Bat,
        Weapons_HomemadeCrossbow, Weapons_HomemadeRifle)]
    [InlineData(Tier.T3, 1.21f, Weapons_GearAxe, Weapons_Sledgehammer, Weapons_MinersMaul, Weapons_Ax, Weapons_AdvancedMachete, Weapons_BatWithChains,
        Weapons_HuntingCrossbow, Weapons_HuntingRifle)]
    [InlineData(Tier.T4, 1.23f, Weapons_MinersMaul, Weapons_Ax, Weapons_AdvancedMachete, Weapons_OfficersSabre, Weapons_AnvilHammer, Weapons_ElectricTomahawk,
        Weapons_Mace, Weapons_Harpoon, Weapons_HuntingRifle, Weapons_PoliceShotgun)]
    [InlineData(Tier.T5, 1.25f, Weapons_AnvilHammer, Weapons_OfficersSabre, Weapons_ElectricTomahawk, Weapons_LastJudgment, Weapons_TitaniumTomahawk,
        Weapons_TitaniumSword, Weapons_TitaniumMace, Weapons_TitaniumCrossbow, Weapons_TitaniumGun)]
    public void Hardly_any_weapon_of_its_day_leaves_a_sliver_of_health(Tier tier, float skilled, params ItemName[] weapons)
    {
        var fights = (from kind in Bestiary.All
            where kind.Tier == tier && Bestiary.HasTiers(kind.Breed)
            let foe = new Species(kind.Breed, tier, kind.Trade)
            from stats in weapons.Select(weapon => WeaponStats.Of(ItemManager.database[weapon]))
            from skill in stats.IsRanged ? [1] : new[] { 1, skilled }
            select (foe.Name, stats.Subtype, IsSliver: LeavesASliver(foe, (int)(stats.Damage * skill)))).ToList();
        var slivers = fights.Where(static fight => fight.IsSliver).ToList();
        Assert.True(slivers.Count <= fights.Count * 0.03f, $"{slivers.Count} of {fights.Count}: {string.Join(", ", slivers)}");

        static bool LeavesASliver(Species foe, int damage)
        {
            int each = damage - (int)MathF.Round(foe.Armour / 100f * damage), left = foe.Health % each;
            return foe.Health > each && left > 0 && left < each * 0.2f;
        }
    }

    [Fact]
    public void A_storeman_survives_one_shot_of_a_flare_gun() =>
        Assert.InRange(WeaponStats.Of(ItemManager.database[Weapons_FlareGun]).Damage, 60, new Species(Breed.Walker, Tier.T1, Trade.Storeman).Health - 1);

    [Theory, InlineData(Breed.Behemoth), InlineData(Breed.Preacher), InlineData(Breed.Spitter)]
    public void The_trade_of_a_place_changes_only_its_walkers(Breed breed) => Assert.Equal(
        new Species(breed, Tier.T1, default).Machine.States.Select(static state => state.Name),
        new Species(breed, Tier.T1, Trade.Bather).Machine.States.Select(static state => state.Name));

    [Theory, InlineData(0.1f, false), InlineData(-0.1f, true)]
    public void Before_the_last_blow_a_cook_shows_how_far_his_burst_will_hurt(float outside, bool hurts)
    {
        var cook = Put(Breed.Cook, 0, 0);
        var reach = cook.Object.Need<EnemySigns>().burst!;
        game.PutHero(new(0, 0, -reach.Size.X - outside));
        game.Wait(0.1f);
        Assert.False(reach.Grows.IsActive);
        cook.Health = 1;
        game.Step();
        Assert.True(reach.Grows.IsActive);
        Assert.Equal("Under pressure · Bursts · Armour 10%", Status.Instance!.EnemyPanel!.classLine.Text);
        game.PutHero(cook.Position with { Z = cook.Position.Z - reach.Size.X - outside });
        game.Step();
        Strike(cook, 1);
        Assert.Equal(hurts, HeroHealth < 100);
    }

    [Fact]
    public void A_burst_also_hurts_whoever_fights_beside_the_cook()
    {
        EnemyCharacterController cook = Put(Breed.Cook, 0, 4), beside = Put(Breed.Walker, 1, 4);
        cook.movementController!.HasTakenDamage = beside.movementController!.HasTakenDamage = true;
        game.Wait(1); // they part
        Strike(cook, 9999);
        game.Wait(0.1f);
        Assert.True(beside.Health < beside.StartHealth);
    }

    [Fact]
    public void Even_a_knife_reaches_whoever_bursts_from_outside_the_ring()
    {
        Wear(ItemName.Weapons_KitchenKnife);
        var drain = Put(Breed.Flush, 0, 2.2f);
        drain.Health = 1;
        float before = 0;
        game.Hold(GameKeys.Attack, () =>
        {
            if (!drain.IsDead) before = HeroHealth;
            return drain.IsDead;
        }, 4);
        Assert.Equal(before, HeroHealth);
    }

    [Fact]
    public void A_preacher_wakes_those_in_earshot_unless_he_is_taken_first()
    {
        EnemyCharacterController near = Put(Breed.Walker, 0, 17), far = Put(Breed.Walker, 0, 24), preacher = Put(Breed.Preacher, 0, 6);
        game.Until(() => preacher.animator.StateTag == "Special");
        Strike(preacher, 99);
        game.Wait(2);
        Assert.False(near.movementController!.isHunting);

        Put(Breed.Preacher, 1, 6);
        game.Until(() => near.movementController.isHunting, 3);
        Assert.False(far.movementController!.isHunting);
    }

    [Fact]
    public void A_preachers_bell_heals_those_who_already_fight()
    {
        EnemyCharacterController hurt = Put(Breed.Walker, 1, 3), _ = Put(Breed.Preacher, 0, 6);
        hurt.movementController!.HasTakenDamage = true;
        game.Step();
        Strike(hurt, hurt.StartHealth / 2);
        int left = hurt.Health;
        game.Until(() =>
        {
            GameManager.Instance!.SaveHP(100);
            return hurt.Health > left;
        }, 8);
    }

    [Fact]
    public void A_bystander_lets_the_hero_past_until_the_fight_is_over()
    {
        var body = Npc.Person(TypeCharacter.Assistant, new(3, 0, 0)).Need<NavObstacle>();
        var walker = Put(Breed.Walker, 0, 5);
        walker.movementController!.HasTakenDamage = true;
        game.Until(() => !body.Enabled, 3);
        Strike(walker, 9999);
        game.Until(() => body.Enabled, 5);
    }

    [Fact]
    public void A_blow_fired_by_its_trigger_alone_lands()
    {
        var walker = Put(Breed.Walker, 0, 1.6f);
        walker.movementController!.Enabled = false;
        game.Step();
        walker.animator.SetTrigger("Attack1Trigger");
        game.Until(() => HeroHealth < 100, 2);
    }
}
