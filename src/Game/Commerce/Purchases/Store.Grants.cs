/*
 * Gives out the contents of a pack once Purchaser has accepted the payment, or sells it for gold
 * through BuyPackForGold, which checks and charges by itself. BuyPack adds loot boxes to a stored
 * count, BuyStaticPack hands over fixed contents, and PromoPack mails nearly everything. Each of
 * them changes the state, raises its events and calls Commit last, so that one save holds the
 * whole purchase. Helpers such as AddXP, GiveReanimator and RegisterPurchase don't call Commit;
 * whoever uses them must.
 */
using Kestrin.General;
using Kestrin.Holdfast;
using SaveToCloud;
using Tavrel.Game.Backend;
using Tavrel.Game.Core;
using Tavrel.Game.Interface;
using Tavrel.Game.Raids;

namespace Tavrel.Game.Commerce;

/// <summary>Turns a bought pack into what it holds.</summary>
public sealed partial class Store
{
    /// <summary>Named events; the key of the pack follows each.</summary>
    public const string BoxesChanged = "UpdatePackNumber_", DaysChanged = "SwitchButtons", ReanimatorGiven = "BuyReanimatorEffect_",
        GoldGiven = "BuyGoldEffect_", ItemsMailed = "BuySlotEffect_", FuelMailed = "BuyGasEffect_";

    /// <summary>Stored keys; the key of the pack follows each.</summary>
    public const string Boxes = "Store_", Days = "ExperienceDays_";

    /// <summary>
    /// The property's name is also the stored key, so renaming it would lose the saved value. The
    /// same goes for the three below.
    /// </summary>
    public static int PurchasersCountHaveBought
    {
        get => PlayerPrefsExtend.GetInt(nameof(PurchasersCountHaveBought));
        set => PlayerPrefsExtend.SetInt(nameof(PurchasersCountHaveBought), value);
    }

    /// <summary>What the player has paid so far, by the list prices, in dollars.</summary>
    public static float TotalAmountPaid
    {
        get => PlayerPrefsExtend.GetFloat(nameof(TotalAmountPaid));
        set => PlayerPrefsExtend.SetFloat(nameof(TotalAmountPaid), value);
    }

    public static float MostExpensivePurchase
    {
        get => PlayerPrefsExtend.GetFloat(nameof(MostExpensivePurchase));
        set => PlayerPrefsExtend.SetFloat(nameof(MostExpensivePurchase), value);
    }

    public static long DateLastPurchaser
    {
        get => PlayerPrefsExtend.GetDate(nameof(DateLastPurchaser));
        set => PlayerPrefsExtend.SetDate(nameof(DateLastPurchaser), value);
    }

    private static GameManager Game => GameManager.Instance!;
    private static StorePacks Packs => StorePacks.Instance;

    /// <summary>Puts the store's record on the disk together with the bag and the purse, so that a crash leaves each thing once.</summary>
    public static void Commit()
    {
        StoreSaver.Current.Save();
        PlayerPrefsExtend.Save();
        CloudSaveController.SaveGame(true);
    }

    /// <summary>A weighted draw.</summary>
    public static T Choose<T>(IReadOnlyList<T> entries, Func<T, float> weight)
    {
        // Picks the first entry whose running sum exceeds the number drawn: with weights 1 and 3,
        // a draw of 2 passes the first (1) and takes the second (4). An entry of weight 0 can't
        // raise the sum and so isn't drawn. The last entry serves when rounding leaves no sum
        // above the draw. An empty list throws.
        float drawn = Chance.Range(0, entries.Sum(weight)), sum = 0;
        return entries.FirstOrDefault(entry => (sum += weight(entry)) > drawn) ?? entries[^1];
    }

    /// <summary>
    /// The number counts boxes, not bundles: "pack_5_2" with 5 adds 5 to the count under
    /// "Store_pack_5".
    /// </summary>
    public static void BuyPack(string productID, int number)
    {
        string key = StorePacks.KeyOf(productID);
        StoreSaver.Current.AddLootBoxNumber(Boxes + key, number);
        EventManager.TriggerEvent(BoxesChanged + key);
        TryBuyOffer(EnumUtil.ToPack(productID));
        RegisterPurchase(Packs.storePacksConfig.Get(EnumUtil.ToPack(productID)));
        Commit();
    }

