/*
 * Fills the catalogue with clips from two tables. The sounds come first, because each row of
 * keys.tsv is then resolved against them: a key leads to one sound, or to several layered in a new
 * clip.
 */
namespace Tavrel.Content.Sounds;

/// <summary>Which sounds there are, and the keys under which the game asks for them.</summary>
public static class SoundTables
{
    public static void Register()
    {
        string? files = SoundFolder.Find();
        if (files is null) Log.Info("There is no folder of sounds: the game is silent. Building src/Desktop makes it.");

        // A name that occurs twice throws here. Without a folder the clips are still made, only
        // with no samples, so every key goes on working.
        var sounds = Table.ReadAll("sounds.tsv").ToDictionary(row => row["name"], row => Clip(row, files));
        foreach (var (name, clip) in sounds) Catalogue.Add(Audio.Key(name), () => clip);
        foreach (var row in Table.ReadAll("keys.tsv"))
        {
            SoundClip[] layers = [.. row["sounds"].Split(' ')
                .Select(name => sounds.GetValueOrDefault(name) ?? throw row.Wrong($"there is no sound {name}"))];
            Catalogue.Add(row["key"], () => layers is [var single] ? single : new SoundClip(row["key"], layers));
        }
    }

    private static SoundClip Clip(TableRow row, string? folder)
    {
        string name = row["name"];
        int takes = folder is null ? 0 : row.Whole("takes");
        // One take is read from name.qoa; three are read from name-1.qoa to name-3.qoa.
        var files = Enumerable.Range(1, takes)
            .Select(take => new SoundSamples(Path.Combine(folder!, takes == 1 ? $"{name}.qoa" : $"{name}-{take}.qoa")));
        return new(name, row.Real("seconds"), row.Real("loudness"), [.. files]);
    }
}
