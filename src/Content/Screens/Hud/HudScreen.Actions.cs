/*
 * Builds the HUD's lower edge and top middle: the action buttons with their key hints, the belt
 * with pocket and wear, and the line about the enemy aimed at. Actions, Belt and Target put their
 * objects under ui, or under signs for the bars and brackets that stand apart from the plates, and
 * hand them over through the fields of Status. HudLayout finds the buttons and plates by object
 * name and fades them, so a name changed here has to change in its table too.
 */
namespace Tavrel.Content.Screens;

/// <summary>What the hero can do and with what, and whom he aims at.</summary>
public static partial class HudScreen
{
    /// <summary>What holds the pocket and the gear, and is out of sight under the large map.</summary>
    internal const string BeltPlace = "BeltPlace";

    /// <summary>From the lower edge to what is said.</summary>
    private const float AboveTheBelt = 140;

    /// <summary>
    /// Places count from the lower right corner, so x is negative and grows leftwards. Beside is
    /// Edge + 122, and a button of 64 with its gap of 18 takes 82, so the right edges of the row
    /// stand at Edge + 122, Edge + 204 and Edge + 286.
    /// </summary>
    private static void Actions(Status status, SceneObject ui, SceneObject signs)
    {
        // The weapons are in the corner, one above the other, and what else he does stands in a row beside them.
        const float Weapon = 104, Other = 64, Between = 18, Bottom = 44, Beside = Edge + Weapon + Between;
        // AboveTheRow is 44 + 64 + 18 = 126, just clear of the row. Hints stack from there in
        // steps of 54, which leaves 10 between hints of 44: attack at 126, sneaking at 180, auto
        // at 234.
        const float AboveTheRow = Bottom + Other + Between, HeightOfAdvice = 54;
        status.AttackButton = Action(ui, "Attack", GameKeys.Attack, "fist", -Edge, Bottom, Weapon);
        status.InteractionButton = Action(ui, "Interact", GameKeys.Interact, "interact", -Beside, Bottom, Other);
        status.SneakButton = Action(ui, "Hide", GameKeys.Sneak, "sneak", -Beside - Other - Between, Bottom, Other);
        status.AutoButton = Action(ui, "ButtonAuto", GameKeys.Auto, "auto", -Beside - 2 * (Other + Between), Bottom, Other);
        // Sneaking and auto stay on once chosen, which is why HudLayout asks whether these two are
        // selected before it lets the round buttons go.
        foreach (var lasting in (ActionButton[])[status.SneakButton, status.AutoButton]) lasting.Object.Add<TellsOfItsEnd>();
        var reloading = signs.Put<ReloadingBar>("Reloading");
        reloading.Area.Place(Side.Center, 0, 0, 64, 9);
        reloading.Hide();
        // The bar lies under signs and not under the button, so the button's component has to be
        // given it.
        status.AttackButton.Object.Add<ShowsReloading>(shows => shows.bar = reloading);
        // The smaller button is centred over the large one: (104 - 64) / 2 = 20 further in, and 44
        // + 104 + 18 = 166 up.
        status.NextWeaponButton = Action(ui, "NextWeapon", GameKeys.Draw, "fist", -Edge - (Weapon - Other) / 2, Bottom + Weapon + Between, Other);
        // Starts out of sight. While it is inactive, FirstWords passes over the hint about drawing
        // the other weapon.
        status.NextWeaponButton.Object.SetActive(false);

        // These two are held, so KeyboardControl reads their keys.
        status.AttackButton.OnlyShowsKey = status.InteractionButton.OnlyShowsKey = true;

        status.JoysticTutorial = Advice(ui, "Move", Side.Bottom, 0, AboveTheBelt, "Up", "Left", "Down", "Right");
        // The keyboard needs four keys for walking, the pad one stick, so the pad's key is set
        // apart from the four actions.
        status.JoysticTutorial.Need<KeyAdvice>().PadKey = Key.GamepadLeftStick;
        status.AttackTutorial = Advice(ui, "Attack", Side.BottomRight, -Beside, AboveTheRow, GameKeys.Attack);
        status.SneakTutorial = Advice(ui, "Sneak", Side.BottomRight, -Beside, AboveTheRow + HeightOfAdvice, GameKeys.Sneak);
        status.AutoTutorial = Advice(ui, "Auto", Side.BottomRight, -Beside, AboveTheRow + 2 * HeightOfAdvice, GameKeys.Auto);
        status.AutoSign = ui.Put<AutoSign>("AutoSign");
        status.AutoSign.Area.Place(Side.BottomRight, -Beside, AboveTheRow, 200, 42);
        status.AutoSign.Object.Add<BeatingFrame>(static frame => frame.Calls = static () => true);
        // (64 - 44) / 2 = 10 lifts the hint to the middle of the button for the next weapon,
        // beside which it stands.
        status.GearAdvice = Advice(ui, "Spare", Side.BottomRight, -Beside, Bottom + Weapon + Between + (Other - 44) / 2, GameKeys.Draw).Need<KeyAdvice>();
    }