    public static void BuyStaticPack(string productID)
    {
        string key = StorePacks.KeyOf(productID);
        var entries = Packs.packs[key].pack;
        // Ends up telling whether the last entry, coordinates aside, went into the mail. The event
        // is then raised once for the pack and not once for each entry.
        bool lastWasMailed = false;
        foreach (var entry in entries)
        {
            if (entry.item == ItemName.Trash_MaraudersCoordinatesPurchase) GiveCoordinates();
            else lastWasMailed = !GiveAtOnce(entry, key) && Mail(entry);
        }
        if (lastWasMailed) EventManager.TriggerEvent(ItemsMailed + key);
        // A pack with booster days has already settled its offer inside BuyXP, and would do so
        // twice without this check.
        if (entries.All(entry => entry.item != ItemName.Resources_XpBoosters)) TryBuyOffer(EnumUtil.ToPack(productID));
        RegisterPurchase(Packs.storePacksConfig.Get(EnumUtil.ToPack(productID)));
        Commit();
    }

    /// <summary>
    /// Only reanimators are given at once; gold and booster days go into the mail too. Nothing is
    /// added to the purchase totals.
    /// </summary>
    public static void PromoPack(string packID)
    {
        GameAnaliticsManager.Instance?.PromoCode(packID);
        foreach (var entry in Packs.packs[packID].pack)
        {
            if (entry.item == ItemName.Heal_Reanimator) GiveReanimator(entry.number);
            else Mail(entry);
        }
        Commit();
    }

    /// <summary>The hero needs more gold than the price. A pack that holds anything but fuel or booster days is refused without charge.</summary>
    /// <returns>Whether it was bought.</returns>
    public static bool BuyPackForGold(string ID, bool isOffer)
    {
        var pack = Packs.packs[ID];
        // The comparison includes equality: with a price of 100, a hero with 100 gold is refused
        // and one with 101 is left with 1.
        if (Game.gold <= pack.gold)
        {
            NotEnoughGold.Show(pack.gold, leavesOne: true);
            return false;
        }
        // All refusals come before the first entry is handed out, so a refused pack changes
        // nothing.
        if (pack.pack.FirstOrDefault(entry => !IsFuel(entry) && entry.item != ItemName.Resources_XpBoosters) is { } undeliverable)
        {
            Log.Error($"Выдача предмета {undeliverable.item} не предусмотрена. id = {ID}.");
            return false;
        }
        // Days from an offer begin at once and so have to fit: 3 days are refused when there is
        // room for 2. Days bought otherwise are only stored, so they need no room yet.
        if (isOffer && pack.pack.Any(entry => entry.item == ItemName.Resources_XpBoosters && entry.number > RoomForDays))
        {
            StoreNotice.Show("Store/DaysFull");
            return false;
        }
        foreach (var entry in pack.pack)
        {
            if (IsFuel(entry)) Mail(entry);
            else BuyXP(ID, isOffer);
        }
        if (IsFuel(pack.pack[^1])) EventManager.TriggerEvent(FuelMailed + ID);
        Game.SpendGold(pack.gold);
        GameAnaliticsManager.Instance?.InAppPurchase(pack.namePackEnglish, IsFuel(pack.pack[^1]) ? "gas" : "xp", pack.number, pack.gold, "Gold");
        PendrixSDK.Instance?.TrackEvent("Purchase", ("productId", ID), ("goldPrice", pack.gold), ("isOffer", isOffer));
        Commit();
        return true;
    }

    /// <summary>Days from an offer begin at once; others wait until the player applies them.</summary>
    public static void BuyXP(string packID, bool isOffer)
    {
        // Offers are found by product and not by key, so the key "pack_7" becomes "pack_7_1".
        TryBuyOffer(EnumUtil.ToPack(packID + "_1"));
        // The days are read from the first entry, so they have to stand first in the pack.
        int days = Packs.packs[packID].pack[0].number;
        if (isOffer) AddXP(days);
        else PlayerPrefsExtend.SetInt(Days + packID, PlayerPrefsExtend.GetInt(Days + packID) + days);
    }

