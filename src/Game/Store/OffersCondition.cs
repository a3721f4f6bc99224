using Tavrel.Game.Core;

namespace Tavrel.Game.Store;

/// <summary>What the player has done, as far as it decides which offers he gets.</summary>
public static partial class OffersCondition
{
    public static int CountEnterOnGlobalMap
    {
        get => PlayerPrefsExtend.GetInt(nameof(CountEnterOnGlobalMap));
        set => PlayerPrefsExtend.SetInt(nameof(CountEnterOnGlobalMap), value);
    }

    public static bool WasEnteredInKarstCave
    {
        get => PlayerPrefsExtend.GetInt(nameof(WasEnteredInKarstCave)) == 1;
        set => PlayerPrefsExtend.SetInt(nameof(WasEnteredInKarstCave), value ? 1 : 0);
    }
}
