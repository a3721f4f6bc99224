/*
 * Shows the map as one sheet with a pin for each destination and a card for the chosen one.
 * Started builds the sheet, the pins and the card and makes a first choice. Clicks on pins and the
 * keys read in Frame go through Choose as well, which keeps the chosen place, the lit pin and the
 * card in step. The card's button ends in SetOut, which passes the choice on to the global map.
 */
namespace Tavrel.Content.Screens;

/// <summary>The scene "MapScene": the hero looks at the map, chooses a place and sets out.</summary>
internal sealed class MapTable : Component
{
    private readonly Dictionary<Destination, MapPin> pins = [];
    private DestinationCard card = null!;
    private Destination? here, chosen;

    public static void Build(Scene scene)
    {
        CommonObjects.State();
        new SceneObject("MapCanvas").Add<Canvas>().Object.Add<MapTable>();
    }

    protected override void Started()
    {
        // Null if the saved name fits no destination. Then no pin is marked as the hero's and the
        // card treats each place as elsewhere.
        here = Array.Find(Atlas.Destinations, place => place.Place.nameKey.ToString() == PlayerPrefsExtend.GetString("CurrentLocation"));
        var sheet = this.Put<CustomGraphic>("Sheet", drawn => drawn.Draw = Print);
        sheet.Area.Place(Side.Center, 0, 0, Islands.Width, Islands.Height);
        foreach (var place in Atlas.Destinations) pins[place] = Pin(sheet, place);
        HudScreen.FoodAndWater(Object);
        card = this.Put<DestinationCard>("Card", card => card.SetOut = SetOut);
        card.Area.Place(Side.Right, -Gap.Screen, 0, 520, 700);
        this.Put<StorageNotice>("Notices").Area.Fill();
        // Comes last, as Choose needs the pins and the card. Remains go first; without any, a hero
        // at home gets the second destination and otherwise the first is chosen, so the list must
        // hold at least two.
        Choose(Array.Find(Atlas.Destinations, place => place.HoldsRemains) ?? (here?.IsHome == true ? Atlas.Destinations[1] : Atlas.Destinations[0]));
    }

    /// <summary>The cross of a gamepad and the arrows go from place to place.</summary>
    protected override void Frame()
    {
        if (chosen == null || InterfaceSystem.Current.Focus.TopWindow != null) return;
        // Right and up win if opposite directions are pressed in the same frame.
        int step = WasPressed("Right", Key.GamepadRight) || WasPressed("Up", Key.GamepadUp) ? 1
            : WasPressed("Left", Key.GamepadLeft) || WasPressed("Down", Key.GamepadDown) ? -1 : 0;
        var all = Atlas.Destinations;
        // The length is added because a remainder in C# keeps its minus sign: of eight places,
        // going back from 0 gives (0 - 1 + 8) % 8 = 7.
        if (step != 0) Choose(all[(Array.IndexOf(all, chosen) + step + all.Length) % all.Length]);

        static bool WasPressed(string action, Key cross) => Controls.WasPressed(action) || Controls.WasPressed(cross);
    }

    private MapPin Pin(CustomGraphic sheet, Destination place)
    {
        var pin = sheet.Put<MapPin>(place.Place.name, pin =>
        {
            pin.Term = place.NameTerm;
            pin.Icon = place.Icon;
            // Counts the pins made so far, since this one enters the dictionary only after Pin
            // returns: the first gets Digit1, the second Digit2. The order of the destinations
            // thus sets the keys.
            pin.Key = Key.Digit1 + pins.Count;
            pin.IsHome = place.IsHome;
            pin.TakesFocus = false;
            // Remains come before "Here", so a place that has both shows only the remains.
            pin.Note = place.HoldsRemains ? ("Map/Remains", Palette.Bad) : place == here ? ("Map/Here", Palette.AmberLit) : null;
        });
        // Half of 88 is taken off each way to centre the pin on its point.
        pin.Area.At(place.OnMap.X - 44, place.OnMap.Y - 44, 88, 88);
        pin.Clicked += () => Choose(place);
        return pin;
    }

    private void Choose(Destination place)
    {
        chosen = place;
        foreach (var (other, pin) in pins) pin.IsSelected = other == place;
        card.Show(place, isHere: place == here);
    }

    /// <summary>
    /// Does nothing while there is no global map handle.
    /// </summary>
    private void SetOut() => GlobalMapHandle.Instance?.SetOut(chosen!.Place);

    private static void Print(Painter painter, SKRect box)
    {
        painter.Baked("paper map", box, 0, static (canvas, _, _) => PaperMap.Draw(canvas));
        Name("Map/LittleLull", 1000, 690, TextStyle.Display, .4f);
        Name("Map/GreatLull", 2060, 1000, TextStyle.Display, .4f);
        Name("Map/Rift", 1530, 360, TextStyle.Overline, .8f);
        Name("Map/Ferry", 1040, 1222, TextStyle.Overline, .8f);
        Name("Map/Sheet", 560, 1160, TextStyle.Title, .9f);
        painter.Glyph("north", box.Left + 560, box.Top + 1090, 64, Palette.Print);

        // Counts from the upper left corner of the sheet, with x as the middle of the words.
        void Name(string term, float x, float y, TextStyle style, float ink) =>
            painter.Text(Translations.Format(term), box.Left + x, box.Top + y, style, Palette.Print.Fade(ink), Align.Center);
    }
}
