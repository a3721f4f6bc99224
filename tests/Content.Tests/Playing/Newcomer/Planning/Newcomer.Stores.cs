namespace Tavrel.Content.Tests.Playing;

/// <summary>What a thing is worth to him who plans ahead: what he takes from a box, carries on a trip, keeps at home and throws away.</summary>
internal sealed partial class Newcomer
{
    /// <summary>Points of each need, and blows of his weapons, that he sets out with.</summary>
    private const float PackedPoints = 100, PackedBlows = 220;

    /// <summary>Five to eight bandages.</summary>
    private static float PackedDressings => 100 + 2 * State.LVL;

    private static readonly Dictionary<string, string> toolUses = Table.ReadAll("tools.tsv").ToDictionary(row => row["item"], row => row["works"]);

    private readonly HashSet<string> unreachable = [];

    private IEnumerable<BoxTrigger> Stores => HomeStock.Boxes.Where(box => !unreachable.Contains(box.uniqueName));

    private HashSet<ItemName>? hoardedOnLittleLull, hoardedOnGreatLull;

    /// <summary>The parts of all that he may make one day: he keeps a stack of each.</summary>
    private HashSet<ItemName> Hoarded =>
        TheOtherHalf.IsMended ? hoardedOnGreatLull ??= PartsUpTo(level: 36) : hoardedOnLittleLull ??= PartsUpTo(level: 24);

    /// <summary>What quests ask for, and no blueprint and no loot yields.</summary>
    private HashSet<ItemName> Unique => field ??= [.. new QuestSupplier().Demands().Except(ItemSources.Loot(int.MaxValue))
        .Where(item => !ItemSources.Blueprints(item, int.MaxValue).Any() && !ItemSources.Gatherables(item).Any())];

    private static HashSet<ItemName> PartsUpTo(int level) => [.. new Economy().Steps
        .Where(step => step.Blueprint.accessLevel <= level
            && (BlueprintCategory)step.Category.ID is BlueprintCategory.Weapons or BlueprintCategory.Clothes
            or BlueprintCategory.Furniture or BlueprintCategory.Resources or BlueprintCategory.Furnace or BlueprintCategory.Repair)
        .SelectMany(step => ItemSources.PartsOf(step.Blueprint), (_, part) => part.item)
        .Concat(new QuestSupplier().Demands()).Append(ItemName.Food_RawMeat).Append(ItemName.Resources_Herbs)];

    private static IEnumerable<InventoryItemBase> Carried =>
        Bag.Held.Concat(InventoryManager.GetAllCurrentEquippableItemsInventory()).Append(InventoryManager.GetCurrentSkillbarItem())
            .OfType<InventoryItemBase>().Distinct();

    private static bool TollIsNext => QuestBook.Find(TheTollQuest.QuestId)!.Running?.State == QuestState.Active;

    private static bool IsArmed => Carried.Where(IsWeapon).Sum(Blows) >= 50;

    private static RequiredInstrument ToolKind(InventoryItemBase item) => (item as EquippableInventoryItem)?.instrument ?? RequiredInstrument.None;
    private static bool IsWeapon(InventoryItemBase item) => Punch(item) > 0 && ToolKind(item) == RequiredInstrument.None;
    private static float Blows(InventoryItemBase item) => item.MaxDurability - item.durability;
    private static bool IsLesson(InventoryItemBase item) => item.Object.Get<LearnBlueprintByUsingItem>() != null;

    private static bool IsWholeLesson(InventoryItemBase item) => item.Object.Get<LearnBlueprintByUsingItem>() is { blueprint: { } plan } lesson
        && Count((ItemName)item.ID) >= lesson.blueprintCount && !State.WasLearnedFoundingBlueprint(plan._ID);

    private static float Points(InventoryItemBase item, string need) => Helps(item, need) ? Stat(item, need) * item.currentStackSize : 0;
    private static float Provisions(string need) => Carried.Sum(item => Points(item, need));

