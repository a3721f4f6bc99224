/*
 * Checks how a fight plays out once blows are exchanged: who is hit or gets away, how fast each
 * weapon strikes, how it wears out and is replaced, and how hits are shown. The condition passed
 * to Hold or Until often does more than end it: it runs again and again while the game advances,
 * so tests use it to restore the hero's health, to move an enemy or to take measurements. Enemies
 * that must not fall too early are given extra health first. Pace is measured in GameTime.Now, but
 * real time is used where a kill slows the game.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Tests.Fight;

public sealed class AttackTests : InTheRing
{
    /// <summary>Beside the enemy, too, and not only away from him.</summary>
    [Theory, InlineData(50), InlineData(-90), InlineData(180)]
    public void Out_of_his_own_swing_he_still_gets_away_from_a_blow_at_the_last_moment(float turn)
    {
        Wear(Weapons_Machete);
        var foe = Enemy(3);
        foe.StartHealth = foe.Health = 5000;
        foe.movementController!.HasTakenDamage = true;
        // Lets go at the hardest moment: the enemy's blow lands in less than 0.2 s and the hero is
        // in the middle of his own swing.
        game.Hold(GameKeys.Attack, () => foe.movementController.LandsIn < 0.2f && Hero.movementController.IsSwinging);
        float health = State.HP;
        // Three units away in the enemy's direction, turned by the given angle: 50 leads obliquely
        // past him, -90 to the side and 180 straight back.
        var aside = Hero.Position + 3 * Vector3.Transform(Euler.Direction(Hero.Position, foe.Position), Euler.Of(turn));
        // Half a second outlasts the 0.2 s that were left, so the enemy's blow has come down
        // before health is compared.
        for (float passed = 0; passed < 0.5f; passed += Playthrough.Frame)
        {
            game.Steer(aside);
            game.Step();
        }
        game.Halt();
        Assert.Equal(health, State.HP);
    }

    /// <summary>The attack key is tapped as soon as he is out of it, while he still faces the other way.</summary>
    [Theory, InlineData(Breed.Runner), InlineData(Breed.Guard)]
    public void No_press_leads_him_back_under_a_blow_that_he_has_just_left(Breed breed)
    {
        var foe = Enemy(4, breed);
        foe.StartHealth = foe.Health = 5000;
        foe.movementController!.HasTakenDamage = true;
        int left = 0;
        for (float passed = 0; passed < 14; passed += Playthrough.Frame)
        {
            // Health is restored in each pass, so that blows he does take can't end the trial
            // before its 14 s are over.
            State.SaveHP(100);
            var from = Hero.Position;
            bool wasUnder = foe.movementController.Marks(from);
            // Released first in every pass, so that the Press below is a new press each time and
            // not one long hold.
            Controls.Release(Key.Space);
            if (wasUnder) game.Steer(from + 2 * Euler.Direction(foe.Position, from));
            else
            {
                game.Halt();
                Controls.Press(Key.Space);
            }
            game.Step();
            bool isUnder = foe.movementController.Marks(Hero.Position);
            if (wasUnder && !isUnder) left++;
            // Fails only if his own step took him in: he was outside, is now inside, and the place
            // he came from is still outside. If the marked area moves over that place too, the
            // enemy brought it to him and it doesn't count.
            Assert.False(!wasUnder && isUnder && !foe.movementController.Marks(from), $"He is led under it after {passed:0.0} s");
        }
        // At least one escape must have happened, or the check in the loop would have proved
        // nothing.
        Assert.InRange(left, 1, 100);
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
            // Keeps the hero alive through up to 60 s, so that the fight ends with the enemy's
            // death.
            State.SaveHP(100);
            return foe.IsDead;
        }, 60);
        Assert.Equal(0, missed);
    }

    /// <summary>It stumbles, so its feet don't take it there.</summary>
    [Theory, InlineData(0), InlineData(2.5f)]
    public void A_blow_goes_after_whoever_is_thrown_back_under_it_and_no_nearer_to_who_stands(float speed)
    {
        Wear(Weapons_Machete);
        var foe = Dummy(2);
        // Puts the enemy 0.05 inside the hero's reach, measured to the edge of his body, so that
        // the slightest push takes him out of it.
        foe.navAgent.Warp(Hero.Position + Vector3.UnitZ * (Hero.currentWeaponRange + foe.navAgent.Radius - 0.05f));
        foe.movementController!.State = BaseMovementController.CharacterState.Attacking;
        int missed = 0;
        Hero.OnMissed += () => missed++;
        var from = Hero.Position;
        game.Hold(GameKeys.Attack, () =>
        {
            // The enemy is pushed only while the blow is under way, 2.5 units a second in the
            // second case, so the hero has already committed himself when the distance changes.
            if (Hero.movementController.IsBlowOnItsWay) foe.navAgent.Warp(foe.Position + Vector3.UnitZ * speed * Playthrough.Frame);
            // A miss ends the hold as well, so it shows up in the assert below and not as a time
            // limit run out.
            return Blows.Count + missed > 0;
        }, 3);
        Assert.Equal(0, missed);
        // The hero must shift to follow the one thrown back, but may not creep towards one who
        // stands still.
        Assert.Equal(speed > 0, Vector3.Distance(from, Hero.Position) > 0.05f);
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
        // The blow has to wait for the sign of healing to appear, since only a healing already
        // begun can be broken off.
        game.Until(() =>
        {
            State.SaveHP(100);
            return cross.IsActiveSelf;
        }, 15);
        game.Hold(GameKeys.Attack, () => !cross.IsActiveSelf, 3);
        Assert.Equal("Silenced", preacher.animator.StateName);
        game.Wait(2);
        // Health was halved by the same whole-number division above, so the two agree for odd
        // values as well.
        Assert.Equal(hurt.StartHealth / 2, hurt.Health);
    }

    [Fact]
    public void A_kill_holds_the_game_for_an_instant_and_the_last_of_a_fight_is_seen_in_slow_motion()
    {
        Wear(Weapons_Machete);
        EnemyCharacterController[] foes = [Enemy(2), Enemy(4)];
        foreach (var foe in foes) foe.movementController!.HasTakenDamage = true;
        StrikeUntilFallen(1);
        // The first kill only holds the game briefly: 0.15 s of real time later, frames have their
        // full length again.
        Assert.Equal(Playthrough.Frame, GameTime.Delta, 4);
        StrikeUntilFallen(2);
        // After the last kill time is still slowed at this point, to half speed or less. Half a
        // second of waiting then brings it back.
        Assert.InRange(GameTime.Delta, 0.001f, Playthrough.Frame / 2);
        game.Wait(0.5f);
        Assert.Equal(Playthrough.Frame, GameTime.Delta, 4);

        // Takes the total number of fallen enemies and not how many more are to fall, hence 1 and
        // then 2.
        void StrikeUntilFallen(int count)
        {
            game.Hold(GameKeys.Attack, () =>
            {
                State.SaveHP(100);
                return foes.Count(foe => foe.IsDead) == count;
            }, 20);
            game.Step();
            Assert.InRange(GameTime.Delta, 0.001f, Playthrough.Frame / 2);
            // Runs on real time, because game time is itself slowed here and would stretch the
            // pause.
            for (double begun = GameTime.RealNow; GameTime.RealNow < begun + 0.15;) game.Step();
        }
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
            // Looks at the arc throughout three blows, including the moments when the arm stands
            // still. It must reach 3 points at some time and never exceed 200.
            longest = Math.Max(longest, arc.Points.Count);
            Assert.DoesNotContain(arc.Points, static point => !float.IsFinite(point.Tip.X));
            return Blows.Count == 3;
        });
        Assert.InRange(longest, 3, 200);
    }

    [Fact]
    public void Every_family_strikes_soon_after_the_key_and_keeps_the_pace_on_its_card()
    {
        Dummy(1.6f);
        // The null entry stands for bare fists.
        ItemName?[] arms =
        [
            null, Weapons_Cutter, Weapons_Machete, Weapons_Hatchet, Weapons_Cudgel, Weapons_Sledgehammer, Weapons_BambooSpear, Weapons_BoneAx,
            Weapons_Pistol,
            Weapons_FlareGun, Weapons_HomemadeCrossbow, Weapons_PoliceShotgun, Weapons_HuntingRifle, Weapons_AssaultRifle, Weapons_LightMachineGun,
        ];
        foreach (var name in arms)
        {
            // Strips him between weapons, so that fists are really fists and nothing from the
            // previous round is in his hands.
            Belongings.LoseAll();
            if (name is { } weapon) Wear(weapon);
            game.Step();
            Blows.Clear();
            double pressed = GameTime.Now, first = 0;
            game.Hold(GameKeys.Attack, () =>
            {
                // Moves along until the first hit is seen, so it ends one frame after the last
                // check without a blow, which is the frame in which the hit landed.
                if (Blows.Count == 0) first = GameTime.Now + Playthrough.Frame;
                return Blows.Count == 4;
            });
            Assert.True(first - pressed < 0.5, $"{name} lands after {first - pressed:0.00} s");
            // Three more blows take three intervals: a style of 1 s at an attack speed of 1.25
            // would give 2.4 s, with 0.2 s of tolerance either way.
            Assert.True(Math.Abs(GameTime.Now - first - 3 * Style.Seconds / Hero.currentAttackSpeed) < 0.2,
                $"{name} takes {GameTime.Now - first:0.00} s for three more");
            UntilIdle(4);
            game.Step();
            // With fists there is no weapon object and the expression falls back to false; for the
            // rest, a looping sound must have ended once he is idle.
            Assert.False(Hero.currentWeaponGO.OrNone()?.Get<SoundSource>()?.Loop ?? false, $"{name} rattles on");
        }
    }

    [Theory]
    [InlineData(Weapons_Cutter, 0.15f), InlineData(Weapons_Hatchet, 0.2f), InlineData(Weapons_Sledgehammer, 0.25f)]
    [InlineData(Weapons_BambooSpear, 0.2f)]
    [InlineData(Weapons_Pistol, 0.12f), InlineData(Weapons_HomemadeCrossbow, 0.12f), InlineData(Weapons_PoliceShotgun, 0.12f)]
    [InlineData(Weapons_HuntingRifle, 0.12f), InlineData(Weapons_FlareGun, 0.12f)]
    public void He_walks_away_from_a_blow_that_has_landed_and_strikes_no_sooner_for_it(ItemName weapon, float most)
    {
        Wear(weapon);
        Dummy(1.6f);
        game.Wait(0.3f);
        game.Hold(GameKeys.Attack, () => Blows.Count == 1);
        double landed = GameTime.Now;
        Controls.Press(Key.W);
        // He hasn't moved from the origin until now, so the length of his position shows when he
        // first gets going.
        game.Until(() => Hero.Position.Length() > 0.05f, 3);
        Assert.InRange(GameTime.Now - landed, 0, most);
        Assert.Equal("Run", Hero.animator.StateName);
        Controls.Release(Key.W);

        game.Hold(GameKeys.Attack, () => Blows.Count == 2);
        // The interval runs from the first hit, walk included. The second may come at most two
        // frames early and half a second late, so walking off neither shortens the wait nor loses
        // the blow.
        Assert.InRange(GameTime.Now - landed - Style.Seconds / Hero.currentAttackSpeed, -2 * Playthrough.Frame, 0.5f);
    }

    [Fact]
    public void Perks_boosters_and_modifications_make_his_numbers()
    {
        Set(Stats.meleePerk_UnarmedFlatDamageIncrease, 3);
        Set(Stats.meleePerk_DamageIncrease, 20);
        // Fists deal 6. With 3 more and then 20% it is 10.8, with the 20% first 10.2; cut to a
        // whole number, both give 10.
        Assert.Equal(10, Hero.currentDamage);
        Assert.Equal(1.5f, Hero.currentWeaponRange);
        Assert.Equal(1.2f, Hero.currentAttackSpeed);

        Set(Stats.statMovementSpeed, 120);
        Set(Stats.statSpeedAccelerator, 30);
        // The two bonuses are added, (120 + 30) / 100 = 1.5; multiplied they would give 1.56.
        Assert.Equal(1.5f, Hero.movementController.MovingSpeedMultiplayer, 0.001f);

        Wear(Weapons_Pistol);
        game.Step();
        // Taken with the plain pistol after a step, so that the next comparison isolates what the
        // modifications add.
        int bare = Hero.currentDamage;
        var pistol = Wear(Weapons_Pistol, WeaponModification.Barrel, WeaponModification.Designator);
        game.Step();
        Assert.Equal(bare + WeaponModificationSettings.InstalledOn(pistol).Sum(static mod => mod.Damage), Hero.currentDamage);
        Assert.InRange(Hero.currentDamage, bare + 2, 2 * bare);
        Assert.Equal(8, Hero.currentWeaponRange);
        Assert.Equal(0.2f, Hero.currentHeadshotChance);
        Assert.Equal(Hero.currentDamage, WeaponModificationSettings.GetWeaponDamageStat(pistol));
        Assert.True(Hero.currentWeaponGO!.FindDescendant("Barrel")!.IsActive);
        // Only the parts of installed modifications may show on the weapon; the silencer wasn't
        // fitted.
        Assert.False(Hero.currentWeaponGO.FindDescendant("Silencer")!.IsActive);
    }

    [Fact]
    public void A_weapon_that_breaks_is_replaced_from_the_pocket_and_then_by_fists()
    {
        Dummy(1.6f);
        var machete = Wear(Weapons_Machete);
        var hatchet = Give(Weapons_Hatchet);
        // The hatchet goes into the pocket slot, from which a broken weapon is replaced.
        InventoryManager.SetCurrentSkillbarItem(hatchet);
        // Durability counts up to its maximum, so the machete has two blows left and the hatchet
        // one. That gives 12, 12, then 16, then fists at 6.
        machete.durability = machete.MaxDurability - 2;
        hatchet.durability = hatchet.MaxDurability - 1;
        game.Hold(GameKeys.Attack, () => Blows.Count == 5);
        Assert.Equal([12, 12, 16, 6, 6], Blows);
        Assert.Empty(InventoryManager.GetAllCurrentEquippableItemsInventory());
        Assert.Null(Hero.currentWeaponGO);
    }

    [Fact]
    public void With_an_empty_pocket_he_boxes_on_and_the_bag_opens_at_the_weapon_that_one_key_draws()
    {
        Dummy(1.6f);
        var machete = Wear(Weapons_Machete);
        Give(Weapons_Cutter);
        Give(Weapons_Hatchet);
        Give(Weapons_FireAxe);
        // The pocket holds bandages and no weapon, so the three blades in the bag must not be
        // drawn by themselves: after the machete's last blow he goes on with fists.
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
        // With the bag open, a single key puts the hatchet in his hand out of the three weapons
        // there.
        Assert.Equal(Weapons_Hatchet, InHand);
        game.Press(GameKeys.Bag);
        game.Step();
        Assert.False(Status.Instance.GearAdvice.IsActive);
    }

    [Fact]
    public void A_weapon_without_durability_never_breaks()
    {
        Dummy(1.6f);
        var machete = Wear(Weapons_Machete);
        machete.stats = [.. machete.stats.Where(stat => stat.stat != Stats.statDurability)];
        // A maximum of 0 must mean no wear at all. Read as a limit, it would be reached at once,
        // and the hatchet from the pocket would be in his hand at the end.
        machete.MaxDurability = 0;
        InventoryManager.SetCurrentSkillbarItem(Give(Weapons_Hatchet));
        game.Hold(GameKeys.Attack, () => Blows.Count == 2);
        Assert.Equal(Weapons_Machete, InHand);
    }

    [Fact]
    public void He_can_break_off_a_fight_and_outrun_the_slow()
    {
        var cook = Enemy(3, Breed.Cook);
        // Waits until he has been hit once, so that he breaks off from within the cook's reach.
        game.Hold(GameKeys.Attack, () => State.HP < 100);
        float health = State.HP;
        game.WalkTo(new(0, 0, -35));
        Assert.Equal(health, State.HP);
        Assert.True(Vector3.Distance(cook.Position, Hero.Position) > 15);
    }

    [Theory]
    [InlineData(1.5f), InlineData(5), InlineData(9)]
    public void Numbers_of_quick_hits_never_lie_on_each_other(float away)
    {
        var foe = Dummy(away);
        for (int hit = 0; hit < 24; hit++)
        {
            foe.TakeDamage(51, DamageType.Shoot, isPlayerHit: true);
            // Hits follow each other after 4 to 11 frames, a cycle that the 24 hits run through
            // three times, so numbers meet at many stages of their rise.
            for (int frame = 0; frame < 4 + hit % 8; frame++)
            {
                game.Step();
                // Numbers that have nearly faded are left out, as these may overlap.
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

    [Theory, InlineData(Breed.Rat), InlineData(Breed.Wolf), InlineData(Breed.Walker)]
    public void The_number_of_a_hit_stands_beside_the_body(Breed breed)
    {
        var right = Camera.Main!.Object.Right;
        var foe = Enemy(0, breed);
        foe.movementController!.Enabled = false;
        foreach (int side in (int[])[1, -1])
        {
            // Left and right are taken from the camera, because the number's place is judged on
            // the screen.
            foe.navAgent.Warp(Hero.Position + side * 1.6f * right);
            foe.Object.Yaw = Euler.Yaw(-side * right);
            game.Step();
            foe.TakeDamage(1, DamageType.Hit, isPlayerHit: true);
            var text = FloatingTextController.Instance!.Shown.Single(one => one.Owner == foe.Object).damageText;
            var body = foe.Object.Need<Creature>();
            foreach (var bone in (Bone[])[Bone.Hips, Bone.Chest, Bone.Neck, Bone.Head, Bone.Tail])
            {
                // The joint is projected into the area of the text, so that both points share the
                // same coordinates.
                var apart = Vector2.Abs(WorldSign.Seen(body.Joint(bone), text.Area) - text.Area.AnchoredPosition);
                Assert.True(apart.X > text.PreferredWidth / 2 + 18 || apart.Y > 44, $"{bone}, side {side}: {apart}");
            }
            // Lets the number vanish before the other side is tried; Single above would throw if
            // two belonged to this enemy.
            game.Wait(1.2f);
        }
    }
}
