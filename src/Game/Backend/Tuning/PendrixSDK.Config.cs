/*
 * Requests the player's configuration, keeps the parsed answer in Config and hands its sections to
 * the static managers that hold the multipliers, prices and offer settings. A failed request or
 * unreadable JSON is logged and ends the routine before anything is applied.
 */
using System.Text.Json;
using Tavrel.Game.Commerce;
using Tavrel.Game.Core;

namespace Tavrel.Game.Backend;

/// <summary>Asks once in a session for the numbers that the server's operator may tune. Without an answer all stay neutral.</summary>
public sealed partial class PendrixSDK
{
    public ServerConfig? Config { get; private set; }

    /// <summary>
    /// True as soon as an answer has been parsed, even one whose inner config is null and which
    /// therefore changed nothing.
    /// </summary>
    public bool IsConfigLoaded() => Config != null;

    /// <summary>
    /// A section that is null, or an empty array, leaves what its manager already holds.
    /// </summary>
    public static void ApplyConfiguration(GameConfig config)
    {
        if (config.enemyScaling is { } enemies)
        {
            EnemyScalingManager.healthMultiplier = enemies.healthMultiplier;
            EnemyScalingManager.damageMultiplier = enemies.damageMultiplier;
            if (enemies.tierScaling is { Length: > 0 }) EnemyScalingManager.SetTierMultipliersFromArray(enemies.tierScaling);
        }
        if (config.questRewards is { } rewards) QuestRewardManager.goldMultiplier = rewards.goldMultiplier;
        if (config.shopPrices is { Length: > 0 }) YooKassaPriceManager.SetPriceSettings(config.shopPrices);
        // Must follow SetPriceSettings, so that the new multipliers are in place when the
        // catalogue fills its prices. It runs without price settings too.
        YooKassaCatalog.FillPrices();
        if (config.offers is { Length: > 0 }) OfferSettingsManager.SetOfferSettings(config.offers);
    }

    private IEnumerator<Wait> LoadConfigFromServer()
    {
        var request = BackEnd.Get("api/get_config.php?player_id=" + BackEnd.Escape(playerId));
        yield return Wait.For(request);
        if (!request.Result.Succeeded)
        {
            Log.Warn("[Pendrix] Failed to load config: " + request.Result.Error);
            yield break;
        }
        try
        {
            Config = JsonHelper.ReadRecord<ServerConfig>(request.Result.Body);
        }
        catch (JsonException error)
        {
            Log.Error("[Pendrix] Failed to parse config: " + error.Message);
            yield break;
        }
        if (Config.config != null) ApplyConfiguration(Config.config);
        DebugLog($"Config loaded! Segment: {Config.segment_id}, Variant: {Config.variant}");
    }
}
