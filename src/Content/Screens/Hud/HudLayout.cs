namespace Tavrel.Content.Screens;

/// <summary>
/// What of the HUD is there in calm, and what in a fight. All of it turns at once, with <see cref="FightWatch"/>.
/// What comes waits until what goes has gone, since it may stand in the same place.
/// In calm all of it stays, and only whom or what a name is shown of is seen through a plate. What lies over an enemy in a fight or over a blast is seen
/// through as well; only what is no help in a fight goes.
/// While the hero creeps up to somebody nothing goes, but all of that is seen through.
/// Whoever walks on for some seconds sees more of the world: the buttons of the windows go until he stands, or until the mouse is touched.
/// The round buttons, whose keys only a newcomer has to be shown, are there for others in fights, while one of them is lit, and at the pointer.
/// </summary>
internal sealed class HudLayout : Component
{
    /// <summary>Of what goes for a fight, only what can be reached for comes back at the pointer.</summary>
    private enum When { Always, InCalm, InCalmOrAtThePointer, AtRestOrAtThePointer, OfUseOrAtThePointer, InFights }

    /// <summary>What becomes of a part that lies over an enemy in a fight. What is read keeps more of its plate.</summary>
    private enum Over { Stays, SeenThrough, Read, Goes }

    private const float SecondsToTurn = 0.15f, SecondsToComeBack = 0.4f, SecondsBetweenLooks = 0.15f;

    /// <summary>For how long a part keeps away after that. So far beside it is as good as under it.</summary>
    private const float SecondsAway = 2, Beside = 10;

    /// <summary>What is left of the plate of a part that is seen through: of a button or the map, and of one with words to read.</summary>
    private const float SeenThrough = 0.45f, BehindWords = 0.75f;

    /// <summary>The pointer has moved so lately that it is meant.</summary>
    private const float SecondsOfPointing = 3;

    /// <summary>A click on what has come back after a fight was meant for the world until then.</summary>
    private const float SecondsToNotice = 1;

    /// <summary>After so long a walk the buttons go, and after so long a halt they are back. Slower than that, in metres a second, is no walk.</summary>
    private const float SecondsOfWalking = 5, SecondsOfStanding = 0.8f, WalkingPace = 1;

    /// <summary>The parts of a line turn together, or they would leave gaps.</summary>
    private static readonly (When When, Over Over, string[] Parts)[] table =
    [
        (When.Always, Over.Stays, ["Health", "Radiation", "Hunger", "Water"]),
        (When.Always, Over.SeenThrough, [HudScreen.BeltPlace + "/Belt"]),
        (When.OfUseOrAtThePointer, Over.SeenThrough, ["Interact", "Hide", "ButtonAuto"]),
        (When.Always, Over.SeenThrough, ["Attack"]),
        (When.Always, Over.SeenThrough, ["NextWeapon"]),
        (When.Always, Over.Goes, ["Minimap", "Place"]),
        (When.Always, Over.Stays, ["Target"]),
        (When.InCalmOrAtThePointer, Over.Goes, ["Progress/Plate"]),
        (When.InCalmOrAtThePointer, Over.Goes, [HudScreen.BelowProgress + "/NewLevel"]),
        (When.InCalmOrAtThePointer, Over.Goes, [HudScreen.BelowProgress + "/Quests/QuestButton"]),
        (When.InCalm, Over.Goes, [HudScreen.BelowProgress + "/Quests/" + QuestTracker.Cards]),
        (When.AtRestOrAtThePointer, Over.Goes, [HudScreen.Openers]),
        (When.InFights, Over.Goes, [TaskInAFight.Line]),
    ];

    private Lane[] lanes = [];
    private Vector2 pointer;
    private double pointed = double.NegativeInfinity;
    private float untilLook, walked, stood;
    private Vector3 place;

    protected override void Started() =>
        lanes = [.. table.Select(line => new Lane(line.When, line.Over, [.. line.Parts.Select(part => Object.Child(part)!)]))];

    protected override void LateFrame()
    {
        if (pointer != Controls.Pointer) pointed = GameTime.RealNow;
        pointer = Controls.Pointer;
        FollowHero();
        bool isPointing = GameTime.RealNow - pointed < SecondsOfPointing;
        bool isWalkingOn = walked > SecondsOfWalking && !isPointing && TutorialHint.Current == null;
        bool isLook = (untilLook -= GameTime.RealDelta) <= 0;
        if (isLook) untilLook = SecondsBetweenLooks;
        foreach (var lane in lanes)
        {
            if (isLook) lane.Look();
            lane.Turn(isPointing, isWalkingOn);
        }
        bool isRoom = !Array.Exists(lanes, static lane => lane.IsGoing);
        foreach (var lane in lanes) lane.Show(isRoom);
    }

