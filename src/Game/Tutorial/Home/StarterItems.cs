using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Locations;
using Tavrel.Game.Quests;
using Tavrel.Inventory;
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Game.Tutorial;

/// <summary>Once in a game, stocks the sink, the cabinet and a box of the first house.</summary>
public sealed class BoxItemsSpawner : QuestScript
{
    private const string FilledKey = "BoxItemTutorialSpawnTutorial";

    private static readonly (string Box, ItemSet[] Items)[] stock =
    [
        ("Kitchen Sink Loft 1617793560198", [(Food_WaterBottle, 3), (Food_CannedMeat, 4)]),
        ("Makeshift Cabinet 1616503407487", [Clothes_Sneakers, Clothes_TShirt, Clothes_CargoPants]),
        ("Simple Box 1616423391901",
            [(Resources_ScrapMetal, 2), (Resources_Rope, 4), (Resources_Wood, 4), (Resources_Wiring, 3), (Resources_DuctTape, 2)]),
    ];

    public string QuestMessage = "";

    protected override void Describe() => On(QuestMessage).If(() => !Preferences.Has(FilledKey)).Do(Fill);

    private static void Fill()
    {
        foreach (var (name, items) in stock)
        {
            if (BoxTriggerCache.Instance.FindByUniqueName(name) is not { } box) continue;
            foreach (var (item, amount) in items) box.AddItem((int)item, (uint)amount);
            box.Object.Need<ObjectSaverLoader>().Save(anyway: true);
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
