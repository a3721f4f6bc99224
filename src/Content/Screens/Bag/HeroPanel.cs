/*
 * Builds the panel of the hero: worn things in two columns about a stage with his likeness, then
 * four figures, then four bars. Put creates everything once and returns the panel's object. What
 * changes later goes through Read, which adds a Reading with two functions: one draws a pair of
 * numbers from the game, the other writes them to the controls. Places are reckoned from Top, Step
 * and StageHeight, so the blocks below move along when a slot changes its size.
 */
using Kestrin.Holdfast.UI;

namespace Tavrel.Content.Screens;

/// <summary>The hero between the things that he wears, with what they make of him and how he is.</summary>
internal static class HeroPanel
{
    /// <summary>
    /// A Step holds a slot and 36 for its caption, which starts 4 below the slot and is 22 high, so
    /// 10 remain before the next slot. Four such steps set the height of the stage.
    /// </summary>
    private const float Width = 560, Top = 100, Step = Sizes.Slot + 36, StageHeight = 4 * Step - 12, Inner = Width - 2 * Gap.Inside;

    public static SceneObject Put(SceneObject row, InventoryWindow bag)
    {
        var panel = row.Put<Panel>("Character", panel => { panel.Term = "Bag/Hero"; panel.Icon = "hero"; });
        panel.Area.Size = new(Width, BagCanvas.PanelHeight);
        Read(panel, game => (game.LVL, 0), (level, _) => panel.Note = Translations.Fill(Translations.Format("Bag/Level"), ("level", level)));
        panel.Put<Button>("Rename", pencil =>
        {
            pencil.Kind = ButtonKind.Round;
            pencil.Icon = "pencil";
            pencil.TakesFocus = false;
            pencil.Clicked = NamePopup.Open;
        }).Area.Place(Side.TopRight, -180, -26, 36, 36);

        var stage = panel.Put<Surface>("Stage", stage => stage.Kind = SurfaceKind.Inset);
        // Leaves 136 at either side for the columns of slots, which makes the stage 560 - 272 =
        // 288 wide.
        stage.Area.At(136, Top, Width - 272, StageHeight);
        stage.Object.Add<Surface>(spot => spot.Kind = SurfaceKind.Spot);
        stage.Object.Add<CreatureView>();
        stage.Object.Add<HeroPreview>(preview =>
            (preview.panel, preview.Stance, preview.WithGun) = (panel, HeroClips.Portrait, HeroClips.PortraitWithGun));

        // The last two numbers are column and row. The right column has only two worn pieces; the
        // pocket and the button for skills fill its rows 2 and 3.
        Worn(panel, bag, EquipmentName.Head, "helmet", 0, 0);
        Worn(panel, bag, EquipmentName.Body, "shirt", 0, 1);
        Worn(panel, bag, EquipmentName.Legs, "trousers", 0, 2);
        Worn(panel, bag, EquipmentName.Boots, "boots", 0, 3);
        Worn(panel, bag, EquipmentName.Bag, "bag", 1, 0);
        Worn(panel, bag, EquipmentName.Weapon, "blade", 1, 1);
        // Shows the first place of the skill bar and not a worn piece, hence no button for
        // mending.
        Place<ItemCollectionSlotUIKeyTrigger>(panel, "Pocket", "pocket", bag.skillbar, 0, 1, 2);
        Skills(panel);

        var stats = ItemManager.database.Hero;
        Figure(panel, 0, stats.statArmor2!, "armour", Palette.Water, "0");
        // Booster is a factor, and the figure wants a percentage on top: 1.25 gives 125 - 100 =
        // 25, and 1 gives 0, which shows nothing.
        Figure(panel, 1, stats.statDamage2!, "damage", Palette.Bad, "0", static weapon => weapon.Damage, static hero => MathF.Round(100 * hero.Booster) - 100);
        // The quotes make the percent sign plain text. Without them the format would multiply the
        // number by 100.
        Figure(panel, 2, stats.statMovementSpeed2!, "run", Palette.Experience, "0'%'");
        Figure(panel, 3, stats.statAttackSpeed2!, "fast", Palette.Energy, "0.0#", static weapon => weapon.AttackSpeed);
        Need(panel, 0, "heart", Palette.Health, game => (game.HP, game.GetMaxEHP()));
        Need(panel, 1, "food", Palette.Food, game => (game.hunger, 100));
        Need(panel, 2, "water", Palette.Water, game => (game.water, 100));
        Radiation(panel, 3);
        return panel.Object;
    }

