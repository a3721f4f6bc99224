namespace Tavrel.Content.Screens;

/// <summary>
/// Says once, in a quiet moment, which key draws the other weapon, and what the number on a button counts. The weapon comes first and soon, since
/// the next fight asks for it. The numbers wait until the hero stands idle at home.
/// </summary>
internal sealed class FirstWords : Component
{
    private const string Hint = "Hint_", Draw = Hint + "Draw";
    private const float SecondsOfQuiet = 10, SecondsBeforeAFight = 2, SecondsBetween = 45, SecondsToRead = 6, SecondsAtRest = 2;

    /// <summary>Whoever has come so far knows his buttons.</summary>
    private const int LevelOfTheExperienced = 7;

    private static readonly (string Key, Func<Status, Button?> Control, Func<Component, bool> IsDue)[] all =
    [
        (Draw, static hud => hud.NextWeaponButton, static _ => PlayerMainCharacterController.Instance is { WeaponTurns.HasOther: true }),
        (Hint + "CountsBlueprints", static hud => hud.BlueprintsButton, HasBadge),
        (Hint + "CountsParcels", static hud => hud.ShopButton, HasBadge),
    ];

    private SceneObject? hint;
    private InventoryItemBase? held;
    private string said = "";
    private float quiet;

    private static bool IsQuiet => !Controls.IsInWindow && TutorialHint.Current == null
        && PlayerMainCharacterController.Instance is { TakesOrders: true, IsDead: false, HuntingEnemiesCount: 0 };

    private static bool IsAtRest => GameManager.Instance is { CurrentSceneName: SceneName.Home }
        && QuestAlertUI.Instance is { Attention.SecondsAtRest: > SecondsAtRest };

    /// <summary>Whoever has found the key himself needn't be told.</summary>
    protected override void Started()
    {
        if (Status.Instance is not { } hud) return;
        foreach (var (key, control, _) in all)
            control(hud)?.Clicked += () =>
            {
                PlayerPrefsX.SetBool(key, true);
                if (said == key) hint.OrNone()?.SetActive(false);
            };
    }

    protected override void Frame()
    {
        WatchHisHand();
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
        if (quiet < SecondsBeforeAFight || Status.Instance is not { } hud) return;
        foreach (var (key, control, isDue) in all)
        {
            if (key != Draw && (quiet < SecondsOfQuiet || !IsAtRest)) return;
            if (PlayerPrefsX.GetBool(key) || control(hud) is not { IsActive: true } button || !isDue(button)) continue;
            said = key;
            hint = TutorialScreen.Hint(Object, button.Object.Name, key[Hint.Length..], SecondsToRead);
            var words = hint.Need<TutorialHint>();
            var choices = words.Choices;
            words.WaitsForPeace = true;
            words.Choices = () => Controls.IsInWindow ? [] : choices(); // its button lies below whatever is open
            hint.SetActive(true);
            return;
        }
        quiet = 0;
    }

    /// <summary>Nor whoever has changed weapons in the bag.</summary>
    private void WatchHisHand()
    {
        var now = PlayerMainCharacterController.Instance?.currentInventoryWeapon;
        if (now == held) return;
        if (now != null && held.OrNone() is { itemCollection: not null }) PlayerPrefsX.SetBool(Draw, true);
        held = now;
    }

    private static bool HasBadge(Component button) => button is Button { Badge: > 0 };
}
