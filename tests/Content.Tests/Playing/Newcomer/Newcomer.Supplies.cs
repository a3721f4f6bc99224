namespace Tavrel.Content.Tests.Playing;

/// <summary>How he gets what a step asks for: from the quest's box, from home, by gathering, by making it, or on further trips.</summary>
internal sealed partial class Newcomer
{
    private const int Outings = 40;

    /// <summary>What he neither stores nor gives up for something better.</summary>
    private readonly HashSet<ItemName> needed = [];

    /// <summary>Hands him ordinary supplies that he would have by then. Without it he finds everything himself.</summary>
    public Action<ItemSet>? Hand { get; set; }

    private static int Lacking(ItemSet set) => set.amount - Count(set.item);

    /// <param name="mayBeHanded">False where getting it is the step itself: then only what chance alone yields is handed to him.</param>
    /// <param name="isOver">Where a box stands beside whoever asks for what is in it, he may have handed it over already.</param>
    /// <returns>False if he has fallen meanwhile.</returns>
    private bool Obtain(ItemSet[] sets, QuestStory story, bool mayBeHanded = true, Func<bool>? isOver = null)
    {
        needed.UnionWith(sets.Select(set => set.item));
        foreach (var set in sets.Where(set => PlansAhead && !mayBeHanded && Lacking(set) > 0 && TripsFor(set.item) > 1)) Rummage(set);
        foreach (var set in sets)
            for (int outings = 0; Lacking(set) > 0; outings++)
            {
                Assert.True(outings < Outings, $"without {set.amount} {set.item}: {Condition}\n{Diary}");
                if (Hero.IsDead || isOver?.Invoke() == true) return false;
                if (PlansAhead && BoxWith(set.item, story) == null) Procure([.. sets.Where(other => BoxWith(other.item, story) == null)]);
                else ObtainMore(set, story, mayBeHanded, outings);
            }
        return !Hero.IsDead && QuestItems.Has(sets);
    }

    private static QuestBox? BoxWith(ItemName item, QuestStory story) =>
        story.Things.OfType<QuestBox>().FirstOrDefault(box => box.IsWanted && box.Items.Any(inside => inside.item == item));

    private void ObtainMore(ItemSet set, QuestStory story, bool mayBeHanded, int outings)
    {
        string[] sources = [.. ItemSources.Gatherables(set.item).Select(name => "Thing/" + name)];
        if (QuestItems.AreInPocket([set]) && Bag.GetEmptySlotsCount() > 0)
        {
            Handle("click", InventoryManager.GetCurrentSkillbarItem()!); // a second click would use it up
            if (IsBagOpen) game.Press(GameKeys.MoveItem);
            CloseBag();
        }
        else if (BoxWith(set.item, story) is { } box)
        {
            if (TravelTo(box.Spot.Scene is { } scene ? GameManager.Scenes[scene] : null)) Fetch(box);
        }
        else if (Hand != null && (mayBeHanded || sources.Length == 0))
        {
            if (outings > 0) MakeRoom(forValue: 250);
            Hand(set with { amount = Lacking(set) });
        }
        else if (QuestItems.Count((int)set.item, withHome: true) > Count(set.item)) TakeFromHome(set.item);
        else if (sources.Length > 0) Gather(set, sources, outings);
        else if (!ItemSources.IsLoot(set.item, State.LVL) && Recipe(set.item) != null) Make(set.item, story);
        else if (TravelTo("Home")) Trip();
    }

    private void TakeFromHome(ItemName item)
    {
        if (!TravelTo("Home")) return;
        KeepHouse();
        foreach (var chest in Chests.Where(chest => chest.boxTrigger!.ExistItem((int)item)).ToArray())
        {
            if (!Open(chest)) continue;
            foreach (var stack in Box.FindAll((uint)item)) Handle("double", stack);
            CloseBag();
        }
    }

    /// <summary>Where he stands, if there is any; otherwise in the next place that is known for it.</summary>
    private void Gather(ItemSet set, string[] sources, int outings)
    {
        InteractionObject? Source() => game.Here == Map ? null : LocationSettings.Instance!.Interactables
            .Where(thing => sources.Contains(thing.ObjectName) && thing.CanInteract && Hero.CanInteract(thing) && !dealtWith.Contains(thing))
            .OrderBy(Away).FirstOrDefault(thing => IsOpenTo(thing.Position));

        if (Source() == null)
        {
            var places = OpenPlaces.OrderByDescending(place => place._iconsItems.Contains(set.item)).Select(place => place.sceneToLoad).ToArray();
            string scene = GameManager.Scenes[places[outings / 3 % places.Length]];
            if (game.Here == scene) Renew();
            else TravelTo(scene);
        }
        while (Lacking(set) > 0 && !Hero.IsDead && Source() is { } thing)
        {
            if (IsHunted) Brawl();
            else Use(thing);
        }
    }
}
