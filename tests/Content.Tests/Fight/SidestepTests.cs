/*
 * Checks what it does for the hero to leave a raised blow, and what a miss does to the foe. The
 * usual path is to place an enemy, set HasTakenDamage, wait for the StateTag WindUp, move the hero
 * and wait for Open or for the end of WindUp. Harm to the hero is read from State.HP or
 * Hero.OnWounded, his own blows from Blows. Tests that go through several blows refill his health
 * and give the foe far more than he can lose, so that neither dies midway.
 */
namespace Tavrel.Content.Tests.Fight;

/// <summary>What it brings to step aside from a raised blow.</summary>
public sealed class SidestepTests : InTheRing
{
    [Theory]
    [InlineData(Breed.Walker), InlineData(Breed.Crocodile), InlineData(Breed.Spitter)]
    public void A_blow_goes_where_its_sign_lay(Breed breed)
    {
        var foe = Enemy(breed == Breed.Spitter ? 4 : 1.6f, breed);
        foe.movementController!.HasTakenDamage = true;
        game.Until(() => foe.animator.StateTag == "WindUp" && foe.animator.Progress > 0.6f, 6);
        float health = State.HP;
        var stood = Hero.Position;
        // The cross product with the vertical gives a level direction at right angles to the line
        // between the two.
        var aside = Vector3.Normalize(Vector3.Cross(foe.Position - stood, Vector3.UnitY));
        // He stays close but off the line of the blow. From 1.6 away he comes to 0.32 along the
        // line and 1.4 beside it, about 1.44 from the foe.
        game.PutHero(foe.Position + (stood - foe.Position) * 0.2f + aside * 1.4f);
        game.Until(() => foe.animator.StateTag == "Open", 2);
        game.Wait(0.4f);
        Assert.Equal(health, State.HP);
        // Above 0.9 the foe faces within about 26 degrees of where the hero stood, not of where he
        // is now.
        Assert.True(Vector3.Dot(foe.Object.Forward, Euler.Direction(foe.Position, stood)) > 0.9f, "it has turned after him");
    }

    /// <summary>Whatever he was at: about to strike, striking, or waiting until his weapon can strike again.</summary>
    [Theory]
    [InlineData(null, 0.05f), InlineData(null, 0.3f), InlineData(ItemName.Weapons_Hatchet, 0.2f), InlineData(ItemName.Weapons_Sledgehammer, 0.05f)]
    [InlineData(ItemName.Weapons_Sledgehammer, 0.5f), InlineData(ItemName.Weapons_HuntingRifle, 0.3f)]
    public void A_step_out_of_a_raised_blow_ends_his_own_at_once(ItemName? weapon, float after)
    {
        if (weapon is { } name) Wear(name);
        var foe = Enemy(1.6f, Breed.Bruiser);
        foe.Health = foe.StartHealth = 10_000;
        foe.movementController!.HasTakenDamage = true;
        game.Until(() => foe.animator.StateTag == "WindUp", 6);
        float health = State.HP;
        // Holding the key starts the hero's own blow, and the delay decides how far into it, or
        // into the recovery after it, he is when he steps off.
        Controls.Press(Key.Space);
        game.Wait(after);
        var stood = Hero.Position;
        game.Steer(stood + Euler.Direction(foe.Position, stood) * 4);
        game.Wait(0.1f);
        // A tenth of a second is all he gets to be on his way; if his own blow had to end first,
        // he would still be standing.
        Assert.True(Vector3.Distance(stood, Hero.Position) > 0.05f, $"he stands in {Hero.animator.StateName}");
        game.Until(() => foe.animator.StateTag == "Open", 2);
        Assert.Equal(health, State.HP);

        // The key is still held.
        game.Halt();
        // Counted only after he has halted, so that a blow landed before the step cannot pass for
        // the new one.
        int struck = Blows.Count;
        game.Until(() => Blows.Count > struck, 4);
        Controls.Release(Key.Space);
    }

