using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Interaction;
using Tavrel.Game.Interface;
using Tavrel.Game.Locations;
using Tavrel.Inventory;

namespace Tavrel.Game.Characters;

/// <summary>A character whose body can be searched: an enemy, an animal, a follower, a quest character. Each kind has a record of its own.</summary>
public abstract class LootCharacterController : BaseCharacterController, ISaveable
{
    protected const int MostArmor = 95, MostDamage = 9999;
    protected const float DeathPush = 200, SecondsOfPhysics = 5;

    /// <summary>The child that holds its loot; off while it lives.</summary>
    public SceneObject? LootContainer;
    public BoxTrigger? boxTrigger;
    public RagdollDie? ragdollDie;
    public BodyLanguage? bodyLanguage;
    public LocationSavingObject? iSO;

    /// <summary>Straight to the corpse, for one who is found dead.</summary>
    public abstract void ActivateHowLootContainer();

    public abstract void Save();
    public abstract void Load(string? dataJson);
    public abstract string? CreateSaveState(List<SaveItem> lootItems);

    public virtual void Remove() => iSO?.RemoveSavedState();

    public List<SaveItem> GetLootItems() => boxTrigger == null ? [] : boxTrigger.CreateSaveItemsFrom();

    /// <summary>Fills its pockets. Whoever places the character calls this, if it is to carry anything.</summary>
    /// <param name="table">In place of its own.</param>
    public void RollLoot(LootGeneratorSettings? table = null)
    {
        if (LootContainer?.Get<InventoryItemPercentageLootGenerator>() is not { } generator) return;
        generator.GeneratorSettings = table ?? generator.GeneratorSettings;
        generator.GenerateLoot();
    }

    /// <summary>How much of a blow is stopped by so many percent of armour. Halves go to the even number.</summary>
    protected static int ArmorPart(int percent, int damage) => (int)MathF.Round(percent / 100f * damage);

    /// <summary>What gets through the armour: at least 1. Damage without a type ignores armour.</summary>
    protected static int AfterArmor(int armor, int damage, DamageType type) =>
        Math.Clamp(type == DamageType.None ? damage : damage - ArmorPart(Math.Clamp(armor, 0, MostArmor), damage), 1, MostDamage);

    protected override void Created()
    {
        base.Created();
        ragdollDie = Object.Get<RagdollDie>();
        iSO = Object.Get<LocationSavingObject>();
        bodyLanguage = Object.Get<BodyLanguage>();
        boxTrigger = LootContainer?.Get<BoxTrigger>();
        boxTrigger?.saveableObject = this;
        LootContainer?.Get<MonsterLootObject>()?.iSO = iSO;
    }

    /// <summary>The last step of its start: it reads its record, or is written down for the first time.</summary>
    protected void JoinRecord()
    {
        if (iSO is { NeedFirstInit: false }) Log.Error("Ошибка инициализации");
        iSO?.DoFirstInit(this);
    }

    /// <summary>Blood, a flash, a stagger and the number.</summary>
    protected void ShowBlow(int damage, DamageType kind, bool isPlayerHit)
    {
        ragdollDie?.felledBy = kind;
        var hero = PlayerMainCharacterController.Instance;
        bodyLanguage?.Struck(damage, kind, isPlayerHit && hero != null ? Euler.Direction(hero.Position, Position) : default);
        FloatingTextController.CreateFloatingText($"{-damage}", Object, isHeldBack: this is EnemyCharacterController { ShownArmor: > 0 });
    }

    /// <summary>The body is in nobody's way any more, and can be searched.</summary>
    protected void OpenLoot()
    {
        navAgent.OrNone()?.Enabled = false;
        navObstacle?.Enabled = false;
        LootContainer?.Get<MonsterLootObject>()?.EnableLoot();
    }

    /// <param name="forGood">The ragdoll freezes after a while and can't get up again.</param>
    protected void Collapse(bool forGood)
    {
        if (ragdollDie == null) return;
        ragdollDie.EnableRagdoll(DeathPush, 0, 0, 0);
        if (!forGood) return;
        LocationSettings.Instance?.Fallen.Add(ragdollDie);
        LooseGrip.Open(Object);
        ragdollDie.DeleteRagdollPhysic(SecondsOfPhysics);
        if (LootContainer != null) ragdollDie.StartRoutine(KeepLootAtBody(LootContainer, ragdollDie));
    }

    /// <summary>One searches a body where it lies, or as near to it as one can stand. It doesn't slide away from whoever is searching it or looks into it.</summary>
    private IEnumerator<Wait> KeepLootAtBody(SceneObject loot, RagdollDie body)
    {
        do
        {
            yield return Wait.Seconds(0.1f);
            if (loot.Get<MonsterLootObject>() is { isInteracting: true } or { boxTrigger.needSaveOnClose: true }) continue;
            if (!NavQuery.Nearest(body.Middle, 1.5f, out var place)) continue;
            NavQuery.IsClear(Position, place, out var nearest); // it may hang over a wall
            loot.Position = nearest;
        }
        while (body.IsFalling);
    }
}
