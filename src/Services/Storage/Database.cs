/*
 * Owns the server's SQLite database and runs the SQL that the other classes hand it. The public
 * constructor claims the folder, connects, brings in the schema and checks the file before a
 * caller gets the object. Run, Value and Rows go through Prepare, which keeps one command for each
 * SQL text and binds fresh values to it. InTransaction wraps such calls on the same object.
 * OpenReading gives a separate object with its own connection and statements.
 */
using Microsoft.Data.Sqlite;

namespace Tavrel.Services;

/// <summary>One SQLite connection with its prepared statements. Values are passed as $1, $2 and so on. For one thread at a time.</summary>
internal sealed class Database : IDisposable
{
    /// <summary>
    /// Runs at each start, on a filled file too, so every statement must bear repeating. IF NOT
    /// EXISTS leaves an existing table as it is: a column added here doesn't reach older files.
    /// Null digests don't clash, since UNIQUE lets nulls repeat. The last INSERT gives an alias to
    /// players that have none.
    /// </summary>
    private const string Schema = """
        PRAGMA journal_mode = WAL;
        PRAGMA synchronous = NORMAL;
        CREATE TABLE IF NOT EXISTS players (
            id TEXT PRIMARY KEY, login_name TEXT NOT NULL DEFAULT '', nickname TEXT UNIQUE COLLATE NOCASE, level INTEGER NOT NULL DEFAULT 1,
            last_seen INTEGER NOT NULL DEFAULT 0, known_week TEXT) WITHOUT ROWID;
        CREATE TABLE IF NOT EXISTS saves (player TEXT PRIMARY KEY, snapshot TEXT NOT NULL, time INTEGER NOT NULL);
        CREATE TABLE IF NOT EXISTS records (
            number INTEGER NOT NULL, kind TEXT NOT NULL, digest BLOB UNIQUE, player TEXT NOT NULL, time INTEGER NOT NULL, text TEXT NOT NULL,
            UNIQUE (kind, number));
        CREATE TABLE IF NOT EXISTS friends (
            player TEXT, friend TEXT, is_accepted INTEGER NOT NULL, time INTEGER NOT NULL, PRIMARY KEY (player, friend)) WITHOUT ROWID;
        CREATE INDEX IF NOT EXISTS friends_by_friend ON friends (friend);
        CREATE TABLE IF NOT EXISTS scores (
            week TEXT, player TEXT, kills INTEGER NOT NULL, arrival INTEGER NOT NULL, PRIMARY KEY (week, player)) WITHOUT ROWID;
        CREATE TABLE IF NOT EXISTS prizes (
            id INTEGER PRIMARY KEY, player TEXT NOT NULL, week TEXT NOT NULL, rank INTEGER NOT NULL, kills INTEGER NOT NULL, items TEXT NOT NULL,
            UNIQUE (player, week));
        CREATE TABLE IF NOT EXISTS state (key TEXT PRIMARY KEY, value TEXT NOT NULL);
        CREATE TABLE IF NOT EXISTS payments (
            id TEXT PRIMARY KEY, player TEXT NOT NULL, product TEXT NOT NULL, name TEXT NOT NULL, amount TEXT NOT NULL, currency TEXT NOT NULL,
            status TEXT NOT NULL, time INTEGER NOT NULL);
        CREATE TABLE IF NOT EXISTS aliases (
            player TEXT PRIMARY KEY, alias TEXT NOT NULL UNIQUE DEFAULT (lower(hex(randomblob(12))))) WITHOUT ROWID;
        CREATE TRIGGER IF NOT EXISTS give_alias AFTER INSERT ON players BEGIN INSERT INTO aliases (player) VALUES (new.id); END;
        INSERT INTO aliases (player) SELECT id FROM players WHERE id NOT IN (SELECT player FROM aliases);
        """;

    /// <summary>Two servers on one folder would overwrite each other's scores.</summary>
    private readonly FileStream? claim;

    private readonly string? file;
    private readonly SqliteConnection connection;
    /// <summary>
    /// Keyed by the exact SQL text and kept until Dispose, so values belong in parameters, not in
    /// the text.
    /// </summary>
    private readonly Dictionary<string, SqliteCommand> statements = [];