    /// <summary>What will soon break has its name in red, or in place of it a button that leads to the kit. Its card names the kit, and where there is one.</summary>
    private static void Worn(Panel panel, InventoryWindow bag, EquipmentName place, string ghost, int column, int row)
    {
        // The value of the enum serves as the index in bag.character, so the order of
        // EquipmentName and that of the collection must agree.
        var caption = Place<ItemCollectionSlot>(panel, place.ToString(), ghost, bag.character, (uint)place, column, row);
        // Lies over the caption, so the Reading below must keep one of the two hidden.
        var mend = panel.Put<Button>("Mend" + place, button => button.TakesFocus = false);
        mend.Area.At(Left(column) - 10, Top + row * Step + Sizes.Slot + 3, Sizes.Slot + 20, 26);
        // Asks again at the click, since another piece may be worn by then. With nothing worn the
        // click does nothing.
        mend.Clicked = () => { if (Worn(place) is { } item) MendingTip.Follow(item); };
        var words = mend.Put<Label>("Words", label => { label.Term = "Bag/Mend"; label.Style = TextStyle.Overline; label.Alignment = Side.Center; });
        words.Color = Palette.Bad;
        words.Area.Fill();
        // 0 means nothing worn or nothing due, 1 due but with no way to follow, 2 due with a way.
        // At 0 and 1 the caption stands, grey or red; at 2 the button takes its place.
        Read(panel, _ => (Worn(place) is { } item && MendingTip.IsDue(item) ? MendingTip.CanFollow(item) ? 2 : 1 : 0, 0), (isDue, _) =>
        {
            mend.Object.SetActive(isDue == 2);
            caption.Object.SetActive(isDue < 2);
            caption.Color = isDue == 1 ? Palette.Bad : Palette.Ash;
        });
    }

    private static InventoryItemBase? Worn(EquipmentName place) => InventoryManager.GetCurrentEquippableItem(place);

    /// <returns>The word below the slot.</returns>
    private static Label Place<T>(Panel panel, string name, string ghost, ItemCollectionBase collection, uint index, int column, int row)
        where T : ItemCollectionSlot, new()
    {
        // The name serves three ends: the slot's object, the term "Bag/Place" + name of its
        // caption, and, for worn pieces, the enum's own word. A new place thus needs a
        // translation.
        var slot = panel.Put<Slot>("UI_Item_" + name, slot => slot.Ghost = ghost).Object;
        slot.Area().At(Left(column), Top + row * Step, Sizes.Slot, Sizes.Slot);
        slot.Add<T>(view => { view.itemCollection = collection; view.index = index; });
        var caption = Caption(panel, name, column, row);
        slot.Add<DraggingBorder>(border => border.caption = caption);
        return caption;
    }

    private static void Skills(Panel panel)
    {
        var button = panel.Put<Button>("Skills", button => { button.Icon = "level-up"; button.Action = GameKeys.Skills; });
        // Does nothing as long as there is no PerksInit.
        button.Clicked = () => PerksInit.Instance?.OpenPerksWindow();
        // Set 12 in from the left of where a slot would be and 24 smaller, so that it sits in the
        // middle of the column.
        button.Area.At(Width - Gap.Inside - Sizes.Slot + 12, Top + 3 * Step + 10, Sizes.Slot - 24, Sizes.Slot - 24);
        Caption(panel, "Skills", 1, 3);
        Read(button, game => (game.skill_points, 0), (points, _) => button.Badge = (int)points);
    }

    private static float Left(int column) => column == 0 ? Gap.Inside : Width - Gap.Inside - Sizes.Slot;

    private static Label Caption(Panel panel, string name, int column, int row)
    {
        var caption = panel.Put<Label>("Caption", label => { label.Term = "Bag/Place" + name; label.Style = TextStyle.Overline; });
        caption.Color = Palette.Ash;
        caption.Alignment = Side.Center;
        caption.Area.At(Left(column) - 10, Top + row * Step + Sizes.Slot + 4, Sizes.Slot + 20, 22);
        return caption;
    }

