using Kestrin.Holdfast;
using Tavrel.Game.Characters;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Quests;
using Tavrel.Inventory;

namespace Tavrel.Game.Interface;

/// <summary>The pocket's button on the HUD: what lies in the pocket is used without opening the bag.</summary>
public sealed partial class Status
{
    /// <summary>Medicine of which the hero has room for less than this part is only used when its key is pressed again. Its button means it.</summary>
    private const float LeastPartOfUse = .25f;
    public const float SecondsToInsist = 4;
    private const float LittleHealth = .4f;

    /// <summary>Less than that is a snack.</summary>
    private const float LeastRemedy = 15;

    private double warnedOfWaste = double.NegativeInfinity;

    /// <summary>When the last of what the pocket's key used was gone.</summary>
    private double pocketEmptiedAt = double.NegativeInfinity;

    private bool hasBagChanged = true;

    /// <summary>The health that he lacked when the pocket was last shown.</summary>
    private int shownLack;

    /// <summary>The medicine that he has taken with the key that is still held.</summary>
    private uint? dressing;

    public Slot? PocketButton;

    /// <summary>What the pocket's key uses: what lies there, or else medicine from the bag.</summary>
    public static InventoryItemBase? AtHand => InventoryManager.GetCurrentSkillbarItem() ?? Medicines.FirstOrDefault();

    /// <summary>An empty pocket shows what its key would take from the bag. The last medicine that he carries has a red rim.</summary>
    public void SetPocket(InventoryItemBase? item, uint count)
    {
        bool isEmpty = item == null;
        if (isEmpty && AtHand is { } spare) (item, count) = (spare, spare.currentStackSize);
        PocketButton?.Item = item == null ? null : item.Face() with
        {
            Count = (int)count, ComesFrom = isEmpty ? "bag" : null, Cooldown = item is ConsumableInventoryItem dose ? dose.Lock : 0,
            Rim = count == 1 && item.Healing > 0 && !Medicines.Any(own => own != item) ? Palette.Bad : null,
        };
        PocketButton?.Object.Get<Tooltip>()?.Text = item == null ? "Hud/Pocket"
            : Translations.Fill(Translations.Format(isEmpty ? "Hud/FromBag" : "Hud/InPocket"), ("item", item.nameLocalize));
    }

    public void ShowPocket()
    {
        hasBagChanged = false;
        shownLack = Lack;
        var item = InventoryManager.GetCurrentSkillbarItem();
        SetPocket(item, item?.currentStackSize ?? 0);
    }

    /// <summary>What can be worn changes places with what is worn; anything else is used.</summary>
    public void OnPocketUse()
    {
        if (ListeningToo is not { } hero || GameKeys.Rests(pocketEmptiedAt)) return;
        var item = AtHand;
        if (item == null)
        {
            AddMessage("Hud/NothingForPocket");
            InventoryManager.instance?.craftingStandard?.TurnTo((uint)ItemName.Heal_Bandages); // where it sends him
        }
        else if (RepairKitUI.IsKit(item)) Mend(item);
        else if (item is ConsumableInventoryItem dose && dose.Keeps(() => { if (AtHand?.ID == dose.ID) OnPocketUse(); })) return;
        else if (item is not EquippableInventoryItem piece) UseUp(item);
        else if (hero.movementController.State == BaseMovementController.CharacterState.Attacking) return;
        else PutOn(piece, hero.iPlayer);
        hero.PocketChange();
    }

    /// <summary>While the key is held, the next of the same kind follows when the last one has done its work, until he is well or a task wants the rest.</summary>
    private void DressOn()
    {
        if (!Controls.IsHeld(GameKeys.Pocket)) dressing = null;
        else if (AtHand is ConsumableInventoryItem { SecondsToHeal: > 0, Lock: <= 0 } next && next.ID == dressing && !IsWasted(next) && !IsLastForATask(next)) OnPocketUse();
    }

    /// <summary>As in the bag. In a fight he may have taken it for medicine.</summary>
    private void Mend(InventoryItemBase kit)
    {
        if (FightWatch.IsOn) AddMessage("Hud/NoMedicine");
        else InventoryManager.instance?.repairKit?.Open(kit);
    }

    /// <summary>Whether the hero has little health left, and a cure that the pocket's key takes.</summary>
    public static bool NeedsACure => GameManager.Instance is { HP: >= 1 } state && state.HP <= state.GetMaxHP() * LittleHealth
        && AtHand is { Healing: > 0 };

    /// <summary>The hero is as well as it could make him, and it does nothing else for him.</summary>
    public static bool IsWasted(InventoryItemBase item)
    {
        if (item.Healing <= 0 || GameManager.Instance is not { } state || Lack >= item.Healing * LeastPartOfUse) return false;
        bool cleans = state.radiation >= 1 && item.Decorator(ItemManager.database.Hero.statRadiation)?.floatValue < 0;
        return !cleans && !Strengthens(item) && InventoryManager.instance?.box?.IsToBeUsed((ItemName)item.ID) != true;
    }