    /// <summary>How many more whole days of double experience can begin now without being cut off.</summary>
    public static int RoomForDays
    {
        get
        {
            // Negative once the bonus has run out, and then taken as zero. With a limit of 30 days
            // and 27.5 still running, 2.5 are free and the cast gives 2.
            var running = Game.ExperienceTime - TrustedClock.Now;
            return (int)(GameManager.LongestDoubleExperience - (running > TimeSpan.Zero ? running : TimeSpan.Zero)).TotalDays;
        }
    }

    /// <summary>Days that would be cut off wait in the mail. The caller saves.</summary>
    public static void AddXP(int days)
    {
        // With 7 days and room for 5, five begin now and two are mailed.
        int begun = Math.Min(days, RoomForDays);
        // Counts from the later of the present end and now. Added to an end already past, the days
        // would be partly or wholly used up.
        Game.ExperienceTime = (Game.ExperienceTime > TrustedClock.Now ? Game.ExperienceTime : TrustedClock.Now).AddDays(begun);
        if (begun < days) StoreMailBox.NewMailItem((int)ItemName.Resources_XpBoosters, days - begun, false);
        World.Find<BoosterMenu>(inactiveToo: true)?.CheckXpBooster();
    }

    /// <summary>
    /// Changes the count in memory; the caller saves.
    /// </summary>
    public static void GiveReanimator(int number)
    {
        Game.reanimator += number;
        OfferController.ResetDeathCounter();
    }

    public static void TryBuyOffer(Pack pack)
    {
        // Without an offer controller there is nothing to settle. The flag is set for any pack,
        // even one that no offer has shown.
        if (OfferController.Instance is not { } offers) return;
        offers.flagBuyInStore = true;
        offers.GetOfferWithLastShownPack(pack)?.Buy();
    }

    /// <summary>
    /// A pack that isn't listed comes as the default with a price of 0: it raises the count and the
    /// date but not the amounts.
    /// </summary>
    public static void RegisterPurchase(PackConfig config)
    {
        TotalAmountPaid += config.priceUSD;
        MostExpensivePurchase = MathF.Max(MostExpensivePurchase, config.priceUSD);
        AudioManager.AudioPlayOneShot(Audio.Info("coins"));
        PurchasersCountHaveBought++;
        DateLastPurchaser = GameManager.CurrentDate;
        if (!config.isOffer) return;
        GameAnaliticsManager.Instance?.OfferBuyFrom(OfferController.LastOfferWasBoughtFrom);
        // Cleared after the report, so that the next offer isn't credited to the same place.
        OfferController.LastOfferWasBoughtFrom = "";
    }

    private static bool IsFuel(StoreItem entry) => entry.item is ItemName.Resources_Biofuels or ItemName.Resources_GasCanister;

    private static void GiveCoordinates()
    {
        // The count is static and rises even when no controller exists to check the quest.
        EventsReturnStolenController.MaraudersCoordinatesBought++;
        EventsReturnStolenController.Instance?.CheckQuestState(SceneName.MapScene);
    }

    /// <returns>False for what goes into the mail instead.</returns>
    private static bool GiveAtOnce(StoreItem entry, string key)
    {
        switch (entry.item)
        {
            case ItemName.Heal_Reanimator:
                GiveReanimator(entry.number);
                EventManager.TriggerEvent(ReanimatorGiven + key);
                return true;
            case ItemName.Resources_Gold:
                // SaveGold is given the new total, not the amount added.
                Game.SaveGold(Game.gold + entry.number);
                EventManager.TriggerEvent(GoldGiven + key);
                return true;
            case ItemName.Resources_XpBoosters:
                // Stored under the pack's key until the player applies them. BuyXP also settles
                // the offer.
                BuyXP(key, isOffer: false);
                EventManager.TriggerEvent(DaysChanged + key);
                return true;
            default:
                return false;
        }
    }

    /// <summary>
    /// The constant result lets BuyStaticPack mail an entry and note it in one expression.
    /// </summary>
    private static bool Mail(StoreItem entry)
    {
        StoreMailBox.NewMailItem((int)entry.item, entry.number, false);
        return true;
    }
}
