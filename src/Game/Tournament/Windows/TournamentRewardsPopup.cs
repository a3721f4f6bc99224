/*
 * Shows a claimed prize without delivering anything. Present takes the place from the first
 * reward, adds up the gold and starts Appear, which reveals the prizes one at a time with a sound.
 */
using Tavrel.Game.Commerce;
using Tavrel.Game.Items;

namespace Tavrel.Tournament;

/// <summary>The receipt for a claimed prize: the place, and what it brought, one thing after the other.</summary>
public sealed class TournamentRewardsPopup : TournamentPopup
{
    public const string Template = "UI/Tournament/TournamentRewardsPopup";
    private const float itemAppearDelay = .2f;

    public Label rankText = null!;
    public Action<StoreItem> addItem = null!;

    public static void Show(List<TournamentReward> rewards) => OfferController.Open(Template)!.Need<TournamentRewardsPopup>().Present(rewards);

    private void Present(List<TournamentReward> rewards)
    {
        // The list must hold at least one reward; its place stands for them all.
        int rank = rewards[0].rank;
        // The first matching case wins: place 2 has its own term, 7 gets Top10, 50 gets Top50 and
        // 51 gets PlaceOf.
        rankText.Term = rank switch { >= 1 and <= 3 => $"Tournament/Place{rank}", <= 10 => "Tournament/Top10", <= 50 => "Tournament/Top50",
            _ => "Tournament/PlaceOf" };
        rankText.SetValue("rank", rank);
        rankText.Color = GetRankColor(rank);
        int gold = rewards.Where(reward => reward.item_id == 0).Sum(reward => reward.count);
        // Gold entries are passed on too, but Prizes drops item ids below 1, so gold is counted
        // only once.
        StartRoutine(Appear(Prizes(gold, [.. rewards.Select(reward => new RewardItem { item_id = reward.item_id, count = reward.count })])));
    }

    private IEnumerator<Wait> Appear(List<StoreItem> prizes)
    {
        foreach (var prize in prizes)
        {
            addItem(prize);
            ItemSounds.Play(ItemSounds.Taken);
            yield return Wait.RealSeconds(itemAppearDelay);
        }
    }
}
