/*
 * Builds the loading scene: a panel with one view for hints, one for weapons, and a gauge.
 * ScenePreloading receives all of them as fields, and the two buttons call its methods. The weapon
 * pictures take a detour through the catalogue: Register stores a builder for each under TipKey,
 * and Tip fetches the template under the same key, so Register has to run before the scene is
 * built.
 */
namespace Tavrel.Content.Startup;

/// <summary>"Resources": a hint or a weapon to read about, while a scene that stands alone is loaded.</summary>
internal static class WaitingScreen
{
    /// <summary>
    /// A weapon added here gets both its template and its tip, but it must be in
    /// ItemManager.database, which Tip and Show index directly.
    /// </summary>
    private static readonly ItemName[] weapons = [ItemName.Weapons_BoneAx, ItemName.Weapons_Machete, ItemName.Weapons_AdvancedMachete];

    public static void Register()
    {
        Catalogue.AddScene("Resources", Build);
        // The item database is read only when this builder runs, not while registering.
        foreach (var weapon in weapons) Catalogue.Add(TipKey(weapon), () => Show(weapon));
    }

    private static void Build(Scene scene)
    {
        CommonObjects.State();
        var canvas = new SceneObject("WaitingCanvas").Add<Canvas>(canvas => canvas.Order = Title.Order);
        canvas.Put<Picture>("Bay", picture => { picture.Image = "title-bay"; picture.Covers = true; }).Area.Fill();
        var panel = canvas.Put<Panel>("Panel");
        panel.Area.Place(Side.BottomLeft, 120, 100, 900, 300);
        var screen = canvas.Object.Add<ScenePreloading>();
        screen.hintView = View("Hint");
        screen.weaponView = View("Weapon");
        screen.Images = ["sneak", "eye", "run", "food", "medicine", "resources", "repair", "home", "skull"];
        screen.TextImage = screen.hintView.Put<Picture>("Picture", picture => { picture.Image = "info"; picture.Color = Palette.Amber; });
        screen.TextImage.Area.At(56, 56, 88, 88);
        screen.localizeText = Words(screen.hintView, "Words", TextStyle.Speech, 40, 120);
        screen.WeaponParent = new SceneObject("Picture", screen.weaponView).Area().At(40, 40, 120, 120).Object;
        screen.localizeWeaponName = Words(screen.weaponView, "Name", TextStyle.Heading, 44, 40);
        screen.localizeWeaponDesc = Words(screen.weaponView, "Words", TextStyle.Body, 84, 70);
        screen.VariationWeaponsTips = [.. weapons.Select(Tip)];
        screen.LoadingSlider = panel.Put<Gauge>("Progress", gauge => gauge.Color = Palette.Amber);
        screen.LoadingSlider.Area.Place(Side.Bottom, 0, 96, 844, 14);
        var buttons = panel.Buttons();
        buttons.Button("NextHint", "Loading/NextHint", screen.ShowNextText, Key.H).PadKey = Key.GamepadX;
        buttons.Button("NextWeapon", "Loading/NextWeapon", screen.ShowNextWeapon, Key.G).PadKey = Key.GamepadY;

        // Both views fill the same panel, so their contents overlap unless one is switched off.
        SceneObject View(string name) => new SceneObject(name, panel.Object).Area().Fill().Object;
    }

    /// <summary>
    /// The texts start at 192, to the right of the picture, and end at 852, which leaves 48 of the
    /// panel's 900.
    /// </summary>
    private static Label Words(SceneObject view, string name, TextStyle style, float top, float height)
    {
        var label = view.Put<Label>(name, label => { label.Style = style; label.Wraps = true; });
        label.Area.At(192, top, 660, height);
        return label;
    }

    private static WeaponsTips Tip(ItemName weapon)
    {
        var item = ItemManager.database[weapon];
        // The null check is waived because Register has added a template for each weapon in the
        // list.
        return new(item.nameKeyLocalize, item.descriptionKeyLocalize, Catalogue.Template(TipKey(weapon))!);
    }

    private static SceneObject Show(ItemName weapon)
    {
        var shown = new SceneObject("Weapon").Area().Fill().Object;
        return shown.Add<Picture>(picture => { picture.Image = ItemManager.database[weapon].icon; picture.Style = PictureStyle.Item; }).Object;
    }

    /// <summary>
    /// Storing and fetching must agree on the key, so it is formed only here, for example
    /// "UI/WeaponTips/Weapons_Machete".
    /// </summary>
    private static string TipKey(ItemName weapon) => "UI/WeaponTips/" + weapon;
}