    /// <param name="own">What the weapon's card says of it. Below the figure stands what that and his skills each give.</param>
    /// <param name="boost">The percentage that a stimulant adds to it. The figure holds it already.</param>
    private static void Figure(Panel panel, int number, StatDefinition stat, string icon, SKColor color, string format, Func<WeaponStats, float>? own = null,
        Func<PlayerMainCharacterController, float>? boost = null)
    {
        const float width = (Inner - 12) / 2;
        var cell = panel.Put<Surface>(stat.statName, cell => cell.Kind = SurfaceKind.Slip);
        // Two cells to a line: number 3 gives 3 % 2 = 1, the right column, and 3 / 2 = 1 in whole
        // numbers, the second line, 64 lower. That is the cell's 58 and a gap of 6.
        cell.Area.At(Gap.Inside + number % 2 * (width + 12), Top + StageHeight + 12 + number / 2 * 64, width, 58);
        cell.Object.Add<Tooltip>(tip => tip.Text = "Bag/Figure" + number);
        cell.Put<Picture>("Sign", sign => { sign.Image = icon; sign.Color = color; }).Area.At(14, 16, 26, 26);
        var name = cell.Put<Label>("Name", label => { label.Term = stat.statNameKeyLocalize; label.Color = Palette.Dust; label.Alignment = Side.Left; });
        name.Area.Fill(left: 50);
        var value = cell.Put<Label>("Value", label => { label.Style = TextStyle.Heading; label.Alignment = Side.Right; });
        value.Area.Fill(right: 14);
        var added = cell.Put<Label>("Skills", label => { label.Style = TextStyle.Key; label.Color = Palette.Good; label.Alignment = Side.Right; });
        added.Area.Fill(top: 33, right: 14);
        // Without stats the base value stands in. The second number is not shown: the hash only
        // makes the pair differ when the weapon or the boost does, though the stat itself stays
        // the same.
        Read(cell, _ => (ItemUser.Stats?.Get(stat)?.currentValue ?? stat.baseValue, own == null ? 0 : HashCode.Combine(Weapon?.ID, Boost())), (now, _) =>
        {
            // The boost is not part of the stat and is multiplied in here. A stat of 20 with a
            // boost of 25 reads 25, while the line below still splits the 20: a weapon of 12
            // leaves 8 to the skills.
            value.Text = Shown(now * (1 + Boost() / 100));
            // Subtracts the rounded figures, so that the parts add up: with format "0", a weapon
            // of 12.4 and a stat of 15.6 read 12 and 16, and the rest is 4, not 3.
            float alone = own != null && Weapon is { } weapon ? AsRead(own(WeaponStats.Of(weapon))) : 0, more = own != null ? AsRead(now) - alone : 0;
            string[] parts =
            [
                alone > 0 && more > 0 ? Translations.Fill(Translations.Format("Bag/BySkills"), ("own", Shown(alone)), ("more", Shown(more))) : "",
                Boost() > 0 ? Translations.Fill(Translations.Format("Bag/Boosted"), ("percent", Boost())) : "",
            ];
            added.Text = string.Join(", ", parts.Where(static part => part.Length > 0));
            // Raises the value and the name by 21 only while there is a line below them.
            value.Area.Fill(right: 14, bottom: added.Text.Length > 0 ? 21 : 0);
            name.Area.Fill(left: 50, bottom: added.Text.Length > 0 ? 21 : 0);
        });

        float Boost() => boost != null && PlayerMainCharacterController.Instance is { } hero ? boost(hero) : 0;

        // AsRead parses this text back in the same culture. A figure with an own function
        // therefore needs a format that is a plain number; "0'%'" would make float.Parse throw.
        string Shown(float figure) => figure.ToString(format, CultureInfo.InvariantCulture);

        // The player adds up what he sees.
        float AsRead(float figure) => float.Parse(Shown(figure), CultureInfo.InvariantCulture);
    }

    private static InventoryItemBase? Weapon => InventoryManager.GetCurrentEquippableItem(EquipmentName.Weapon);

    private static void Need(Panel panel, int line, string icon, SKColor color, Func<GameManager, (float, float)> read)
    {
        var bar = Bar(panel, line, icon, icon, color);
        Read(bar.slider!, read, (value, most) =>
        {
            // Rounds up, so that a remnant of 0.3 reads 1 and not 0. The colour goes by the exact
            // value: of 100, 25 is not yet red, while 24.5 is, though it reads 25.
            bar.Repaint(MathF.Ceiling(value), most);
            bar.textField!.Color = value * 4 < most ? Palette.Bad : Palette.Bone;
        });
    }

    private static void Radiation(Panel panel, int line)
    {
        var bar = Bar(panel, line, "SliderRadiation", "radiation", Palette.Radiation);
        bar.clearTextWhenZero = true;
        bar.textField!.Color = Palette.Radiation;
        bar.slider!.Object.Add<Tooltip>(tip => tip.Text = "Bag/Radiation");
        // Rounded up in the reading itself, so the pair changes only in whole steps and Repaint
        // can take it as it comes.
        Read(bar.slider, game => (MathF.Ceiling(game.radiation), ItemManager.database.Hero.statRadiation!.maxValue), bar.Repaint);
    }

    private static UIShowValue Bar(Panel panel, int line, string name, string icon, SKColor color)
    {
        // The cells end 134 below the stage, so the first bar starts at 140, and each further one
        // 27 lower.
        float top = Top + StageHeight + 140 + line * 27;
        var gauge = panel.Put<Gauge>(name, gauge => gauge.Color = color);
        // Ends 96 short of the right edge, which is left to the figure.
        gauge.Area.At(Gap.Inside + 34, top + 7, Inner - 130, 12);
        panel.Put<Picture>("Sign", sign => { sign.Image = icon; sign.Color = color; }).Area.At(Gap.Inside + 1, top + 3, 20, 20);
        var figure = panel.Put<Label>("Figure", label => { label.Style = TextStyle.Count with { Size = 16 }; label.Alignment = Side.Right; });
        figure.Area.At(Gap.Inside, top, Inner, 26);
        return new() { slider = gauge, textField = figure };
    }

    /// <summary>
    /// One object may carry several: the panel has one for the level and one for each worn piece.
    /// </summary>
    private static void Read(Component part, Func<GameManager, (float, float)> read, Action<float, float> write) =>
        part.Object.Add<Reading>(reading => { reading.read = read; reading.write = write; });
}
