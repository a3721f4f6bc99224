/*
 * Invites the player to a week, previewing its first tiers and the kills needed. Show remembers
 * the week and marks it as welcomed at once, whatever the player then does. Accepting marks the
 * week as participated, closes this window and opens the main one.
 */
using Tavrel.Game.Commerce;
using Tavrel.Game.Core;

namespace Tavrel.Tournament;

/// <summary>Announces a week and invites the player. His kills count whether he accepts or not.</summary>
public sealed class TournamentWelcomePopup : TournamentPopup
{
    public const string Template = "UI/Tournament/TournamentWelcomePopup";
    private const int UsualMinimum = 10, PreviewedTiers = 3;

    private string _currentWeekId = "";

    public Label minKillsText = null!;

    /// <summary>Adds a row to the preview: its places, their colour and their prizes.</summary>
    public Action<string, SKColor, List<StoreItem>> addPreview = null!;

    public static void Show(string weekId)
    {
        OfferController.Open(Template)!.Need<TournamentWelcomePopup>()._currentWeekId = weekId;
        TournamentFlags.Set(TournamentFlags.Welcomed, weekId);
    }

    public void OnParticipateClick()
    {
        // A further click once the window is no longer open does nothing, so the main window isn't
        // opened twice.
        if (!IsOpen) return;
        TournamentFlags.Set(TournamentFlags.Participated, _currentWeekId);
        PlayerPrefsExtend.Flush();
        OnClose();
        OfferController.Open(TournamentMainPopup.Template);
    }

    protected override void Created()
    {
        base.Created();
        // A controller count below 1 is shown as 10.
        minKillsText.SetValue("count", Controller.QualificationKills < 1 ? UsualMinimum : Controller.QualificationKills);
        // The colour follows the tier's position, not its places: a second tier for places 2 to 3
        // reads "#2-3" in silver, and a tier of one place reads "#1".
        foreach (var (index, tier) in TournamentConfigManager.Instance!.GetAllTiers().Take(PreviewedTiers).Index())
            addPreview(tier.place_from == tier.place_to ? $"#{tier.place_from}" : $"#{tier.place_from}-{tier.place_to}",
                GetRankColor(index + 1), Prizes(tier.gold, tier.items));
    }
}
