/*
 * Shows a follower's state and lets the hero hand him a weapon through a single slot. Opening the
 * window subscribes FillNpcData to the follower's Changed event; each call mirrors his weapon and
 * repaints texts and buttons, and hiding the window unsubscribes and empties the slot. IsLocked
 * decides whose the slot's item is: a mere copy while true, the hero's own while false. Giving,
 * saving and returning go through Offered, which is null while locked.
 */
using System.Globalization;
using Kestrin.Holdfast;
using Tavrel.Game.Characters;
using Tavrel.Game.Core;
using Tavrel.Game.Items;

namespace Tavrel.Inventory;

/// <summary>
/// The window of a follower: how he is, whether he follows, and a slot through which he is given a weapon. While he holds one, the slot is
/// locked and shows a copy. What lies there ungiven is still the hero's, and goes back to him.
/// </summary>
public sealed class NpcUI : ItemCollectionBase, ICollectionSaver
{
    /// <summary>Holds what lay ungiven in the slot when the progress was last written.</summary>
    private const string OfferedKey = "NpcOfferedItem";

    public Panel title = null!;
    public CreatureView portrait = null!;
    public Button giveButton = null!, followButton = null!, stopButton = null!;
    public Label HealthValueText = null!, DamageValueText = null!, AttackSpeedValueText = null!, hint = null!;
    public Gauge HealthSlider = null!;
    public FollowerCharacterController? npcController;

    public override uint initialCollectionSize => 1;

    /// <summary>The slot only mirrors the follower's weapon.</summary>
    public bool IsLocked { get; private set; }

    private InventoryItemBase? Offered => IsLocked ? null : this[0].item.OrNone();

    /// <summary>After a crash with the window open.</summary>
    public static void ReturnLeftOver()
    {
        if (StoredRecord.Read(OfferedKey, JsonHelper.ReadRecord<SaveItem>) is not { } saved) return;
        // Deleted before the item is handed back, so that a second call finds no record and
        // returns nothing.
        PlayerPrefsExtend.DeleteKey(OfferedKey);
        RequestedItemsKeeper.Return(ItemPieces.Restore((int)saved.id, saved.amount, saved.durability, saved.repair,
            ItemPieces.ModsFromText(saved.instaledMod)));
    }

    /// <summary>
    /// An empty or locked slot gives a null weaponType, which matches neither kind. True therefore
    /// means that both Offered and npcController are there, on which Give relies.
    /// </summary>
    public bool CanGive() =>
        Offered?.weaponType is WeaponType.Melee or WeaponType.Range && npcController.OrNone() is { } follower && follower.inventoryWeapon == null;

    /// <summary>Hands the companion what is chosen. Of a stack he takes one.</summary>
    public void Give()
    {
        if (!CanGive()) return;
        var offered = Offered!;
        // A separate piece of one is made before the slot is touched. From a stack of 3 he gets 1,
        // and 2 stay until MirrorWeapon finds him armed and ClearSlot sends them back.
        var given = ItemPieces.Of(offered, 1);
        RemoveItem(offered.ID, 1);
        npcController!.EquipWeaponItem(given);
    }

    public void Follow()
    {
        if (npcController.OrNone() is { IsDead: false } follower) follower.StartFollowMainCharacter();
    }

    public void Stop()
    {
        if (npcController.OrNone() is { IsDead: false } follower) follower.StopFollowMainCharacter();
    }

    void ICollectionSaver.Save(bool anyway)
    {
        // Once nothing is on offer an older record has to go, or ReturnLeftOver would hand out
        // that item again.
        if (Offered is { } item) PlayerPrefsExtend.SetString(OfferedKey, JsonHelper.WriteRecord(ExtendsBoxTrigger.CreateSaveItemsFrom([item])[0]));
        else if (PlayerPrefsExtend.HasKey(OfferedKey)) PlayerPrefsExtend.DeleteKey(OfferedKey);
    }

    protected override void Created()
    {
        base.Created();
        window.OnShow += OnWindowShown;
        window.OnHide += OnWindowHidden;
        Changed += RepaintLayout;
        GameManager.CollectionSavers.Add(this);
    }

    protected override void Frame()
    {
        if (window.isVisible && npcController.OrNone() is not { IsDead: false }) window.Hide();
    }

    private void OnWindowShown()
    {
        if (npcController == null) return;
        title.Term = "NPCs/" + npcController.localizationNameKey;
        portrait.Creature = npcController.Object.Get<Creature>();
        npcController.Changed += FillNpcData;
        FillNpcData();
    }

    private void OnWindowHidden()
    {
        npcController?.Changed -= FillNpcData;
        portrait.Creature = null;
        ClearSlot();
    }

    private void FillNpcData()
    {
        var follower = npcController!;
        MirrorWeapon(follower.inventoryWeapon.OrNone());
        followButton.Object.SetActive(!follower.IsFollowingMainCharacter);
        stopButton.Object.SetActive(follower.IsFollowingMainCharacter);
        HealthValueText.Text = $"{follower.Health}/{follower.StartHealth}";
        HealthSlider.Max = follower.StartHealth;
        HealthSlider.Value = follower.Health;
        DamageValueText.Text = follower.weaponDamage.ToString(CultureInfo.InvariantCulture);
        AttackSpeedValueText.Text = follower.weaponAttackSpeed.ToString("0.#", CultureInfo.InvariantCulture);
        RepaintLayout();
    }

    private void MirrorWeapon(InventoryItemBase? held)
    {
        // With nothing held and nothing mirrored the slot is left alone. Otherwise each Changed of
        // an unarmed follower would throw the hero's offer out of it.
        if (held == null && !IsLocked) return;
        ClearSlot();
        if (held == null) return;
        IsLocked = true;
        SetItems([ItemPieces.Of(held, 1)]);
        SetCollectionPermission(false);
    }

    private void ClearSlot()
    {
        SetCollectionPermission(true);
        // Read while IsLocked still stands and before Clear empties the slot. Unlocked first, the
        // follower's copy would count as an offer and the hero would gain a second weapon.
        var back = Offered is { } offered ? ItemPieces.Of(offered, offered.currentStackSize) : null;
        Clear();
        IsLocked = false;
        if (back != null) RequestedItemsKeeper.Return(back);
    }

    private void SetCollectionPermission(bool state) => canDragInCollection = canDropFromCollection = canPutItemsInCollection = state;

    private void RepaintLayout()
    {
        giveButton.IsUsable = CanGive();
        // An empty slot makes CanGive false too, yet it asks for an offer; the second hint is for
        // an item that can't be given.
        if (IsLocked) hint.Term = "Follower/Keeps";
        else if (Offered != null && !CanGive()) hint.Term = "Follower/NoWeapon";
        else hint.Term = "Follower/Offer";
        giveButton.WhyNot = hint.Term;
    }
}

/// <summary>Nothing enters or leaves the slot of an armed follower.</summary>
public sealed class FollowerRules(NpcUI view) : WindowRules(view)
{
    public override bool Allows(UIDragModel drag)
    {
        // Either end counts: the copy must not be dragged out as a second weapon, nor an item of
        // the hero's dropped where ClearSlot would discard it.
        bool touchesView = drag.startItemCollection == view || drag.endItemCollection == view;
        return !(view.IsLocked && touchesView) && base.Allows(drag);
    }

    public override bool Receive(InventoryItemBase item) => !view.IsLocked && base.Receive(item);

    public override bool Release(InventoryItemBase item) => !view.IsLocked && base.Release(item);
}
