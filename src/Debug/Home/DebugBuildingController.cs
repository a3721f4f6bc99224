/*
 * Fills the building window with test buttons, pointer tools and a button for each piece of
 * furniture, around the shared sections that HomeToolsWindow.Build adds. AddSA and LoadSA work on
 * the XML file of TestSACollection, and each press reads it afresh.
 */
using System.Text;

namespace Tavrel.Debug;

/// <summary>For tests of building: furniture into the bag, a worn test house, and tools that act where the pointer clicks.</summary>
public sealed class DebugBuildingController : HomeToolsWindow
{
    public override string Title => "Building";

    public void LoadSA()
    {
        var numbers = new StringBuilder();
        foreach (var item in TestSACollection.Load().items) numbers.Append(item.num).Append(' ');
        DebugLog(TestSACollection.GetData().Replace("\n", "").Replace("  ", " ") + "\n\n" + numbers);
    }

    public static void AddSA()
    {
        var collection = TestSACollection.Load();
        // The new number is one above the highest: 3 and 7 give 8. DefaultIfEmpty supplies 0 for
        // an empty list, so the first number is 1.
        collection.items.Add(new(collection.items.Select(item => item.num).DefaultIfEmpty().Max() + 1));
        collection.Save();
    }

    protected override void Build()
    {
        Section("Tests");
        AddTool("zombieWaveBtn", "A wave has been", builder =>
        {
            PlayerPrefsX.SetBool(ZombieWaveControl.PassedKey, true);
            DecreaseDLV(builder);
        });
        AddButton("loadTsaBtn", "Show the test file", LoadSA);
        AddButton("addTsaBtn", "Add to the test file", AddSA);

        Section("A click in the world");
        AddPointerTool<EnemyTestController>("Damages");
        AddPointerTool<CleanerTestController>("Clears ruins");
        AddPointerTool<RobotTestController>("Sends a robot");
        base.Build();

        Section("Furniture");
        var kits = InventoryManager.GetFurnitureBlueprints().Select(blueprint => blueprint.resultItem).OfType<InventoryItemBase>();
        // Several blueprints may give the same item; Distinct keeps one button for it.
        foreach (var item in kits.Distinct())
            AddButton(item.name, item.name, () => InventoryManager.AddItem(item));
    }

    private void AddPointerTool<T>(string text) where T : PointerTool, new() => AddTool(typeof(T).Name, text, _ =>
    {
        // Read before the destroying below. Whichever tool was on goes, so pressing another tool's
        // button swaps tools in one press, and pressing the same one leaves none.
        bool wasOn = World.Find<T>() != null;
        World.Find<PointerTool>()?.Object.Destroy();
        if (!wasOn) new SceneObject(typeof(T).Name).Add<T>();
        DebugLog(wasOn ? "A click acts as usual." : $"A click: {text}. Press again to stop.");
    });
}
