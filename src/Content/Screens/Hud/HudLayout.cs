namespace Tavrel.Content.Screens;

/// <summary>
/// What of the HUD is there in calm, and what in a fight. All of it turns at once, with <see cref="FightWatch"/>, and nothing else takes a part away.
/// What comes waits until what goes has gone, since it may stand in the same place.
/// What lies over something that counts stays where it is and grows thinner, so that both are seen.
/// </summary>
internal sealed class HudLayout : Component
{
    /// <summary>Of what goes for a fight, only what can be reached for comes back at the pointer.</summary>
    private enum When { Always, InCalm, InCalmOrAtThePointer, InFights }

    private const float SecondsToTurn = 0.15f, SecondsBetweenLooks = 0.15f;

    /// <summary>
    /// What is left of a plate over something that counts, so that both are seen, and for how long after that. So far beside it is as good as under it.
    /// </summary>
    private const float SeenThrough = 0.5f, SecondsSeenThrough = 1.5f, Beside = 10;

    /// <summary>The pointer has moved so lately that it is meant.</summary>
    private const float SecondsOfPointing = 3;

    /// <summary>A click on what has come back after a fight was meant for the world until then.</summary>
    private const float SecondsToNotice = 1;

    /// <summary>The parts of a line are seen through together, or they would leave gaps.</summary>
    private static readonly (When When, string[] Parts)[] table =
    [
        (When.Always, ["Health", "Radiation", "Hunger", "Water"]),
        (When.Always, [HudScreen.BeltPlace + "/Belt"]),
        (When.Always, ["Interact", "Hide", "ButtonAuto"]),
        (When.Always, ["Attack", "NextWeapon"]),
        (When.Always, ["Minimap", "Place"]),
        (When.Always, ["Target"]),
        (When.InCalmOrAtThePointer, ["Progress/Plate"]),
        (When.InCalmOrAtThePointer, [HudScreen.BelowProgress + "/NewLevel"]),
        (When.InCalmOrAtThePointer, [HudScreen.BelowProgress + "/Quests/QuestButton"]),
        (When.InCalm, [HudScreen.BelowProgress + "/Quests/" + QuestTracker.Cards]),
        (When.InCalmOrAtThePointer, [HudScreen.Openers]),
        (When.InFights, [TaskInAFight.Line]),
    ];

    private Lane[] lanes = [];
    private Vector2 pointer;
    private double pointed = double.NegativeInfinity;
    private float untilLook;

    protected override void Started() => lanes = [.. table.Select(line => new Lane(line.When, [.. line.Parts.Select(part => Object.Child(part)!)]))];

    protected override void LateFrame()
    {
        if (pointer != Controls.Pointer) pointed = GameTime.RealNow;
        pointer = Controls.Pointer;
        bool isLook = (untilLook -= GameTime.RealDelta) <= 0;
        if (isLook) untilLook = SecondsBetweenLooks;
        foreach (var lane in lanes)
        {
            if (isLook) lane.Look();
            lane.Turn(isPointing: GameTime.RealNow - pointed < SecondsOfPointing);
        }
        bool isRoom = !Array.Exists(lanes, static lane => lane.IsGoing);
        foreach (var lane in lanes) lane.Show(isRoom);
    }

    /// <summary>Whoever fights the hero, what the arrow leads to, what the use key is for, and he himself.</summary>
    /// <param name="orWillBe">Also whoever may fight him soon.</param>
    private static bool AreOverSomething(Area[] areas, bool orWillBe)
    {
        if (Camera.Main is not { } camera || PlayerMainCharacterController.Instance is not { } hero) return false;
        return FightsOnScreen.AreUnder(areas, Beside, orWillBe) || QuestMarks.AreUnder(areas, Beside) || IsUnder(hero.Object)
            || Status.Instance?.UsePrompt is { IsActive: true, Thing: { } thing } && IsUnder(thing);

        bool IsUnder(SceneObject thing) => FightsOnScreen.IsUnder(areas, thing.Position, default, camera, away: 0, top: 1);
    }

    private sealed class Lane(When when, SceneObject[] parts)
    {
        private readonly ElementGroup[] groups = [.. parts.Select(static part => part.GetOrAdd<ElementGroup>())];
        private readonly Area[] areas = [.. parts.SelectMany(AreasOf)];
        private double seenThroughUntil = double.NegativeInfinity;
        private bool isThere;

        public bool IsGoing => !isThere && Array.Exists(groups, static group => group.Opacity > 0 && group.IsActive);

        private bool IsSeenThrough => GameTime.RealNow < seenThroughUntil;

        public void Look()
        {
            if (AreOverSomething(areas, orWillBe: when != When.InFights)) seenThroughUntil = GameTime.RealNow + SecondsSeenThrough;
        }

        /// <param name="isPointing">A button that has gone for a fight comes back for whoever reaches for it, unless he means somebody who stands there.</param>
        public void Turn(bool isPointing) => isThere = when == When.Always || when == When.InFights == FightWatch.IsOn
            || when == When.InCalmOrAtThePointer && isPointing && !IsSeenThrough && IsUnderPointer();

        /// <param name="isRoom">Nothing is there any more that is to go.</param>
        public void Show(bool isRoom)
        {
            float wanted = isThere ? 1 : 0, step = GameTime.RealDelta / SecondsToTurn, backs = IsSeenThrough ? SeenThrough : 1;
            bool hasJustComeBack = when != When.Always && FightWatch.SecondsOfCalm is >= 0 and < SecondsToNotice;
            foreach (var group in groups)
            {
                group.Opacity = Math.Clamp(wanted, group.Opacity - step, group.Opacity + (isRoom ? step : 0));
                bool isSolid = isThere && group.Opacity == 1 && !hasJustComeBack;
                if (group.TakesPointer != isSolid) group.TakesPointer = isSolid;
                group.Backs = Math.Clamp(backs, group.Backs - step, group.Backs + step);
            }
        }

        private bool IsUnderPointer()
        {
            foreach (var area in areas) if (area.IsActive && area.Contains(Controls.Pointer)) return true;
            return false;
        }

        /// <summary>What holds several parts is larger than they are.</summary>
        private static IEnumerable<Area> AreasOf(SceneObject part) => part.Name switch
        {
            HudScreen.Openers => [.. part.GetAllInChildren<Button>().Select(static button => button.Area), part.Child("Purse")!.Area()],
            QuestTracker.Cards => [part.Parent!.Child(QuestTracker.Covered)!.Area()],
            _ => [part.Area()],
        };
    }
}
