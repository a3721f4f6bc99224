namespace Tavrel.Content.Screens;

/// <summary>The small windows of the map: more energy, too little fuel, and the news that running is free.</summary>
[ContentModule]
internal static partial class MapHud
{
    public static void Register() => Catalogue.Add(FreeEnergyPopup.Template, FreeEnergy);

    private static T EnergyPopup<T>(SceneObject ui, string title) where T : Popup_replenish_energy, new()
    {
        var popup = ui.Add<T>();
        var panel = Window(ui, typeof(T).Name, title, "run", popup.Decline, out popup.window);
        popup.words = panel.Words("Map/EnergyWords");
        var buttons = panel.Buttons();
        popup.ReclameBtn = buttons.Button("Video", "Map/EnergyVideo", key: Key.V);
        popup.ReclameBtn.PadKey = Key.GamepadY;
        // Not the key that runs: pressing that twice must not spend gold.
        popup.buyButton = buttons.Button("Buy", "Map/EnergyBuy", key: Key.F);
        popup.buyButton.PadKey = Key.GamepadX;
        popup.buyButton.Icon = "coins";
        return popup;
    }

    private static Popup_replenish_fuel FuelPopup(SceneObject ui)
    {
        var popup = ui.Add<Popup_replenish_fuel>();
        var panel = Window(ui, "Popup_replenish_fuel", "Map/NeedFuelTitle", "fuel", () => popup.window.SetActive(false), out popup.window);
        panel.Words("Map/FuelWords");
        panel.Buttons().MainButton("Store", "Map/FuelBuy", popup.BtnPressed);
        return popup;
    }

    /// <summary>A panel on a veil, on a canvas above the HUD.</summary>
    private static Panel Window(SceneObject ui, string name, string title, string icon, Action close, out SceneObject window)
    {
        window = ui.Parent!.Put<Canvas>(name, canvas => canvas.Order = 1).Object;
        window.PutVeil();
        var panel = window.Put<Panel>("Panel", panel => { panel.Term = title; panel.Icon = icon; });
        panel.Area.Place(Side.Center, 0, 0, 640, 320);
        panel.AddClose(close);
        window.SetActive(false);
        return panel;
    }

    /// <summary>The offer comes during a run, so it covers none of the map: it fits between the strap and the journal.</summary>
    private static SceneObject FreeEnergy()
    {
        var root = new SceneObject("FreeEnergyPopup").Area().Place(Side.TopRight, -Gap.Screen - 64, -StrapTop - Sizes.Strap - 2, 540, 28).Object;
        root.Add<Surface>(plate => { plate.Opacity = .92f; plate.TakesPointer = false; });
        var group = root.Add<ElementGroup>();
        var words = root.Add<FreeEnergyPopup>(line => line.group = group).PutLabel("Words", TextStyle.Caption, Palette.Energy, Side.Center,
            "Map/FreeEnergyWords", _ => { });
        words.Area.Fill(left: 10, right: 10);
        return root;
    }
}