    /// <summary>Of these, what he takes on a trip: weapons, a tool of each kind, dressings, food and drink, in as few slots as may be.</summary>
    private static HashSet<InventoryItemBase> Kit(IEnumerable<InventoryItemBase> among)
    {
        InventoryItemBase[] things = [.. among];
        HashSet<InventoryItemBase> kit = [];
        Pack(things.Where(IsWeapon).OrderByDescending(Punch).Take(4), Blows, PackedBlows);
        foreach (var tools in things.Where(item => ToolKind(item) != RequiredInstrument.None).GroupBy(item => Family(item)))
            Pack(tools.OrderByDescending(Punch).ThenBy(Blows).Take(3), Blows, 40); // the best may be nearly worn out
        foreach (string need in needs)
            Pack(things.Where(item => Helps(item, need) && (need != "Health" || Stat(item, "Hunger") == 0))
                .OrderByDescending(item => Points(item, need))
                .Take(need == "Health" ? 3 : 2), item => Points(item, need), need == "Health" ? PackedDressings : PackedPoints);
        if (TollIsNext) kit.UnionWith(things.Where(item => item.ID == (uint)ItemName.Resources_DevilsBrew));
        if (State.radiation >= 10) kit.UnionWith(things.Where(IsCure).Take(2));
        kit.UnionWith(things.Where(item => Punch(item) == 0 && IsBetter(item)).GroupBy(Family).Select(like => like.MaxBy(Worth)!));
        return kit;

        void Pack(IEnumerable<InventoryItemBase> choice, Func<InventoryItemBase, float> measure, float enough)
        {
            foreach (var item in choice.TakeWhile(_ => enough > 0))
            {
                kit.Add(item);
                enough -= measure(item);
            }
        }
    }

    /// <summary>Things of one family take each other's place.</summary>
    private static string Family(InventoryItemBase item) => ToolKind(item) != RequiredInstrument.None
        ? toolUses.GetValueOrDefault($"{(ItemName)item.ID}", "Special")
        : $"{(item as EquippableInventoryItem)?.equipmentType?.equipmentName}";

    /// <summary>None for what he leaves lying.</summary>
    private float Value(InventoryItemBase item, HashSet<InventoryItemBase> kit)
    {
        var name = (ItemName)item.ID;
        if (needed.Contains(name) || AskedFor(name)) return 1000;
        if (kit.Contains(item)) return 200;
        int besides = Owned(name) - (item.itemCollection == Bag || game.Here == "Home" ? (int)item.currentStackSize : 0);
        if (besides < errands.GetValueOrDefault(name)) return 300;
        if (item is ItemPouchInventoryItem || IsLesson(item) || IsCure(item) || IsPetrol(item)) return 60;
        if (besides < wishes.GetValueOrDefault(name)) return 40 + item.currentStackSize;
        if (item is EquippableInventoryItem) return besides < 2 ? Worth(item) * item.DurabilityPercentage : 0;
        if (besides >= 2 * item.maxStackSize) return 0;
        return needs.Sum(need => Points(item, need)) / 3 + (Hoarded.Contains(name) ? 1 + item.Coins * item.currentStackSize * 4 : 0);
    }

    /// <summary>What belongs to a task, or what a step of a running quest will ask for.</summary>
    private bool AskedFor(ItemName item) => ItemManager.database[item] is not EquippableInventoryItem
        && (ItemManager.database[item].maxStackSize == 1 || Unique.Contains(item))
        && QuestBook.Stories.Any(story => story.Running?.State != QuestState.Successful
            && story.Definition.Nodes.Exists(node => (node.Objective as Objective)?.Needs.Any(set => set.item == item) == true));

    /// <summary>From the open box, the best first, leaving behind whatever of his own is worth less.</summary>
    private void TakeTheBest()
    {
        var kit = Kit(Carried.Concat(Box.Held));
        if (Box.Held.Count() is var stacks and > 0 && stacks <= Bag.GetEmptySlotsCount() && Box.Held.All(item => Value(item, kit) > 0))
            game.Press(Key.R);
        foreach (var item in Box.Held.OrderByDescending(item => Value(item, kit)).ToArray())
        {
            float value = Value(item, kit);
            if (value == 0 || !IsBagOpen || Hero.IsDead || item.itemCollection != Box) continue;
            if (Bag.CanAddItem(item)) Handle("double", item);
            else if (Bag.Held.MinBy(own => Value(own, kit)) is { } least && Value(least, kit) < value) Handle("drag", item, " to " + SlotOf(least));
            if (IsBetter(item) && item.itemCollection == Bag && Punch(item) == 0) kit.Add(item);
        }
    }

    /// <summary>Throws away the least of his things, unless that is worth more than this.</summary>
    private void MakeRoom(float forValue)
    {
        var kit = Kit(Carried);
        if (Bag.Held.MinBy(own => Value(own, kit)) is { } least && Value(least, kit) < forValue) Drop(least);
        CloseBag();
    }

    private void Drop(InventoryItemBase item)
    {
        Handle("click", item);
        if (IsBagOpen) game.Press(GameKeys.DropItem);
        game.Wait(0.5f);
        if (game.Sees("Throw away")) game.Click("Throw away");
    }

