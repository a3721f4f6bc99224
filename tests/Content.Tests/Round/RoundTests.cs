/*
 * Plays whole journeys on the chart and checks where the hero ends up, what a place's card offers
 * and what the way costs. Each test begins with Unfold, which opens the chart from the radio's
 * window. From there SetOut starts a journey and stops while he is still on the way, so that a
 * test can quit or crash there, whereas Travel plays it to its end and leaves the card open for
 * Enter. The game is a field, and xUnit builds the class anew for each test, so no two tests share
 * one; Dispose ends it.
 */
using Tavrel.Content.Tests.Quests;
using Tavrel.Game.Round;

namespace Tavrel.Content.Tests.Round;

/// <summary>Aunt Wilma's chart, and how the hero gets about between it and the printed map.</summary>
public sealed class RoundTests : IDisposable
{
    private const string Chart = nameof(SceneName.MapTest2D), Printed = nameof(SceneName.MapScene), Wood = nameof(SceneName.LevelJungleEasy);

    private readonly Playthrough game = new(onDisk: true, prepare: () =>
    {
        PlayerPrefsExtend.SetFloat("LVL", 4); // no news on the chart yet
        PlayerPrefsExtend.SetInt("FreeEnergyForOldPlayers", 0);
    });

    /// <summary>
    /// Read anew at each use and not kept in a field, so a test gets the manager that is current
    /// after a restart or a change of scene.
    /// </summary>
    private static GameManager State => GameManager.Instance!;

    /// <summary>
    /// Null unless he stands at a FindWayToLocation; SetOut takes the null as proof that he is on
    /// his way.
    /// </summary>
    private string? At => (game.OpenMap.GetCurrentLocation() as FindWayToLocation)?.nameID;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Who_goes_by_the_chart_comes_back_to_it_until_he_is_home()
    {
        Unfold();
        Assert.Equal("Home", At);
        Travel("Burnt Wood", "Run");
        Enter(Wood);
        // The wood entered from the printed map further down has difficulty None, so the
        // difficulty comes with the place he enters from and not with the scene.
        Assert.Equal(DifficultyType.Hard, State.difficulty);
        Assert.Equal("Burnt Wood", Status.Instance!.LocationName!.Text);
        game.Restart(); // he quits in the wood, and finds the chart outside
        // Enter did this before the restart; it is done again for the wood as it is loaded now.
        game.SendEnemiesHome();
        game.Leave("Exit to MapScene", Chart);
        Assert.Equal("Burnt Wood", At);
        game.Restart();
        Assert.Equal("Burnt Wood", At);

        Assert.True(LocationManager.IsSaveOf(SceneName.LevelJungleEasy));
        Travel("Home", "Walk");
        Assert.False(LocationManager.IsSaveOf(SceneName.LevelJungleEasy)); // a journey lets the place behind it begin anew
        Enter("Home");
        // The same exit led from the wood to the chart. It leads to the printed map now because he
        // has been home in between.
        game.Leave("Exit to MapScene", Printed);
        Assert.Equal(LocationNameKey.Home, game.Map.GetCurrentLocation()?.Key);
        // This is the Playthrough's own Travel, for the printed map, which also arrives in the
        // scene; the private Travel below works with the chart's cards and stops before Enter.
        game.Travel("Prop Wood", Wood);
        Assert.Equal(DifficultyType.None, State.difficulty);
        Assert.Equal("Prop Wood", Status.Instance!.LocationName!.Text);
        game.Leave("Exit to MapScene", Printed);
        Assert.Equal(LocationNameKey.Forest, game.Map.GetCurrentLocation()?.Key);
    }

    [Fact]
    public void He_changes_maps_at_home_and_only_there()
    {
        Unfold();
        Travel("Far Cliffs", "Run");
        game.Wait(0.5f);
        // Away from home the button is still there, so it is its usability that is checked and not
        // its presence.
        Assert.False(World.FindObject("OtherMap")!.Need<Button>().IsUsable);
        Travel("Home", "Run");
        game.Wait(0.5f);
        game.Click("Corner/OtherMap");
        game.Arrive(Printed);
        game.Wait(0.5f);
        Assert.Equal(LocationNameKey.Home, game.Map.GetCurrentLocation()?.Key);
        game.Click("Corner/OtherMap");
        game.Arrive(Chart);
        game.Wait(0.5f);
        Assert.Equal("Home", At);
    }

    [Fact]
    public void Only_the_hardest_quarry_has_a_leak()
    {
        Unfold();
        Travel("Deep Ravine", "Run");
        Enter(nameof(SceneName.LevelRocksEasy));
        Assert.True(World.Find<RadiationController>()!.zone!.IsActive);
    }

