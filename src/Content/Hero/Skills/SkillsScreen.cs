/*
 * Lays out the templates of the skills window, of one card and of the question before unlearning,
 * and hands Catalogue the functions that build them. Window puts the frame together and leaves its
 * columns to Groups, Purse and Details. The parts they make go into fields of PerksWindow,
 * SkillDetails, SkillStar, SkillButton and ResetSkillPoints, so that those components can reach
 * them later. No perk is read here: names, effects and stars start empty, and the column of cards
 * has no cards yet.
 */
namespace Tavrel.Content.Hero;

/// <summary>The window of skills: groups and points on the left, the group's cards in the middle, the chosen perk on the right.</summary>
internal static class SkillsScreen
{
    /// <summary>
    /// The three columns share Top and Height, so they run from 100 to 732.
    /// </summary>
    private const float Top = 100, Height = 632, GroupsWidth = 288, CardsWidth = 560, DetailsWidth = 560;
    /// <summary>
    /// Each column begins where the one before it ends, plus a gap. A new width therefore moves
    /// what is to its right, and the window grows with it, since Window takes its size from
    /// DetailsLeft.
    /// </summary>
    private const float CardsLeft = Gap.Inside + GroupsWidth + Gap.Between, DetailsLeft = CardsLeft + CardsWidth + Gap.Between;

    /// <summary>
    /// By the number of the group: a PerkGroup without an entry here would throw in Groups.
    /// </summary>
    private static readonly string[] groupIcons = ["run", "fist", "blade", "armour", "food", "home"];

    public static void Register()
    {
        Catalogue.Add(PerksWindow.Template, Window);
        Catalogue.Add(SkillButton.Template, Card);
        Catalogue.Add(ResetSkillPoints.Template, Question);
    }

    private static SceneObject Window()
    {
        var window = Popup.Make<PerksWindow>("Skills", "Perks/Title", "star", DetailsLeft + DetailsWidth + Gap.Inside, Top + Height + Gap.Inside);
        // Relies on Popup.Make to give the window a child named "Close"; without it this line
        // fails on null.
        window.Object.Child("Close")!.Need<Button>().Action = GameKeys.Skills;
        window.improveSound = Audio.Clip("reward");
        // A function and not a toggle, because toogles is filled only by Groups below, and perkID
        // may change while the window lives.
        window.Object.Need<ClosesWithEscape>().First = () => window.toogles[(int)window.perkID];
        Groups(window);
        Purse(window);
        window.skillsContainer = window.Put<Column>("Cards", column => column.Spacing = 12).Area.At(CardsLeft, Top, CardsWidth, Height).Object;
        window.skillDetails = Details(window.Put<SkillDetails>("Details"));
        return window.Object;
    }

    /// <summary>
    /// Adds the toggles in the order of the enum's values, which is what Enum.GetValues gives.
    /// Window finds a toggle by (int)perkID, so the values must run from 0 without a gap and
    /// nothing else may be added before them.
    /// </summary>
    private static void Groups(PerksWindow window)
    {
        var tabs = window.Object.Add<ToggleGroup>();
        foreach (var group in Enum.GetValues<Perks.PerkGroup>())
        {
            int i = (int)group;
            var tab = window.Put<Toggle>(group.ToString(), tab =>
            {
                tab.Kind = ButtonKind.Row;
                tab.Term = $"Perks/{group}";
                tab.Icon = groupIcons[i];
                tab.Key = Key.Digit1 + i;
                tab.Group = tabs;
            });
            // Rows of 56 stand 60 apart. The sixth ends at 100 + 5 * 60 + 56 = 456, which leaves
            // 24 above the purse at 480; a seventh would run into it.
            tab.Area.At(Gap.Inside, Top + i * 60, GroupsWidth, 56);
            window.toogles.Add(tab);
        }
    }

    private static void Purse(PerksWindow window)
    {
        var inset = window.Put<Surface>("Purse", surface => surface.Kind = SurfaceKind.Inset);
        // Measured from the bottom, so that the purse ends level with the other two columns.
        inset.Area.At(Gap.Inside, Top + Height - 252, GroupsWidth, 252);
        // The colour is chosen whenever the ring is drawn, not when it is built. Without a
        // GameManager it has the colour for no points.
        var ring = inset.Put<CustomGraphic>("Ring", drawn => drawn.Draw = (painter, box) =>
            painter.Ring(box.MidX, box.MidY, 46, 8, 1, GameManager.Instance is { skill_points: > 0 } ? Palette.Experience : Palette.Webbing));
        window.pointsRing = ring;
        ring.Area.Place(Side.Top, 0, -18, 104, 104);
        window.skillPoints = ring.PutLabel("Points", TextStyle.Figure, Palette.Bone, Side.Center);
        window.skillPoints.Area.Fill();
        inset.PutLabel("Caption", TextStyle.Strong, Palette.Bone, Side.Center, "Perks/Points").Area.At(0, 128, GroupsWidth, 28);
        inset.PutLabel("Hint", TextStyle.Caption, Palette.Ash, Side.Center, "Perks/PointsHint").Area.At(0, 154, GroupsWidth, 26);
        inset.Put<Surface>("Rule", rule => rule.Kind = SurfaceKind.Rule).Area.At(20, 194, GroupsWidth - 40, 2);
        inset.Put<Picture>("Coins", coins => { coins.Image = "ui-coins"; coins.Color = Palette.Energy; }).Area.At(20, 211, 24, 24);
        inset.PutLabel("GoldName", TextStyle.Body, Palette.Dust, Side.Left, "Perks/Gold").Area.At(54, 207, 110, 32);
        window.gold = inset.PutLabel("Gold", TextStyle.Count, Palette.Bone, Side.Right);
        // Ends at 288 - 140 + 120 = 268, under the right end of the rule above.
        window.gold.Area.At(GroupsWidth - 140, 207, 120, 32);
    }

