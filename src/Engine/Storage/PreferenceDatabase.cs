using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Tavrel.Engine.Storage;

/// <summary>One table, "preferences", with a key and a value in each row. Any SQLite tool can read it, also during play.</summary>
sealed class PreferenceDatabase : IDisposable
{
    private readonly SqliteConnection connection;

    private PreferenceDatabase(string path, SqliteOpenMode mode)
    {
        var settings = new SqliteConnectionStringBuilder { DataSource = path, Mode = mode, Pooling = false, DefaultTimeout = 1 };
        connection = new(settings.ToString());
        connection.Open();
    }

    public static PreferenceDatabase Open(string path) => new(path, SqliteOpenMode.ReadWrite);

    public static PreferenceDatabase Create(string path)
    {
        var database = new PreferenceDatabase(path, SqliteOpenMode.ReadWriteCreate);
        using var table = database.Command("CREATE TABLE preferences (key TEXT PRIMARY KEY, value) WITHOUT ROWID");
        table.ExecuteNonQuery();
        return database;
    }

    /// <summary>Whether the file itself is at fault, and not a full disk or somebody who holds it. An emptied file lacks the table.</summary>
    /// <summary>A file that ends too early is damaged too, and not a disk that can't be read just now.</summary>
    public static bool IsDamage(SqliteException error) => error.SqliteErrorCode is raw.SQLITE_CORRUPT or raw.SQLITE_NOTADB or raw.SQLITE_ERROR
        || error.SqliteExtendedErrorCode == raw.SQLITE_IOERR_SHORT_READ;

    public Dictionary<string, Preference> Read()
    {
        using var check = Command("PRAGMA quick_check(1)");
        if (check.ExecuteScalar() is not "ok") throw new SqliteException("The database is damaged.", raw.SQLITE_CORRUPT);

        var values = new Dictionary<string, Preference>();
        using var select = Command("SELECT key, value FROM preferences");
        using var row = select.ExecuteReader();
        while (row.Read()) values[row.GetString(0)] = Preference.FromColumn(row.GetValue(1));
        return values;
    }

    /// <summary>All of it in one transaction. A value of no kind deletes its key.</summary>
    public void Write(Dictionary<string, Preference> changes)
    {
        using var transaction = connection.BeginTransaction();
        using var set = Command("INSERT OR REPLACE INTO preferences VALUES ($key, $value)", "$key", "$value");
        using var delete = Command("DELETE FROM preferences WHERE key = $key", "$key");
        foreach (var (key, value) in changes)
        {
            var command = value.Kind == PreferenceKind.None ? delete : set;
            command.Parameters[0].Value = key;
            if (command == set) set.Parameters[1].Value = value.ToColumn();
            command.ExecuteNonQuery();
        }

        transaction.Commit();
    }

    public void Dispose() => connection.Dispose();

    private SqliteCommand Command(string text, params ReadOnlySpan<string> parameters)
    {
        var command = connection.CreateCommand();
        command.CommandText = text;
        foreach (string name in parameters) command.Parameters.Add(new SqliteParameter { ParameterName = name });
        return command;
    }
}
