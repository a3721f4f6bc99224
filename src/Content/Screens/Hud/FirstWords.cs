namespace Tavrel.Content.Screens;

/// <summary>Says once, in a quiet moment, which key draws the other weapon, and what the number on a button counts.</summary>
internal sealed class FirstWords : Component
{
    private const string Hint = "Hint_", Draw = "Draw";
    private const float SecondsOfQuiet = 10, SecondsBetween = 45, SecondsToRead = 6;

    /// <summary>Whoever has come so far knows his buttons.</summary>
    private const int LevelOfTheExperienced = 7;

    private static readonly (string Name, Func<Status, Button?> Control, Func<Component, bool> IsDue)[] all =
    [
        (Draw, static hud => hud.NextWeaponButton, static _ => PlayerMainCharacterController.Instance!.WeaponTurns.HasOther),
        ("CountsTasks", static hud => hud.QuestButton, static button => button.Object.Get<ActiveQuestsCounter>()?.imageBack is { IsActiveSelf: true }),
        ("CountsBlueprints", static hud => hud.BlueprintsButton, HasBadge),
        ("CountsParcels", static hud => hud.ShopButton, HasBadge),
    ];

    private SceneObject? hint;
    private string said = "";
    private float quiet;

    private static bool IsQuiet => !Controls.IsInWindow && TutorialHint.Current == null
        && PlayerMainCharacterController.Instance is { TakesOrders: true, IsDead: false, HuntingEnemiesCount: 0 };

    /// <summary>Whoever has found the key himself needn't be told.</summary>
    protected override void Started()
    {
        if (Status.Instance is not { } hud) return;
        foreach (var (name, control, _) in all) control(hud)?.Clicked += () => PlayerPrefsX.SetBool(Hint + name, true);
    }

    protected override void Frame()
    {
        if (hint is { IsActiveSelf: true }) return;
        if (hint != null)
        {
            PlayerPrefsX.SetBool(said, true);
            hint.Destroy();
            hint = null;
            quiet = -SecondsBetween;
        }
        if (GameManager.Instance is { LVL: >= LevelOfTheExperienced }) return;
        quiet = IsQuiet ? quiet + GameTime.RealDelta : MathF.Min(quiet, 0);
        if (quiet < SecondsOfQuiet || Status.Instance is not { } hud) return;
        quiet = 0;
        foreach (var (name, control, isDue) in all)
        {
            said = Hint + name;
            if (PlayerPrefsX.GetBool(said) || control(hud) is not { IsActive: true } button || !isDue(button)) continue;
            hint = TutorialScreen.Hint(Object, button.Object.Name, name, SecondsToRead);
            var words = hint.Need<TutorialHint>();
            var choices = words.Choices;
            words.WaitsForPeace = true;
            words.Choices = () => Controls.IsInWindow ? [] : choices(); // its button lies below whatever is open
            hint.SetActive(true);
            return;
        }
    }

    private static bool HasBadge(Component button) => button is Button { Badge: > 0 };
}
