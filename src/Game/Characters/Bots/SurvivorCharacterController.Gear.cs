using Kestrin.Holdfast;
using Tavrel.Game.Hero;
using Tavrel.Game.Items;

namespace Tavrel.Game.Characters;

/// <summary>How a survivor draws his look and his gear.</summary>
public partial class SurvivorCharacterController
{
    private const float Slowness = 1.5f;

    private static readonly WeaponStats bareHands = new(Damage: 9, AttackSpeed: 0.8f, Range: 1);

    /// <summary>A piece that he may have.</summary>
    /// <param name="Prefab">None for nothing in that place.</param>
    /// <param name="Durability">Percent that is left.</param>
    /// <param name="DeltaDurability">How far its wear may differ from that.</param>
    /// <param name="Chance">Percent, to be among those that are drawn from.</param>
    public sealed record SurvivorEquip(ItemName? Prefab, int Durability = 50, int DeltaDurability = 20, float Chance = 50);

    private readonly List<InventoryItemBase> items = [];
    private SurvivorPartsHolder? partsHolder;

    /// <summary>Keys of templates with a <see cref="SurvivorPartsHolder"/>.</summary>
    public List<string> SurvivorVariant = [];
    public List<SurvivorEquip> HeadItems = [], BodyItems = [], LegsItems = [], BootsItems = [], WeaponItems = [];

    /// <summary>What he has; 0 for nothing.</summary>
    public uint HeadID, BodyID, LegsID, BootsID, WeaponID;

    /// <summary>The chosen entries; -1 leaves the choice to chance, and one past the last is nothing.</summary>
    public int randomHeadNum = -1, randomBodyNum = -1, randomLegsNum = -1, randomBootsNum = -1, randomWeaponNum = -1, randomAppearanceNum = -1;
    public SceneObject? weaponGO;

    public void GenerateEquip()
    {
        items.Clear();
        foreach (var piece in (InventoryItemBase?[])[GetRandomItem(HeadItems, ref randomHeadNum, ref HeadID),
            GetRandomItem(BodyItems, ref randomBodyNum, ref BodyID), GetRandomItem(LegsItems, ref randomLegsNum, ref LegsID),
            GetRandomItem(BootsItems, ref randomBootsNum, ref BootsID)])
            Armor += piece?.Decorator(ItemManager.database.Hero.statArmor)?.intValue ?? 0;
        Wear([.. items]);
        if (WeaponItems.Count > 0) Arm(GetRandomItem(WeaponItems, ref randomWeaponNum, ref WeaponID));
        if (items.Count == 0 || boxTrigger == null) return;
        foreach (var replaced in boxTrigger.items) replaced.OrNone()?.Object.Destroy();
        boxTrigger.items = [.. items];
    }

    /// <returns>The new piece, which is added to his gear; none when no entry passes its chance.</returns>
    public InventoryItemBase? GetRandomItem(List<SurvivorEquip> list, ref int index, ref uint id)
    {
        if (index < 0)
        {
            var candidates = Enumerable.Range(0, list.Count).Where(i => Chance.Range(0f, 100f) <= list[i].Chance).ToList();
            index = candidates.Count > 0 ? Chance.Of(candidates) : list.Count;
        }
        id = 0;
        if (list.ElementAtOrDefault(index) is not { Prefab: { } name } entry) return null;

        var item = ItemPieces.Of(name, 1);
        ItemPieces.Park(item, LootContainer ?? Object);
        int wear = (int)MathF.Round((1 - entry.Durability / 100f) * item.MaxDurability) + Chance.Range(-entry.DeltaDurability, entry.DeltaDurability);
        item.durability = Math.Max(0, Math.Min(wear, item.MaxDurability - 1));
        id = item.ID;
        items.Add(item);
        return item;
    }

    /// <summary>A corpse wears what is remembered of it, or else what is left in its pockets.</summary>
    public override void ActivateHowLootContainer()
    {
        TakeBody();
        var remembered = ((uint[])[HeadID, BodyID, LegsID, BootsID]).Where(id => id != 0)
            .Select(id => ItemManager.database.items.ElementAtOrDefault((int)id)).ToArray();
        Wear([.. (remembered.Length > 0 ? remembered : boxTrigger?.items ?? []).OfType<InventoryItemBase>()]);
        base.ActivateHowLootContainer();
    }

    /// <summary>The model of an item in his hand.</summary>
    protected SceneObject? Hold(ItemName item) =>
        partsHolder == null ? null : Catalogue.Template(EquipmentHandler.Templates + item)?.Copy(partsHolder.WeaponEquipTransform);

    private void TakeBody()
    {
        if (SurvivorVariant.Count == 0 || partsHolder != null) return;
        if (randomAppearanceNum < 0 || randomAppearanceNum >= SurvivorVariant.Count) randomAppearanceNum = Chance.Range(0, SurvivorVariant.Count);
        partsHolder = Catalogue.Make(SurvivorVariant[randomAppearanceNum], Object)?.Get<SurvivorPartsHolder>();
    }

    /// <summary>Making the mesh takes several frames. Until it is ready he keeps his plain look.</summary>
    private void Wear(InventoryItemBase[] pieces)
    {
        if (partsHolder?.Dress(pieces) is not { } model) return;
        partsHolder.StartRoutine(Change());

        IEnumerator<Wait> Change()
        {
            if (TemplatePreloader.IsDrawing) yield return Wait.For(Task.Run(() => model.Mesh));
            Object.Need<Creature>().Model = model;
        }
    }

    private void Arm(InventoryItemBase? weapon)
    {
        var stats = weapon == null ? bareHands : WeaponStats.Unmodified(weapon);
        if (weapon != null) weaponGO = Hold((ItemName)weapon.ID);
        currentWeaponRange = stats.Range;
        currentWeaponDamage = stats.Damage;
        currentAttackSpeed = weapon == null ? stats.AttackSpeed : stats.AttackSpeed / Slowness;
        survivorMovement.currentWeaponType = new(stats.FirstType, stats.SecondType);
        animator.SetFloat("AttackSpeed", currentAttackSpeed);
        animator.SetInt("Weapon", stats.FirstType);
        animator.SetInt("RightWeapon", stats.SecondType);
        animator.SetInt("WeaponSubtype", (int)stats.Subtype);
    }
}
