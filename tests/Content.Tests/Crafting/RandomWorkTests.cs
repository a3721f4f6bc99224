/*
 * Plays long runs of random deeds at benches, in the blueprint book, at a watermill and in a boat,
 * and checks after each deed that goods are neither lost nor doubled. Each test weighs the goods
 * once at the start, then loops over a deed, a short wait and the same weighing. WorkAt,
 * WorkInTheBook and Shuffle draw from the test's one seeded Random, so adding or moving a draw
 * changes every deed after it. A crash makes the held objects stale, so bench, bag and station are
 * fetched anew.
 */
namespace Tavrel.Content.Tests.Crafting;

/// <summary>Random deeds at each kind of bench, with closed windows, jumps of the date and power cuts between.</summary>
public sealed class RandomWorkTests() : InTheWorkshop(onDisk: true)
{
    [Theory]
    [InlineData(ItemName.Furniture_Bonfire, ItemName.Food_CookedMeat)]
    [InlineData(ItemName.Furniture_CarpentryTable, ItemName.Resources_WoodPlank)]
    [InlineData(ItemName.Furniture_WeaponsMeleeDeskTier4, ItemName.Weapons_IronAx)]
    [InlineData(ItemName.Furniture_UniversalAssemblyTable, ItemName.WeaponUnique_UnionGavelTier1)]
    [InlineData(ItemName.Furniture_TableforParsingTier2, ItemName.Trash_EmptyTinCan)]
    [InlineData(ItemName.Furniture_Garden, ItemName.Food_Corn)]
    [InlineData(null, ItemName.Resources_Rope)]
    public void Nothing_is_lost_or_doubled(ItemName? kind, ItemName product)
    {
        // The seed depends on the product alone, so each case repeats its own choice of deeds from
        // run to run.
        var random = new Random((int)product + 1);
        // Without a bench the work is done in the book, under the category of resources.
        var category = kind is { } item ? Benches.Of(item).Category : BlueprintCategory.Resources;
        var blueprint = ItemManager.database.Crafting(category)!.Making((uint)product)!;
        (uint ID, uint Amount)[] parts = [.. blueprint.requiredItems.Select(row => (row.item.ID, row.amount))];
        uint yield = blueprint.resultItems[0].amount;
        GrowTo(8);
        State.SaveGold(500);
        State.AddSpecialBlueprint(blueprint._ID);
        if (kind == ItemName.Furniture_TableforParsingTier2) Give((product, 15));
        foreach (var (id, _) in parts)
        {
            Give(((ItemName)id, 7));
            StartBox.AddItem((int)id, ItemManager.database.items[id].maxStackSize);
        }
        // The box and then the whole game are saved before the first deed, because a crash without
        // a fresh save falls back to this state, and it has to hold the same goods.
        StartBox.saveableObject!.Save();
        var bench = Build();
        long[] goods = Goods();
        long products = Total((uint)product);
        PlayerPrefsExtend.Save();

        for (int deed = 0; deed < 160; deed++)
        {
            // With 160 deeds this strikes twice, at deeds 54 and 109. Half of the crashes come
            // right after a save, the others lose what was done since the last one.
            if (deed % 55 == 54)
            {
                if (random.Next(2) == 0) PlayerPrefsExtend.Save();
                // The date may also jump backwards. It moves after the save, so the game comes
                // back with a clock that doesn't match what was stored.
                game.Date.Pass(random.Next(-100, 200));
                game.Crash();
                bench = Build();
            }
            else if (!(bench?.Need<ITriggerWindowContainer>().window ?? Book.window).isVisible) Show();
            else if (random.Next(8) == 0) GameManager.HideInventoryWindows();
            else if (random.Next(8) == 0) game.Date.Pass(random.Next(90));
            else if (bench?.Get<CraftingLayout>() is { } slots) WorkAt(slots, random);
            else WorkInTheBook(product, random);
            // One wait in six is long enough for work to move on, while the short ones let the
            // next deed fall into the middle of it.
            game.Wait(random.Next(6) == 0 ? 1.5f : .03f);
            Assert.Equal(goods, Goods());
        }
        // A run in which nothing was ever made would pass the weighing too, so the number of
        // products must have changed by the end.
        Assert.NotEqual(products, Total((uint)product));

        SceneObject? Build() => kind is { } name ? Stand(name) : null;

        void Show()
        {
            if (bench != null) Open(bench);
            else Book.window.Show();
            if (bench == null) Book.OnCategoryButtonClicked(ItemManager.database.Crafting(category)!);
        }

        // Gives one figure for each part, which making the product leaves unchanged. If 2 of a
        // part make 3 products, one run takes 2 * 3 = 6 from the first term and adds 3 * 2 = 6 by
        // the second.
        long[] Goods() => [.. parts.Select(part => Total(part.ID) * yield + Total((uint)product) * part.Amount)];

        // Adds up the places where a thing can be: the stock, what is worn, both sets of slots of
        // the bench, and lines at work. A busy line counts as one piece of its first result, which
        // stands in for the parts it has taken.
        long Total(uint id) => HomeStock.Count(id) + InventoryManager.GetAllCurrentEquippableItemsInventory().Count(worn => worn.ID == id)
            + (bench?.Get<CraftingLayout>() is { } own
                ? own.craftingItemsCollection.GetItemCount(id) + own.craftingRewardItemsCollection!.GetItemCount(id) : 0)
            + (bench?.Get<CraftingTableTrigger>()?.ReadLines().Count(line => line.Busy && line.results[0].item.ID == id) ?? 0);
    }

