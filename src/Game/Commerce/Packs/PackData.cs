namespace Tavrel.Game.Commerce;

/// <summary>The category of a pack. The names are stored and sent as text.</summary>
public enum Group { None, Promo, Offer, Essentials, Equipment, SpeedUp, Gold, Meds, Building, Repair, BattlePass, Halloween, Christmas }

/// <summary>How rare a prize of the wheel is, from the rarest to the commonest.</summary>
public enum SecretItemGroup { none, red, yellow, green, blue }

/// <summary>What a pack is and holds. An offer that sells a pack again shares its list.</summary>
public sealed record PackData
{
    public IReadOnlyList<StoreItem> pack { get; init; } = [];

    /// <summary>Terms.</summary>
    public string namePack { get; init; } = "";
    public string description { get; init; } = "";
    public Group group { get; init; }

    /// <summary>The count in its headline: canisters, days, sets.</summary>
    public int number { get; init; }

    /// <summary>The pack's price in gold; for a pack of coins, how many it holds.</summary>
    public int gold { get; init; }

    /// <summary>The product that sells the same without a discount.</summary>
    public string fullPriceKey { get; init; } = "";

    /// <summary>What becomes of its contents. Empty where they are shown themselves.</summary>
    public string picture { get; init; } = "";

    public string namePackLocalize => Translations.Find(namePack) ?? namePack;
    public string descriptionLocalize => Translations.Find(description) ?? description;
    public string namePackEnglish => Translations.Find(namePack, "English") ?? namePack;
}