    /// <param name="folder">None keeps everything in memory.</param>
    /// <exception cref="IOException">Another server uses the folder.</exception>
    public Database(string? folder)
    {
        if (folder != null)
        {
            file = Path.Combine(Directory.CreateDirectory(folder).FullName, "server.db");
            // Taken before the database is opened. The open handle is the claim: a file left
            // behind by a crash doesn't block the next start.
            claim = new(Path.Combine(folder, "in-use"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        connection = Connect(file ?? ":memory:", SqliteOpenMode.ReadWriteCreate);
        try
        {
            Open();
            using var schema = new SqliteCommand(Schema, connection);
            schema.ExecuteNonQuery();
            if (Value<string>("PRAGMA quick_check(1)") is not "ok" and var damage)
                throw new SqliteException($"The file is damaged: {damage}", SQLitePCL.raw.SQLITE_CORRUPT);
        }
        catch (SqliteException error)
        {
            Dispose();
            throw new SqliteException($"{file}: {error.Message}", error.SqliteErrorCode);
        }
    }

    private Database(SqliteConnection connection)
    {
        this.connection = connection;
        Open();
    }

    /// <summary>A second connection, for long searches. None where everything is in memory.</summary>
    public Database? OpenReading() => file == null ? null : new(Connect(file, SqliteOpenMode.ReadOnly));

    /// <returns>How many rows were changed.</returns>
    public int Run(string sql, params ReadOnlySpan<object?> values) => Prepare(sql, values).ExecuteNonQuery();

    /// <summary>The first column of the first row, if there is one.</summary>
    public T? Value<T>(string sql, params ReadOnlySpan<object?> values) => Prepare(sql, values).ExecuteScalar() is T value ? value : default;

    /// <summary>
    /// The list is complete and the reader closed on return. While rows are read, the callback must
    /// not run the same SQL text, because it would get the command that is still in use.
    /// </summary>
    public List<T> Rows<T>(string sql, Func<SqliteDataReader, T> read, params ReadOnlySpan<object?> values)
    {
        var rows = new List<T>();
        using var reader = Prepare(sql, values).ExecuteReader();
        while (reader.Read()) rows.Add(read(reader));
        return rows;
    }

    public T InTransaction<T>(Func<T> work)
    {
        // SQLite refuses a BEGIN inside a transaction, so the work must not call InTransaction on
        // this object again. A BEGIN that fails here has nothing to roll back, hence its place
        // before the try.
        Run("BEGIN");
        try
        {
            var result = work();
            Run("COMMIT");
            return result;
        }
        catch
        {
            // After some errors, a full disk among them, SQLite has rolled back already.
            if (SQLitePCL.raw.sqlite3_get_autocommit(connection.Handle) == 0) Run("ROLLBACK");
            throw;
        }
    }

    public void Dispose()
    {
        foreach (var statement in statements.Values) statement.Dispose();
        connection.Dispose();
        // Released last, so the folder stays claimed until the connection is closed.
        claim?.Dispose();
    }

    /// <summary>
    /// Without pooling, disposing of a connection closes the file instead of keeping it for reuse.
    /// A locked database is retried for about 5 seconds before a command fails.
    /// </summary>
    private static SqliteConnection Connect(string file, SqliteOpenMode mode) =>
        new(new SqliteConnectionStringBuilder { DataSource = file, Mode = mode, Pooling = false, DefaultTimeout = 5 }.ToString());

    private void Open()
    {
        connection.Open();
        // Functions belong to one connection, so both constructors register it through here. Null
        // stays null, and a missing nickname equals no other.
        connection.CreateFunction("fold", (string? text) => text?.ToLowerInvariant(), isDeterministic: true); // SQLite's own knows only ASCII
    }

    /// <summary>
    /// The first call for a text creates $1 to $n from the number of values. Later calls must pass
    /// as many: more would run past the list, and fewer would leave values of the previous call
    /// bound.
    /// </summary>
    private SqliteCommand Prepare(string sql, ReadOnlySpan<object?> values)
    {
        if (!statements.TryGetValue(sql, out var statement))
        {
            statements[sql] = statement = new(sql, connection);
            for (int i = 1; i <= values.Length; i++) statement.Parameters.Add(new($"${i}", null));
        }
        for (int i = 0; i < values.Length; i++) statement.Parameters[i].Value = values[i] ?? DBNull.Value;
        return statement;
    }
}
