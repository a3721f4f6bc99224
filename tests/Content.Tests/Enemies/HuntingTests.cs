namespace Tavrel.Content.Tests.Enemies;

public sealed class HuntingTests : OnTheLawn
{
    [Fact]
    public void Nobody_is_drawn_more_than_twenty_metres_from_the_hero_or_from_what_a_film_shows()
    {
        var walker = Put(Breed.Walker, 0, 24);
        var body = walker.Object.Need<Creature>();
        Assert.False(IsDrawn(hero: 3.7f));
        Assert.True(IsDrawn(hero: 4.3f));
        Assert.False(IsDrawn(hero: -5));
        CameraController.Instance!.CutTo(walker.Position, 1);
        game.Step();
        Assert.True(body.Enabled);

        bool IsDrawn(float hero)
        {
            game.PutHero(new(0, 0, hero));
            game.Step();
            return body.Enabled;
        }
    }

    [Theory]
    [InlineData(6, 0, false, true), InlineData(7, 180, false, false)] // by range, wherever he looks
    [InlineData(3, 180 - 40, true, true), InlineData(3, 180 - 50, true, false), InlineData(1.2f, 0, true, false)] // a sneaking hero has to be in view
    public void A_walker_notices_the_hero(float away, float yaw, bool sneaks, bool notices)
    {
        if (sneaks) Hero.Sneak();
        var walker = Put(Breed.Walker, 0, away, yaw);
        game.Wait(1);
        Assert.Equal(notices, walker.movementController!.isHunting);
        Assert.Equal(notices ? 1 : 0, Hero.HuntingEnemiesCount);
        Assert.Equal(notices, walker.Object.Child("Alarm")!.IsActive || walker.Object.Child("Raised")!.IsActive); // one takes the place of the other
        Assert.Equal(sneaks && !notices, walker.Object.Child("Sight")!.IsActive);
    }

    [Theory, InlineData(Breed.Crocodile, 1.5f), InlineData(Breed.Crocodile, 3), InlineData(Breed.Walker, 4)]
    public void Whoever_creeps_into_the_shown_ground_is_noticed_as_his_body_touches_it(Breed breed, float away)
    {
        const float Body = 0.35f;
        Hero.Sneak();
        var foe = Put(breed, 0, 8, 90);
        foe.movementController!.ReturnToSpawnPosition = false;
        float angle = 90, gap = 9;
        while (!foe.movementController.isHunting && angle > 0)
        {
            game.PutHero(foe.Position + Vector3.Transform(new(0, 0, away), Euler.Of(90 - angle)));
            game.Step();
            if (foe.Object.Child("Sight") is { IsActive: true } shown) gap = FromItsSide(shown);
            angle -= 1;
        }
        Assert.InRange(gap, Body - 0.12f, Body + 0.12f);

        // The side of a right angle that lies towards him.
        static float FromItsSide(SceneObject shown)
        {
            var way = Hero.Position - shown.Position;
            return (MathF.Abs(Vector3.Dot(way, shown.Right)) - Vector3.Dot(way, shown.Forward)) * MathF.Sqrt(0.5f);
        }
    }

    [Fact]
    public void Whoever_works_beside_one_who_has_noticed_the_hero_comes_too()
    {
        var near = Put(Breed.Walker, 0, 6);
        EnemyCharacterController[] far = [Put(Breed.Walker, 2, 9), Put(Breed.Walker, -2, 9)];
        Colleague.Join(far[0].Object, near.Object, far[1].Object);
        game.Until(() => near.movementController!.isHunting, 1);
        game.Until(() => Array.TrueForAll(far, static one => one.movementController!.isHunting), 0.2f);
    }

    [Fact]
    public void Whoever_stays_behind_a_back_is_seen_once_it_turns()
    {
        Hero.Sneak();
        var walker = Put(Breed.Walker, 0, 3);
        game.Until(() => walker.Object.Child("Next sight")!.IsActive, 8);
        game.Wait(1.2f); // time for a step out of it
        Assert.False(walker.movementController!.isHunting);
        game.Until(() => walker.movementController.isHunting, 2);
    }

    [Fact]
    public void Whoever_looks_behind_him_goes_on_with_his_work()
    {
        game.PutHero(new(0, 0, -12));
        var walker = Put(Breed.Walker, 0, 10);
        game.Wait(60);
        game.Until(() => walker.Object.Forward.Z < 0, 12);
        game.Until(() => walker.Object.Forward.Z > 0.9999f, 6);
    }