    [Theory]
    [InlineData(null), InlineData(ItemName.Weapons_KitchenKnife), InlineData(ItemName.Weapons_Hatchet), InlineData(ItemName.Weapons_Sledgehammer),
     InlineData(ItemName.Weapons_BambooSpear), InlineData(ItemName.Weapons_HuntingRifle)]
    public void Whatever_he_strikes_with_he_lands_the_blow_and_is_on_his_way_a_moment_after_the_direction_was_pressed(ItemName? weapon)
    {
        if (weapon is { } name) Wear(name);
        var dummy = Dummy(1.6f);
        game.Wait(0.3f);
        Controls.Press(Key.Space);
        game.Wait(0.05f);
        var stood = Hero.Position;
        // The direction is pressed 0.05 s after the attack and held for 0.4 s. In that time the
        // blow has to land, once, and the hero has to get more than 0.5 away: with no blow raised
        // against him, walking must not cancel his own.
        for (float passed = 0; passed < 0.4f; passed += Playthrough.Frame)
        {
            game.Steer(stood + Euler.Direction(dummy.Position, stood) * 4);
            game.Step();
        }
        Controls.Release(Key.Space);
        Assert.Single(Blows);
        Assert.True(Vector3.Distance(stood, Hero.Position) > 0.5f, $"he has come {Vector3.Distance(stood, Hero.Position):0.00} m, in {Hero.animator.StateName}");
    }

    [Theory]
    [InlineData(null), InlineData(ItemName.Weapons_Hatchet), InlineData(ItemName.Weapons_Sledgehammer)]
    public void Whoever_steps_aside_between_two_blows_strikes_as_soon_as_if_he_had_stood(ItemName? weapon)
    {
        if (weapon is { } name) Wear(name);
        var dummy = Dummy(1.3f);
        game.Wait(0.3f);
        float standing = SecondsBetweenBlows(static () => { });
        // Lets the recovery from the first measurement run out, so that it does not lengthen the
        // second.
        game.Wait(2);
        float stepping = SecondsBetweenBlows(() =>
        {
            var stood = Hero.Position;
            for (float passed = 0; passed < 0.3f; passed += Playthrough.Frame)
            {
                game.Steer(stood + Euler.Direction(dummy.Position, stood) * 4);
                game.Step();
            }
            game.Halt();
        });
        // Only being slower counts against him: if it takes 0.8 s standing, up to 0.9 s passes,
        // and anything quicker does too.
        Assert.InRange(stepping, 0, standing + 0.1f);

        // Times from one landed blow to the next, with the given action in between. The count is
        // taken once at the start, so the second wait needs two blows more than that.
        float SecondsBetweenBlows(Action meanwhile)
        {
            int struck = Blows.Count;
            game.Hold(GameKeys.Attack, () => Blows.Count > struck, 2);
            double landed = GameTime.Now;
            meanwhile();
            game.Hold(GameKeys.Attack, () => Blows.Count > struck + 1, 4);
            return (float)(GameTime.Now - landed);
        }
    }

    /// <summary>Also early, while the enemy could still turn and step after him, and though he has just used what he holds.</summary>
    [Theory]
    [InlineData(null), InlineData(ItemName.Weapons_SmugglingPistol), InlineData(ItemName.Weapons_BambooSpear), InlineData(ItemName.Weapons_Cudgel),
     InlineData(ItemName.Weapons_LetterOpener), InlineData(ItemName.Weapons_Hatchet)]
    public void One_step_over_the_edge_of_a_mark_saves_him(ItemName? weapon)
    {
        foreach (var breed in (Breed[])[Breed.Walker, Breed.Runner, Breed.NightGuest, Breed.Crawler, Breed.Wolf])
            foreach (float share in (float[])[0.1f, 0.3f, 0.5f, 0.7f])
            {
                // Each round begins with a fresh weapon, full health and the hero back in his
                // place, so that no round depends on the one before.
                Belongings.LoseAll();
                if (weapon is { } name) Wear(name);
                State.SaveHP(State.GetMaxHP(), true);
                game.PutHero(default);
                var foe = Enemy(1.6f, breed);
                foe.Health = foe.StartHealth = 10_000;
                foe.movementController!.HasTakenDamage = true;
                // He strikes until the foe's blow has been raised for the given share, so he steps
                // off having just used what he holds.
                Controls.Press(Key.Space);
                game.Until(() => foe.animator.StateTag == "WindUp" && foe.animator.Progress > share, 12);
                Controls.Release(Key.Space);
                float health = State.HP;
                var away = Euler.Direction(foe.Position, Hero.Position);
                // He walks straight back and stops as soon as the blow no longer reaches him, so
                // that he is barely over the edge when it comes down.
                while (foe.animator.StateTag == "WindUp" && foe.movementController.Reaches(Hero))
                {
                    game.Steer(Hero.Position + away * 4);
                    game.Step();
                }
                game.Halt();
                game.Until(() => foe.animator.StateTag != "WindUp", 2);
                game.Wait(0.1f);
                // A loss below 2 is let through: from 100, 98.5 passes and 98 does not.
                Assert.True(State.HP > health - 2, $"{breed}, at {share}: {foe.animator.StateName}");
                foe.Object.Destroy();
            }
    }