    private void FollowHero()
    {
        if (PlayerMainCharacterController.Instance is not { } hero || GameTime.Delta == 0) return;
        bool isWalking = Vector3.Distance(hero.Position, place) > WalkingPace * GameTime.Delta;
        place = hero.Position;
        walked += GameTime.Delta;
        stood = isWalking ? 0 : stood + GameTime.Delta;
        if (stood > SecondsOfStanding) walked = 0;
    }

    private static bool AreButtonsOfUse => FightWatch.IsWatchful || TutorialHint.Current != null || GameManager.Instance is not { IsNewcomer: false }
        || Status.Instance is { SneakButton.IsSelected: true } or { AutoButton.IsSelected: true };

    private sealed class Lane(When when, Over over, SceneObject[] parts)
    {
        private readonly ElementGroup[] groups = [.. parts.Select(static part => part.GetOrAdd<ElementGroup>())];
        private readonly Area[] areas = [.. parts.SelectMany(AreasOf)];
        private double awayUntil = double.NegativeInfinity, thinUntil = double.NegativeInfinity;
        private bool isThere, isReached, isOverABlast;

        public bool IsGoing
        {
            get
            {
                foreach (var group in groups) if (!isThere && group.Opacity > 0 && group.IsActive) return true;
                return false;
            }
        }

        private static bool MeansWhatIsThere => PlayerMainCharacterController.Instance is { HasSomethingAtPointer: true };

        private bool IsOverAnEnemy => FightWatch.IsWatchful && GameTime.RealNow < awayUntil;

        private bool IsSeenThrough => isOverABlast || GameTime.RealNow < thinUntil || IsOverAnEnemy && (over != Over.Goes || !FightWatch.IsOn);

        public void Look()
        {
            if (over != Over.Stays && FightWatch.IsWatchful && FightsOnScreen.AreUnder(areas, Beside)) awayUntil = GameTime.RealNow + SecondsAway;
            if (over != Over.Stays && FightsOnScreen.IsNamedUnder(areas, Beside)) thinUntil = GameTime.RealNow + SecondsAway;
            isOverABlast = over != Over.Stays && FightsOnScreen.IsSomethingGreatUnder(areas);
        }

        /// <param name="isPointing">
        /// What has gone comes back for whoever reaches for it, unless he means what is there. A fight brings back only buttons that lie over nothing.
        /// </param>
        public void Turn(bool isPointing, bool isWalking)
        {
            bool isItsTime = when switch
            {
                When.Always => true,
                When.InFights => FightWatch.IsOn,
                When.OfUseOrAtThePointer => AreButtonsOfUse,
                When.AtRestOrAtThePointer => !FightWatch.IsOn && !isWalking,
                _ => !FightWatch.IsOn,
            };
            if (!Controls.PointerIsHeld) isReached = isPointing && IsUnderPointer() && (isThere || !MeansWhatIsThere);
            isThere = (isItsTime || when is not (When.InCalm or When.InFights) && isReached) && !(over == Over.Goes && (isOverABlast || FightWatch.IsOn && IsOverAnEnemy));
        }

        /// <param name="isRoom">Nothing is there any more that is to go.</param>
        public void Show(bool isRoom)
        {
            float wanted = isThere ? 1 : 0, step = GameTime.RealDelta / SecondsToTurn, stepBack = GameTime.RealDelta / SecondsToComeBack;
            float backs = !IsSeenThrough ? 1 : over == Over.SeenThrough ? SeenThrough : BehindWords;
            bool hasJustComeBack = when is not (When.Always or When.OfUseOrAtThePointer) && FightWatch.SecondsOfCalm is >= 0 and < SecondsToNotice;
            bool isForWhatIsThere = IsSeenThrough && IsUnderPointer() && MeansWhatIsThere;
            foreach (var group in groups)
            {
                group.Opacity = Math.Clamp(wanted, group.Opacity - step, group.Opacity + (isRoom ? stepBack : 0));
                bool isSolid = isThere && (group.Opacity == 1 || when is When.AtRestOrAtThePointer or When.OfUseOrAtThePointer) && !hasJustComeBack && !isForWhatIsThere;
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
            HudScreen.Openers => [part.Child("Menu")!.Area()],
            QuestTracker.Cards => [part.Parent!.Child(QuestTracker.Covered)!.Area()],
            _ => [part.Area()],
        };
    }
}