    [Theory, InlineData(5, true), InlineData(10, false)]
    public void Whoever_works_beside_a_colleague_who_falls_looks_there_for_a_while(float away, bool looks)
    {
        game.PutHero(new(0, 0, -12));
        var fallen = Put(Breed.Walker, 0, 10);
        var other = Put(Breed.Walker, away, 10, yaw: 90);
        game.Wait(0.5f);
        Strike(fallen, 10_000);
        game.Wait(4);
        Assert.Equal(looks, Vector3.Dot(other.Object.Forward, -Vector3.UnitX) > 0.8f);
        game.Until(() => Vector3.Dot(other.Object.Forward, Vector3.UnitX) > 0.8f, 6); // and turns back
        Assert.False(other.movementController!.isHunting);
        Assert.InRange(Vector3.Distance(other.Position, other.StartPosition), 0, 0.5f);
    }

    [Fact]
    public void Of_several_who_turn_only_the_nearest_shows_what_it_will_see()
    {
        Hero.Sneak();
        EnemyCharacterController near = Put(Breed.Walker, -1, 5, yaw: 0), far = Put(Breed.Walker, 1, 6, yaw: 0);
        game.Wait(0.5f);
        LooksRound.AtAShot(new(9, 0, 5));
        game.Until(() => near.Object.Child("Next sight")!.IsActive, 1);
        game.Wait(0.1f);
        Assert.True(near.Object.Child("Next sight")!.IsActive);
        Assert.False(far.Object.Child("Next sight")!.IsActive);
        Assert.True(far.Object.Child("Sight")!.IsActive);
    }

    [Theory, InlineData(Tier.T2, false), InlineData(Tier.T3, true), InlineData(Tier.T4, true)]
    public void From_the_third_tier_on_whoever_hears_a_fight_joins_in_after_a_look(Tier tier, bool joins)
    {
        var other = Put(Breed.Walker, 0, 8.8f, tier: tier);
        game.Wait(1);
        LooksRound.AtABlow(new(0, 0, 2.4f));
        game.Wait(1.4f);
        Assert.False(other.movementController!.isHunting);
        game.Wait(0.6f);
        Assert.Equal(joins, other.movementController.isHunting);
    }

    [Fact]
    public void Whoever_has_no_eyes_for_the_hero_has_none_after_a_fight_beside_him_either()
    {
        var other = Put(Breed.Walker, 0, 4, tier: Tier.T4);
        other.movementController!.SearchRange = 0; // as of a hero in disguise
        game.Wait(1);
        LooksRound.AtABlow(new(0, 0, 2.4f));
        game.Wait(3);
        Assert.False(other.movementController.isHunting);
    }

    [Fact]
    public void A_blow_at_somebody_beyond_a_wall_is_answered_with_a_word()
    {
        game.PutHero(new(0, 0, -18.8f));
        var walker = Put(Breed.Walker, 0, -21.2f);
        game.Wait(1);
        Assert.False(walker.movementController!.isHunting);
        game.Press(GameKeys.Attack);
        game.Until(static () => FloatingTextController.Instance!.Shown.Any(), 2);
        Assert.Equal("Too far", Assert.Single(FloatingTextController.Instance!.Shown).damageText.Text);
    }

    [Theory, InlineData(ItemName.Weapons_HomemadeRevolver, true), InlineData(ItemName.Weapons_HomemadeCrossbow, false)]
    public void A_shot_turns_heads_from_afar_and_calls_nobody(ItemName weapon, bool isHeard)
    {
        Wear(weapon);
        var other = Put(Breed.Walker, 4, 12, yaw: 0);
        bool hasShot = false;
        Hero.OnShot += _ => hasShot = true;
        game.Hold(GameKeys.Attack, () => hasShot);
        game.Wait(2);
        Assert.Equal(isHeard, Vector3.Dot(other.Object.Forward, Vector3.UnitZ) < 0);
        Assert.False(other.movementController!.isHunting);
        var sign = other.Object.Child("Wonders")!;
        Assert.Equal(isHeard, sign.IsActive);
        Strike(other, 10_000);
        game.Wait(0.1f);
        Assert.False(sign.IsActive);
    }

    [Fact]
    public void A_fire_by_night_shows_the_hero_to_whoever_looks_his_way()
    {
        var walker = Put(Breed.Walker, 0, 8, yaw: 180);
        Hero.Sneak();
        game.Wait(1);
        Assert.False(walker.movementController!.isHunting);
        new Site().Fire(1.5f, 0, 0);
        game.Until(() => walker.movementController.isHunting, 2);
    }

