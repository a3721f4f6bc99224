using Kestrin.General;
using Tavrel.Game.Items;

namespace Kestrin.Holdfast;

/// <summary>
/// Gives things to the hero, takes them, counts and finds them, wherever he keeps them. His bags come with a priority, and so do the
/// places where he wears things and the banks where he stores them.
/// </summary>
[CreationOrder(-20)]
public sealed partial class InventoryManager : ManagerBase<InventoryManager>
{
    private sealed class Places
    {
        public readonly List<(ItemCollectionBase Collection, int Priority)> LootTo = [];
        public readonly List<(CharacterUI Collection, int Priority)> EquipTo = [];
        public readonly List<ItemCollectionBase> Banks = [];
        public readonly ItemCollectionBaseAddCounter Counter = new();
    }

    private static readonly PerRun<Places> places = new(() => new());
    private static readonly PerRun<InventoryLangDatabase> texts = new(() => new());
    private static readonly PerRun<bool> wasLoaded = new(() => false);

    /// <summary>What the player is told about items.</summary>
    public static InventoryLangDatabase langDatabase => texts.Value;

    /// <summary>The stored bag of the hero has been filled again.</summary>
    public static bool wasInventoryLoaded
    {
        get => wasLoaded.Value;
        set => wasLoaded.Value = value;
    }

    // ---- Where things go. Registering a collection a second time changes its priority. ----

    public static void AddInventoryCollection(ItemCollectionBase collection, int priority)
    {
        RemoveInventoryCollection(collection);
        places.Value.LootTo.Add((collection, priority));
    }

    public static void RemoveInventoryCollection(ItemCollectionBase collection) =>
        places.Value.LootTo.RemoveAll(entry => entry.Collection == collection);
    public static bool IsInventoryCollection(ItemCollectionBase? collection) => places.Value.LootTo.Exists(entry => entry.Collection == collection);

    public static void AddEquipCollection(CharacterUI collection, int priority)
    {
        RemoveEquipCollection(collection);
        places.Value.EquipTo.Add((collection, priority));
    }

    public static void RemoveEquipCollection(CharacterUI collection) => places.Value.EquipTo.RemoveAll(entry => entry.Collection == collection);
    public static bool IsEquipToCollection(ItemCollectionBase? collection) => places.Value.EquipTo.Exists(entry => entry.Collection == collection);
    public static IEnumerable<CharacterUI> GetEquipToCollections() =>
        places.Value.EquipTo.Select(entry => entry.Collection).Where(living => living != null);

    public static void AddBankCollection(ItemCollectionBase collection)
    {
        if (!places.Value.Banks.Contains(collection)) places.Value.Banks.Add(collection);
    }

    public static void RemoveBankCollection(ItemCollectionBase collection) => places.Value.Banks.Remove(collection);
    public static IEnumerable<ItemCollectionBase> GetBankCollections() => places.Value.Banks.Where(living => living != null);

    /// <summary>In the order in which they were registered.</summary>
    public static IEnumerable<ItemCollectionBase> GetLootToCollections() =>
        places.Value.LootTo.Select(entry => entry.Collection).Where(living => living != null);

    /// <summary>Under it lie the objects of the items that a collection of this name holds.</summary>
    public static SceneObject ObjectsParent(string collectionName) => ItemStorage.For(collectionName);

    /// <summary>The copy on which it is tried whether something fits follows the bags.</summary>
    public static void RebuildCounter()
    {
        places.Value.LootTo.RemoveAll(entry => entry.Collection == null);
        places.Value.Counter.LoadFrom([.. places.Value.LootTo]);
    }

    protected override void Created() => Scenes.SceneLoaded += LevelLoaded;
    protected override void Destroyed() => Scenes.SceneLoaded -= LevelLoaded;

    /// <summary>Collections of the old scene are forgotten, and nothing has to cool down any longer.</summary>
    private static void LevelLoaded(Scene scene)
    {
        places.Value.EquipTo.RemoveAll(entry => entry.Collection == null);
        places.Value.Banks.RemoveAll(bank => bank == null);
        RebuildCounter();
        foreach (var category in ItemManager.database.categories) category.lastUsageTime = 0;
        InventoryItemBase.lastUses.Value.Clear();
    }
}
