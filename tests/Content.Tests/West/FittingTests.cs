/*
 * Plays small scenes of doors, lockers and map plans that each test lays out itself. A test hands
 * its layout to the inherited Enter, drives the hero through the inherited game, and reads the
 * result from the objects in World. Restart begins the visit again, so what is asserted after it
 * has to have been kept from the earlier visit. Objects needed after a restart are looked up
 * again.
 */
namespace Tavrel.Content.Tests.West;

public sealed class FittingTests : Dangers.InTheDrift
{
    /// <summary>
    /// Reads the flag that drives the door's animation, so the door's own object must carry the
    /// Animator.
    /// </summary>
    private static bool IsOpen(Component door) => door.Object.Need<Animator>().GetBool("OpenDoor");

    [Theory]
    [InlineData("press Space", "press E")]
    [InlineData("click Lock", "right Lock")]
    [InlineData("press GamepadX", "press GamepadY")]
    public void A_lock_is_picked_by_keys_mouse_or_gamepad_a_miss_drops_a_pin_and_the_door_stays_open(string tap, string set)
    {
        Enter(site => Doors.Picked(site.Point("Doorway", new(27, 0), 90), "Store"));
        // The second argument is what Use waits for: the pick has been used once a Locker has
        // appeared.
        game.Use(World.Find<LockpickObject>()!, () => World.Find<Locker>() != null);
        var locker = World.Find<Locker>()!;
        game.Wait(0.3f);
        // The first pin hasn't been raised yet, so this Set misses. With no earlier pin to lose,
        // the first stage simply stays active.
        game.Click("Set");
        Assert.Same(locker.stages[0], locker.ActiveStage);
        SetPin();
        // Here one pin is fixed and the second isn't raised. The miss resets stage 1 and makes
        // stage 0 active again, so the loop below has to set every pin from the first.
        game.Click("Set");
        Assert.True(locker.stages[1].IsResetting);
        Assert.True(locker.stages[0].IsActive);
        for (int pin = 0; pin < locker.stages.Count; pin++) SetPin();
        game.Until(() => locker == null, 3);
        game.Restart();
        Assert.True(World.FindObject("Store")!.Need<DoorObject>().IsOpen);

        void SetPin()
        {
            // The pin is kept in a variable because ActiveStage may move on once it is fixed, and
            // the last assertion is about this one.
            var pin = locker.ActiveStage!;
            // Twenty taps are the limit, so a pin that won't rise fails the test instead of
            // hanging it.
            for (int taps = 0; taps < 20 && pin.OpenPoint < Locker.OpenLine; taps++) game.Do(tap);
            game.Until(() => pin.IsLevel, 2);
            game.Do(set);
            Assert.True(pin.IsFixed);
        }
    }

    [Fact]
    public void Checkpoints_reopen_their_gates_and_keep_the_revival_point()
    {
        // The gates stand at x = 24, 14 and 4. The hero goes as far as 14 and turns back to 30, so
        // the third is never reached.
        Enter(site => site.Checkpoints("Trial", Shutters.Palisade, (new(24, 0), 90), (new(14, 0), 90), (new(4, 0), 90)));
        game.WalkTo(new(14, 0, 0));
        game.WalkTo(new(30, 0, 0));
        game.Restart();
        Assert.Equal([true, true, false],
            World.Find<CheckpointController>()!.Checkpoints.Select(one => one.Doors[0].Need<Animator>().GetBool("OpenDoor")));
        // On the way back he passes the gate at 24 again, yet the revival point stays at the
        // farther one, 14.
        Assert.Equal(14, LocationSettings.Instance!.ReanimatePosition!.Position.X, 0.01f);
    }

