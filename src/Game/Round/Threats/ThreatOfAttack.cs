using Tavrel.Game.Core;

namespace Tavrel.Game.Round;

/// <summary>Whoever was robbed says that he may call within a day. It ends when the hero comes home after the hour that was drawn.</summary>
public static class ThreatOfAttack
{
    public const string DateKey = "ShowPopupAttackTime", HoursKey = "randomeAttackHouse";

    public static void Open()
    {
        var warned = TrustedClock.UtcNow;
        GameManager.WriteTimestamp(DateKey, warned);
        PlayerPrefsExtend.SetInt(HoursKey, Chance.Range(1, 25));
        ThreatPopup.Open(ThreatPopup.Robbery, () => GameManager.SECONDS_IN_DAY - (TrustedClock.UtcNow - warned).TotalSeconds, ResetRaidToCoin);
    }

    /// <summary>The hero comes home.</summary>
    public static void EndWhenOver()
    {
        if (!PlayerPrefsExtend.HasKey(HoursKey)) return;
        var passed = TrustedClock.UtcNow - GameManager.ReadTimestamp(DateKey, default).ToUniversalTime();
        if (passed.TotalHours >= PlayerPrefsExtend.GetInt(HoursKey)) ResetRaidToCoin();
    }

    public static void ResetRaidToCoin()
    {
        PlayerPrefsExtend.DeleteKey(DateKey);
        PlayerPrefsExtend.DeleteKey(HoursKey);
    }
}
