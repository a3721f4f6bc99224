using Kestrin.Holdfast;
using Tavrel.Game.Characters;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;

namespace Tavrel.Game.Interface;

/// <summary>The pocket's button on the HUD: what lies in the pocket is used without opening the bag.</summary>
public sealed partial class Status
{
    /// <summary>Medicine of which the hero has room for less than this part is only used when its key is pressed again. Its button means it.</summary>
    private const float LeastPartOfUse = .25f;
    public const float SecondsToInsist = 4;
    private const float LittleHealth = .4f;

    /// <summary>Put into the pocket for want of plain medicine, for which it makes way.</summary>
    private static readonly PerRun<uint?> stopgap = new(static () => null);

    private double warnedOfWaste = double.NegativeInfinity;

    private bool hasBagChanged = true;

    public Slot? PocketButton;

    public void SetPocket(InventoryItemBase? item, uint count)
    {
        PocketButton?.Item = item == null ? null : item.Face() with { Count = (int)count };
        PocketButton?.Object.Get<Tooltip>()?.Text = item == null ? "Hud/Pocket" : Translations.Fill(Translations.Format("Hud/InPocket"), ("item", item.nameLocalize));
    }

    /// <summary>What can be worn changes places with what is worn; anything else is used.</summary>
    public void OnPocketUse()
    {
        if ((Listening ?? (IsBesideAWindow ? Hero : null)) is not { IsDead: false } hero) return;
        if (InventoryManager.GetCurrentSkillbarItem() is not { } item)
        {
            FillPocket(Medicines.FirstOrDefault());
            if (IsHurt && InventoryManager.GetCurrentSkillbarItem() is { } dressing && !IsWanted(dressing) && !IsWasted(dressing)) UseUp(dressing);
            hero.PocketChange();
            return;
        }
        if (item is not EquippableInventoryItem piece) UseUp(item);
        else if (hero.movementController.State == BaseMovementController.CharacterState.Attacking) return;
        else PutOn(piece, hero.iPlayer);
        hero.PocketChange();
    }

    /// <summary>He has little health left, and a cure that the pocket's key takes.</summary>
    public static bool NeedsACure => GameManager.Instance is { HP: >= 1 } state && state.HP <= state.GetMaxHP() * LittleHealth
        && (InventoryManager.GetCurrentSkillbarItem() ?? Medicines.FirstOrDefault()) is { Healing: > 0 };

    private static bool IsHurt => GameManager.Instance is { } state && state.HP < state.GetMaxEHP();

    /// <summary>The hero is as well as it could make him, and it does nothing else for him.</summary>
    public static bool IsWasted(InventoryItemBase item)
    {
        if (item.Healing <= 0 || GameManager.Instance is not { } state || state.MostAfterEating - state.HP >= item.Healing * LeastPartOfUse) return false;
        bool cleans = state.radiation >= 1 && item.Decorator(ItemManager.database.Hero.statRadiation)?.floatValue < 0;
        return !cleans && !Strengthens(item) && InventoryManager.instance?.box?.IsToBeUsed((ItemName)item.ID) != true;
    }

    /// <summary>It does more than heal.</summary>
    private static bool Strengthens(InventoryItemBase item) =>
        HeroStats.Instance?.Boosters.Any(booster => !booster.isCountedElsewhere && item.Decorator(booster.strengthStat)?.floatValue > 0) == true;

    /// <summary>He is as well as he can be for now, which radiation may hide from him. A second press means it.</summary>
    private bool WarnsOfWaste()
    {
        if (GameManager.Instance is not { } state || InventoryManager.GetCurrentSkillbarItem() is not { } item || !IsWasted(item)) return false;
        if (GameTime.Now - warnedOfWaste < SecondsToInsist)
        {
            warnedOfWaste = double.NegativeInfinity;
            return false;
        }
        warnedOfWaste = GameTime.Now;
        string words = WellEnough(state, GameKeys.Pocket);
        if (IsBesideAWindow) InventoryManager.langDatabase.collectionFull.Show("", "", words); // what he thinks waits until it has closed
        else AddQuestMessage(words);
        return true;
    }

