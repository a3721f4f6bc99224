using Kestrin.General;

namespace Kestrin.Holdfast;

/// <summary>The blueprints of one bench or one page of the book.</summary>
public sealed class CraftingCategory
{
    /// <summary>The slot that takes the fuel, at a bench that burns any.</summary>
    public const uint FuelSlot = 1;

    /// <summary>The category's place in the database.</summary>
    public int ID { get; init; }
    public string name { get; init; } = "";
    public string? icon { get; init; }
    public CraftingBlueprint[] blueprints { get; init; } = [];

    /// <summary>The size of its grid, unless its layouts say otherwise.</summary>
    public uint rows { get; init; } = 3;
    public uint cols { get; init; } = 3;
    public bool alsoScanBankForRequiredItems { get; init; }
    public bool burnsFuel { get; init; }

    /// <summary>With coal in the grid, its crafts are done sooner.</summary>
    public bool isHotterWithCoal { get; init; }

    /// <summary>A craft yields by chance from this to its full amount; 0 where it always yields all.</summary>
    public uint leastYield { get; init; }

    public AudioClipInfo? successAudioClip { get; init; }
    public AudioClipInfo? craftingAudioClip { get; init; }
    public AudioClipInfo? canceledAudioClip { get; init; }
    public AudioClipInfo? failedAudioClip { get; init; }

    public string nameTerm => "Inventory/CraftingCategory/" + name;
    public string nameLocalize => Translations.Find(nameTerm) ?? name;

    public IEnumerable<CraftingBlueprint> Offered => blueprints.Where(blueprint => blueprint.playerLearnedBlueprint);
    public IEnumerable<CraftingBlueprintLayout> Layouts => Offered.SelectMany(plan => plan.blueprintLayouts).Where(layout => layout.enabled);

    /// <summary>As many slots as its largest layout fills.</summary>
    public uint GridSize => Layouts.Select(layout => (uint)layout.Required.Length).DefaultIfEmpty().Max() is > 0 and var most ? most : rows * cols;

    /// <summary>The first blueprint for that item, offered or not.</summary>
    public CraftingBlueprint? Making(uint itemID) => Array.Find(blueprints, blueprint => blueprint.resultItem?.ID == itemID);
}
