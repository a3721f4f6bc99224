/*
 * Sets several enemies on the hero and checks how they take turns, keep apart and break off an
 * attack. Setting HasTakenDamage is what makes an enemy come for him, and an arm counts as up
 * while IsRaised finds the "WindUp" tag on the animator. Rules that must hold at every moment are
 * tested in loops that advance the game by one Playthrough.Frame and look after each step. The
 * long loops put HP back to 100 in each round, as the hero's death would end the fight before the
 * rule had been tried.
 */
namespace Tavrel.Content.Tests.Fight;

public sealed class SurroundedTests : InTheRing
{
    [Fact]
    public void One_arm_goes_up_at_a_time_and_everybody_who_has_room_gets_his_turn()
    {
        // The four start in two staggered rows: distances 5, 6, 5, 6 with -2, -0.5, 1 and 2.5 to
        // the side.
        EnemyCharacterController[] foes = [.. Enumerable.Range(0, 4).Select(i => Enemy(5 + i % 2, Breed.Runner, i * 1.5f - 2))];
        HashSet<EnemyCharacterController> struck = [];
        foreach (var foe in foes) foe.movementController!.HasTakenDamage = true;
        for (float passed = 0; passed < 14; passed += Playthrough.Frame)
        {
            State.SaveHP(100);
            game.Step();
            var raised = Array.FindAll(foes, IsRaised);
            Assert.True(raised.Length < 2, $"{raised.Length} strike at once after {passed:0.0} s");
            // Collects whoever has had an arm up, so that after 14 s the set shows whether all
            // four got a turn.
            struck.UnionWith(raised);
        }
        Assert.Equal(4, struck.Count);
        foreach (var foe in foes)
        {
            // Distance to the nearest neighbour, so one close pair is enough to fail.
            float apart = foes.Where(other => other != foe).Min(other => Vector3.Distance(other.Position, foe.Position));
            Assert.True(apart > 0.8f, $"two stand {apart:0.00} m from each other");
        }
    }

    [Fact]
    public void When_the_one_who_strikes_falls_the_next_arm_goes_up_without_a_pause()
    {
        EnemyCharacterController[] foes = [Enemy(4, Breed.Runner, -1.5f), Enemy(4, Breed.Runner, 1.5f)];
        foreach (var foe in foes) foe.movementController!.HasTakenDamage = true;
        game.Wait(1);
        game.Until(() => foes.Any(IsRaised), 6);
        // Lets the attack get under way, so that the attacker falls in the middle of it.
        game.Wait(0.2f);
        var (first, next) = IsRaised(foes[0]) ? (foes[0], foes[1]) : (foes[1], foes[0]);
        // The one who waits must be close already, otherwise the 0.6 s below would measure his
        // walk and not the handing over of the turn.
        Assert.True(Vector3.Distance(next.Position, Hero.Position) < 4);
        first.TakeDamage(999, DamageType.Hit, isPlayerHit: true);
        game.Until(() => IsRaised(next), 0.6f);
    }

    [Fact]
    public void A_ring_lies_round_the_heros_feet_while_several_hunt_him()
    {
        Enemy(5, Breed.Runner).movementController!.HasTakenDamage = true;
        game.Until(static () => Hero.HuntingEnemiesCount == 1, 5);
        // Half a second more gives a ring that appears late the time to show up while there is a
        // single hunter.
        game.Wait(0.5f);
        Assert.False(IsMarked());
        var other = Enemy(5, Breed.Runner, aside: 2);
        other.movementController!.HasTakenDamage = true;
        game.Until(IsMarked, 2);
        // Takes the number of hunters back to one, at which the ring has to go again.
        other.Object.Destroy();
        game.Until(static () => !IsMarked(), 2);

        // The ring is found by its model among the hero's children. One that is there but inactive
        // counts as absent.
        static bool IsMarked() => Hero.Object.GetAllInChildren<Prop>().Any(static prop => prop.Model == Signs.OwnPlace && prop.Object.IsActive);
    }

    [Fact]
    public void Whoever_was_thrown_down_finds_his_feet_before_the_next_arm_goes_up()
    {
        var foe = Enemy(2, Breed.Runner);
        foe.movementController!.HasTakenDamage = true;
        game.Until(() => IsRaised(foe), 5);
        Hero.ApplyForce(Vector3.UnitZ, 300);
        // The arm that was up when he was thrown may take a moment to come down; from then on,
        // none may rise until forcedOut ends.
        game.Until(() => !IsRaised(foe), 2);
        while (Hero.forcedOut)
        {
            game.Step();
            Assert.False(IsRaised(foe), "he is struck at while he lies there");
        }
        // Shows that the foe was only holding back and attacks again once the hero is up.
        game.Until(() => IsRaised(foe), 5);
    }

