/*
 * Builds the death card once, hidden, and stores the parts that change later in Status. Choice
 * lays out each of the two ways on and returns its sign, cost and button, which Build then
 * finishes; the clicks lead straight to methods of Status.
 */
namespace Tavrel.Content.Screens;

/// <summary>
/// After a death the picture loses its colour, and a time card is handed over at its side: how long the life was, and the two ways on, each
/// with what it costs.
/// </summary>
internal static class DeathScreen
{
    private const float Width = 500, Height = 836, Margin = 44, ChoiceHeight = 252;

    public static void Build(Status status, SceneObject layer)
    {
        var card = layer.Put<Surface>("DeathPopup", card => card.Kind = SurfaceKind.Slip);
        card.Area.Place(Side.Right, -96, 0, Width, Height).Angle = -1.2f;
        card.Object.Add<DeathPopupHelper>();
        card.Object.Add<DrainsThePicture>();
        card.Object.Add<ClosesWithEscape>(escape => escape.Close = status.OpenSettingsWnd); // it stays, but one can still leave the game
        card.Text("Head", TextStyle.Overline, Palette.Print.Fade(.6f), "Death/Card").Area.At(Margin, 34, 300, 22);
        RubberStamp.Put(card, "Death/Title", 40).Place(Side.Top, 0, -86, 350, 78);
        status.deathPopup_aliveTime = card.Text("Lived", TextStyle.Speech with { Size = 22 }, Palette.Print, "Death/Lived", wraps: true);
        // Lets the text shrink from 22 to no less than 15 when a long life does not fit the box.
        status.deathPopup_aliveTime.Smallest = 15;
        status.deathPopup_aliveTime.Area.At(Margin, 186, Width - 2 * Margin, 76);

        var stay = Choice(card, "Reanimate", 276, Key.U, ButtonKind.Main, status.ReanimateStart);
        // Without an entry for this item the sign gets a null image instead of an exception.
        stay.Sign.Image = ItemManager.database[ItemName.Heal_Reanimator]?.icon;
        stay.Sign.Style = PictureStyle.Item;
        // The second block starts at 276 + 252 + 14 = 542 and its button ends at 770, within the
        // card's 836.
        var home = Choice(card, "Resurrect", 276 + ChoiceHeight + 14, Key.H, ButtonKind.Plain, status.ResurrectPlayer);
        home.Sign.Image = "ui-home";
        home.Sign.Color = Palette.Print.Fade(.8f);

        stay.Button.PadKey = Key.GamepadX;
        home.Button.PadKey = Key.GamepadY;
        status.reanimateButton = stay.Button;
        status.resurrectButton = home.Button;
        // Only the cost of reanimating is handed over for later changes; the other keeps the term
        // set in Choice.
        status.deathPopup_ParamsManager = stay.Cost;
        (status.deathPopUp = card.Object).SetActive(false);
    }

    /// <summary>
    /// The name is also part of the translation terms: "Reanimate" leads to Death/Reanimate,
    /// Death/ReanimateCost and Death/ReanimateWords, so renaming a choice means renaming those too.
    /// Everything is placed from top, and the button ends 228 below it, inside ChoiceHeight.
    /// </summary>
    private static (Picture Sign, Label Cost, Button Button) Choice(Surface card, string name, float top, Key key, ButtonKind kind, Action chosen)
    {
        const float inner = Width - 2 * Margin, icon = 72;
        card.Put<Surface>("Rule", rule => rule.Kind = SurfaceKind.Rule).Area.At(Margin, top, inner, 4);
        var sign = card.Put<Picture>(name + "Sign");
        sign.Area.At(Margin, top + 28, icon, icon);
        var cost = card.Text("Cost", TextStyle.Strong, Palette.Print, $"Death/{name}Cost", wraps: true);
        cost.Area.At(Margin + icon + 20, top + 28, inner - icon - 20, 28);
        var words = card.Text("Words", TextStyle.Body, Palette.Print.Fade(.8f), $"Death/{name}Words", wraps: true);
        words.Area.At(Margin + icon + 20, top + 60, inner - icon - 20, 92);
        var button = card.Put<Button>(name, button =>
        {
            button.Term = "Death/" + name;
            button.Key = key;
            button.Kind = kind;
            button.Clicked = chosen;
        });
        button.Area.At(Margin, top + 172, inner, 56);
        return (sign, cost, button);
    }
}
