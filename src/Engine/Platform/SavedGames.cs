namespace Tavrel.Engine.Platform;

/// <summary>Copies of the progress that outlive the device, each in a slot of its own.</summary>
public interface ISavedGames
{
    bool IsSignedIn { get; }
    Task<bool> SignIn();
    Task<IReadOnlyList<string>> List();

    /// <returns>None when there is no such slot.</returns>
    /// <exception cref="IOException">The slot can't be read.</exception>
    Task<byte[]?> Read(string slot);

    /// <summary>The old content stays until the new one is whole.</summary>
    /// <exception cref="IOException">The slot can't be written.</exception>
    Task Write(string slot, byte[] content);
}

/// <summary>A folder, which the player may keep wherever they like.</summary>
public sealed class FolderOfSavedGames(string folder) : ISavedGames
{
    private const string Ending = ".slot";

    public bool IsSignedIn { get; private set; }

    public Task<bool> SignIn() => Task.FromResult(IsSignedIn = true);

    public Task<IReadOnlyList<string>> List() => Task.FromResult<IReadOnlyList<string>>(
        Directory.Exists(folder) ? [.. Directory.GetFiles(folder, "*" + Ending).Select(Path.GetFileNameWithoutExtension).OfType<string>()] : []);

    public async Task<byte[]?> Read(string slot) => File.Exists(PathOf(slot)) ? await File.ReadAllBytesAsync(PathOf(slot)) : null;

    public async Task Write(string slot, byte[] content)
    {
        string path = PathOf(slot), draft = path + ".new";
        Directory.CreateDirectory(folder);
        await File.WriteAllBytesAsync(draft, content);
        File.Move(draft, path, overwrite: true);
    }

    /// <summary>A slot is a plain name and reaches nothing outside the folder.</summary>
    private string PathOf(string slot) => slot.Length > 0 && slot.All(char.IsAsciiLetterOrDigit)
        ? Path.Combine(folder, slot + Ending)
        : throw new ArgumentException($"Not a name for a slot: {slot}", nameof(slot));
}
