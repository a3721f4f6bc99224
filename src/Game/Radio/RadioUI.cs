using Kestrin.General;
using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Crafting;
using Tavrel.Game.Interface;
using Tavrel.Game.Quests;
using Tavrel.Game.Raids;
using Tavrel.Game.Round;

namespace Tavrel.Inventory;

/// <summary>One row of the radio's list, translated.</summary>
/// <param name="isOwn">The hero says it.</param>
/// <param name="items">What is asked for.</param>
/// <param name="reward">What is given for it.</param>
public sealed record InventoryRadioMessage(string title, string message, bool isOwn = false, ItemAmountRow[]? items = null, ItemAmountRow? reward = null);

/// <summary>The radio's dial and what it hears. Seven stations lie on it; some are silent unless they have news.</summary>
public sealed class RadioUI : HeroPopup
{
    public const string Template = "UI/Radio";

    /// <summary>The first station begins at this angle, and each further one as much later.</summary>
    public const int StationsApart = 40;

    /// <summary>The angle over which a station is heard.</summary>
    public const int StationWidth = 15;

    private RadioWave? tuned;

    public Button acceptButton = null!;
    public SoundSource? interference;
    public SoundClip? onNewMessageAudioClip;

    public event Action? Repainted;

    /// <summary>Whether the hero has all that the trader asks for, but not all of it with him.</summary>
    public bool CanPack => Wanted.Any(static row => Lacking(row) > 0) && HomeStock.Has(Wanted);

    public List<InventoryRadioMessage> messages { get; } = [];

    public static RadioWave? StationAt(float angle) => (int)(angle / StationsApart) is >= 1 and <= (int)RadioWave.Raider and var number
        && angle - number * StationsApart <= StationWidth ? (RadioWave)number : null;

    /// <summary>Three stations only play while their event is on the map, or about to come onto the chart.</summary>
    public static string? EventOf(RadioWave wave) => wave switch
    {
        RadioWave.Humanitarian => "Event_AidFromAbove",
        RadioWave.CarAccident => "Event_SeaGifts",
        RadioWave.PlaneCrash => "Event_FallPoint",
        _ => null,
    };

    public static bool IsOnAir(RadioWave wave) => PassingPlace.Pending?.Wave == wave || wave switch
    {
        RadioWave.Trader => GameManager.Instance?.GetTrader("Trader") >= TraderState.NewDealDue,
        RadioWave.Raider => QuestOld.RaiderStatus == RaiderStatus.None,
        _ => EventOf(wave) is not { } quest || QuestUtilities.IsQuestActive(quest),
    };

    public void Tune(float angle)
    {
        var wave = StationAt(angle) is { } station && IsOnAir(station) ? station : (RadioWave?)null;
        if (wave != tuned) Play(tuned = wave);
    }

    public void OnAccept()
    {
        if (tuned == RadioWave.Raider) RaiderDialog.Open("Raiders/Raids_Title", "Raiders/Raids_Message");
        else
        {
            OnClose();
            QuestOld.Instance?.OpenTaskWnd();
        }
    }

    /// <summary>Whatever the radio speaks of is on the chart that lies under it.</summary>
    public void OnChart()
    {
        OnClose();
        CurrentLocation.SetOutFromHome();
    }

    /// <summary>The swap itself is made at the trader's, and paid out of the bag.</summary>
    public void OnPack()
    {
        foreach (var row in Wanted)
        {
            HomeStock.Fetch(row.item, Lacking(row));
            InventoryManager.instance?.box?.Choose(row.item);
        }
        if (CanPack) InventoryManager.SayFull([.. Wanted.Where(static row => Lacking(row) > 0).Select(static row => row.item)]);
        Repainted?.Invoke();
    }

    public void AnswerRaiders()
    {
        messages.Add(new(Translations.Format("Radio_Popup/Hero_Title"), Translations.Format("Radio_Popup/Raider_Msg2"), isOwn: true));
        messages.Add(Message("Raider_Title", "Raider_Msg3"));
        acceptButton.Object.SetActive(false);
        Repainted?.Invoke();
    }

    protected override void Started() => Play(null);

    private IEnumerable<ItemAmountRow> Wanted => messages.SelectMany(static message => message.items ?? []);

    private static uint Lacking(ItemAmountRow row) => row.amount - Math.Min(row.amount, InventoryManager.GetItemCount(row.item.ID));

    private void Play(RadioWave? wave)
    {
        interference?.Mute = wave != null;
        if (wave is { } heard) GameManager.Instance!.RadioMsg(heard, 0);
        if (wave != null) AudioManager.AudioPlayOneShot(new AudioClipInfo { audioClip = onNewMessageAudioClip });
        acceptButton.Object.SetActive(wave is RadioWave.Raider or RadioWave.Adventure);
        messages.Clear();
        messages.Add(wave switch
        {
            null => Message("Empty_Title", "Empty_Msg"),
            RadioWave.BunkerPassword => Message("GetMessage_Desc_Label", "Description_Label", RadioMessage.GenereteKeyword()),
            RadioWave.Trader => TradersOffer(),
            RadioWave.CarAccident or RadioWave.PlaneCrash => Message($"{wave}_Title", $"{wave}_Msg{Chance.Range(1, 3)}", HeroName.Value),
            _ => Message($"{wave}_Title", $"{wave}_Msg"),
        });
        Repainted?.Invoke();
    }

    private static InventoryRadioMessage TradersOffer()
    {
        var game = GameManager.Instance!;
        if (game.GetTrader("Trader") == TraderState.NewDealDue) game.GenerateTrader("Trader");
        var offer = ItemManager.database.Crafting(BlueprintCategory.Trader)?.blueprints.FirstOrDefault(plan => plan._ID == game.traderBlueprintID);
        return Message("Trader_Title", $"Trader_Msg{Chance.Range(1, 3)}") with { items = offer?.requiredItems, reward = TraderUI.ForASwap };
    }

    private static InventoryRadioMessage Message(string title, string message, string parameter = "") =>
        new(Translations.Format("Radio_Popup/" + title), Translations.Format("Radio_Popup/" + message).Replace("{0}", parameter));
}
