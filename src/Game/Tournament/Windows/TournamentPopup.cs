using Kestrin.Holdfast;
using Tavrel.Game.Commerce;
using Tavrel.Game.Interface;

namespace Tavrel.Tournament;

/// <summary>What the tournament's windows share. Only one of them is open at a time.</summary>
public abstract class TournamentPopup : BasePopup
{
    private static readonly SKColor goldColor = new(255, 214, 0), silverColor = new(191, 191, 191), bronzeColor = new(204, 128, 51);

    private int shownSeconds = -1;

    public Label? timerText;

    protected static TournamentController Controller => TournamentController.Instance!;

    public static SKColor GetRankColor(int rank) => rank switch { 1 => goldColor, 2 => silverColor, 3 => bronzeColor, _ => Palette.Bone };

    public static string RankText(int rank) => rank < 1 ? "-" : $"#{rank}";

    /// <summary>2500 gives "2K": it never promises more than there is.</summary>
    public static string FormatGold(int gold) => gold < 1000 ? $"{gold}" : $"{gold / 1000}K";

    /// <summary>Gold first. What this game doesn't know as an item is left out.</summary>
    public static List<StoreItem> Prizes(int gold, List<RewardItem>? items) =>
    [
        .. gold > 0 ? [new StoreItem(ItemName.Resources_Gold, gold)] : Array.Empty<StoreItem>(),
        .. (items ?? []).Where(item => item is { item_id: > 0, count: > 0 } && ItemManager.database.items.ElementAtOrDefault(item.item_id) != null)
            .Select(item => new StoreItem((ItemName)item.item_id, item.count)),
    ];

    protected override void Frame()
    {
        if (timerText != null && shownSeconds != Controller.SecondsLeft)
            timerText.Text = TournamentController.FormatTime(shownSeconds = Controller.SecondsLeft);
    }
}
