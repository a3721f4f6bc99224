/*
 * Checks whom the hero aims at and whom his blow or shot hits while enemies approach, fall back or
 * lie open. The tests place figures with Dummy or Enemy, shift them with navAgent.Warp to exact
 * distances, and read Hero.enemyTargetCharacterController or the health that was lost. A short
 * wait usually follows a Warp, because the target is chosen again only as the game runs. Many
 * cases come in pairs, one on each side of the distance at which he changes his mind.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Tests.Fight;

public sealed class TargetTests : InTheRing
{
    [Theory, InlineData(2.6f, true), InlineData(1.5f, false)]
    public void A_shot_is_for_whom_the_brackets_mark_as_it_begins_unless_another_is_twice_as_near(float near, bool isForTheMarked)
    {
        Wear(Weapons_PoliceShotgun);
        EnemyCharacterController marked = Dummy(4), comer = Dummy(-6);
        marked.movementController!.isHunting = comer.movementController!.isHunting = true;
        Controls.Press(Key.Space);
        game.Until(() => Hero.movementController.IsBlowOnItsWay, 1);
        // The shot has begun, with the marked one at 4 m. At 2.6 m the comer is 1.5 times as near
        // and is spared; at 1.5 m he is 2.7 times as near and gets the shot.
        comer.navAgent.Warp(Hero.Position - Vector3.UnitZ * near);
        game.Until(() => Blows.Count > 0, 2);
        Controls.ReleaseAll();
        Assert.Equal(isForTheMarked, marked.Health < marked.StartHealth);
        Assert.Equal(!isForTheMarked, comer.Health < comer.StartHealth);
    }

    [Theory]
    [InlineData(2.6f), InlineData(2.8f), InlineData(3)]
    public void He_strikes_his_enemy_past_a_bystander(float away)
    {
        Wear(Weapons_Machete);
        Dummy(away);
        // Stands half a metre from the hero, much nearer than the enemy, and mustn't stop the
        // blows from landing.
        Npc.Person(TypeCharacter.Assistant, Hero.Position + new Vector3(0, 0, 0.5f));
        game.Hold(GameKeys.Attack, () => Blows.Count == 2, 5);
    }

    [Fact]
    public void A_blow_that_has_begun_is_for_whom_it_was_meant_though_another_comes_nearer()
    {
        EnemyCharacterController meant = Dummy(1.6f), other = Dummy(4);
        game.Until(() => Hero.enemyTargetCharacterController == meant, 1);
        game.Press(GameKeys.Attack);
        // At 1.2 m the other is now the nearest, but the blow is already under way and keeps its
        // aim.
        other.navAgent.Warp(Hero.Position - Vector3.UnitZ * 1.2f);
        game.Until(() => Blows.Count > 0, 2);
        Assert.True(meant.Health < meant.StartHealth);
        Assert.Equal(other.StartHealth, other.Health);
        // Once the blow is done the aim is free again and goes over to the nearer one.
        game.Until(() => Hero.enemyTargetCharacterController == other, 5);
    }

    [Theory, InlineData(0.8f), InlineData(-2.5f)]
    public void A_held_key_finishes_with_one_enemy_before_the_next_since_that_one_presses_on_and_others_leave_room(float aside)
    {
        EnemyCharacterController begun = Enemy(2), fresh = Enemy(5, aside: aside);
        begun.movementController!.HasTakenDamage = fresh.movementController!.HasTakenDamage = true;
        game.Hold(GameKeys.Attack, () =>
        {
            // Keeps the hero alive through a fight of up to 40 s; the callback runs again and
            // again while the key is held.
            Set(Stats.statHP, 90);
            return fresh.Health < fresh.StartHealth;
        }, 40);
        // The hold ends with the first harm done to the fresh one, so the other must be dead by
        // that time.
        Assert.True(begun.IsDead, $"{begun.Health} of {begun.StartHealth}");
    }

    [Fact]
    public void Whom_he_has_struck_stays_his_target_until_another_is_twice_as_near_or_some_seconds_have_passed()
    {
        EnemyCharacterController last = Dummy(1.6f), fresh = Dummy(3);
        game.Hold(GameKeys.Attack, () => Blows.Count == 1, 3);
        UntilIdle(2);
        // From here the struck one is at 2.6 m. The other takes over at 1.1 m (2.4 times as near)
        // but not at 1.7 m (1.5 times).
        last.navAgent.Warp(Hero.Position + Vector3.UnitZ * 2.6f);
        Assert.Same(fresh, TargetWithFreshAt(1.1f));
        // The aim returns to the struck one, so a short change of target doesn't make the hero
        // forget him.
        Assert.Same(last, TargetWithFreshAt(1.7f));
        game.Wait(4);
        // The same 1.7 m now wins, because the four seconds have outlasted the memory of the blow.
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
        // Equal health takes away the preference for the weaker, so that only lying open can bring
        // the aim back.
        ready.SetHealth(open.Health);
        open.navAgent.Warp(Hero.Position + Vector3.UnitZ * 2.6f);
        ready.navAgent.Warp(Hero.Position - Vector3.UnitZ * away);
        game.Wait(0.3f);
        // At both distances the other is the target as long as the struck one isn't open; this
        // makes the change below meaningful.
        Assert.Same(ready, Hero.enemyTargetCharacterController);
        open.movementController!.isHunting = open.animator.Enabled = true;
        open.animator.Play("Miss1");
        game.Wait(0.3f);
        Assert.Same(isMeant ? open : ready, Hero.enemyTargetCharacterController);
    }

    [Theory, InlineData(1.4f, true), InlineData(1.1f, false)]
    public void Whoever_runs_up_to_about_as_near_as_whom_he_has_struck_isnt_his_next_target(float away, bool isStillMeant)
    {
        EnemyCharacterController last = Dummy(1.7f), weaker = Dummy(4);
        // A comer with so little health needs less than twice the nearness: 1.7 / 1.4 = 1.2 isn't
        // enough, but 1.7 / 1.1 = 1.5 is.
        weaker.SetHealth(100);
        game.Hold(GameKeys.Attack, () => Blows.Count == 1, 3);
        UntilIdle(2);
        weaker.navAgent.Warp(Hero.Position - Vector3.UnitZ * away);
        game.Wait(0.3f);
        Assert.Same(isStillMeant ? last : weaker, Hero.enemyTargetCharacterController);
    }

    [Fact]
    public void Before_the_first_blow_he_means_the_nearest_though_another_lies_open()
    {
        EnemyCharacterController open = Dummy(1.5f), ready = Dummy(-1.2f);
        game.Until(() => Hero.enemyTargetCharacterController == ready, 1);
        // No blow has been struck yet, so an opening at 1.5 m doesn't draw the aim from the one at
        // 1.2 m.
        Miss(open);
        Assert.Same(ready, Hero.enemyTargetCharacterController);
    }

    [Theory, InlineData(-1.2f, true), InlineData(-0.8f, false)]
    public void His_target_stays_so_while_it_lies_open_until_another_is_twice_as_near(float nearer, bool isStillMeant)
    {
        var open = Dummy(1.8f);
        game.Until(() => Hero.enemyTargetCharacterController == open, 1);
        Miss(open);
        // Comes only after the first is the target and open. At 1.2 m he is 1.5 times as near and
        // is passed over; at 0.8 m, 2.25 times, he is chosen.
        var ready = Dummy(nearer);
        game.Wait(0.1f);
        Assert.Same(isStillMeant ? open : ready, Hero.enemyTargetCharacterController);
    }

    /// <summary>
    /// Brings an enemy into the open state by playing the animation of a missed blow. The final
    /// assertion makes sure that the state was reached, as the callers' results would mean nothing
    /// without it.
    /// </summary>
    private void Miss(EnemyCharacterController one)
    {
        one.movementController!.isHunting = one.animator.Enabled = true;
        one.animator.Play("Miss1");
        game.Wait(0.3f);
        Assert.True(one.movementController.IsOpen);
    }

    [Theory, InlineData(Breed.Rat), InlineData(Breed.Wolf), InlineData(Breed.Crocodile), InlineData(Breed.Insect), InlineData(Breed.Behemoth), InlineData(Breed.Walker)]
    public void The_corners_lie_round_whoever_he_would_strike(Breed breed)
    {
        var foe = Enemy(2, breed);
        var body = foe.Object.Need<Creature>();
        game.Until(() => Hero.enemyTargetCharacterController == foe, 2);
        for (float passed = 0; passed < 2; passed += 0.1f)
        {
            State.SaveHP(100);
            game.Wait(0.1f);
            var frame = World.Find<TargetBrackets>()!.Area;
            // The walker is measured at its feet, the other breeds at their hand joints; the
            // midpoint of the pair is what has to lie within the frame.
            var feet = breed == Breed.Walker ? (Bone.FootL, Bone.FootR) : (Bone.HandL, Bone.HandR);
            foreach (var part in (ReadOnlySpan<Vector3>)[body.Joint(Bone.Head), body.Joint(Bone.Hips), (body.Joint(feet.Item1) + body.Joint(feet.Item2)) / 2])
            {
                // Offset from the middle of the frame, compared with half its size: a frame 200
                // wide allows up to 100 to either side.
                var away = Vector2.Abs(WorldSign.Seen(part, frame) - frame.AnchoredPosition);
                Assert.True(away.X < frame.SizeDelta.X / 2 && away.Y < frame.SizeDelta.Y / 2, $"a part of it is outside after {passed:0.0} s");
            }
        }
    }

    [Fact]
    public void An_animal_is_meant_too_if_it_is_the_nearest()
    {
        game.Press(GameKeys.Sneak);
        Dummy(1.4f).movementController!.isHunting = false; // it may have noticed him before it was one
        var goat = Catalogue.Template(Bestiary.Key(Breed.Goat))!.Copy(Hero.Position + Vector3.UnitX * 0.7f).Need<FaunaCharacterController>();
        game.Wait(0.3f);
        // The goat may wander a little but has to stay nearer than the enemy at 1.4 m.
        Assert.InRange(goat.DistanceToPlayer, 0.1f, 1.2f);
        Assert.Same(goat, Hero.enemyTargetCharacterController);
    }

    [Fact]
    public void Whoever_is_left_behind_is_no_longer_meant()
    {
        EnemyCharacterController begun = Dummy(1.6f), fresh = Dummy(6);
        game.Press(GameKeys.Attack);
        game.Until(() => Blows.Count == 1, 2);
        // Moves the hero instead of the enemies, so the one he struck is suddenly far off while
        // the memory of the blow is still fresh.
        game.PutHero(fresh.Position + Vector3.UnitZ * 1.5f);
        game.Until(() => Hero.enemyTargetCharacterController == fresh, 2);
    }

    [Theory, InlineData(3, false), InlineData(6.5f, true)]
    public void He_runs_past_no_hunter_under_the_ground_to_somebody_calm(float below, bool goes)
    {
        Dummy(5).movementController!.isHunting = false; // it may have noticed him before it was one
        // The number is a distance on the ground and not a depth. At 3 m the hunter is nearer than
        // the calm one at 5 m and holds the hero back; at 6.5 m it is farther and he goes.
        var diver = Dummy(below);
        diver.movementController!.isHunting = true;
        diver.Object.Tag = FromBelowAttack.Below;
        game.Wait(0.5f);
        game.Press(GameKeys.Attack);
        game.Wait(0.1f);
        Assert.Equal(goes, Hero.IsMovingToAttack);
    }

    [Fact]
    public void The_nearest_is_his_target_though_it_is_a_thing_and_somebody_else_is_after_him()
    {
        var speaker = new SceneObject("Speaker") { Position = Hero.Position + Vector3.UnitX * 1.4f, Tag = BaseCharacterController.HostileTag };
        speaker.Add<ResourceController>();
        speaker.Add<StationaryMovementController>();
        var device = speaker.Add<StationaryDeviceCharacterController>();
        game.Until(() => Hero.enemyTargetCharacterController == device, 2);
        // A hunter at 4 m mustn't draw the aim from the device at 1.4 m, although the device comes
        // after nobody.
        Dummy(4).movementController!.isHunting = true;
        game.Wait(0.5f);
        Assert.Same(device, Hero.enemyTargetCharacterController);
    }
}