    [Fact]
    public void A_long_way_round_hides_the_hero_until_he_hurts_somebody()
    {
        game.PutHero(new(0, 0, -19.4f));
        var walker = Put(Breed.Walker, 0, -20.6f);
        game.Wait(1);
        Assert.False(walker.movementController!.isHunting);

        // Within reach, but nobody strikes through a wall, or waits behind it for ever.
        walker.TakeDamage(1, DamageType.Shoot);
        game.Until(() => HeroHealth < 100);
        Assert.True(walker.Position.Z > -20);
    }

    [Fact]
    public void A_remark_that_has_been_noticed_ends_with_the_first_blow()
    {
        var remark = Status.Instance!.PassingTalk!.line;
        remark.WaitsForQuiet = true; // as the hero's own do
        remark.Show("Smoke in the south.", 60);
        game.Wait(2.5f);
        Assert.True(remark.IsActive);
        Put(Breed.Walker, 0, 1.5f);
        game.Until(() => !remark.IsActive, 2);
    }

    [Fact]
    public void A_blow_is_announced_and_misses_who_steps_away()
    {
        var walker = Put(Breed.Walker, 0, 3);
        var threat = walker.Object.Child("Threat")!;
        game.Until(() => threat.IsActive);
        game.Wait(0.8f);
        Assert.Equal(100, HeroHealth);
        game.Wait(0.3f);
        Assert.Equal(100 - walker.HitDamage, HeroHealth);

        game.Until(() => threat.IsActive);
        game.Wait(0.25f); // a player's eye and hand
        game.WalkTo(new(0, 0, -3));
        Assert.Equal(100 - walker.HitDamage, HeroHealth);
    }

    [Fact]
    public void Being_hit_slows_no_blow()
    {
        EnemyCharacterController[] walkers = [Put(Breed.Walker, 0, 1.1f), Put(Breed.Walker, 0, -1.1f)];
        foreach (var walker in walkers) walker.HitDamage = 1;
        for (int i = 0; i < 40; i++)
        {
            game.Wait(0.2f);
            walkers[0].Health = walkers[0].StartHealth;
            walkers[0].TakeDamage(1, DamageType.Shoot);
        }
        Assert.InRange(walkers[0].TotalDealtDamage, Math.Max(3, walkers[1].TotalDealtDamage - 1), 8); // they strike in turn
    }

    [Fact]
    public void The_hunt_goes_on_over_any_distance_and_any_ditch_and_ends_with_the_hero()
    {
        var runner = Put(Breed.Runner, 0, 4);
        game.Until(() => runner.movementController!.isHunting);
        game.PutHero(new(27, 0, 0));
        game.Until(() => runner.movementController!.isJumping);
        game.Until(() => Hero.IsDead, 60);
        game.Until(() => Vector3.Distance(runner.Position, new(0, 0, 4)) < 0.6f);
        Assert.Equal(0, Hero.HuntingEnemiesCount);
    }

    [Fact]
    public void One_with_gear_of_his_own_can_be_stepped_away_from_too_and_is_open_then()
    {
        var bot = Catalogue.Template(Bots.Key(Breed.Wildman))!.Copy(new Vector3(0, 0, 4), setup: made =>
            made.Need<SurvivorCharacterController>().WeaponItems.RemoveRange(1, 2)).Need<SurvivorCharacterController>();
        game.Until(() => bot.animator.StateTag == "WindUp", 5);
        game.WalkTo(new(0, 0, -2.5f));
        game.Until(() => bot.animator.StateTag == "Open", 1);
        Assert.Equal(100, HeroHealth);
    }

    [Fact]
    public void A_pack_closes_in_from_all_sides()
    {
        var pack = Enumerable.Range(0, 5).Select(i => Put(Breed.Walker, 0, 2 + i)).ToList();
        foreach (var walker in pack) walker.HitDamage = 1;
        game.Until(() => pack.TrueForAll(walker => walker.TotalDealtDamage > 0), 20);
        var middle = pack.Aggregate(Vector3.Zero, (sum, walker) => sum + Vector3.Normalize(walker.Position - Hero.Position)) / pack.Count;
        Assert.InRange(middle.Length(), 0, 0.7f); // 1 if they all stood on one side; that towards the player stays free
    }

