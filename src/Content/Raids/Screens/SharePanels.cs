/*
 * Registers two side panels with the same face, words, slots and pair of buttons: one for sharing
 * loot with the ally, one for the demand at home. Build lays out the fixed parts and returns those
 * that change as Parts. Each registration then subscribes to its window's Repainted event and
 * writes the current state into them. A value that depends on the goods laid in belongs in that
 * handler, since Build runs only once per panel.
 */
namespace Tavrel.Content.Raids;

/// <summary>The two panels beside the bag in which goods are laid down for raiders: the ally's share, and the demand at home.</summary>
[ContentModule]
internal static class SharePanels
{
    private const float Top = SidePanels.Top, Inner = RequestPanels.Inner;
    private const int Columns = 4;

    /// <summary>
    /// The handlers capture this record, so they write to the widgets directly without searching
    /// the panel.
    /// </summary>
    private sealed record Parts(Picture Face, Label Words, Label Gain, Button Share, Button Refuse);

    public static void Register()
    {
        SidePanels.Register<RaiderShareLootUI>("RaiderShare", "Raiders/Raids_Title", "swap", SidePanels.Narrow, (share, panel) =>
        {
            var parts = Build(share, panel, share.ShareButtonCliked, share.NotShareButtonCliked, "Raiders/Share/OrElse");
            // The faction is static and may differ from one repaint to the next, so title and
            // portrait are set again each time. Any faction other than AGR gets Nan's portrait.
            share.Repainted += () =>
            {
                panel.Term = RaiderFactionHelper.Term(RaiderShareLootUI.Faction, "Name");
                parts.Face.Image = Speakers.PictureOf(RaiderShareLootUI.Faction == RaidFactions.AGR ? TypeCharacter.Pell : TypeCharacter.Nan);
                parts.Words.Term = share.DescriptionTerm;
                parts.Gain.Text = Translations.Fill(Translations.Format("Raiders/Share/Credits"), ("count", share.Reward));
                parts.Share.IsUsable = share.level > 0;
                parts.Share.WhyNot = "WhyNot/LayIn";
            };
            return new WindowRules(share);
        });
        SidePanels.Register<RaiderUI>("RaiderDemand", "Raiders/Raider_Name", "reputation", SidePanels.Narrow, (demand, panel) =>
        {
            var parts = Build(demand, panel, demand.OnCraftButtonClicked, demand.OnNoShareButtonClicked, "Raiders/Raider_Reputation");
            // Set once, outside the handler, because the demand has the same visitor each time.
            parts.Face.Image = Speakers.PictureOf(TypeCharacter.SmuglerSecond);
            demand.Repainted += () =>
            {
                parts.Words.Term = demand.DescriptionTerm;
                // The gain is added only when positive: a reputation of 20 with 5 to come reads
                // "20 R  (+5 R)", with 0 just "20 R".
                parts.Gain.Text =
                    $"{GameManager.Instance?.Reputation} R" + (demand.currentReputation > 0 ? $"  (+{demand.currentReputation} R)" : "");
                parts.Share.IsUsable = demand.Worth > 0;
                parts.Share.WhyNot = "WhyNot/LayIn";
                // The exact opposite of the condition for Share, so one of the two is usable at
                // any time. With a worth of 0 the player can only refuse; once something of worth
                // lies there, it must be taken back first.
                parts.Refuse.IsUsable = demand.Worth <= 0;
                parts.Refuse.WhyNot = "WhyNot/TakeBack";
            };
            return new WindowRules(demand);
        });
    }

    private static Parts Build(ItemRequestUI slots, Panel panel, Action share, Action refuse, string note)
    {
        var recess = panel.Put<Surface>("Recess", surface => surface.Kind = SurfaceKind.Inset);
        recess.Area.At(Gap.Inside, Top, Inner, 200);
        var face = recess.Put<Picture>("Portrait", picture => picture.Style = PictureStyle.Person);
        face.Area.Place(Side.BottomLeft, 8, 2, 164, 192);
        var words = recess.Text("Words", TextStyle.Body, Palette.Bone, wraps: true);
        words.Area.Fill(184, 16, 16, 12);
        // Half of the width left over by four columns goes to each side, which centres the two
        // rows of slots.
        SidePanels.Slots(panel, "Slots", slots, Columns, 2, (SidePanels.Narrow - Sizes.Slots(Columns)) / 2, Top + 224);
        var gain = panel.Text("Gain", TextStyle.Heading, Palette.AmberLit, Side.Center);
        // Counted down from the slots at Top + 224: the gain begins 16 below them and is 40 high,
        // and the note follows 4 further down. Another number of rows has to be changed in all
        // three places.
        gain.Area.At(Gap.Inside, Top + 240 + Sizes.Slots(2), Inner, 40);
        panel.Text("Note", TextStyle.Caption, Palette.Dust, Side.Center, note).Area.At(Gap.Inside, Top + 284 + Sizes.Slots(2), Inner, 32);
        // Nothing asks again, so no key does it.
        var refusal = SidePanels.Button(panel, "Refuse", "Raiders/Button/Refuse", "cross", "", refuse);
        refusal.Area.Place(Side.Bottom, 0, Gap.Inside + Sizes.Button + 12, Inner, Sizes.Button);
        return new(face, words, gain, RequestPanels.MainButton(panel, "Share", "Raiders/Button/Share", "check", share), refusal);
    }
}