    [Fact]
    public void A_broken_door_stays_open_for_the_hero_and_a_floor_plate_clears_the_way()
    {
        Enter(site =>
        {
            Shutters.Automatic<Broken_Open_Door>(site.Point("Doorway", new(24, 0), 90));
            site.TrapDoor(new(10, 0), 90, plateAt: new(16, 0));
        });
        var door = World.Find<Broken_Open_Door>()!;
        game.WalkTo(new(24, 0, 0));
        // Checks at 0, 0.5 and so on up to 3.5 seconds, long enough to notice a door that shuts
        // while he stands in it.
        for (int i = 0; i < 8; i++, game.Wait(0.5f)) Assert.True(IsOpen(door));
        var gate = World.Find<TrapsDoorController>()!.door.Need<NavGate>();
        // An enabled NavGate bars the way, so this makes sure that the plate has something to
        // clear.
        Assert.True(gate.Enabled);
        game.WalkTo(new(16, 0, 0));
        // Both must hold at the same moment: the door at 24 has shut behind him and the plate at
        // 16 has opened the gate at 10.
        game.Until(() => !IsOpen(door) && !gate.Enabled, 2);
    }

    [Fact]
    public void The_laboratory_and_the_bunker_keep_their_way()
    {
        Enter(site =>
        {
            site.Ground.Add<CargoLabWayManager>(lab => (lab.RedWay, lab.YellowWay, lab.GreenWay) = (new("Lab 1"), new("Lab 2"), new("Lab 3")));
            site.Ground.Add<MilitaryBunkerWayManager>(bunker =>
                (bunker.RedWay, bunker.YellowWay, bunker.GreenWay) = (new("Bunker 1"), new("Bunker 2"), new("Bunker 3")));
        });
        // One of the three bunker ways is drawn by chance, so it is noted here and not expected by
        // number.
        int drawn = Assert.Single(Open("Bunker"));
        QuestBus.Send(null, "ChangeWay:2");
        // "left" is no number and must change nothing: the lab stays at way 2. The bunker heeds
        // neither message.
        QuestBus.Send(null, "ChangeWay:left");
        for (int visit = 0; visit < 3; visit++, game.Restart()) Assert.Equal([2, drawn], Open("Lab").Concat(Open("Bunker")));

        static IEnumerable<int> Open(string place) => Enumerable.Range(1, 3).Where(way => World.FindObject($"{place} {way}") != null);
    }

    [Fact]
    public void Only_some_lockers_are_filled_and_the_same_stay_hidden()
    {
        Enter(site =>
        {
            var ward = new SceneObject("Ward", site.Ground);
            ward.Add<HospitaleLootController>(lockers => lockers.HideLootModels = true);
            ward.Add<HospitaleLootHelper>(group => { group.NeedCount = 2; group.Loot = LootTables.Of("Overtimer", 1); });
            for (int i = 0; i < 5; i++)
            {
                var locker = site.Container(Containers.Suitcase, 20 + 2 * i, 1.6f, $"Locker {i}");
                // The lockers mustn't fill themselves, or the two that the group fills couldn't be
                // told from the rest.
                locker.Need<ContainerObject>().GenerateLoot = false;
                locker.SetParent(ward);
            }
        });
        game.Wait(0.5f);
        string[] shown = Shown();
        Assert.Equal(2, shown.Length);
        game.Restart();
        game.Wait(0.5f);
        Assert.Equal(shown, Shown());

        // Hidden lockers are left out by activeOnly. Each text joins name, emptiness and
        // usability, so comparing two visits compares all three.
        static string[] Shown() => [.. World.FindObject("Ward")!.GetAllInChildren<ContainerObject>(activeOnly: true)
            .Select(locker => $"{locker.iSO!.UniqueName} {locker.boxTrigger!.IsEmpty} {locker.CanInteract}")];
    }

    [Fact]
    public void The_ground_plan_waits_for_the_radar_of_its_place()
    {
        Enter(site => site.Ground.Need<GroundLocationMarkerBehaviour>().isNeedRefurbishedRadar = true);
        Assert.False(MapCanvasController.Instance!.ShowsGround);
        // A stored 0 is enough for the ground to be shown from the next visit on.
        PlayerPrefsExtend.SetInt(GroundLocationMarkerBehaviour.RadarKey + Drift, 0);
        game.Restart();
        // This takes away the signal but not the ground. Init, called again below, brings the
        // signal back.
        GroundLocationMarkerBehaviour.Instance!.DoNotShowInThisSession();
        Assert.True(MapCanvasController.Instance!.ShowsGround);
        Assert.False(MapCanvasController.Instance!.HasSignal);
        GroundLocationMarkerBehaviour.Instance.Init();
        Assert.True(MapCanvasController.Instance.HasSignal);
    }
}