    /// <param name="name">Tutorials find the buttons by their names.</param>
    private static ActionButton Action(SceneObject ui, string name, string action, string icon, float x, float y, float size)
    {
        // HudLayout looks these names up as children of its own object and takes it that they are
        // found, so the button goes straight under ui.
        var button = ui.Put<ActionButton>(name, button => { button.Action = action; button.Icon = icon; button.TakesFocus = false; });
        button.Area.Place(Side.BottomRight, x, y, size, size);
        // The term of the tooltip is made from the action and not from the object's name, so a new
        // action needs its own "Hud/" term.
        Explain(button, "Hud/" + action);
        return button;
    }

    /// <summary>
    /// Returns the object rather than the KeyAdvice, since tutorials switch it on and off as a
    /// whole. Whoever needs the component asks for it with Need.
    /// </summary>
    private static SceneObject Advice(SceneObject ui, string name, Vector2 side, float x, float y, params string[] actions)
    {
        var hint = ui.Put<KeyAdvice>(name + "Hint", advice => { advice.Term = "Hud/Hint_" + name; advice.Actions = actions; });
        hint.Area.Place(side, x, y, 200, 44);
        var group = hint.Object.Add<ElementGroup>();
        hint.Object.Add<Reading>(reading => // a window has hints of its own
        {
            // Only the first number of the pair is used, as opacity. Fading the group leaves the
            // active state alone, so a hint that is on when a window opens is still on once the
            // window closes.
            reading.read = static _ => (Controls.IsInWindow ? 0 : 1, 0);
            reading.write = (opacity, _) => group.Opacity = opacity;
        });
        hint.Object.SetActive(false);
        return hint.Object;
    }

    /// <summary>The pocket, and beside it what is left of the weapon and of each piece of armour.</summary>
    private static void Belt(Status status, SceneObject ui)
    {
        // The belt ends 20 + 112 = 132 above the lower edge, 8 below AboveTheBelt. The plate is a
        // child of this place, so HudLayout can fade "Belt" while the place itself is switched on
        // and off by others.
        var place = new SceneObject(BeltPlace, ui).Area().Place(Side.Bottom, 0, 20, 372, 112);
        var plate = Plate(place.Object, "Belt");
        plate.Area.Fill();
        status.PocketButton = plate.Put<Slot>("Pocket", slot => { slot.Action = GameKeys.Pocket; slot.Ghost = "pocket"; slot.TakesFocus = false; });
        status.PocketButton.Area.At(14, 12, Sizes.Slot, Sizes.Slot);
        Explain(status.PocketButton, "Hud/Pocket");
        status.PocketButton.Object.Add<BeatingFrame>().Calls = static () => Status.NeedsACure;

        // The weapon stands apart from the armour: its piece ends at 124 + 36 = 160 and the helmet
        // begins at 184, while the pieces of armour follow each other in steps of 44, with gaps of
        // 8.
        status.WeaponDurability = Piece<UIWeaponDurabilityController>("Weapon", "fist", 124);
        status.ModificationVisuals = plate.Put<UIModificationsVisualsController>("Modifications");
        status.ModificationVisuals.Area.At(104, 86, 84, 14);
        Explain(status.ModificationVisuals, "Hud/Modifications");
        status.HeadArmor = Piece<UIArmorDurabilityController>("Head", "helmet", 184);
        status.BodyArmor = Piece<UIArmorDurabilityController>("Body", "shirt", 228);
        status.LegsArmor = Piece<UIArmorDurabilityController>("Legs", "trousers", 272);
        status.BootsArmor = Piece<UIArmorDurabilityController>("Boots", "boots", 316);

        // The weapon's controller passes this constraint too, so it has to stay derived from the
        // one for armour.
        T Piece<T>(string name, string icon, float left) where T : UIArmorDurabilityController, new()
        {
            var piece = plate.Put<T>(name + "Wear", piece => piece.Icon = icon);
            piece.Area.At(left, 32, 36, 48);
            return piece;
        }
    }

