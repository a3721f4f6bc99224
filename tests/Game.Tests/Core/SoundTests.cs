/*
 * Checks volumes, background music, shared sound sources, button clicks and the listener's place
 * through the components that SoundKeepers sets up. The constructor opens preferences, begins a
 * world, registers the content and then places the keepers, so stored volumes and clips are there
 * when the keepers need them. The tests act through the static instances, let frames pass and then
 * look at the mixer or at the sources that are playing. The mixer belongs to the current world, so
 * a test that begins another world must fetch it again.
 */
using Tavrel.Content;
using Tavrel.Content.Sounds;

namespace Tavrel.Game.Tests.Core;

/// <summary>What the player set, and what plays where, in a game without a sound device.</summary>
public sealed class SoundTests : IDisposable
{
    private readonly Mixer mixer;

    public SoundTests()
    {
        Preferences.OpenInMemory();
        World.Begin(seed: 1);
        GameContent.Register();
        new SceneObject("GameManager").Add<GameManager>();
        SoundKeepers.Place();
        mixer = World.System<SoundSystem>().Mixer;
    }

    public void Dispose() => Preferences.Close();

    private static BackgroundMusicManager Music => BackgroundMusicManager.Instance!;

    /// <summary>
    /// Runs frames of 0.1 seconds. The 0.05 taken off keeps float error in t from adding a frame:
    /// Pass(1) makes exactly 10.
    /// </summary>
    private static void Pass(float seconds)
    {
        for (float t = 0; t < seconds - 0.05f; t += 0.1f) World.Advance(0.1f);
    }

    /// <summary>
    /// Wishes outside 0 to 1 are clamped before they are stored. Half volume lies midway between
    /// -45 and the top of each channel: -22.5 below 0 for effects, -27.5 below -10 for music. Zero
    /// drops to -80.
    /// </summary>
    [Theory]
    [InlineData(1.7f, 1, 0, -10)]
    [InlineData(0.5f, 0.5f, -22.5f, -27.5f)]
    [InlineData(-0.2f, 0, -80, -80)]
    public void Volumes_are_clamped_stored_and_heard(float wanted, float stored, float sound, float music)
    {
        var settings = AudioSettings.Instance!;
        settings.SoundVolume01 = wanted;
        settings.MusicVolume01 = wanted;
        Assert.Equal(stored, PlayerPrefsExtend.GetFloat("VolumeSoundFloat"));
        Assert.Equal(stored, PlayerPrefsExtend.GetFloat("VolumeMusicFloat"));
        Assert.Equal(sound, mixer.Effects.Decibels);
        Assert.Equal(music, mixer.Music.Decibels);
    }

    [Fact]
    public void The_next_game_is_as_loud_as_the_player_left_it()
    {
        Assert.Equal(0, mixer.Effects.Decibels);
        Assert.Equal(-10, mixer.Music.Decibels);
        AudioSettings.Instance!.SoundVolume01 = 0.5f;
        AudioSettings.Instance.MusicVolume01 = 0;
        // The preferences stay open across the two worlds, so the new keepers find the stored
        // volumes and apply them to a new mixer.
        World.Begin(seed: 1);
        SoundKeepers.Place();
        var next = World.System<SoundSystem>().Mixer;
        Assert.Equal(-22.5f, next.Effects.Decibels);
        Assert.Equal(-80, next.Music.Decibels);
    }

    [Fact]
    public void A_slider_shows_what_is_stored_and_sets_what_it_shows()
    {
        AudioSettings.Instance!.MusicVolume01 = 0.4f;
        var slider = new SceneObject("slider").Add<Slider>(slider => slider.Max = 10);
        var handle = slider.Object.Add<Picture>();
        // The callback fills in the fields before the component starts, so that it can set the
        // slider from the stored volume: 0.4 of a maximum of 10 is 4.
        slider.Object.Add<MusicVolumeSettings>(volume =>
        {
            volume.musicSlider = slider;
            volume.myImageComponent = handle;
            volume.onImage = "on";
            volume.offImage = "off";
        });
        Assert.Equal(4, slider.Value);
        Assert.Equal("on", handle.Image);
        slider.Value = 0;
        Assert.Equal(0, AudioSettings.Instance.MusicVolume01);
        Assert.Equal("off", handle.Image);
        Assert.Equal(-80, mixer.Music.Decibels);
    }

