using Kestrin.Holdfast;
using Tavrel.Game.Backend;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Interaction;
using Tavrel.Game.Locations;
using Tavrel.Game.Quests;
using Tavrel.Inventory;

namespace Tavrel.Game.Characters;

/// <summary>A cargo that waves come for. "CargoFind" arms it, the hero's approach starts them, and after the last it shows its reward.</summary>
public sealed class DefendBoxControler : Component, IQuestListener
{
    public const string CargoFind = "CargoFind", CargoFound = "Found:Cargo";

    private const string ArmedKey = "EventStart";

    public int startHealth = 2000;
    public float maxDistanceToPlayer = 5.5f;
    public SceneObject? modelBox;
    public ReflectionWaveControl waves = null!;

    /// <summary>On the reward, a container that is switched off until then, and stands in place of the model.</summary>
    public InventoryItemPercentageLootGenerator Loot = null!;
    public LootLevelDependingSettings LootSettings = null!;

    /// <summary>One of each is always in the reward.</summary>
    public ItemName[] PremiumLoot = [];

    private bool eventStart;

    public float health { get; private set; }
    public bool destroyed => health <= 0;

    /// <summary>What is left of it, in percent.</summary>
    public int Condition => (int)MathF.Ceiling(100 * MathF.Max(0, health) / startHealth);

    public void Heard(QuestMessage message)
    {
        Arm(true);
        ShowLoot(false);
    }

    public void TakeDamage(float amount)
    {
        int before = Condition;
        health -= amount;
        if (Condition != before) TrackQuestHUDController.Instance?.CountAnew();
        if (destroyed) modelBox.OrNone()?.SetActive(false);
    }

    public void EnableLoot() => ShowLoot(true);

    /// <summary>The reward is stored as soon as it is drawn, so that it outlasts a restart.</summary>
    public void ChoiseLoot()
    {
        var box = Loot.Object.Need<BoxTrigger>();
        EnableLoot();
        foreach (var item in PremiumLoot) box.AddItem((int)item, 1);
        Loot.GeneratorSettings = LootSettings.Current;
        Loot.GenerateLoot();
        Loot.Object.Need<ContainerObject>().Save();
    }

    protected override void Created()
    {
        health = startHealth;
        eventStart = PlayerPrefsX.GetBool(ArmedKey);
    }

    protected override void SwitchedOn() => QuestBus.Listen(this, CargoFind);

    protected override void SwitchedOff() => QuestBus.Leave(this);

    protected override void Frame()
    {
        if (!eventStart || waves.DefendCompleted || PlayerMainCharacterController.Instance is not { } hero) return;
        if (Vector3.Distance(hero.Position, Position) >= maxDistanceToPlayer) return;
        Arm(false);
        QuestBus.Send(this, CargoFound);
        waves.FirstStart();
        Log.Detail("WaveStart");
        GameAnaliticsManager.Instance?.StartEnemyWave();
    }

    private void ShowLoot(bool isShown)
    {
        modelBox.OrNone()?.SetActive(!isShown && !destroyed);
        Loot.Object.SetActive(isShown);
    }

    private void Arm(bool isArmed) => PlayerPrefsX.SetBool(ArmedKey, eventStart = isArmed);
}