    private static int Room(BoxTrigger box) => Math.Max(box.BoxSize, box.items.Length) - box.items.Count(item => item != null);

    private bool OpenStore(BoxTrigger box) => OpenAtHome(box.Object.GetInChildren<InteractionObject>()!, () => IsBagOpen);

    /// <summary>Puts all but his kit into the boxes, like with like, and throws away what he has no use for.</summary>
    /// <param name="room">For so many free slots even the kit has to go.</param>
    private void Stow(int room = 0)
    {
        var kit = Kit(Carried.Concat(HomeStock.InBoxes));
        foreach (var junk in Bag.Held.Where(item => Value(item, kit) == 0 && (item.maxStackSize > 1 || item is EquippableInventoryItem)).ToArray())
            Drop(junk);
        CloseBag();
        var spare = Bag.Held.Where(item => !kit.Contains(item)
            && (room > 0 || !needed.Contains((ItemName)item.ID) && !AskedFor((ItemName)item.ID))).ToList();
        spare.AddRange(Bag.Held.Except(spare).TakeLast(Math.Max(0, room - spare.Count - (int)Bag.GetEmptySlotsCount())).ToArray());

        bool Joins(BoxTrigger box, InventoryItemBase item) =>
            box.items.Any(there => there?.ID == item.ID && there.currentStackSize + item.currentStackSize <= there.maxStackSize);
        BoxTrigger? PlaceOf(InventoryItemBase item) =>
            Stores.FirstOrDefault(box => Joins(box, item)) ?? Stores.FirstOrDefault(box => Room(box) > 0);
        for (int visits = 0; visits < 12 && spare.Select(PlaceOf).OfType<BoxTrigger>().MinBy(Away) is { } box; visits++)
        {
            var these = spare.FindAll(item => PlaceOf(item) == box);
            if (!OpenStore(box)) unreachable.Add(box.uniqueName);
            else
                foreach (var item in these.Where(item => Box.CanAddItem(item)))
                {
                    Handle("double", item);
                    spare.Remove(item);
                }
            CloseBag();
        }
        for (int drops = 0; drops < room && Bag.GetEmptySlotsCount() < room; drops++) MakeRoom(forValue: 200);
    }

    private void Withdraw(ItemSet set)
    {
        if (Lacking(set) > 0 && Bag.GetEmptySlotsCount() < 3) Stow();
        Withdraw(item => item.ID == (uint)set.item && Lacking(set) > 0);
    }

    private void Withdraw(Func<InventoryItemBase, bool> isTaken)
    {
        foreach (var box in HomeStock.Boxes.OrderBy(Away).ToArray())
        {
            if (!box.items.OfType<InventoryItemBase>().Any(isTaken) || !OpenStore(box)) continue;
            foreach (var item in Box.Held.ToArray().Where(isTaken))
            {
                var kit = Kit(Carried);
                if (Bag.CanAddItem(item)) Handle("double", item);
                else if (Bag.Held.MinBy(own => Value(own, kit)) is { } least && Value(least, kit) < 1000)
                    Handle("drag", item, " to " + SlotOf(least));
            }
            CloseBag();
        }
    }

    /// <summary>Rewards for which his bag had no room.</summary>
    /// <returns>Whether there were any.</returns>
    private bool FetchMail()
    {
        Settle();
        if (StoreSaver.Current.mails.Count == 0 || IsHunted || game.Here != "Home") return false;
        game.Press(GameKeys.Store);
        for (int takes = 0; takes < 8 && Bag.GetEmptySlotsCount() > 0; takes++)
        {
            game.Wait(1);
            if (StoreSaver.Current.mails.Select(mail => $"{ItemManager.database[(ItemName)mail.idItem].name}/Take").FirstOrDefault(game.Sees)
                is not { } take) break;
            game.Click(take);
        }
        game.Press(Key.Escape);
        game.Wait(0.5f);
        return true;
    }

    /// <summary>Home from a trip: he stows his finds, eats, and packs his kit anew.</summary>
    private void Unpack()
    {
        unreachable.Clear();
        Tend();
        Stow();
        for (int rounds = 0; rounds < 2; rounds++)
        {
            var kit = Kit(Carried.Concat(HomeStock.InBoxes)).Select(Looks).ToList();
            foreach (var item in Carried) kit.Remove(Looks(item));
            Withdraw(item => kit.Contains(Looks(item)));
            Tend();
        }

        // Opening a box may make its things anew, so he knows them by their looks.
        static (uint, uint, int) Looks(InventoryItemBase item) => (item.ID, item.currentStackSize, item.durability);
    }
}
