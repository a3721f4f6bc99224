using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Tests.Fight;

public sealed class AttackTests : InTheRing
{
    private static bool IsReady => !Hero.animator.GetBool(Recovery.Flag);

    [Fact]
    public void A_held_key_also_strikes_whom_he_runs_past()
    {
        Wear(Weapons_Machete);
        Dummy(5);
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
        Assert.InRange(Hero.Position.Length(), 2.5f, 4);
        Controls.Release(Key.S);
        game.Until(() => Blows.Count == 2, 4);
        Controls.Release(Key.Space);
    }

    [Theory, InlineData(1, 1), InlineData(3.5f, 0)]
    public void A_tap_just_before_he_has_run_up_to_his_enemy_is_a_blow(float early, int blows)
    {
        Wear(Weapons_Machete);
        var foe = Dummy(7);
        var way = foe.Position + Vector3.UnitX * 0.5f;
        Run(() => Hero.GapTo(foe) < Hero.currentWeaponRange + early);
        game.Press(GameKeys.Attack);
        double pressed = GameTime.Now;
        Run(() => GameTime.Now > pressed + 1);
        Assert.Equal(blows, Blows.Count);

        void Run(Func<bool> isThere) => game.Until(() =>
        {
            game.Steer(way);
            return isThere();
        }, 3);
    }

    /// <summary>Beside the enemy, too, and not only away from him.</summary>
    [Theory, InlineData(50), InlineData(-90), InlineData(180)]
    public void Out_of_his_own_swing_he_still_gets_away_from_a_blow_at_the_last_moment(float turn)
    {
        Wear(Weapons_Machete);
        var foe = Enemy(3);
        foe.StartHealth = foe.Health = 5000;
        foe.movementController!.HasTakenDamage = true;
        game.Hold(GameKeys.Attack, () => foe.movementController.LandsIn < 0.2f && Hero.movementController.IsSwinging);
        float health = State.HP;
        var aside = Hero.Position + 3 * Vector3.Transform(Euler.Direction(Hero.Position, foe.Position), Euler.Of(turn));
        for (float passed = 0; passed < 0.5f; passed += Playthrough.Frame)
        {
            game.Steer(aside);
            game.Step();
        }
        game.Halt();
        Assert.Equal(health, State.HP);
    }

    /// <summary>Those who fight from afar give ground and step aside between their shots.</summary>
    [Theory, InlineData(Breed.Spitter), InlineData(Breed.Preacher), InlineData(Breed.Flush), InlineData(Breed.Smuggler)]
    public void Nobody_walks_out_of_a_blow_that_has_begun(Breed breed)
    {
        var foe = Enemy(3, breed);
        foe.StartHealth = foe.Health = 200;
        foe.movementController!.HasTakenDamage = true;
        int missed = 0;
        Hero.OnMissed += () => missed++;
        game.Hold(GameKeys.Attack, () =>
        {
            State.SaveHP(100);
            return foe.IsDead;
        }, 60);
        Assert.Equal(0, missed);
    }

    [Fact]
    public void A_blow_at_a_raised_bell_keeps_the_others_from_being_healed()
    {
        EnemyCharacterController hurt = Dummy(8), preacher = Enemy(2, Breed.Preacher);
        hurt.movementController!.isHunting = true;
        hurt.Health = hurt.StartHealth / 2;
        preacher.StartHealth = preacher.Health = 10_000;
        preacher.movementController!.HasTakenDamage = true;
        var cross = preacher.Object.Need<EnemySigns>().heals!;
        game.Until(() =>
        {
            State.SaveHP(100);
            return cross.IsActiveSelf;
        }, 15);
        game.Hold(GameKeys.Attack, () => !cross.IsActiveSelf, 3);
        Assert.Equal("Silenced", preacher.animator.StateName);
        game.Wait(2);
        Assert.Equal(hurt.StartHealth / 2, hurt.Health);
    }

    [Fact]
    public void A_kill_holds_the_game_for_an_instant_and_the_last_of_a_fight_is_seen_in_slow_motion()
    {
        Wear(Weapons_Machete);
        EnemyCharacterController[] foes = [Enemy(2), Enemy(4)];
        foreach (var foe in foes) foe.movementController!.HasTakenDamage = true;
        StrikeUntilFallen(1);
        Assert.Equal(Playthrough.Frame, GameTime.Delta, 4);
        StrikeUntilFallen(2);
        Assert.InRange(GameTime.Delta, 0.001f, Playthrough.Frame / 2);
        game.Wait(0.5f);
        Assert.Equal(Playthrough.Frame, GameTime.Delta, 4);

        void StrikeUntilFallen(int count)
        {
            game.Hold(GameKeys.Attack, () =>
            {
                State.SaveHP(100);
                return foes.Count(foe => foe.IsDead) == count;
            }, 20);
            game.Step();
            Assert.InRange(GameTime.Delta, 0.001f, Playthrough.Frame / 2);
            for (double begun = GameTime.RealNow; GameTime.RealNow < begun + 0.15;) game.Step();
        }
    }