    /// <summary>Whether the item does more than heal.</summary>
    private static bool Strengthens(InventoryItemBase item) => Boosters(item).Any(static booster => !booster.isCountedElsewhere);

    /// <summary>What goes on working for a while after it was taken.</summary>
    private static IEnumerable<Booster> Boosters(InventoryItemBase item) =>
        HeroStats.Instance?.Boosters.Where(booster => item.Decorator(booster.strengthStat)?.floatValue > 0
            && !(booster.isCountedElsewhere && item.SecondsToHeal > 0)) ?? [];

    /// <summary>Whether the key has to be pressed twice: the hero is as well as he can be for now, or a task asks for the item.</summary>
    private bool AsksFirst()
    {
        if (GameManager.Instance is not { } state || AtHand is not { } item) return false;
        bool isWasted = IsWasted(item), isSpared = IsLastForATask(item);
        if (!isWasted && !isSpared) return false;
        if (GameTime.Now - warnedOfWaste < SecondsToInsist)
        {
            warnedOfWaste = double.NegativeInfinity;
            return false;
        }
        warnedOfWaste = GameTime.Now;
        string words = isWasted ? WellEnough(state, GameKeys.Pocket) : AskedFor(GameKeys.Pocket);
        if (IsBesideAWindow) InventoryManager.langDatabase.collectionFull.Show("", "", words); // what he thinks waits until it has closed
        else AddQuestMessage(words);
        return true;
    }

    /// <summary>Whether a task wants it, and he has no more than that takes.</summary>
    private static bool IsLastForATask(InventoryItemBase item) => item.Healing > 0 && IsWanted(item)
        && InventoryManager.GetItemCount(item.ID) + InPocket(item.ID) <= Math.Max(1, InventoryManager.instance!.box!.Provisions().GetValueOrDefault((ItemName)item.ID));

    private static uint InPocket(uint id) => InventoryManager.GetCurrentSkillbarItem() is { } pocketed && pocketed.ID == id ? pocketed.currentStackSize : 0;

    /// <summary>What speaks against using it up, if anything does.</summary>
    /// <param name="action">Whose key uses it up all the same.</param>
    public static string? ReasonToKeep(InventoryItemBase item, string action)
    {
        if (GameManager.Instance is not { } state) return null;
        if (IsWasted(item)) return WellEnough(state, action);
        return IsLastForATask(item) ? AskedFor(action) : null;
    }

    private static string AskedFor(string action) =>
        Translations.Fill(Translations.Format("Hud/MedicineForATask"), ("key", Controls.Actions.Shown(action).Cap()));

    /// <param name="action">Whose key uses it up all the same.</param>
    private static string WellEnough(GameManager state, string action) =>
        Translations.Fill(Translations.Format(HowWell(state)),
            ("radiation", MathF.Round(state.radiation)), ("most", (int)state.MostAfterEating), ("key", Controls.Actions.Shown(action).Cap()));

    private static string HowWell(GameManager state)
    {
        if (HPManager.Instance is { HealthSoon: > 0 }) return "Hud/StillMending";
        return state.radiation >= 1 ? "Hud/NoMoreHealth" : "Hud/WellEnough";
    }

    /// <summary>Health that more medicine could give back, once the last one has done its work.</summary>
    private static int Lack =>
        GameManager.Instance is { } state ? (int)(state.MostAfterEating - state.HP - (HPManager.Instance?.HealthSoon ?? 0)) : 0;

    /// <summary>
    /// In the bag, the strongest remedy of which nothing is lost comes first, and then the smallest. Then what is hardly one, and last what a task wants.
    /// What goes on working for a while is rare, and for whoever chooses it.
    /// </summary>
    private static IEnumerable<InventoryItemBase> Medicines
    {
        get
        {
            int lack = Lack;
            return InventoryManager.GetItemInventory().Where(static own => own.Healing > 0 && !Boosters(own).Any())
                .OrderBy(IsWanted).ThenBy(static own => own.Healing < LeastRemedy)
                .ThenBy(own => own.Healing > lack).ThenBy(own => own.Healing < LeastRemedy || own.Healing <= lack ? -own.Healing : own.Healing);
        }
    }

    private static bool IsWanted(InventoryItemBase item) =>
        InventoryManager.instance?.box is { } box && box.IsWanted((ItemName)item.ID) && !box.IsToBeUsed((ItemName)item.ID);

    /// <summary>More of the same follows from the bag, but nothing that a task counts there.</summary>
    private void UseUp(InventoryItemBase item)
    {
        uint id = item.ID;
        bool isInPocket = item == InventoryManager.GetCurrentSkillbarItem();
        item.Use();
        dressing = id;
        if (isInPocket && InventoryManager.GetCurrentSkillbarItem() == null && InventoryManager.FindItemInventory(id) is { } more && !IsWanted(more))
            InventoryManager.SetCurrentSkillbarItem(more);
        if (AtHand?.ID != id) pocketEmptiedAt = GameTime.Now;
    }

    private void NoteBag()
    {
        hasBagChanged = true;
        TrackQuestHUDController.Instance?.CountAnew();
    }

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
}
