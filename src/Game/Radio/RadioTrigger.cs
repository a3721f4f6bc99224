/*
 * Puts the radio at home to use: Serve opens RadioUI, and a repeated check raises marks for
 * stations with news and shows the marker by them. RadioUI lowers a station's mark when it is
 * tuned in. RadioMessage keeps the bunker's word in the saved preferences; RadioUI gets it through
 * GenereteKeyword, which may draw a new one, while GetGeneretedKeyword only reads what is saved.
 */
using Tavrel.Game.Commerce;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Interaction;
using Tavrel.Game.Raids;

namespace Tavrel.Inventory;

/// <summary>The radio at home. Its mark shows while a station has something that the hero hasn't heard.</summary>
public sealed class RadioTrigger() : ServiceObject(InteractionTypeIcons.Hand_PickUp)
{
    public SceneObject? marker;

    protected override float UseRange => MaximumInteractionDistance;

    protected override void Serve()
    {
        if (OfferController.Open(RadioUI.Template) is { } window && PlayerMainCharacterController.Instance is { } hero)
            StartRoutine(CloseWhenLeft(window.Need<RadioUI>(), hero));
    }

    protected override void Started()
    {
        base.Started();
        // A silent station can't be tuned in to lower its mark, so that is done here, before the
        // checks read the marks.
        foreach (var wave in Enum.GetValues<RadioWave>().Where(wave => !RadioUI.IsOnAir(wave))) GameManager.Instance?.RadioMsg(wave, 0);
        Every(5, CheckNews, first: 0);
    }

    private IEnumerator<Wait> CloseWhenLeft(RadioUI window, PlayerMainCharacterController hero)
    {
        var stand = hero.Position;
        // Measured from where the hero stood, not from the radio. A window closed by other means
        // ends the wait too.
        yield return Wait.Until(() => window == null || Vector3.Distance(hero.Position, stand) > UseRange);
        window.OrNone()?.OnClose();
    }

    /// <summary>The trader calls when a new deal is due, and the raider a day after he has left.</summary>
    private void CheckNews()
    {
        if (GameManager.Instance is not { } game) return;
        if (game.GetTrader("Trader") == TraderState.NewDealDue) game.RadioMsg(RadioWave.Trader, 1);
        long now = GameManager.CurrentDate, closed = PlayerPrefsExtend.GetDate(QuestOld.ClosedKey);
        // A date ahead of the clock is pulled back to now, and the raider's day starts anew from
        // there: with closed at 1000 and now at 400, 400 is saved.
        if (now < closed) PlayerPrefsExtend.SetDate(QuestOld.ClosedKey, now);
        else if (closed > 0 && now - closed > GameManager.SECONDS_IN_DAY)
        {
            QuestOld.RaiderStatus = RaiderStatus.None;
            // Zero means that no call is due, so the raider calls once for each closing.
            PlayerPrefsExtend.SetDate(QuestOld.ClosedKey, 0);
            game.RadioMsg(RadioWave.Raider, 1);
        }
        marker?.SetActive(game.GetRadioMsg().Contains('1'));
    }
}

/// <summary>The bunker's word of the day. It changes when it is heard a day or more after it was drawn.</summary>
public static class RadioMessage
{
    private const string WordKey = "KEY_KEYWORD_IN_BUNKER", DateKey = "KEY_KEYWORD_IN_BUNKER_DAT";

    private static readonly string[] intiWords =
    [
        "Teaspoon", "Spatula", "Grater", "Peeler", "Skewer", "Funnel", "Strainer", "Napkin", "Candle", "Matches", "Opener", "Scissors", "Thimble",
        "Cleaver", "Masher", "Coaster", "Eggcup", "Stopper", "Battery", "String", "Pencil", "Receipt", "Teacloth", "Corkpull", "Pincers", "Trivet",
        "Zester", "Mallet", "Dredger", "Skimmer", "Spigot", "Teabag",
    ];

    public static string? GetGeneretedKeyword() => PlayerPrefsExtend.HasKey(WordKey) ? PlayerPrefsExtend.GetString(WordKey) : null;

    public static string GenereteKeyword()
    {
        long now = GameManager.CurrentDate, drawn = Math.Min(now, PlayerPrefsExtend.GetDate(DateKey));
        bool isCurrent = now - drawn < GameManager.SECONDS_IN_DAY && GetGeneretedKeyword() is { Length: > 0 };
        if (!isCurrent) PlayerPrefsExtend.SetString(WordKey, Chance.Of(intiWords));
        // Hearing a current word leaves its date alone, so frequent listening can't prolong it:
        // drawn 20 hours ago it stays, and from 24 hours on it is replaced.
        PlayerPrefsExtend.SetDate(DateKey, isCurrent ? drawn : now);
        return PlayerPrefsExtend.GetString(WordKey);
    }
}