    /// <summary>Degrees from straight away. Whoever steps early has no worse of it, since nobody turns after him, and a short press is enough.</summary>
    [Theory, InlineData(Breed.Walker), InlineData(Breed.Cook), InlineData(Breed.Bruiser)]
    public void One_step_aside_saves_him_whichever_way_it_leads(Breed breed)
    {
        Wear(ItemName.Weapons_MinersMaul);
        bool isHit = false;
        // Other kinds of damage are left out, and once a hit is noted it stays noted until the
        // flag is cleared.
        Hero.OnWounded += (_, kind) => isHit |= kind == DamageType.Hit;
        foreach (float shown in (float[])[0.3f, 0.5f, 0.7f])
            foreach (float turn in (float[])[0, 45, 90, 110, 130])
            {
                State.SaveHP(State.GetMaxHP(), true);
                game.PutHero(default);
                var foe = Enemy(1.6f, breed, tier: Tier.T4);
                foe.Health = foe.StartHealth = 100_000;
                foe.movementController!.HasTakenDamage = true;
                game.Until(() => foe.animator.StateTag == "WindUp", 12);
                // The attack key is down for the last 0.2 s before the step, so for 0.5 the hero
                // waits 0.3 s, strikes for 0.2 s and sets out half a second after the blow was
                // raised.
                game.Wait(shown - 0.2f);
                Controls.Press(Key.Space);
                game.Wait(0.2f);
                Controls.Release(Key.Space);
                // Cleared here so that only what hits him from the first moment of the step
                // counts.
                isHit = false;
                // At 0 he goes straight away from the foe, at 90 sideways, and at 110 and 130
                // partly towards him. The step lasts 0.35 s, wherever that leaves him.
                game.Steer(Hero.Position + Vector3.Transform(Euler.Direction(foe.Position, Hero.Position), Euler.Of(turn)) * 4);
                game.Wait(0.35f);
                game.Halt();
                game.Until(() => foe.animator.StateTag != "WindUp", 2);
                game.Wait(0.1f);
                Assert.False(isHit, $"after {shown} s, {turn} degrees");
                foe.Object.Destroy();
                game.Wait(0.8f);
            }
    }

    [Fact]
    public void A_blow_comes_down_though_the_hero_sets_out_in_its_last_instant()
    {
        var foe = Enemy(1.6f).movementController!;
        foe.HasTakenDamage = true;
        game.Until(() => foe.animator.StateTag == "WindUp" && foe.LandsIn < 0.1f, 6);
        // Brings the world to within 2e-7 s of the landing, and only then is the foe told to let
        // the hero step. With so little time left the blow still has to come down and not hang in
        // WindUp.
        World.Advance(foe.LandsIn - 2e-7f);
        foe.LetHimStep();
        game.Wait(0.5f);
        Assert.NotEqual("WindUp", foe.animator.StateTag);
    }

    [Fact]
    public void A_blow_stays_raised_for_longer_over_a_hero_in_the_middle_of_his_own()
    {
        Wear(ItemName.Weapons_Sledgehammer);
        var foe = Enemy(1.6f, Breed.Crawler, tier: Tier.T2);
        foe.Health = foe.StartHealth = 10_000;
        foe.movementController!.HasTakenDamage = true;
        float calm = Raised();
        Controls.Press(Key.Space);
        float busy = 0;
        // Not every raised blow need meet the hero in the middle of his own, so the longest of
        // three is compared with the calm one.
        for (int blow = 0; blow < 3; blow++) busy = MathF.Max(busy, Raised());
        Controls.Release(Key.Space);
        Assert.InRange(busy - calm, 0.15f, 0.35f);

        // Measures one whole raise, counted in frames. A raise already under way is waited out
        // first, or only its remainder would be measured.
        float Raised()
        {
            State.SaveHP(State.GetMaxHP(), true);
            game.Until(() => foe.animator.StateTag != "WindUp", 2);
            game.Until(() => foe.animator.StateTag == "WindUp", 8);
            float seconds = 0;
            for (; foe.animator.StateTag == "WindUp"; seconds += Playthrough.Frame) game.Step();
            return seconds;
        }
    }

