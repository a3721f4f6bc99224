/*
 * Checks the traps, the spore plant, the breakable device and the ambusher of the drift, on the
 * hero and on enemies alike. The tests rely on the fixed layout of that place: hazards are found
 * by type or by their coordinates, and the hero is moved in and out of their reach. WalkerAt puts
 * a motionless enemy into a trap, and since it also sends the hero away, a test that needs him
 * near has to place him afterwards.
 */
namespace Tavrel.Content.Tests.Dangers;

public sealed class HazardTests : InTheDrift
{
    [Fact]
    public void Every_hazard_hurts_who_stands_in_it_and_stops_when_he_leaves()
    {
        Enter();
        (string Name, float X, float Z)[] hazards =
        [
            ("spikes", 26, 4), ("fire", 22, 4), ("darts", 18, 4), ("laser", 14, 4), ("saw", 10, 2.5f), ("steam", 1, 4.2f), ("jaws", 26, -4),
            ("current", 18, -4), ("gas", 12, -4), ("pulsing gas", 6, -4),
        ];
        foreach (var (name, x, z) in hazards)
        {
            // Each hazard lies to one side of the middle line, so the same x with z at 0 is out of
            // its reach.
            game.PutHero(new(x, 0, z));
            game.Until(() => HeroHealth < 100, 12, $"hurt by {name}");
            // A strong hazard may have killed him, and he must be back on his feet before he is
            // moved and healed.
            game.Until(() => !Hero.IsDead);
            game.PutHero(new(x, 0, 0));
            // Healed only after he has left, so any loss during the wait that follows comes from a
            // hazard that didn't stop.
            Heal();
            game.Wait(1.5f);
            Assert.True(HeroHealth == 100, $"{name} goes on hurting");
        }
    }

    [Fact]
    public void A_jet_hurts_only_while_it_burns_and_darts_fly_over_one_who_sneaks_in()
    {
        Enter();
        var jet = World.Find<FireTrapController>()!;
        // Waiting first for the flame and then for its end catches the very start of a pause,
        // which leaves the hero the whole of it.
        game.Until(() => jet.IsWorking);
        game.Until(() => !jet.IsWorking);
        game.PutHero(new(22, 0, 4));
        game.Wait(2);
        Assert.False(jet.FireLight!.IsActive);
        Hero.Sneak();
        game.PutHero(new(18, 0, 4));
        Hero.Sneak();
        game.Wait(5);
        // He is not healed in between, so full health clears the jet and the darts together.
        Assert.Equal(100, HeroHealth);
    }

    [Fact]
    public void Fire_blackens_an_enemy_whatever_colour_his_anger_gives_him()
    {
        Enter();
        var walker = WalkerAt(World.Find<FireTrapController>()!, ahead: 2);
        var body = walker.Object.Need<Creature>();
        game.Until(() => body.Soot > 0.3f, 8);
        // The lower bound is open because a blow may take health below zero. All that counts is
        // that at least one point is gone.
        Assert.InRange(walker.Health, int.MinValue, walker.StartHealth - 1);
    }

    [Fact]
    public void Stakes_hurt_an_enemy_once_an_entry_and_never_the_hero()
    {
        Enter();
        var stakes = World.Find<StakesDamage>()!;
        var walker = WalkerAt(stakes);
        game.Wait(3);
        // He has stood there for 3 seconds and lost the damage of one blow, so staying inside
        // doesn't count as entering again.
        Assert.Equal(walker.StartHealth - stakes.Damage, walker.Health);

        Kill(walker);
        game.PutHero(stakes.Position);
        game.Wait(1);
        Assert.Equal(100, HeroHealth);
    }

