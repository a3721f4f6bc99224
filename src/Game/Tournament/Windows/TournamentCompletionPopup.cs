/*
 * Presents the result of a finished week and hands over its prize in two clicks of one button.
 * Show opens the window and Present works out the prize list once, draws it and keeps it. The
 * first click on the button runs Deliver, which sends that same list, so what is given is what was
 * shown. The next click closes the window.
 */
using Kestrin.General;
using Tavrel.Game.Commerce;
using Tavrel.Game.Core;
using Tavrel.Game.LiveOps;

namespace Tavrel.Tournament;

/// <summary>Shows a finished week's result and delivers its prize. Gold, mail and the mark of delivery reach the disk together.</summary>
public sealed class TournamentCompletionPopup : TournamentPopup
{
    public const string Template = "UI/Tournament/TournamentCompletionPopup";

    private List<StoreItem> prizes = [];
    private string? week;
    private bool _rewardsClaimed;

    public Label rankText = null!, killsText = null!, note = null!;
    public Button claimButton = null!;
    public Action<StoreItem> addRow = null!;

    public static void Show(PendingReward reward) => OfferController.Open(Template)!.Need<TournamentCompletionPopup>().Present(reward);

    public void OnClaimClick()
    {
        if (_rewardsClaimed) OnClose();
        else if (GameManager.Instance == null || PlayerPrefsExtend.IsReplaced)
            Log.Error("[TournamentCompletion] Failed to deliver rewards: there is no game to deliver them to");
        else Deliver();
    }

    private void Present(PendingReward reward)
    {
        var given = reward.rewards ?? [];
        // Entries with item id 0 are gold. They are summed as long, so two of 1,500,000,000 end at
        // int.MaxValue instead of overflowing.
        int gold = (int)Math.Clamp(given.Where(item => item.item_id == 0).Sum(item => (long)item.count), 0, int.MaxValue);
        var items = given.FindAll(item => item.item_id != 0);
        // When gold or items are missing, a config that came from the server replaces the whole
        // prize with its tier for this place; without such a tier the reward stands as received.
        prizes = (gold == 0 || items.Count == 0) && TournamentConfigManager.Instance is { IsFromServer: true } config
            && config.GetRewardForPlace(reward.final_rank) is { } tier ? Prizes(tier.gold, tier.items) : Prizes(gold, items);
        week = reward.week_id;
        rankText.Text = RankText(reward.final_rank);
        rankText.Color = GetRankColor(reward.final_rank);
        killsText.SetValue("count", reward.kills);
        prizes.ForEach(addRow);
    }

    private void Deliver()
    {
        foreach (var prize in prizes) Rewards.Send(prize.item, prize.number);
        TournamentFlags.Set(TournamentFlags.Claimed, week);
        Store.Commit();
        // Set only after the commit has returned; from here a click closes the window and can't
        // deliver twice.
        _rewardsClaimed = true;
        claimButton.Term = "Tournament/Close";
        note.Term = "Tournament/Delivered";
        AudioManager.AudioPlayOneShot(Audio.Info("reward"));
        Controller.ClaimRewards();
    }
}
