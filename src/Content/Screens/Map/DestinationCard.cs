/*
 * Builds the card of a chosen place once, in Created, and refills it for each place in Show. The
 * two share the fields: Created fills the lists of skulls and slots, and Show only recolours,
 * hides or swaps what they hold, so Created has to run first. A click on the button ends in
 * SetOut, which is set from outside.
 */
namespace Tavrel.Content.Screens;

/// <summary>What waits at the chosen place, and the button that takes the hero there.</summary>
internal sealed class DestinationCard : Component
{
    private const int Skulls = 5, Finds = 5;

    private readonly List<Picture> skulls = [];
    private readonly List<Slot> finds = [];
    private Panel panel = null!;
    private Picture postcard = null!;
    private Label line = null!, foundHeading = null!, outlook = null!;
    private Button go = null!;

    public Action? SetOut { get; set; }

    public void Show(Destination place, bool isHere)
    {
        var scene = place.Place.sceneToLoad;
        panel.Term = place.NameTerm;
        postcard.Image = $"place-{scene}";
        line.Term = $"Postcards/{scene}";
        // A danger of 3 lights the first three skulls and fades the other two; 0 fades all five,
        // and anything above five looks like five.
        for (int i = 0; i < Skulls; i++) skulls[i].Color = i < place.Danger ? Palette.Bad : Palette.Ash.Fade(.32f);
        foundHeading.Enabled = place.Finds.Length > 0;
        for (int i = 0; i < Finds; i++)
        {
            // Slots past the end of the list are hidden and then skipped, since there is no find
            // to look up; finds beyond the fifth are not shown.
            finds[i].Object.SetActive(i < place.Finds.Length);
            if (i >= place.Finds.Length) continue;
            var item = ItemManager.database[place.Finds[i]];
            finds[i].Item = new(item.icon, item.name);
        }
        // Remains come first, so a place that holds them says so even if the hero is there or it
        // is his home.
        outlook.Term = place.HoldsRemains ? "Map/Waits" : isHere || place.IsHome ? "Map/Stays" : "Map/Renews";
        go.Term = isHere ? "Map/GoBackIn" : "Map/SetOut";
    }

    protected override void Created()
    {
        const float left = Gap.Inside, width = 464;
        panel = Object.Add<Panel>(panel => panel.Icon = "place");
        this.Put<Surface>("Frame", frame => frame.Kind = SurfaceKind.Inset).Area.At(left - 4, 92, width + 8, 184);
        postcard = this.Put<Picture>("Postcard");
        postcard.Area.At(left, 96, width, 176);
        line = Write(292, 56, label => { label.Wraps = true; label.Alignment = Side.TopLeft; });
        Write(356, 28, label => { label.Term = "Map/Danger"; label.Color = Palette.Dust; });
        for (int i = 0; i < Skulls; i++)
        {
            skulls.Add(this.Put<Picture>("Skull", skull => skull.Image = "ui-skull"));
            // Counted back from the right edge: the first skull starts 160 before it and the last
            // 32.
            skulls[i].Area.At(left + width - (Skulls - i) * 32, 356, 28, 28);
        }
        this.Put<Surface>("Rule", rule => rule.Kind = SurfaceKind.Rule).Area.At(left, 400, width, 2);
        foundHeading = Write(416, 20, label => { label.Term = "Map/OftenFound"; label.Style = TextStyle.Overline; label.Color = Palette.Ash; });
        for (int i = 0; i < Finds; i++)
        {
            finds.Add(this.Put<Slot>("Find", slot => slot.TakesFocus = false));
            // Five slots end at 4 * 94 + 88 = 464, exactly the width of the card.
            finds[i].Area.At(left + i * 94, 446, 88, 88);
        }
        outlook = Write(570, 28, label => { label.Style = TextStyle.Caption; label.Color = Palette.Dust; label.Alignment = Side.Center; });
        go = this.Put<Button>("SetOut", button => { button.Kind = ButtonKind.Main; button.Icon = "walk"; button.Action = GameKeys.Interact; });
        go.Area.Place(Side.Bottom, 0, Gap.Inside, width, 56);
        // SetOut is read at the click, so it may be assigned after the card is built; while it is
        // null, a click does nothing.
        go.Clicked += () => SetOut?.Invoke();

        Label Write(float top, float height, Action<Label> setup)
        {
            var label = this.Put("Text", setup);
            label.Area.At(left, top, width, height);
            return label;
        }
    }
}