    [Theory, InlineData(true), InlineData(false)]
    public void Behind_stakes_he_lets_come_who_is_on_his_way_and_elsewhere_he_goes_to_him(bool hasStakes)
    {
        Wear(Weapons_Machete);
        if (hasStakes) PutStakesBeforeHim();
        var foe = Enemy(7);
        foe.movementController!.HasTakenDamage = true;
        game.Until(() => foe.movementController.IsOnItsWayTo(Hero), 1);
        var stand = Hero.Position;
        Controls.Press(Key.Space);
        game.Until(() => Hero.IsMovingToAttack, 1);
        Assert.Equal(hasStakes, Hero.AwaitsAnEnemy);
        game.Until(() => Blows.Count > 0, 4);
        Assert.Equal(hasStakes, Vector3.Distance(stand, Hero.Position) < 0.1f);
        Controls.ReleaseAll();
    }

    [Theory, InlineData(2.6f, true), InlineData(1.5f, false)]
    public void A_shot_is_for_whom_the_brackets_mark_as_it_begins_unless_another_is_twice_as_near(float near, bool isForTheMarked)
    {
        Wear(Weapons_PoliceShotgun);
        EnemyCharacterController marked = Dummy(4), comer = Dummy(-6);
        marked.movementController!.isHunting = comer.movementController!.isHunting = true;
        Controls.Press(Key.Space);
        game.Until(() => Hero.movementController.IsBlowOnItsWay, 1);
        comer.navAgent.Warp(Hero.Position - Vector3.UnitZ * near);
        game.Until(() => Blows.Count > 0, 2);
        Controls.ReleaseAll();
        Assert.Equal(isForTheMarked, marked.Health < marked.StartHealth);
        Assert.Equal(!isForTheMarked, comer.Health < comer.StartHealth);
    }

    [Fact]
    public void After_a_fall_a_held_key_goes_on_at_once_to_whoever_hunts_him()
    {
        Wear(Weapons_Machete);
        EnemyCharacterController first = Dummy(1.6f), next = Dummy(7);
        first.movementController!.isHunting = next.movementController!.isHunting = true;
        first.Health = 1;
        Controls.Press(Controls.Actions[GameKeys.Attack][0]);
        game.Until(() => first.IsDead, 2);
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
        foe.movementController.Enabled = false;
        foe.navAgent.ResetPath();
        game.Wait(1);
        Assert.Equal(isHeld, Vector3.Distance(stand, Hero.Position) > 1);
        Controls.ReleaseAll();
    }

    [Fact]
    public void Whom_a_held_key_leads_into_a_blow_is_told_to_let_go()
    {
        Dummy(6);
        Hero.TakeDamage(1, DamageType.Hit);
        Assert.False(PlayerPrefsX.GetBool("Hint_LedIntoABlow"));
        game.Hold(GameKeys.Attack, () => Hero.IsMovingToAttack);
        Hero.TakeDamage(1, DamageType.Hit);
        Assert.True(PlayerPrefsX.GetBool("Hint_LedIntoABlow"));
    }

    [Fact]
    public void Auto_mode_doesnt_begin_in_mid_blow_and_says_so()
    {
        Dummy(1);
        int said = Status.Instance!.QuestMessagesAdded;
        game.Press(GameKeys.Attack);
        game.Press(GameKeys.Auto);
        Assert.False(Hero.AutoFlag);
        Assert.Equal(said + 1, Status.Instance.QuestMessagesAdded);
        UntilIdle(2);
        game.Press(GameKeys.Auto);
        Assert.True(Hero.AutoFlag);
        Assert.Equal(said + 1, Status.Instance.QuestMessagesAdded);
    }

    [Fact]
    public void Auto_mode_ends_and_says_so_where_he_cant_get_to_whom_he_sees()
    {
        var foe = Dummy(5);
        new SceneObject("Way out") { Position = foe.Position }.Add<LocationTransition>().Object.Add<Collider>(mouth => (mouth.IsVolume, mouth.Size) = (true, new(2, 2, 2)));
        game.Press(GameKeys.Auto);
        game.Until(static () => !Hero.AutoFlag && Status.Instance!.ItemFeed!.Lines.Any(), 2);
        Assert.Equal(foe.StartHealth, foe.Health);
    }