    [Fact]
    public void The_drowned_spits_from_afar_changes_places_and_runs_once_when_badly_hurt()
    {
        var spitter = Put<EnemyCharacterControllerShooting>(Breed.Spitter, 0, 7);
        spitter.HealChanse = 0;
        game.Until(() => HeroHealth < 100);
        Assert.True(spitter.Position.Z > 5);
        var legs = (EnemyMovementControllerShooting)spitter.movementController!;
        game.Until(() => legs.onRelocation, 5);
        game.Until(() => legs.animator.StateTag == "Strike", 5);
        Strike(spitter, spitter.StartHealth * 3 / 4);
        game.Until(() => spitter.Position.Length() > 12);
        game.Until(() => spitter.Position.Length() < 6);
    }

    [Fact]
    public void Two_who_were_put_on_one_spot_part_and_have_their_posts_there()
    {
        EnemyCharacterController first = Put(Breed.Walker, 0, 15), second = Put(Breed.Walker, 0, 15);
        game.Until(() => Vector3.Distance(first.Position, second.Position) > first.navObstacle!.Radius * 2, 3);
        game.Wait(1);
        var stood = first.Position;
        game.Wait(2);
        Assert.Equal(0, Vector3.Distance(stood, first.Position), 0.02f);
        Assert.Equal(0, Vector3.Distance(stood, first.StartPosition), 0.02f);
    }

    [Fact]
    public void A_goat_lets_a_sneaking_hero_near_runs_from_one_who_stands_up_and_leaves_meat()
    {
        game.Press(GameKeys.Sneak);
        var goat = Put<FaunaCharacterController>(Breed.Goat, 0, 2);
        game.Wait(1);
        Assert.Equal(2, goat.Position.Z, 0.01f);
        game.Press(GameKeys.Sneak);
        game.Until(() => goat.Position.Z > 6, 3);
        Strike(goat, goat.StartHealth);
        Assert.True(goat.LootContainer!.IsActive);
        Assert.Contains(goat.GetLootItems(), item => $"{(ItemName)item.id}".Contains("Meat"));
    }

    [Fact]
    public void Whoever_stands_still_turns_to_whoever_bites_him_from_behind()
    {
        Hero.Object.Yaw = 0;
        var wolf = Put(Breed.Wolf, 0, -4);
        wolf.movementController!.HasTakenDamage = true;
        game.Until(static () => HeroHealth < 100, 8);
        Assert.InRange(Euler.Between(Hero.Object.Yaw, Euler.Yaw(wolf.Position - Hero.Position)), -15, 15);
    }

    [Fact]
    public void When_somebody_with_a_name_falls_time_goes_slowly_for_a_moment_only()
    {
        var boss = Put(Breed.Concierge, 0, 3);
        game.Until(static () => Status.Instance!.EnemyPanel!.IsActive, 3);
        Strike(boss, 9999);
        for (int frame = 0; frame < 15; frame++) game.Step();
        Assert.InRange(GameTime.Delta / GameTime.RealDelta, 0.1f, 0.9f);
        Assert.Equal("The Concierge. Checked out.", Status.Instance!.EnemyPanel!.nameLine.Text);
        game.Wait(4);
        Assert.Equal(GameTime.RealDelta, GameTime.Delta);
        Assert.False(Status.Instance.EnemyPanel.IsActive);
    }

    [Fact]
    public void A_gull_never_comes_to_rest_beside_somebody_to_whom_the_hero_might_creep()
    {
        game.PutHero(new(0, 0, -10));
        var clerk = Put(Breed.Walker, 0, 9);
        for (int i = 0; i < 6; i++)
        {
            var gull = Put<FaunaCharacterController>(Breed.Gull, 0, 2);
            game.Step();
            gull.Object.Need<FaunaMovementController>().RunAway();
            Assert.InRange(Vector3.Distance(gull.navAgent.Destination, clerk.Position), 3.9f, 20);
            gull.Object.Destroy();
        }
    }

    [Fact]
    public void A_goat_flees_to_where_no_other_stands()
    {
        game.PutHero(new(0, 0, -10));
        float[] taken = [7, 8, 9, 10];
        foreach (float far in taken) Put<FaunaCharacterController>(Breed.Goat, 0, far);
        var goat = Put<FaunaCharacterController>(Breed.Goat, 0, 2);
        game.PutHero(default);
        game.Until(() => goat.navAgent.HasPath, 2);
        Assert.All(taken, far => Assert.True(MathF.Abs(goat.navAgent.Destination.Z - far) > 1.5f, $"{goat.navAgent.Destination} {far}"));
    }
}
