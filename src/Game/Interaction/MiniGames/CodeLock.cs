using Kestrin.General;
using Tavrel.Game.Commerce;
using Tavrel.Game.Core;
using Tavrel.Game.Interface;

namespace Tavrel.Game.Interaction;

/// <summary>The panel of a keypad. It takes any number of tries; the right code switches things of the place, and the keys off.</summary>
public sealed class CodeLock : HeroPopup
{
    public const string Template = "Minigames/Keypad.prefab", DefaultPassword = "907318";

    private const int Digits = 9;
    private const float SecondsToRead = 1.2f;

    private string entry = "";

    /// <summary>The term of what it says, where a code is not being typed.</summary>
    public string error = "CodeLock/Error", success = "CodeLock/Accepted", defaultText = "CodeLock/Prompt";
    public SKColor errorColor = SKColors.Red, successColor = SKColors.Lime, defaultColor = SKColors.Black;

    /// <summary>Shows the code, or what the lock says. Nobody types into it: the keys do.</summary>
    public Label _InputField = null!;

    /// <summary>In the order of their numbers: the nine digits, 0, _, #, Back, Accept.</summary>
    public List<Button> allButtons = [];

    /// <summary>A note that is taped to it.</summary>
    public Label note = null!;
    public string password = DefaultPassword;
    public IReadOnlyList<SceneObject> objectsOn = [], objectsOff = [];

    /// <summary>The code was right.</summary>
    public event Action? Unlocked;

    public bool unlock { get; private set; }

    public void ResetPass() => Say(defaultText, defaultColor);

    public void SetButton()
    {
        for (int number = 1; number <= allButtons.Count; number++)
        {
            string key = number switch { Digits + 1 => "0", Digits + 2 => "_", Digits + 3 => "#", _ => number.ToString() };
            var button = allButtons[number - 1];
            switch (number)
            {
                case Digits + 4: Bind("CodeLock/Back", ResetPass); break;
                case Digits + 5: Bind("CodeLock/Accept", EnterPass); break;
                default:
                    button.Text = key;
                    button.Clicked = () => AddKeyPass(key);
                    break;
            }

            void Bind(string term, Action action) => (button.Term, button.Clicked) = (term, action);
        }
    }

    public void AddKeyPass(string key)
    {
        AudioManager.AudioPlayOneShot(Audio.Info("keypad-key"));
        if (entry.Length + key.Length > password.Length) return;
        entry += key;
        _InputField.Color = defaultColor;
        _InputField.Text = string.Join(" ", entry.PadRight(password.Length, '·').ToCharArray());
    }

    public void ClearText() => entry = "";

    public void EnterPass()
    {
        if (entry != password)
        {
            AudioManager.AudioPlayOneShot(Audio.Info("keypad-wrong"));
            Say(error, errorColor);
            return;
        }
        foreach (var thing in objectsOn) thing.OrNone()?.SetActive(true);
        foreach (var thing in objectsOff) thing.OrNone()?.SetActive(false);
        foreach (var button in allButtons) button.IsUsable = false;
        unlock = true;
        AudioManager.AudioPlayOneShot(Audio.Info("keypad-right"));
        Say(success, successColor);
        Unlocked?.Invoke();
        After(SecondsToRead, OnClose);
    }

    protected override void Started()
    {
        SetButton();
        ResetPass();
    }

    protected override void Frame()
    {
        base.Frame();
        foreach (char letter in Controls.Typed) allButtons.Find(key => key.Text == letter.ToString())?.Press();
        if (Controls.WasPressed(Key.Backspace) && !unlock) ResetPass();
    }

    private void Say(string term, SKColor colour)
    {
        ClearText();
        _InputField.Term = term;
        _InputField.Color = colour;
    }
}

/// <summary>The keys of such a lock, in a place. What they have switched stays so until the hero leaves. He remembers the code.</summary>
public sealed class KeypadObject : InteractionObject
{
    public string password = CodeLock.DefaultPassword;

    /// <summary>The term of a note that is taped to it, from which the player learns where to find the code.</summary>
    public string note = "";
    public readonly List<SceneObject> objectsOn = [], objectsOff = [];

    private string Memory => "KnowsCode_" + password;

    protected override void Used()
    {
        if (!CanInteract || OfferController.Open(CodeLock.Template)?.Get<CodeLock>() is not { } panel) return;
        panel.password = password;
        if (PlayerPrefsX.GetBool(Memory)) panel.note.Text = Translations.Fill(Translations.Format("CodeLock/Known"), ("code", password));
        else panel.note.Term = note;
        panel.objectsOn = objectsOn;
        panel.objectsOff = objectsOff;
        panel.Unlocked += () =>
        {
            CanInteract = false;
            PlayerPrefsX.SetBool(Memory, true);
        };
    }
}