    [Fact]
    public void The_use_key_leads_the_hero_round_stakes()
    {
        Enter(static site => site.Container(Containers.SupplyCrate, 22, -6.6f, "beyond"));
        var stakes = World.Find<StakesDamage>()!;
        // The crate added above is the container nearest to the stakes, which tells it from the
        // others in the place.
        var crate = World.FindAll<ContainerObject>().MinBy(box => Vector3.Distance(box.Position, stakes.Position))!;
        game.PutHero(stakes.Position + new Vector3(0, 0, 2));
        game.Until(() => Hero.interactionTarget == crate.Object, 3);
        // The key stays down until the crate is at hand, and the position is checked on the way as
        // well. A path that cuts through the stakes, 1 to either side and 0.35 in depth, fails at
        // once.
        game.Hold(GameKeys.Interact, () =>
        {
            var away = Hero.Position - stakes.Position;
            Assert.False(MathF.Abs(away.X) < 1 && MathF.Abs(away.Z) < 0.35f, $"{away}");
            return crate.IsAtHand;
        });
    }

    [Theory]
    [InlineData(0, 2.4f), InlineData(2.2f, 1), InlineData(1.4f, 1.2f), InlineData(0, 1.1f)]
    public void Whoever_has_fallen_into_stakes_is_searched_from_beside_them(float x, float z)
    {
        Enter();
        var stakes = World.Find<StakesDamage>()!;
        // A touch is noted by a cue on the stakes and not read from health, because stakes never
        // hurt the hero.
        bool hasTouchedThem = false;
        Cues.Put(stakes.Object, cues => cues.OnHeroEnter.Do(() => hasTouchedThem = true));
        var walker = WalkerAt(stakes);
        // The loot is rolled before the death, so that there is something on the body to search.
        walker.RollLoot();
        game.PutHero(stakes.Position + new Vector3(x, 0, z));
        Kill(walker);
        game.Until(() => Hero.interactionTarget?.Get<MonsterLootObject>() != null, 4);
        game.Hold(GameKeys.Interact, () => Hero.IsSearching, 6);
        Assert.False(hasTouchedThem);
    }

    /// <summary>Whoever has come into reach in the middle of a jet goes on, and searches from beside it.</summary>
    [Theory, InlineData(0), InlineData(2)]
    public void A_held_key_searches_a_body_beside_a_jet_without_burning_the_hero(float from)
    {
        Enter();
        var jet = World.Find<FireTrapController>()!;
        var walker = WalkerAt(jet, ahead: 2);
        walker.RollLoot();
        // Measured in the jet's own directions: 2 ahead, where the walker lies, and either in the
        // middle of the flame or 2 to its side.
        game.PutHero(jet.Object.ToWorld(new Vector3(from, 0, 2)));
        Kill(walker);
        // The hero may have been burnt while he waited for the pause, so he is healed only now,
        // and any later loss is owed to the way he is led.
        game.Until(() => !jet.IsWorking, 8);
        Heal();
        game.Until(() => Hero.interactionTarget?.Get<MonsterLootObject>() != null, 4);
        // The search counts as done when the box is shown, or when it is already empty.
        game.Hold(GameKeys.Interact, () => InventoryManager.instance!.box!.Shown != null || walker.boxTrigger!.IsEmpty, 10);
        Assert.Equal(100, HeroHealth);
    }

    [Fact]
    public void Jaws_that_have_snapped_at_an_enemy_are_no_danger_to_the_hero()
    {
        Enter();
        var jaws = World.Find<OneAndTimeTrapDamage>()!;
        var walker = WalkerAt(jaws);
        game.Wait(3);
        Assert.Equal(walker.StartHealth - jaws.EDamage, walker.Health);

        Kill(walker);
        // The jaws have spent their one bite on the walker, so the hero can stand in them unhurt.
        game.PutHero(jaws.Position);
        game.Wait(1);
        Assert.Equal(100, HeroHealth);
    }

    [Fact]
    public void Spikes_go_on_hurting_an_enemy_until_he_is_dead()
    {
        Enter();
        var walker = WalkerAt(World.Find<SpikeTrapController>()!);
        game.Until(() => walker.IsDead, 7);
    }

    /// <summary>It stands in a hole of the ground that can be walked on, and a knife is short.</summary>
    [Theory]
    [InlineData(1.2f), InlineData(1.6f), InlineData(2.1f), InlineData(2.6f), InlineData(4)]
    public void A_knife_reaches_the_plant_from_wherever_he_begins(float away)
    {
        Enter();
        var plant = World.Find<SporePlantController>()!;
        Wear(ItemName.Weapons_Cutter);
        // The direction is normalised so that the distance is exactly the one given. Without that,
        // 4 would become about 5.7.
        game.PutHero(plant.Position + Vector3.Normalize(new(1, 0, 1)) * away);
        game.Step();
        game.Hold(GameKeys.Attack, () => plant.Health < plant.StartHealth, 2);
    }

