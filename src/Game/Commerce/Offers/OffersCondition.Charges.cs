using System.Runtime.CompilerServices;
using Tavrel.Game.Core;

namespace Tavrel.Game.Commerce;

/// <summary>What the player has done, as far as it decides which offers he gets. Other fields raise these; the rules use them up.</summary>
public static partial class OffersCondition
{
    public static int CountEnterOnGlobalMap { get => Read(); set => Write(value); }
    public static int ChargeEnterTheRaiderPath { get => Read(); set => Write(value); }
    public static int ChargeMaraudersCoordinates { get => Read(); set => Write(Flag(value)); }
    public static bool WasEnteredInKarstCave { get => Read() == 1; set => Write(value ? 1 : 0); }
    public static int ChargeUnshackled { get => Read("WasDied"); set => Write(value, "WasDied"); }
    public static int ChargeUnbreakable { get => Read("ShowOfferRevenge"); set => Write(Flag(value), "ShowOfferRevenge"); }
    public static int ChargeUseFirstReanimator { get => Read("UseFirstReanimator", -1); set => Write(Flag(value), "UseFirstReanimator"); }
    public static int ChargeUseLastReanimator { get => Read("UseLastReanimator"); set => Write(Flag(value), "UseLastReanimator"); }

    /// <summary>0 until Home has been cleared, then 1, and 2 once that has brought its offer.</summary>
    public static int WereHomesEnemiesKilled
    {
        get
        {
            if (Read("HomesEnemiesWereKilled") is not 0 and var stored) return stored;
            if (IsQuest("Main_OperationCleaning", QuestState.Successful)) return 1;
            return 0;
        }
        set => Write(value, "HomesEnemiesWereKilled");
    }

    /// <summary>The group of the pack that he looked at and left.</summary>
    public static string GetUnboughtPurchasers
    {
        get => PlayerPrefsExtend.GetString(nameof(GetUnboughtPurchasers));
        set => PlayerPrefsExtend.SetString(nameof(GetUnboughtPurchasers), value);
    }

    public static DateTime DateTimeLastOfferAfterPurchase
    {
        get => long.TryParse(PlayerPrefsExtend.GetString(nameof(DateTimeLastOfferAfterPurchase), "0"), out long binary)
            ? new(Math.Min(binary & (long.MaxValue >> 1), DateTime.MaxValue.Ticks)) : default;
        set => PlayerPrefsExtend.SetString(nameof(DateTimeLastOfferAfterPurchase), $"{value.ToBinary()}");
    }

    private static int Flag(int value) => value > 0 ? 1 : 0;

    private static int Read([CallerMemberName] string key = "", int otherwise = 0) =>
        PlayerPrefsExtend.GetInt(key, otherwise);

    private static void Write(int value, [CallerMemberName] string key = "") => PlayerPrefsExtend.SetInt(key, value);
}
