/*
 * Takes the hero to the far side of the bridge and back, on foot from scene to scene or by boat
 * over the map, and checks where he, his vehicle and his things are after a passage, a death or a
 * reload. The test runner makes a new instance for each test, so each has its own Playthrough with
 * the saved values set below, and Dispose ends it. The bridge counts as broken until MendBridge is
 * called. Go, Walk and Die work inside scenes, Enter and Journey need the map to be open, and Sail
 * leaves a scene for the map by itself.
 */
using Tavrel.Content.Tests.Quests;
using static GlobalMap.LocationNameKey;

namespace Tavrel.Content.Tests.Map;

/// <summary>To Great Lull and back: over the bridge on foot, and around it by boat.</summary>
public sealed class CrossingTests : IDisposable
{
    /// <summary>
    /// These are scene names and also parts of object names: Walk looks for "Exit to " plus the
    /// scene, so both have to change together.
    /// </summary>
    private const string Toll = "Final_boss_fight_on_the_bridge", Tollside = "Second_Isle_Behind_the_bridge", Bay = "Second_Isle_Smugglers_bay",
        Ridge = "LevelRocksMedium";

    /// <summary>
    /// The values must be in place before the game starts. They give him a repaired boat with fuel
    /// for several trips, and mark the far side of the bridge as already seen.
    /// </summary>
    private readonly Playthrough game = new(prepare: () =>
    {
        PlayerPrefsExtend.SetFloat("LVL", 30);
        PlayerPrefsExtend.SetInt("FreeEnergyForOldPlayers", 0);
        PlayerPrefsExtend.SetInt("BoatRepaired", 1);
        PlayerPrefsExtend.SetFloat("FuelBoat", 200);
        PlayerPrefsX.SetBool(FirstSight.KeyOf(SceneName.Second_Isle_Behind_the_bridge), true);
    });

    public CrossingTests() => Finish("BadSignal"); // it would begin on the map, with a conversation

    private static GameManager State => GameManager.Instance!;
    private static PlayerMainCharacterController Hero => PlayerMainCharacterController.Instance!;
    /// <summary>
    /// Looked up at each read, because every change of scene replaces the objects. Null means that
    /// no boat lies in the present scene, which the tests use as an answer.
    /// </summary>
    private static VehicleController? Boat => World.Find<BoatController>()?.Object.Need<VehicleController>();

    /// <summary>Where the map shows him.</summary>
    private LocationNameKey? Pin => game.Map.GetCurrentLocation()?.Key;

    public void Dispose() => game.Dispose();

    [Fact]
    public void He_walks_over_the_mended_bridge_and_back_and_the_map_knows_on_which_side_he_is()
    {
        MendBridge();
        State.SaveTravelTransport(Transport.ATV, "");
        Go(Toll);
        // Noted before he crosses, since he can be measured against it only when he comes back. He
        // must then stand within one unit of it.
        var far = World.FindObject("Return from " + Tollside)!.Position;
        Walk(Tollside);
        Assert.False(PlayerMainCharacterController.IsArriving);
        // The vehicle saved as his transport must have come over the bridge with him.
        Assert.True(World.Find<VehicleController>() != null);
        QuitAndLoad();
        Assert.Equal(ВridgeSidePlateau, Pin);
        Enter(Tollside);

        Walk(Toll);
        Assert.InRange(Vector3.Distance(far, Hero.Position), 0, 1);
        Walk(Ridge);
        Assert.InRange(Vector3.Distance(World.FindObject("Return")!.Position, Hero.Position), 0, 1);
        game.Leave("Exit to MapScene", "MapScene");
        Assert.Equal(CurveRock, Pin);
    }

