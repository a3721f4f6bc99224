/*
 * Keeps the server's settings for offers by their id and writes the limits and cooldowns into the
 * offers of OfferController. The discount isn't written there: GetDiscountPercent looks it up on
 * each call. SetOfferSettings replaces the whole table and applies it at once.
 */
using Tavrel.Game.Commerce;
using Tavrel.Game.Core;

namespace Tavrel.Game.Backend;

/// <summary>Changes how often personal offers come, and the discount that they show. Nothing of it is saved.</summary>
public static class OfferSettingsManager
{
    public const int MIN_MAX_COUNT_SHOW = 1, MAX_MAX_COUNT_SHOW = 100, MIN_COOLDOWN_HOURS = 1, MAX_COOLDOWN_HOURS = 168, MAX_DISCOUNT_PERCENT = 50;

    private static readonly PerRun<Dictionary<string, OfferSettingsEntry>> offerSettings = new(() => []);

    public static void SetOfferSettings(OfferSettingsEntry?[] entries)
    {
        offerSettings.Value.Clear();
        foreach (var entry in entries)
            if (entry is { offerId.Length: > 0 }) offerSettings.Value[entry.offerId] = entry;
        ApplyToOffers();
    }

    /// <summary>
    /// Does nothing while there is no OfferController; the table stays, so a later call can still
    /// apply it.
    /// </summary>
    public static void ApplyToOffers()
    {
        foreach (var offer in OfferController.Instance?.allOffers ?? [])
        {
            if (!offerSettings.Value.TryGetValue(offer.idOffer, out var entry)) continue;
            // Zero counts as set and is raised to the minimum, so 0 gives 1 showing, and 500 gives
            // 100.
            if (entry.maxCountShow >= 0) offer.maxCountShow = Math.Clamp(entry.maxCountShow, MIN_MAX_COUNT_SHOW, MAX_MAX_COUNT_SHOW);
            if (entry.cooldownIfBought >= 0) offer.cooldownIfBought = Seconds(entry.cooldownIfBought);
            if (entry.cooldownIfNotBought >= 0) offer.cooldownIfNotBought = Seconds(entry.cooldownIfNotBought);
        }
    }

    public static int GetDiscountPercent(string offerId) =>
        Math.Clamp(offerSettings.Value.GetValueOrDefault(offerId)?.discountPercent ?? 0, 0, MAX_DISCOUNT_PERCENT);

    /// <summary>
    /// Clamped as hours before the conversion: 0 becomes one hour and 200 becomes 168 hours.
    /// </summary>
    private static int Seconds(int hours) => Math.Clamp(hours, MIN_COOLDOWN_HOURS, MAX_COOLDOWN_HOURS) * GameManager.SECONDS_IN_HOUR;
}
