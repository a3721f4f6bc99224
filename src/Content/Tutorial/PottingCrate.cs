using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Tutorial;

/// <summary>
/// The crate in the garden. It holds whatever a hero without an axe lacks for a new one, and what the first days ask for while the road
/// is shut, so that no loss leaves him stuck. Bamboo he picks himself, as long as any grows beside it.
/// </summary>
internal sealed class PottingCrate : Component, IQuestListener
{
    public const string BoxName = "Potting crate";

    private static readonly ItemSet[] axeParts = [(Resources_Bamboo, 3), (Resources_AnimalBones, 3), Resources_Rope];
    private static readonly ItemName[] axes = [Weapons_BoneAx, Weapons_IronAx, Weapons_Steelax, Weapons_Titaniumax];

    private BoxTrigger Box => field ??= Object.GetInChildren<BoxTrigger>()!;

    private static bool HasAxe => Array.Exists(axes, axe => QuestItems.Count((int)axe, withHome: true) > 0
        || InventoryManager.GetCurrentEquippableItem(EquipmentName.Weapon)?.ID == (uint)axe);

    /// <summary>In the garden, ready to be picked.</summary>
    public static bool HasBambooBesideIt => World.FindAll<BushObject>().Exists(static plant => plant.CanInteract && plant.Gives((uint)Resources_Bamboo));

    private static IEnumerable<ItemSet> Wanted
    {
        get
        {
            if (QuestUtilities.IsQuestActive(HomeOfTheFirstDays.FirstAid)) return [Resources_Herbs];
            if (QuestUtilities.IsQuestActive(HomeOfTheFirstDays.FirstFire)) // it goes into the fire and then into a wall
                return [(Resources_Bamboo, IsToMakeOne(HomeOfTheFirstDays.FirstFire) ? 14 : 6)];
            if (IsToMakeOne(HomeOfTheFirstDays.Axe) || IsToMakeOne(HomeOfTheFirstDays.FirstAxe)) return axeParts;
            if (QuestUtilities.IsQuestActive(HomeOfTheFirstDays.Stakes))
                return HasAxe ? [(Resources_Bamboo, 4)] : [(Resources_Bamboo, 4), .. axeParts[1..]];
            if (HasAxe) return [];
            return axeParts;
        }
    }

    private static bool IsToMakeOne(string quest) => QuestBook.Find(quest)?.Running is { State: QuestState.Active } running
        && running.Nodes.Exists(static node => node is { Objective: Objective.Craft, State: not QuestNodeState.True });

    public static SceneObject Put(Site site, float x, float z)
    {
        site.Take(x, z, 0.8f);
        var crate = Containers.Own(ContainerShapes.FoodCrate).Fix(site.Ground, new(x, site.Land.Height(x, z), z), 160, BoxName);
        crate.Need<BoxTrigger>().Title = "BoxTitle/PottingCrate";
        crate.Need<BoxTrigger>().onlyGives = true; // what is made and built at Home draws on other boxes
        crate.Need<ContainerObject>().ObjectName = "Thing/PottingCrate";
        return crate.Add<PottingCrate>().Object;
    }

    public void Heard(QuestMessage message) => TopUp();

    protected override void Started()
    {
        After(0.3f, TopUp);
        QuestBus.Listen(this, "SaveInventory");
        QuestBus.Listen(this, QuestMessages.StateChanged);
    }

    protected override void Destroyed() => QuestBus.Leave(this);

    private void TopUp()
    {
        if (Box.needSaveOnClose) return;
        // That evening the bag has to hold a house's worth of bamboo, and the axe comes later.
        if (QuestUtilities.IsQuestActive(HomeOfTheFirstDays.FirstFire) && !Box.IsEmpty)
            Box.items = Array.ConvertAll(Box.items, static piece => piece?.ID == (uint)Resources_Bamboo ? piece : null);
        foreach (var (item, amount) in Wanted)
        {
            if (item == Resources_Bamboo && HasBambooBesideIt) continue;
            long inside = Box.items.Where(piece => piece?.ID == (uint)item).Sum(piece => piece!.currentStackSize);
            long lacking = amount - inside - QuestItems.Count((int)item, withHome: true);
            if (lacking < 1) continue;
            Box.AddItem((int)item, (uint)lacking);
            Box.saveableObject?.Save();
        }
    }
}
