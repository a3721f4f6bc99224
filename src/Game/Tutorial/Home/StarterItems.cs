using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Crafting;
using Tavrel.Game.Locations;
using Tavrel.Game.Quests;
using Tavrel.Inventory;
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Game.Tutorial;

/// <summary>Once in a game, stocks the sink, the cabinet and a box of the first house.</summary>
public sealed class BoxItemsSpawner : QuestScript
{
    private const string FilledKey = "BoxItemTutorialSpawnTutorial";

    private (string Box, ItemSet[] Items)[] Stock =>
    [
        ("Kitchen Sink Loft 1617793560198", [(itemFirst, 3), (Food_CannedMeat, 4)]),
        ("Makeshift Cabinet 1616503407487", [Clothes_Sneakers, Clothes_TShirt, Clothes_CargoPants]),
        ("Simple Box 1616423391901",
            [(Resources_ScrapMetal, 2), (Resources_Rope, 4), (Resources_Wood, 4), (Resources_Wiring, 3), (Resources_DuctTape, 2)]),
    ];

    private bool isFilling;

    /// <summary>What lies under the sink beside the tins.</summary>
    public ItemName itemFirst = Food_WaterBottle;

    /// <summary>The quest, and what it sends when it begins. It may begin before the place can hear it.</summary>
    public string QuestID = "", QuestMessage = "";

    protected override void Describe()
    {
        On(QuestMessage).Do(Begin);
        AtStart.If(Journal(QuestID).Active).Do(Begin);
    }

    private void Begin()
    {
        if (isFilling || Preferences.Has(FilledKey)) return;
        isFilling = true;
        StartRoutine(Fill());
    }

    /// <summary>A box loads its contents a moment after it has been drawn, and would lose what it was given before.</summary>
    private IEnumerator<Wait> Fill()
    {
        yield return Wait.Frame;
        foreach (var (name, items) in Stock)
        {
            if (BoxTriggerCache.Instance.FindByUniqueName(name) is not { } box) continue;
            var saver = box.Object.Need<ObjectSaverLoader>();
            while (!saver.objectWasLoader) yield return Wait.Frame;
            foreach (var (item, amount) in items)
            {
                box.AddItem((int)item, (uint)amount);
                HomeStock.MarkNew(box, (uint)item);
            }
            saver.Save(anyway: true);
            Preferences.SetInt(FilledKey, 1);
            Log.Detail("Simple Box 1575639080680 add item");
        }
    }
}

/// <summary>Leaves a weapon in a box of a fresh home for a player who has declined the training.</summary>
public sealed class TrainingNeedSpawn : QuestScript
{
    private const int Wear = 20;

    private bool isNew;

    public ItemName itemName;

    protected override void Describe()
    {
        On("LocationManagerLoaded", "Home").If(() => LocationManager.Instance is { isNew: true })
            .Do(() => isNew = !PlayerPrefsX.GetBool(MiniQuestsController.flagTrainingNeed, true));

        // A box loads its contents a moment after it has been drawn.
        On("BuiltItemsSpawn").If(() => isNew).Do(() => isNew = false).Wait(0.5f).Do(Spawn);
    }

    private void Spawn()
    {
        if (BoxTriggerCache.Instance.FindByUniqueName("Simple Box 1575639080680") is not { } box) return;
        box.AddWorn(itemName, Wear);
        Log.Detail("Simple Box 1575639080680 add bat");
        box.Object.Need<ObjectSaverLoader>().Save(anyway: true);
    }
}

internal static class WornItems
{
    /// <summary>However much wear is asked for, a quarter of the thing's life is left.</summary>
    public static void AddWorn(this BoxTrigger box, ItemName item, int wear)
    {
        box.AddItem((int)item, 1);
        var piece = Array.FindLast(box.items, inside => inside?.ID == (uint)item)!;
        piece.durability = Math.Min(wear, piece.MaxDurability * 3 / 4);
    }
}
