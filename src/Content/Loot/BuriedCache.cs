/*
 * Places a heap of earth and a suitcase on the same spot, and frees the suitcase once the heap has
 * been dug. Bury builds both objects and, last, puts this component on the heap with a reference
 * to the suitcase. Started then swaps the suitcase's loot settings for those of the island that
 * the scene belongs to, and OnApply makes the suitcase usable and saves it.
 */
namespace Tavrel.Content.Loot;

/// <summary>A suitcase under a heap of fresh earth. This stands on the heap, and hands the suitcase over when that is dug away.</summary>
internal sealed class BuriedCache : EventOnApplyInteraction
{
    private static readonly Model earth = new(() => new MeshKit(24).Paint(Paints.BarkDark * 1.3f, 0.12f).Blob(default, new(1.9f, 1.1f, 1.6f), 0.08f),
        loose: true);

    private static readonly Model stick = new(() => new MeshKit(25).Paint(Paints.Bark).Tube(new(0, 0.3f, 0), new(0.08f, 1.2f, 0), 0.035f, 0.03f, 5)
        .Paint(Paints.Red).Box(new(0.2f, 1.08f, 0), new(0.3f, 0.18f, 0.03f)), loose: true);

    private ContainerObject suitcase = null!;

    public static void Bury(Site site, float x, float z, string uniqueName)
    {
        // The heap comes first, so that it chooses the table before the suitcase fills itself.
        var heap = new SceneObject("Heap", site.Ground) { LocalPosition = new(x, site.Land.Height(x, z), z) };
        // The suffix keeps the heap's name apart from the suitcase's, which takes uniqueName as it
        // is.
        heap.Add<LocationSavingObject>(saving => saving.UniqueName = uniqueName + " heap");
        heap.Add<ResourceController>();
        heap.Add<ExcavationPitOnDuringInteraction>(dug =>
        {
            dug.pit = Containers.Part(heap, "Earth", earth).Object;
            dug.moveToPointPit = new(0, -0.65f, 0);
            dug.enemy = Containers.Part(heap, "Stick", stick).Object;
            dug.moveToPointEnemy = new(0, -1.3f, 0);
        });
        heap.Add<SimpleInteractionObject>(dig =>
        {
            dig.interactionType = InteractionType.Chest;
            dig.InteractionTime = 3;
            dig.ObjectVerb = "Verb/DigUp";
            dig.ObjectName = "Thing/Heap";
        });

        var suitcase = site.Container(Containers.Suitcase, x, z, uniqueName).Need<ContainerObject>();
        // Off until OnApply, so that the suitcase can't be opened while the heap still covers it.
        suitcase.CanInteract = false;
        heap.Add<BuriedCache>(cache => cache.suitcase = suitcase);
    }

    public override void OnApply()
    {
        suitcase.CanInteract = true;
        suitcase.Save();
    }

    protected override void Started() => suitcase.Object.Need<InventoryItemPercentageLootGenerator>().GeneratorSettings =
        LootTables.ByHero(Containers.Suitcase, Atlas.IslandOf(Object.Scene)).Current;
}
