/*
 * Checks how groups of enemies share the space around the hero, a companion, walls and the dead.
 * Most tests place a group, set HasTakenDamage so that it gives chase, and step the game frame by
 * frame while keeping the hero alive. Some rules must hold at every frame; others are counted as
 * the share of frames, or of foes per frame, in which they are broken, and that share must stay
 * under a few percent. RunsInCircles drives the hero for two of the tests, and Body tells which
 * shape a foe occupies at the moment.
 */
namespace Tavrel.Content.Tests.Fight;

public sealed class CrowdTests : InTheRing
{
    /// <summary>How deep two may touch, and for how many seconds they may squeeze past each other.</summary>
    private const float Touch = 0.06f, Moment = 0.5f;

    [Theory]
    [InlineData("Woodcutter Woodcutter Woodcutter"), InlineData("Runner Runner Runner Runner"), InlineData("Cook Bruiser Clerk Clerk Rat Rat"),
     InlineData("Wolf Wolf Wolf Wolf"), InlineData("Behemoth Behemoth")]
    public void No_two_stand_inside_each_other_wherever_the_hero_runs(string group)
    {
        // Lines them up 1.2 apart in two staggered rows: number 3 stands at x 0.6 and z 7.2,
        // number 4 at x 1.8 and z 6.
        EnemyCharacterController[] foes = [.. group.Split(' ').Select((kind, i) =>
            Catalogue.Template($"Enemies/{kind}_T1")!.Copy(new(i * 1.2f - 3, 0, 6 + i % 2 * 1.2f), Euler.Of(180)).Need<EnemyCharacterController>())];
        foreach (var foe in foes) foe.movementController!.HasTakenDamage = true;
        // Seconds for which each pair has overlapped without a break; only entries with i above j
        // are used, so a pair is looked at once.
        var since = new float[foes.Length, foes.Length];
        foreach (float passed in RunsInCircles())
        {
            for (int i = 0; i < foes.Length; i++)
            for (int j = 0; j < i; j++)
            {
                // Asked anew in each frame, because a foe changes between walking agent and
                // standing obstacle.
                CrowdMember one = Body(foes[i]), other = Body(foes[j]);
                // Negative when they overlap. Two with a radius of 0.5 whose centres are 0.9 apart
                // give -0.1, deeper than the 0.06 allowed, so their time starts to run.
                float gap = one.WayFrom(other).Length() - one.Radius - other.Radius;
                since[i, j] = gap < -Touch ? since[i, j] + Playthrough.Frame : 0;
                Assert.True(since[i, j] < Moment, $"{foes[i].Name} stands {-gap:0.00} m inside {foes[j].Name} after {passed:0.0} s");
            }
        }
    }

    [Fact]
    public void From_between_a_wall_and_a_ring_of_enemies_every_key_leads_him_out()
    {
        const int Ways = 8, Foes = 6;
        new SceneObject("Wall") { LocalPosition = new(0, 0, -1.2f) }.Add<NavWall>(static wall => wall.Size = new(3, 2, 1));
        for (int i = 0; i < Foes; i++)
        {
            var foe = Enemy(3);
            // Spreads the six over a half circle of radius 0.8, at -90, -54, -18, 18, 54 and 90
            // degrees, on the side away from the wall.
            foe.navAgent.Warp(Vector3.Transform(Vector3.UnitZ * 0.8f, Euler.Of(180f * i / (Foes - 1) - 90)));
            // With movement and agent off and the obstacle on, the ring holds still and cannot
            // make way for him by walking.
            foe.movementController!.Enabled = foe.navAgent.Enabled = false;
            foe.navObstacle!.Enabled = true;
        }
        // Eight directions, 45 degrees apart, also straight at the wall and at the foes; even
        // there he has to slide along and come out more than 1.5 away.
        for (int way = 0; way < Ways; way++)
        {
            game.PutHero(default);
            var place = Hero.Position;
            for (float passed = 0; passed < 0.7f; passed += Playthrough.Frame)
            {
                // The goal is always one ahead of where he is now, so he never arrives and stops.
                game.Steer(Hero.Position + Vector3.Transform(Vector3.UnitZ, Euler.Of(way * 360f / Ways)));
                game.Step();
            }
            game.Halt();
            Assert.True(Vector3.Distance(place, Hero.Position) > 1.5f, $"{way * 360 / Ways} degrees lead him {Vector3.Distance(place, Hero.Position):0.0} m");
        }
    }

