/*
 * Holds the shape of the server's configuration answer, which PendrixSDK reads from JSON and
 * ApplyConfiguration passes on section by section. The initial values are neutral, so a field left
 * as it is changes nothing: multipliers are 1 and discounts 0. Arrays may contain null entries,
 * which the managers skip.
 */
namespace Tavrel.Game.Backend;

public sealed class ServerConfig
{
    public string? status, variant;
    public int segment_id;
    public GameConfig? config;
}

public sealed class GameConfig
{
    public EnemyScalingSettings? enemyScaling;
    public QuestRewardSettings? questRewards;
    public ShopPriceEntry?[]? shopPrices;
    public OfferSettingsEntry?[]? offers;
}

public sealed class EnemyScalingSettings
{
    public float healthMultiplier = 1, damageMultiplier = 1;
    public TierScalingEntry?[]? tierScaling;
}

public sealed class TierScalingEntry
{
    public int tier;
    public float health = 1, damage = 1;
}

public sealed class QuestRewardSettings
{
    public float goldMultiplier = 1;
}

public sealed class ShopPriceEntry
{
    /// <summary>
    /// An entry with a null or empty id is dropped by SetPriceSettings.
    /// </summary>
    public string? productId;
    public float priceMultiplier = 1;
    public int discountPercent;
}

public sealed class OfferSettingsEntry
{
    public string? offerId;

    /// <summary>A negative number leaves the offer's own. Cooldowns are hours.</summary>
    public int maxCountShow = -1, cooldownIfBought = -1, cooldownIfNotBought = -1;
    public int discountPercent;
}
