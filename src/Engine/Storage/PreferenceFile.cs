using Microsoft.Data.Sqlite;

namespace Tavrel.Engine.Storage;

/// <summary>
/// Keeps preferences in "progress.db", with one earlier copy beside it. Writes in the background, in the order of the flushes.
/// It remembers all that it was given, so it can make a damaged or deleted file anew.
/// </summary>
sealed class PreferenceFile : IDisposable
{
    private static readonly TimeSpan CopyInterval = TimeSpan.FromMinutes(2);

    private readonly string path, copyPath;
    private readonly FileStream claim;
    private readonly Dictionary<string, Preference> all;
    private readonly Dictionary<string, Preference> unwritten = [];
    private readonly Lock order = new();
    private Task writing = Task.CompletedTask;
    private PreferenceDatabase? database;
    private DateTime copied;
    private volatile StorageTrouble trouble;

    public PreferenceFile(string folder, out Dictionary<string, Preference> values)
    {
        Directory.CreateDirectory(folder);
        path = Path.Combine(folder, "progress.db");
        copyPath = Path.Combine(folder, "progress.copy.db");
        claim = Claim(folder);
        all = Read(path) ?? ReadCopy() ?? [];
        values = new(all);
    }

    public StorageTrouble Trouble => trouble;

    public void Write(Dictionary<string, Preference> changes)
    {
        lock (order) writing = writing.ContinueWith(_ => WriteNow(changes), TaskScheduler.Default);
    }

    public void Finish()
    {
        lock (order) writing.Wait();
    }

    public void Dispose()
    {
        Finish();
        database?.Dispose();
        claim.Dispose();
    }

    /// <summary>Two games that write into one file would mix their progress.</summary>
    private static FileStream Claim(string folder)
    {
        try
        {
            return new FileStream(Path.Combine(folder, "in-use"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException error)
        {
            throw new IOException($"The progress in {folder} is in use. Is the game running already?", error);
        }
    }

    private Dictionary<string, Preference>? ReadCopy()
    {
        bool hadProgress = File.Exists(path), hadCopy = File.Exists(copyPath);
        if (!hadProgress && !hadCopy) return null;
        PutAside(path);
        var values = Read(copyPath);
        if (values == null) PutAside(copyPath);
        trouble = values == null ? StorageTrouble.ProgressUnreadable : StorageTrouble.EarlierCopyUsed;
        Log.Warn(values == null
            ? $"The progress in {path} can't be read, nor can its copy. The game begins anew."
            : $"The progress in {path} can't be read. The game goes on from the copy of {File.GetLastWriteTime(copyPath):HH:mm}.");
        return values;
    }

    private static Dictionary<string, Preference>? Read(string path)
    {
        if (!File.Exists(path)) return null;
        try
        {
            using var database = PreferenceDatabase.Open(path);
            return database.Read();
        }
        catch (SqliteException error) when (PreferenceDatabase.IsDamage(error))
        {
            Log.Error(error, $"Reading {path}");
            return null;
        }
        catch (SqliteException error)
        {
            throw new IOException($"{path} can't be read at the moment: {error.Message}", error);
        }
    }

    /// <summary>Damaged files are kept, in case somebody can rescue them. A journal must not outlive the file that it belongs to.</summary>
    private static void PutAside(string path)
    {
        File.Delete(path + "-journal");
        if (File.Exists(path)) File.Move(path, path + ".damaged", overwrite: true);
    }

    private void WriteNow(Dictionary<string, Preference> changes)
    {
        foreach (var (key, value) in changes)
        {
            unwritten[key] = value;
            if (value.Kind == PreferenceKind.None) all.Remove(key);
            else all[key] = value;
        }

        try
        {
            WriteChanges();
            unwritten.Clear();
            if (trouble == StorageTrouble.CannotWrite) trouble = StorageTrouble.None;
            if (DateTime.UtcNow - copied < CopyInterval) return;
            WriteWhole(copyPath);
            copied = DateTime.UtcNow;
        }
        catch (Exception error)
        {
            trouble = StorageTrouble.CannotWrite;
            Log.Error(error, $"The progress could not be written to {path}. The next save tries again");
        }
    }

    private void WriteChanges()
    {
        try
        {
            if (File.Exists(path))
            {
                database ??= PreferenceDatabase.Open(path);
                database.Write(unwritten);
                return;
            }
        }
        catch (SqliteException error) when (PreferenceDatabase.IsDamage(error))
        {
            Log.Error(error, $"{path} was damaged while playing and is made anew");
        }

        database?.Dispose();
        database = null;
        PutAside(path);
        WriteWhole(path);
    }

    private void WriteWhole(string target)
    {
        string draft = target + ".new";
        File.Delete(draft);
        File.Delete(draft + "-journal");
        using (var whole = PreferenceDatabase.Create(draft)) whole.Write(all);
        File.Move(draft, target, overwrite: true);
    }
}
