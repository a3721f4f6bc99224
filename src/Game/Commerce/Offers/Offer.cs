/*
 * Tracks one timed proposal of a pack, from the check that it may appear to its purchase or its
 * lapse. LoadFromPP has to bring in the stored State first; then CanBeShow looks for a fitting
 * tier and spends the condition's charge, Show stamps the time and the pack, and Buy books the
 * purchase against that last showing. The status is not stored but worked out from the two times
 * in State and the clock. Show and Buy change State and write it back through StoreSaver.
 */
using Tavrel.Game.Backend;
using Tavrel.Game.Core;

namespace Tavrel.Game.Commerce;

/// <summary>For a player who has never paid money, and for one who has. The numbers are stored.</summary>
public enum OfferType { conversion = 11, progressive = 22 }

/// <summary>
/// Worked out anew by GetCurrentStatus at each call; canShow is what remains when no other case
/// fits.
/// </summary>
public enum StatusOffer { canShow, inShop, onCooldown_Bought, onCooldown_NotBought }

/// <summary>The pack that an offer proposes from a tier on.</summary>
public sealed record OffersTier(int level, Pack packs);

/// <summary>A pack that is proposed for a while when a condition holds, and what has become of the proposals so far.</summary>
public sealed class Offer
{
    public enum IconType { hero, owen }

    private const int RepairedGap = 120;
    /// <summary>
    /// Kept only in memory, so a newly loaded offer starts at 0, unlike the counts in State.
    /// </summary>
    private int countShowSession;

    public required string idOffer { get; init; }
    public required string keyLocalizeMessage { get; init; }
    public required OffersCondition.Condition condition { get; init; }

    /// <summary>Offers of one group share a tier, which is stored under this name.</summary>
    public required string groupProgressive { get; init; }
    /// <summary>
    /// The first tier has to be the lowest, since GetSuitablePack starts from it and moves only
    /// upwards.
    /// </summary>
    public required OffersTier[] tiersConvert { get; init; }
    public required OffersTier[] tiersProgress { get; init; }
    public IconType iconType { get; init; }
    public int maxCountShowSession { get; init; } = 1;
    public int maxCountShow { get; set; } = int.MaxValue;
    public int maxCountBought { get; init; } = int.MaxValue;

    /// <summary>Seconds.</summary>
    public int maxTimeLifeInShop { get; init; } = 86400;
    /// <summary>
    /// In seconds. Both ends are excluded, so the default of 1 leaves no whole second in which the
    /// cooldown holds.
    /// </summary>
    public int cooldownIfBought { get; set; } = 1;
    public int cooldownIfNotBought { get; set; } = 1;

    public DataOffer State { get; private set; } = new();
    public Pack lastPackShown => (Pack)State.lastPackShown;
    public int CountShow => State.countShowConversion + State.countShowProgression;
    public int CountBought => State.countBoughtConversion + State.countBoughtProgression;
    public long ShopEnd => State.timeAddedToShop + maxTimeLifeInShop;

    public void LoadFromPP()
    {
        State = StoreSaver.Current.GetDataOffer(idOffer) ?? new();
        FixTime();
    }

    public StatusOffer GetCurrentStatus()
    {
        // With timeAddedToShop 1000 and a life of 86400, the offer is in the shop from 1001 to
        // 87399 while timeLastBought is below 1000. A purchase at 5000 with cooldownIfBought 600
        // blocks it from 5001 to 5599.
        long now = GameManager.CurrentDate, added = State.timeAddedToShop, bought = State.timeLastBought;
        if (added < now && now < ShopEnd && bought < added) return StatusOffer.inShop;
        if (added < bought && bought < now && now < bought + cooldownIfBought) return StatusOffer.onCooldown_Bought;
        if (ShopEnd < now && now < ShopEnd + cooldownIfNotBought) return StatusOffer.onCooldown_NotBought;
        return StatusOffer.canShow;
    }

