using System.Globalization;
using Kestrin.Holdfast;
using Tavrel.Game.Crafting;
using Tavrel.Game.Hero;
using Tavrel.Game.Items;

namespace Tavrel.Inventory;

/// <summary>The card of the item that the player has his eye on, beside its slot. Gear is compared with what is worn in its place.</summary>
public sealed class InfoBox : Component
{
    private const float Distance = 14, BelowStrap = 96, AboveKeys = 72, Widest = 376, Narrowest = 310;

    private static readonly InstanceHolder<InfoBox> only = new();

    private (InventoryItemBase? Worn, int Wear, bool IsChosen) painted;

    /// <summary>
    /// The slot that the player looked at when another part of the bag chose the card. That card stays until he looks at another slot.
    /// </summary>
    private (ItemCollectionSlotUI? Slot, bool IsSet) chosenAt;

    public ItemCard card = null!;

    /// <summary>Collections whose slots show no card.</summary>
    public ItemCollectionBase[] collectionsToIgnore = [];

    public static InfoBox? Instance => only.Value;
    public InventoryItemBase? currentItem { get; private set; }

    /// <summary>Shows the card of the item, or none; for an item of an ignored collection, none as well.</summary>
    public void HandleInfoBox(InventoryItemBase? item) =>
        HandleInfoBox2(item != null && collectionsToIgnore.Contains(item.itemCollection) ? null : item);

    public void HandleInfoBox2(InventoryItemBase? item)
    {
        chosenAt = (ItemCollectionSlotUI.Regarded, item != null);
        Show(item);
    }

    private void Show(InventoryItemBase? item)
    {
        bool isChosen = item != null && InventoryWindow.Instance?.selected is { IsActive: true } slot && slot.item == item;
        var now = (Worn: WornInPlaceOf(item), item?.durability ?? 0, isChosen);
        if (item != null && (item != currentItem || now != painted)) Repaint(item, now.Worn, isChosen);
        card.Object.SetActive(item != null && (card.Facts.Length > 0 || card.Description.Length > 0));
        currentItem = item;
        painted = now;
    }

    protected override void Created() => only.Claim(this);

    protected override void LateFrame()
    {
        var slot = InventoryUIDragUtility.isDraggingItem ? null : ItemCollectionSlotUI.Regarded;
        if (!chosenAt.IsSet || chosenAt.Slot != slot || currentItem == null)
        {
            chosenAt = default;
            Show(slot is null || collectionsToIgnore.Contains(slot.itemCollection) || IsShownAtLength(slot) ? null : slot.item ?? CardOfEmpty(slot));
        }
        if (currentItem != null && slot is not null) StandBeside(slot.face);
    }

    /// <summary>The window that works on the chosen thing has all its figures, and the card would lie over them.</summary>
    private static bool IsShownAtLength(ItemCollectionSlotUI slot) =>
        slot is ItemCollectionSlotStatic && slot.item is { } item && slot.Object.GetInParent<GearListWindow>()?.currentItem == item;

    private static InventoryItemBase? CardOfEmpty(ItemCollectionSlotUI slot)
    {
        if (slot.place is not { } place) return null;
        if (InventoryWindow.Instance?.Beside is { } rules) return rules.CardOfEmpty(place);
        return place.wanted?.item;
    }

    /// <summary>
    /// Where it hides least: below a short last panel, or beside the slot's own panel, outwards if the screen is free there.
    /// It rises from the slot's line, and never goes beyond the edges.
    /// </summary>
    private void StandBeside(Slot slot)
    {
        var area = card.Area;
        var room = this.Area.Size;
        var panel = slot.Object.GetInParent<Panel>()?.Object ?? slot.Object;
        var own = BoxOf(panel.Area());
        var lastPanel = LastBeside(panel);
        var last = BoxOf(lastPanel.Area());
        bool isLast = panel == lastPanel;
        var parts = lastPanel.Children;
        for (int i = 0; i < parts.Count; i++) // buttons may hang below it
            if (parts[i].IsActive && parts[i].Get<Area>() is { } hanging) last.Bottom = MathF.Max(last.Bottom, BoxOf(hanging).Bottom);
        const float needed = Narrowest + 2 * Distance;
        if (last.Bottom + 2 * Distance + area.Height <= room.Y - AboveKeys)
        {
            area.Width = Widest;
            area.AnchoredPosition = new(last.Left, -last.Bottom - 2 * Distance);
            return;
        }
        if (own.Left < needed && own.Right + needed > room.X || own.Width > room.X / 2)
            (own, isLast) = (BoxOf(slot.Area), true); // no room beside the panel
        bool isFreeAtRight = isLast && own.Right + needed <= room.X, toTheRight = own.Left < needed || isFreeAtRight;
        float free = (toTheRight ? room.X - own.Right : own.Left) - 2 * Distance;
        area.Width = isFreeAtRight || !toTheRight ? Math.Clamp(free, Narrowest, Widest) : Widest;
        float top = Math.Clamp(BoxOf(slot.Area).Bottom - area.Height, BelowStrap, MathF.Max(BelowStrap, room.Y - Distance - area.Height));
        area.AnchoredPosition = new(toTheRight ? own.Right + Distance : own.Left - Distance - area.Width, -top);
    }

