using Tavrel.Inventory;

namespace Kestrin.Holdfast;

/// <summary>
/// All that the hero's things need to work, with no window at all: his bag, what he wears, his pocket, and those who keep them in order.
/// The first one stays for the whole game; it is there before the hero.
/// </summary>
[CreationOrder(-20)]
public sealed class Belongings : Component
{
    public const uint BagSize = 10;

    private static readonly Only<Belongings> only = new();

    public static Belongings? Instance => only.Value;

    protected override void Created()
    {
        if (!only.Claim(this))
        {
            Object.Destroy();
            return;
        }
        Scenes.Keep(Object);
        Object.Add<PlayerManager>();
        Object.Add<InventoryManager>();
        Add<InventoryUI>("Inventory", BagSize);
        Add<CharacterUI>("Character", 0).canContainCurrencies = false;
        Add<SkillbarUI>("Skillbar", 1).canContainCurrencies = false;
        Object.Add<InventoryWindow>();
        NoticeUI.Make();
    }

    private T Add<T>(string name, uint size) where T : ItemCollectionBase, new() => new SceneObject(name, Object).Add<T>(collection =>
    {
        (collection.collectionName, collection.initialCollectionSize, collection.ignoreItemLayoutSizes) = (name, size, true);
        collection.canUseFromCollection = collection.canDropFromCollection = true;
    });
}
