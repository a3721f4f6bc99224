/*
 * Measures whether charges, slams and falls leave the hero enough time to answer. Charging sets up
 * a nearly unkillable foe whose special attack is soon due; a test waits for a state of its
 * animator, often lets Reaction pass, and then steers the hero out of the marked ground. Unhurt is
 * polled while waiting and keeps him healthy; once that polling stops, health is recorded and any
 * loss counts as a hit. Clear brings the ring back to its starting state between the cases of a
 * loop.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Tests.Fight;

/// <summary>Whoever answers a charge, or gets up after a heavy blow, has the time that a man needs.</summary>
public sealed class ChargeTests : InTheRing
{
    /// <summary>
    /// How long the hero stays idle after a sign before he answers; a larger value makes the tests
    /// that use it stricter.
    /// </summary>
    private const float Reaction = 0.35f;

    [Theory]
    [InlineData(null), InlineData(Weapons_KitchenKnife), InlineData(Weapons_Hatchet), InlineData(Weapons_Harpoon), InlineData(Weapons_Sledgehammer)]
    [InlineData(Weapons_Pistol), InlineData(Weapons_HuntingRifle)]
    public void Whoever_steps_aside_as_soon_as_he_sees_the_lane_gets_out_of_it_in_the_middle_of_his_own_swing(ItemName? weapon)
    {
        // Null skips this, so that case fights with whatever he has from the start.
        if (weapon is { } name) Wear(name);
        foreach (var breed in (Breed[])[Breed.Runner, Breed.Wolf, Breed.Bruiser, Breed.Overtimer, Breed.FastOvertimer, Breed.NightGuest])
            foreach (float slant in (float[])[-45, 0, 45]) // he has eight ways to go, and the lane lies as it will
            {
                var foe = Charging(breed);
                // Held from before the charge until he is out of the lane, so that his own attack
                // is under way when he has to step aside.
                Controls.Press(Key.Space);
                // Unhurt stands first because it heals at every poll and returns true; behind the
                // other condition it would run only when that one holds.
                game.Until(() => Unhurt() && foe.animator.StateTag == "Slam", 20);
                game.Wait(Reaction);
                StepsAside(foe, slant, $"{weapon} against {breed}, {slant} degrees");
                Controls.Release(Key.Space);
                Clear(foe);
            }
    }

    [Theory, InlineData(-45), InlineData(0), InlineData(45)]
    public void Whoever_sets_out_while_it_still_crouches_gets_out_of_the_lane(float slant)
    {
        foreach (var breed in (Breed[])[Breed.Runner, Breed.Bruiser])
        {
            var foe = Charging(breed);
            // He starts moving with no reaction time, but only when less than 0.1 is left before
            // the landing.
            game.Until(() => Unhurt() && foe.animator.StateTag == "Slam" && foe.movementController!.LandsIn < 0.1f, 20);
            StepsAside(foe, slant, $"{breed}");
            Clear(foe);
        }
    }

    [Theory, InlineData(Breed.Runner), InlineData(Breed.Wolf), InlineData(Breed.Bruiser)]
    public void Whoever_steps_out_of_all_that_follows_the_first_lane_is_not_hit(Breed breed)
    {
        foreach (float slant in (float[])[-45, 0, 45])
        {
            var foe = Charging(breed, hasATrick: true);
            game.Until(() => Unhurt() && foe.animator.StateTag == "Slam", 20);
            float health = State.HP, seen = 0;
            game.Until(() =>
            {
                // Counts how long his place has been marked without a break and falls back to 0 as
                // soon as he is outside. With Reaction at 0.35, a mark seen for 0.3 leaves him
                // standing and one seen for 0.4 makes him run, so every new lane costs him the
                // reaction again.
                seen = foe.movementController!.Marks(Hero.Position) ? seen + Playthrough.Frame : 0;
                // The side is read anew at each poll because the foe may turn between its runs.
                if (seen > Reaction) game.Steer(Hero.Position + Vector3.Transform(foe.Object.Right, Euler.Of(slant)) * 2);
                else game.Halt();
                return foe.animator.StateTag == "Open";
            }, 8);
            game.Halt();
            Assert.True(health == State.HP, $"{slant} degrees: he is hit");
            Clear(foe);
        }
    }

    [Fact]
    public void Nobody_else_strikes_between_two_runs()
    {
        var foe = Charging(Breed.Runner, hasATrick: true);
        game.Until(() => Unhurt() && foe.animator.StateName == "Rear", 20);
        var other = Enemy(1.5f, Breed.Wolf, aside: 1.5f, Tier.T4);
        other.movementController!.HasTakenDamage = true;
        // Without its special attacks only its ordinary blow is left, the one whose wind-up is
        // watched for below.
        other.movementController.SpecialAttacksList.Clear();
        game.Wait(Reaction);
        // Kept from before the run, so that he holds one direction though the foe turns.
        var right = foe.Object.Right;
        game.Until(() =>
        {
            game.Steer(Hero.Position + right * 2);
            return foe.animator.StateName == RushAttack.Turns;
        }, 3);
        game.Halt();
        game.Until(() =>
        {
            // Checked at every poll from the turn to the next rush, so even a short wind-up in
            // between fails.
            Assert.NotEqual("WindUp", other.animator.StateTag);
            return foe.animator.StateName == "Rush";
        }, 3);
    }

    [Fact]
    public void Whoever_has_made_it_miss_lies_within_reach_of_a_tap()
    {
        Wear(Weapons_Hatchet);
        var foe = Charging(Breed.Bruiser);
        game.Until(() => Unhurt() && foe.animator.StateTag == "Slam", 20);
        game.Wait(Reaction);
        var right = foe.Object.Right;
        game.Until(() =>
        {
            game.Steer(Hero.Position + right * 2); // the player runs until he sees it fall
            return foe.animator.StateTag == "Open";
        }, 3);
        game.Halt();
        // Only a blow that lands after this counts, and the foe must still lie open when it does.
        int before = Blows.Count;
        game.Press(GameKeys.Attack);
        game.Until(() => Blows.Count > before, 1.8f);
        Assert.Equal("Open", foe.animator.StateTag);
    }

    [Theory, InlineData(Breed.Bruiser, Breed.Runner), InlineData(Breed.Overtimer, Breed.Guard), InlineData(Breed.Bruiser, Breed.Bruiser)]
    public void Nobody_strikes_a_man_who_is_down(Breed first, Breed second)
    {
        EnemyCharacterController[] foes = [Enemy(2, first, tier: Tier.T4), Enemy(3, second, aside: 1.5f, Tier.T4)];
        foreach (var foe in foes)
        {
            foe.movementController!.HasTakenDamage = true;
            foe.HitDamage = 5; // he lives to fall again
            // Applies only to a foe that has a RushAttack; the others keep the damage of their
            // slam.
            foe.Object.Get<RushAttack>()?.SlamDamage = 5;
        }
        for (int fall = 0; fall < 6; fall++)
        {
            game.Until(() => Unhurt() && Hero.forcedOut, 40);
            // One step more lets the damage of the fall itself arrive before health is noted.
            game.Step();
            float health = State.HP;
            game.Until(() => !Hero.forcedOut, 5);
            var stood = Hero.Position;
            // From the fall until here and through the step aside no health may be lost; besides,
            // he has to have moved more than 0.3 from where he got up.
            game.Wait(Reaction);
            game.Steer(Hero.Position + Vector3.UnitX);
            game.Wait(0.2f);
            game.Halt();
            Assert.Equal(health, State.HP);
            Assert.True(Vector3.Distance(stood, Hero.Position) > 0.3f, "he can't step aside yet");
        }
    }

    [Fact]
    public void Nobody_marks_the_ground_while_the_hero_has_to_get_out_of_something_else()
    {
        const float AMoment = 0.1f;
        var foes = new[] { -1.5f, 0, 1.5f }.Select(aside => Enemy(2, Breed.Cultist, aside, Tier.T4)).ToArray();
        // Holds since when each foe has threatened the hero. Infinity stands for not at all: now
        // minus infinity is below any limit, so such a foe never trips the check.
        var raised = foes.ToDictionary(static foe => foe, static _ => double.PositiveInfinity);
        foreach (var foe in foes)
        {
            foe.movementController!.HasTakenDamage = true;
            foe.HitDamage = foe.Object.Need<SlamAttack>().SlamDamage = 1;
        }
        int slams = 0;
        game.Until(() =>
        {
            foreach (var foe in foes)
            {
                bool threatens = foe.movementController!.Threatens(Hero);
                // The infinity lets a slam count once, at the poll where its threat begins; the
                // line that ends the loop body then stores the time.
                if (threatens && double.IsPositiveInfinity(raised[foe]) && foe.animator.StateTag == "Slam")
                {
                    slams++;
                    // Two may begin almost together. If another has threatened since 10.00, a slam
                    // at 10.05 passes and one at 10.20 fails, since 0.20 is more than 0.1.
                    Assert.DoesNotContain(foes, other => other != foe && GameTime.Now - raised[other] > AMoment);
                }
                // Min keeps the time at which the threat began; a pause in it resets to infinity.
                raised[foe] = threatens ? Math.Min(raised[foe], GameTime.Now) : double.PositiveInfinity;
            }
            return Unhurt() && slams == 6;
        }, 90);
    }

    private static bool Unhurt()
    {
        State.SaveHP(State.GetMaxHP(), true);
        // Resets the weapon, so that a long wait with the attack key held does not use it up.
        if (InventoryManager.GetCurrentEquippableItem(EquipmentName.Weapon) is { } weapon) weapon.durability = 0;
        return true;
    }

    /// <summary>One who soon runs at the hero, and whom nothing fells.</summary>
    private EnemyCharacterController Charging(Breed breed, bool hasATrick = false)
    {
        var foe = Enemy(2.5f, breed, tier: Tier.T4);
        foe.Health = foe.StartHealth = 100_000;
        foe.movementController!.HasTakenDamage = true;
        foe.movementController.StrikesTwice = 0;
        var rush = foe.Object.Need<SlamAttack>();
        // Together with the strikes set to 0 above and the trick removed below, this narrows the
        // foe down to the one attack under test.
        rush.Announce = static () => false;
        if (!hasATrick && rush is RushAttack run) run.Trick = RunTrick.None;
        // Leaves 2.5 of the cooldown to go, whatever its full length is: of 10, the timer starts
        // at 7.5.
        rush.SkillCooldownTimer = rush.SkillCooldown - 2.5f;
        return foe;
    }

    private void StepsAside(EnemyCharacterController foe, float slant, string how)
    {
        // Health is noted on entry, so callers must have stopped polling Unhurt, or a hit would be
        // healed unseen.
        float health = State.HP;
        // Fixed once, unlike the test that follows a whole trick: he picks one way out and keeps
        // to it.
        var aside = Vector3.Transform(foe.Object.Right, Euler.Of(slant));
        game.Until(() =>
        {
            // He runs only while his place is marked, and stops at the edge of the lane instead of
            // far outside.
            if (foe.movementController!.Marks(Hero.Position)) game.Steer(Hero.Position + aside * 2);
            else game.Halt();
            return foe.animator.StateTag == "Open";
        }, 4);
        game.Halt();
        Assert.True(health == State.HP, $"{how}: he is hit");
    }

    private void Clear(EnemyCharacterController foe)
    {
        foe.Object.Destroy();
        // The hero may still be in a swing or on the ground, so he is put back only after he has
        // come to rest.
        UntilIdle(6);
        game.PutHero(default);
        game.Wait(0.6f);
    }
}