    /// <summary>
    /// Puts the plate at the top and what marks enemies under signs. Switching the plate off
    /// therefore doesn't take brackets and wound bars along; TargetPanel holds references to them
    /// instead.
    /// </summary>
    private static void Target(Status status, SceneObject ui, SceneObject signs)
    {
        // One slim line over the middle, since enemies come from above as from anywhere.
        const float Width = 700, Height = 54, Inner = 14;
        var plate = Plate(ui, "Target");
        plate.Area.Place(Side.Top, 0, -8, Width, Height);
        var skull = Glyph(plate, "skull", Palette.Bad);
        skull.Area.At(Inner, 6, 24, 24);
        var words = plate.Put<Row>("Words", static row => { row.Spacing = 12; row.StretchesWidth = row.StretchesHeight = false; row.Alignment = Side.Left; });
        words.Area.At(Inner + 32, 4, Width - 2 * Inner - 32, 28);
        status.EnemyPanel = plate.Object.Add<TargetPanel>(panel =>
        {
            panel.danger = skull;
            panel.nameLine = words.Text("Name", TextStyle.Strong, Palette.Bone);
            panel.classLine = words.Text("Class", TextStyle.Caption, Palette.Dust);
            panel.classLine.Smallest = 13;
            // The class takes whatever width is left over, which pushes level and danger to the
            // right end of the line.
            panel.classLine.Area.Flexible = new(1, 0);
            panel.levelLine = words.Text("Level", TextStyle.Caption, Palette.Dust);
            panel.dangerLine = words.Text("Danger", TextStyle.Caption, Palette.Dust);
            panel.sliderHpEnemy = plate.Put<Gauge>("Bar", gauge => { gauge.Color = Palette.Health; gauge.Marks = 4; gauge.TakesPointer = false; });
            // The bar is 700 - 28 - 100 = 572 wide and ends at 586. The figure begins at 700 - 14
            // - 92 = 594, so 8 stay free between them.
            panel.sliderHpEnemy.Area.At(Inner, 36, Width - 2 * Inner - 100, 10);
            panel.textHpEnemy = Words(plate, "Amount", figures, Side.Right);
            panel.textHpEnemy.Area.At(Width - Inner - 92, 29, 92, 24);
            panel.brackets = signs.Put<TargetBrackets>("Brackets");
            panel.brackets.Area.Place(Side.Center, 0, 0, 100, 140);
            // Five bars are made once and kept hidden, so no more than these five are there to be
            // shown at a time.
            panel.woundBars = [.. Enumerable.Range(0, 5).Select(_ => signs.Put<WoundBar>("WoundBar"))];
            foreach (var bar in panel.woundBars)
            {
                bar.Area.Place(Side.Center, 0, 0, 64, 8);
                bar.Hide();
            }
        });
        plate.Object.SetActive(false);
    }
}
