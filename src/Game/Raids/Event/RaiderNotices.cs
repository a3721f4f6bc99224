using Kestrin.Holdfast;
using Tavrel.Game.Commerce;
using Tavrel.Game.Interface;
using Tavrel.Game.Items;
using Tavrel.Game.Quests;
using Tavrel.Inventory;

namespace RaiderEventSystem;

/// <summary>
/// A faction's badge, a heading and a few words, with or without a question: the ally's warning, the survivor's demand, the jammer.
/// </summary>
public sealed class RaiderNoticePopup : BasePopup
{
    public const string Warning = "UI/Raiders/Warning", Survivor = "UI/Raiders/SurvivorWarning", Jammer = "UI/Raiders/JammerProtection";

    private Func<bool>? agree;
    private Action? decline;

    public Picture iconRaider = null!;
    public Label description = null!;

    public static RaiderNoticePopup? Open(string template, RaidFactions faction, string header, string description)
    {
        if (OfferController.Open(template)?.Need<RaiderNoticePopup>() is not { } popup) return null;
        popup.iconRaider.Image = RaiderFactionHelper.GetIcon(faction);
        popup.Object.Need<Panel>().Term = header;
        popup.description.Term = description;
        return popup;
    }

    /// <param name="onOk">Says whether the popup may close.</param>
    public void Asks(Func<bool> onOk, Action? onNo = null)
    {
        agree = onOk;
        decline = onNo;
    }

    public void OnOk()
    {
        QuestAlertUI.Instance?.Attention.ExpectAnswer(fromNow: true);
        if (IsOpen && agree?.Invoke() != false) OnClose();
    }

    public void OnNo()
    {
        QuestAlertUI.Instance?.Attention.ExpectAnswer(fromNow: true);
        if (IsOpen) decline?.Invoke();
        OnClose();
    }
}

/// <summary>Tells who has robbed the home, what they took, and what to do about it.</summary>
public sealed class RaiderStealItemsPopup : BasePopup
{
    public const string Template = "UI/Raiders/StealItems";
    public const int Columns = 5;

    public SceneObject itemsContainer = null!, nothingTaken = null!;
    public Label advice = null!;

    /// <summary>Stacks of one item are shown as one.</summary>
    public List<(int ID, uint Amount)> robberingItems { get; private set; } = [];

    /// <summary>Opens the notice once no window is open and nobody speaks, since the player hasn't asked for it.</summary>
    public static IEnumerator<Wait> OpenInPeace(string header, List<ItemsLooting> taken, string advice)
    {
        while (QuestAlertUI.IsWindowOpen || QuestAlertUI.Instance is { IsVisible: true }) yield return Wait.Frame;
        Open(header, taken, advice);
    }

    public static void Open(string header, List<ItemsLooting> taken, string advice)
    {
        if (OfferController.Open(Template)?.Need<RaiderStealItemsPopup>() is not { } popup) return;
        popup.Object.Need<Panel>().Term = header;
        popup.advice.Term = advice;
        popup.Show(taken);
    }

    private void Show(List<ItemsLooting> taken)
    {
        robberingItems = [.. taken.Index().GroupBy(entry => ItemPieces.Definition(entry.Item.ID).maxStackSize >= 2 ? entry.Item.ID : ~entry.Index)
            .OrderBy(same => same.Last().Index).Select(same => (same.First().Item.ID, (uint)same.Sum(entry => entry.Item.amount)))];
        foreach (var (id, amount) in robberingItems)
        {
            var item = ItemPieces.Definition(id);
            itemsContainer.Put<Slot>("Item " + id, slot =>
            {
                slot.Item = item.Face() with { Amount = $"{amount}", Wears = false, Wear = 1 };
                slot.TakesFocus = false;
            }).Object.Add<Tooltip>(tip => tip.Text = item.nameLocalize);
        }
        nothingTaken.SetActive(taken.Count == 0);
        Object.Area().Size += new Vector2(0, (robberingItems.Count - 1) / Columns * (Sizes.Slot + Sizes.SlotGap));
    }
}