    [Fact]
    public void Each_scene_has_its_music_and_the_old_one_goes_while_the_new_one_comes()
    {
        Music.ApplyNewBackgroundMusic(SceneName.Home);
        // Kept in a variable because currentMusic moves on to the next piece while this one is
        // still fading.
        var home = Music.currentMusic!;
        var source = home.Object.Get<SoundSource>()!;
        Pass(3.5f);
        Assert.Equal("Audio/Background/bg_home", source.Clip!.Name);
        Assert.InRange(home.CurrentVolume, 0.45f, 0.55f);

        Music.ApplyNewBackgroundMusic(SceneName.LevelJungleEasy);
        Pass(2.5f);
        // The fade starts from the volume reached so far, about 0.5, and not from full: 2.5
        // seconds later about 0.25 is left, and after 3 more the piece is destroyed.
        Assert.InRange(home.CurrentVolume, 0.2f, 0.3f); // it never reached more than half
        Pass(3);
        Assert.True(home == null);
        Assert.Equal("Audio/Background/bg_nature", Music.currentMusic!.Object.Get<SoundSource>()!.Clip!.Name);

        Music.ApplyNewBackgroundMusic(SceneName.IntermediateScene);
        // This scene is silent: no piece is current from now on, but the old one still fades and
        // needs the seconds below before its object is gone.
        Assert.Null(Music.currentMusic);
        Pass(6);
        Assert.Empty(Music.Object.Children);
    }

    [Fact]
    public void The_last_line_that_names_a_scene_wins_and_every_clip_of_the_table_is_there()
    {
        foreach (var scene in Enum.GetValues<SceneName>())
        {
            float volume = 1;
            Assert.NotNull(Music.GetClipBackground(scene, ref volume));
        }
        // The added line comes last and so overrides the earlier one for Home. The spaces around
        // the clip's name are trimmed, and the line's volume is returned through the ref argument.
        Music.soundOnLocations = [.. Music.soundOnLocations, new() { clipName = " bg_fight ", volume = 0.3f, scenes = [SceneName.Home] }];
        float own = 1;
        Assert.Equal("Audio/Background/bg_fight", Music.GetClipBackground(SceneName.Home, ref own)!.Name);
        Assert.Equal(0.3f, own);
    }

    [Fact]
    public void Shared_sources_play_one_sound_a_frame_and_none_twice()
    {
        Pass(1);
        var coins = Catalogue.Find<SoundClip>("Audio/coins");
        var paper = Catalogue.Find<SoundClip>("Audio/paper");
        var sources = AudioManager.instance!.Object.GetAllInChildren<SoundSource>();
        // Four requests fall into one frame. The first frame starts coins, a later one starts
        // paper, and the repeated coins are dropped instead of sounding on top of each other.
        foreach (var clip in new[] { coins, coins, paper, coins }) AudioManager.AudioPlayOneShot(new() { audioClip = clip });
        World.Advance(0.01f);
        Assert.Equal([coins], sources.Where(source => source.IsPlaying).Select(source => source.Clip));
        for (int i = 0; i < 5; i++) World.Advance(0.01f);
        Assert.Equal([coins, paper], sources.Where(source => source.IsPlaying).Select(source => source.Clip));

        Assert.True(AudioManager.PlayEatingFood(Catalogue.Find<SoundClip>("Audio/eat"), 3));
        // Refused because the bite before has only just been heard; a second later the same call
        // is accepted.
        Assert.False(AudioManager.PlayEatingFood(coins, 1));
        Pass(1);
        Assert.True(AudioManager.PlayEatingFood(coins, 1));
    }

    [Fact]
    public void What_the_player_presses_is_heard_once()
    {
        Pass(1);
        var button = new SceneObject("button").Add<Button>();
        var sources = AudioManager.instance!.Object.GetAllInChildren<SoundSource>();
        button.Press();
        World.Advance(0.01f);
        // Single throws if two sources are playing, so this also proves that one press makes one
        // sound.
        Assert.Equal("button", sources.Single(source => source.IsPlaying).Clip!.Name);
        // Lets the first click end, or Single would find two sources below. The component added
        // next replaces the usual click and does not sound beside it.
        Pass(1);
        button.Object.Add<SoundOnClick>(sound => sound.pathClip = "Audio/doorbell");
        button.Press();
        World.Advance(0.01f);
        Assert.Equal("doorbell", sources.Single(source => source.IsPlaying).Clip!.Name);
    }

    [Fact]
    public void The_ears_are_where_the_hero_is()
    {
        new SceneObject("hero") { Tag = "Player" }.Position = new(3, 0, 4);
        // The listener takes the place of the object tagged "Player" when a frame runs, not at the
        // moment the object moves.
        World.Advance(0.1f);
        Assert.Equal(new(3, 0, 4), AudioListenerController.listener!.Position);
    }
}
