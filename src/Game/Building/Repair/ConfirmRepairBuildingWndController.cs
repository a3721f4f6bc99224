using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;

namespace Tavrel.Game.Building;

/// <summary>Says how much of a repair the hero can pay for, and carries it out.</summary>
public sealed class ConfirmRepairBuildingWndController : Component
{
    public enum PriceType { Resources, Gold }

    private List<BuildingItem> repairBuildingItems = [];
    private Dictionary<InventoryItemBase, float> requiredResources = [];
    private PriceType priceType;
    private float price;

    public Button confirmBtn = null!;
    public Label newDurabilityText = null!, words = null!, taskWarning = null!;
    public SceneObject spent = null!;

    /// <summary>The icon of the task that wants such an item, if any does.</summary>
    public Func<ItemName, string?> WhoWants = static _ => null;

    /// <summary>Whether a task now has the hero mend this. Then nobody is warned of spending what it wants.</summary>
    public Func<List<BuildingItem>, bool> IsTask = static _ => false;

    /// <summary>The window's, while it shows neither.</summary>
    public float leastHeight;

    /// <summary>The percentage points that are bought.</summary>
    public int newDurability { get; private set; }

    public void FillInf(List<BuildingItem> items, PriceType paidWith, Dictionary<InventoryItemBase, float> resources, float gold)
    {
        repairBuildingItems = items;
        priceType = paidWith;
        requiredResources = new(resources);
        price = gold;
        float share = paidWith == PriceType.Gold ? ShareOfGold(GameManager.Instance!.gold)
            : resources.Select(need => MathF.Min(need.Value, InventoryManager.GetItemCount(need.Key.ID)) / need.Value).DefaultIfEmpty().Average();
        int gain = (int)MathF.Ceiling(share * (100 - BuildingAssistant.GetRealDurabilityPercent(items)));
        newDurability = Math.Min(gain, 100 - BuildingAssistant.GetDurabilityPercent(items));
        newDurabilityText.Text = $"+{newDurability}%";
        words.Term = paidWith == PriceType.Gold ? "Building_Popup/GoldBuys" : "Building_Popup/RepairBuys";
        words.SetValue("gold", (int)MathF.Min(gold, GameManager.Instance!.gold));
        confirmBtn.Object.SetActive(newDurability != 0);
        ShowSpent();

        float ShareOfGold(float purse) => gold > purse ? purse / gold : 1;
    }

    /// <summary>What goes out of the bag, and which of it a task wants.</summary>
    private void ShowSpent()
    {
        spent.DestroyChildren();
        bool isWanted = false, isTask = IsTask(repairBuildingItems);
        if (priceType == PriceType.Resources)
            foreach (var (item, amount) in requiredResources)
            {
                var face = item.Face() with { Amount = $"{BuildingAssistant.Taken(item, amount)}", AskedFor = isTask ? null : WhoWants((ItemName)item.ID), Wears = false };
                isWanted |= face.AskedFor != null;
                var slot = spent.Put<Slot>("Item " + item.ID, slot => { slot.Item = face; slot.TakesFocus = false; });
                slot.Object.Add<Tooltip>(tip => tip.Text = item.nameLocalize);
            }
        taskWarning.Object.SetActive(isWanted);
        var panel = spent.Parent!.Area();
        float height = leastHeight;
        if (priceType == PriceType.Resources) height += spent.Area().Height;
        if (isWanted) height += taskWarning.Area.Height + Gap.Inside;
        panel.Size = new(panel.Size.X, height);
    }

    public void ConfirmRepair()
    {
        if (newDurability > 0)
        {
            BuildingAssistant.Instance?.RepairBuiltItems(repairBuildingItems, requiredResources, price, newDurability, priceType);
            SoundSource.PlayAt(Audio.Clip("hammer-nail"), PlayerMainCharacterController.Instance?.Position ?? default);
        }
        Object.SetActive(false);
        TypedBus.Send(BuildingEvent.UPDATE_REPAIR_BUILDING_WND);
    }
}
