using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Inventory;

namespace Tavrel.Game.Interface;

/// <summary>What the hero holds, wears and has in his pocket, and how worn it is. He tells it whenever it changes.</summary>
public sealed partial class Status
{
    private const int FewShots = 12;
    private const string Fist = "icon_fight", Hand = "icon_hand";

    /// <summary>The interface icons of what is done without a thing.</summary>
    private static readonly Dictionary<string, string> glyphs = new()
    {
        [Fist] = "fist", [Hand] = "interact", ["icon_posts"] = "talk", ["icon_craft"] = "craft", ["icon-fire"] = "fire", ["icon-search"] = "search",
        ["icon_opendoor"] = "door",
    };

    /// <summary>
    /// For better clothes or a better weapon that he has just found, and while his hand is empty because its weapon has broken, and the bag holds another.
    /// </summary>
    public KeyAdvice? GearAdvice;

    /// <summary>What of the bag its key puts into his hand next; hidden while there is nothing.</summary>
    public ActionButton? NextWeaponButton;

    private (InventoryItemBase? Next, InventoryItemBase? Found, int Count, bool IsBroken, bool UsesGamepad) shownGear;
    private bool weaponWears;
    private float weaponLeft;

    public UIArmorDurabilityController? HeadArmor, BodyArmor, LegsArmor, BootsArmor;
    public UIWeaponDurabilityController? WeaponDurability;
    public UIModificationsVisualsController? ModificationVisuals;

    /// <param name="durability">Whether it wears out.</param>
    public void SetWeaponIcon(string? iconSprite, bool durability)
    {
        weaponWears = durability;
        ShowOn(AttackButton, iconSprite ?? Fist, weaponWears ? weaponLeft : 0);
        WeaponDurability?.ShowItem(AttackButton?.Item?.Icon);
        ShowShots();
    }

    /// <summary>Of a gun with only a few, since its ring doesn't say how soon it is empty.</summary>
    private void ShowShots()
    {
        if (AttackButton is not { Item: { } face } button) return;
        var held = PlayerMainCharacterController.Instance?.currentInventoryWeapon.OrNone();
        int left = held is { weaponType: WeaponType.Range } ? InventoryManager.BlowsLeftIn(held) : 0;
        button.Item = face with { Amount = left is > 0 and <= FewShots ? $"{left}" : null };
    }

    /// <param name="durability">What is left of the tool, if one is needed.</param>
    public void SetInteractionIcon(string? iconSprite, float durability = 0) => ShowOn(InteractionButton, iconSprite ?? Hand, durability);

    public void UpdateWeaponDurability(float value, UIWeaponDurabilityController.WeaponType wType, bool setNone)
    {
        weaponLeft = value;
        ShowWear(AttackButton, weaponWears ? value : 0);
        ShowShots();
        WeaponDurability?.SetWeaponState(value, wType, setNone);
    }

    public void UpdateHeadDurability(float value, bool setNone) => HeadArmor?.SetArmorState(value, setNone);
    public void UpdateBodyDurability(float value, bool setNone) => BodyArmor?.SetArmorState(value, setNone);
    public void UpdateLegsDurability(float value, bool setNone) => LegsArmor?.SetArmorState(value, setNone);
    public void UpdateBootsDurability(float value, bool setNone) => BootsArmor?.SetArmorState(value, setNone);

    private static void ShowOn(ActionButton? button, string picture, float left)
    {
        if (button == null) return;
        string? glyph = glyphs.GetValueOrDefault(picture) ?? (picture.StartsWith("ui-", StringComparison.Ordinal) ? picture[3..] : null);
        button.Icon = glyph;
        if (glyph != null) button.Item = null;
        else if (button.Item?.Icon != picture) button.Item = new(picture, "");
        ShowWear(button, left);
    }

    private void OnDraw() => Listening?.DrawNext();

    private void ShowNextGear(PlayerMainCharacterController hero)
    {
        var found = hero.NewGear.Offered;
        var now = (hero.WeaponTurns.Next, Found: found.Count > 0 ? found[0] : null, found.Count, IsBroken: hero.WeaponTurns.Spare != null, Controls.UsesGamepad);
        if (hero.IsDead) now = default;
        if (shownGear == now) return;
        shownGear = now;
        NextWeaponButton?.Item = now.Next == null ? null : now.Next.Face() with { Count = 1 };
        NextWeaponButton?.Object.SetActive(now.Next != null);
        GearAdvice?.Object.SetActive(now.Found != null || now.IsBroken);
        GearAdvice?.Detail = InfoBox.AgainstWorn(found);
        if (now.Found != null)
        {
            GearAdvice?.Actions = now.UsesGamepad ? [GameKeys.Bag, GameKeys.UseItem] : [GameKeys.PutOn];
            GearAdvice?.Text = $"{Translations.Format(BagButtons.UseOf(now.Found))}: {BoxUI.Listed(found.Select(static gear => gear.nameLocalize), most: 2)}";
        }
        else if (now.IsBroken)
        {
            GearAdvice?.Actions = [GameKeys.Draw];
            GearAdvice?.Text = Translations.Fill(Translations.Format("Hud/Hint_Spare"), ("item", now.Next!.nameLocalize));
        }
    }

    /// <summary>As long as anything is left, a sliver of the ring is.</summary>
    private static void ShowWear(ActionButton? button, float left)
    {
        button?.Ring = left > 0 ? MathF.Max(left, .01f) : 0;
        button?.RingColor = UIArmorDurabilityController.ColorOf(left);
    }
}
