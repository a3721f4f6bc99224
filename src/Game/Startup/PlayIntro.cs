using Tavrel.Game.Backend;
using Tavrel.Game.Core;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Startup;

/// <summary>The opening of a new game: plays once, and leads to the first place.</summary>
public class PlayIntro : Component
{
    private bool hasLeft;

    public FilmPlayer videoPlayer = null!;
    public string SceneNameTo = Openings.Hospital;

    /// <summary>The music that goes with it.</summary>
    public SoundSource? audioSource;

    public void BeginAtThePlane()
    {
        Openings.ChoosePlane();
        SceneNameTo = Openings.Plane;
        LoadScene();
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
        if (GameManager.Instance is { } game)
        {
            game.CurrentLocation = SceneNameTo;
            game.CurrentNeighbor = "";
            game.dateLiveInGame = TrustedClock.Now; // however long ago the title was first shown
        }
        LocationLoader.Travel(SceneNameTo);
    }

    protected override void Started()
    {
        videoPlayer.Ended += LoadScene;
        videoPlayer.Play();
        GameAnaliticsManager.Instance?.Cutscene(1, "Start");
        AudioSettings.SetOutputMixerMusic(audioSource)?.Play();
    }
}