    [Fact]
    public void While_somebody_hunts_the_hero_the_plant_is_no_target()
    {
        Enter();
        var plant = World.Find<SporePlantController>()!;
        game.PutHero(plant.Position + new Vector3(1.4f, 0, 1.4f));
        // The plant has to be the target first, or the later change to the walker would prove
        // nothing.
        game.Until(() => Hero.enemyTargetCharacterController == plant, 2);
        var walker = Catalogue.Template(Bestiary.Key(Breed.Walker))!.Copy(Hero.Position + new Vector3(5, 0, 0)).Need<EnemyCharacterController>();
        game.Until(() => Hero.HuntingEnemiesCount > 0, 5);
        game.Until(() => Hero.enemyTargetCharacterController == walker, 2);
    }

    /// <summary>Nor one who never saw the hero.</summary>
    [Fact]
    public void A_key_that_goes_down_as_an_enemy_falls_leads_to_no_plant_but_the_next_one_does()
    {
        Enter();
        var plant = World.Find<SporePlantController>()!;
        game.PutHero(plant.Position + new Vector3(3, 0, 3));
        var walker = Catalogue.Template(Bestiary.Key(Breed.Walker))!.Copy(Hero.Position + new Vector3(1.2f, 0, 0)).Need<EnemyCharacterController>();
        game.Until(() => Hero.enemyTargetCharacterController == walker, 2);
        game.Step();
        Kill(walker);
        var stood = Hero.Position;
        game.Wait(0.6f);
        // The key goes down only once the plant is the target, so it isn't for want of one that
        // the hero stays where he is.
        game.Until(() => Hero.enemyTargetCharacterController == plant, 2);
        Controls.Press(Key.Space);
        game.Wait(3);
        Controls.Release(Key.Space);
        Assert.InRange(Vector3.Distance(stood, Hero.Position), 0, 0.5f);
        game.Wait(0.1f);
        // A fresh press of the attack key, with the same target, has to set him moving. Together
        // with the check before, this shows that it was the earlier press that was held back, not
        // the plant that was out of reach.
        game.Hold(GameKeys.Attack, () => Vector3.Distance(stood, Hero.Position) > 1, 2);
    }

    [Fact]
    public void Spores_reach_a_hero_who_steps_back_and_the_plant_dies_once()
    {
        Enter();
        var plant = World.Find<SporePlantController>()!;
        int deaths = 0;
        EventManager.StartListening("EnemyDied", () => deaths++);
        game.PutHero(new(-14.8f, 0, -2.8f));
        game.Until(() => plant.isShooting, 2);
        // The hero leaves as soon as the plant begins to shoot. He must still lose its damage, and
        // exactly once.
        game.PutHero(new(-4, 0, 3));
        game.Wait(6);
        Assert.Equal(100 - plant.sporePlantDamage, HeroHealth);

        game.PutHero(new(-15, 0, 0));
        game.Wait(0.5f);
        game.Hold(GameKeys.Attack, () => plant.isDead);
        // A second death blow on a dead plant, which must not send the message again.
        Kill(plant);
        Assert.Equal(1, deaths);
        Assert.DoesNotContain(plant, LocationSettings.Instance!.EnemyBaseControllers);
    }

    [Fact]
    public void What_is_there_to_be_broken_has_the_attack_key_on_it_until_it_is()
    {
        Enter();
        var device = World.Find<StationaryDeviceCharacterController>()!;
        game.PutHero(new(0, 0, -1.5f));
        var sign = Status.Instance!.StrikeSign!;
        // The sign has to lie on the device before the first blow and vanish once it is broken, so
        // it is checked on both sides of the attack.
        game.Until(() => sign.Thing == device.Object, 1);
        game.Hold(GameKeys.Attack, () => device.isBroken);
        game.Until(() => sign.Thing == null, 2);
    }