    public bool CanBeBought() => CountBought < maxCountBought && GetCurrentStatus() == StatusOffer.inShop;

    /// <summary>The condition is asked last, because asking may use up its charge. What can't be paid for here is not offered.</summary>
    public bool CanBeShow(int maxTierLvl, OfferType type)
    {
        bool wasShownEnough = CountShow >= maxCountShow || countShowSession >= maxCountShowSession || CountBought >= maxCountBought;
        if (wasShownEnough || GetCurrentStatus() != StatusOffer.canShow || !ContaintSuitableTier(maxTierLvl, type)) return false;
        var config = StorePacks.Instance.storePacksConfig.Get(GetSuitablePack(maxTierLvl, type));
        bool canBePaid = config.isPriceGold || Purchaser.Sells(config.idLong);
        // The charge is spent even if the caller then shows nothing, so a true result has to be
        // followed by Show, as in TryActiveOffer.
        return canBePaid && OffersCondition.Holds(condition);
    }

    public bool ContaintSuitableTier(int maxTierLvl, OfferType type) => Tiers(type).Any(tier => tier.level <= maxTierLvl);

    /// <summary>
    /// With levels 1, 3 and 5 and a limit of 4, the choice starts at 1, moves to 3 and stays there.
    /// An empty array throws, so ContaintSuitableTier has to be asked first.
    /// </summary>
    public Pack GetSuitablePack(int maxTierLvl, OfferType type) =>
        Tiers(type).Aggregate((choice, tier) => tier.level <= maxTierLvl && tier.level > choice.level ? tier : choice).packs;

    public void Show(Pack pack, OfferType type)
    {
        State.lastPackShown = (int)pack;
        State.lastTypeShown = (int)type;
        State.timeAddedToShop = GameManager.CurrentDate;
        countShowSession++;
        GameAnaliticsManager.Instance?.ShowSpecialOffer(idOffer, $"{pack}");
        if (type == OfferType.conversion) State.countShowConversion++;
        else State.countShowProgression++;
        State.takeInTier |= type == OfferType.progressive;
        SaveToPP();
    }

    public void Buy()
    {
        State.timeLastBought = GameManager.CurrentDate;
        GameAnaliticsManager.Instance?.BuySpecialOffer(idOffer, $"{lastPackShown}");
        // The type stored at the showing decides, because by now this purchase may have turned the
        // player into one who has paid.
        if (State.lastTypeShown == (int)OfferType.conversion) State.countBoughtConversion++;
        else
        {
            State.countBoughtProgression++;
            State.takeInTier = false;
            OfferController.SetTierProgressiveGroup(groupProgressive, OfferController.GetTierProgressiveGroup(groupProgressive) + 1);
        }
        SaveToPP();
    }

    private OffersTier[] Tiers(OfferType type) => type == OfferType.conversion ? tiersConvert : tiersProgress;

    private void SaveToPP()
    {
        // SetDataOffer only replaces the text held in memory; Save is what writes the store's
        // record out.
        StoreSaver.Current.SetDataOffer(idOffer, State);
        StoreSaver.Current.Save();
    }

    /// <summary>Dates in the future are brought back to now, in the order that they had.</summary>
    private void FixTime()
    {
        long now = GameManager.CurrentDate;
        if (State.timeAddedToShop <= now && State.timeLastBought <= now) return;
        // Both dates are rewritten even if just one lies ahead. The gap keeps them apart for the
        // strict comparisons in GetCurrentStatus: an offer shown last starts a full new life in
        // the shop, one bought last counts as bought just now.
        bool wasShownLast = State.timeLastBought < State.timeAddedToShop;
        State.timeAddedToShop = wasShownLast ? now : now - RepairedGap;
        State.timeLastBought = wasShownLast ? now - RepairedGap : now;
        SaveToPP();
        Log.Error("Offer times was fixed.");
    }
}