    [Theory]
    [InlineData(MechanismTrigger.Watermill)]
    [InlineData(TransportTrigger.BoatName)]
    public void Nothing_is_lost_or_doubled_in_a_mechanism_or_in_baggage(string name)
    {
        var random = new Random(name.Length);
        MechanismTrigger.BoatRepaired = 1;
        Give((ItemName.Resources_WoodPlank, 45), (ItemName.Resources_Wood, 30), (ItemName.Food_WaterBottle, 3));
        StayAway(1);
        var bag = InventoryWindow.Instance!;
        long[] goods = Goods();
        bool wasFilled = false;
        for (int deed = 0; deed < 120; deed++)
        {
            // Strikes at deeds 39, 79 and 119, so the last crash is also the last deed and is
            // still followed by a weighing.
            if (deed % 40 == 39)
            {
                if (random.Next(2) == 0) PlayerPrefsExtend.Save();
                game.Crash();
                bag = InventoryWindow.Instance!;
            }
            else if (!Station().isInWindow) Station().OnTriggerUsed(null);
            else if (random.Next(8) == 0) GameManager.HideInventoryWindows();
            else Shuffle([bag.inventory, .. Slots()], random);
            game.Wait(.03f);
            Assert.Equal(goods, Goods());
            // Remembers whether anything ever lay in the station. Otherwise a run whose moves were
            // all refused would pass.
            wasFilled |= !Station().craftingItemsCollection.isEmpty;
        }
        Assert.True(wasFilled);

        // Looked up at each call, so that it is right after a crash too. Single fails if the name
        // is missing or stands there twice.
        CraftingLayoutTrigger Station() => World.FindAll<CraftingLayoutTrigger>(inactiveToo: true).Single(station => station.uniqueName == name);
        // OfType drops a null, so a station without reward slots gives just its one collection.
        IEnumerable<ItemCollectionBase> Slots() =>
            new[] { Station().craftingItemsCollection, Station().craftingRewardItemsCollection }.OfType<ItemCollectionBase>();
        long[] Goods() => [.. new[] { ItemName.Resources_WoodPlank, ItemName.Resources_Wood, ItemName.Food_WaterBottle }
            .Select(item => Count(item) + Slots().Sum(slots => slots.GetItemCount((uint)item)))];
    }

    private static void WorkAt(CraftingLayout bench, Random random)
    {
        var bag = InventoryWindow.Instance!.inventory;
        if (random.Next(4) == 0) bench.SpeedUpButton();
        else Shuffle([bag, bench.craftingItemsCollection, bench.craftingRewardItemsCollection!, Slots.craftFromBox], random);
    }

    /// <summary>Sends a stack over, or drags all or half of it onto any slot.</summary>
    private static void Shuffle(ItemCollectionBase[] sides, Random random)
    {
        var bag = InventoryWindow.Instance!;
        // The target is drawn without regard to the source, so a stack may also be moved within
        // its own side.
        var to = random.GetItems(sides, 1)[0];
        if (sides.SelectMany(side => side.Held).ToArray() is not { Length: > 0 } stacks) return;
        var stack = random.GetItems(stacks, 1)[0];
        uint slot = (uint)random.Next((int)to.collectionSize);
        // One move in three goes through the neighbouring window, which finds the place itself and
        // ignores the target drawn above. In the others, part is 0 for the whole stack or half
        // rounded down: 2 for a stack of 5, but 0 again for a single piece.
        if (random.Next(3) == 0) _ = stack.itemCollection == bag.inventory ? bag.Beside!.Receive(stack) : bag.Beside!.Release(stack);
        else bag.Move(new(stack.itemCollection!, stack.index, to, slot) { part = (uint)random.Next(2) * stack.currentStackSize / 2 });
    }

    private static void WorkInTheBook(ItemName product, Random random)
    {
        Book.Select(Book.entries.FindIndex(entry => entry.blueprint.resultItem!.ID == (uint)product));
        Book.SelectAssemblyLines(random.Next(4));
        // While something is being made, the main button is pressed only once in twelve, so that
        // work often gets the time to finish.
        if (random.Next(3) == 0) Book.OnSpeedUpButtonClicked();
        else if (!Book.progressContainer.isCrafting || random.Next(12) == 0) Book.OnMainButtonClicked();
    }
}
