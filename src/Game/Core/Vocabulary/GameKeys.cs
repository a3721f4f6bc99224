namespace Tavrel.Game.Core;

/// <summary>
/// What the player can do with a key. One key means one thing everywhere, and that of use also says yes: it presses the amber button of
/// whatever window is open. He may choose others in the settings.
/// </summary>
public static class GameKeys
{
    public const string Attack = "Attack", Interact = "Interact", Sneak = "Sneak", Auto = "Auto", Pocket = "Pocket", Draw = "Draw", PutOn = "PutOn";
    public const string Blueprints = "Blueprints", Store = "Store", Season = "Season";
    public const string Bag = "Bag", Skills = "Skills", Boosters = "Boosters", Map = "Map", Journal = "Journal";
    public const string UseItem = "UseItem", MoveItem = "MoveItem", SplitItem = "SplitItem", DropItem = "DropItem",
        Sort = "Sort", Wear = "Wear", TakeAll = "TakeAll", PutAway = "PutAway";
    public const string Follow = "Follow";
    public const string NextPlace = "NextPlace", PreviousPlace = "PreviousPlace", ZoomIn = "ZoomIn", ZoomOut = "ZoomOut";
    public const string Build = "Build", Repair = "Repair", UpgradeBuilt = "UpgradeBuilt", Sticker = "Sticker";

    private const float SecondsOfRest = 0.5f;

    private const string InBag = "InBag", OnMap = "OnMap", ChoicesKey = "KeyChoices";

    public static void Register()
    {
        var actions = Controls.Actions;
        actions.Add(Attack, Key.Space, Key.MouseLeft, Key.GamepadRightTrigger);
        actions.Add(Interact, Key.E, Key.Z, Key.GamepadA);
        actions.Add(Build, Key.G, Key.GamepadDown);
        actions.Add(Repair, Key.H);
        actions.Add(Sneak, Key.C, Key.GamepadLeftStick);
        actions.Add(Auto, Key.F, Key.GamepadRightStick);
        actions.Add(Pocket, Key.Q, Key.GamepadLeftTrigger);
        actions.Add(Draw, Key.R, Key.GamepadB);
        actions.Add(PutOn, Key.T); // with a gamepad, the bag does it
        actions.Add(Bag, Key.Tab, Key.I, Key.GamepadY);
        actions.Add(Blueprints, Key.B, Key.GamepadRightBumper);
        actions.Add(Skills, Key.K, Key.GamepadLeftBumper);
        actions.Add(Store, Key.P, Key.GamepadRight);
        actions.Add(Season, Key.N, Key.GamepadX);
        actions.Add(Boosters, Key.V, Key.GamepadLeft);
        actions.Add(Journal, Key.J, Key.GamepadUp);
        actions.Add(Map, Key.M, Key.GamepadBack);

        // Beside the bag and what is open there, where the hero's own keys rest. Each does the same in every such window, and as far as it can what it does
        // outside: E says yes (take, make, buy), Q uses up, T puts on or takes in hand, V makes room.
        actions.Add(InBag, UseItem, Key.Q, Key.GamepadX);
        actions.Add(InBag, MoveItem, Key.G, Key.GamepadRightBumper);
        actions.Add(InBag, SplitItem, Key.H, Key.GamepadLeftStick);
        actions.Add(InBag, DropItem, Key.X, Key.GamepadLeftTrigger);
        actions.Add(InBag, Follow, Key.F, Key.GamepadBack);
        actions.Add(InBag, UpgradeBuilt, Key.U, Key.GamepadLeftBumper);
        actions.Add(InBag, Sticker, Key.L, Key.GamepadStart);
        actions.Add(InBag, Sort, Key.O, Key.GamepadRightStick); // not that of sneaking, pressed by whoever thinks that the bag is shut
        actions.Add(InBag, Wear, Key.T);
        actions.Add(InBag, TakeAll, Key.E, Key.R, Key.GamepadRightTrigger);
        actions.Add(InBag, PutAway, Key.V);

        // On the map of the world.
        actions.Add(OnMap, NextPlace, Key.Period, Key.GamepadRightTrigger);
        actions.Add(OnMap, PreviousPlace, Key.Comma, Key.GamepadLeftTrigger);
        actions.Add(OnMap, ZoomIn, Key.Equal, Key.GamepadRightStick);
        actions.Add(OnMap, ZoomOut, Key.Minus, Key.GamepadLeftStick);
        actions.Choices = Preferences.GetText(ChoicesKey);
    }

    /// <summary>
    /// Nobody takes his finger back in an instant. So when what a key was for has ended, that key does nothing else for a moment, whatever it would be for by then.
    /// </summary>
    public static bool Rests(double since) => GameTime.Now - since < SecondsOfRest;

    /// <summary>Stores the player's choice of keys, which belongs to this computer and not to the progress.</summary>
    public static void StoreChoices() => Preferences.SetText(ChoicesKey, Controls.Actions.Choices);
}
