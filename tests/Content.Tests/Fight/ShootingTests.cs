/*
 * Puts guns into the hero's hands and checks loading, range, obstacles, light and the words that
 * go with a shot. A test equips the weapon first, sets up whatever target or obstacle it needs,
 * then presses or holds the attack key. Results are read from Blows for hits, from Hero.OnShot for
 * the shot itself and from FloatingTextController for the words. IsReady tells the loading tests
 * when a shot has gone off and when the next can follow.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Tests.Fight;

public sealed class ShootingTests : InTheRing
{
    /// <summary>
    /// Turns false when a shot starts the recovery and true again when the recovery ends, so
    /// waiting for each in turn times the loading.
    /// </summary>
    private static bool IsReady => !Hero.animator.GetBool(Recovery.Flag);

    [Fact]
    public void After_a_shot_he_uses_things_and_draws_his_other_weapon_at_once()
    {
        Wear(Weapons_HuntingRifle);
        InventoryManager.SetCurrentSkillbarItem(Give(Weapons_Hatchet));
        Catalogue.Template(Gatherables.Stones)!.Copy(Hero.Position + Vector3.UnitX * 0.8f);
        game.Wait(0.5f);
        Shoot();
        // Shoot has just made sure that the gun is still recovering, so picking up within 0.2 s
        // shows that the recovery does not hold him back.
        game.Press(GameKeys.Interact);
        game.Until(() => Hero.IsPickingUp, 0.2f);
        UntilIdle(1);

        // The second shot needs a loaded rifle, or Shoot would find the recovery of the first one.
        game.Until(() => IsReady, 2);
        Shoot();
        game.Press(GameKeys.Pocket);
        game.Step();
        Assert.Equal(Weapons_Hatchet, InHand);
        Assert.True(IsReady);
        game.Press(GameKeys.Pocket);
        game.Step();
        Assert.Equal(Weapons_HuntingRifle, InHand);
        // Putting the rifle away does not cut its loading short: drawn again, it is still
        // recovering.
        Assert.False(IsReady);

        void Shoot()
        {
            game.Press(GameKeys.Attack);
            UntilIdle(0.35f);
            Assert.False(IsReady);
        }
    }

    [Fact]
    public void The_fire_of_a_shot_is_at_the_end_of_the_barrel_in_the_next_picture_however_late_that_comes()
    {
        Wear(Weapons_HuntingRifle);
        game.Wait(0.5f);
        game.Press(GameKeys.Attack);
        game.Until(static () => !IsReady, 1);
        // The burst is placed a while after the shot, when the gun may have moved. It still has to
        // lie within 0.02 of where the muzzle is by then.
        game.Wait(0.1f);
        var air = World.System<ParticleQueue>();
        air.Taken();
        air.Fill();
        Assert.NotEmpty(air.Bursts);
        var fire = Hero.Object.GetInChildren<MuzzleFire>()!;
        fire.Object.GetInParent<BoneAttachment>()!.Settle();
        Assert.InRange(Vector3.Distance(fire.Position, air.Bursts[0].Place), 0, 0.02f);
    }

    [Fact]
    public void A_gun_is_slower_to_load_on_the_run()
    {
        Wear(Weapons_HomemadeCrossbow);
        game.Wait(0.3f);
        // If loading takes 1.5 s standing, it must take between 2.4 and 3.15 s on the run.
        Assert.InRange(SecondsToLoad(Key.S) / SecondsToLoad(null), 1.6f, 2.1f);

        double SecondsToLoad(Key? way)
        {
            game.Press(GameKeys.Attack);
            // S is held for the shot in both cases, so both start alike. With null it is let go as
            // soon as loading begins, and only the loading differs.
            Controls.Press(Key.S);
            game.Until(() => !IsReady, 1);
            double left = GameTime.Now;
            if (way == null) Controls.Release(Key.S);
            game.Until(() => IsReady, 4);
            Controls.Release(Key.S);
            return GameTime.Now - left;
        }
    }

    [Theory]
    [InlineData(3, 1)]
    [InlineData(5.25f, 0.575f)]
    [InlineData(6.9f, 0.1743f)]
    public void Buckshot_weakens_beyond_its_range_and_gains_nothing_from_perks(float gap, float share)
    {
        // The perk is raised so that a bonus from it would show in the damage. The blow has to
        // equal the weapon's stat times the share, cut to a whole number.
        Set(Stats.meleePerk_DamageIncrease, 50);
        var gun = Wear(Weapons_PoliceShotgun);
        // The gap is less than the distance between the two positions: a gap of 3 puts the dummy
        // at 3.58.
        Dummy(gap + 0.58f);
        game.Hold(GameKeys.Attack, () => Blows.Count == 1);
        Assert.Equal((int)(WeaponModificationSettings.GetWeaponDamageStat(gun) * share), Blows[0]);
    }

    [Theory]
    [InlineData(2.9f, "")]
    [InlineData(5.25f, "Far: 60% damage")]
    [InlineData(9, "Too far")]
    [InlineData(18, null)]
    public void The_corners_round_an_enemy_say_before_the_shot_what_reaches_him(float gap, string? words)
    {
        Wear(Weapons_PoliceShotgun);
        var foe = Dummy(gap + 0.58f);
        game.Wait(0.5f);
        var corners = World.Find<TargetBrackets>();
        // An empty text and null are different cases. At 2.9 the enemy is marked without words, at
        // 18 nothing is marked, and having no TargetBrackets at all counts as the latter.
        Assert.Equal(words == null ? null : foe.Object, corners?.Thing);
        Assert.Equal(words ?? "", corners?.Words ?? "");
    }

    [Fact]
    public void A_shot_at_whoever_is_too_far_off_costs_nothing_and_the_next_goes_off_once_that_one_has_come()
    {
        Wear(Weapons_HuntingRifle);
        var walker = Enemy(9.5f);
        int shots = 0;
        Hero.OnShot += _ => shots++;
        game.Press(GameKeys.Attack);
        // OnShot is raised for the refused shot too, so it can be waited for; that nothing was
        // spent shows in the words and in IsReady further down.
        game.Until(() => shots == 1, 2);
        var word = Assert.Single(FloatingTextController.Instance!.Shown, text => text.Owner == Hero.Object);
        Assert.Equal("Too far, nothing spent", word.damageText.Text);
        UntilIdle(0.35f);
        game.Wait(0.35f);
        // A refused shot starts no recovery, and the walker has not been roused by it either.
        Assert.True(IsReady);
        Assert.False(walker.movementController!.isHunting);

        walker.movementController!.HasTakenDamage = true;
        // The key stays down while the walker comes nearer, so the shot goes off without a new
        // press once he is in range.
        game.Hold(GameKeys.Attack, () => Blows.Count > 0, 4);
    }

    /// <summary>
    /// The second case is near enough at 3, and only his tag puts him out of reach, so the reason
    /// given must differ.
    /// </summary>
    [Theory, InlineData(9.5f, BaseCharacterController.HostileTag, "Too far, nothing spent"), InlineData(3, FromBelowAttack.Below, "Under the ground")]
    public void A_shot_that_can_reach_nobody_still_goes_towards_whoever_comes_and_says_why(float away, string tag, string why)
    {
        Wear(Weapons_HuntingRifle);
        var comer = Dummy(away);
        comer.movementController!.isHunting = true;
        comer.Object.Tag = tag;
        // He starts with his back to the comer. The aim is taken at the moment of the shot, where
        // 1 means facing along Z towards him and -1 would mean that he never turned.
        Hero.Object.Yaw = 180;
        game.Step();
        float aim = float.NaN;
        Hero.OnShot += _ => aim = Vector3.Dot(Hero.Object.Forward, Vector3.UnitZ);
        game.Hold(GameKeys.Attack, () => !float.IsNaN(aim));
        Assert.InRange(aim, 0.99f, 1.01f);
        Assert.Equal(why, Assert.Single(FloatingTextController.Instance!.Shown).damageText.Text);
    }

    [Fact]
    public void Whoever_is_in_the_picture_and_too_far_for_a_shot_is_said_to_be_so_though_he_is_calm_and_behind_a_fence()
    {
        Wear(Weapons_HuntingRifle);
        Dummy(9.5f).movementController!.isHunting = false;
        // The fence stands from the ground up to 1.8, between the hero and the dummy. The distance
        // must be named all the same, not the blocked line.
        new SceneObject("Fence") { Position = Hero.Position + new Vector3(0, 0.9f, 5) }.Add<Collider>(static fence => fence.Size = new(4, 1.8f, 0.3f));
        game.Step();
        bool hasShot = false;
        Hero.OnShot += _ => hasShot = true;
        game.Hold(GameKeys.Attack, () => hasShot);
        Assert.Equal("Too far, nothing spent", Assert.Single(FloatingTextController.Instance!.Shown).damageText.Text);
    }

    [Fact]
    public void He_shoots_through_a_watchtowers_legs_from_where_he_stands()
    {
        Wear(Weapons_Pistol);
        Dummy(5);
        // The tower stands halfway to the dummy. The hero may move no more than 0.05 before the
        // blow lands, so he must not walk round it.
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
        // Takes the solid collider with the greatest Z among those beyond X 15. The hero is put 6
        // short of it, so a dummy 7 ahead of him is behind it.
        var wall = World.FindAll<Collider>().Where(collider => !collider.IsVolume && collider.Position.X > 15)
            .MaxBy(collider => collider.Position.Z)!;
        game.PutHero(wall.Position with { Y = 0 } + new Vector3(0.3f, 0, -6));
        var dummy = Dummy(7);
        Hero.targetSearchRange = 30;
        game.Step();
        game.Hold(GameKeys.Attack, () => Blows.Count == 1);
        // This is checked right after the hit: wherever the hero has gone by then, the line
        // between the two at a height of 1.5 must be free.
        Assert.True(PhysicsQuery.IsClear(Hero.Position + Vector3.UnitY * 1.5f, dummy.Position + Vector3.UnitY * 1.5f));
    }

    [Fact]
    public void A_shot_that_meets_a_wall_says_so()
    {
        Wear(Weapons_HuntingRifle);
        Dummy(5);
        bool hasShot = false;
        Hero.OnShot += _ => hasShot = true;
        game.Hold(GameKeys.Attack, static () => Hero.IsAttacking);
        // The wall goes up only once the attack has begun. Had it stood there before, he could
        // have looked for another place to shoot from and never met it.
        new SceneObject("Wall") { Position = Hero.Position + new Vector3(0, 1.5f, 2.5f) }.Add<Collider>(static wall => wall.Size = new(4, 3, 0.3f));
        game.Until(() => hasShot, 3);
        Assert.Empty(Blows);
        Assert.Equal("No clear shot", Assert.Single(FloatingTextController.Instance!.Shown).damageText.Text);
    }

    /// <summary>
    /// The bounds are how far ahead of the hero the light reaches. With a wall at 2.5 it has to end
    /// near the wall, between 2 and 3.
    /// </summary>
    [Theory, InlineData(false, 6, 10), InlineData(true, 2, 3)]
    public void A_shot_lights_nothing_behind_a_wall(bool isWalled, float least, float most)
    {
        const float Away = 2.5f;
        Wear(Weapons_HuntingRifle);
        Dummy(5);
        float lit = 0;
        game.Hold(GameKeys.Attack, static () => Hero.IsAttacking);
        if (isWalled) new SceneObject("Wall") { Position = Hero.Position + new Vector3(0, 1.5f, Away) }.Add<Collider>(static wall => wall.Size = new(4, 3, 0.3f));
        // The light is polled each frame, and the first value above zero is kept for the
        // assertion.
        game.Until(() => (lit = FarthestLit()) > 0, 3);
        Assert.InRange(lit, least, most);

        // Only lit lamps on the weapon in hand count. One that is 1 ahead of the hero with a reach
        // of 7 gives 8; without any, the nullable maximum is null and becomes 0.
        static float FarthestLit() => World.FindAll<PointLight>().Where(static light => light.Intensity > 0 && light.Object.IsWithin(Hero.currentWeaponGO!))
            .Max(static light => (float?)(light.Position.Z - Hero.Position.Z + light.Reach)) ?? 0;
    }

    [Fact]
    public void Whoever_hunts_him_from_behind_what_he_would_have_to_walk_round_can_be_shot_there()
    {
        Wear(Weapons_Pistol);
        var shooter = Dummy(5);
        // Without any area to walk on the agent finds no path to the hero, which the test confirms
        // before it goes on.
        shooter.navAgent.Areas = 0;
        shooter.movementController!.isHunting = false;
        game.Wait(0.5f);
        Assert.False(shooter.isPathToPlayerAvailable);
        Assert.Null(Hero.enemyTarget);
        // Hunting is the only thing changed here, and it alone makes him a target for the pistol.
        // With the machete he is none again, though he still hunts.
        shooter.movementController.isHunting = true;
        game.Hold(GameKeys.Attack, () => Blows.Count == 1, 3);
        Wear(Weapons_Machete);
        game.Wait(0.5f);
        Assert.Null(Hero.enemyTarget);
    }
}
