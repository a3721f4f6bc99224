namespace Tavrel.Content.Quests;

/// <summary>Runs the clock forward in a few seconds, so that one sees the light change, also behind a talk.</summary>
/// <param name="until">From 0 to 1.</param>
internal sealed class TimeLapse(float until) : QuestAction
{
    public override void Execute() => new SceneObject("Time lapse").Add<Running>(running => running.Until = until);

    private sealed class Running : Component
    {
        private const float Seconds = 4;

        public float Until;

        private float begun, way, passed;

        protected override void Started()
        {
            begun = GameManager.Instance!.CurrentTimeOfDay;
            way = (Until - begun + 1) % 1;
        }

        protected override void Frame()
        {
            passed = MathF.Min(1, passed + GameTime.RealDelta / Seconds);
            GameManager.Instance!.CurrentTimeOfDay = (begun + way * passed * passed * (3 - 2 * passed)) % 1;
            if (passed == 1) Object.Destroy();
        }

        /// <summary>Whoever leaves the place meanwhile arrives at the hour that was meant.</summary>
        protected override void Destroyed() => GameManager.Instance?.CurrentTimeOfDay = Until;
    }
}
