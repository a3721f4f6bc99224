/*
 * Sets up the sound settings, the interface's own sounds and the background music on two scene
 * objects. Place looks its clips up in the catalogue by key, and takes the music from a table that
 * Background turns into entries of clip, volume and scenes.
 */
namespace Tavrel.Content.Sounds;

/// <summary>What the first scene has to hold so that the game is heard; it outlives all scenes.</summary>
public static class SoundKeepers
{
    public static void Place()
    {
        var audio = new SceneObject("AudioSettings");
        audio.Add<AudioSettings>();
        audio.Add<AudioManager>();
        audio.Add<InterfaceSounds>(sounds =>
        {
            sounds.button = Audio.Clip("button");
            sounds.tab = Audio.Clip("tab");
            sounds.slot = Audio.Clip("slot-lift");
            sounds.refusal = Audio.Clip("refusal");
        });
        new SceneObject("BackgroundMusicManager").Add<BackgroundMusicManager>(music => music.soundOnLocations = [.. Background()]);
    }

    private static IEnumerable<SoundOnLocation> Background()
    {
        // Scene names are parted by single spaces and must match SceneName in upper and lower
        // case. An unknown name, or the empty one that a double space leaves, throws an error for
        // that row.
        foreach (var row in Table.Read(Path.Combine(ContentFolder.Of("Sounds"), "background.tsv")))
            yield return new()
            {
                clipName = row["clip"],
                volume = row.Real("volume"),
                scenes = [.. row["scenes"].Split(' ')
                    .Select(name => Enum.TryParse(name, out SceneName scene) ? scene : throw row.Wrong($"there is no scene {name}"))],
            };
    }
}
