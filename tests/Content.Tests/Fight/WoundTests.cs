/*
 * Checks what blows do to the hero: how much health they cost, how they wear his clothes, and how
 * he falls, gets up and carries on. Damage goes through Hero.TakeDamage and a knock-down through
 * Hero.ApplyForce, with forcedOut telling whether he is still out of action. Stats and clothes are
 * set before the blow, as they decide its result.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Tests.Fight;

public sealed class WoundTests : InTheRing
{
    [Fact]
    public void Armour_perks_and_boosters_soften_a_blow_in_their_order()
    {
        (int Armor, int MeleePerk, int BarePerk, int Booster, DamageType Kind, int Blow, int Taken)[] cases =
        [
            (0, 0, 0, 0, DamageType.Hit, 10, 10), (1, 0, 0, 0, DamageType.Hit, 10, 10), (10, 0, 0, 0, DamageType.Hit, 10, 6),
            (90, 0, 0, 0, DamageType.Shoot, 10, 2),
            (90, 0, 0, 0, DamageType.Hit, 1, 1), (90, 0, 0, 0, DamageType.None, 10, 10), (0, 50, 0, 0, DamageType.Hit, 5, 2),
            (0, 50, 0, 0, DamageType.Shoot, 5, 5),
            (0, 50, 50, 50, DamageType.Hit, 22, 3), (10, 0, 50, 0, DamageType.Hit, 10, 6),
        ];
        // The perks multiply: 22 becomes 11, 5.5, then 2.75 and is taken as 3, while 2.5 is taken
        // as 2. A blow of 1 still costs 1 under an armour of 90. The bare perk has no effect at
        // armour 10, the melee perk none on a shot, and None ignores armour.
        foreach (var c in cases)
        {
            State.SaveHP(100);
            Hero.StatArmorChanged(c.Armor);
            Set(Stats.endurancePerk_MeleeDamageReduction, c.MeleePerk);
            Set(Stats.endurancePerk_NoArmorDamageReduction, c.BarePerk);
            Set(Stats.statDamageResistanceAmplification, c.Booster);
            int taken = Hero.TakeDamage(c.Blow, c.Kind);
            Assert.True(taken == c.Taken, $"{taken} in place of {c}");
            Assert.Equal(100f - c.Taken, State.HP);
        }
    }

    [Fact]
    public void Blows_wear_all_clothes_until_they_fall_off_and_bad_air_only_what_keeps_it_out()
    {
        var mask = Wear(Clothes_GasMask);
        var jacket = Wear(Clothes_MinersJacket);
        Set(Stats.statGasDefense, 0.95f);
        // Of 10 only 0.5 gets through, which costs no health, yet the mask wears by 1 for keeping
        // the gas out.
        Assert.Equal(0, Hero.TakeDamage(10, DamageType.ToxicGas));
        Assert.Equal(1, mask.durability);
        Assert.Equal(0, jacket.durability);
        Assert.Equal(100, State.HP);

        Set(Stats.statRadiationDefense, 0.25f);
        Assert.Equal(0, Hero.TakeDamage(10, DamageType.Radiation));
        // A quarter is held off, and the other 7.5 goes into radiation instead of health.
        Assert.Equal(7.5f, State.radiation);
        Assert.Equal(0, jacket.durability);

        game.Step();
        int armor = Hero.currentArmorValue;
        var dressed = Hero.Object.Need<Creature>().Model;
        // One short of the limit, so that the next blow ruins the jacket while the mask holds.
        jacket.durability = jacket.MaxDurability - 1;
        Hero.TakeDamage(5, DamageType.Hit);
        game.Step();
        Assert.Equal([mask], InventoryManager.GetAllCurrentEquippableItemsInventory());
        Assert.True(Hero.currentArmorValue < armor);
        // A different model shows that he was dressed anew without the jacket, beyond the change
        // in the inventory.
        Assert.NotSame(dressed, Hero.Object.Need<Creature>().Model);
    }

    [Theory, InlineData(0.1f), InlineData(0.9f), InlineData(1.2f)]
    public void Medicine_works_at_once_while_he_lies_or_gets_up(float down)
    {
        InventoryManager.SetCurrentSkillbarItem(Give(Heal_FirstAidKit));
        State.SaveHP(20);
        Hero.ApplyForce(Vector3.UnitX, 60);
        game.Wait(down);
        game.Press(GameKeys.Pocket);
        // From 20 to at least 40 right after the key press, with no wait until he is on his feet.
        Assert.InRange(State.HP, 40, 100);
    }

    [Fact]
    public void Knocked_down_in_mid_swing_he_gets_up_where_he_fell_and_can_fight_on()
    {
        Wear(Weapons_Sledgehammer);
        game.Press(GameKeys.Attack);
        Hero.ApplyForce(Vector3.UnitX, 400);
        game.Wait(0.5f);
        Hero.ApplyForce(-Vector3.UnitX, 4000); // he is down already
        Wear(Weapons_Machete);
        UntilIdle(1.5f);
        // The second, ten times stronger push points the other way; had it counted, X would lie
        // below zero.
        Assert.InRange(Hero.Position.X, 0.3f, 5);
        Dummy(3);
        game.Hold(GameKeys.Attack, () => Blows.Count > 0, 2);
    }

    [Fact]
    public void Whoever_has_just_got_up_is_struck_by_heavy_enemies_as_by_any_but_a_blast_throws_him()
    {
        var docker = Dummy(1);
        Strike();
        Assert.True(Hero.forcedOut);
        game.Step();
        Assert.Contains("Knocked down", FloatingTextController.Instance!.Shown.Select(static text => text.damageText.Text));
        game.Until(static () => !Hero.forcedOut, 2);
        game.Wait(1);
        float health = State.HP;
        Strike();
        // A second after he got up a heavy hit hurts but doesn't throw him, while the direct push
        // below still does.
        Assert.True(State.HP < health);
        Assert.False(Hero.forcedOut);
        Hero.ApplyForce(Vector3.UnitX, 300);
        Assert.True(Hero.forcedOut);
        game.Until(static () => !Hero.forcedOut, 2);
        // After a little over four seconds on his feet heavy hits can throw him again.
        game.Wait(4.1f);
        Strike();
        Assert.True(Hero.forcedOut);

        void Strike()
        {
            docker.navAgent.Warp(Hero.Position + Vector3.UnitZ);
            // Set by hand because the hit follows in the same moment, before a step of the game
            // could measure the distance after the Warp.
            docker.movementController!.distanceToPlayer = 1;
            docker.HeavyHit();
        }
    }

    [Fact]
    public void A_key_that_is_held_through_a_knock_down_still_counts()
    {
        Dummy(1.6f);
        // Falls within the hold below, so the second blow has to come without the key being
        // pressed anew.
        Hero.After(0.5f, () => Hero.ApplyForce(Vector3.UnitX, 300));
        game.Hold(GameKeys.Attack, () => Blows.Count == 2, 5);
    }

    [Theory]
    [InlineData(0.2f), InlineData(1.2f)]
    public void Thrown_out_of_a_place_he_arrives_on_his_feet(float secondsDown)
    {
        Hero.ApplyForce(Vector3.UnitX, 300);
        // The load begins at two different stages of the fall, and neither may carry over into the
        // new place.
        game.Wait(secondsDown);
        LocationLoader.Instance!.LoadScene(SceneName.Home);
        game.Arrive("Home");
        Assert.True(IsIdle);
        Assert.False(Hero.forcedOut);
        Assert.False(Hero.Object.Need<Ragdoll>().IsDown);
    }

    [Fact]
    public void Wounds_and_weapon_outlast_a_restart()
    {
        Wear(Weapons_Machete);
        Hero.TakeDamage(37, DamageType.Hit);
        game.Restart();
        game.Wait(0.2f);
        // 100 - 37 = 63, read from the saved state and from the hero, since both have to agree
        // after the restart.
        Assert.Equal(63, State.HP);
        Assert.Equal(63, Hero.Health);
        Assert.Equal(12, Hero.currentDamage);
        Assert.True(Hero.currentWeaponGO!.IsActive);
    }
}