    /// <summary>Or their blows and signs would lie over each other.</summary>
    [Fact]
    public void Those_who_run_after_him_keep_apart()
    {
        const float Near = 5, Apart = 0.35f;
        var foes = Enumerable.Range(0, 3).Select(i => Enemy(6 + i % 2, aside: i * 1.2f - 1)).ToArray();
        foreach (var foe in foes) foe.movementController!.HasTakenDamage = true;
        int seen = 0, bunched = 0;
        foreach (float _ in RunsInCircles())
        {
            var near = Array.FindAll(foes, static foe => Vector3.Distance(foe.Position, Hero.Position) < Near);
            seen += near.Length;
            // Counts foes, not pairs: two that are too close add 2. The limit is the distance at
            // which their bodies touch plus 0.35.
            bunched += near.Count(one => Array.Exists(near, other => other != one && Vector3.Distance(one.Position, other.Position) < 2 * one.navAgent.Radius + Apart));
        }
        // A percentage over foes and frames: 30 bunched of 1000 seen gives 3 and passes. The float
        // keeps the division from being cut to a whole number.
        Assert.InRange(100f * bunched / seen, 0, 4);
    }

    /// <summary>As the player sees them, from the south-east.</summary>
    [Fact]
    public void Those_who_close_in_seldom_hide_each_other_or_the_hero()
    {
        const float Near = 4.5f, Wave = 5;
        // The axes of the view on the ground, at right angles to each other: along the picture,
        // and from the player into its depth.
        Vector3 across = Vector3.Normalize(new(1, 0, 1)), away = Vector3.Normalize(new(-1, 0, 1));
        int seen = 0, hidden = 0;
        for (int wave = 0; wave < 8; wave++)
        {
            // Turns the approach by 63 degrees per wave, so the eight waves come from eight
            // different sides.
            var side = Euler.Of(wave * 63);
            var foes = Enumerable.Range(0, 3).Select(i => Catalogue.Template(Bestiary.Key(Breed.Runner, Tier.T1))!
                .Copy(Hero.Position + Vector3.Transform(new(i * 1.2f - 2, 0, 6 + i % 2), side)).Need<EnemyCharacterController>()).ToArray();
            foreach (var foe in foes) foe.movementController!.HasTakenDamage = true;
            for (float passed = 0; passed < Wave; passed += Playthrough.Frame)
            {
                State.SaveHP(100);
                game.Step();
                foreach (var foe in foes)
                {
                    if (Vector3.Distance(foe.Position, Hero.Position) > Near) continue;
                    seen++;
                    // A foe adds at most 1 per frame, whether it covers the hero, another foe or
                    // both.
                    if (Hides(foe.Position - Hero.Position) || Array.Exists(foes, other => other != foe && Hides(other.Position - foe.Position))) hidden++;
                }
            }
            foreach (var foe in foes) foe.Object.Destroy();
        }
        Assert.InRange(100f * hidden / seen, 0, 10);

        // Takes an offset within 0.6 to either side and 1.6 in depth, in front or behind alike.
        // The offset (-1, 0, 1) has 0 across and 1.41 in depth and hides; (1, 0, 0) has 0.71
        // across and does not.
        bool Hides(Vector3 way) => MathF.Abs(Vector3.Dot(way, across)) < 0.6f && MathF.Abs(Vector3.Dot(way, away)) < 1.6f;
    }

