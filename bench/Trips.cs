/*
 * Simulates looting trips and prints statistics. Print picks the places that suit the level, runs
 * Make once for each seed, and then reports by place, by kind of container, by hour of six trips
 * and by item. Make plays the game itself: it enters the home, packs the hero, quits, enters the
 * place and reads what its boxes hold without opening them. World, InventoryManager and the
 * preferences are static and shared, so trips have to run one after another, and the slots have to
 * be counted before the next trip begins.
 */
using Tavrel.Content;
using Tavrel.Content.Places;

namespace Tavrel.Bench;

/// <summary>
/// Sends a hero of some level to the places of his island, in turn and each laid out anew, and prints what comes home if he searches every box and
/// body and keeps the dearest stacks. The loot tables are tuned by this. He brings along what such a hero has on him, and "free" slots are what is left
/// of his bag when all has gone into it.
/// </summary>
internal static class Trips
{
    /// <summary>
    /// GreatLullLevel divides the two kinds of hero: below it IsWorthATrip chooses places of the
    /// first island and Pack gives the plainer kit, from it on the second island and the better
    /// kit. StacksCarried caps what a trip brings home, counted in merged kinds and not in slots of
    /// the bag.
    /// </summary>
    private const int TripsAnHour = 6, StacksCarried = 99, GreatLullLevel = 24;

    /// <summary>In coins.</summary>
    private const float PoorBelow = 2, GoodFrom = 4;

    /// <summary>
    /// Upper limit of the sample contents printed behind each kind of container.
    /// </summary>
    private const int Examples = 12;

    /// <param name="In">How many boxes and bodies hold some of it.</param>
    private sealed record Stack(InventoryItemBase Kind, int Amount, int In)
    {
        /// <summary>In the bag.</summary>
        public int Places => (int)((Amount + Math.Max(1, Kind.maxStackSize) - 1) / Math.Max(1, Kind.maxStackSize));
        /// <summary>
        /// Coins is the price of one piece, so this is the price of the whole amount; Make sorts by
        /// it to find the dearest stacks.
        /// </summary>
        public float Worth => Kind.Coins * Amount;
        public float Gives(string stat) => Amount * (Array.Find(Kind.stats, effect => effect.stat?.statName == stat)?.floatValue ?? 0);
    }

    /// <param name="Empty">Bodies with nothing on them.</param>
    /// <param name="Poor">Bodies with something that is hardly worth the key.</param>
    private sealed record Trip(string Place, int Boxes, int Bodies, int Empty, int Poor, int Found, int Free, Stack[] Carried, Container[] Containers);

    /// <summary>
    /// One box as it was found. Its stacks aren't merged by kind, so two stacks of cloth give a
    /// Holds of length 2, and IsLone is then false.
    /// </summary>
    private sealed record Container(string Kind, Stack[] Holds)
    {
        /// <summary>
        /// Gear is good at whatever price. Anything else is judged by the price of a single piece,
        /// so ten pieces at 1 coin don't make a box good, while one piece at 4 coins does.
        /// </summary>
        public bool IsGood => Array.Exists(Holds, static stack => stack.Kind is EquippableInventoryItem || stack.Kind.Coins >= GoodFrom);
        public bool IsLone(string item) => Holds.Length == 1 && Holds[0].Kind.name == item;
        public override string ToString() => Holds.Length == 0 ? "nothing" : string.Join(" + ", Holds.Select(Words));
    }

    /// <summary>
    /// Rows of the hourly table: each function turns a stack into a number, and Print sums it over
    /// the stacks of an hour. A stack may count in several rows. The case matters in the tool
    /// names: "Pickaxe" doesn't end with "Axe", so it stays out of the axes. Blades need the tool
    /// "None", which leaves out axes that serve as tools, and also things that aren't gear, for
    /// which Tool gives an empty string.
    /// </summary>
    private static readonly (string Name, Func<Stack, float> Of)[] wants =
    [
        ("axes", stack => Count(stack, Tool(stack).EndsWith("Axe"))),
        ("pickaxes", stack => Count(stack, Tool(stack).EndsWith("Pickaxe"))),
        ("bags", stack => Count(stack, stack.Kind is EquippableInventoryItem { extendBySlots: > 0 })),
        ("blades", stack =>
            Count(stack, Tool(stack) == "None" && stack.Kind.WeaponSubtype is WeaponSubtype.Dagger or WeaponSubtype.Sword or WeaponSubtype.Axe)),
        ("guns", stack => Count(stack, stack.Kind.weaponType == WeaponType.Range)),
        ("clothes", stack => Count(stack, stack.Gives("Armor") > 0)),
        .. Enumerable.Range(1, 5).Select(tier => ($"gear of tier {tier}", (Func<Stack, float>)(stack => Count(stack, TierOf(stack) == tier)))),
        ("health of medicine", stack => stack.Kind.name.StartsWith("Heal") ? stack.Gives("Health") : 0),
        ("hunger stilled", stack => stack.Kind.name == "Food_RawMeat" ? 0 : stack.Gives("Hunger")),
        ("thirst stilled", stack => stack.Gives("Water")),
        ("coins' worth", stack => stack.Worth),
        ("places: rubbish", stack => stack.Kind.categoryName == "Trash" ? stack.Places : 0),
        ("places: gear", stack => stack.Kind is EquippableInventoryItem ? stack.Places : 0),
        ("places: food", stack => stack.Kind.categoryName.Contains("Food") ? stack.Places : 0),
        ("places: medicine", stack => stack.Kind.categoryName == "Heal" ? stack.Places : 0),
        ("places: materials", stack => stack.Kind.categoryName.Contains("Resources") ? stack.Places : 0),
    ];

