/*
 * Stores each number straight in the preferences, under a key that differs from its property's
 * name, so changing a key loses what players have already saved.
 */
using Tavrel.Game.Core;

namespace Tavrel.Game.Store;

/// <summary>How often the hero has died, and how he came back.</summary>
public static partial class OffersCondition
{
    public static int ChargeUnshackled { get => PlayerPrefsExtend.GetInt("WasDied"); set => PlayerPrefsExtend.SetInt("WasDied", value); }
    public static int ChargeUnbreakable { get => PlayerPrefsExtend.GetInt("ShowOfferRevenge"); set => PlayerPrefsExtend.SetInt("ShowOfferRevenge",
        value); }

    public static int ChargeUseFirstReanimator
    {
        // The -1 tells a number that was never stored from a stored 0.
        get => PlayerPrefsExtend.GetInt("UseFirstReanimator", -1);
        set => PlayerPrefsExtend.SetInt("UseFirstReanimator", value);
    }

    public static int ChargeUseLastReanimator
    {
        get => PlayerPrefsExtend.GetInt("UseLastReanimator");
        set => PlayerPrefsExtend.SetInt("UseLastReanimator", value);
    }
}