    /// <summary>The player looks from the south-east.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void Of_five_round_the_hero_hardly_ever_one_stands_between_him_and_the_player(bool fights)
    {
        // The first 3 seconds of a wave, while they are still on their way, are not counted, which
        // leaves about 8 of its 11.
        const float UntilTheyAreThere = 3, Wave = 11;
        Vector3 across = Vector3.Normalize(new(1, 0, 1)), near = Vector3.Normalize(new(1, 0, -1));
        int seen = 0, hidden = 0;
        for (int wave = 0; wave < 8; wave++)
        {
            var side = Euler.Of(wave * 63);
            var foes = Array.ConvertAll((Breed[])[Breed.Walker, Breed.Runner, Breed.Rat, Breed.Walker, Breed.Walker], breed => Catalogue.Template(Bestiary.Key(breed, Tier.T4))!
                .Copy(Hero.Position + Vector3.Transform(new(Chance.Range(-3f, 3), 0, 6), side)).Need<EnemyCharacterController>());
            foreach (var foe in foes) foe.movementController!.HasTakenDamage = true;
            float passed = 0;
            // IsOver is more than a stop condition: it heals, counts and advances the clock, so it
            // has to run once per frame in both branches. The limit of Wave + 1 lies behind its
            // own end.
            if (fights) game.Hold(GameKeys.Attack, IsOver, Wave + 1);
            else while (!IsOver()) game.Step();
            foreach (var foe in foes) foe.Object.Destroy();

            bool IsOver()
            {
                State.SaveHP(100);
                // Keeps all five on their feet though he strikes them, or the crowd would thin out
                // and the share would mean less.
                foreach (var foe in foes) foe.Health = foe.StartHealth;
                passed += Playthrough.Frame;
                if (passed < UntilTheyAreThere) return false;
                // Counts frames, not foes: several in the way at once still make one hidden frame.
                seen++;
                if (Array.Exists(foes, foe => IsBefore(foe.Position - Hero.Position))) hidden++;
                return passed > Wave;
            }
        }
        Assert.InRange(100f * hidden / seen, 0, 8);

        // Unlike Hides this looks one way only: a foe behind the hero has a negative depth here
        // and does not count, nor does one closer than 0.3 or farther than 1.9.
        bool IsBefore(Vector3 way) => MathF.Abs(Vector3.Dot(way, across)) < 0.6f && Vector3.Dot(way, near) is > 0.3f and < 1.9f;
    }

    [Theory, InlineData(1.2f), InlineData(2)]
    public void A_hero_who_is_thrown_down_flies_into_no_bystander(float away)
    {
        var picket = Npc.Person(TypeCharacter.RebelNewHope, Hero.Position + Vector3.UnitZ * away);
        game.Step();
        Hero.ApplyForce(Vector3.UnitZ, 250);
        // Starts at the full distance and can only shrink, so the lower bound of 0.3 is the one
        // that tests something.
        float nearest = away;
        for (float passed = 0; passed < 2; passed += Playthrough.Frame)
        {
            game.Step();
            foreach (var bone in (Bone[])[Bone.Hips, Bone.Head])
                nearest = MathF.Min(nearest, ((Hero.Object.Need<Creature>().Joint(bone) - picket.Position) with { Y = 0 }).Length());
        }
        Assert.InRange(nearest, 0.3f, away);
    }