    [Fact]
    public void Whoever_was_thrown_down_goes_on_with_whom_he_was_fighting()
    {
        var opponent = Stands(2.2f);
        // The first blow that lands makes this one his opponent; the Warp after it restores the
        // distance in case either has moved.
        game.Hold(GameKeys.Attack, () => Blows.Count > 0, 2);
        opponent.navAgent.Warp(Hero.Position + 2.2f * Vector3.UnitZ);
        game.Wait(3.5f);
        Hero.ApplyForce(Vector3.UnitX, 30);
        var other = Stands(-1.9f);
        // Twice the health makes the newcomer the less attractive target, leaving nearness as his
        // advantage.
        other.Health *= 2; // the stronger one
        game.Until(static () => !Hero.forcedOut, 3);
        game.Step();
        // Confirms that the newcomer really is nearer, so the next assertion can't pass merely
        // because the opponent is the closest.
        Assert.True(Vector3.Distance(other.Position, Hero.Position) < Vector3.Distance(opponent.Position, Hero.Position));
        Assert.Equal(opponent, Hero.enemyTargetCharacterController);

        EnemyCharacterController Stands(float away)
        {
            var foe = Dummy(away);
            foe.movementController!.isHunting = true;
            return foe;
        }
    }

    [Fact]
    public void After_words_the_player_has_the_controls_for_a_while_before_an_arm_goes_up()
    {
        QuestAlertUI.Instance!.ShowAlert("<Rick>Behind you.");
        QuestAlertUI.Instance.ExpectAnswer();
        game.Until(static () => QuestWindows.IsTalk, 3);
        // Placed at 1.4 m during the talk, so the delay measured below isn't spent on walking up.
        var foe = Enemy(1.4f, Breed.Runner);
        foe.movementController!.HasTakenDamage = true;
        game.Wait(1);
        game.Press(Key.Space);
        Assert.False(QuestWindows.IsTalk);
        double ended = GameTime.Now;
        game.Until(() => IsRaised(foe), 5);
        // The lower limit is the respite the player gets after the talk; the upper one makes sure
        // that the foe does attack after it.
        Assert.InRange(GameTime.Now - ended, 1.2, 2.5);
    }

    [Theory, InlineData(Breed.Runner, 1.4f), InlineData(Breed.Spitter, 4), InlineData(Breed.Robot, 1.4f), InlineData(Breed.NightGuest, 3)]
    public void What_was_raised_before_words_is_called_off_with_its_mark(Breed breed, float away)
    {
        var foe = Enemy(away, breed);
        var legs = foe.movementController!;
        legs.HasTakenDamage = true;
        // Puts the timers past their cooldown, so that special attacks are ready from the start
        // and can be the ones called off.
        foreach (var special in legs.SpecialAttacksList) special.SkillCooldownTimer = special.SkillCooldown + 1;
        // Less than 0.4 s remain before the blow lands, and the talk has to open within 0.3 s, so
        // the words cut in at the last moment.
        game.Until(() => legs.LandsIn < 0.4f, 6);
        int before = Hero.Health;
        QuestAlertUI.Instance!.ShowAlert("<Rick>Behind you.");
        QuestAlertUI.Instance.ExpectAnswer();
        game.Until(static () => QuestWindows.IsTalk, 0.3f);
        game.Wait(1);
        // The pattern fails only on an active ring; a foe that has no such child passes too.
        Assert.False(foe.Object.Child("Ring") is { IsActive: true }, "its mark lies there");
        game.Press(GameKeys.Interact);
        Assert.False(QuestWindows.IsTalk);
        game.Wait(1.2f);
        Assert.Equal(before, Hero.Health);
        // Infinity stands for no blow on its way, so the attack was dropped and not merely put off
        // until the talk ended.
        Assert.Equal(float.PositiveInfinity, legs.LandsIn);
    }

