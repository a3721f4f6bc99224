using Kestrin.General;
using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Interface;
using Tavrel.Inventory;

namespace Tavrel.Game.Items;

/// <summary>
/// All that the hero's things need to work, with no window at all: his bag, what he wears, his pocket, and those who keep them in order.
/// The first one stays for the whole game; it is there before the hero.
/// </summary>
[CreationOrder(-20)]
public sealed class Belongings : Component
{
    public const uint BagSize = 10;

    private static readonly InstanceHolder<Belongings> only = new();

    public static Belongings? Instance => only.Value;

    /// <summary>The hero has fallen, and until he is up or awake elsewhere he may lose whatever still goes into his bag.</summary>
    public static bool AreAtStake => GameManager.DoRestartHeroAfterDeath;

    /// <summary>The hero has nothing any more, in his bag or on him.</summary>
    public static void LoseAll()
    {
        InventoryManager.RemoveAllItemsInventory();
        InventoryManager.RemoveAllCurrentEquippableItems();
        GameManager.Instance?.DeleteInventory();
    }

    protected override void Created()
    {
        if (!only.Keep(this)) return;
        Object.Add<PlayerManager>();
        Object.Add<InventoryManager>();
        var bag = Add<InventoryUI>("Inventory", BagSize);
        var worn = Add<CharacterUI>("Character", 0);
        var pocket = Add<SkillbarUI>("Skillbar", 1);
        worn.canContainCurrencies = pocket.canContainCurrencies = false;
        Add<BoxUI>("Box", 0);

        // The collections load in this order, and what is worn says how large the bag is.
        foreach (var kept in (ItemCollectionBase[])[worn, bag, pocket]) kept.Object.Add<ObjectSaverLoader>();
        Object.Add<HeroStats>();
        Object.Add<InventoryWindow>();
        Object.Add<TurnsToWindows>();
        NoticeUI.Make();
    }

    private T Add<T>(string name, uint size) where T : ItemCollectionBase, new() => new SceneObject(name, Object).Add<T>(collection =>
    {
        collection.collectionName = name;
        collection.initialCollectionSize = size;
        collection.ignoreItemLayoutSizes = true;
        collection.canUseFromCollection = collection.canDropFromCollection = true;
    });
}
