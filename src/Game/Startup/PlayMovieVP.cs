namespace Tavrel.Game.Startup;

/// <summary>A film that is part of the furniture. Space starts it, holds it and lets it go on.</summary>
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
