using Tavrel.Game.Interaction;
using Tavrel.Game.Locations;
using Tavrel.Inventory;

namespace Tavrel.Game.Quests;

/// <summary>Puts a copy of a template into the open scene: under the object of a given name, and nowhere if that isn't there.</summary>
/// <param name="resourcePath">The template's key in the catalogue.</param>
public abstract class InstantiateQuestAction(string resourcePath, string locationTransform) : QuestAction
{
    public string ResourcePath => resourcePath;

    /// <summary>Whether the thing stands exactly at the location, instead of keeping the template's own placement below it.</summary>
    protected virtual bool SnapsToLocation => true;

    protected virtual bool IsReady => true;

    public sealed override void Execute()
    {
        if (Catalogue.Template(resourcePath) is not { } template || !IsReady) return;
        var location = locationTransform.Length > 0 ? World.FindObject(locationTransform, inactiveToo: true) : null;
        if (location == null && locationTransform.Length > 0) return; // the hero is elsewhere
        var made = template.Copy(location);
        if (location != null && SnapsToLocation)
        {
            made.Position = location.Position;
            made.Rotation = location.Rotation;
        }
        Configure(made, hasLocation: location != null);
    }

    protected abstract void Configure(SceneObject made, bool hasLocation);

    protected static void Generate(SceneObject? container, LootGeneratorSettings? table)
    {
        if (container?.Get<InventoryItemPercentageLootGenerator>() is not { } generator) return;
        generator.GeneratorSettings = table ?? generator.GeneratorSettings;
        generator.GenerateLoot();
    }

    /// <summary>Files the container in the place's record at once.</summary>
    protected static void Store(SceneObject made)
    {
        if (made.Get<ContainerObject>() is not { } container || made.Get<LocationSavingObject>() is not { } saving) return;
        saving.AssingID();
        container.Save();
    }

    protected void NameQuestOn<T>(SceneObject made) where T : InteractionObject
    {
        if (made.Get<T>() is { } thing) thing.QuestName = Quest.Id;
    }
}

public sealed class InstantiateResourcePrefabQuestAction(string resourcePath, string locationTransform = "")
    : InstantiateQuestAction(resourcePath, locationTransform)
{
    protected override bool SnapsToLocation => false;

    protected override void Configure(SceneObject made, bool hasLocation) => NameQuestOn<InteractionObject>(made);
}

/// <summary>A container filled by its own table, and not tied to the quest.</summary>
public sealed class InstantiateContainerPrefabQuestAction(string prefab, string locationTransform = "")
    : InstantiateQuestAction(prefab, locationTransform)
{
    protected override void Configure(SceneObject made, bool hasLocation) => Generate(made, null);
}

/// <param name="lootTable">The key of a loot table; null for the template's own.</param>
public sealed class InstantiateResourceContainerPrefabQuestAction(string resourcePath, string locationTransform = "", string? lootTable = null)
    : InstantiateQuestAction(resourcePath, locationTransform)
{
    protected override void Configure(SceneObject made, bool hasLocation)
    {
        NameQuestOn<ContainerObject>(made);
        Generate(made, Catalogue.Find<LootGeneratorSettings>(lootTable));
    }
}

public sealed class InstantiateResourceLootCollectionPrefabQuestAction(string resourcePath, string lootCollectionKey, string locationTransform = "")
    : InstantiateQuestAction(resourcePath, locationTransform)
{
    protected override void Configure(SceneObject made, bool hasLocation)
    {
        if (lootCollectionKey.Length == 0 || made.Get<InventoryItemLootCollectionGenerator>() is not { } generator) return;
        generator.lootCollectionKey = lootCollectionKey;
        generator.GenerateLoot();
        Store(made);
    }
}

/// <summary>A container filled by the table for the hero's tier, and not tied to the quest.</summary>
/// <param name="_lootTables">The key of the tables in the catalogue.</param>
public class InstantiateTierBaseContainerQuestAction(string prefab, string _lootTables, string locationTransform = "")
    : InstantiateQuestAction(prefab, locationTransform)
{
    protected override bool IsReady
    {
        get
        {
            if (Tables == null) Log.Error("Empty loot settings. Check action");
            return Tables is { Loot.Length: > 0 };
        }
    }

    protected LootLevelDependingSettings? Tables => Catalogue.Find<LootLevelDependingSettings>(_lootTables);

    protected override void Configure(SceneObject made, bool hasLocation)
    {
        Generate(made, Tables!.Current);
        Store(made);
    }
}

public sealed class InstantiateResourceTierBaseContainerQuestAction(string resourcePath, string _lootTables, string locationTransform = "")
    : InstantiateTierBaseContainerQuestAction(resourcePath, _lootTables, locationTransform)
{
    protected override void Configure(SceneObject made, bool hasLocation)
    {
        NameQuestOn<ContainerObject>(made);
        base.Configure(made, hasLocation);
    }
}

public sealed class InstantiateResourceTierBaseSealedContainerQuestAction(string resourcePath, string _lootTables, string locationTransform = "")
    : InstantiateTierBaseContainerQuestAction(resourcePath, _lootTables, locationTransform)
{
    protected override void Configure(SceneObject made, bool hasLocation)
    {
        NameQuestOn<SealedContainerObject>(made);
        Generate(made.Get<SealedContainerObject>()?.SealedChest.Object, Tables!.Current);
        Store(made);
    }
}
