namespace Tavrel.Content.Workshop;

/// <summary>Broken things in places, and the window in which they are repaired.</summary>
[ContentModule]
internal static class Repairs
{
    private const float Width = 760, Picture = 200;

    public static void Register() => ServiceWindows.Register<RepairUI>("Repair", "Inventory/Repair_Title", "repair", new(Width, 440), Fill);

    /// <summary>Makes it ask for a repair: a door, a bench. Quests hear the quest's ID and ":Repaired".</summary>
    /// <param name="icon">The picture of an item that looks like it.</param>
    public static RepairTrigger NeedsRepair(this SceneObject thing, RepairOptions set, string icon, string questID = "", string uniqueName = "")
    {
        thing.Add<Trigger>();
        new SceneObject("Range", thing).Add<TriggerRangeHandler>(range => range.UseRange = 4);
        return thing.Add<RepairTrigger>(repair =>
        {
            repair.repairOptions = set;
            repair.icon = icon;
            repair.questID = questID;
            repair.uniqueName = uniqueName;
        });
    }

    /// <summary>A machine that is repaired once. Add the reactions that follow from that to the same object.</summary>
    /// <param name="name">The place remembers it under this. Its term is Thing/ and this.</param>
    /// <param name="sets">One is drawn; from all if none is given.</param>
    public static RepairObject Broken(this SceneObject thing, string name, string icon, string questID = "", params RepairOptions[] sets)
    {
        thing.NeedsRepair(sets.FirstOrDefault(RepairOptions.Set1), icon, questID);
        thing.Add<LocationSavingObject>(saving => saving.UniqueName = name);
        thing.Add<ResourceController>();
        return thing.Add<RepairObject>(broken =>
        {
            broken.ObjectName = "Thing/" + name;
            broken.SpecificRepairOptions = sets;
        });
    }

    /// <summary>A bench that works once it is repaired. Its lamp blinks until then.</summary>
    /// <param name="uniqueName">Ending in a number.</param>
    public static AdditionalBench BrokenBench(this SceneObject thing, string uniqueName, BlueprintCategory work, RepairOptions set, string icon)
    {
        var category = ItemManager.database.Crafting(work)!;
        thing.Add<RepairTrigger>(repair => { repair.repairOptions = set; repair.icon = icon; });
        thing.Add<ResourceController>();
        thing.Add<ObjectSaverLoader>();
        thing.Add<CraftingLayout>(layout =>
        {
            layout.craftingCategory = category;
            layout.uniqueName = uniqueName;
            layout.loadsItself = true;
        });
        var bench = thing.Add<AdditionalBench>(bench =>
        {
            bench.uniqueName = uniqueName;
            bench.ObjectVerb = "Verb/WorkAt";
            bench.ObjectName = category.nameTerm;
        });
        var lamp = new SceneObject("Lamp", thing) { LocalPosition = new(0, 1.6f, 0) }.Add<PointLight>(lamp => lamp.Reach = 4);
        thing.Add<CraftingTableLight>(light => { light.isBroken = () => bench.IsBroken; light.lightArray = [lamp]; });
        return bench;
    }

    /// <summary>Whether the followed task leads to a place where he has found something broken that takes such a part.</summary>
    /// <param name="isLacking">Only if the hero has too few for it.</param>
    public static bool IsPartFor(ItemName item, bool isLacking = false) => QuestJournal.Instance?.FindQuest(Guide.Followed ?? "") is { State: QuestState.Active } quest
        && quest.Nodes.Exists(step => step is { State: QuestNodeState.Active, Place: { } place }
            && FoundBroken.In(GameManager.ConvertToSceneName(place)).Any(thing => Array.Exists(thing.Parts, row => row.item.ID == (uint)item && (!isLacking || HomeStock.Count(row.item.ID) < row.amount))));

    private static void Fill(RepairUI window, Panel panel)
    {
        float left = Gap.Inside + Picture + 24, inner = Width - left - Gap.Inside;
        window.title = panel;
        window.category = ItemManager.database.Crafting(BlueprintCategory.Repair);
        window.repairIcon = panel.Inset("IconContainer", SKRect.Create(Gap.Inside, 100, Picture, Picture + 32))
            .Put<Picture>("Icon", icon => icon.Style = PictureStyle.Item);
        window.repairIcon.Area.Place(Side.Center, 0, 0, 150, 150);
        window.description = panel.Paragraph("Description", SKRect.Create(left, 100, inner, 120));
        window.container = panel.Put<Row>("ItemsContainer", row => row.Spacing = 10);
        window.container.Pack();
        window.container.Area.At(left, 132 + Picture - Sizes.Slot, inner, Sizes.Slot);
        window.repairButton = panel.MainButton("PositiveButton", "Inventory/Repair_Button", "repair");
    }
}
