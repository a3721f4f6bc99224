namespace Tavrel.Content.Quests;

/// <summary>
/// Behind the first words of what is said next the picture goes dark, and it is later when it comes back: after a moment, but not before those words
/// have been read.
/// </summary>
/// <param name="until">From 0 to 1.</param>
/// <param name="isAfterAll">It waits until all has been shown, said and read.</param>
/// <param name="message">Is sent in the dark: what a script then changes is not seen to change.</param>
internal sealed class TimeLapse(float until, string message = "", bool isAfterAll = false) : QuestAction
{
    public static bool IsRunning => World.Find<Running>() != null;

    public override void Execute() =>
        new SceneObject("Time lapse").Add<Running>(running => (running.Until, running.Message, running.IsAfterAll) = (until, message, isAfterAll));

    private sealed class Running : Component
    {
        private const float SecondsForTheFirstWord = 2.5f, SecondsAfterTheLastWord = 0.3f, SecondsToDark = 0.6f, SecondsToLight = 1.6f;
        private const float SecondsInTheDark = 0.6f;

        /// <summary>Nobody should be struck in the dark. An enemy who can't get at him may hunt him for good.</summary>
        private const float MostSecondsOfAHunt = 20;

        /// <summary>Metres: whoever stands so near would be at his throat when it gets light.</summary>
        private const float Beside = 6;

        public float Until;
        public string Message = "";
        public bool IsAfterAll;

        private ElementGroup dark = null!;
        private float waited, hunted, passed;
        private bool isLater;
        private string said = "";

        private static string WhatIsSaid => QuestAlertUI.Instance is { IsVisible: true } talk ? talk.view.messageText.Text : "";

        private static bool IsAnybodyNear => PlayerMainCharacterController.Instance is { } hero && World.FindAll<EnemyCharacterController>()
            .Exists(enemy => !enemy.IsDead && Vector3.Distance(enemy.Position, hero.Position) < Beside);

        protected override void Started()
        {
            var screen = Object.Put<Canvas>("Dark", canvas => canvas.Order = QuestScreens.ConversationOrder - 1);
            screen.Put<CustomGraphic>("Veil", veil => veil.Draw = (painter, box) => painter.Box(box, SKColors.Black)).Area.Fill();
            dark = screen.Object.Add<ElementGroup>(group => (group.Opacity, group.TakesPointer) = (0, false));
        }

        protected override void Frame()
        {
            if (passed == 0 && CutScene.IsPlaying)
            {
                if (!IsAfterAll) Object.Destroy(); // a film has a dark of its own
                waited = 0;
                return;
            }
            waited = QuestAlertUI.IsWorldCovered ? 0 : waited + GameTime.RealDelta;
            if (passed == 0 && (CutScene.IsAhead || QuestAlertUI.IsWorldCovered || IsUnquiet() || IsTooEarly())) return;
            if (!InputManager.limitPlayerInputTo.Contains(Object)) InputManager.LimitPlayerInputTo(Object); // nobody opens a chest in the dark
            if (passed == 0) said = WhatIsSaid;
            passed += GameTime.RealDelta;
            if (said.Length > 0 && said == WhatIsSaid) passed = MathF.Min(passed, SecondsToDark + SecondsInTheDark);
            if (passed >= SecondsToDark && !isLater) TurnTheClock();
            float light = (passed - SecondsToDark - SecondsInTheDark) / SecondsToLight;
            dark.Opacity = MathF.Min(passed / SecondsToDark, 1 - light);
            if (light >= 1) Object.Destroy();
        }

        /// <summary>He fights, has just done so, or would have to at once. Then it stays light for as long again as before the first word.</summary>
        private bool IsUnquiet()
        {
            bool isFighting = QuestAlertUI.Instance is { Attention.IsAfterAFight: true };
            if (!isFighting)
            {
                if (!PlayerMainCharacterController.HasHunters && !IsAnybodyNear) return false;
                if (!QuestWindows.IsAnyVisible) hunted += GameTime.RealDelta;
                if (hunted >= MostSecondsOfAHunt) return false;
            }
            waited = 0;
            return true;
        }

        private bool IsTooEarly()
        {
            if (!QuestWindows.IsAnyVisible)
            {
                // Somebody speaks as soon as the hero has put his blade down, or is still heard in passing.
                if (QuestAlertUI.Instance is { alertMessagesList.Count: > 0 } or { isShowed: true }) waited = 0;
                return waited < SecondsForTheFirstWord;
            }

            if (IsAfterAll) waited = SecondsForTheFirstWord - SecondsAfterTheLastWord;
            return IsAfterAll;
        }

        /// <summary>Whoever leaves the place meanwhile arrives at the hour that was meant.</summary>
        protected override void Destroyed()
        {
            InputManager.RemovePlayerLimitInput(Object);
            if (!isLater) TurnTheClock();
        }

        private void TurnTheClock()
        {
            isLater = true;
            GameManager.Instance?.CurrentTimeOfDay = Until;
            if (Message.Length > 0) QuestBus.Send(this, Message);
        }
    }
}