    [Fact]
    public void By_boat_around_the_broken_bridge_a_death_costs_him_neither_boat_nor_things()
    {
        Sail("Smugglers' Bay", Bay);
        // Gives him something to lose. After his death it must lie in one of the boxes of the bay
        // when he returns there.
        Wear(ItemName.Weapons_Cutter);
        Die();
        Assert.NotNull(Boat);
        Sail("Smugglers' Bay", Bay);
        Assert.Contains(World.FindAll<BoxTrigger>(), box => box.ExistItem((int)ItemName.Weapons_Cutter));

        game.Leave("Exit to MapScene", "MapScene");
        Journey("Tollside", "Run", Tollside);
        // While the bridge is broken the far side offers no way onto it.
        Assert.Null(World.FindObject("Exit to " + Toll));
        Die();
        Assert.NotNull(Boat);
        Sail("Smugglers' Bay", Bay);
        QuitAndLoad();
        Journey("Home", "Drive", "Home");
        game.Until(() => !PlayerMainCharacterController.IsArriving, 12);
        Assert.Equal(Transport.None, State.travelTransport);

        Sail("Smugglers' Bay", Bay);
        // Mended while he is in the bay with his boat. From now on a death leaves the boat where
        // it was: he wakes at Home without it, and finds it when he comes to the bay on foot.
        MendBridge();
        Die();
        Assert.Null(Boat);
        game.Leave("Exit to MapScene", "MapScene");
        Journey("Smugglers' Bay", "Run", Bay);
        Assert.NotNull(Boat);
    }

    [Fact]
    public void Whom_a_quest_holds_on_the_far_side_wakes_there_and_can_go_back_in()
    {
        // Ties him to the far side: the entry names the quest, the place on the map and the scene.
        // Die therefore has to wait for Tollside and not for Home.
        GlobalMapHandle.Instance.MovementRestrictionDueToTheQuestList.Add(
            new(TestQuests.Run().Id, ВridgeSidePlateau, SceneName.Second_Isle_Behind_the_bridge));
        Go(Tollside);
        Die(Tollside);
        game.Leave("Exit to MapScene", "MapScene");
        Assert.Equal(ВridgeSidePlateau, Pin);
        Enter(Tollside);
    }

    /// <summary>From Home's pier, as the boat's window does.</summary>
    private void Sail(string place, string scene)
    {
        // Saved before he leaves for the map, where Journey then chooses "Drive".
        State.SaveTravelTransport(Transport.Boat, "");
        game.Leave("Exit to MapScene", "MapScene");
        Journey(place, "Drive", scene);
        game.Until(() => !PlayerMainCharacterController.IsArriving, 20);
    }

    private void Journey(string place, string way, string scene)
    {
        game.ReadCard(place);
        game.Journey(way);
        game.GoIn(place, scene);
        game.SendEnemiesHome();
    }

    /// <summary>
    /// The scene to wake in must be named wherever it isn't Home, as Arrive waits for just that
    /// one.
    /// </summary>
    private void Die(string wakesIn = "Home")
    {
        Hero.TakeDamage(1000, DamageType.None);
        game.Wait(1.5f);
        game.Click("Resurrect");
        game.Arrive(wakesIn);
        game.Wait(0.5f);
    }

    /// <summary>
    /// Sets the saved flag as well as the state of the quest, so that neither contradicts the
    /// other.
    /// </summary>
    private static void MendBridge()
    {
        PlayerPrefsExtend.SetInt("Bridge1Repaired", 1);
        Finish(TheTollQuest.QuestId);
    }

    private static void Finish(string quest) => TestQuests.Journal.StartQuest(TestQuests.Define(quest))!.SetState(QuestState.Successful);

    private void Go(string scene)
    {
        State.LoadScene(scene);
        game.Arrive(scene);
        game.SendEnemiesHome();
    }

    private void Walk(string scene)
    {
        game.SendEnemiesHome();
        game.Leave("Exit to " + scene, scene);
        // Repeated after the passage, because the enemies of the new scene are not those sent home
        // before it.
        game.SendEnemiesHome();
    }

    /// <summary>
    /// Opens the card of the place where he already is, so there is no journey. The map must know
    /// that place, or the lookup gives null.
    /// </summary>
    private void Enter(string scene)
    {
        MapStatus.Instance!.SwitchInfoTo(game.Map.GetCurrentLocation()!);
        game.Click("Card/Enter");
        game.Arrive(scene);
        game.SendEnemiesHome();
    }

    private void QuitAndLoad() => game.Restart("MapScene");
}
