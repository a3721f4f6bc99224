using Kestrin.Holdfast;
using Tavrel.Game.Commerce;
using Tavrel.Game.Crafting;
using Tavrel.Game.Interface;

namespace Tavrel.Game.Quests;

/// <summary>Lists what somebody wants, and takes it when the hero has all of it.</summary>
public sealed class GiveQuestItemsPopup : HeroPopup
{
    public const string Template = "UI/Quests/GiveItems";

    public Button okButton = null!;

    /// <summary>Stands in place of <see cref="okButton"/> while something is missing.</summary>
    public SceneObject unactiveButton = null!;
    public SceneObject itemsContainer = null!;

    /// <summary>Says what the pictures show, or else which of it is missing.</summary>
    public Label? names;

    /// <summary>Set by the opener before it starts.</summary>
    public List<ItemSet> itemSets = [];
    public Action? OnComplete;

    /// <summary>An item that several sets name is needed for each of them.</summary>
    private ItemSet[] Totals => [.. itemSets.GroupBy(set => set.item, (item, sets) => new ItemSet(item, sets.Sum(set => set.amount)))];

    private bool CanGive => Array.TrueForAll(Totals, static set => QuestItems.Count((int)set.item) + QuestItems.CountInPocket(set.item) >= set.amount);

    public static void Open(IEnumerable<ItemSet> sets, Action onComplete)
    {
        if (QuestAlertUI.Instance is { } words) words.AfterWords(Show);
        else Show();

        void Show()
        {
            var popup = OfferController.Open(Template)?.Need<GiveQuestItemsPopup>();
            popup?.itemSets = [.. sets];
            popup?.OnComplete += onComplete;
        }
    }

    /// <summary>Takes all or nothing, and completes once.</summary>
    public void OnOk()
    {
        if (!IsOpen) return;
        if (!CanGive)
        {
            Repaint();
            return;
        }
        Array.ForEach(Totals, QuestItems.Take);
        OnClose();
        QuestAlertUI.Instance?.ExpectAnswer();
        OnComplete?.Invoke();
    }

    public void OnNo() => OnClose();

    protected override void Started() => Repaint();

    private void Repaint()
    {
        itemsContainer.DestroyChildren();
        foreach (var set in Totals) QuestItemsJournalController.AddCell(itemsContainer, ItemManager.database[set.item], set.amount);
        string missing = Shortage.Of(Totals.Select(static set => new ItemAmountRow(ItemManager.database[set.item], (uint)set.amount)),
            static item => (uint)(QuestItems.Count((int)item) + QuestItems.CountInPocket((ItemName)item)));
        names?.Text = missing.Length > 0 ? missing : string.Join(", ", Totals.Select(set => ItemManager.database[set.item].nameLocalize));
        okButton.Object.SetActive(CanGive);
        unactiveButton.SetActive(!okButton.Object.IsActiveSelf);
    }
}
