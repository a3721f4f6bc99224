using Tavrel.Content.Tests.Story;

namespace Tavrel.Content.Tests.Playing;

/// <summary>Where he goes for what he lacks, and what he does in a place besides its quest.</summary>
internal sealed partial class Newcomer
{
    /// <summary>The longest that he stays in one place.</summary>
    private const float MinutesATrip = 10;

    /// <summary>Sooner than this he is not in the mood for the same place again.</summary>
    private const float MinutesBetweenSearches = 60;

    /// <summary>What has less value than this makes room for what he wishes for.</summary>
    private const float Clutter = 20;

    private static readonly ItemName[] ofAnimals = [ItemName.Resources_RawHide, ItemName.Resources_AnimalBones, ItemName.Resources_Wool];

    public bool Hurries { get; init; }

    /// <summary>The goats and pigs of the place, when he needs what they have on.</summary>
    private IEnumerable<FaunaCharacterController> Quarry =>
        !ofAnimals.Any(item => Shortage(errands, item) > 0 || Shortage(wishes, item) > 0) ? []
            : World.FindAll<FaunaCharacterController>()
                .Where(animal => animal is { IsDead: false, StartHealth: > 10 } && !dealtWith.Contains(animal));

    /// <summary>Somebody follows him, or a clock runs.</summary>
    private static bool IsBound => QuestBook.Stories.Any(story => story.Running is { State: QuestState.Active } quest && quest.Nodes.Exists(node =>
        node.State == QuestNodeState.Active && (node.Objective is Objective.Escort || quest.GetCounter(node.Id + ".Timer") != null)));

    /// <summary>
    /// Before he leaves a place to which a quest has brought him, he goes through it: unless his bag is full, or the place is one to get
    /// out of.
    /// </summary>
    public void LookAround()
    {
        if (Hurries || game.Here is "Home" or Map || IsBound || !IsFit || Bag.GetEmptySlotsCount() < 4 || State.radiation >= 10) return;
        var scene = State.CurrentSceneName;
        if (scene == TheToll.Id || searched.GetValueOrDefault(scene) > TrustedClock.Now.AddMinutes(-MinutesBetweenSearches)) return;
        using (Ledger!.Spend(Expense.Searching)) Work(MinutesATrip);
        searched[scene] = TrustedClock.Now;
    }

    /// <summary>Where one visit brings the largest share of what is short. He doesn't go to the same place twice if another is as good.</summary>
    private BaseMapLocationConfiguration BestPlaceFor(Dictionary<ItemName, int> list, bool preferHard = false)
    {
        // Yields are averages, so he looks for twice of what he lacks.
        var lacks = list.Select(want => (item: want.Key, amount: 2 * (want.Value - Owned(want.Key))))
            .Where(lack => lack.amount > 0).ToArray();
        bool isFit = IsArmed && Provisions("Health") >= 60;
        return FreshPlaces.MaxBy(place =>
        {
            float share = lacks.Sum(lack => Math.Min(lack.amount, almanac.Yield(place.sceneToLoad, lack.item))
                / Math.Clamp(FreshPlaces.Max(other => almanac.Yield(other.sceneToLoad, lack.item)), 0.01f, Math.Max(1, lack.amount)));
            float hoursAgo = (float)Math.Min(1, (TrustedClock.Now - searched.GetValueOrDefault(place.sceneToLoad)).TotalHours);
            return (share + hoursAgo * (preferHard ? 2 : 0.1f) + 0.01f) * (isFit || place.difficulty == DifficultyLevels.D1 ? 1 : 0.1f);
        })!;
    }

    public bool IsAmongStrikers => game.Here is nameof(SceneName.Flooded_Village) or nameof(SceneName.Old_Ross_Cave);

    /// <summary>Asks those who hand out the second half of the story, one after the other.</summary>
    public void CallOnStrikers(Func<bool> hasBegun)
    {
        foreach (var (scene, name) in ((SceneName, string)[])[(SceneName.Flooded_Village, KeepYourEyesOpen.Agata),
            (SceneName.Old_Ross_Cave, nameof(TypeCharacter.OldRoss))])
        {
            if (!TravelTo(GameManager.Scenes[scene])) return;
            Settle();
            if (!hasBegun() && World.FindObject(name)?.GetInChildren<NPC_InteractionObject>() is { CanInteract: true } person)
                UseOn(person, () => hasBegun() || QuestWindows.IsAnyVisible);
            Settle();
            if (hasBegun()) return;
        }
    }

    /// <summary>Out, through the place and home again.</summary>
    private void Forage(Expense expense, BaseMapLocationConfiguration place, float minutes = MinutesATrip)
    {
        using (Ledger!.Trip(expense))
        {
            string scene = GameManager.Scenes[place.sceneToLoad];
            if (game.Here == scene && searched.GetValueOrDefault(place.sceneToLoad) > TrustedClock.Now.AddMinutes(-1)) TravelTo("Home");
            Diary.Note($"goes to {place.name} for {expense}");
            if (TravelTo(scene)) Work(minutes);
            if (game.Here == scene) GatherErrands();
            if (game.Here == scene) NoteWhatIsLeft();
            searched[place.sceneToLoad] = TrustedClock.Now;
            if (game.Here == scene && expense is (Expense.Gear or Expense.Level)) Explore();
            TravelTo("Home");
        }
        if (game.Here != "Home") return;
        using (Ledger.Spend(Expense.Home)) Unpack();
    }

