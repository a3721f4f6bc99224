using Tavrel.Game.Core;
using Tavrel.Game.Interface;
using Tavrel.Inventory;

namespace UI;

/// <param name="diseaseValue">Radiation; below 0 leaves what is shown of it.</param>
public readonly record struct CharacterHPState(int hpValue, int diseaseValue);

/// <summary>The glass of the hero's health. Radiation fills it from above, and the less is left, the faster the heart beside it beats.</summary>
public sealed class UIHeroHP : UIHUD<CharacterHPState>
{
    public const int MedHPLimit = 65, LowHPLimit = 30;

    /// <summary>Beats in a second while he is well.</summary>
    private const float PulseSpeed = .9f;

    private int shown = -1;
    private float beat;

    public Gauge HPGlobe = null!;
    public Picture? PulseImage;

    /// <summary>The hero's radiation. Its parent is the badge, which is only there with radiation.</summary>
    public Label? DiseaseText;
    public ScreenEdge? Edge;

    public float pulseSpeedMultiplayer { get; private set; } = 1;

    public override void Initialize() => DiseaseText?.Object.Parent!.SetActive(false);

    public override void UpdateVisuals(CharacterHPState data)
    {
        var (health, radiation) = data;
        int most = GameManager.Instance?.GetMaxHP() ?? 100;
        pulseSpeedMultiplayer = health switch { > MedHPLimit => 1, > LowHPLimit => 1.75f, _ => 2.25f };
        HPGlobe.Max = most;
        HPGlobe.Value = health;
        PulseImage?.Color = health switch { > MedHPLimit => Palette.Bone, > LowHPLimit => Palette.AmberLit, _ => Palette.Bad };
        Edge?.Show(isLow: health <= LowHPLimit, lost: shown - health);
        shown = health;
        if (radiation < 0) return;
        HPGlobe.Spoiled = radiation;
        DiseaseText?.Text = radiation.ToString();
        DiseaseText?.Object.Parent!.SetActive(radiation > 0);
    }

    /// <summary>A calm heart stands still on the screen, so that nothing is painted while all is well.</summary>
    protected override void Frame()
    {
        beat = (beat + GameTime.Delta * PulseSpeed * pulseSpeedMultiplayer) % 1;
        HPGlobe.Coming = HPManager.Instance?.HealthSoon ?? 0;
        PulseImage?.Area.Scale = shown is > 0 and <= MedHPLimit && beat < .3f ? 1.25f : 1;
    }
}
