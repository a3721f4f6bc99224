namespace Tavrel.Content.Tests.Playing;

/// <summary>
/// Somebody who plays from a new game on, with keys and clicks alone. A careful one sneaks, picks his fights and leaves while he can;
/// a rash one runs at whatever is nearest. Both leave ground that is marked for a charge or a slam, and neither steps away from a single blow.
/// </summary>
internal sealed partial class Newcomer(Playthrough game, bool isCareful)
{
    /// <summary>Seconds that he takes to decide on the next thing, and to read a window.</summary>
    private const float Thinking = 1, Reading = 2.5f;

    public Diary Diary { get; } = new();

    private static PlayerMainCharacterController Hero => PlayerMainCharacterController.Instance!;
    private static GameManager State => GameManager.Instance!;

    /// <summary>The places that are always on the map and open to him, but for his home; the safest first.</summary>
    private static IEnumerable<BaseMapLocationConfiguration> OpenPlaces => Chart.Spots
        .Where(spot => spot.Kind == "fixed" && (spot.Island == Islands.First || TheOtherHalf.IsMended))
        .Select(spot => spot.Configuration()).Where(place => place.enabled && place.nameKey != LocationNameKey.Home && place.MinLevel <= State.LVL);

    public void Begin(bool atThePlane = false)
    {
        game.Click("Accept");
        game.Until(() => game.Here == "Intro", 4);
        game.Wait(2);
        game.Click(atThePlane ? "Training" : "Skip");
        game.Arrive(atThePlane ? "Tutorial" : "HospitalTutorial");
        Hero.OnDamageDealtTotal += (_, _, _, isSneak) => Diary.Count(isSneak ? "blows from behind" : "blows");
        Play(QuestBook.Find(atThePlane ? "Tutorial_Plane" : "Tutorial_Hospital")!);
        game.Arrive("Home");
    }

    /// <summary>Out and home again, on his feet or otherwise. Where his things lie, he goes for them first.</summary>
    public void Trip(float minutes = 9)
    {
        var place = OpenPlaces.FirstOrDefault(place => place.HoldsRemains)
            ?? Atlas.Entry(Diary["trips"] % 3 == 2 ? SceneName.LevelRocksEasy : SceneName.LevelJungleEasy);
        Diary.Count("trips");
        game.Travel(place.name, GameManager.Scenes[place.sceneToLoad]);
        Diary.Note($"has come to {place.name} with energy {State.EnergyInt}");
        Work(minutes);
        if (game.Here == "LevelJungleEasy" && Diary["trips"] % 3 == 2 && !IsHurt && Leave("Way down to The Pantry", "Small_Cave_1_T1"))
        {
            Work(minutes / 2);
            if (game.Here != "Home") Leave("Exit to LevelJungleEasy", "LevelJungleEasy");
        }
        Diary.Note($"comes home with {List(Bag.Held)}");
        if (game.Here != "Home" && Leave("Exit to MapScene", "MapScene")) game.Travel("Home", "Home");
        KeepHouse();
    }

    public string Condition =>
        $"level {State.LVL}+{State.Experience}, health {State.HP:0}/{State.GetMaxEHP()}, food {State.hunger:0}, water {State.water:0}, "
        + $"energy {State.EnergyInt}, bag {Bag.Held.Count()}/{Bag.collectionSize}, "
        + $"wears {List(InventoryManager.GetAllCurrentEquippableItemsInventory())}";

    /// <returns>False if he has woken at home instead.</returns>
    private bool Leave(string way, string to)
    {
        var exit = World.FindObject(way)!;
        bool HasLeft() => LocationLoader.Instance is { IsWorked: true };
        for (int tries = 0; !HasLeft(); tries++)
        {
            Assert.True(tries < 40, $"He can't get to {way}.\n{Diary}");
            Assert.True(Diary.Snags.Count < 4, $"He can't get to {way}.\n{Diary}");
            OpenWayTo(exit.Position);
            Go(() => exit.Position, () => HasLeft() || IsHunted && !IsBeaten, way);
            if (!HasLeft() && IsHunted) Fight();
            if (Hero.IsDead && !GetUp()) return false;
        }
        game.Arrive(to);
        return true;
    }

    /// <returns>Whether he goes on where he fell.</returns>
    private bool GetUp()
    {
        bool canStay = State.reanimator > 0;
        Diary.Count("deaths");
        Ledger?.Open.Deaths += 1;
        Diary.Note($"DIED in {game.Here} of {(State.hunger <= 0 || State.water <= 0 ? "want" : Hero.LastWoundBy ?? foes)}: {Condition}");
        game.Wait(Reading);
        if (game.Sees("Continue")) game.Click("Continue"); // the key that was to shut a window has opened the menu
        game.Click(canStay ? "Reanimate" : "Resurrect");
        if (canStay) game.Until(() => !Listen() && !Hero.IsDead && (Hero.TakesOrders || CutScene.IsPlaying), 12);
        else game.Arrive(PlayerPrefsX.GetBool(PrisonLocationBehaviour.ActiveKey) ? "Prison" : "Home");
        return canStay;
    }

    private bool Go(Func<Vector3> place, Func<bool> until, string what, float seconds = 60)
    {
        if (IsBagOpen) CloseBag(); // the key that ended a talk may have opened somebody's pockets
        var bend = PlansAhead ? Detours(place()) : PastWaysOut(place());
        bool isThere = Keep(() => game.Steer(place(), bend), until, seconds, $"walking to {what} at {place():0.0}");
        game.Halt();
        return isThere;
    }

    private bool Keep(Action doing, Func<bool> until, float seconds, string what)
    {
        for (float passed = 0; !Hero.IsDead && !until(); passed += Playthrough.Frame)
        {
            if (passed > seconds)
            {
                Diary.Snag($"{game.Here} {Hero.Position:0.0}: {what}, {Hero.movementController.State} in {Hero.animator.StateName}"
                    + $", about to use {Hero.interactionTarget?.Name ?? "nothing"}"
                    + string.Concat(Hunters.Select(foe => $"; {foe.KindName} at {foe.Position:0.0} in {foe.animator.StateName}")));
                if (PlansAhead) GiveUpIfPinned(what);
                return false;
            }
            if (Listen()) continue; // with the last word he may have gone on, and be there
            doing();
            Assert.False(LocationLoader.Instance!.IsWorked, $"He has left {game.Here} at {Hero.Position:0.0} while {what}.\n{Diary}");
            game.Step();
        }
        return !Hero.IsDead;
    }

    private bool Hold(string action, Func<bool> until, float seconds, string what)
    {
        Controls.Press(held = Controls.Actions[action][0]);
        bool hasCome = Keep(() => { }, until, seconds, what);
        Controls.Release(held);
        held = Key.None;
        game.Step();
        return hasCome;
    }
}