    [Fact]
    public void Whoever_waits_for_his_turn_is_free_again_when_the_hero_gets_away()
    {
        EnemyCharacterController[] foes = [Enemy(1.4f, Breed.Runner, -1), Enemy(1.4f, Breed.Runner, 1)];
        foreach (var foe in foes) foe.movementController!.HasTakenDamage = true;
        game.Until(() => Array.Exists(foes, Waits), 5);
        game.PutHero(new(0, 0, -12)); // as for a companion who goes on fighting them
        // A single step has to be enough to clear the flag once the hero is out of reach.
        game.Step();
        Assert.False(Array.Exists(foes, Waits));

        static bool Waits(EnemyCharacterController foe) => foe.animator.GetBool(EnemyStates.Waits);
    }

    [Fact]
    public void Two_who_come_up_in_one_place_beside_the_hero_step_apart()
    {
        // Both are created on the very same spot, so there is no direction between them that would
        // tell them which way to part.
        EnemyCharacterController[] foes = [Enemy(1.2f), Enemy(1.2f)];
        foreach (var foe in foes) foe.movementController!.HasTakenDamage = true;
        // Two radii apart means that the bodies just touch; a tenth less is accepted. A radius of
        // 0.5 would ask for more than 0.9.
        game.Until(() => Vector3.Distance(foes[0].Position, foes[1].Position) > 0.9f * 2 * foes[0].navAgent!.Radius, 3);
    }

    [Fact]
    public void Of_two_arms_that_are_up_the_one_that_comes_down_first_is_called_out()
    {
        EnemyCharacterController[] foes = [Enemy(2, Breed.Runner), Enemy(4.6f, Breed.Spitter, aside: 1)];
        foreach (var foe in foes) foe.movementController!.HasTakenDamage = true;
        int together = 0, calledOut = 0;
        for (float passed = 0; passed < 30; passed += Playthrough.Frame)
        {
            State.SaveHP(100);
            game.Step();
            float[] landIn = Array.ConvertAll(foes, foe => foe.movementController!.LandsIn);
            // Keeps only the frames in which the order is plain: both blows on their way (infinity
            // is above 5), neither about to land, and at least 0.3 s between them. Landing in 0.2
            // and 0.7 s counts; 0.2 and 0.4 is skipped.
            if (landIn.Max() > 5 || landIn.Min() < 0.1f || landIn.Max() - landIn.Min() < 0.3f || landIn.Max() < 0.6f) continue;
            together++;
            // Counts a frame when exactly one of the two shows its sign.
            if (Called(foes[0]) != Called(foes[1])) calledOut++;
        }
        // At least ten frames are required, because with none the next check would compare 0 with
        // a range from 0 to 0 and pass.
        Assert.InRange(together, 10, 600);
        // A fifth of the frames may differ, which leaves time for the sign to change over: of 100
        // frames, 80 must have one sign.
        Assert.InRange(calledOut, together * 0.8f, together);

        static bool Called(EnemyCharacterController foe) => foe.Object.Child("Raised")!.IsActive;
    }

    [Fact]
    public void Two_who_spit_from_both_sides_leave_a_pause_after_each_shot()
    {
        EnemyCharacterController[] foes = [Enemy(4.6f, Breed.Spitter), Enemy(-4.6f, Breed.Spitter)];
        foreach (var foe in foes) foe.movementController!.HasTakenDamage = true;
        EnemyCharacterController? last = null;
        int turns = 0;
        // Seconds since an arm was last seen up. It starts at 10 so that the first attack, which
        // has none before it, passes the check for a pause.
        float quiet = 10;
        for (float passed = 0; passed < 20; passed += Playthrough.Frame)
        {
            State.SaveHP(100);
            game.Step();
            quiet += Playthrough.Frame;
            if (Array.Find(foes, IsRaised) is not { } raised) continue;
            // Only a change of attacker is checked and counted. As quiet goes back to 0 in every
            // frame with a raised arm, the 0.7 s run from the end of the last one.
            if (raised != last) Assert.InRange(quiet, 0.7f, 20);
            if (raised != last) turns++;
            (last, quiet) = (raised, 0);
        }
        Assert.InRange(turns, 3, 20);
    }

