using Kestrin.General;
using Tavrel.Game.Items;

namespace Kestrin.Holdfast;

/// <summary>What the hero has: his stats, what he wears, his bags and his pocket. Stands beside his <see cref="Player"/>.</summary>
public sealed class InventoryPlayer : Component
{
    private CharacterUI? _characterUI;
    private SkillbarUI? _skillbarCollection;
    private ItemCollectionBase[] _inventoryCollections = [];

    /// <summary>Finds the collections by the names below, as soon as they are there.</summary>
    public bool dynamicallyFindUIElements = true;
    public string characterCollectionName = "Character", skillbarCollectionName = "Skillbar";
    public string[] inventoryCollectionNames = ["Inventory"];

    /// <summary>Somebody calls <see cref="Init"/> when he is complete.</summary>
    public bool isPlayerDynamicallyInstantiated;
    public bool dontDestroyOnLoad;
    public uint _waitFramesBeforeInit;

    /// <summary>Where worn things hang on his body.</summary>
    public EquipmentBinder[] equipmentBinders = [];

    /// <summary>The hero's stats. They live as long as the game, and keep their listeners.</summary>
    public StatsCollection stats { get; } = new();
    public bool isInitialized { get; private set; }
    public Player? generalPlayer { get; private set; }
    public EquipmentHandler equipmentHandler { get; }

    public InventoryPlayer() => equipmentHandler = new(this);

    /// <summary>What is worn: Head 0, Body 1, Legs 2, Boots 3, Weapon 4, Bag 5.</summary>
    public CharacterUI? characterUI
    {
        get => _characterUI.OrNone() ?? (_characterUI = Find(characterCollectionName) as CharacterUI);
        set => _characterUI = value;
    }

    /// <summary>The pocket.</summary>
    public SkillbarUI? skillbarCollection
    {
        get => _skillbarCollection.OrNone() ?? (_skillbarCollection = Find(skillbarCollectionName) as SkillbarUI);
        set => _skillbarCollection = value;
    }

    public ItemCollectionBase[] inventoryCollections
    {
        get
        {
            if (_inventoryCollections.Length == 0 || Array.Exists(_inventoryCollections, collection => collection == null))
                _inventoryCollections = [.. inventoryCollectionNames.Select(Find).OfType<ItemCollectionBase>()];
            return _inventoryCollections;
        }
        set => _inventoryCollections = value;
    }

    protected override void Created()
    {
        generalPlayer = Object.Get<Player>();
        if (isPlayerDynamicallyInstantiated) return;
        if (_waitFramesBeforeInit == 0) Init();
        else StartRoutine(InitLater());
    }

    public void Init()
    {
        if (isInitialized) return;
        Log.Detail("Initializing InventoryPlayer");
        isInitialized = true;
        stats.dataProviders.Add(() => ItemManager.database.statDefinitions.Select(definition => new Stat(definition)));
        stats.Prepare();
        if (dontDestroyOnLoad) Scenes.Keep(Object);
        BecomeActive();
    }

    /// <summary>Makes this the player to whom whatever is picked up belongs.</summary>
    private void BecomeActive()
    {
        ItemUser.Stats = stats;
        if (generalPlayer != null && PlayerManager.instance is { } players) players.currentPlayer = generalPlayer;
    }

    private ItemCollectionBase? Find(string name) => dynamicallyFindUIElements ? ItemCollectionBase.FindByName(name) : null;

    private IEnumerator<Wait> InitLater()
    {
        for (uint i = 0; i < _waitFramesBeforeInit; i++) yield return Wait.Frame;
        Init();
    }
}
