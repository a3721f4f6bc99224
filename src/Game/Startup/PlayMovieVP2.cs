using Tavrel.Game.Backend;

namespace Tavrel.Game.Startup;

/// <summary>An opening that can be skipped.</summary>
public sealed class PlayMovieVP2 : PlayIntro
{
    /// <summary>The key that accepted the agreement must not skip it too.</summary>
    private const float SecondsBeforeSkipping = 1.5f;

    /// <summary>Holds the button that skips; it fades in during the second second.</summary>
    public ElementGroup canvasGroup = null!;

    public float currentTimeVideo => videoPlayer.Time;

    public void SkipVideo()
    {
        if (currentTimeVideo < SecondsBeforeSkipping) return;
        GameAnaliticsManager.Instance?.Cutscene(1, "Skip");
        LoadScene();
    }

    protected override void Frame() => canvasGroup.Opacity = currentTimeVideo - 1;
}