    [Fact]
    public void Spit_leaves_a_puddle_that_dries_up_though_its_owner_is_gone()
    {
        var foe = Enemy(4, Breed.Spitter);
        foe.movementController!.HasTakenDamage = true;
        game.Until(() => World.FindObject("Spit") != null, 8);
        game.Until(() => World.FindObject("Puddle of spit") != null, 2);
        // The spit has to be gone by the time its puddle is there.
        Assert.Null(World.FindObject("Spit"));
        // The puddle has to vanish within 8 s without its owner.
        foe.Object.Destroy();
        game.Until(() => World.FindObject("Puddle of spit") == null, 8);
    }

    [Fact]
    public void Whoever_is_about_to_spit_loses_it_under_a_blow_but_not_twice_running()
    {
        var foe = Enemy(1.4f, Breed.Spitter);
        foe.Health = foe.StartHealth = 10_000;
        foe.movementController!.HasTakenDamage = true;
        List<string> ends = [];
        while (ends.Count < 4)
        {
            State.SaveHP(State.GetMaxHP(), true);
            game.Until(() => foe.animator.StateTag == "WindUp", 12);
            int before = Blows.Count;
            // The key is let go at the first hit or when the raise ends, whichever comes first.
            // Ending without a hit fails the test, since it would say nothing about losing the
            // spit.
            game.Hold(GameKeys.Attack, () => Blows.Count > before || foe.animator.StateTag != "WindUp", 2);
            Assert.True(Blows.Count > before, "the hero was too slow for it");
            game.Until(() => foe.animator.StateTag != "WindUp", 2);
            ends.Add(foe.animator.StateName);
            // Waits until the foe is past his strike or his opening, so that the next round begins
            // with a new raise.
            game.Until(() => foe.animator.StateTag is not "Open" and not "Strike", 5);
        }
        // A blow makes him lose the spit every other time: after each loss the next raise goes
        // through although he is struck again.
        Assert.Equal(["Lost", "Strike1", "Lost", "Strike1"], ends);
    }

    [Fact]
    public void Nobody_is_hit_who_has_left_the_marked_ground_before_the_blow_is_down()
    {
        var foe = Enemy(1.6f);
        foe.movementController!.HasTakenDamage = true;
        // This is the time left in seconds: at 0.95 of a raise 1.2 s long, 0.06 s remain, which is
        // below 0.08.
        game.Until(() => foe.animator.StateTag == "WindUp" && (1 - foe.animator.Progress) * foe.animator.Length < 0.08f, 6);
        float health = State.HP;
        // Straight ahead of the foe, 0.1 beyond his range and lunge together, so only the distance
        // can save the hero.
        game.PutHero(foe.Position + foe.Object.Forward * (foe.movementController.CloseAttackRange + foe.movementController.Lunge + 0.1f));
        game.Until(() => foe.animator.StateTag == "Open", 1);
        Assert.Equal(health, State.HP);
    }

    [Fact]
    public void Marked_ground_lies_still_though_the_hero_walks_out_of_it()
    {
        var foe = Enemy(1.6f, Breed.Bruiser);
        foe.movementController!.HasTakenDamage = true;
        // The hero may be struck by other blows before the slam comes, so his health is refilled
        // every frame and noted only afterwards.
        game.Until(() =>
        {
            State.SaveHP(State.GetMaxHP(), true);
            return foe.animator.StateTag == "Slam";
        }, 20);
        float health = State.HP, reach = foe.Object.Need<EnemySigns>().slam!.Size.X;
        var stood = foe.Position;
        // The goal is set anew each frame, directly away from the foe, until the hero is further
        // off than the size of the sign. He has 1.2 s for it.
        game.Until(() =>
        {
            game.Steer(Hero.Position + Euler.Direction(foe.Position, Hero.Position) * 2);
            return Vector3.Distance(foe.Position, Hero.Position) > reach;
        }, 1.2f);
        game.Halt();
        game.Until(() => foe.animator.StateTag != "Slam", 2);
        // The foe must not have followed him: his own position may differ by no more than 0.01.
        Assert.InRange(Vector3.Distance(stood, foe.Position), 0, 0.01f);
        game.Wait(0.3f);
        Assert.Equal(health, State.HP);
    }