    /// <summary>In the units of its own canvas, which may differ from those of the slot's.</summary>
    private SKRect BoxOf(Area other)
    {
        float scale = (other.Canvas?.Factor ?? 1) / (this.Area.Canvas?.Factor ?? 1);
        var box = other.Box;
        return new(box.Left * scale, box.Top * scale, box.Right * scale, box.Bottom * scale);
    }

    private static SceneObject LastBeside(SceneObject panel)
    {
        var row = panel.Parent!.Children;
        for (int i = row.Count - 1; i >= 0; i--)
            if (row[i].IsActive && row[i].Get<Panel>() != null) return row[i];
        return panel;
    }

    /// <summary>The description of the chosen item stands below the bag already.</summary>
    private void Repaint(InventoryItemBase item, InventoryItemBase? worn, bool isChosen)
    {
        ItemInfoRow[] rival = [.. worn?.GetInfo2().SelectMany(group => group) ?? []];
        ItemInfoRow[] rows = [.. item.GetInfo2().SelectMany(group => group).Where(row => row.title.Length > 0)];

        // What only the worn one has would be lost with it. It stands with the other numbers, before the parts.
        var lost = rival.Where(row => row.stat != null && !item.HasStat(row.stat)).Select(row => row with { text = "0", amount = 0 });
        card.Item = item.Face() with { Name = item.nameWithTier };
        card.Kind = worn is null ? item.categoryNameLocalize
            : Translations.Fill(Translations.Format("Inventory/ComparedWith"), ("worn", worn.nameLocalize));
        card.Description = string.Join('\n', new[] { TaskWords(item), isChosen ? "" : item.description, TierWords(item), ShotWords(item), PartUses.Of(item), MendingTip.Of(item) }.Where(static text => text.Length > 0));
        var all = rows.TakeWhile(IsNoPart).Concat(lost).Concat(rows.SkipWhile(IsNoPart));
        ItemFact[] here = (InventoryWindow.Instance?.Beside?.Fact(item) ?? PriceToCome(item)) is { } fact ? [fact] : [];
        card.Facts = [.. here, .. Room(item, worn), .. Strength(item, worn), .. all.Select(Fact), .. item.usageRequirement.Select(Requirement)];

        static bool IsNoPart(ItemInfoRow row) => !row.isTitle;

        ItemFact Fact(ItemInfoRow row)
        {
            bool compares = worn != null && row.stat != null && row.stat != ItemManager.database.Hero.statDurability;
            float before = Array.Find(rival, other => other.stat == row.stat)?.amount ?? 0;
            return new(Glyph(row.icon), row.title, row.text, compares ? Change(row.amount - before) : "");
        }
    }

    /// <summary>Whoever is to take along what sells has to know its price before he sets out.</summary>
    private static ItemFact? PriceToCome(InventoryItemBase item)
    {
        bool isOwn = WindowRules.IsHeros(item.itemCollection) || item.itemCollection is BoxUI;
        return isOwn && Scavenger.Takes(item) && InventoryManager.instance!.box!.HasHimSell() ? ScavengerRules.Price(item, isCaps: true) : null;
    }

    /// <summary>What the mark on its slot stands for.</summary>
    private static string TaskWords(InventoryItemBase item) => InventoryManager.instance?.box?.TaskFor((ItemName)item.ID) is { } task
        ? Translations.Fill(Translations.Format("Inventory/WantedFor"), ("task", task)) : "";

    /// <summary>The special tier gets words instead of its number, which is the highest though many things of a lower tier are stronger.</summary>
    private static string TierWords(InventoryItemBase item) => item.IsSpecial ? Translations.Format("Inventory/SpecialTier") : "";

    /// <summary>What a gun's one number of damage leaves out.</summary>
    private static string ShotWords(InventoryItemBase item)
    {
        if (item is not EquippableInventoryItem { equipmentType.equipmentName: EquipmentName.Weapon }) return "";
        return WeaponStats.Of(item) is { IsRanged: true } gun ? Translations.Fill(Translations.Format("Inventory/FromAfar"),
            ("damage", (int)(gun.ShareAt(PlayerMainCharacterController.ShootingRange) * gun.Damage))) : "";
    }

