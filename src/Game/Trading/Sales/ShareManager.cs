using Kestrin.Holdfast;
using Tavrel.Game.Commerce;
using Tavrel.Game.Core;
using Tavrel.Game.Items;
using Tavrel.Game.Quests;

namespace Tavrel.Inventory;

/// <summary>Jill's sales: each kind runs once in a cycle, in any order, and a long pause follows. Errands unlock the one that runs.</summary>
public sealed partial class ShareManager : Component
{
    /// <summary>The sale that raises the scavenger's allowance, and leaves the shop alone.</summary>
    public const int ScavengerSale = 7;

    /// <summary>Seconds from the start of one sale to the start of the next.</summary>
    public const int SHARE_INTERVAL = 259200;

    /// <summary>Seconds from the last start of a cycle to the next cycle.</summary>
    public const int SHARE_PAUSE = 604800;

    /// <summary>How many errands a sale has.</summary>
    public const int SHARE_TASK = 3;

    private const int LeastLevel = 10, SecondsBetweenChecks = 5;

    private static readonly InstanceHolder<ShareManager> only = new();

    /// <summary>The start of each sale of this cycle, by its number.</summary>
    private readonly Dictionary<int, long> shareList = [];
    private int previousShare;
    private long previousShareDat, lastShareDat;

    public static ShareManager? Instance => only.Value;

    /// <summary>0 while none runs.</summary>
    public int CurrentShare { get; private set; }
    public long CurrentShareDat { get; private set; }
    public int CountQuest { get; private set; }

    public long CurrentShareDatEnd => Current is { } sale ? CurrentShareDat + sale.duration : 0;
    public bool CurrentShareTask => CountQuest >= SHARE_TASK;
    public string CurrentShareMsgShort => Words("Trader/Adventurer/ShareShort_");

    /// <summary>A sale closes Jill's shop until its errands are run.</summary>
    public static bool ClosesShop => TimedSale.Current is { Number: not ScavengerSale, IsTaskDone: false };

    private static List<ShareData> share => QuestSchedule.Current.Sales;
    private ShareData? Current => share.ElementAtOrDefault(CurrentShare - 1);

    private static bool CheckActivateShare => GameManager.Instance is { CurrentSceneName: SceneName.MapScene, LVL: >= LeastLevel }
        && !OfferPopup.Active && OfferController.Instance is not { CountActivePopup: > 0 };

    /// <summary>What is on the counter keeps its price until the hero turns away.</summary>
    private static bool IsShopOpen => InventoryManager.instance?.capShop is { window.isVisible: true };

    /// <summary>An errand has been paid. The last of a sale's task brings its special goods into stock, or fills the scavenger's tin.</summary>
    public void CountErrand()
    {
        if (Current == null) return;
        CountQuest++;
        Save();
        if (CountQuest != SHARE_TASK) return;
        if (CurrentShare is 2 or 3) RunShare();
        if (CurrentShare == ScavengerSale) new Scavenger(isCapCoins: true).Refill();
    }

    /// <returns>Whether a sale has begun.</returns>
    public bool UpdateShare()
    {
        long now = CurrentDateGlobal;
        if (CurrentShare != 0)
        {
            if (CurrentShareDatEnd >= now || IsShopOpen) return false;
            EndShare();
        }
        if (previousShare != 0 && previousShareDat + SHARE_INTERVAL >= now) return false;
        if (previousShare != 0 && share.TrueForAll(sale => shareList.ContainsKey(sale.ID))) lastShareDat = previousShareDat;
        if (lastShareDat != 0 && lastShareDat + SHARE_PAUSE >= now || share.Count == 0 || !CheckActivateShare) return false;
        if (lastShareDat != 0)
        {
            lastShareDat = previousShareDat = previousShare = 0;
            shareList.Clear();
        }
        return CreateShare(now);
    }

    protected override void Created()
    {
        if (!only.Keep(this)) return;
        Load();
        TimedSale.From(() => Current is { } sale ? new(sale.ID, CurrentShareTask, sale.percent, sale.weight, sale.items, sale.weapons) : null);
    }

    protected override void Started()
    {
        if (Instance != this) return;
        CheckGlobalTime();
        Every(1, Tick);
        Every(SecondsBetweenChecks, VerifyShare);
    }

    private void VerifyShare()
    {
        UpdateShare();
        if (CurrentShare == 0) ShareQuestManager.DeleteQuest();
    }

    private bool CreateShare(long now)
    {
        if (share.FindAll(sale => !shareList.ContainsKey(sale.ID)) is not [_, ..] unused) return false;
        var sale = Chance.Of(unused);
        CountQuest = 0;
        CurrentShare = sale.ID;
        CurrentShareDat = shareList[sale.ID] = now;
        ShareQuestManager.AddQuest(ShareQuestManager.TypeQuest.adventure, sale.ID, sale.duration, (int)sale.percent, SHARE_TASK);
        RunShare();
        Save();
        return true;
    }

    private void EndShare()
    {
        previousShare = CurrentShare;
        previousShareDat = CurrentShareDat;
        CurrentShareDat = CurrentShare = CountQuest = 0;
        Save();
        RunShare();
    }

    /// <summary>A sale's goods come and go at once.</summary>
    private void RunShare()
    {
        if (CurrentShare < ScavengerSale && GameManager.Instance is { } game) game.GenarateTheShop(game.capShop);
        if (CurrentShare == 0) ShareQuestManager.DeleteQuest();
    }

    private string Words(string prefix) => Current is { } sale && Translations.Find(prefix + sale.ID) is { } text
        ? Translations.Fill(text, ("percent", sale.percent), ("duration", sale.duration), ("countTask", SHARE_TASK)) : " ";

    private void Save()
    {
        PlayerPrefsExtend.SetInt("CurrentShare", CurrentShare);
        PlayerPrefsExtend.SetDate("CurrentShareDat", CurrentShareDat);
        PlayerPrefsExtend.SetInt("PreviousShare", previousShare);
        PlayerPrefsExtend.SetDate("PreviousShareDat", previousShareDat);
        PlayerPrefsExtend.SetDate("LastShareDat", lastShareDat);
        PlayerPrefsExtend.SetInt("CountQuest", CountQuest);
        PlayerPrefsExtend.SetString("ShareList", string.Join(';', shareList.Select(used => $"ID={used.Key}&dat={used.Value}")));
    }

    /// <summary>A stored sale that no longer exists is none, and an entry that can't be read or repeats a number is skipped.</summary>
    private void Load()
    {
        CurrentShare = PlayerPrefsExtend.GetInt("CurrentShare");
        if (Current == null) CurrentShare = 0;
        CurrentShareDat = PlayerPrefsExtend.GetDate("CurrentShareDat");
        previousShare = PlayerPrefsExtend.GetInt("PreviousShare");
        previousShareDat = PlayerPrefsExtend.GetDate("PreviousShareDat");
        lastShareDat = PlayerPrefsExtend.GetDate("LastShareDat");
        CountQuest = PlayerPrefsExtend.GetInt("CountQuest");
        foreach (string entry in PlayerPrefsExtend.GetString("ShareList").Split(';'))
            if (entry.Split('&', '=') is ["ID", var number, "dat", var start]
                && int.TryParse(number, out int id) && long.TryParse(start, out long date))
                shareList.TryAdd(id, date);
    }
}
