using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Interface;
using Tavrel.Game.Items;
using static Tavrel.Game.Characters.BaseMovementController;

namespace Tavrel.Game.Characters;

/// <summary>The weapon that a companion was given. He does half of its damage.</summary>
public sealed partial class FollowerCharacterController
{
    private static readonly WeaponStats bareHands = new(Damage: 5, AttackSpeed: 1, Range: 1.5f, Subtype: WeaponSubtype.Unarmed);

    private WeaponStats weapon = bareHands;
    private SceneObject? weaponModel;

    private const string Given = "Given_";

    private string GivenTag => Given + templateKey;

    public SceneObject? WeaponMountTransform;

    /// <summary>The weapon that he brings along when he is first met.</summary>
    public uint invetoryIDweapon;
    public bool shouldEquipWeapon, infiniteWeaponDurability;

    public InventoryItemBase? inventoryWeapon { get; private set; }
    public int weaponDamage => weapon.Damage;
    public float weaponRange => weapon.Range;
    public float weaponAttackSpeed => weapon.AttackSpeed;

    /// <param name="weaponItemID">0 for none.</param>
    public void EquipWeaponItem(uint weaponItemID) =>
        EquipWeaponItem(weaponItemID == 0 ? null : ItemPieces.Of(ItemPieces.Definition((int)weaponItemID), 1));

    /// <param name="item">The weapon is the follower's from now on, and must lie in no collection.</param>
    public void EquipWeaponItem(InventoryItemBase? item)
    {
        if (WeaponMountTransform == null) item = null;
        if (item == null || item != inventoryWeapon) SetWeapon(item);
        Save();
    }

    /// <summary>Those of the quest whom the hero has brought where they wanted to go give back what he lent them.</summary>
    public static void ReturnWeapons(Quest quest)
    {
        foreach (string tag in quest.Tags.Keys.Where(static tag => tag.StartsWith(Given, StringComparison.Ordinal)).ToArray())
        {
            if (TakeGiven(quest, tag) is not { } lent) continue;
            foreach (var follower in World.FindAll<FollowerCharacterController>())
                if (follower.GivenTag == tag && follower.quest == null) follower.EquipWeaponItem(null);
            Status.Instance?.AddItemInfo(lent, 1);
            RequestedItemsKeeper.Return(lent);
        }
    }

    private void SetWeapon(InventoryItemBase? item)
    {
        animator.SetBool("AttackPrepare", false);
        weaponController.OrNone()?.OnRelax();
        weaponModel.OrNone()?.Destroy();
        inventoryWeapon.OrNone()?.Object.Destroy();
        if (movementController.State == CharacterState.Attacking)
        {
            movementController.hitPerformed = true;
            animator.SetBool(Attacking, false);
            movementController.State = CharacterState.Idle;
        }

        inventoryWeapon = item;
        weaponModel = item == null ? null : Hold(item);
        weaponController = weaponModel?.Get<WeaponController>();
        weapon = item == null ? bareHands : Halved(WeaponStats.Of(item, missing: bareHands));
        animator.SetFloat("AttackSpeed", weapon.AttackSpeed);
        movementController.SetWeapon(weapon.FirstType, weapon.SecondType, weapon.Subtype, force: !IsDead);
        canSwitchAttack = canMove = true;

        static WeaponStats Halved(WeaponStats whole) => whole with { Damage = whole.Damage / 2 };
    }

    private SceneObject? Hold(InventoryItemBase item)
    {
        ItemPieces.Park(item, Object);
        string key = EquipmentHandler.Templates + item.name;
        if (!Catalogue.Has(key) || Catalogue.Make(key, WeaponMountTransform) is not { } model) return null;
        WeaponStats.ShowModifications(item, model);
        return model;
    }

    /// <summary>
    /// Whoever leaves the hero may be met again further on in the same quest, under another id. What he was given waits for him in a tag of it.
    /// </summary>
    private void HandOnWeapon()
    {
        if (quest is null || isDied || infiniteWeaponDurability || inventoryWeapon.OrNone() is not { } given) return;
        quest.SetTag(GivenTag, JsonHelper.WriteRecord(ExtendsBoxTrigger.CreateSaveItemsFrom([given])[0]));
    }

    private void TakeUpWeapon()
    {
        if (quest != null && TakeGiven(quest, GivenTag) is { } given) EquipWeaponItem(given);
    }

    private static InventoryItemBase? TakeGiven(Quest quest, string tag)
    {
        if (quest.GetTag(tag) is not { Length: > 0 } text) return null;
        quest.DeleteTag(tag);
        return FollowerTags.Read<SaveItem>(text) is { } given
            ? ItemPieces.Restore((int)given.id, 1, given.durability, given.repair, ItemPieces.ModsFromText(given.instaledMod)) : null;
    }

    private void WearWeapon()
    {
        if (inventoryWeapon == null || infiniteWeaponDurability) return;
        if (inventoryWeapon.ChangeDurability(-1)) SetWeapon(null);
        Save();
    }
}
