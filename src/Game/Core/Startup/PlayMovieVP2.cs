namespace Tavrel.Game.Core.Startup;

/// <summary>The opening of a new game: plays once, can be skipped, and leads to the first place.</summary>
public sealed class PlayMovieVP2 : Component
{
    /// <summary>The click that accepted the agreement must not skip it too.</summary>
    private const float SecondsBeforeSkipping = 1.5f;

    private bool hasLeft;

    /// <summary>Holds the button that skips; it fades in during the second second.</summary>
    public ElementGroup canvasGroup = null!;
    public FilmPlayer videoPlayer = null!;

    /// <summary>The music that goes with it.</summary>
    public SoundSource? audioSource;
    public string SceneNameTo = "";

    public float currentTimeVideo => videoPlayer.Time;

    public void SkipVideo()
    {
        if (currentTimeVideo >= SecondsBeforeSkipping) LoadScene();
    }

    public void LoadScene()
    {
        if (hasLeft) return;
        hasLeft = true;
        videoPlayer.Stop();
        audioSource?.Stop();
        PlayerPrefsX.SetBool("FlagPlayedIntro", true);
        PlayerPrefsExtend.SetString("NameNextScene", SceneNameTo);
        PlayerPrefsExtend.Save();
        if (GameManager.Instance is { } game) (game.CurrentLocation, game.CurrentNeighbor) = (SceneNameTo, "");
        LocationLoader.Travel(SceneNameTo);
    }

    protected override void Started()
    {
        videoPlayer.Ended += LoadScene;
        videoPlayer.Play();
        AudioSettings.SetOutputMixerMusic(audioSource)?.Play();
    }

    protected override void Frame()
    {
        canvasGroup.Opacity = currentTimeVideo - 1;
        if (Controls.WasPressed(Key.Escape) || Controls.WasPressed(Key.Space) || Controls.WasPressed(Key.GamepadStart)) SkipVideo();
    }
}
