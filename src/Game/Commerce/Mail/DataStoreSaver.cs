using System.ComponentModel;
using Kestrin.Holdfast;
using Tavrel.Game.Core;

namespace Tavrel.Game.Commerce;

/// <summary>The stored record of the store, field by field in this order.</summary>
public sealed class DataStoreSaver
{
    public Data_Dictionary<string, int> lootBoxes = new();
    public Data_Dictionary<string, string> offers = new();
    public List<DataMailItem> mails = [];
    public DataMailItemFree freeFood = new() { idItem = (int)ItemName.Food_CannedFish, count = 3 };
    public DataMailItemFree freeWater = new() { idItem = (int)ItemName.Food_WaterBottle, count = 3 };
}

public class DataMailItem
{
    public int idItem, count;

    /// <summary>The date after which it is gone; 0 for never.</summary>
    public long timeEnd;

    /// <summary>The numbers of a weapon's modifications, with commas between them.</summary>
    public string? modList;

    /// <summary>The part of its life that each piece has behind it, in per cent.</summary>
    [DefaultValue(0)]
    public int worn;
}

/// <summary>A mail that comes again and again.</summary>
public sealed class DataMailItemFree : DataMailItem
{
    public long timeReceived, timeTaken;
}

/// <summary>The state of an offer, stored as JSON in this order.</summary>
public sealed class DataOffer
{
    public int countShowConversion, countShowProgression, countBoughtConversion, countBoughtProgression;
    public long timeAddedToShop, timeLastBought;
    public int lastPackShown = (int)Pack._unknown, lastTypeShown = (int)OfferType.conversion;
    public bool takeInTier;
}