    [Fact]
    public void Whom_a_blow_throws_out_of_auto_mode_its_key_stands_beside_until_he_does_anything()
    {
        Dummy(3).movementController!.isHunting = true;
        var sign = Status.Instance!.AutoSign!;
        game.Press(GameKeys.Auto);
        game.Wait(0.1f);
        Hero.ApplyForce(-Vector3.UnitZ, 300);
        game.Until(() => sign.IsActive, 4);
        Assert.False(Hero.AutoFlag);
        Assert.True(IsIdle);
        game.Wait(2);
        Assert.True(sign.IsActive);
        game.Press(GameKeys.Auto);
        Assert.True(Hero.AutoFlag);
        game.Wait(0.1f);
        Assert.False(sign.IsActive);
    }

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
        int needed = (walker.StartHealth + 11) / 12;
        Assert.Equal(Enumerable.Repeat(12, needed), Blows);
        Assert.Equal(walker.Experience, State.Experience);

        game.Press(GameKeys.Attack); // at the air
        UntilIdle(1);
        Assert.Equal(needed, machete.durability);
    }

    /// <summary>The arm stands still for a moment when a blow lands.</summary>
    [Fact]
    public void The_arc_of_a_blow_is_whole_after_it_has_landed()
    {
        Wear(Weapons_Machete);
        Dummy(1.6f);
        var arc = Hero.Object.Need<EdgeTrail>();
        int longest = 0;
        game.Hold(GameKeys.Attack, () =>
        {
            longest = Math.Max(longest, arc.Points.Count);
            Assert.DoesNotContain(arc.Points, static point => !float.IsFinite(point.Tip.X));
            return Blows.Count == 3;
        });
        Assert.InRange(longest, 3, 200);
    }

    [Theory]
    [InlineData(2.6f), InlineData(2.8f), InlineData(3)]
    public void He_strikes_his_enemy_past_a_bystander(float away)
    {
        Wear(Weapons_Machete);
        Dummy(away);
        Npc.Person(TypeCharacter.Assistant, Hero.Position + new Vector3(0, 0, 0.5f));
        game.Hold(GameKeys.Attack, () => Blows.Count == 2, 5);
    }

    [Fact]
    public void Every_family_strikes_soon_after_the_key_and_keeps_the_pace_on_its_card()
    {
        Dummy(1.6f);
        ItemName?[] arms =
        [
            null, Weapons_Cutter, Weapons_Machete, Weapons_Hatchet, Weapons_Cudgel, Weapons_Sledgehammer, Weapons_BambooSpear, Weapons_BoneAx,
            Weapons_Pistol,
            Weapons_FlareGun, Weapons_HomemadeCrossbow, Weapons_PoliceShotgun, Weapons_HuntingRifle, Weapons_AssaultRifle, Weapons_LightMachineGun,
        ];
        foreach (var name in arms)
        {
            Belongings.LoseAll();
            if (name is { } weapon) Wear(weapon);
            game.Step();
            Blows.Clear();
            double pressed = GameTime.Now, first = 0;
            game.Hold(GameKeys.Attack, () =>
            {
                if (Blows.Count == 0) first = GameTime.Now + Playthrough.Frame;
                return Blows.Count == 4;
            });
            Assert.True(first - pressed < 0.5, $"{name} lands after {first - pressed:0.00} s");
            Assert.True(Math.Abs(GameTime.Now - first - 3 * Style.Seconds / Hero.currentAttackSpeed) < 0.2,
                $"{name} takes {GameTime.Now - first:0.00} s for three more");
            UntilIdle(4);
            game.Step();
            Assert.False(Hero.currentWeaponGO.OrNone()?.Get<SoundSource>()?.Loop ?? false, $"{name} rattles on");
        }
    }

    [Theory]
    [InlineData(Weapons_Cutter, 0.15f), InlineData(Weapons_Hatchet, 0.2f), InlineData(Weapons_Sledgehammer, 0.25f)]
    [InlineData(Weapons_BambooSpear, 0.2f)]
    [InlineData(Weapons_Pistol, 0.12f), InlineData(Weapons_HomemadeCrossbow, 0.2f), InlineData(Weapons_PoliceShotgun, 0.2f)]
    [InlineData(Weapons_HuntingRifle, 0.2f), InlineData(Weapons_FlareGun, 0.25f)]
    public void He_walks_away_from_a_blow_that_has_landed_and_strikes_no_sooner_for_it(ItemName weapon, float most)
    {
        Wear(weapon);
        Dummy(1.6f);
        game.Wait(0.3f);
        game.Hold(GameKeys.Attack, () => Blows.Count == 1);
        double landed = GameTime.Now;
        Controls.Press(Key.W);
        game.Until(() => Hero.Position.Length() > 0.05f, 3);
        Assert.InRange(GameTime.Now - landed, 0, most);
        Assert.Equal("Run", Hero.animator.StateName);
        Controls.Release(Key.W);

        game.Hold(GameKeys.Attack, () => Blows.Count == 2);
        Assert.InRange(GameTime.Now - landed - Style.Seconds / Hero.currentAttackSpeed, -2 * Playthrough.Frame, 0.5f);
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
        game.Until(() => Vector3.Distance(from, Hero.Position) > 0.05f, 0.25f);
        Assert.Single(Blows);
        Controls.Release(Key.S);
        game.Until(() => Blows.Count == 2, 4);
        Controls.Release(key);
    }

    [Fact]
    public void A_tap_that_comes_while_he_picks_something_up_is_a_blow_as_soon_as_he_has_it()
    {
        Wear(Weapons_Machete);
        Catalogue.Template(Gatherables.Stones)!.Copy(Hero.Position + Vector3.UnitX * 0.8f);
        var foe = Enemy(2);
        foe.StartHealth = foe.Health = 5000;
        foe.movementController!.HasTakenDamage = true;
        game.Hold(GameKeys.Interact, () => Hero.IsPickingUp, 1);
        Controls.Press(Key.Space);
        game.Step();
        Controls.Release(Key.Space);
        game.Step();
        Assert.True(Hero.IsPickingUp);
        game.Until(() => Blows.Count > 0, 1);
        UntilIdle(1);
        Assert.Single(Blows);
    }

    [Fact]
    public void After_a_shot_he_uses_things_and_draws_his_other_weapon_at_once()
    {
        Wear(Weapons_HuntingRifle);
        InventoryManager.SetCurrentSkillbarItem(Give(Weapons_Hatchet));
        Catalogue.Template(Gatherables.Stones)!.Copy(Hero.Position + Vector3.UnitX * 0.8f);
        game.Wait(0.5f);
        Shoot();
        game.Press(GameKeys.Interact);
        game.Until(() => Hero.IsPickingUp, 0.2f);
        UntilIdle(1);

        game.Until(() => IsReady, 2);
        Shoot();
        game.Press(GameKeys.Pocket);
        game.Step();
        Assert.Equal(Weapons_Hatchet, InHand);
        Assert.True(IsReady);
        game.Press(GameKeys.Pocket);
        game.Step();
        Assert.Equal(Weapons_HuntingRifle, InHand);
        Assert.False(IsReady);

        void Shoot()
        {
            game.Press(GameKeys.Attack);
            UntilIdle(0.35f);
            Assert.False(IsReady);
        }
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
    public void A_gun_is_slower_to_load_on_the_run()
    {
        Wear(Weapons_HomemadeCrossbow);
        game.Wait(0.3f);
        Assert.InRange(SecondsToLoad(Key.S) / SecondsToLoad(null), 1.6f, 2.1f);

        double SecondsToLoad(Key? way)
        {
            game.Press(GameKeys.Attack);
            Controls.Press(Key.S);
            game.Until(() => !IsReady, 1);
            double left = GameTime.Now;
            if (way == null) Controls.Release(Key.S);
            game.Until(() => IsReady, 4);
            Controls.Release(Key.S);
            return GameTime.Now - left;
        }
    }

    [Fact]
    public void A_blow_that_has_begun_is_for_whom_it_was_meant_though_another_comes_nearer()
    {
        EnemyCharacterController meant = Dummy(1.6f), other = Dummy(4);
        game.Until(() => Hero.enemyTargetCharacterController == meant, 1);
        game.Press(GameKeys.Attack);
        other.navAgent.Warp(Hero.Position - Vector3.UnitZ * 1.2f);
        game.Until(() => Blows.Count > 0, 2);
        Assert.True(meant.Health < meant.StartHealth);
        Assert.Equal(other.StartHealth, other.Health);
        game.Until(() => Hero.enemyTargetCharacterController == other, 5);
    }

    [Theory, InlineData(0.8f), InlineData(-2.5f)]
    public void A_held_key_finishes_with_one_enemy_before_the_next_since_that_one_presses_on_and_others_leave_room(float aside)
    {
        EnemyCharacterController begun = Enemy(2), fresh = Enemy(5, aside: aside);
        begun.movementController!.HasTakenDamage = fresh.movementController!.HasTakenDamage = true;
        game.Hold(GameKeys.Attack, () =>
        {
            Set(Stats.statHP, 90);
            return fresh.Health < fresh.StartHealth;
        }, 40);
        Assert.True(begun.IsDead, $"{begun.Health} of {begun.StartHealth}");
    }

    [Fact]
    public void Whom_he_has_struck_stays_his_target_until_another_is_twice_as_near_or_some_seconds_have_passed()
    {
        EnemyCharacterController last = Dummy(1.6f), fresh = Dummy(3);
        game.Hold(GameKeys.Attack, () => Blows.Count == 1, 3);
        UntilIdle(2);
        last.navAgent.Warp(Hero.Position + Vector3.UnitZ * 2.6f);
        Assert.Same(fresh, TargetWithFreshAt(1.1f));
        Assert.Same(last, TargetWithFreshAt(1.7f));
        game.Wait(4);
        Assert.Same(fresh, TargetWithFreshAt(1.7f));

        BaseCharacterController? TargetWithFreshAt(float away)
        {
            fresh.navAgent.Warp(Hero.Position - Vector3.UnitZ * away);
            game.Wait(0.3f);
            return Hero.enemyTargetCharacterController;
        }
    }

    [Theory, InlineData(1.7f, true), InlineData(1.1f, false)]
    public void Whom_he_has_struck_and_who_lies_open_stays_his_target_until_another_is_twice_as_near(float away, bool isMeant)
    {
        EnemyCharacterController open = Dummy(1.6f), ready = Dummy(4);
        game.Hold(GameKeys.Attack, () => Blows.Count == 1, 3);
        UntilIdle(2);
        ready.SetHealth(open.Health);
        open.navAgent.Warp(Hero.Position + Vector3.UnitZ * 2.6f);
        ready.navAgent.Warp(Hero.Position - Vector3.UnitZ * away);
        game.Wait(0.3f);
        Assert.Same(ready, Hero.enemyTargetCharacterController);
        open.movementController!.isHunting = open.animator.Enabled = true;
        open.animator.Play("Miss1");
        game.Wait(0.3f);
        Assert.Same(isMeant ? open : ready, Hero.enemyTargetCharacterController);
    }

    [Fact]
    public void Whoever_is_left_behind_is_no_longer_meant()
    {
        EnemyCharacterController begun = Dummy(1.6f), fresh = Dummy(6);
        game.Press(GameKeys.Attack);
        game.Until(() => Blows.Count == 1, 2);
        game.PutHero(fresh.Position + Vector3.UnitZ * 1.5f);
        game.Until(() => Hero.enemyTargetCharacterController == fresh, 2);
    }

    [Fact]
    public void A_tap_walks_up_and_strikes_once()
    {
        Dummy(6);
        game.Press(GameKeys.Attack);
        game.Until(() => Blows.Count > 0, 2);
        game.Wait(3);
        Assert.Equal([6], Blows);
        Assert.True(IsIdle);
    }

    [Theory]
    [InlineData(0, false, 15)]
    [InlineData(20, false, 18)]
    [InlineData(20, true, 6)]
    public void Sneaking_up_pays_only_on_one_who_suspects_nothing(int perk, bool isAlert, int damage)
    {
        Set(Stats.meleePerk_StealthDamageIncrease, perk);
        game.Press(GameKeys.Sneak);
        Enemy(3).movementController!.HasTakenDamage = isAlert;
        game.Hold(GameKeys.Attack, () => Blows.Count == 2);
        Assert.Equal([damage, 6], Blows);
        Assert.False(Hero.IsSneaking);
    }

    [Fact]
    public void A_blow_from_behind_gives_the_hero_away_to_whoever_is_near()
    {
        game.Press(GameKeys.Sneak);
        EnemyCharacterController struck = Enemy(1.4f), beside = Enemy(3, aside: 1), far = Enemy(14);
        game.Wait(1);
        Assert.False(beside.movementController!.isHunting);
        game.Press(GameKeys.Attack);
        game.Until(() => beside.movementController.isHunting, 3);
        Assert.True(struck.Health < struck.StartHealth);
        Assert.False(far.movementController!.isHunting);
    }

    [Fact]
    public void The_button_beats_when_walking_low_ends_with_a_blow_but_not_at_its_key()
    {
        var beat = Status.Instance!.SneakButton!.Object.Child("Call")!;
        Dummy(1.4f);
        game.Press(GameKeys.Sneak);
        game.Press(GameKeys.Sneak);
        for (int frame = 0; frame < 60; frame++)
        {
            game.Step();
            Assert.False(beat.IsActiveSelf);
        }
        game.Press(GameKeys.Sneak);
        game.Press(GameKeys.Attack);
        game.Until(() => beat.IsActiveSelf, 2);
        Assert.False(Hero.IsSneaking);
    }

    [Fact]
    public void Whoever_has_come_low_and_laid_one_to_rest_unseen_goes_on_low()
    {
        game.Press(GameKeys.Sneak);
        var (victim, next) = (Enemy(3), Enemy(14));
        victim.Health = 1;
        game.Hold(GameKeys.Attack, () => victim.IsDead);
        Assert.False(Hero.IsSneaking);
        game.Until(() => Hero.IsSneaking, 1.5f);
        Assert.False(next.movementController!.isHunting);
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
        game.Do("hold Space 0.3");
        Assert.Equal(swings + 1, Hero.movementController.SwingsBegun); // he strikes where he stands
        game.Wait(0.5f);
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
        game.Wait(0.6f);
        game.Hold(GameKeys.Attack, () => calm.Health < calm.StartHealth, 6);
    }

    [Theory]
    [InlineData(3, 1)]
    [InlineData(5.25f, 0.575f)]
    [InlineData(6.9f, 0.1743f)]
    public void Buckshot_weakens_beyond_its_range_and_gains_nothing_from_perks(float gap, float share)
    {
        Set(Stats.meleePerk_DamageIncrease, 50);
        var gun = Wear(Weapons_PoliceShotgun);
        Dummy(gap + 0.58f);
        game.Hold(GameKeys.Attack, () => Blows.Count == 1);
        Assert.Equal((int)(WeaponModificationSettings.GetWeaponDamageStat(gun) * share), Blows[0]);
    }

    [Fact]
    public void Whoever_comes_and_cant_be_reached_by_a_shot_yet_is_said_to_be_too_far()
    {
        Wear(Weapons_HuntingRifle);
        var walker = Enemy(9.5f);
        walker.movementController!.HasTakenDamage = true;
        bool hasShot = false;
        Hero.OnShot += _ => hasShot = true;
        game.Hold(GameKeys.Attack, () => hasShot);
        Assert.Empty(Blows);
        var word = Assert.Single(FloatingTextController.Instance!.Shown, text => text.Owner == Hero.Object);
        Assert.Equal("Too far", word.damageText.Text);
    }

    [Theory, InlineData(9.5f, BaseCharacterController.HostileTag, "Too far"), InlineData(3, FromBelowAttack.Below, "Under the ground")]
    public void A_shot_that_can_reach_nobody_still_goes_towards_whoever_comes_and_says_why(float away, string tag, string why)
    {
        Wear(Weapons_HuntingRifle);
        var comer = Dummy(away);
        comer.movementController!.isHunting = true;
        comer.Object.Tag = tag;
        Hero.Object.Yaw = 180;
        game.Step();
        float aim = float.NaN;
        Hero.OnShot += _ => aim = Vector3.Dot(Hero.Object.Forward, Vector3.UnitZ);
        game.Hold(GameKeys.Attack, () => !float.IsNaN(aim));
        Assert.InRange(aim, 0.99f, 1.01f);
        Assert.Equal(why, Assert.Single(FloatingTextController.Instance!.Shown).damageText.Text);
    }

    [Theory, InlineData(3, false), InlineData(6.5f, true)]
    public void He_runs_past_no_hunter_under_the_ground_to_somebody_calm(float below, bool goes)
    {
        Dummy(5).movementController!.isHunting = false; // it may have noticed him before it was one
        var diver = Dummy(below);
        diver.movementController!.isHunting = true;
        diver.Object.Tag = FromBelowAttack.Below;
        game.Wait(0.5f);
        game.Press(GameKeys.Attack);
        game.Wait(0.1f);
        Assert.Equal(goes, Hero.IsMovingToAttack);
    }

    [Fact]
    public void He_shoots_through_a_watchtowers_legs_from_where_he_stands()
    {
        Wear(Weapons_Pistol);
        Dummy(5);
        new SceneObject("Tower") { Position = Hero.Position + new Vector3(0, 0, 2.5f) }.Stand(Stock.Watchtower, default);
        game.Wait(0.2f);
        var from = Hero.Position;
        game.Hold(GameKeys.Attack, () => Blows.Count == 1, 3);
        Assert.InRange(Vector3.Distance(from, Hero.Position), 0, 0.05f);
    }

    [Fact]
    public void Nobody_is_shot_through_a_wall()
    {
        Wear(Weapons_Pistol);
        var wall = World.FindAll<Collider>().Where(collider => !collider.IsVolume && collider.Position.X > 15)
            .MaxBy(collider => collider.Position.Z)!;
        game.PutHero(wall.Position with { Y = 0 } + new Vector3(0.3f, 0, -6));
        var dummy = Dummy(7);
        Hero.targetSearchRange = 30;
        game.Step();
        game.Hold(GameKeys.Attack, () => Blows.Count == 1);
        Assert.True(PhysicsQuery.IsClear(Hero.Position + Vector3.UnitY * 1.5f, dummy.Position + Vector3.UnitY * 1.5f));
    }

    [Fact]
    public void Perks_boosters_and_modifications_make_his_numbers()
    {
        Set(Stats.meleePerk_UnarmedFlatDamageIncrease, 3);
        Set(Stats.meleePerk_DamageIncrease, 20);
        Assert.Equal(10, Hero.currentDamage);
        Assert.Equal(1.5f, Hero.currentWeaponRange);
        Assert.Equal(1.2f, Hero.currentAttackSpeed);

        Set(Stats.statMovementSpeed, 120);
        Set(Stats.statSpeedAccelerator, 30);
        Assert.Equal(1.5f, Hero.movementController.MovingSpeedMultiplayer, 0.001f);

        Wear(Weapons_Pistol);
        game.Step();
        int bare = Hero.currentDamage;
        var pistol = Wear(Weapons_Pistol, WeaponModification.Barrel, WeaponModification.Designator);
        game.Step();
        Assert.Equal(bare + 3 + 2, Hero.currentDamage);
        Assert.Equal(8, Hero.currentWeaponRange);
        Assert.Equal(0.2f, Hero.currentHeadshotChance);
        Assert.Equal(Hero.currentDamage, WeaponModificationSettings.GetWeaponDamageStat(pistol));
        Assert.True(Hero.currentWeaponGO!.FindDescendant("Barrel")!.IsActive);
        Assert.False(Hero.currentWeaponGO.FindDescendant("Silencer")!.IsActive);
    }

    [Fact]
    public void Whoever_hunts_him_from_behind_what_he_would_have_to_walk_round_can_be_shot_there()
    {
        Wear(Weapons_Pistol);
        var shooter = Dummy(5);
        shooter.navAgent.Areas = 0;
        shooter.movementController!.isHunting = false;
        game.Wait(0.5f);
        Assert.False(shooter.isPathToPlayerAvailable);
        Assert.Null(Hero.enemyTarget);
        shooter.movementController.isHunting = true;
        game.Hold(GameKeys.Attack, () => Blows.Count == 1, 3);
        Wear(Weapons_Machete);
        game.Wait(0.5f);
        Assert.Null(Hero.enemyTarget);
    }

    [Fact]
    public void A_weapon_that_breaks_is_replaced_from_the_pocket_and_then_by_fists()
    {
        Dummy(1.6f);
        var machete = Wear(Weapons_Machete);
        var hatchet = Give(Weapons_Hatchet);
        InventoryManager.SetCurrentSkillbarItem(hatchet);
        machete.durability = machete.MaxDurability - 2;
        hatchet.durability = hatchet.MaxDurability - 1;
        game.Hold(GameKeys.Attack, () => Blows.Count == 5);
        Assert.Equal([12, 12, 16, 6, 6], Blows);
        Assert.Empty(InventoryManager.GetAllCurrentEquippableItemsInventory());
        Assert.Null(Hero.currentWeaponGO);
    }

    [Fact]
    public void With_an_empty_pocket_he_boxes_on_and_the_bag_opens_at_the_best_weapon_that_is_no_tool_and_that_no_task_wants()
    {
        Dummy(1.6f);
        var machete = Wear(Weapons_Machete);
        Give(Weapons_Cutter);
        Give(Weapons_Pistol);
        Give(Weapons_Hatchet);
        Give(Weapons_FireAxe);
        Give(Weapons_AdvancedMachete);
        InventoryManager.instance!.box!.IsWanted = static item => item == Weapons_AdvancedMachete;
        InventoryManager.SetCurrentSkillbarItem(Give(Heal_Bandages));
        machete.durability = machete.MaxDurability - 1;
        game.Hold(GameKeys.Attack, () => Blows.Count == 2);
        UntilIdle(2);
        game.Press(GameKeys.Attack);
        game.Until(() => Blows.Count == 3, 2);
        Assert.Equal([12, 6, 6], Blows);
        Assert.True(Status.Instance!.GearAdvice!.IsActive);

        game.Press(GameKeys.Bag);
        game.Wait(0.2f);
        game.Press(GameKeys.TakeAll);
        Assert.Equal(Weapons_Hatchet, InHand);
        game.Press(GameKeys.Bag);
        game.Step();
        Assert.False(Status.Instance.GearAdvice.IsActive);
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
            if (first.IsDead && second.IsDead) won = Math.Min(won, GameTime.Now);
            return GameTime.Now > won + 3;
        });
        Assert.Equal(calm.StartHealth, calm.Health);
        UntilIdle(2);
        game.Press(GameKeys.Attack);
        game.Until(() => calm.Health < calm.StartHealth, 5);
    }

    [Fact]
    public void A_weapon_without_durability_never_breaks()
    {
        Dummy(1.6f);
        var machete = Wear(Weapons_Machete);
        machete.stats = [.. machete.stats.Where(stat => stat.stat != Stats.statDurability)];
        machete.MaxDurability = 0;
        InventoryManager.SetCurrentSkillbarItem(Give(Weapons_Hatchet));
        game.Hold(GameKeys.Attack, () => Blows.Count == 2);
        Assert.Equal(Weapons_Machete, InHand);
    }

    [Fact]
    public void Auto_mode_gathers_first_then_clears_the_place_and_ends_by_itself()
    {
        Wear(Weapons_Pistol);
        var near = Enemy(12);
        var far = Enemy(-25);
        Catalogue.Template(Gatherables.Stones)!.Copy(new Vector3(3, 0, 0));
        game.Press(GameKeys.Auto);
        game.Until(() => InventoryManager.GetItemInventory().Length > 0, 5);
        Assert.Empty(Blows);
        game.Until(() => !Hero.AutoFlag, 60);
        Assert.Equal(0, near.Health);
        Assert.Equal(0, far.Health);
        UntilIdle(2);
    }

    [Fact]
    public void He_can_break_off_a_fight_and_outrun_the_slow()
    {
        var cook = Enemy(3, Breed.Cook);
        game.Hold(GameKeys.Attack, () => State.HP < 100);
        float health = State.HP;
        game.WalkTo(new(0, 0, -35));
        Assert.Equal(health, State.HP);
        Assert.True(Vector3.Distance(cook.Position, Hero.Position) > 15);
    }

    [Fact]
    public void A_charge_that_he_breaks_off_leaves_no_blow_owing()
    {
        Dummy(4.5f);
        game.Wait(0.5f);
        game.Press(GameKeys.Attack);
        Assert.True(Hero.IsMovingToAttack);
        game.WalkTo(Hero.Position - new Vector3(0, 0, 8));

        Wear(ItemName.Weapons_Machete);
        UntilIdle(2, "after taking up a blade");
        game.Wait(2);
        Assert.True(IsIdle);
        Assert.False(Hero.AttackFlag);
    }

    [Theory]
    [InlineData(1.5f), InlineData(5), InlineData(9)]
    public void Numbers_of_quick_hits_never_lie_on_each_other(float away)
    {
        var foe = Dummy(away);
        for (int hit = 0; hit < 24; hit++)
        {
            foe.TakeDamage(51, DamageType.Shoot, isPlayerHit: true);
            for (int frame = 0; frame < 4 + hit % 8; frame++)
            {
                game.Step();
                FloatingTextMy[] seen = [.. FloatingTextController.Instance!.Shown.Where(static one => one.damageText.Color.Alpha > 60)];
                foreach (var one in seen)
                    foreach (var other in seen.TakeWhile(known => known != one))
                    {
                        var apart = Vector2.Abs(one.damageText.Area.AnchoredPosition - other.damageText.Area.AnchoredPosition);
                        Assert.True(apart.X > one.damageText.PreferredWidth * 0.8f || apart.Y > 24, $"hit {hit}, frame {frame}: {apart}");
                    }
            }
        }
    }

    private static void PutStakesBeforeHim() => new SceneObject("Stakes") { Position = Hero.Position + 2.5f * Vector3.UnitZ }
        .Add<NavDetour>(static detour => (detour.IsHarmful, detour.Size) = (true, new(2, 2, 0.7f)));
}
