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

    /// <summary>Another blow for somebody who is as good as dead is no fun.</summary>
    [Fact]
    public void The_usual_weapons_seldom_leave_a_sliver_of_health()
    {
        (Tier Tier, float Skill, ItemName[] Weapons)[] usual =
        [
            (Tier.T1, 1.17f, [ItemName.Weapons_Hatchet, ItemName.Weapons_Machete, ItemName.Weapons_Cutter]),
            (Tier.T2, 1.17f, [ItemName.Weapons_Hatchet, ItemName.Weapons_GearAxe, ItemName.Weapons_HomemadeSword, ItemName.Weapons_Bat]),
            (Tier.T3, 1.19f, [ItemName.Weapons_GearAxe, ItemName.Weapons_Ax, ItemName.Weapons_AdvancedMachete, ItemName.Weapons_BatWithChains,
                ItemName.WeaponUnique_TinLanceTier4]),
            (Tier.T4, 1.23f, [ItemName.Weapons_Ax, ItemName.Weapons_ElectricTomahawk, ItemName.Weapons_OfficersSabre, ItemName.Weapons_Mace]),
            (Tier.T5, 1.25f, [ItemName.Weapons_ElectricTomahawk, ItemName.Weapons_TitaniumTomahawk, ItemName.Weapons_TitaniumSword, ItemName.Weapons_TitaniumMace]),
        ];
        Species[] Common(Tier tier) => [.. Enum.GetValues<Trade>().Select(trade => new Species(Breed.Walker, tier, trade)),
            .. new[] { Breed.Runner, Breed.Crawler, Breed.Cultist }.Select(breed => new Species(breed, tier, default))];

        var fights = (from row in usual
            from weapon in row.Weapons
            from skill in new[] { 1, row.Skill }
            from first in new[] { 1, PlayerMainCharacterController.SneakFactor }
            from foe in Common(row.Tier)
            select LeavesASliver(foe, (int)(WeaponStats.Of(ItemManager.database[weapon]).Damage * skill), first)).ToList();
        Assert.InRange(fights.Count(static isSliver => isSliver) / (float)fights.Count, 0, 0.13f);

        static bool LeavesASliver(Species foe, int damage, float first)
        {
            int each = Through(damage), left = foe.Health - Through((int)(damage * first));
            while (left >= each / 4f) left -= each;
            return left > 0 && left < foe.Health / 12f;

            int Through(int blow) => blow - (int)MathF.Round(foe.Armour / 100f * blow);
        }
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
