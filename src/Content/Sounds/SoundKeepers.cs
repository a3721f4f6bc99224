namespace Tavrel.Content.Sounds;

/// <summary>What the first scene has to hold so that the game is heard; it outlives all scenes.</summary>
public static class SoundKeepers
{
    public static void Place()
    {
        var audio = new SceneObject("AudioSettings");
        audio.Add<AudioSettings>();
        audio.Add<AudioManager>();
        audio.Add<InterfaceSounds>(sounds => (sounds.button, sounds.tab, sounds.slot, sounds.refusal) =
            (Audio.Clip("button"), Audio.Clip("tab"), Audio.Clip("slot-lift"), Audio.Clip("refusal")));
        new SceneObject("BackgroundMusicManager").Add<BackgroundMusicManager>(music => music.soundOnLocations = [.. Background()]);

    }

    private static IEnumerable<SoundOnLocation> Background()
    {
        foreach (var row in Table.Read(Path.Combine(ContentFolder.Of("Sounds"), "background.tsv")))
            yield return new()
            {
                clipName = row["clip"],
                volume = row.Real("volume"),
                scenes = [.. row["scenes"].Split(' ').Select(name => Enum.TryParse(name, out SceneName scene) ? scene : throw row.Wrong($"there is no scene {name}"))],
            };
    }
}
