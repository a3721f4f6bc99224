namespace Tavrel.Content.Screens;

/// <summary>The hero's portrait in what he wears, but for what would hide his face. Its key names the things.</summary>
internal static class HeroPortrait
{
    private const char Separator = '|';

    private static readonly string plain = Speakers.PictureOf(TypeCharacter.Hero);

    /// <summary>As it was when a key was made. Faces are drawn on another core, where nothing may be looked up in the catalogue.</summary>
    private static ItemDatabase? known;

    /// <summary>As he is dressed at this moment.</summary>
    public static string Now => PlayerMainCharacterController.Instance is { iPlayer.characterUI: { } worn } hero
        ? KeyOf(worn.Held, hero.currentBodyController.OrNone()?.BodyType ?? MainCharacterBodyType.Male) : plain;

    /// <summary>None unless the key says what he wears.</summary>
    public static Outfit? Outfit(string key) => key.Split(Separator) is [var who, var body, .. var worn] && who == plain
        ? Wardrobe.Dress(worn.Select(id => known!.items[Number(id)]).OfType<EquippableInventoryItem>(),
            (MainCharacterBodyType)Number(body), isMasked: false)
        : null;

    private static string KeyOf(IEnumerable<InventoryItemBase> worn, MainCharacterBodyType body)
    {
        known = ItemManager.database;
        return string.Join(Separator, worn.OfType<EquippableInventoryItem>().Where(item => item.equipmentType?.equipmentName != EquipmentName.Weapon)
            .Select(item => $"{item.ID}").Prepend($"{(int)body}").Prepend(plain));
    }

    private static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);
}
