namespace Tavrel.Content.Tests.Enemies;

/// <summary>What scenes can give an enemy, though no breed has it.</summary>
public sealed class StrangerTests : OnTheLawn
{
    [Theory]
    [InlineData(1.2f, 90), InlineData(1.9f, 100)]
    public void A_boss_has_no_lunge(float away, int health)
    {
        var boss = Stranger<EnemyMovementController, BossCharacterController>(1.2f);
        game.Until(() => boss.animator.StateTag == "WindUp");
        Hero.navAgent.Warp(boss.Position - Vector3.UnitZ * away);
        game.Until(() => boss.animator.StateName == "Strike1");
        game.Wait(0.3f);
        Assert.Equal(health, HeroHealth);
    }

    [Fact]
    public void A_gunman_fires_one_of_his_guns_and_heals_only_as_he_falls_below_three_tenths()
    {
        var gunman = Stranger<EnemyMovementControllerShooting, EnemyCharacterControllerShooting>(5, Breed.Spitter);
        gunman.Object.Add<Spittle>();
        var guns = gunman.WeaponVariants = [Gun(ItemName.Weapons_MP5Machine), Gun(ItemName.Weapons_LightMachineGun)];
        game.Until(() => HeroHealth < 100);
        var noise = Assert.Single(guns, gun => gun.IsActive).Need<SoundSource>();
        Assert.True(noise.Loop);

        gunman.HealChanse = 100;
        gunman.HealPercentage = 0.02f;
        Assert.Equal([35, 27, 22, 0], ((int[])[65, 10, 5, 22]).Select(damage => (Strike(gunman, damage), gunman.Health).Health));
        Assert.False(noise.Loop);

        SceneObject Gun(ItemName name)
        {
            var gun = Catalogue.Make(Armoury.Key(name), gunman.Object)!;
            gun.SetActive(false);
            return gun;
        }
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_gunman_who_has_healed_is_seen_over_his_bandage_once_until_he_is_struck(bool isStruck)
    {
        var gunman = Stranger<EnemyMovementControllerShooting, EnemyCharacterControllerShooting>(5, Breed.Spitter);
        gunman.Object.Add<Spittle>();
        gunman.HealChanse = 100;
        gunman.HealPercentage = 0.02f;
        game.Until(() => gunman.movementController!.isHunting);
        Strike(gunman, 75);
        game.Until(() => gunman.animator.StateName == "Dress", 8);
        if (isStruck) Strike(gunman, 1);
        game.Until(() => gunman.animator.StateName != "Dress", isStruck ? 0.5f : 4);
        Assert.Equal(isStruck ? 26 : 27, gunman.Health);
        for (float waited = 0; waited < 4; waited += 0.2f)
        {
            game.Wait(0.2f);
            Assert.NotEqual("Dress", gunman.animator.StateName);
        }
    }

    [Fact]
    public void A_body_sinks_with_all_its_limbs()
    {
        var enemy = Stranger<EnemyMovementController, EnemyCharacterController>(10);
        enemy.Object.Add<FallingObject>();
        game.Step();
        Strike(enemy, 100);
        game.Wait(30);
        Assert.InRange(enemy.Object.Need<Creature>().Joint(Bone.Head).Y, -1.2f, -0.5f);
        game.Until(() => enemy == null, 9);
    }

    [Fact]
    public void A_scene_can_fade_a_living_body_or_dissolve_it()
    {
        var faint = Put(Breed.Walker, 0, 12).Object.Need<Creature>();
        var gone = Put(Breed.Walker, 3, 12);
        faint.Object.Add<EffectDying>(effect => { effect.meshArray = [faint]; effect._alpha = 0.25f; });
        new SceneObject("Cue").Add<DissolveTimelineMobs>(cue => cue.dissolveTimeline = gone.dissolveEnemyHelper);
        game.Until(() => gone == null, 5);
        Assert.Equal(0.75f, faint.Fade);
        Assert.DoesNotContain(LocationSettings.Instance!.EnemyBaseControllers, enemy => enemy == null);
    }

    /// <summary>An enemy at that distance north of the hero, with 100 health and blows of 10.</summary>
    private static T Stranger<TLegs, T>(float away, Breed breed = Breed.Walker)
        where TLegs : EnemyMovementController, new() where T : EnemyCharacterController, new()
    {
        var species = new Species(breed, Tier.T1, default);
        var root = new SceneObject("Stranger") { Tag = BaseCharacterController.HostileTag, Position = new(0, 0, away), Yaw = 180 };
        root.SetActive(false);
        root.Add<Creature>(body => body.Model = species.Model);
        root.Add<Animator>(animator => animator.Controller = species.Machine);
        root.Add<NavAgent>();
        root.Add<RagdollDie>();
        root.Add<TLegs>(legs => { legs.MovingSpeed = 2; legs.CloseAttackRange = species["reach"]; legs.Lunge = 1; });
        root.Add<T>(enemy => enemy.HitDamage = 10);
        root.SetActive(true);
        return root.Need<T>();
    }
}
