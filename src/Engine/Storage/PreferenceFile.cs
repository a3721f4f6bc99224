using Microsoft.Data.Sqlite;

namespace Tavrel.Engine.Storage;

/// <summary>
/// Keeps preferences in "progress.db", with the last copy and one of another day beside it. Writes in the background, in the order of the flushes.
/// It remembers all that it was given, so it can make a damaged or deleted file anew.
/// </summary>
sealed class PreferenceFile : IDisposable
{
    private static readonly TimeSpan CopyInterval = TimeSpan.FromMinutes(2), OlderCopyInterval = TimeSpan.FromHours(20);

    private readonly string folder, path, copyPath, olderCopyPath;
    private readonly Dictionary<string, Preference> all;

    /// <summary>What the copy held when this run began.</summary>
    private readonly Dictionary<string, Preference> earlier;
    private readonly Dictionary<string, Preference> unwritten = [];
    private readonly Lock order = new();
    private Task writing = Task.CompletedTask;
    private FileStream? claim;
    private PreferenceDatabase? database;
    private DateTime copied;
    private volatile bool holdsDamage;
    private volatile StorageTrouble trouble;

    public PreferenceFile(string folder, out Dictionary<string, Preference> values)
    {
        this.folder = folder;
        path = Path.Combine(folder, "progress.db");
        copyPath = Path.Combine(folder, "progress.copy.db");
        olderCopyPath = Path.Combine(folder, "progress.older.db");
        claim = Claim();
        var progress = Read(path);
        earlier = progress == null ? ReadCopy() ?? [] : ReadSpareCopy(copyPath);
        all = progress ?? new(earlier);
        values = new(all);
        if (claim == null) trouble = StorageTrouble.CannotWrite;
    }

    public StorageTrouble Trouble => trouble == StorageTrouble.None && holdsDamage ? StorageTrouble.ValueDamaged : trouble;

    /// <summary>A value can be damaged for runs before anybody reads it. Where the copy has it just so, the one of another day is asked.</summary>
    public Preference Earlier(string key, Preference damaged)
    {
        var value = earlier.GetValueOrDefault(key);
        return value.Equals(damaged) ? ReadSpareCopy(olderCopyPath).GetValueOrDefault(key) : value;
    }

    /// <summary>The copy goes back to what it was before this run and stays so. Later runs renew it, but leave "progress.rescue.db" alone.</summary>
    public void KeepEarlierCopy()
    {
        if (holdsDamage) return;
        holdsDamage = true;
        if (earlier.Count == 0) return;
        lock (order) writing = writing.ContinueWith(_ => WriteEarlier(), TaskScheduler.Default);
    }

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
        claim?.Dispose();
    }

    /// <summary>Two games that write into one file would mix their progress.</summary>
    /// <returns>None when the folder can't be written: it is read-only, or the disk is full.</returns>
    private FileStream? Claim()
    {
        string mark = Path.Combine(folder, "in-use");
        try
        {
            Directory.CreateDirectory(folder);
            return new FileStream(mark, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException error) when (File.Exists(mark) && IsLocked(mark))
        {
            throw new IOException($"The progress in {folder} is in use. Is the game running already?", error);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warn($"Nothing can be written to {folder}: {error.Message}");
            return null;
        }
    }

    private static bool IsLocked(string file)
    {
        try
        {
            new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.None).Dispose();
            return false;
        }
        catch (IOException)
        {
            return true;
        }
    }

    /// <summary>The progress itself is sound, so trouble with its copy is none.</summary>
    private static Dictionary<string, Preference> ReadSpareCopy(string path)
    {
        try
        {
            using var copy = PreferenceDatabase.Open(path);
            return copy.Read();
        }
        catch (SqliteException)
        {
            return [];
        }
    }

    private Dictionary<string, Preference>? ReadCopy()
    {
        bool hadProgress = File.Exists(path), hadCopy = File.Exists(copyPath);
        if (!hadProgress && !hadCopy) return null;
        if (claim != null) PutAside(path);
        var values = Read(copyPath);
        if (values == null && claim != null) PutAside(copyPath);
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
            claim ??= Claim() ?? throw new IOException($"{folder} can't be written.");
            WriteChanges();
            unwritten.Clear();
            if (trouble == StorageTrouble.CannotWrite) trouble = StorageTrouble.None;
            if (holdsDamage || DateTime.UtcNow - copied < CopyInterval) return;
            bool isDue = !File.Exists(olderCopyPath) || DateTime.UtcNow - File.GetLastWriteTimeUtc(olderCopyPath) > OlderCopyInterval;
            if (isDue && File.Exists(copyPath)) File.Move(copyPath, olderCopyPath, overwrite: true);
            WriteWhole(copyPath, all);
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
        WriteWhole(path, all);
    }

    private void WriteEarlier()
    {
        if (claim == null) return;
        try
        {
            WriteWhole(Path.Combine(folder, "progress.rescue.db"), earlier);
            WriteWhole(copyPath, earlier);
        }
        catch (Exception error)
        {
            Log.Error(error, $"The earlier copy of {path} could not be kept");
        }
    }

    private static void WriteWhole(string target, Dictionary<string, Preference> values)
    {
        string draft = target + ".new";
        File.Delete(draft);
        File.Delete(draft + "-journal");
        using (var whole = PreferenceDatabase.Create(draft)) whole.Write(values);
        File.Move(draft, target, overwrite: true);
    }
}
