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
        for (int place = 0; place < 10; place++)
        {
            string digit = ((place + 1) % 10).ToString();
            var key = KeyPlate.Key(panel, "Digit " + digit, place);
            (key.Text, key.Clicked) = (digit, () => popup.Append(digit));
        }
        var erase = KeyPlate.Key(panel, "Erase", 10, wide: 2);
        (erase.Term, erase.Clicked) = ("CodePad/Erase", popup.Erase);
        var confirm = KeyPlate.Key(panel, "Confirm", 12, wide: 3);
        (confirm.Term, confirm.Kind, confirm.Key, confirm.Clicked) = ("Verb/OpenBox", ButtonKind.Main, Key.Enter, popup.OnConfirm);
        return popup.Object;
    }
}