    /// <returns>False while something is left that lies here and nowhere else.</returns>
    private bool FindsHidden(ItemSet[] sets)
    {
        if (!PlansAhead) return true;
        foreach (var set in sets.Where(set => Lacking(set) > 0)) Rummage(set);
        return !Hero.IsDead && !sets.Any(set => Lacking(set) > 0 && TripsFor(set.item) >= Unobtainable);
    }

    /// <summary>Where a step says that it lies in some box of this place, he opens one after the other.</summary>
    private void Rummage(ItemSet set)
    {
        if (game.Here is "Home" or Map) return;
        Linger(2, () => false);
        ContainerObject[] boxes = [.. World.FindAll<ContainerObject>().Where(box => IsWorthIt(box) && IsOpenTo(box.Position))];
        if (!boxes.Any(box => box.boxTrigger?.ExistItem((int)set.item) == true)) return;
        int interruptions = 0;
        for (var left = boxes.ToList(); Lacking(set) > 0 && !Hero.IsDead && left.Where(box => box != null).MinBy(Away) is { } box;)
        {
            UseOn(box, () => IsBagOpen || box.IsSpent);
            if (IsBagOpen) Loot();
            else if (IsHunted && interruptions++ < boxes.Length) continue;
            left.Remove(box);
        }
    }

    /// <summary>A lesser cave of this place that he hasn't been in lately.</summary>
    private void Explore()
    {
        var cave = Atlas.Places.FirstOrDefault(place => place is LesserCave or Pantry
            && searched.GetValueOrDefault(place.Scene) < TrustedClock.Now.AddMinutes(-2 * MinutesBetweenSearches)
            && WayTo(GameManager.Scenes[place.Scene]) != null);
        if (cave == null || !IsFit) return;
        searched[cave.Scene] = TrustedClock.Now;
        if (TravelTo(GameManager.Scenes[cave.Scene])) Work(MinutesATrip);
    }

    /// <summary>Whether he bends down, or swings a tool, for that.</summary>
    private bool IsSought(InteractionObject thing)
    {
        if (Almanac.Gives(thing).ToArray() is not { Length: > 0 } gifts) return thing is PickUpObject;
        bool IsWished(ItemName gift) => Shortage(wishes, gift) > 0 && (thing.CheckInventory() || HasClutter);
        bool Feeds(ItemName gift) => needs.Any(need => Helps(ItemManager.database[gift], need) && Provisions(need) < 120) && thing.CheckInventory();
        return IsErrand(thing) || game.Here != "Home" && gifts.Any(gift => IsWished(gift) || Feeds(gift));
    }

    private bool HasClutter => Kit(Carried) is var kit && Bag.Held.Any(item => Value(item, kit) < Clutter);

    private bool IsErrand(Component thing) =>
        thing is InteractionObject source && Almanac.Gives(source).Any(gift => Shortage(errands, gift) > 0);

    private void GatherErrands()
    {
        LetHimselfOut();
        dealtWith.Clear();
        while (!Hero.IsDead && !Flees && LocationSettings.Instance!.Interactables
            .Where(thing => IsErrand(thing) && !dealtWith.Contains(thing) && IsWorthIt(thing) && !IsByAWayOut(thing.Position))
            .Where(thing => game.Here == "Home" || !IsGuarded(thing))
            .OrderBy(Away).FirstOrDefault(thing => IsOpenTo(thing.Position)) is { } source)
            if (IsHunted) Brawl();
            else Use(source);
    }

    /// <summary>The door of a hut may have fallen shut behind him, and then nothing outside is within his reach.</summary>
    private void LetHimselfOut()
    {
        if (!WaysOut.Any(way => IsOpenTo(way.Position)) && World.FindAll<DoorObject>().Where(door => door.CanInteract).MinBy(Away) is { } door)
            Use(door);
    }

    /// <summary>For whoever reads the diary: why he goes home without all that he has come for.</summary>
    private void NoteWhatIsLeft()
    {
        string[] left = [.. LocationSettings.Instance!.Interactables.Where(IsErrand)
            .Select(thing => $"{thing.Prompt} at {thing.Position:0} ({Why(thing)})")];
        if (left.Length > 0) Diary.Note($"leaves {string.Join(", ", left)}");

        string Why(InteractionObject thing)
        {
            if (Flees) return "in flight";
            if (!IsWorthIt(thing)) return "of no use";
            if (IsGuarded(thing)) return "guarded";
            if (IsByAWayOut(thing.Position)) return "by a way out";
            return IsOpenTo(thing.Position) ? "tried in vain" : "out of reach";
        }
    }

    /// <summary>It lets him come near while he walks low.</summary>
    private void Hunt(FaunaCharacterController animal)
    {
        bool IsOver() => animal == null || animal.IsDead || IsHunted;
        for (int tries = 0; tries < 3 && !IsOver() && !IsByAWayOut(animal.Position); tries++)
        {
            Go(() => animal.Position, Within(20, () => IsOver() || Away(animal) < 5), animal.KindName);
            WalkLow(true);
            Go(() => animal.Position, Within(8, () => IsOver() || Away(animal) < 1.6f), animal.KindName);
            if (!IsOver()) Hold(GameKeys.Attack, Within(1.5f, IsOver), 3, "striking " + animal.KindName);
            WalkLow(false);
        }
        if (!IsHunted) dealtWith.Add(animal);
    }
}