    [Fact]
    public void A_journey_goes_on_through_a_quit_and_a_crash_and_is_paid_once()
    {
        Unfold();
        // A round number to start from: what is missing from 50 later is what the journey took.
        State.Energy = 50;
        SetOut("High Ridge", "Walk");
        int whole = (int)Left;
        game.Date.Pass(5);
        game.Crash();
        game.ReadNews();
        // At least four of the five seconds passed before the crash must be counted, and at most
        // 20 in all, which leaves room for the restart and the news. With 60 seconds at the start,
        // 40 to 56 may be left.
        Assert.InRange(Left, whole - 20, whole - 4);
        game.Click("Hurry");
        int paid = 50 - State.EnergyInt;
        Assert.InRange(paid, 1, 10);
        // With nothing left to pay with, he must still arrive after the restart, since the way has
        // been paid for already.
        State.Energy = 0;
        game.Restart();
        game.Until(() => At == "High Ridge", 20);
        Assert.Equal(0, State.EnergyInt);
        // An empty target means that no journey is left to be taken up at the next start.
        Assert.Equal("", FindWayToLocation.StoredTarget);

        SetOut("Home", "Walk");
        // An hour is meant to outlast the rest of the way, so after the restart he must be at Home
        // within one second and not walk on from where he was.
        game.Date.Pass(3600);
        game.Restart();
        game.Until(() => At == "Home", 1);
    }

    [Fact]
    public void Whoever_dies_or_is_carried_off_finds_the_printed_map_outside()
    {
        Unfold();
        Travel("Top Wood", "Run");
        Enter(Wood);
        InventoryManager.AddItem(ItemName.Weapons_Cutter);
        PlayerMainCharacterController.Instance!.TakeDamage(1000, DamageType.None);
        game.Wait(1.5f);
        game.Restart(); // he quits at his own death
        game.Restart("Home");
        game.Leave("Exit to MapScene", Printed);
        Assert.Equal(LocationNameKey.Home, game.Map.GetCurrentLocation()?.Key);

        game.Restart("Home");
        Unfold();
        Assert.Equal("Home", At);
        // He died here in the first half of the test, and the chart must still know it after he
        // left by the printed map and the game was restarted.
        Assert.NotNull(World.FindObject("Top WoodMarker")!.Child("Remains"));
        Travel("Top Wood", "Run");
        Enter(Wood);
        // After this event a hit of 0 damage is enough: it can't kill him, and the next scene is
        // the Prison. This is the carrying off, as against the death above.
        QuestBus.Send(this, "OptionalCaptiveActivated");
        PlayerMainCharacterController.Instance!.TakeDamage(0, DamageType.None);
        game.Until(() => game.Here == "Prison", 60);
        game.Arrive("Prison");
        game.SendEnemiesHome();
        game.PutHero(new(3, 0, -15));
        game.Leave("Exit to MapScene", Printed);
        Assert.Equal(LocationNameKey.Prison, game.Map.GetCurrentLocation()?.Key);
    }

    [Fact]
    public void Only_the_quad_gets_to_the_Last_Shelter_and_it_burns_its_own_fuel()
    {
        Unfold();
        game.ReadCard("The Last Shelter");
        Assert.Equal("NeedVehicle", Offers);

        PlayerPrefsX.SetBool("IsTrasportCompleted_ATV", true);
        // Plenty of fuel for the boat and almost none for the quad: if the boat's 100 counted, the
        // click on Drive below would take him away from Home.
        State.ChangeFuel(Transport.Boat, 100);
        State.ChangeFuel(Transport.ATV, 1);
        game.Restart();
        game.ReadCard("The Last Shelter");
        Assert.Equal("Drive", Offers);
        game.Click("Card/Drive");
        Assert.Equal("Home", At);
        game.Press(Key.Escape);

        State.ChangeFuel(Transport.ATV, 19);
        SetOut("The Last Shelter", "Drive");
        // Read on the way, after the fuel for it has been taken. The same number on arrival shows
        // that the restart in between did not charge him again.
        float left = State.GetFuel(Transport.ATV);
        game.Restart();
        game.Until(() => At == "The Last Shelter", 20);
        Assert.Equal(100, State.GetFuel(Transport.Boat));
        Assert.Equal(left, State.GetFuel(Transport.ATV));
        Assert.Equal(Transport.ATV, State.travelTransport);
        Assert.InRange(left, 10, 19);

        // Enter needs an open card. Travel would have left one, but this journey was begun by
        // SetOut and went through a restart.
        game.ReadCard("The Last Shelter");
        Enter("TheLastShelter");
        game.Until(() => !PlayerMainCharacterController.IsArriving, 20);
        Assert.NotNull(World.Find<VehicleController>());
        game.Leave("Exit to MapScene", Chart);
        Travel("Home", "Drive");
        Enter("Home");
        game.Until(() => State.travelTransport == Transport.None, 20);
    }

