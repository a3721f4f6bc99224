namespace Tavrel.Game.Core;

/// <summary>Gives every scene its music. The old fades out while the new one rises.</summary>
public sealed class BackgroundMusicManager : Component
{
    public const string parentBackgroundClips = "Audio/Background/", defaultNameSoundOnLocation = "bg_nature";

    private static readonly InstanceHolder<BackgroundMusicManager> only = new();

    /// <summary>Of several lines that name a scene, the last one counts.</summary>
    public SoundOnLocation[] soundOnLocations = [];

    private BackgroundMusic? _currentMusic;

    public static BackgroundMusicManager? Instance => only.Value;

    public BackgroundMusic? currentMusic
    {
        get => _currentMusic.OrNone();
        set
        {
            if (_currentMusic != null) _currentMusic.FadeOutAndDestroy();
            _currentMusic = value;
        }
    }

    protected override void Created()
    {
        if (GameManager.Instance == null) return;
        if (!only.Keep(this)) return;
        Scenes.SceneLoaded += SceneLoaded;
    }

    protected override void Destroyed() => Scenes.SceneLoaded -= SceneLoaded;

    private void SceneLoaded(Scene scene) => ApplyNewBackgroundMusic(GameManager.ConvertToSceneName(scene.Name));

    public void ApplyNewBackgroundMusic(SceneName sceneName)
    {
        if (GameManager.unGameableSceneName.Contains(sceneName))
        {
            currentMusic = null;
            return;
        }
        currentMusic = new SceneObject("BackgroundMusic", Object).Add<BackgroundMusic>();
        float volume = 1;
        currentMusic.FadeUpAndPlay(GetClipBackground(sceneName, ref volume), volume);
    }

    /// <param name="volume">Becomes that of the scene's line, if it has one.</param>
    public SoundClip? GetClipBackground(SceneName sceneName, ref float volume, bool isNight = false)
    {
        string name = defaultNameSoundOnLocation;
        if (Array.FindLast(soundOnLocations, line => line.scenes.Contains(sceneName)) is { } own)
        {
            name = own.clipName;
            volume = own.volume;
        }
        return Catalogue.Find<SoundClip>(parentBackgroundClips + name.Trim());
    }
}

/// <summary>A clip, and the scenes that play it.</summary>
[Serializable]
public sealed class SoundOnLocation
{
    public string clipName = "";
    public float volume = 1;
    public SceneName[] scenes = [];
}
