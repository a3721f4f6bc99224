/*
 * Gives each happening in the game a method that fixes its event name, its keys and the services
 * that hear of it. Where the social names can be derived from the progression ones, Both sends to
 * the two services; methods that need other names call Progression and Social themselves, and
 * Attribution is called on top. Location and Level are worked out during the call, so a method
 * should be called when the thing happens. The fields runPrice and furnitureItem must be set
 * before the events that send them.
 */
using Tavrel.Game.Commerce;
using Tavrel.Game.Core;

namespace Tavrel.Game.Backend;

/// <summary>The catalogue of events. Their names and keys are what the services know them by, odd blanks included.</summary>
public sealed partial class GameAnaliticsManager
{
    // ---- Start, tutorials, story ----

    public void AppLaunch(string way) => Both("App launch", ("Way", way));
    /// <summary>
    /// Only the attribution service hears this; AnalyticsTimerService calls it for each minute that
    /// it reports.
    /// </summary>
    public void SessionTimer(string time) => Attribution("timer", ("time", time));
    public void Cutscene(int sceneNumber, string action) => Both("Cutscene", ("Scene number", sceneNumber), ("Action", action));

    public void Tutorial(string state, string id = "")
    {
        Progression("Tutorial events", ("State", state));
        Social("fb_mobile_tutorial_completion", ("fb_content_id", state), ("fb_success", state));
        // Calls without an id end here, so the attribution service doesn't hear of them, not even
        // of the finish.
        if (id == "") return;
        if (state == "HospitalTutorial_finish") Attribution("tutorial_finish", ("", ""));
        else Attribution("tutorial", ("step", id), ("session_id", AnalyticsTimerService.SessionNumber));
    }

    public void BrannocQuestStart(string questId)
    {
        Both("Brannoc quest start", Location, Level, ("Quest ID", questId));
        // Attribution gets the name with its blanks and capitals, and then a second event named
        // after the quest, such as Start_RiftGuardian.
        Attribution("Brannoc quest start", Location, Level, ("Quest ID", questId));
        Attribution("Start_" + questId, Location, Level, ("Quest ID", questId));
    }

    public void BrannocQuestFinish(string questId, string status)
    {
        Both("Brannoc quest finish", Location, Level, ("Quest ID", questId), ("Status", status));
        Attribution("Brannoc quest finish", Location, Level, ("Quest ID", questId), ("Status", status));
        PendrixSDK.Instance?.TrackEvent("QuestComplete", ("questId", questId), ("status", status));
    }

    public void RestartQuest(string questId) => Progression("Restart quest", Location, Level, ("Quest ID", questId));

    /// <summary>
    /// Unlike Both, this sends name and keys to the social service unchanged: the message
    /// ChestFound arrives there as CacheOfTheDeadSergeant with Chest = Found, without any "fb_".
    /// </summary>
    public void EnyCustomEvent(string eventName, params (string Key, object? Value)[] parameters)
    {
        Progression(eventName, parameters);
        Social(eventName, parameters);
    }

    // ---- Out and about ----

    public void VisitLocation() => Both("Visit location", Location, Level);
    public void MapLocationReach(string location) => Both("Map location reach", ("Location", location), Level);
    public void Death(string aliveTime) => Both("Death", Location, Level, ("Alive time", aliveTime));
    public void ResurrectTap() => Both("Resurrect tap", Location, Level);
    public void ReanimateTap() => Both("Reanimate tap", Location, Level);
    public void OpenDealBox(string givenItem) => Both("Open deal box", Location, Level, ("Given item", givenItem));
    public void ExitTap(string decision) => Both("Exit tap", Location, Level, ("Decision", decision));
    public void StartEnemyWave() => Both("Start enemy wave", Location, Level);
    public void StopEnemyWave() => Both("Stop enemy wave", Location, Level);

    /// <summary>
    /// The cost comes from the runPrice field, which must hold the current price before the call.
    /// </summary>
    public void ReplenishEnergyForRunning(string decision) =>
        Both("Replenish energy for running", ("Location", "Map"), Level, ("Cost", runPrice), ("Decision", decision));

    public void ChangeItemsForCaps(string item, int number) => Both("Change items for caps", Level, ("Item name", item), ("Item number", number));

    // ---- Crafting and building ----

    public void CraftButtonTap(string section, string itemName, string result) =>
        Both("Craft button tap", Location, Level, ("Section ", section), ("Item", itemName), ("Result", result));

    public void StartCrafting(string machine, int itemId, string itemName, string act) =>
        Both("Crafting", Level, ("Machine", machine), ("Act", act), ("Item ID", itemId), ("Item name", itemName));

    /// <summary>
    /// The key is "Item id" here but "Item ID" in StartCrafting. Progression gets them as two
    /// different keys, while the social service gets fb_item_id for both.
    /// </summary>
    public void SpeedUpCrafting(string machine, int itemId, string itemName, int price, string act) =>
        Both("Speed up crafting", Level, ("Machine", machine), ("Act", act), ("Item id", itemId), ("Item name", itemName), ("Price", $"{price}"));

    /// <summary>
    /// For Furniture the itemName argument is ignored and the furnitureItem field is sent, so that
    /// must be set first.
    /// </summary>
    public void PlacingBuildingItem(string type, string itemName) =>
        Both("Placing building item", ("Location", "Home"), Level, ("Type", type), ("Item", type == "Furniture" ? furnitureItem : itemName));

