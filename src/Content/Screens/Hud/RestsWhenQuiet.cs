namespace Tavrel.Content.Screens;

/// <summary>
/// What is below it fades after four quiet seconds. A moved pointer, a new badge, a hint and danger bring it back. It may also make way for
/// what a task is about, or for whoever hunts the hero: those need to be seen more than read of. The pointer brings it back.
/// </summary>
internal sealed class RestsWhenQuiet : Component
{
    private const float QuietSeconds = 4, FadeSeconds = 0.8f, WakeSeconds = 0.12f;

    /// <summary>It makes way altogether, since what is half gone covers as much and tells less; and for so long after that. In fights people come and go.</summary>
    private const float SecondsUncovered = 1, SecondsUncoveredInFights = 2, SecondsUncoveredByFighters = 0.5f;

    /// <summary>What is large and far from his hands goes and comes slowly, and stays away for longer: it would catch the eye at every step.</summary>
    private const float SecondsToLeave = 0.6f, SecondsAway = 4;

    /// <summary>How near somebody comes before it makes way, and how far he has to go before it comes back: half a body, and a little more.</summary>
    private const float Beside = 10, Clear = 32;

    /// <summary>What is read or pressed in fights stays readable, also over whoever stands there: the view keeps the fight itself clear of it.</summary>
    private const float SeenThrough = 0.85f;

    /// <summary>What is left of its opacity: enough to read the keys by. Words need more.</summary>
    public float Resting = 0.9f;

    /// <summary>What of it makes way. None of a part that always stays.</summary>
    public Area[] Parts = [];

    /// <summary>When the player is looking for it, whatever it lies over.</summary>
    public Func<bool> Stays = static () => TutorialHint.Current != null;

    /// <summary>Whether it is read or pressed in fights: it never goes altogether, and the pointer keeps it there as it is.</summary>
    public bool IsForFights;

    /// <summary>It tells of the fight itself: only those who fight move it, and it comes back as soon as they are clear of it.</summary>
    public bool TellsOfFights;

    /// <summary>Only people and enemies move it, and it takes its time.</summary>
    public bool IsSlow;

    /// <summary>It is not to be seen at all.</summary>
    public bool HasNoRoom;

    private ElementGroup group = null!;
    private Button[] buttons = [];
    private Vector2 pointer;
    private int news;
    private float quiet, uncovered;

    private static bool IsInAFight => PlayerMainCharacterController.HasHunters;

    private static bool IsNeeded => IsInAFight || TutorialHint.Current != null;

    private static bool IsPressed => PlayerMainCharacterController.Instance is { IsPressed: true };

    protected override void Created() => group = Object.GetOrAdd<ElementGroup>();

    protected override void SwitchedOn() => uncovered = 0;

    protected override void Started() => buttons = [.. Object.GetAllInChildren<Button>()];

    protected override void LateFrame()
    {
        int badges = 0;
        foreach (var button in buttons) badges += button.Badge;
        quiet = IsNeeded || badges > news || pointer != Controls.Pointer ? 0 : quiet + GameTime.RealDelta;
        (news, pointer) = (badges, Controls.Pointer);
        float away = uncovered > 0 ? Clear : Beside;
        bool isPointedAt = IsPointedAt();
        float wakes = IsSlow && !isPointedAt ? SecondsToLeave : WakeSeconds;
        bool isOverSomething = Parts.Length > 0 && !isPointedAt && (FightsOnScreen.AreUnder(Parts, away, orWillBe: !TellsOfFights)
            || !TellsOfFights && (!IsSlow && QuestMarks.AreUnder(Parts, away) || HidesWhoIsNamed()));
        if (Stays() || IsSlow && isPointedAt) uncovered = 0; // also when the need arises while it is gone
        else if (isOverSomething) uncovered = HowLong();
        else uncovered = MathF.Max(0, uncovered - GameTime.RealDelta);
        bool isThere = (uncovered <= 0 || IsForFights) && !HasNoRoom;
        if (group.TakesPointer != isThere) group.TakesPointer = isThere;
        if (HasNoRoom) group.Opacity = 0;
        else if (uncovered > 0) Fade(to: isThere ? SeenThrough : 0, wakes);
        else if (quiet < QuietSeconds) Fade(to: 1, wakes);
        else Fade(to: Resting, FadeSeconds);
    }

    private float HowLong()
    {
        if (TellsOfFights || IsForFights && IsInAFight) return SecondsUncoveredByFighters;
        if (IsSlow) return SecondsAway;
        return IsPressed ? SecondsUncoveredInFights : SecondsUncovered;
    }

    /// <summary>Whom the use key is for stands there.</summary>
    private bool HidesWhoIsNamed()
    {
        const float Middle = 1;
        if (Status.Instance?.UsePrompt is not { IsActive: true, Thing: { } person } || person.Get<NPC_InteractionObject>() == null || Camera.Main is not { } camera)
            return false;
        var there = camera.ToScreen(person.Position + Vector3.UnitY * Middle);
        foreach (var part in Parts) if (part.IsActive && part.Contains(there)) return true;
        return false;
    }

    /// <summary>Single parts would leave gaps.</summary>
    public static void MakeWayTogether(params Component[] parts)
    {
        Area[] areas = [.. parts.Select(static part => part.Object.Area())];
        foreach (var part in parts) part.Object.Add<RestsWhenQuiet>(rest => (rest.Resting, rest.Parts, rest.IsForFights) = (1, areas, true));
    }

    /// <summary>The player reaches for it, and nobody is at his throat.</summary>
    private bool IsPointedAt()
    {
        if (buttons.Length == 0 || IsPressed && !IsForFights) return false;
        foreach (var part in Parts) if (part.Contains(Controls.Pointer)) return true;
        return false;
    }

    private void Fade(float to, float seconds)
    {
        float step = GameTime.RealDelta / seconds;
        group.Opacity = Math.Clamp(to, group.Opacity - step, group.Opacity + step);
    }
}
