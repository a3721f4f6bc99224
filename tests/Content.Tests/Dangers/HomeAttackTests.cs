/*
 * Plays out attacks on the hero's home by announced waves, night guests and a raider, and checks
 * what they do to him, his house and the saved flags. A test builds its Playthrough, with saved
 * values written in the prepare step where they must exist before the place does, then sets flags,
 * the clock or the hero's position and lets game time pass. The static properties look up their
 * object at each use, so they still find the living one after a restart. Dispose uses the game
 * field, so a test has to assign it before it ends.
 */
namespace Tavrel.Content.Tests.Dangers;

public sealed class HomeAttackTests : IDisposable
{
    private static readonly Vector3 Indoors = new(-8, 0, 8);

    private Playthrough game = null!;

    private static PlayerMainCharacterController Hero => PlayerMainCharacterController.Instance!;
    private static ZombieWaveControl Wave => World.Find<ZombieWaveControl>()!;
    /// <summary>
    /// Null stands for a world without a guest, and the tests use that to tell whether one has come
    /// or gone.
    /// </summary>
    private static AdditionalControllerNightGuests? Guest => World.Find<AdditionalControllerNightGuests>();
    /// <summary>
    /// Sums over everything built at the moment of the call, so damage is the difference between
    /// two readings.
    /// </summary>
    private static float Durability => BuildingAssistant.Instance!.buildedItemsGO.Sum(built => built.buildingItem.Durability);

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(false, true), InlineData(true, false)]
    public void An_announced_wave_comes_on_time_for_a_hero_who_has_left_home_once(bool neverLeft, bool comes)
    {
        game = new(prepare: () =>
        {
            PlayerPrefsX.SetBool("isHomeLocationFirstExit", neverLeft);
            // Arrival is set 30 seconds ahead. The wait below stops with less than one second
            // left, while nobody has spawned, and the next 1.5 seconds carry the clock past zero.
            GameManager.WriteTimestamp(ZombieWaveControl.ArrivalKey, TrustedClock.Now.AddSeconds(30));
        });
        game.Until(() => Wave.timeLeftToAttack < 1);
        Assert.Empty(Wave.spawnedEnemies);
        game.Wait(1.5f);
        Assert.Equal(comes ? 16 : 0, Wave.spawnedEnemies.Count);
        Assert.Equal(comes, PlayerPrefsX.GetBool(ZombieWaveControl.UnderWayKey));
        // The countdown starts again from a full day of 86400 seconds, whether or not the wave
        // came.
        Assert.InRange(Wave.timeLeftToAttack, 86390, 86400);

        PlayerPrefsExtend.DeleteKey(ZombieWaveControl.ArrivalKey);
        game.Restart();
        Assert.Empty(World.FindAll<InheritorCharController>());
    }

    [Fact]
    public void A_wave_batters_the_house_leaves_a_distant_hero_alone_and_ends_by_itself()
    {
        game = new();
        game.PutHero(new(20, 0, -2.6f));
        float before = Durability;
        Wave.startSpawnZombies = true;
        // One step lets the wave take up the start flag, so that the wait below does not judge the
        // state it had before the start.
        game.Step();
        game.Until(() => Wave.state == ZombieWaveControl.StateOfWave.Approaching, 300);
        // Some damage is required, but the loss may not pass 16 * 14 * 7 = 1568.
        Assert.InRange(before - Durability, 100, 16 * 14 * 7);
        Assert.Equal(100, GameManager.Instance!.HP);
        Assert.False(PlayerPrefsX.GetBool(ZombieWaveControl.UnderWayKey));
        Assert.False(Wave.Object.Need<SoundSource>().IsPlaying);
    }

    [Fact]
    public void A_wave_turns_on_a_hero_in_its_way_and_marches_on_over_his_body()
    {
        game = new();
        game.PutHero(new(-6, 0, 38));
        Wave.startSpawnZombies = true;
        game.Until(() => Hero.IsDead, 60);
        game.Wait(4);
        Assert.True(PlayerPrefsX.GetBool(ZombieWaveControl.PassedKey));
        Assert.False(PlayerPrefsX.GetBool(ZombieWaveControl.UnderWayKey));
        Assert.Equal(0, Hero.HuntingEnemiesCount);
        // The order to clear is a flag that the wave acts on later, hence the short wait before
        // the world is checked.
        Wave.destroyAllZombiesBool = true;
        game.Wait(0.1f);
        Assert.Empty(World.FindAll<InheritorCharController>());
    }

    [Fact]
    public void A_guest_comes_to_about_half_of_the_nights_of_a_seasoned_hero_and_never_by_day()
    {
        game = new(prepare: () => PlayerPrefsExtend.SetFloat("LVL", 40));
        // An even chance gives 10 guests in 20 nights. The bounds of 4 and 16 leave room for luck,
        // yet rule out a guest who comes nightly or not at all.
        Assert.InRange(Enumerable.Range(0, 20).Count(_ => HasGuestAt(0.95f)), 4, 16);
        Assert.DoesNotContain(true, Enumerable.Range(0, 4).Select(_ => HasGuestAt(0.5f)));

        bool HasGuestAt(float time)
        {
            // The time is set on both sides of the restart, because the manager is looked up again
            // afterwards and the guest is awaited from there.
            GameManager.Instance!.CurrentTimeOfDay = time;
            game.Restart();
            GameManager.Instance.CurrentTimeOfDay = time;
            game.Wait(1.2f);
            return Guest != null;
        }
    }

    [Fact]
    public void Who_rings_for_a_hero_who_has_just_woken_with_nothing_is_the_weakest_of_them()
    {
        game = new(prepare: () => PlayerPrefsExtend.SetFloat("LVL", 40));
        Assert.True(HealthOfAGuest(hasDied: true) < HealthOfAGuest(hasDied: false));

        int HealthOfAGuest(bool hasDied)
        {
            // The flag is static and is set before the restart, so the new place is built with it
            // already in force.
            GameManager.DoRestartHeroAfterDeath = hasDied;
            game.Restart();
            GameManager.Instance!.CurrentTimeOfDay = 0.95f;
            World.Find<NightGuestsControl>()!.startSpawnBool = true;
            game.Wait(0.1f);
            return Guest!.characterController.Health;
        }
    }

    [Fact]
    public void Whoever_is_struck_while_he_builds_fights_back_with_one_press()
    {
        game = new();
        GameManager.Instance!.CurrentTimeOfDay = 0.9f;
        game.PutHero(new(20, 0, -2.6f));
        World.Find<NightGuestsControl>()!.startSpawnBool = true;
        game.Wait(0.1f);
        game.Press(GameKeys.Build);
        var builder = BuildingAssistant.Instance!;
        // A blueprint is in hand before the blow falls, so the single press has a real building
        // mode to end.
        builder.SetCurrentBuildingItem(InventoryManager.GetBuildingBlueprint("Floor")!, true, BuildingAssistant.BuildingModes.Create);
        game.Until(() => game.Sees("PlayerDamageTaken"), 120);
        game.Press(GameKeys.Attack);
        Assert.False(builder.isBuildingMode);
    }

    [Fact]
    public void A_guest_prowls_round_a_shut_house_goes_for_a_hero_outside_and_leaves_at_dawn()
    {
        game = new();
        GameManager.Instance!.CurrentTimeOfDay = 0.9f;
        game.PutHero(Indoors);
        World.Find<NightGuestsControl>()!.startSpawnBool = true;
        game.Wait(0.1f);
        // He has to appear at least 15 away from whatever can be destroyed.
        Assert.True(Destructibles.Distance(Guest!.Position, World.FindAllTagged(Destructibles.Tag)) >= 15);
        game.Until(() => Guest.isPatroling, 40);
        game.Wait(10);
        Assert.Equal(100, GameManager.Instance.HP);
        Assert.False(PlayerMainCharacterController.HasHunters);

        // Outside the shut house the same guest must now do harm, which shows that the full health
        // above came from shelter and not from a harmless guest.
        game.PutHero(new(-6, 0, -1));
        game.Until(() => GameManager.Instance.HP < 100, 20);
        GameManager.Instance.CurrentTimeOfDay = 0.4f;
        game.Until(() => Guest == null, 30);
    }

    [Fact]
    public void A_raider_breaks_in_shoots_and_cannot_be_killed()
    {
        game = new();
        game.PutHero(Indoors);
        var raider = Catalogue.Template(Bots.RaiderKey(Breed.Guard))!.Copy(new Vector3(-18, 0, 8)).Need<RaiderCharacterController>();
        float before = Durability;
        game.Until(() => GameManager.Instance!.HP < 100, 60);
        Assert.True(Durability < before);

        raider.Armor = 0;
        raider.Health = 60;
        // The tuple runs TakeDamage first and then reads Health, so each entry is the health after
        // that hit. The numbers fit a gain of 50 per hit: 60 - 20 + 50 = 90, then 90 - 200 + 50 =
        // -60, and even below zero he is not dead.
        Assert.Equal([90, -60], ((int[])[20, 200]).Select(damage => (raider.TakeDamage(damage, DamageType.Hit), raider.Health).Health));
        Assert.False(raider.IsDead);
    }
}