    [Theory, InlineData(3), InlineData(8)]
    public void Those_who_fight_a_companion_stand_round_him_and_strike_in_turn(float away)
    {
        const float Apart = 0.5f;
        var companion = Catalogue.Template(Followers.Key(TypeCharacter.Rick))!.Copy(Hero.Position + Vector3.UnitZ * away).Need<FollowerCharacterController>();
        // He stands still, so that the ring around him is judged and not a chase.
        companion.Object.Need<FollowerMovementController>().Enabled = false;
        game.Step();
        companion.EnableAsTarget();
        var foes = Enumerable.Range(0, 5).Select(i => Enemy(away + 5 + i % 2, Breed.Runner, i * 0.8f - 2)).ToArray();
        foreach (var foe in foes) foe.movementController!.HasTakenDamage = true;
        int seen = 0, bunched = 0, together = 0;
        for (float passed = 0; passed < 15; passed += Playthrough.Frame)
        {
            State.SaveHP(100);
            companion.Health = companion.StartHealth;
            game.Step();
            // Counted from the first frame, ahead of the skip below, while the spacing is judged
            // only after 4 seconds. Up to 10 frames with two or more blows raised against him are
            // let pass.
            if (foes.Count(foe => foe.movementController is { IsRaised: true } legs && legs.characterToHunt == companion) > 1) together++;
            if (passed < 4) continue;
            seen += foes.Length;
            bunched += foes.Count(one => Array.Exists(foes, other => other != one && Vector3.Distance(one.Position, other.Position) < 2 * one.navAgent.Radius + Apart));
        }
        Assert.InRange(100f * bunched / seen, 0, 10);
        Assert.InRange(together, 0, 10);
    }

    [Fact]
    public void Enemies_go_past_a_companion_who_draws_none_and_are_after_the_hero()
    {
        var companion = Catalogue.Template(Followers.Postman)!.Copy(Hero.Position + Vector3.UnitZ * 2).Need<FollowerCharacterController>();
        companion.DrawsEnemies = false;
        game.Step();
        companion.StartFollowMainCharacter();
        var foe = Enemy(10, Breed.Runner);
        foe.movementController!.HasTakenDamage = true;
        // Asked only once it attacks, when its choice between the companion and the hero has been
        // made.
        game.Until(() => foe.movementController.State == BaseMovementController.CharacterState.Attacking, 8);
        Assert.Equal(Hero, foe.movementController.characterToHunt);
    }

    [Fact]
    public void The_hero_strikes_enemies_off_his_companion_and_then_they_are_after_him()
    {
        var companion = Catalogue.Template(Followers.Key(TypeCharacter.Rick))!.Copy(Hero.Position + Vector3.UnitZ * 3).Need<FollowerCharacterController>();
        companion.Object.Need<FollowerMovementController>().Enabled = false;
        game.Step();
        companion.EnableAsTarget();
        var foe = Enemy(6, Breed.Runner);
        foe.movementController!.HasTakenDamage = true;
        game.Until(() => foe.movementController.State == BaseMovementController.CharacterState.Attacking, 5);
        var beside = Euler.Direction(companion.Position, foe.Position);
        // Swapping x and z with one sign changed turns the direction by a right angle: for (0, 0,
        // 1) he stands 1.6 along x, beside the foe and not between it and the companion.
        game.PutHero(foe.Position + new Vector3(beside.Z, 0, -beside.X) * 1.6f);
        game.Wait(1);
        // Standing near must not be enough to draw it off, or the blows below would prove nothing.
        Assert.Equal(companion, foe.movementController.characterToHunt);
        // Ends as soon as it turns to him; three blows of 1 are the most it may take.
        for (int blow = 0; blow < 3 && foe.movementController.characterToHunt != Hero; blow++)
        {
            foe.TakeDamage(1, DamageType.Hit, isPlayerHit: true);
            game.Wait(0.5f);
        }
        Assert.Equal(Hero, foe.movementController.characterToHunt);
    }

    [Fact]
    public void Whoever_sets_out_from_one_spot_has_parted_before_he_is_there()
    {
        const float Apart = 0.5f;
        // Only 0.2 apart at the start, so the distance demanded below has to arise on the way.
        var foes = Enumerable.Range(0, 3).Select(i => Enemy(13, aside: i * 0.2f)).ToArray();
        foreach (var foe in foes) foe.movementController!.HasTakenDamage = true;
        game.Until(() => Array.Exists(foes, foe => Vector3.Distance(foe.Position, Hero.Position) < 6), 10);
        // The remainder closes the circle, so 0 with 1, 1 with 2 and 2 with 0 cover all three
        // pairs. The 9 is only a loose upper bound.
        for (int i = 0; i < foes.Length; i++)
            Assert.InRange(Vector3.Distance(foes[i].Position, foes[(i + 1) % 3].Position), 2 * foes[i].navAgent.Radius + Apart, 9);
    }

