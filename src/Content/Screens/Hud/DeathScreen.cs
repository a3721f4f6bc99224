namespace Tavrel.Content.Screens;

/// <summary>The popup after a death: how long the life was, and the two ways on, each with what it costs.</summary>
internal static class DeathScreen
{
    private const float Width = 760, ChoiceWidth = 340;

    public static void Build(Status status, SceneObject layer)
    {
        var panel = layer.Put<Panel>("DeathPopup", panel => { panel.Term = "Death/Title"; panel.Icon = "skull"; });
        panel.Area.Place(Side.Bottom, 0, 12, Width, 476); // he lies in view above it
        panel.Object.Add<DeathPopupHelper>();
        panel.Object.Add<ClosesWithEscape>(escape => escape.Close = status.OpenSettingsWnd); // it stays, but one can still leave the game
        status.deathPopup_aliveTime = panel.Put<Label>("Lived", label =>
        {
            label.Term = "Death/Lived";
            label.Style = TextStyle.Speech;
            label.Smallest = 15;
            label.Alignment = Side.Center;
        });
        status.deathPopup_aliveTime.Area.At(Gap.Inside, 92, Width - 2 * Gap.Inside, 40);

        var stay = Choice(panel, "Reanimate", Gap.Inside, Key.U, ButtonKind.Main, status.ReanimateStart);
        stay.Sign.Image = ItemManager.database[ItemName.Heal_Reanimator]?.icon;
        stay.Sign.Style = PictureStyle.Item;
        var home = Choice(panel, "Resurrect", Width - Gap.Inside - ChoiceWidth, Key.H, ButtonKind.Plain, status.ResurrectPlayer);
        home.Sign.Image = "ui-home";
        home.Sign.Color = Palette.Dust;

        stay.Button.PadKey = Key.GamepadX;
        home.Button.PadKey = Key.GamepadY;
        status.reanimatorButton = stay.Button;
        status.deathPopup_ParamsManager = stay.Cost;
        (status.deathPopUp = panel.Object).SetActive(false);
    }

    private static (Picture Sign, Label Cost, Button Button) Choice(Panel panel, string name, float left, Key key, ButtonKind kind, Action chosen)
    {
        var recess = panel.Put<Surface>(name + "Choice", surface => surface.Kind = SurfaceKind.Inset);
        recess.Area.At(left, 148, ChoiceWidth, 228);
        var sign = recess.Put<Picture>("Sign");
        sign.Area.Place(Side.Top, 0, -20, 84, 84);
        var cost = recess.Put<Label>("Cost", label =>
        {
            label.Term = $"Death/{name}Cost";
            label.Style = TextStyle.Strong;
            label.Alignment = Side.Center;
        });
        cost.Area.At(16, 116, ChoiceWidth - 32, 28);
        var words = recess.Put<Label>("Words", label =>
        {
            label.Term = $"Death/{name}Words";
            label.Color = Palette.Dust;
            label.Alignment = Side.Top;
            label.Wraps = true;
        });
        words.Area.At(20, 150, ChoiceWidth - 40, 72);

        var button = panel.Put<Button>(name, button =>
        {
            button.Term = "Death/" + name;
            button.Key = key;
            button.Kind = kind;
            button.Clicked = chosen;
        });
        button.Area.At(left, 392, ChoiceWidth, 56);
        return (sign, cost, button);
    }
}