    [Theory, InlineData(1, "Again"), InlineData(2, "Miss")]
    public void Who_means_to_strike_twice_does_so_only_alone_and_shows_it_beforehand(int foes, string next)
    {
        var foe = Enemy(3, tier: Tier.T2);
        // Set the same in both cases, so that only the number of foes decides whether the second
        // blow comes.
        foe.movementController!.StrikesTwice = 1;
        foe.movementController.HasTakenDamage = true;
        // The second foe is roused as well but starts further off, at 7, so that the first one
        // raises his blow while not alone.
        if (foes > 1) Enemy(7, Breed.Crawler).movementController!.HasTakenDamage = true;
        game.Until(() => foe.animator.StateTag == "WindUp" && foe.animator.Progress > 0.6f, 6);
        Assert.Equal(foes == 1, foe.Object.Need<EnemySigns>().twice!.IsActiveSelf);
        float health = State.HP;
        StepBehind();
        game.Until(() => foe.animator.StateName.StartsWith(next), 1);
        // For one foe this waits until the second blow is well raised; for two the state is
        // already a miss and the wait ends at once.
        game.Until(() => foe.animator.StateName.StartsWith("Miss") || foe.animator.Progress > 0.6f, 2);
        Assert.False(foe.Object.Need<EnemySigns>().twice!.IsActiveSelf);
        var hero = PlayerMainCharacterController.Instance!.Object;
        // Alone, the foe still has his second blow to come, so no words may stand over the hero
        // yet. With two foes the miss is final and they appear.
        Assert.Equal(foes > 1, FloatingTextController.Instance!.Shown.Any(text => text.Owner == hero)); // "Dodged": now it is his turn
        StepBehind();
        game.Until(() => foe.animator.StateTag == "Open", 1);
        Assert.Equal(health, State.HP);

        void StepBehind() => game.PutHero(foe.Position - foe.Object.Forward * 1.5f);
    }

    /// <summary>However long he would stand bent over a miss.</summary>
    [Theory, InlineData(ItemName.Weapons_KitchenKnife), InlineData(ItemName.Weapons_Hatchet)]
    public void A_guard_who_has_missed_takes_a_few_blows_and_straightens_up(ItemName weapon)
    {
        Wear(weapon);
        var foe = Enemy(1.6f, Breed.Guard);
        foe.Health = foe.StartHealth = 10_000;
        foe.movementController!.HasTakenDamage = true;
        game.Until(() => foe.animator.StateTag == "WindUp" && foe.animator.Progress > 0.6f, 8);
        game.PutHero(foe.Position - foe.Object.Forward * 1.5f);
        game.Until(() => foe.animator.StateTag == "Open", 4);
        int before = Blows.Count;
        // The hero strikes without pause until the foe raises his next blow, which must happen
        // after 2 to 6 hits although the foe is being struck all the while.
        game.Hold(GameKeys.Attack, () => foe.animator.StateTag == "WindUp", 8);
        Assert.InRange(Blows.Count - before, 2, 6);
        game.PutHero(foe.Position - foe.Object.Forward * 1.5f);
        game.Until(() => foe.animator.StateTag != "WindUp", 4);
        // The hero has gone behind him again, yet the state that follows this raise must not be
        // Open.
        Assert.NotEqual("Open", foe.animator.StateTag);
    }

    [Fact]
    public void Whoever_is_struck_while_bent_over_a_miss_stumbles_once()
    {
        var foe = Enemy(1.6f, Breed.Bruiser);
        foe.movementController!.HasTakenDamage = true;
        game.Until(() => foe.animator.StateTag == "WindUp", 6);
        // Four ahead is out of reach, so the foe strikes at nothing. Once he is open the hero is
        // put behind him, near enough to strike.
        game.PutHero(foe.Position + foe.Object.Forward * 4);
        game.Until(() => foe.animator.StateTag == "Open", 4);
        game.PutHero(foe.Position - foe.Object.Forward * 1.5f);
        int stumbles = 0;
        string last = "";
        game.Hold(GameKeys.Attack, () =>
        {
            string now = foe.animator.StateName;
            // Counts entries into the state and not frames: three frames of Stumble in a row add
            // one.
            if (now == "Stumble" && last != now) stumbles++;
            last = now;
            return stumbles > 0 && now != "Stumble";
        }, 6);
        Assert.Equal(1, stumbles);
        // One stumble has to come with several blows, so being struck again does not start
        // another.
        Assert.True(Blows.Count > 1, $"{Blows.Count} blows in the meantime");
    }
}
