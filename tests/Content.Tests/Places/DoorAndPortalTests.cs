/*
 * Walks the hero through levers, gates and portals and checks what opens, who turns up and where
 * he arrives. Passages are judged by NavQuery.IsClear between two points on either side, and
 * waiting is done by Until with a limit. Portal tests also watch SpawnNearPortalFX.IsAwaited, a
 * static flag that has to be down again after an arrival or a death. One test needs no place of
 * its own and only sets the date.
 */
namespace Tavrel.Content.Tests.Places;

public sealed class DoorAndPortalTests
{
    [Fact]
    public void A_lever_in_the_tower_lets_the_night_shift_out_and_the_service_gate_stays_open()
    {
        using var game = new Playthrough($"{TheTower.Id}");
        game.SendEnemiesHome();
        // Taken before the lever is pulled, so the same enemies are looked at asleep here and
        // awake later.
        var waiting = World.Find<BunkerEnemyTrigger>()!.enemies;
        Assert.True(Array.TrueForAll(waiting, enemy => !enemy!.IsActive));
        Assert.False(World.Find<BunkerDoor>()!.isOpen);
        Assert.False(NavQuery.IsClear(new(-21.5f, 0, -9), new(-18, 0, -9), out _));

        PullLever();
        game.Wait(1.5f);
        Assert.Null(World.Find<HiddenRoom>());
        Assert.True(NavQuery.IsClear(new(-21.5f, 0, -9), new(-18, 0, -9), out _));
        game.PutHero(new(-21, 0, -9));
        Assert.True(Array.TrueForAll(waiting, enemy => enemy!.IsActive));

        QuestBus.Send(null, "TowerServiceGate");
        game.Wait(1);
        game.Restart();
        game.Wait(1);
        Assert.True(NavQuery.IsClear(new(-8, 0, -31), new(-4, 0, -31), out _));
        // The gate is still open after the restart while the lever's door is shut again, so the
        // lever has to work a second time.
        Assert.False(World.Find<BunkerDoor>()!.isOpen);
        game.SendEnemiesHome();
        PullLever();

        void PullLever()
        {
            game.PutHero(new(-13.6f, 0, -18));
            game.Wait(0.5f);
            game.Press(GameKeys.Interact);
            game.Until(() => World.Find<BunkerDoor>()!.isOpen, 6);
        }
    }

    [Fact]
    public void The_flooded_end_has_a_way_back_to_the_lobby_and_the_lobby_one_on_deck()
    {
        using var game = new Playthrough("Cargo_Ship_Inside");
        game.SendEnemiesHome();
        var portal = World.FindObject("Portal")!;
        game.PutHero(new(-2, 0, 8.4f));
        game.Until(() => portal.Child("Running")!.IsActive, 2);
        int before = World.FindAll<EnemyCharacterController>().Count;
        // The running portal has to bring exactly one enemy more than were there when it started.
        game.Until(() => World.FindAll<EnemyCharacterController>().Count == before + 1, 9);
        game.SendEnemiesHome();
        game.PutHero(new(-2, 0, 10.6f));
        game.Until(() => Vector3.Distance(game.HeroObject.Position, new(-7, 0, -10.6f)) < 1, 4);
        game.Until(() => PlayerMainCharacterController.Instance!.TakesOrders, 3);

        game.PutHero(new(-7, 0, -11.4f));
        PlayerPrefsExtend.SetInt(GlobalMap.GlobalMap.UndergroundKey, 1); // as for everybody who has come down from the deck
        World.Find<PortalEnter>()!.ApplyInteraction();
        game.Until(() => LocationLoader.Instance!.IsWorked, 2);
        game.Arrive("Cargo_Ship");
        // He has to stand beside the portal's end, at least 1 from it and no more than 3.
        Assert.InRange(Vector3.Distance(game.HeroObject.Position, World.FindObject("Portal's end")!.Position), 1, 3);
        Assert.False(SpawnNearPortalFX.IsAwaited);
        Assert.False(PlayerPrefsExtend.HasKey(GlobalMap.GlobalMap.UndergroundKey));
    }

    /// <summary>
    /// The four dates lie on both sides of each border: 22 October is the first day with pumpkins
    /// and 14 November the last, which makes 24 days.
    /// </summary>
    [Theory]
    [InlineData(10, 21, false)]
    [InlineData(10, 22, true)]
    [InlineData(11, 14, true)]
    [InlineData(11, 15, false)]
    public void Pumpkins_stand_at_home_for_a_few_weeks_in_autumn(int month, int day, bool areThere)
    {
        using var game = new Playthrough();
        game.Date.Utc = new(2026, month, day, 12, 0, 0, DateTimeKind.Utc);
        var pumpkin = new SceneObject("Pumpkin");
        pumpkin.Add<PumpkinsOFF>();
        game.Step();
        // The variable is never set to null; the comparison tells whether the object has been
        // destroyed.
        Assert.Equal(areThere, pumpkin != null);
    }

    [Fact]
    public void Whoever_falls_before_the_portal_lets_him_through_stays()
    {
        using var game = new Playthrough("Cargo_Ship_Inside");
        game.SendEnemiesHome();
        game.PutHero(new(-7, 0, -11.4f));
        World.Find<PortalEnter>()!.ApplyInteraction();
        // He dies after the portal is used but before it takes him, so no loading may begin in the
        // time that follows.
        PlayerMainCharacterController.Instance!.TakeDamage(999, DamageType.None);
        game.Wait(2);
        Assert.False(LocationLoader.Instance!.IsWorked);

        SpawnNearPortalFX.IsAwaited = true; // as if the game had ended on the way to another one
        game.Click("Resurrect");
        game.Arrive("Home");
        Assert.False(SpawnNearPortalFX.IsAwaited);
    }
}
