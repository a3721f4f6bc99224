/*
 * Loads and saves an item store at points in the component's life: on start, scene load, pause,
 * resume and quitting, as the flags allow. Save and Load work on a single PlayerPrefsExtend record
 * under saveName, while the subclasses supply Kind, Owner and the conversion through
 * JsonItemsSerializer. The collection or box must sit on the same object, since it is looked up
 * there at each use.
 */
using Tavrel.Game.Core;
using Tavrel.Inventory;

namespace Kestrin.Holdfast;

/// <summary>
/// Keeps items as JSON, with their stats and the money beside them. It is the older way: where an <see cref="ObjectSaverLoader"/> stands
/// beside it, it writes nothing, and reads only until that one has a record of its own.
/// </summary>
public abstract class SaverLoaderBase : Component
{
    public bool loadOnStart = true, loadOnLevelLoad, saveOnApplicationQuit = true, saveOnApplicationPause, loadOnApplicationResume;
    public int waitFramesBeforeLoading;

    /// <summary>
    /// A collection named "Big Box" gets "Holdfast_Collection_big_box". Names that differ only in
    /// case, or in blank against underscore, therefore share one record.
    /// </summary>
    public string saveName => $"Holdfast_{Kind}_{Owner.ToLowerInvariant().Replace(' ', '_')}";

    /// <summary>"Collection" or "Container", and its name.</summary>
    protected abstract string Kind { get; }
    protected abstract string Owner { get; }

    private bool HasSuccessor => Object.Get<ObjectSaverLoader>() != null;

    public void Save()
    {
        if (HasSuccessor) return;
        PlayerPrefsExtend.SetString(saveName, Serialize());
        Log.Detail($"Saved {Kind.ToLowerInvariant()} {Owner}");
    }

    public void Load()
    {
        // This key must be formed as the successor forms its own, with the kind before the name,
        // or the older record would still be read.
        if (HasSuccessor && PlayerPrefsExtend.HasKey(ObjectSaverLoader.GetNameItemsCollection($"{Kind}_{Owner}"))) return;
        if (!PlayerPrefsExtend.HasKey(saveName))
        {
            Log.Warn("No serialized data found with key " + saveName);
            return;
        }
        Log.Detail($"Loaded {Kind.ToLowerInvariant()} {Owner}");
        Deserialize(PlayerPrefsExtend.GetString(saveName));
    }

    protected abstract string Serialize();
    protected abstract void Deserialize(string text);

    protected override void Started()
    {
        if (loadOnStart) StartRoutine(LoadLater());
        Scenes.SceneLoaded += SceneLoaded;
    }

    protected override void Paused(bool isPaused)
    {
        if (isPaused && saveOnApplicationPause) Save();
        // Loading puts the last record in place of the present contents, so changes made since
        // that save are dropped.
        if (!isPaused && loadOnApplicationResume) Load();
    }

    protected override void Quitting()
    {
        if (saveOnApplicationQuit) Save();
    }

    /// <summary>
    /// The event outlives this component and would otherwise go on calling it.
    /// </summary>
    protected override void Destroyed() => Scenes.SceneLoaded -= SceneLoaded;

    private void SceneLoaded(Scene scene)
    {
        if (loadOnLevelLoad && IsActive) StartRoutine(LoadLater());
    }

    private IEnumerator<Wait> LoadLater()
    {
        for (int i = 0; i < waitFramesBeforeLoading; i++) yield return Wait.Frame;
        Load();
    }
}

/// <summary>Stores the collection beside it.</summary>
public class PlayerPrefsCollectionSaverLoader : SaverLoaderBase
{
    public ItemCollectionBase collection => Object.Need<ItemCollectionBase>();

    protected override string Kind => "Collection";
    protected override string Owner => collection.collectionName;
    protected override string Serialize() => JsonItemsSerializer.SerializeCollection(collection);
    protected override void Deserialize(string text) => JsonItemsSerializer.DeserializeCollection(text).ToCollection(collection);
}

/// <summary>Stores the box beside it.</summary>
public class PlayerPrefsContainerSaverLoader : SaverLoaderBase
{
    public IInventoryItemContainer container => Object.Need<IInventoryItemContainer>();

    protected override string Kind => "Container";
    protected override string Owner => container.uniqueName;
    protected override string Serialize() => JsonItemsSerializer.SerializeContainer(container);
    /// <summary>
    /// The whole array is replaced, so each item keeps its slot, and an empty slot or an unknown ID
    /// becomes null.
    /// </summary>
    protected override void Deserialize(string text) => JsonItemsSerializer.DeserializeContainer(text).ToContainer(container);
}