    /// <summary>
    /// The count is both the number of trips and the number of hours, and has to be above zero for
    /// the averages and divisions below. At least one place must suit the level, since the seeds
    /// are spread by the remainder of dividing by the number of places.
    /// </summary>
    public static void Print(int count, int level)
    {
        // Set before the first trip, because each trip starts the game twice and its lesser
        // messages would run into the report.
        Log.MinimumLevel = LogLevel.Warning;
        string[] places = [.. Atlas.Places.Where(place => IsWorthATrip(place, level)).Select(place => $"{place.Scene}")];
        // The seed chooses the place as well as the chance in it. With three places, seeds 0, 3
        // and 6 go to the first one, each with other loot. The spread into an array runs all trips
        // here, so the queries below read finished records and don't play the trips again.
        Trip[] trips = [.. Enumerable.Range(0, count).Select(seed => Make(places[seed % places.Length], seed, level))];
        // The free slots can fall below zero, which tells how many slots are lacking for
        // everything that was found. The sample behind them is the load of the first trip to that
        // place.
        foreach (var place in trips.GroupBy(trip => trip.Place))
            Console.WriteLine($"{place.Key}: {place.Average(trip => trip.Boxes):0.0} containers, {place.Average(trip => trip.Bodies):0.0} bodies ({place.Average(trip => trip.Empty):0.0} empty, {place.Average(trip => trip.Poor):0.0} poor), "
                + $"{place.Average(trip => trip.Found):0.0} stacks found, {place.Average(trip => trip.Free):0.0} slots free ({place.Min(trip => trip.Free)} to {place.Max(trip => trip.Free)}), such as\n  "
                + string.Join(", ", place.First().Carried.Select(stack => $"{Words(stack)} ({stack.In})")));

        Console.WriteLine("\nContainers: how many, with something good, with nothing but cloth, with one stack of anything, such as");
        // Bodies aren't in these groups, as Make leaves them out of Containers. The commonest kind
        // comes first.
        foreach (var kind in trips.SelectMany(trip => trip.Containers).GroupBy(box => box.Kind).OrderByDescending(kind => kind.Count()))
            Console.WriteLine($"{kind.Key,-18}{kind.Count(),5}{Part(kind, static box => box.IsGood)}{Part(kind, static box => box.IsLone("Resources_Cloth"))}"
                + $"{Part(kind, static box => box.Holds.Length == 1)}  {string.Join("; ", kind.Take(Examples))}");

        // Every run of six trips counts as an hour.
        Stack[][] hours =
            [.. trips.Select((_, first) => trips.Concat(trips).Skip(first).Take(TripsAnHour).SelectMany(trip => trip.Carried).ToArray())];
        // The hours overlap and wrap round: hour n begins with trip n and goes on with trip 0
        // after the last, so each trip also begins an hour. With 60 trips, hour 58 holds trips 58,
        // 59, 0, 1, 2 and 3.
        Console.WriteLine($"\n{$"An hour of {TripsAnHour} trips",-26}{"mean",8}{"unlucky",9}{"lucky",8}{"hours without",15}");
        foreach (var (name, of) in wants)
        {
            // Sorted upwards, because the unlucky and lucky columns are read by position: with 60
            // hours they are sums[6] and sums[53], so that six hours lie beyond either of them.
            float[] sums = [.. hours.Select(hour => hour.Sum(of)).Order()];
            // A whole-number division, which cuts off the rest: 7 hours of 60 without any give 700
            // / 60 = 11 %.
            int without = sums.Count(sum => sum == 0) * 100 / count;
            Console.WriteLine($"{name,-26}{sums.Average(),8:0.0}{sums[count / 10],9:0}{sums[^(1 + count / 10)],8:0}{without,13} %");
        }

        Console.WriteLine($"\nAll {count} trips: {trips.Average(trip => trip.Carried.Sum(static stack => stack.Places)):0.0} places in the bag for each, "
            + $"{trips.Average(trip => trip.Carried.Sum(stack => stack.Kind is EquippableInventoryItem ? stack.Places : 0)):0.0} of them with gear");
        // Make has merged the stacks of a kind within a trip, so the size of a group is the number
        // of trips that brought it home.
        foreach (var kind in trips.SelectMany(trip => trip.Carried).GroupBy(stack => stack.Kind.name).OrderBy(kind => kind.Key))
            Console.WriteLine($"{kind.Sum(stack => stack.Amount),6} in {kind.Count(),4} trips  {kind.Key}");
    }

