namespace Tavrel.Game.Characters;

/// <summary>What an enemy may wear in a season, until the first blow knocks it off.</summary>
public sealed class EnemyVisualDecorations : Component
{
    [Serializable]
    public sealed class VisualsSettings
    {
        public readonly record struct MonthDay(int Month, int Day);

        public required SceneObject VisualGO;

        /// <summary>Paints for it, one of which is taken.</summary>
        public List<Vector3> MaterialVariants = [];

        /// <summary>The template of what is seen when it comes off.</summary>
        public string EffectResourcePath = "";

        /// <summary>The decoration is worn when a draw from 0 to 1 reaches this: the higher, the rarer.</summary>
        public float ChanceToActivate = 0.6f;
        public MonthDay StartsFrom;
        public int DurationInDays;
        public bool isActive;
        public ParticleEmitter? EffectInstance;

        /// <summary>A season may have begun last year. One that begins on 29 February begins on 1 March where there is none.</summary>
        public bool IsInSeason(DateTime now) => IsInSeasonOf(now.Year, now) || IsInSeasonOf(now.Year - 1, now);

        private bool IsInSeasonOf(int year, DateTime now)
        {
            var start = new DateTime(year, StartsFrom.Month, 1).AddDays(StartsFrom.Day - 1);
            return now >= start && now <= start.AddDays(DurationInDays);
        }
    }

    public List<VisualsSettings> VisualsSetup = [];

    public void PlayeVisualEffect()
    {
        foreach (var worn in VisualsSetup)
        {
            if (!worn.isActive) continue;
            worn.VisualGO.Get<BoneAttachment>()?.Settle();
            worn.VisualGO.SetActive(worn.isActive = false);
            worn.EffectInstance?.Position = worn.VisualGO.Position;
            worn.EffectInstance?.Play();
        }
    }

    protected override void Started()
    {
        // An enemy that was hit on an earlier visit has lost this piece already.
        bool isUnharmed = Object.Get<BaseCharacterController>() is not { startUpdateHealth: false } wearer || wearer.Health >= wearer.StartHealth;
        foreach (var setting in VisualsSetup)
        {
            setting.isActive = Chance.Unit >= setting.ChanceToActivate && isUnharmed && setting.IsInSeason(TrustedClock.Now);
            setting.VisualGO.SetActive(setting.isActive);
            if (!setting.isActive) continue;
            if (setting.MaterialVariants.Count > 0) setting.VisualGO.Need<Prop>().Paint = Chance.Of(setting.MaterialVariants);
            if (!string.IsNullOrWhiteSpace(setting.EffectResourcePath))
                setting.EffectInstance = Catalogue.Make(setting.EffectResourcePath, Object)?.Get<ParticleEmitter>();
        }
    }
}