    [Fact]
    public void The_bars_of_story_and_level_hold_on_the_chart_too()
    {
        Unfold();
        PlayerPrefsExtend.SetFloat("LiveTimeLockFar Cliffs", 10);
        game.ReadCard("Far Cliffs");
        // Offers goes by what is shown and not by what can be clicked, so the locked Walk is still
        // in the list, and the buttons are asked separately.
        Assert.Equal("Run Walk", Offers);
        Assert.False(MapStatus.Instance!.LocationWindow.WalkButton.IsUsable);
        Assert.True(MapStatus.Instance.LocationWindow.RunButton.IsUsable);

        GlobalMapHandle.Instance.MovementRestrictionDueToTheQuestList.Add(new(TestQuests.Run().Id, LocationNameKey.Home, SceneName.Home));
        game.ReadCard("Top Wood");
        Assert.Equal("Held", Offers);
        // Cleared so that the level alone decides about the next card.
        GlobalMapHandle.Instance.MovementRestrictionDueToTheQuestList.Clear();

        // The game was prepared with level 4; the station's bar shows only below that.
        State.SaveLVL(1, fireEvents: false);
        game.ReadCard("Old Station");
        Assert.Equal("NeedLevel", Offers);
    }

    [Fact]
    public void The_way_is_rounded_before_it_is_priced_and_the_dearest_run_leaves_him_standing()
    {
        Unfold();
        var place = World.FindObject("Top Wood")!.Need<FindWayToLocation>();
        place.CalculateEnergyRun = 15;
        // With 15 units of way to one of energy, 1485 / 15 = 99 is taken as it is, but 1500 / 15 =
        // 100 would use up everything and becomes 93. The short ways show the rounding: 14.5 goes
        // to the even 14 and costs 0, 15.5 goes to 16 and costs 1, and 29.6 goes to 30 and costs
        // 2, where cutting off first would give 1.
        foreach (var (distance, energy) in new[] { (1500, 93), (1485, 99), (14.5f, 0), (15.5f, 1), (29.6f, 2) })
        {
            place.Object.LocalPosition = new(-distance, 0, 50);
            // Must follow the move, since the costs are read for the place's new position.
            place.FindVector2();
            Assert.Equal(energy, place.Costs.EnergyRun);
        }
    }

    /// <summary>
    /// Joins the names of the active parts in the order of the window's children, not of the list
    /// in the filter, so an expected "Run Walk" depends on that order. An inactive parent is not
    /// noticed, as IsActiveSelf looks at the part alone.
    /// </summary>
    private static string Offers => string.Join(' ', MapStatus.Instance!.LocationWindow.Object.Children
        .Where(part => part.Name is "Walk" or "Run" or "Drive" or "Enter" or "ComingSoon" or "NeedVehicle" or "NeedLevel" or "Held")
        .Where(part => part.IsActiveSelf).Select(part => part.Name));

    /// <summary>
    /// Needs a PlayerMarker in the current scene, so it can be read only while the chart is open.
    /// </summary>
    private static long Left => World.Find<PlayerMarker>()!.timer.Seconds;

    /// <summary>By the button in the radio's window.</summary>
    private void Unfold()
    {
        OfferController.Open(RadioUI.Template);
        game.Wait(0.5f);
        game.Click("Buttons/Chart");
        game.Arrive(Chart);
        game.Wait(0.2f);
    }

    /// <summary>
    /// Leaves him on the way. The way is the name of a button on the card, such as "Walk", "Run" or
    /// "Drive", and it has to be usable.
    /// </summary>
    private void SetOut(string place, string way)
    {
        game.ReadNews();
        game.ReadCard(place);
        game.Click("Card/" + way);
        game.Wait(0.2f);
        Assert.Null(At);
    }

    /// <summary>
    /// Returns once the card shows Enter, so Enter can follow without reading the card again.
    /// </summary>
    private void Travel(string place, string way)
    {
        game.ReadNews();
        game.ReadCard(place);
        game.Journey(way);
        game.Until(() => game.Sees("Card/Enter"), 2);
    }

    /// <summary>
    /// Needs the card of the place where he stands, as Travel leaves it. The enemies are sent away
    /// so that a test can go on in the scene without a fight.
    /// </summary>
    private void Enter(string scene)
    {
        game.Click("Card/Enter");
        game.Arrive(scene);
        game.SendEnemiesHome();
    }
}
