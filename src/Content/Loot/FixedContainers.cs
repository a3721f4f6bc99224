using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Loot;

/// <summary>Containers that belong to a scene. Each has a name under which its place remembers it: never change that.</summary>
public static class FixedContainers
{
    /// <summary>Crafting, building and quests count on what lies in the box of this name.</summary>
    public const string StartBoxName = "box_home_init";

    /// <param name="key">One of <see cref="Containers"/>.</param>
    /// <param name="turn">The way it faces; 180 is towards the viewer's side.</param>
    public static SceneObject Container(
        this Site site, string key, float x, float z, string uniqueName, float turn = 180, int tier = 1, float lift = 0) =>
        Stand(site, Containers.Make(key, tier), x, z, uniqueName, turn, lift);

    /// <summary>A supply crate that looks like another thing.</summary>
    internal static SceneObject Crate(this Site site, ContainerShape shape, Vector2 at, string uniqueName, float turn) =>
        Stand(site, Containers.Searched<ContainerObject>(Containers.SupplyCrate, shape, seconds: 2), at.X, at.Y, uniqueName, turn, lift: 0);

    /// <summary>These things, and nothing by chance.</summary>
    public static SceneObject Holding(this SceneObject container, params (ItemName Item, uint Amount)[] things)
    {
        container.GetInChildren<BoxTrigger>()!.Object.Add<BoxInit>(picked =>
            picked.itemsArray = [.. things.Select(thing => new ItemInit(ItemManager.database[thing.Item], thing.Amount))]);
        return container;
    }

    /// <summary>Of what it holds, this piece is good for only so many more blows or shots until it is mended.</summary>
    public static SceneObject Worn(this SceneObject container, ItemName item, int left)
    {
        var picked = container.GetInChildren<BoxInit>()!;
        picked.itemsArray = [.. picked.itemsArray.Select(piece =>
            piece.item.ID == (uint)item ? piece with { durability = piece.item.MaxDurability - left } : piece)];
        return container;
    }

    /// <summary>Gives the container up to so many of these kinds, each by its own chance, in place of its usual loot.</summary>
    public static SceneObject Offering(this SceneObject container, int most, params (ItemName Item, float Chance, uint Amount)[] things)
    {
        container.GetInChildren<ContainerObject>()!.GenerateLoot = false;
        container.GetInChildren<BoxTrigger>()!.Object.Add<InventoryItemPercentageLootGenerator2>(drawn =>
        {
            drawn.items = [.. from thing in things
                select new InventoryItemGeneratorItem(ItemManager.database[thing.Item], thing.Chance, maxStackSize: thing.Amount)];
            drawn.minAmountTotal = drawn.maxAmountTotal = most;
        });
        return container;
    }

    /// <summary>Adds what it lacks of so many.</summary>
    internal static void FillUpTo(this BoxTrigger box, ItemSet set)
    {
        long lacking = set.amount - box.items.Where(inside => inside?.ID == (uint)set.item).Sum(inside => inside!.currentStackSize);
        for (uint most = ItemManager.database[set.item].maxStackSize; lacking > 0; lacking -= most)
        {
            box.AddItem((int)set.item, (uint)Math.Min(lacking, most));
            box.Object.Get<ContainerObject>()?.CanInteract = true;
            box.saveableObject?.Save();
        }
    }

    /// <summary>A box with a combination lock.</summary>
    /// <param name="hint">The term of what is written on it, from which the player works out the code.</param>
    public static SceneObject Strongbox(
        this Site site, float x, float z, string uniqueName, string code, string hint, float turn = 180, float lift = 0)
    {
        var thing = Containers.Searched<PasswordContainerObject>("Containers/Strongbox", ContainerShapes.Strongbox, seconds: 1);
        Containers.Part(thing, "Dial", ContainerShapes.Dial);
        var locked = thing.Need<PasswordContainerObject>();
        locked.questID = uniqueName;
        locked.password = code;
        locked.hint = hint;
        locked.ObjectVerb = "Verb/OpenBox";
        return Stand(site, thing, x, z, uniqueName, turn, lift);
    }

    /// <summary>A safe that opens to whoever turns its dial with patience.</summary>
    public static SceneObject Safe(this Site site, float x, float z, string uniqueName, float turn = 180, int tier = 1)
    {
        var thing = Containers.Searched<SafeContainerObject>("Containers/Safe", ContainerShapes.Safe, seconds: 0);
        thing.Add<SafelockObject>();
        thing.Need<InventoryItemPercentageLootGenerator>().GeneratorSettings = LootTables.Of("Containers/Safe", tier);
        var locked = thing.Need<SafeContainerObject>();
        locked.IgnoreAuto = true;
        return Stand(site, thing, x, z, uniqueName, turn, lift: 0);
    }

    /// <summary>A store under the grass. It is found, and has a cross on the map, only once <see cref="Reveal"/> has been called.</summary>
    public static SceneObject Hatch(this Site site, float x, float z, string uniqueName, float turn = 180, int tier = 1)
    {
        var thing = Containers.Searched<ContainerObject>("Containers/Hatch", ContainerShapes.Hatch, seconds: 2);
        thing.Need<InventoryItemPercentageLootGenerator>().GeneratorSettings = LootTables.Of("Containers/Hatch", tier);
        thing.Need<ContainerObject>().CanInteract = false;
        var cross = thing.Need<MapMarker>();
        cross.Show(MarkerKind.Cross);
        cross.isActive = false;
        return Stand(site, thing, x, z, uniqueName, turn, lift: 0);
    }

    public static void Reveal(this SceneObject hatch)
    {
        var store = hatch.Need<ContainerObject>();
        if (store.CanInteract || store.IsCheked) return;
        store.CanInteract = true;
        hatch.Need<MapMarker>().show();
        store.Save();
    }

    /// <summary>What the aunt has left: enough for the first trip. The food is of the same kind as the first that he finds, and leaves no empties.</summary>
    public static SceneObject StartBox(this Site site, float x, float z, float turn = 180, float lift = 0)
    {
        var chest = Stand(site, Containers.Own(ContainerShapes.StartBox), x, z, StartBoxName, turn, lift);
        chest.Need<BoxTrigger>().Title = "BoxTitle/StartBox";
        return chest.Holding((Clothes_Postbag, 1), (Clothes_FlatCap, 1), (Food_WaterBottle, 1), (Food_StrikeBiscuits, 3), (Heal_Bandages, 2));
    }

    /// <summary>Makes a container a part of whatever it stands on.</summary>
    internal static SceneObject Fix(this SceneObject thing, SceneObject ground, Vector3 place, float turn, string uniqueName)
    {
        thing.SetParent(ground, keepPlace: false);
        thing.LocalPosition = place;
        thing.LocalRotation = Euler.Of(turn);
        thing.Need<LocationSavingObject>().UniqueName = thing.GetInChildren<BoxTrigger>()!.uniqueName = uniqueName;
        return thing;
    }

    private static SceneObject Stand(Site site, SceneObject thing, float x, float z, string uniqueName, float turn, float lift)
    {
        site.Take(x, z, 0.8f);
        return thing.Fix(site.Ground, new(x, site.Land.Height(x, z) + lift, z), turn, uniqueName);
    }
}
