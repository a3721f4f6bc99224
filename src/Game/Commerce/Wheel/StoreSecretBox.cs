using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Interface;

namespace Tavrel.Game.Commerce;

/// <summary>The rules of the free wheel: when it may be spun, what stands on it, and what it pays.</summary>
public static class StoreSecretBox
{
    public const int waitingTime = 600, Slots = 8;
    private const string PrizesKey = "SecretBoxPrizes";
    private const int max_spin_number = 20, prizeGold = 1, Day = 86400;

    /// <summary>Guns have lain in the drum for years. They help a hero out of one hard fight, and don't spare him all the others.</summary>
    private const int WearOfGuns = 70;

    private static readonly SecretItemGroup[] drawnSlots =
    [
        SecretItemGroup.red, SecretItemGroup.yellow, SecretItemGroup.green, SecretItemGroup.green,
        SecretItemGroup.blue, SecretItemGroup.blue, SecretItemGroup.blue,
    ];

    private static long Now => GameManager.CurrentDate;

    /// <summary>Seconds; below 0 when the free spin is ready. An end that lies more than one wait ahead is cut to half of one.</summary>
    public static long GetTimeToReadyReward()
    {
        if (Now + waitingTime < StoreSaver.SecretBoxTimer) StoreSaver.SecretBoxTimer = Now + waitingTime / 2;
        return StoreSaver.SecretBoxTimer - Now;
    }

    /// <summary>Whether the day's count has to begin anew. Until it has, at the store's next opening, there is no free spin.</summary>
    public static bool Restart() => Now >= StoreSaver.SecretBoxRestart || StoreSaver.SecretBoxSpinNumber > max_spin_number;

    public static void OpenSecretBox() => SecretBoxPreview.Show();

    /// <summary>Where there are adverts, one is the price of the spin; elsewhere the wait alone is.</summary>
    public static void ShowAds()
    {
        if (GetTimeToReadyReward() > 0 || Restart()) return;
        if (!AdManager.HasAdverts) OpenRewardSecretBox();
        else if (!GameManager.IsInternetAvailable()) Catalogue.Make(NoInternetConnectionPopup.Template);
        else if (!AdManager.ShowVideo(AdManager.RewardType.SecretBox)) StoreNotice.Show("Store/NoAdvert");
    }

    public static void OpenRewardSecretBox()
    {
        if (AdManager.HasAdverts) BeginWait();
        SecretBoxWheel.Show(Prizes());
    }

    /// <summary>What lies in the drum stays there until it is turned, so that nobody opens it again and again for a better lot.</summary>
    private static List<StoreItem> Prizes()
    {
        var basePack = StorePacks.Instance.pack0;
        int[] known = [.. PlayerPrefsExtend.GetString(PrizesKey).Split(',').Select(text => int.TryParse(text, out int place) ? place : -1)];
        if (known.Length == Slots && known.All(place => place >= 0 && place < basePack.Count)) return [.. known.Select(place => basePack[place])];

        List<StoreItem> wheelPack = [basePack[0]];
        foreach (var group in drawnSlots)
            wheelPack.Add(Store.Choose([.. basePack.Where(entry => entry.group == group).Except(wheelPack)], entry => entry.chanceBox));
        PlayerPrefsExtend.SetString(PrizesKey, string.Join(',', wheelPack.Select(entry => basePack.Index().First(known => known.Item == entry).Index)));
        return wheelPack;
    }

    /// <summary>The wait begins with the turn, so that nobody loses one who only looks at the wheel. An advert has paid for the look.</summary>
    public static void CountSpin()
    {
        if (!AdManager.HasAdverts) BeginWait();
        if (StoreSaver.SecretBoxSpinNumber == 0) StoreSaver.SecretBoxRestart = Now + Day;
        if (!Restart()) StoreSaver.SecretBoxSpinNumber++;
    }

    /// <summary>Chooses the prize and pays it at once, so that nothing can come between the two.</summary>
    public static StoreItem GetPrize(IReadOnlyList<StoreItem> wheelPack)
    {
        var winItem = Store.Choose(wheelPack, entry => entry.chanceWin);
        PlayerPrefsExtend.SetString(PrizesKey, "");
        if (winItem.item == ItemName.Resources_Gold) GameManager.Instance!.EarnGold(prizeGold);
        else StoreSaver.Current.AddMail((int)winItem.item, winItem.number, null, WeaponStats.Unmodified(winItem.Definition).IsRanged ? WearOfGuns : 0);
        Store.Commit();
        return winItem;
    }

    private static void BeginWait() => StoreSaver.SecretBoxTimer = Now + waitingTime;

    public static void OnStoreOpened()
    {
        if (!Restart()) return;
        StoreSaver.SecretBoxSpinNumber = 0;
        StoreSaver.SecretBoxRestart = Now + Day;
    }
}