    private static ItemFact[] Room(InventoryItemBase item, InventoryItemBase? worn)
    {
        if (item is not EquippableInventoryItem { extendBySlots: > 0 and var room }) return [];
        string change = worn is EquippableInventoryItem old ? Change((float)room - old.extendBySlots) : "";
        return [new("bag", Translations.Format("Inventory/Room"), $"{room}", change)];
    }

    /// <summary>By which a quick light weapon and a slow heavy one are compared, and a gun with a blade that he has learnt to use.</summary>
    private static ItemFact[] Strength(InventoryItemBase item, InventoryItemBase? worn)
    {
        if (item is not EquippableInventoryItem { equipmentType.equipmentName: EquipmentName.Weapon }) return [];
        float damage = InventoryManager.DamageInASecond(item);
        return [new("damage", Translations.Format("Inventory/DamageInASecond"), $"{damage}", worn != null ? Change(damage - InventoryManager.DamageInASecond(worn)) : "")];
    }

    /// <summary>What he has, and what he would have with it, in the figures of his own panel. Clothes count together.</summary>
    public static string AgainstWorn(IReadOnlyList<EquippableInventoryItem> gear)
    {
        if (gear.Count == 0 || InventoryManager.GainOf(gear[0]) is var gain && gain == Gain.None) return "";
        var figures = ItemManager.database.Hero;
        float own = gain switch
        {
            Gain.Armour => ItemUser.Stats?.Get(figures.statArmor2)?.currentValue ?? 0,
            Gain.Pace => ItemUser.Stats?.Get(figures.statMovementSpeed2)?.currentValue ?? 0,
            _ => InventoryManager.Measure(gain, InventoryManager.WornInPlaceOf(gear[0])),
        };
        var together = gain is Gain.Armour or Gain.Pace ? gear : gear.Take(1);
        float more = together.Sum(piece => InventoryManager.Measure(gain, piece) - InventoryManager.Measure(gain, InventoryManager.WornInPlaceOf(piece)));
        string words = Against(gain.ToString(), MathF.Round(own), MathF.Round(own + more));
        if (gain != Gain.Damage || InventoryManager.WornInPlaceOf(gear[0]) is not { } held) return words;
        if (gear[0].weaponType == WeaponType.Range && Shots(gear[0]) < Shots(held)) words += ". " + Against("Shots", Shots(held), Shots(gear[0]));
        if (ReachOf(held) != ReachOf(gear[0])) words += ". " + Against("Reach", ReachOf(held), ReachOf(gear[0]));
        if (FromHiding(held) > FromHiding(gear[0])) words += ". " + Against("Hiding", FromHiding(held), FromHiding(gear[0]));
        return words;

        static int Shots(InventoryItemBase gun) => InventoryManager.BlowsLeftIn(gun);
        static float FromHiding(InventoryItemBase weapon)
        {
            int damage = WeaponModificationSettings.GetWeaponDamageStat(weapon);
            return weapon.weaponType == WeaponType.Range ? damage : (int)(PlayerMainCharacterController.Instance?.DamageFromHiding(damage) ?? 0);
        }

        static float ReachOf(InventoryItemBase weapon) => MathF.Round(WeaponModificationSettings.GetWeaponRangeStat(weapon), 1);
        static string Against(string figure, float own, float now) =>
            Translations.Fill(Translations.Format("Inventory/Against/" + figure), ("own", own), ("new", now));
    }

    /// <summary>One that the hero doesn't meet says by how much.</summary>
    private static ItemFact Requirement(StatRequirement needed) => new("lock", needed.stat.statNameLocalize, $"{needed.value}",
        ItemUser.Stats is { } hero && !needed.CanUse(hero) ? Change(-MathF.Abs(needed.value - (hero.Get(needed.stat)?.currentValue ?? 0))) : "");

    private static string Change(float by) => by.ToString("+0.##;-0.##;''", CultureInfo.InvariantCulture);

    /// <summary>The pictures of items are too fine for a row, so parts and materials share one sign.</summary>
    private static string Glyph(string? icon)
    {
        if (icon is null) return "";
        if (icon.StartsWith("ui-")) return icon[3..];
        return "gear";
    }

    private static InventoryItemBase? WornInPlaceOf(InventoryItemBase? item) =>
        item is EquippableInventoryItem { isEquipped: false } ? InventoryManager.WornInPlaceOf(item) : null;
}
