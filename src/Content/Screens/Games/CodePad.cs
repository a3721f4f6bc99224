/*
 * Builds the window of a lock with ten digits, an erase key and a confirm key, and ties each key
 * to a method of the popup that keeps the state.
 */
namespace Tavrel.Content.Screens;

/// <summary>The window of a combination lock.</summary>
internal static class CodePad
{
    public static SceneObject Build()
    {
        var popup = Popup.Make<NpcPasswordPopupContoller>("CodePad", "CodePad/Title", "lock", KeyPlate.Width, KeyPlate.Height(rows: 5));
        var panel = popup.Object.Need<Panel>();
        popup.hintLabel = KeyPlate.Note(panel);
        popup.display = KeyPlate.Display(panel);
        popup.wrongColor = KeyPlate.Wrong;
        popup.keys = [.. Enumerable.Range(0, 10).Select(place =>
        {
            // The name follows the digit, but Press gets the place: place 0 is "Digit 1", and
            // place 9 is "Digit 0".
            var key = KeyPlate.Key(panel, $"Digit {(place + 1) % 10}", place);
            key.Clicked = () => popup.Press(place);
            return key;
        })];
        // Two places wide from 10, it ends the fourth row; Confirm fills the fifth, hence the five
        // rows in the height.
        var erase = KeyPlate.Key(panel, "Erase", 10, wide: 2);
        (erase.Term, erase.Clicked) = ("CodePad/Erase", popup.Erase);
        var confirm = popup.confirm = KeyPlate.Key(panel, "Confirm", 12, wide: 3);
        (confirm.Term, confirm.Kind, confirm.Key, confirm.Clicked) = ("Verb/OpenBox", ButtonKind.Main, Key.Enter, popup.OnConfirm);
        popup.useKey = panel.Put<Button>("UseKey", key => { key.Kind = ButtonKind.Bare; key.TakesFocus = false; key.Clicked = popup.OnClose; });
        popup.useKey.Area.Place(Side.Top, 0, 0, 0, 0);
        return popup.Object;
    }
}
