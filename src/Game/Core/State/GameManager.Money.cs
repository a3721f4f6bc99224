using Tavrel.Game.Backend;
using Tavrel.Game.WorldMap;

namespace Tavrel.Game.Core;

/// <summary>What the hero can pay with, and what he is worth to others.</summary>
public sealed partial class GameManager
{
    private float goldAmount;
    private int reputation, cap;

    public float gold
    {
        get => goldAmount;
        set
        {
            goldAmount = value;
            TypedBus.Send(MapEvents.UPDATE_COIN_ENERGY);
        }
    }

    public int Reputation
    {
        get => reputation;
        set => PlayerPrefsExtend.SetInt("Reputation", reputation = Math.Max(0, value));
    }

    public int Cap
    {
        get => cap;
        set => PlayerPrefsExtend.SetInt("Cap", cap = Math.Max(0, value));
    }

    public int Credit
    {
        get => PlayerPrefsExtend.GetInt("Credit");
        set => PlayerPrefsExtend.SetInt("Credit", Math.Max(0, value));
    }

    public void SaveGold(float value)
    {
        gold = value;
        Keep(HeroValue.Gold, "Gold", value);
    }

    /// <summary>Gold that he has earned, which counts as such in the statistics of his level.</summary>
    public void EarnGold(int amount)
    {
        SaveGold(gold + amount);
        GameAnaliticsManager.gold_earned += amount;
    }

    /// <summary>The caller has seen to it that he has enough.</summary>
    public void SpendGold(float price)
    {
        SaveGold(gold - price);
        GameAnaliticsManager.gold_spent += (int)price;
    }

    private void LoadMoney()
    {
        goldAmount = StoredRecord.ReadNumber("Gold", 25);
        reputation = Math.Max(0, PlayerPrefsExtend.GetInt("Reputation"));
        cap = Math.Max(0, PlayerPrefsExtend.GetInt("Cap"));
    }
}