    /// <param name="action">Whose key uses it up all the same.</param>
    public static string WellEnough(GameManager state, string action) =>
        Translations.Fill(Translations.Format(state.radiation >= 1 ? "Hud/NoMoreHealth" : "Hud/WellEnough"),
            ("radiation", MathF.Round(state.radiation)), ("most", (int)state.MostAfterEating), ("key", Controls.Actions.Shown(action).Cap()));

    /// <summary>In the bag, the strongest first, then what has another use too, and what a task wants last.</summary>
    private static IEnumerable<InventoryItemBase> Medicines => InventoryManager.GetItemInventory().Where(static own => own.Healing > 0)
        .OrderBy(IsWanted).ThenBy(Strengthens).ThenByDescending(static own => own.Healing);

    private static bool IsWanted(InventoryItemBase item) =>
        InventoryManager.instance?.box is { } box && box.IsWanted((ItemName)item.ID) && !box.IsToBeUsed((ItemName)item.ID);

    /// <summary>More of the same follows from the bag, and after the last dressing another medicine, unless a task wants it.</summary>
    private void UseUp(InventoryItemBase item)
    {
        uint id = item.ID;
        bool heals = item.Healing > 0;
        item.Use();
        if (InventoryManager.GetCurrentSkillbarItem() != null) return;
        var next = InventoryManager.FindItemInventory(id) ?? (heals ? Medicines.FirstOrDefault(static own => !IsWanted(own)) : null);
        if (next != null) FillPocket(next);
    }

    /// <param name="item">None if the bag has nothing for it.</param>
    private void FillPocket(InventoryItemBase? item)
    {
        if (item == null)
        {
            AddMessage("Hud/NothingForPocket");
            return;
        }
        stopgap.Value = item.Healing > 0 && Strengthens(item) ? item.ID : null;
        InventoryManager.SetCurrentSkillbarItem(item);
        string words = Translations.Fill(Translations.Format("Hud/PocketFilled"), ("item", item.nameLocalize));
        ItemFeed?.Add(new(words, Icon: InterfaceAssets.Pictures.InTier(item.icon, item.Face().Tier)));
    }

    private void BringBackMedicine()
    {
        hasBagChanged = false;
        if (stopgap.Value is not { } id) return;
        if (InventoryManager.GetCurrentSkillbarItem()?.ID != id) stopgap.Value = null;
        else if (Medicines.FirstOrDefault() is { } plain && !IsWanted(plain) && !Strengthens(plain)) FillPocket(plain);
    }

    private void NoteBag() => hasBagChanged = true;

    private void PutOn(EquippableInventoryItem piece, InventoryPlayer owner)
    {
        var place = owner.characterUI?.equippableSlots.LastOrDefault(slot => slot.equipmentTypes.FirstOrDefault()?.name == piece.equipmentType?.name);
        if (place != null && piece.extendBySlots == 0) owner.skillbarCollection!.SwapOrMerge(0, place.characterCollection, place.index);
        else if (place == null || HasRoomToChangeBags(piece)) piece.Use();
        else AddMessage("Hud/NoRoomForASmallerBag");
    }

    /// <summary>A smaller bag must leave nothing without a place, the old bag included.</summary>
    private static bool HasRoomToChangeBags(EquippableInventoryItem bag) =>
        InventoryManager.GetCurrentEquippableItem(EquipmentName.Bag) is not EquippableInventoryItem worn
        || bag.extendBySlots > worn.extendBySlots
        || InventoryManager.GetCountEmptySlotsInventory() > worn.extendBySlots - bag.extendBySlots;

    private void ShowPocket()
    {
        var item = InventoryManager.GetCurrentSkillbarItem();
        SetPocket(item, item?.currentStackSize ?? 0);
    }
}
