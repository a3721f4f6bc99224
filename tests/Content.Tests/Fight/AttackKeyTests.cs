/*
 * Checks what the attack key makes the hero do, depending on whether it is tapped, held, let go
 * early or pressed when he can't strike yet. A typical test arms him, puts a Dummy or an Enemy at
 * some distance before or behind him, works the keys and lets the game run until Blows, the list
 * of damage dealt, has the expected length. A key pressed through Controls stays down until it is
 * released, whereas game.Hold ties the key to a condition. Several tests have few or no asserts,
 * because the time limits given to Until and Hold carry the check.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Tests.Fight;

public sealed class AttackKeyTests : InTheRing
{
    [Fact]
    public void A_held_key_also_strikes_whom_he_runs_past()
    {
        Wear(Weapons_Machete);
        Dummy(5);
        // The course passes the enemy without aiming at him: from the origin to (1, 0, 12), at z =
        // 5 he is about 0.4 to the side. The blow therefore has to come from the held key.
        game.Steer(new(1, 0, 12));
        game.Wait(0.2f);
        Controls.Press(Key.Space);
        game.Until(() => Blows.Count > 0, 3);
        Controls.Release(Key.Space);
        game.Halt();
    }

    [Theory, InlineData(Weapons_Machete), InlineData(Weapons_Pistol), InlineData(Weapons_HuntingRifle)]
    public void A_held_key_doesnt_root_whoever_steers_away(ItemName weapon)
    {
        Wear(weapon);
        Dummy(1.6f);
        game.Wait(0.3f);
        Controls.Press(Key.Space);
        game.Until(() => Blows.Count == 1, 1);
        Controls.Press(Key.S);
        game.Wait(1);
        // Space is still down here. He began at the origin, so the length of his position is the
        // way he has made in that second; below 2.5 the held key would have slowed him or pulled
        // him back.
        Assert.InRange(Hero.Position.Length(), 2.5f, 4);
        Controls.Release(Key.S);
        // Only S was released, so the same uninterrupted press of Space has to bring him back into
        // reach for the second blow.
        game.Until(() => Blows.Count == 2, 4);
        Controls.Release(Key.Space);
    }

    [Theory, InlineData(1, 1), InlineData(3.5f, 0)]
    public void A_tap_just_before_he_has_run_up_to_his_enemy_is_a_blow(float early, int blows)
    {
        Wear(Weapons_Machete);
        var foe = Dummy(7);
        // Half a unit beside the enemy, so that steering brings him into reach while the blow
        // itself is left to the tap.
        var way = foe.Position + Vector3.UnitX * 0.5f;
        // Stops short of his weapon's reach by the given margin. A tap 1 unit too early is kept
        // until he arrives and gives one blow; at 3.5 units it has lapsed by then and gives none.
        Run(() => Hero.GapTo(foe) < Hero.currentWeaponRange + early);
        game.Press(GameKeys.Attack);
        double pressed = GameTime.Now;
        Run(() => GameTime.Now > pressed + 1);
        Assert.Equal(blows, Blows.Count);

        // The condition also does the driving: steering is renewed at each check, so he is still
        // running up while the tap waits to be used.
        void Run(Func<bool> isThere) => game.Until(() =>
        {
            game.Steer(way);
            return isThere();
        }, 3);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void Behind_stakes_he_lets_come_who_is_on_his_way_and_elsewhere_he_goes_to_him(bool hasStakes)
    {
        Wear(Weapons_Machete);
        if (hasStakes) PutStakesBeforeHim();
        var foe = Enemy(7);
        foe.movementController!.HasTakenDamage = true;
        // The key may only go down once the enemy is really coming, since that is what decides
        // between waiting and going to him.
        game.Until(() => foe.movementController.IsOnItsWayTo(Hero), 1);
        var stand = Hero.Position;
        Controls.Press(Key.Space);
        game.Until(() => Hero.IsMovingToAttack, 1);
        // IsMovingToAttack turns true in both cases, so this flag is what tells waiting behind the
        // stakes from a charge.
        Assert.Equal(hasStakes, Hero.AwaitsAnEnemy);
        game.Until(() => Blows.Count > 0, 4);
        // Measured when the first blow lands: behind stakes he must still be within 0.1 of his
        // place, without them he must have left it.
        Assert.Equal(hasStakes, Vector3.Distance(stand, Hero.Position) < 0.1f);
        Controls.ReleaseAll();
    }

    [Fact]
    public void After_a_fall_a_held_key_goes_on_at_once_to_whoever_hunts_him()
    {
        Wear(Weapons_Machete);
        EnemyCharacterController first = Dummy(1.6f), next = Dummy(7);
        first.movementController!.isHunting = next.movementController!.isHunting = true;
        // One blow is enough to fell the first enemy, which leaves the key held down without a
        // break when the second one's turn comes.
        first.Health = 1;
        Controls.Press(Controls.Actions[GameKeys.Attack][0]);
        game.Until(() => first.IsDead, 2);
        // The limit covers both the turn to the next enemy and the run towards him from 7 units
        // away, so any long pause after the fall makes the test fail.
        game.Until(() => next.Health < next.StartHealth, 2.5f);
        Controls.ReleaseAll();
    }

    [Theory, InlineData(true), InlineData(false)]
    public void Whoever_stops_beyond_the_stakes_is_run_down_only_by_a_held_key(bool isHeld)
    {
        PutStakesBeforeHim();
        var foe = Enemy(7);
        foe.movementController!.HasTakenDamage = true;
        game.Until(() => foe.movementController.IsOnItsWayTo(Hero), 1);
        var stand = Hero.Position;
        if (isHeld) Controls.Press(Controls.Actions[GameKeys.Attack][0]);
        else game.Press(GameKeys.Attack);
        game.Wait(0.3f);
        // The enemy is halted on the far side of the stakes. His path is cleared as well, because
        // the agent holds it apart from the controller.
        foe.movementController.Enabled = false;
        foe.navAgent.ResetPath();
        game.Wait(1);
        // After the enemy has stopped, a held key must have carried the hero more than 1 unit from
        // his place, while a tap must not.
        Assert.Equal(isHeld, Vector3.Distance(stand, Hero.Position) > 1);
        Controls.ReleaseAll();
    }

    [Fact]
    public void Whom_a_held_key_leads_into_a_blow_is_told_to_let_go()
    {
        Dummy(6);
        // A hit taken before any charge must leave the hint unset; only the second hit, which
        // meets him while the key is leading him to the enemy, may set it.
        Hero.TakeDamage(1, DamageType.Hit);
        Assert.False(PlayerPrefsX.GetBool("Hint_LedIntoABlow"));
        game.Hold(GameKeys.Attack, () => Hero.IsMovingToAttack);
        Hero.TakeDamage(1, DamageType.Hit);
        Assert.True(PlayerPrefsX.GetBool("Hint_LedIntoABlow"));
    }

    /// <summary>
    /// The cases are a short tap early in the fall, a long press begun at the same moment, and a
    /// short tap late in it. Each must come to exactly one blow.
    /// </summary>
    [Theory, InlineData(0.1f, 0.05f), InlineData(0.1f, 0.8f), InlineData(1.1f, 0.1f)]
    public void A_press_while_he_lies_is_a_blow_as_soon_as_he_stands(float after, float held)
    {
        Wear(Weapons_Machete);
        var foe = Dummy(1.2f);
        foe.movementController!.isHunting = true;
        game.Wait(0.2f);
        Hero.ApplyForce(-Vector3.UnitZ, 30);
        game.Wait(after);
        Controls.Press(Key.Space);
        game.Wait(held);
        Controls.Release(Key.Space);
        // The 0.3 s for the blow begin only when the throw is over, however long he has lain
        // there.
        game.Until(static () => !Hero.forcedOut, 3);
        game.Until(static () => Hero.IsAttacking, 0.3f);
        game.Wait(3);
        Assert.Single(Blows);
    }

    [Fact]
    public void A_held_key_wins_a_fight_and_wears_the_weapon_once_for_each_blow()
    {
        var machete = Wear(Weapons_Machete);
        var walker = Enemy(5);
        game.Hold(GameKeys.Attack, () => walker.IsDead);
        UntilIdle(1);
        // Whole-number division rounded up: 100 health gives 111 / 12 = 9 blows, 96 gives 107 / 12
        // = 8. The list below expects a full 12 for the last blow too, even if less health was
        // left.
        int needed = (walker.StartHealth + 11) / 12;
        Assert.Equal(Enumerable.Repeat(12, needed), Blows);
        Assert.Equal(walker.Experience, State.Experience);

        game.Press(GameKeys.Attack); // at the air
        UntilIdle(1);
        // Durability counts upwards with use. It equals the number of blows that hit, so the swing
        // at the air has added nothing.
        Assert.Equal(needed, machete.durability);
    }

    [Theory, InlineData(Weapons_HuntingRifle), InlineData(Weapons_Sledgehammer)]
    public void A_key_that_comes_too_early_for_the_next_blow_doesnt_root_him_and_counts_later_if_it_is_held(ItemName weapon)
    {
        Wear(weapon);
        Dummy(1.8f);
        game.Wait(0.3f);
        game.Hold(GameKeys.Attack, () => Blows.Count == 1);
        game.Wait(0.2f);
        var key = Controls.Actions[GameKeys.Attack][0];
        Controls.Press(key);
        game.Wait(0.1f);
        var from = Hero.Position;
        Controls.Press(Key.S);
        // The attack key is down but the next blow isn't due, so S must move him within a quarter
        // of a second, and without a second blow.
        game.Until(() => Vector3.Distance(from, Hero.Position) > 0.05f, 0.25f);
        Assert.Single(Blows);
        Controls.Release(Key.S);
        // The attack key has stayed down throughout, so the early press counts as soon as he stops
        // walking and the weapon is ready.
        game.Until(() => Blows.Count == 2, 4);
        Controls.Release(key);
    }

    [Fact]
    public void A_key_that_comes_before_a_heavy_weapon_is_ready_draws_it_back_at_once()
    {
        Wear(Weapons_Sledgehammer);
        Dummy(1.6f);
        game.Wait(0.3f);
        game.Press(GameKeys.Attack);
        game.Until(() => Blows.Count == 1 && Hero.HasToWait, 1);
        // Gives the arm time to come down after the blow; otherwise the height taken next would be
        // too high to show it rising again.
        game.Wait(0.3f);
        float low = HeightOfHand();
        game.Press(GameKeys.Attack);
        game.Until(() => HeightOfHand() > low + 0.15f, 0.2f);
        // The hand has already risen while he still has to wait, so the drawing back precedes the
        // moment at which he may strike.
        Assert.True(Hero.HasToWait);
        game.Until(() => Blows.Count == 2, 2);

        static float HeightOfHand() => Hero.Object.Need<Creature>().Joint(Bone.HandR).Y;
    }

    [Fact]
    public void A_tap_that_comes_while_he_picks_something_up_is_a_blow_as_soon_as_he_has_it()
    {
        Wear(Weapons_Machete);
        Catalogue.Template(Gatherables.Stones)!.Copy(Hero.Position + Vector3.UnitX * 0.8f);
        var foe = Enemy(2);
        // With this much health the enemy outlives the blow, so a second one would find a target
        // and show up in Blows.
        foe.StartHealth = foe.Health = 5000;
        foe.movementController!.HasTakenDamage = true;
        game.Hold(GameKeys.Interact, () => Hero.IsPickingUp, 1);
        Controls.Press(Key.Space);
        game.Step();
        Controls.Release(Key.Space);
        game.Step();
        // The tap is over, yet the picking up goes on: the tap is remembered and doesn't interrupt
        // it.
        Assert.True(Hero.IsPickingUp);
        game.Until(() => Blows.Count > 0, 1);
        UntilIdle(1);
        Assert.Single(Blows);
    }

    [Fact]
    public void A_tap_that_comes_while_he_works_by_hand_is_a_blow_as_soon_as_he_may_leave_and_ends_the_bar()
    {
        Wear(Weapons_Machete);
        var job = new SceneObject("Job") { Position = Hero.Position + Vector3.UnitX }.Reusable("Verb/PutUp", "Thing/Grave", seconds: 4);
        game.Until(() => Hero.interactionTarget == job.Object, 1);
        game.Press(GameKeys.Interact);
        game.Until(() => job.isInteracting, 2);
        var foe = Dummy(1.2f);
        foe.movementController!.isHunting = true;
        game.Wait(0.3f);
        game.Press(Key.Space);
        Assert.True(job.isInteracting);
        // The work takes 4 s and only about 0.3 s of it have passed, so a blow within 2.2 s can
        // only come from leaving it early.
        game.Until(() => Blows.Count == 1, 2.2f);
        Assert.False(job.isInteracting);
        UntilIdle(1);
        Assert.Single(Blows);
    }

    [Theory]
    [InlineData(0.1f, 1)] // the second half of a double click
    [InlineData(0.3f, 2)] // before the first has landed
    [InlineData(0.5f, 2)]
    public void A_second_tap_asks_for_one_more_blow(float after, int blows)
    {
        Wear(Weapons_Hatchet);
        Dummy(1.6f);
        game.Wait(0.3f);
        Controls.Press(Key.Space);
        game.Step();
        Controls.Release(Key.Space);
        game.Wait(after);
        Controls.Press(Key.Space);
        game.Step();
        Controls.Release(Key.Space);
        // Long enough for any blow still owed to land before they are counted.
        game.Wait(3);
        Assert.Equal(blows, Blows.Count);
    }

    [Fact]
    public void A_key_held_in_the_middle_of_a_swing_and_let_go_before_its_end_asks_for_no_other()
    {
        Wear(Weapons_Sledgehammer);
        Dummy(1.6f);
        game.Wait(0.3f);
        Controls.Press(Key.Space);
        game.Step();
        Controls.Release(Key.Space);
        game.Wait(0.1f);
        Controls.Press(Key.Space);
        // Down from about 0.1 to 0.45 s after the first tap. Unlike a second tap of a single step,
        // a press that lasts this long is a hold, and its release withdraws the wish for another
        // blow.
        game.Wait(0.35f);
        Controls.Release(Key.Space);
        game.Wait(3);
        Assert.Single(Blows);
    }

    [Fact]
    public void A_key_let_go_after_the_blow_has_landed_brings_no_other()
    {
        Wear(Weapons_Sledgehammer);
        Dummy(1.6f);
        game.Wait(0.3f);
        game.Hold(GameKeys.Attack, () => Blows.Count == 2);
        game.Wait(3);
        Assert.Equal(2, Blows.Count);
    }

    [Fact]
    public void A_tap_walks_up_and_strikes_once()
    {
        Dummy(6);
        game.Press(GameKeys.Attack);
        game.Until(() => Blows.Count > 0, 2);
        game.Wait(3);
        // He wears nothing here, and a fist deals 6.
        Assert.Equal([6], Blows);
        Assert.True(IsIdle);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_released_key_sends_him_neither_after_whoever_gets_away_nor_to_the_next(bool hasNext)
    {
        Wear(Weapons_Machete);
        var meant = Dummy(5);
        game.Wait(0.3f);
        game.Press(GameKeys.Attack);
        game.Wait(0.3f);
        if (hasNext) Dummy(-4.5f);
        var from = Hero.Position;
        game.Until(() =>
        {
            // The enemy recedes each frame by 5% more than the hero can run in it, so the gap only
            // widens and the charge has to be given up.
            meant.navAgent.Warp(meant.Position + Vector3.UnitZ * Hero.movementController.navAgentVelocity * 1.05f * Playthrough.Frame);
            return !Hero.IsMovingToAttack;
        }, 2);
        UntilIdle(0.5f);
        Assert.Empty(Blows);
        Assert.InRange(Vector3.Distance(from, Hero.Position), 0, 6);
    }

    [Fact]
    public void A_press_too_many_after_a_fight_is_a_blow_at_nobody_and_a_held_key_sends_him_to_who_is_calm()
    {
        EnemyCharacterController calm = Dummy(6), last = Enemy(2);
        calm.movementController!.isHunting = false;
        last.Health = 1;
        game.Hold(GameKeys.Attack, () => last.IsDead);
        UntilIdle(2);
        float gap = Hero.GapTo(calm);
        int swings = Hero.movementController.SwingsBegun;
        game.Wait(0.4f);
        Assert.False(calm.Object.Need<Creature>().IsMarked);
        game.Do("hold Space 0.3");
        // Blows records only hits, so a swing at nobody has to be counted by SwingsBegun.
        Assert.Equal(swings + 1, Hero.movementController.SwingsBegun); // he strikes where he stands
        game.Until(() => calm.Object.Need<Creature>().IsMarked, 2);
        // The calm enemy is marked by now, but the gap is unchanged: 0.3 s of holding gave a swing
        // on the spot and no charge. The longer hold below does send him.
        Assert.Equal(gap, Hero.GapTo(calm), 0.1f);
        game.Hold(GameKeys.Attack, () => calm.Health < calm.StartHealth, 6);
    }

    [Fact]
    public void A_key_that_goes_down_right_after_a_fight_sends_him_to_who_is_calm_once_it_has_been_held_for_a_while()
    {
        EnemyCharacterController calm = Dummy(6), last = Enemy(2);
        calm.movementController!.isHunting = false;
        last.Health = 1;
        game.Hold(GameKeys.Attack, () => last.IsDead);
        game.Wait(0.5f);
        // The press begins soon after the kill and is held for 1.2 s, which is enough to send him
        // off, unlike the 0.3 s in the test above.
        game.Do("hold Space 1.2");
        game.Until(() => calm.Health < calm.StartHealth, 4);
    }

    [Fact]
    public void A_key_let_go_before_his_gun_is_ready_spends_no_shot_on_who_is_calm()
    {
        Wear(Weapons_FlareGun);
        EnemyCharacterController calm = Dummy(6), last = Enemy(3);
        calm.movementController!.isHunting = false;
        last.Health = 1;
        last.movementController!.isHunting = true;
        game.Hold(GameKeys.Attack, () => last.IsDead);
        game.Wait(0.8f);
        game.Do("hold Space 0.8");
        game.Wait(3);
        Assert.Equal(calm.StartHealth, calm.Health);
        // The counterpart: held until it takes effect, the same key does hit the calm enemy, so he
        // was spared above because of the release and not because of the distance.
        game.Hold(GameKeys.Attack, () => calm.Health < calm.StartHealth, 3);
    }

    [Fact]
    public void A_held_key_strikes_on_at_whoever_hunts_him_and_spares_the_calm()
    {
        Wear(Weapons_Machete);
        EnemyCharacterController calm = Dummy(5), first = Enemy(2), second = Enemy(-12);
        calm.movementController!.isHunting = false;
        second.movementController!.HasTakenDamage = true;
        double won = double.MaxValue;
        game.Hold(GameKeys.Attack, () =>
        {
            // Until both have fallen, won stays at its maximum and the hold can't end. Math.Min
            // then keeps the first moment: if both are dead at 20 s, the key stays down until
            // after 23 s, and the calm enemy must be unhurt by then.
            if (first.IsDead && second.IsDead) won = Math.Min(won, GameTime.Now);
            return GameTime.Now > won + 3;
        });
        Assert.Equal(calm.StartHealth, calm.Health);
        UntilIdle(2);
        game.Press(GameKeys.Attack);
        game.Until(() => calm.Health < calm.StartHealth, 5);
    }

    [Fact]
    public void A_charge_that_he_breaks_off_leaves_no_blow_owing()
    {
        Dummy(4.5f);
        game.Wait(0.5f);
        game.Press(GameKeys.Attack);
        Assert.True(Hero.IsMovingToAttack);
        // Walking off breaks the charge before it has led to a blow. The change of weapon that
        // follows must not revive it.
        game.WalkTo(Hero.Position - new Vector3(0, 0, 8));

        Wear(ItemName.Weapons_Machete);
        UntilIdle(2, "after taking up a blade");
        game.Wait(2);
        Assert.True(IsIdle);
        Assert.False(Hero.AttackFlag);
    }

    /// <summary>
    /// Placed from where the hero stands at the time of the call, so call it before he moves. The
    /// stakes lie 2.5 units ahead of him, between him and an enemy at 7.
    /// </summary>
    private static void PutStakesBeforeHim() => new SceneObject("Stakes") { Position = Hero.Position + 2.5f * Vector3.UnitZ }
        .Add<NavDetour>(static detour => (detour.FreeFor, detour.Size) = (NavQuery.Harmful, new(2, 2, 0.7f)));
}