    private static SkillDetails Details(SkillDetails details)
    {
        details.Area.At(DetailsLeft, Top, DetailsWidth, Height);
        var portrait = details.Put<Surface>("Portrait", slip => slip.Kind = SurfaceKind.Slip);
        portrait.Area.At(0, 0, DetailsWidth, 224);
        details.icon = portrait.Put<Picture>("Icon", icon => icon.Style = PictureStyle.Item);
        details.icon.Area.Place(Side.Left, 24, 0, 164, 164);
        details.skillName = portrait.PutLabel("Name", TextStyle.Title, Palette.Bone, Side.Left);
        details.skillName.Smallest = 20;
        // The icon ends at 24 + 164 = 188, so text begins at 212, and a width of 560 - 232 = 328
        // leaves 20 free on the right.
        details.skillName.Area.Place(Side.TopLeft, 212, -34, DetailsWidth - 232, 40);
        details.saying = portrait.PutLabel("Saying", TextStyle.Body, Palette.Chalk, Side.TopLeft);
        details.saying.Wraps = true;
        details.saying.Area.Place(Side.TopLeft, 212, -84, DetailsWidth - 232, 124);

        var ranks = details.Put<Surface>("Ranks", slip => slip.Kind = SurfaceKind.Slip);
        ranks.Area.At(0, 240, DetailsWidth, 256);
        // As many lines as PerkTable lets a perk have ranks. Five lines of 48 with 8 above and
        // below fill the 256 of this slip exactly, so a higher MostRanks needs a taller slip, and
        // the buttons below have to make way.
        details.stars = [.. Enumerable.Range(0, PerkTable.MostRanks).Select(i => Rank(ranks.Put<SkillStar>($"Rank {i + 1}"), i))];

        details.resetButton = details.Put<Button>("Unlearn", button => { button.Icon = "undo"; button.Key = Key.X; button.PadKey = Key.GamepadY; });
        details.resetButton.Area.At(0, Height - 116, DetailsWidth, Sizes.Button);
        details.improveButton = details.Put<Button>("Learn", button =>
        {
            button.Kind = ButtonKind.Main;
            button.Icon = "star";
            button.Action = GameKeys.TakeAll;
        });
        details.improveButton.PadKey = Key.GamepadX;
        details.resetButton.PadKey = Key.GamepadY;
        details.improveButton.IgnoresSecondClick = true;
        details.improveButton.Area.At(0, Height - 56, DetailsWidth, 56);
        return details;
    }

    private static SkillStar Rank(SkillStar line, int index)
    {
        line.Area.At(8, 8 + index * 48, DetailsWidth - 16, 48);
        line.glow = line.Object.Add<Picture>(glow => { glow.Color = Palette.Amber.Fade(.14f); glow.Corner = Corner.Small; });
        line.star = line.Put<Picture>("Star");
        line.star.Area.Place(Side.Left, 12, 0, 24, 24);
        line.description = line.PutLabel("Effect", TextStyle.Body, Palette.Bone, Side.Left);
        line.description.Smallest = 15;
        // Keeps the effect clear of its neighbours: the star ends at 12 + 24 = 36, and the level
        // takes 72 + 12 = 84 from the right.
        line.description.Area.Fill(left: 48, right: 84);
        line.LockLevelRestriction = line.PutLabel("Level", TextStyle.Caption, Palette.Ash, Side.Right);
        line.LockLevelRestriction.Area.Place(Side.Right, -12, 0, 72, 32);
        return line;
    }

    private static SceneObject Card()
    {
        var card = new SceneObject("Card").Area().Object.Add<SkillButton>();
        card.button = card.Object.Add<Button>(button => button.Kind = ButtonKind.Sheet);
        // A corner of 60, half of the 120 it measures, makes the square a disc.
        card.buttonBG = card.Put<Picture>("Colour", disc => disc.Corner = 60);
        card.buttonBG.Area.Place(Side.Left, 20, 0, 120, 120);
        card.skillIcon = card.buttonBG.Put<Picture>("Icon");
        card.skillIcon.Area.Fill(14, 14, 14, 14);

        card.skillName = card.PutLabel("Name", TextStyle.Heading, Palette.Bone, Side.Left);
        card.skillName.Area.Place(Side.Left, 164, 47, 372, 36);
        card.effect = card.PutLabel("Effect", TextStyle.Body, Palette.Chalk, Side.TopLeft);
        card.effect.Wraps = true;
        card.effect.Area.Place(Side.Left, 164, 0, 372, 54);
        card.star = [.. Enumerable.Range(0, PerkTable.MostRanks).Select(i => card.Put<Picture>($"Star {i + 1}"))];
        // Steps of 34 for stars of 26: five begin at 164, under the name, and end at 164 + 4 * 34
        // + 26 = 326.
        for (int i = 0; i < card.star.Length; i++) card.star[i].Area.Place(Side.Left, 164 + i * 34, -48, 26, 26);
        card.levelNumber = card.PutLabel("Level", TextStyle.Strong, Palette.Dust, Side.Right);
        card.levelNumber.Area.Place(Side.Right, -24, -48, 110, 32);
        return card.Object;
    }

    /// <summary>
    /// The question's label comes out of Popup.Asks, so its Term can be set only after that call.
    /// </summary>
    private static SceneObject Question()
    {
        var popup = Popup.Make<ResetSkillPoints>("Unlearning", "Perks/ResetTitle", "undo", 620, 290);
        (popup.question, popup.cancelButton, popup.resetButton) = Popup.Asks(popup, "Perks/Keep", "Perks/ResetTitle");
        popup.question.Term = "Perks/ResetQuestion";
        return popup.Object;
    }
}