    public void RepairBuildingWithGold(string item, int number, int percent, int gold) =>
        Both("Repair building with gold", ("Item", item), ("Number", number), ("Percent", percent), ("Gold", gold));

    public void RepairBuildingWithResources(string item, int number, int percent) =>
        Both("Repair building with resources", ("Item", item), ("Number", number), ("Percent", percent));

    public void SetFreeBoxSticker(string style, string sticker) => Both("Set free box sticker", ("Style", style), ("Sticker", sticker));

    public void SetPaidBoxSticker(string style, string sticker, int gold) =>
        Both("Set paid box sticker", ("Style", style), ("Sticker", sticker), ("Gold", gold));

    // ---- Store, adverts, season ----

    public void ShowSpecialOffer(string idOffer, string idPack) => Both("Show special offer", ("ID offer", idOffer), ("ID pack", idPack));
    public void BuySpecialOffer(string idOffer, string idPack) => Both("Buy special offer", ("ID offer", idOffer), ("ID pack", idPack));
    public void PromoCode(string promoName) => Both("Promo code", ("Name", promoName));
    public void OfferBuyFrom(string position) => Both("Offer buy from", ("Position", position));
    public void WatchVideo() => Both("Watch video", Location, Level);
    public void RateUsOnFive(string action) => Both("Rate us on five", ("Action", action));

    /// <summary>
    /// Payment reads the gold amount of these packs from StorePacks, so each id listed here needs
    /// an entry there.
    /// </summary>
    public static bool IsGoldCoinsBuying(string packId) => packId is "pack_20" or "pack_21" or "pack_22" or "pack_23" or "pack_94";

    public void PlayerTriedToBuyItem(string packId)
    {
        // An unknown pack sends nothing, since the name and group in the event come from its
        // entry.
        if (StorePacks.Instance.packs.TryGetValue(packId, out var pack))
            Progression("Player tried to buy item", ("Pack name", $"{packId} - {pack.namePackEnglish}"), ("Group", $"{pack.group}"));
    }

    /// <summary>Something has been bought for gold.</summary>
    public void InAppPurchase(string purchaseId, string purchaseType, int amount, int price, string currency)
    {
        // Two pairs of events go out: first the purchase with its price, then a general one that
        // has the place, the level and the store section instead.
        Progression("In-app purchase", ("Id", purchaseId), ("Type", purchaseType), ("Amount", amount), ("Price", price), ("Currency", currency));
        Social("fb_in_app_purchase", ("fb_content_id", purchaseId), ("fb_content_type", purchaseType), ("fb_purchase_amount", amount),
            ("fb_purchase_price", price), ("fb_currency", currency));
        (string, object?)[] parameters =
            [Location, Level, ("Section", Store.Existing?.GetCategory() ?? ""), ("Type", "For coins"), ("Item", $"{purchaseId}_{amount}")];
        // Sent one by one, since Both would name the social event fb_purchase and not
        // fb_all_purchase. For 3 of an item "x", the Item value is "x_3".
        Progression("Purchase", parameters);
        Social("fb_all_purchase", SocialKeys(parameters));
    }

    /// <summary>Something has been bought for money.</summary>
    public void Payment(string name, string transactionId, decimal price, string currency, string packId)
    {
        Progression("Real payment", ("Transaction", transactionId), ("Price", price), ("Name", name), ("Currency", currency));
        // Only gold packs add an accrual, of the kind Purchased. Nothing is added to gold_earned
        // here, so this doesn't raise the Earned totals of the level.
        if (IsGoldCoinsBuying(packId)) Accrual(StorePacks.Instance.packs[packId].gold, "Gold", "Purchased");
        Social("Purchase", ("Amount", price), ("Currency", currency), ("fb_payment_id", transactionId), ("fb_in_app_name", name));
        Attribution("af_purchase",
            ("af_currency", currency), ("af_revenue", price), ("af_quantity", 1), ("TRANSACTION_ID", transactionId), ("SKU", packId));
        // unique_pu goes out with the first payment only; the flag in the preferences keeps later
        // ones from sending it, also after a restart.
        if (PlayerPrefsExtend.GetInt("af_first_iap") != 0) return;
        Attribution("unique_pu");
        PlayerPrefsExtend.SetInt("af_first_iap", 1);
    }

    public void RewardedVideo(string source)
    {
        // The running count is only kept in the preferences; neither event below carries it.
        PlayerPrefsExtend.SetInt("RewardedVideoSum", PlayerPrefsExtend.GetInt("RewardedVideoSum") + 1);
        Progression("Rewarded video", ("Source", source), Level);
        Attribution("rv_finish", ("placement", source));
    }

    public void BlogTap(string network)
    {
        Progression(network, Location, Level);
        // The network's name keeps its capitals here, since only the keys pass through SocialName;
        // Both would lower them.
        Social("fb_" + network, SocialKeys(Location, Level));
    }

    /// <summary>
    /// Goes to progression alone, so the social service has no event for it.
    /// </summary>
    public void BattlePassFinishQuest(string season, string quest, string finish) =>
        Progression("Battle pass finish quest", ("Season", season), ("Quest", quest), ("Finish", finish));
}
