namespace Tavrel.Game.Startup;

/// <summary>A film on a screen that stands in the scene. Space starts, pauses and resumes it.</summary>
public sealed class PlayMovieVP : Component
{
    public FilmPlayer videoPlayer = null!;

    protected override void Frame()
    {
        if (!Controls.WasPressed(Key.Space)) return;
        if (videoPlayer.IsPlaying) videoPlayer.Enabled = !videoPlayer.Enabled;
        else videoPlayer.Play();
    }
}