    [Fact]
    public void Nobody_stands_on_the_hero_whom_they_have_killed()
    {
        EnemyCharacterController[] foes = [Enemy(1.2f), Enemy(1.2f, aside: 0.6f), Enemy(1.2f, aside: -0.6f)];
        foreach (var foe in foes) foe.movementController!.HasTakenDamage = true;
        game.Wait(0.5f);
        // Damage of the kind None isn't softened by armour, so 500 surely kills him.
        Hero.TakeDamage(500, DamageType.None);
        game.Wait(4);
        foreach (var foe in foes)
        {
            Assert.InRange(Vector3.Distance(foe.Position, foe.StartPosition), 0, 0.5f);
            // Measured on the ground from where his body rests, hence the height set to 0.
            Assert.InRange(Vector3.Distance(foe.Position, Hero.Resting with { Y = 0 }), 1.4f, 6);
            Assert.InRange(foes.Where(other => other != foe).Min(other => Vector3.Distance(other.Position, foe.Position)), 0.8f, 6);
        }
    }

    [Fact]
    public void Whoever_steps_back_from_the_blow_of_his_opponent_strikes_him_next_and_nobody_fresh()
    {
        EnemyCharacterController[] foes = [Enemy(3), Enemy(3.6f, aside: -1.5f), Enemy(3.6f, aside: 1.5f)];
        foreach (var foe in foes) foe.movementController!.HasTakenDamage = true;
        BaseCharacterController? struck = null;
        // Remembers who was struck last. StrikeOnce clears it before it presses the key, so that
        // an earlier blow can't end its wait.
        Hero.OnDamageDealtTotal += (foe, _, _, _) => struck = foe;
        StrikeOnce();
        var opponent = (EnemyCharacterController)struck!;
        game.Until(() => IsRaised(opponent) && opponent.animator.Progress > 0.4f, 8);
        // A point 1.9 m behind the hero, on the line that leads away from his opponent.
        var back = Hero.Position + 1.9f * Euler.Direction(opponent.Position, Hero.Position);
        while (IsRaised(opponent))
        {
            // Steers only until he is within 0.2 m of the point and then stands, so that he
            // doesn't run to and fro across it.
            if (Vector3.Distance(Hero.Position, back) > 0.2f) game.Steer(back);
            else game.Halt();
            game.Step();
        }
        game.Halt();
        StrikeOnce();
        Assert.Equal(opponent, struck);

        void StrikeOnce()
        {
            struck = null;
            Controls.Press(Attack);
            game.Until(() => struck != null, 5);
            Controls.Release(Attack);
        }
    }

    /// <summary>Whoever waits gives way to him, however fast he comes.</summary>
    [Theory, InlineData(30), InlineData(90), InlineData(150), InlineData(-60)]
    public void Whoever_steps_out_of_a_blow_towards_the_others_goes_on_with_his_opponent(float turn)
    {
        // Distances of 4, 4.4 and 4.8 with -0.8, 0.8 and 2.4 to the side, so the others stand
        // mostly on one side and the turn decides whether he steps towards them.
        EnemyCharacterController[] foes = [.. Enumerable.Range(0, 3).Select(i => Enemy(4 + i * 0.4f, Breed.Walker, i * 1.6f - 0.8f, Tier.T3))];
        foreach (var foe in foes)
        {
            foe.movementController!.HasTakenDamage = true;
            // Nobody may die here, neither foe nor hero, or the choice of the next target would be
            // made by a death.
            foe.Health = foe.StartHealth = 10_000;
            foe.HitDamage = 1;
            foe.movementController.SpecialAttacksList.Clear(); // a run would leave him behind
        }
        BaseCharacterController? struck = null;
        Hero.OnDamageDealtTotal += (foe, _, _, _) => struck = foe;
        game.Hold(GameKeys.Attack, () => struck != null);
        var opponent = (EnemyCharacterController)struck!;
        // Waits for a blow raised by the same one whom the hero has just struck, since the step
        // aside is meant to test that pairing.
        game.Until(() => IsRaised(opponent) && opponent.animator.Progress > 0.3f && Hero.JustStruck == opponent, 10);
        var aside = Vector3.Transform(Euler.Direction(Hero.Position, opponent.Position), Euler.Of(turn));
        for (float passed = 0; passed < 0.5f; passed += Playthrough.Frame)
        {
            // The goal is taken anew from his present position, so he keeps going the same way for
            // the full half second.
            game.Steer(Hero.Position + aside);
            game.Step();
        }
        game.Halt();
        struck = null;
        game.Hold(GameKeys.Attack, () => struck != null);
        Assert.Equal(opponent, struck);
    }

    private static Key Attack => Controls.Actions[GameKeys.Attack][0];
    private static bool IsRaised(EnemyCharacterController foe) => foe.animator.StateTag == "WindUp";
}