    /// <summary>
    /// Decides which places the hero of this level is sent to; entries of another type than
    /// StaticMapLocationConfiguration are left out at once.
    /// </summary>
    private static bool IsWorthATrip(Place place, int level)
    {
        if (place.Entry is not StaticMapLocationConfiguration) return false;
        var island = Atlas.IslandOf(place.Scene);
        // Low levels get the places of the first island that renew after moving; the difficulty is
        // looked at only for the second island.
        if (level < GreatLullLevel) return island == Islands.First && place.Renewal == TypeScene.afterMoving;
        return island == Islands.Second && place.Entry.difficulty > DifficultyLevels.D1;
    }

    /// <summary>
    /// Plays one trip and sums it up. The pack is made at home and has to outlast World.Quit,
    /// because the free slots are worked out from the hero's inventory after the second Enter.
    /// </summary>
    private static Trip Make(string place, int seed, int level)
    {
        Preferences.OpenInMemory();
        Enter("Home", seed, level);
        Pack(level);
        World.Quit();
        Enter(place, seed, level);

        // Inactive boxes count as well, so loot that isn't switched on yet at the start is part of
        // the trip.
        var boxes = World.FindAll<BoxTrigger>(inactiveToo: true);
        var bodies = boxes.Where(static box => box.Object.Get<MonsterLootObject>() != null).ToArray();
        // Merges the stacks of all boxes and bodies by item ID, so a kind appears once for each
        // trip. Kind comes from the database and not from the piece found. In is the number of
        // stacks that were merged.
        Stack[] found = [.. boxes.SelectMany(box => box.items).OfType<InventoryItemBase>().GroupBy(item => item.ID)
            .Select(same => new Stack(ItemManager.database.items[same.Key], same.Sum(item => (int)item.currentStackSize), same.Count()))];
        int empty = bodies.Count(static body => body.IsEmpty);
        // An empty body is worth 0 and so falls below the limit too, which is why the empty ones
        // are taken off: if 4 bodies are worth less than 2 coins and 3 of them are empty, 1 is
        // poor.
        int poor = bodies.Count(static body => body.items.OfType<InventoryItemBase>().Sum(static item => item.Coins * item.currentStackSize) < PoorBelow) - empty;
        // Things lying about, each taken as one piece, and only of kinds that no box or body
        // holds. They use up slots in the next line but don't enter Found or Carried.
        var lying = World.FindAll<PickUpObject>().SelectMany(static thing => thing.PickUpItems).Select(static entry => entry.pickupItem)
            .Where(item => !Array.Exists(found, stack => stack.Kind.ID == item.ID)).DistinctBy(static item => item.ID).Select(static item => new Stack(item, 1, 1));
        int free = (int)InventoryManager.GetCountEmptySlotsInventory() - found.Concat(lying).Sum(Slots);
        // The title of a container is cut after its first slash. Without a slash IndexOf gives -1,
        // the cut starts at 0 and the whole title stays.
        return new(place, boxes.Count - bodies.Length, bodies.Length, empty, poor, found.Length, free, [.. found.OrderByDescending(stack => stack.Worth).Take(StacksCarried)],
            [.. boxes.Except(bodies).Select(static box => new Container(box.Title[(box.Title.IndexOf('/') + 1)..],
                [.. box.items.OfType<InventoryItemBase>().Select(static item => new Stack(ItemManager.database.items[item.ID], (int)item.currentStackSize, 1))]))]);
    }

    /// <summary>
    /// Drops the category before the first underscore: 12 of Resources_Wood read "12 Wood". A name
    /// without an underscore stays whole.
    /// </summary>
    private static string Words(Stack stack) => $"{stack.Amount} {stack.Kind.name[(stack.Kind.name.IndexOf('_') + 1)..]}";
    /// <summary>
    /// The mean of 100 for a hit and 0 for a miss is the percentage. It needs at least one box,
    /// which a group from GroupBy has.
    /// </summary>
    private static string Part(IEnumerable<Container> boxes, Func<Container, bool> counts) => $"{boxes.Average(box => counts(box) ? 100 : 0),5:0} %";

