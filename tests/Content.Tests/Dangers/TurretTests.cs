/*
 * Checks three kinds of gun: one that strikes in a circle, a sentry that needs a clear line, and a
 * defence gun that fires at enemies. They stand at x = -22 on the middle line of the cave, so the
 * hero's x gives his distance directly. Where harm is measured over a time, Heal first wipes out
 * what came before, and full health at the end then proves that nothing struck.
 */
namespace Tavrel.Content.Tests.Dangers;

public sealed class TurretTests : InTheDrift
{
    private const string Gun = "Gun on trial";

    private static readonly Vector2 place = new(-22, 0);

    /// <summary>Nothing else near it does harm.</summary>
    private void Try(Action<Site> add)
    {
        // The cave's spore plant is killed straight after entering, as its harm would mix with the
        // gun's. The cave must contain one, because the search result is used unchecked.
        Enter(add);
        World.Find<SporePlantController>()!.DeadBody();
    }

    [Fact]
    public void A_gun_strikes_once_a_second_within_its_circle_and_not_past_a_wall()
    {
        Try(site =>
        {
            site.Turret(place, 90, Gun, range: 8);
            site.Ground.Barrier(Stock.Crate, new(-24, 0), 90, new(4, 1, 0.6f));
        });
        // From x = -22 this is 8.1 away, just outside the range of 8, where the gun only shows its
        // raised part. At -14.2 below he is 7.8 away and inside.
        game.PutHero(new(-13.9f, 0, 0));
        game.Wait(2);
        Assert.Equal(100, HeroHealth);
        Assert.True(World.Find<TurretController>()!.Object.Child("Raised")!.IsActive, "nothing warns him");

        game.PutHero(new(-14.2f, 0, 0));
        game.Wait(3.5f);
        // Four strikes of 6 leave 76. At one a second they span three seconds, so the first must
        // fall within the first half second of the 3.5.
        Assert.Equal(100 - 4 * 6, HeroHealth);

        // He is 4 away, well within range, but the crates at x = -24 stand between him and the
        // gun.
        game.PutHero(new(-26, 0, 0));
        game.Wait(1.5f);
        Heal();
        game.Wait(3);
        Assert.Equal(100, HeroHealth);
    }

    [Fact]
    public void A_gun_that_was_broken_is_a_wreck_at_the_next_visit()
    {
        Try(site => site.Turret(place, 90, Gun, health: 20));
        game.PutHero(new(-20.6f, 0, 0));
        var sound = World.Find<TurretController>()!;
        game.Until(() => World.FindAll<WoundBar>().Exists(bar => bar.Thing == sound.Object), 2);
        game.Hold(GameKeys.Attack, () => sound.isBroken);
        // One step lets the bar over the broken gun disappear.
        game.Step();
        Assert.DoesNotContain(World.FindAll<WoundBar>(), bar => bar.Thing == sound.Object);
        game.Restart();
        game.Wait(0.5f);
        Heal();
        game.Wait(3);
        Assert.Equal(100, HeroHealth);
        var gun = World.Find<TurretController>()!;
        // After the restart it is a new object, so the broken state must have come from what was
        // saved.
        Assert.True(gun.TurretDeadParticles!.IsActive);
        Assert.DoesNotContain(gun, LocationSettings.Instance!.EnemyBaseControllers);
    }