    [Fact]
    public void A_device_breaks_once_and_stays_broken()
    {
        Enter();
        var heard = game.Overhear("EnemyDead");
        var device = World.Find<StationaryDeviceCharacterController>()!;
        game.PutHero(new(0, 0, -1.5f));
        game.Hold(GameKeys.Attack, () => device.isBroken);
        // Struck again when already broken, to show that the quest message goes out a single time.
        Kill(device);
        Assert.Equal([$"EnemyDead:Amplifier:{Drift}"], heard);

        game.Restart();
        game.Wait(1);
        // The restart has built a new device, so the old reference says nothing about what was
        // stored.
        device = World.Find<StationaryDeviceCharacterController>()!;
        Assert.True(device.BrokenState!.IsActive);
        Assert.DoesNotContain(device, LocationSettings.Instance!.EnemyBaseControllers);
    }

    [Fact]
    public void An_ambusher_lies_until_the_hero_is_near_and_is_gone_for_good_once_killed()
    {
        Enter();
        var miner = World.Find<EnemyStandUpController>()!.Object.GetInChildren<EnemyCharacterController>()!;
        game.PutHero(new(-6, 0, 0));
        game.Wait(2);
        Assert.False(miner.movementController!.isHunting);
        // The height of the head tells that he is lying down, not merely standing still.
        Assert.InRange(miner.Object.Need<Creature>().Joint(Bone.Head).Y, 0, 0.6f);
        game.PutHero(new(-6, 0, -2));
        game.Until(() => HeroHealth < 100, 6);

        // The body is emptied first, so that no loot is left on it when the game starts again.
        miner.boxTrigger!.items = [];
        Kill(miner);
        game.Restart();
        game.Wait(0.2f);
        Assert.Null(World.Find<EnemyStandUpController>());
    }

    /// <summary>
    /// The ground shows while the hero sneaks, and the two cases end it in different ways: the
    /// ambusher is killed where he lies, or he is woken by a hero who comes 2 closer.
    /// </summary>
    [Theory, InlineData(false), InlineData(true)]
    public void Whoever_walks_low_sees_the_ground_on_which_an_ambusher_gets_up_until_he_does_or_dies(bool isKilled)
    {
        Enter();
        var ambush = World.Find<EnemyStandUpController>()!;
        game.PutHero(new(-6, 0, 0));
        game.Wait(0.2f);
        Assert.False(ambush.ground!.IsActive);
        game.Press(GameKeys.Sneak);
        game.Wait(0.2f);
        Assert.True(ambush.ground.IsActive);
        // The ground takes the place of the usual sign of sight, which must stay off for one who
        // still lies in wait.
        Assert.False(ambush.Object.GetInChildren<EnemySigns>()!.sight!.IsActiveSelf);
        if (isKilled) Kill(ambush.Object.GetInChildren<EnemyCharacterController>()!);
        else
        {
            game.PutHero(new(-6, 0, -2));
            game.Until(() => ambush.used, 2);
        }
        game.Wait(0.1f);
        Assert.False(ambush.ground.IsActive);
    }

    [Fact]
    public void An_ambusher_who_is_shot_gets_up()
    {
        Enter();
        var ambush = World.Find<EnemyStandUpController>()!;
        var miner = ambush.Object.GetInChildren<EnemyCharacterController>()!;
        // From here the hero doesn't wake him by being near, so it is the shot alone that gets him
        // up.
        game.PutHero(new(-6, 0, 0));
        game.Wait(1);
        miner.TakeDamage(5, DamageType.Shoot, isPlayerHit: true);
        game.Until(() => miner.movementController!.Enabled, 6);
    }

    /// <summary>The hero is out of sight of a walker who stays in the trap.</summary>
    private EnemyCharacterController WalkerAt(Component trap, float ahead = 0)
    {
        game.PutHero(new(-8, 0, 4));
        var place = trap.Position + trap.Object.Forward * ahead;
        var walker = Put<EnemyCharacterController>(Bestiary.Key(Breed.Walker), place.X, place.Z);
        // Without speed he can't walk out of the trap, so the damage he takes depends on the trap
        // only.
        walker.movementController!.MovingSpeed = 0;
        return walker;
    }
}