    /// <summary>
    /// Starts the game in a place and advances it until LocationManager exists and reports that it
    /// is initialized. The level is written before GameContent.Begin, so that the place is begun
    /// with it.
    /// </summary>
    private static void Enter(string place, int seed, int level)
    {
        World.Begin(seed);
        GameContent.Register();
        PlayerPrefsExtend.SetFloat("LVL", level);
        GameContent.Begin(place);
        while (LocationManager.Instance is not { isInitializationCompleted: true }) World.Advance(0.05f);
        World.Advance(0.05f);
    }

    /// <summary>
    /// Fills the bag of the new hero at home. What he has here also decides in Slots which finds
    /// join a stack and which clothes are put on.
    /// </summary>
    private static void Pack(int level)
    {
        (ItemName Item, uint Count)[] supplies = level < GreatLullLevel
            ? [(ItemName.Food_WaterBottle, 5), (ItemName.Food_CannedMeat, 4), (ItemName.Food_RawMeat, 3), (ItemName.Heal_FirstAidKit, 1),
                (ItemName.Resources_Wood, 10), (ItemName.Heal_Bandages, 6)]
            : [(ItemName.Food_WaterBottle, 19), (ItemName.Food_CannedMeat, 19), (ItemName.Heal_FirstAidKit, 3), (ItemName.Resources_Bolts, 10), (ItemName.Resources_Rope, 15),
                (ItemName.Resources_HardWood, 1), (ItemName.Resources_WoodPlank, 3), (ItemName.Resources_Lipstick, 4), (ItemName.Resources_CageKey, 1)];
        // The arms are tried from the top, so the second one covers levels 5 to 23.
        ItemName[] worn = level switch
        {
            < 5 => [ItemName.Clothes_RegularBackpack, ItemName.Clothes_FlatCap, ItemName.Weapons_Machete],
            < GreatLullLevel => [ItemName.Clothes_RegularBackpack, ItemName.Clothes_Cowboyhat, ItemName.Clothes_ReinforcedTshirt, ItemName.Clothes_ReinforcedJeans,
                ItemName.Clothes_BootsReinforced, ItemName.Weapons_HomemadeSword],
            _ => [ItemName.Clothes_TacticalBackpack, ItemName.Clothes_Motorcyclehelmet, ItemName.Clothes_MetalBarrelArmorForTheChestSection,
                ItemName.Clothes_MetalBarreledTrousers, ItemName.Clothes_BootsReinforcedWithMetalElements, ItemName.Weapons_AdvancedMachete],
        };
        ItemName[] carried = level < GreatLullLevel ? [ItemName.Weapons_BoneAx, ItemName.Weapons_BoneHammer] : [ItemName.Weapons_FireAxe, ItemName.Weapons_FirePick, ItemName.Weapons_Pistol];
        // Worn things come first, with the backpack at their head, and are used at once; supplies
        // and tools follow when that is done.
        foreach (var item in worn)
        {
            InventoryManager.AddItems([ItemPieces.Of(ItemManager.database[item], 1)]);
            // Does nothing if the item didn't get into the inventory.
            InventoryManager.FindItemInventory(item)?.Use();
        }
        // The tools join the supplies as single pieces and aren't used, so they take up room in
        // the bag.
        foreach (var (item, count) in supplies.Concat(carried.Select(static tool => (tool, 1u)))) InventoryManager.AddItems([ItemPieces.Of(ItemManager.database[item], count)]);
    }

    /// <summary>That it needs beside what the hero has: it joins its like, and clothes that he lacks are put on.</summary>
    private static int Slots(Stack stack)
    {
        // One piece goes on the body if nothing is worn in its place, so 3 pieces that don't stack
        // need 2 slots. Weapons are left out and take the way below.
        if (stack.Kind is EquippableInventoryItem gear && gear.equipmentType?.equipmentName != EquipmentName.Weapon && InventoryManager.WornInPlaceOf(gear) == null) return stack.Places - 1;
        long own = InventoryManager.GetItemCount(stack.Kind.ID), most = Math.Max(1, stack.Kind.maxStackSize);
        // Slots with the find less slots without it, both rounded up. With 15 owned, 10 found and
        // 20 to a stack: 44 / 20 - 34 / 20 = 2 - 1 = 1 slot. With only 5 found it is 39 / 20 - 34
        // / 20 = 0.
        return (int)((own + stack.Amount + most - 1) / most - (own + most - 1) / most);
    }

    /// <summary>
    /// Gives 0 for what isn't gear or has no rarity, so that it falls into none of the tier rows,
    /// which start at 1.
    /// </summary>
    private static int TierOf(Stack stack) => (int)((stack.Kind as EquippableInventoryItem)?.rarity?.ID ?? 0);
    private static string Tool(Stack stack) => $"{(stack.Kind as EquippableInventoryItem)?.instrument}";
    private static float Count(Stack stack, bool counts) => counts ? stack.Amount : 0;
}