    [Fact]
    public void A_key_held_for_a_gun_goes_on_to_no_animal_behind_it()
    {
        Try(site => site.Turret(place, 90, Gun, health: 20));
        game.PutHero(new(-20.6f, 0, 0));
        var gun = World.Find<TurretController>()!;
        // One point of health makes the next blow the breaking one, while the key is still down.
        gun.Health = 1;
        var goat = Catalogue.Template(Bestiary.Key(Breed.Goat))!.Copy(new Vector3(-17, 0, 0)).Need<FaunaCharacterController>();
        Controls.Press(Key.Space);
        game.Until(() => gun.isBroken);
        // The goat is put back at its place, since it may have wandered while the gun was being
        // broken. It stands 3.6 from the hero.
        goat.navAgent.Warp(new(-17, 0, 0));
        game.Wait(0.5f);
        Assert.Equal(goat, PlayerMainCharacterController.Instance!.enemyTargetCharacterController);
        game.Wait(0.5f);
        // The goat has become the target, yet the key, down since before the gun broke, must not
        // start an attack on it.
        Assert.False(PlayerMainCharacterController.Instance.IsAttacking);
        Assert.Equal(goat.StartHealth, goat.Health);
        Controls.Release(Key.Space);
    }

    [Fact]
    public void A_sentry_shoots_where_nothing_solid_stands_between_and_leaves_its_parts()
    {
        Try(site => site.Sentry(place, 90, Gun, range: 7));
        var sentry = World.Find<EnemyTurretController>()!;
        game.PutHero(new(-16, 0, 0));
        game.Until(() => HeroHealth < 100, 2);
        // The animator is off while the sentry has the hero in its sights, and on again once the
        // wall hides him.
        Assert.False(sentry.animator.Enabled);
        var wall = new SceneObject("Wall") { LocalPosition = new(-19, 0, 0) };
        // The wall reaches from the floor to a height of 3 and from z = -3 to 3, at x = -19
        // between the sentry at -22 and the hero at -16.
        wall.Add<Collider>(solid => { solid.Size = new(0.4f, 3, 6); solid.Centre = new(0, 1.5f, 0); });
        game.Wait(0.5f);
        Heal();
        game.Wait(3);
        Assert.Equal(100, HeroHealth);
        Assert.True(sentry.animator.Enabled);

        Kill(sentry);
        game.Wait(0.5f);
        Assert.True(sentry.LootContainer!.IsActive);
    }

    [Theory]
    [InlineData(20, true)]
    [InlineData(24, false)]
    public void A_defence_gun_covers_what_lies_straight_ahead(float aside, bool isCovered)
    {
        Try(site => site.DefenceTurret(place, 90, range: 8));
        game.PutHero(new(-10, 0, 0));
        var gun = World.Find<TurretDefenseController>()!;
        // Turns a point 6 ahead by the gun's own 90 degrees plus the offset. The distance stays
        // within the range of 8, so the angle alone decides.
        var at = gun.Position + Vector3.Transform(Vector3.UnitZ * 6, Euler.Of(90 + aside));
        var walker = Put<EnemyCharacterController>(Bestiary.Key(Breed.Walker), at.X, at.Z);
        // Without speed the walker keeps its angle for the whole measurement.
        walker.movementController!.MovingSpeed = 0;
        game.Wait(2.5f);
        Assert.Equal(isCovered, walker.Health < walker.StartHealth);
        Assert.Equal(100, HeroHealth);
    }

    [Fact]
    public void Whoever_stands_at_a_gun_turns_it_to_an_enemy_behind_it()
    {
        Try(site => new SceneObject("Gunner").Add<Gunner>(gunner => gunner.Gun = site.DefenceTurret(place, 90, range: 8)));
        game.PutHero(new(-10, 0, 0));
        var gun = World.Find<TurretDefenseController>()!;
        // The gun faces towards greater x, so this is 6 behind it, within range but out of its
        // reach until somebody turns it.
        var walker = Put<EnemyCharacterController>(Bestiary.Key(Breed.Walker), gun.Position.X - 6, gun.Position.Z);
        walker.movementController!.MovingSpeed = 0;
        game.Until(() => walker.Health < walker.StartHealth, 5);

        gun.Object.SetActive(false);
        game.Wait(1);
        gun.Object.SetActive(true);
        // Health is read again after the gun was off for a second, so only a new hit ends the wait
        // and shows that the gunner has gone back to work.
        int before = walker.Health;
        game.Until(() => walker.Health < before, 5);
    }
}