    [Fact]
    public void Those_who_come_later_seldom_stand_on_the_dead()
    {
        Playthrough.Wear(ItemName.Weapons_Machete);
        // Their distances run from 5 to 8, so the later ones arrive when some may already have
        // fallen.
        var foes = Enumerable.Range(0, 8).Select(i => Enemy(5 + i % 4, aside: i - 4)).ToArray();
        foreach (var foe in foes) foe.movementController!.HasTakenDamage = true;
        int stood = 0, onTheDead = 0;
        game.Hold(GameKeys.Attack, () =>
        {
            State.SaveHP(100);
            foreach (var foe in foes)
            {
                // Only living foes that stand as obstacles are judged; one who merely walks across
                // a body is left out.
                if (foe is not { IsDead: false, navObstacle.Enabled: true }) continue;
                stood++;
                // Measured on the ground to the nearest part of the fallen body, since it may lie
                // stretched out far from its own position.
                if (Array.Exists(foes, other => other.IsDead && ((other.ragdollDie!.NearestTo(foe.Position) - foe.Position) with { Y = 0 }).Length() < foe.navAgent.Radius)) onTheDead++;
            }
            return Array.TrueForAll(foes, static foe => foe.IsDead);
        }, 60);
        Assert.InRange(100f * onTheDead / stood, 0, 4);
    }

    /// <summary>The hero runs from them, stands now and then, and is never hurt for long.</summary>
    /// <returns>The seconds that have passed, after each frame.</returns>
    private IEnumerable<float> RunsInCircles()
    {
        for (float passed = 0; passed < 24; passed += Playthrough.Frame)
        {
            State.SaveHP(100);
            var (sin, cos) = MathF.SinCos(passed * 0.8f);
            // Runs for 4 seconds and stands for 2: at 9 the remainder is 3 and he runs, at 11 it
            // is 5 and he stands. The heading goes round once in about 7.9 seconds.
            if (passed % 6 < 4) game.Steer(Hero.Position + new Vector3(cos, 0, sin) * 3);
            else game.Halt();
            game.Step();
            // The game moves on only when the caller asks for the next value, so its checks see
            // each frame before the next one begins.
            yield return passed;
        }
        game.Halt();
    }

    [Fact]
    public void Whoever_turns_up_beside_him_waits_for_the_blow_that_is_raised()
    {
        var first = Enemy(1.3f);
        first.movementController!.HasTakenDamage = true;
        game.Until(() => first.animator.StateTag == "WindUp", 3);
        // Appears at the same distance on the other side of the hero while the first blow is
        // already raised.
        var second = Catalogue.Template(Bestiary.Key(Breed.Walker, Tier.T1))!.Copy(Hero.Position - new Vector3(0, 0, 1.3f), default).Need<EnemyCharacterController>();
        second.movementController!.isHunting = true;
        bool hasBegun = false;
        while (first.animator.StateTag == "WindUp")
        {
            game.Step();
            Assert.NotEqual("WindUp", second.animator.StateTag);
            // Remembers a single frame of it: waiting has to mean that it stood ready, not that it
            // was still idle.
            hasBegun |= second.animator.StateTag == "Poised";
        }
        Assert.True(hasBegun);
        // The wait must end as well: once the first blow is over, the second foe gets its turn
        // within 3.
        game.Until(() => second.animator.StateTag == "WindUp", 3);
    }

    /// <summary>Whoever stands is an obstacle.</summary>
    private static CrowdMember Body(EnemyCharacterController foe) => foe.navObstacle is { Enabled: true } standing ? standing : foe.navAgent;
}
