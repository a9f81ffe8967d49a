using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Microsoft.Data.Sqlite;

namespace Backend;

/// <summary>Guards the store's file: checks it, keeps its last good copy, and falls back on that.</summary>
public sealed class StoreFile(string path, ILogger log)
{
    public const int Full = 13;
    private const int BadSchema = 1;
    private const int Corrupt = 11;
    private const int NotADatabase = 26;

    /// <summary>Every table, with the columns that its records' checksums cover. The first one finds the record.</summary>
    private static readonly (string Name, string[] Columns)[] _tables =
    [
        ("players", ["id", "state"]),
        ("former_players", ["player", "state", "time"]),
        ("credentials", ["hash", "kind", "player"]),
        ("tokens", ["number", "hash", "player"]),
        ("replies", ["player", "request", "reply", "time"]),
        ("battles", ["id", "info", "time"]),
        ("versions", ["id", "name"]),
        ("store", ["id"]),
        ("changes", ["id", "count"]),
    ];

    /// <summary>Which store a sound file holds, and how many changes to it.</summary>
    private sealed record Contents(string? Store, long Changes);

    private string Copy => path + ".copy";
    public bool HasCopy => File.Exists(Copy);

    /// <summary>Its queries can call <c>checksum_of</c> with the values of a record.</summary>
    public static SqliteConnection Connection(string file, SqliteOpenMode mode = SqliteOpenMode.ReadWriteCreate)
    {
        var connection = new SqliteConnection(
            new SqliteConnectionStringBuilder
            {
                DataSource = file,
                Mode = mode,
                Pooling = false,
            }.ToString()
        );
        connection.CreateFunction("checksum_of", (object?[] values) => Checksum(values), isDeterministic: true);
        return connection;
    }

    private static byte[] Checksum(object?[] values)
    {
        IEnumerable<string?> texts = values.Select(value =>
            value is byte[] bytes ? Convert.ToHexString(bytes) : Convert.ToString(value, CultureInfo.InvariantCulture)
        );
        return SHA256.HashData(Encoding.UTF8.GetBytes(string.Join('\n', texts)));
    }

    /// <summary>
    /// Leaves the newest sound store at the path, or none. What is damaged or has lost changes is set aside, never
    /// written over.
    /// </summary>
    public void Recover()
    {
        Contents? store = Sound(path);
        Contents? copy = Sound(Copy);
        if (copy == null)
            return;
        bool isAnother = store?.Store != null && copy.Store != null && store.Store != copy.Store;
        if (isAnother)
        {
            SetAside(Copy); // the host has put this store in place
            return;
        }
        if (store?.Changes >= copy.Changes)
            return;
        if (store != null)
            log.LogError("{File} has lost {Count} changes.", path, copy.Changes - store.Changes);
        SetAside(path);
        File.Copy(Copy, path + ".new", overwrite: true);
        File.Move(path + ".new", path);
        log.LogWarning("The store goes on from its copy of {Time}.", File.GetLastWriteTime(Copy));
    }

    /// <summary>Replaces the copy with what <c>writeTo</c> writes, if that is sound.</summary>
    public void KeepCopy(Action<string> writeTo)
    {
        string fresh = $"{Copy}.new";
        try
        {
            File.Delete(fresh);
            writeTo(fresh);
            Check(fresh);
            File.Move(fresh, Copy, overwrite: true);
        }
        catch (Exception e) when (IsDamage(e) || e is SqliteException or IOException or UnauthorizedAccessException)
        {
            log.LogWarning("No new copy of the store can be made: {Reason}", e.Message);
        }
    }

    /// <summary>Null for a file that is missing, or damaged and now set aside.</summary>
    private Contents? Sound(string file)
    {
        if (File.Exists(file))
            try
            {
                return Check(file);
            }
            catch (Exception e) when (IsDamage(e))
            {
                log.LogError("{File} is damaged: {Reason}", file, e.Message);
            }
        SetAside(file);
        return null;
    }

    /// <summary>A full disk or a missing right is no damage: that file must stay where it is.</summary>
    private static bool IsDamage(Exception failure) =>
        failure
            is SqliteException { SqliteErrorCode: BadSchema or Corrupt or NotADatabase }
                or InvalidDataException
                or JsonException;

    private static Contents Check(string file)
    {
        using SqliteConnection store = Connection(file, SqliteOpenMode.ReadOnly);
        store.Open();
        if (Value(store, "PRAGMA integrity_check") is not "ok")
            throw new InvalidDataException("Its pages don't fit together.");
        const string misnamed = """
            SELECT 1 FROM sqlite_schema WHERE instr(sql, name) = 0 OR type NOT IN ('table', 'index', 'trigger', 'view')
            """;
        if (Value(store, misnamed) != null)
            throw new InvalidDataException("The names of its tables don't match.");
        const string strays = """
            SELECT (SELECT count(*) FROM credentials WHERE player NOT IN (SELECT id FROM players))
                 + (SELECT count(*) FROM players WHERE id NOT IN (SELECT player FROM credentials))
            """;
        if (Value(store, strays) is not 0L)
            throw new InvalidDataException("Players and their devices don't match.");
        return Has(store, "changes") ? CheckRecords(store) : CheckOlder(store);
    }

    private static Contents CheckRecords(SqliteConnection store)
    {
        foreach (var (table, columns) in _tables)
            if (Value(store, $"SELECT 1 FROM {table} WHERE checksum <> {ChecksumOf(columns)}") != null)
                throw new InvalidDataException($"A record of {table} has changed by itself.");
        CheckStates(store, "SELECT state FROM players WHERE checksum IS NULL");
        return new(
            Value(store, "SELECT id FROM store") as string,
            Value(store, "SELECT count FROM changes") as long? ?? 0
        );
    }

    /// <summary>Older stores count no changes, and have checksums of their players at most.</summary>
    private static Contents CheckOlder(SqliteConnection store)
    {
        const string changed = "SELECT 1 FROM players JOIN checksums ON player = id WHERE sum <> checksum_of(state)";
        if (Has(store, "checksums") && Value(store, changed) != null)
            throw new InvalidDataException("A player's record has changed by itself.");
        CheckStates(store, "SELECT state FROM players");
        return new(Has(store, "store") ? Value(store, "SELECT id FROM store") as string : null, 0);
    }

    private static void CheckStates(SqliteConnection store, string sql)
    {
        using var states = new SqliteCommand(sql, store);
        using SqliteDataReader row = states.ExecuteReader();
        while (row.Read())
            if (Json.Read<Player>(row.GetString(0)) == null)
                throw new InvalidDataException("A player's record is empty.");
    }

    /// <summary>
    /// Gives a checksum to every record that has none: those of an older store, and those that the host has edited.
    /// </summary>
    public static void Seal(SqliteConnection store)
    {
        Value(store, "DROP TRIGGER IF EXISTS edited");
        Value(store, "DROP TABLE IF EXISTS checksums");
        foreach (var (table, columns) in _tables)
        {
            if (Value(store, $"SELECT 1 FROM pragma_table_info('{table}') WHERE name LIKE 'checksum'") == null)
                Value(store, $"ALTER TABLE {table} ADD COLUMN checksum BLOB");
            // a record that the host edits by hand is not damaged
            string key = columns[0];
            string trigger = $"""
                CREATE TRIGGER edited_{table} AFTER UPDATE ON {table} WHEN new.checksum IS old.checksum
                BEGIN UPDATE {table} SET checksum = NULL WHERE {key} = new.{key}; END
                """;
            if (Value(store, $"SELECT sql FROM sqlite_schema WHERE name = 'edited_{table}'") as string != trigger)
            {
                Value(store, $"DROP TRIGGER IF EXISTS edited_{table}");
                Value(store, trigger);
            }
            Value(store, $"UPDATE {table} SET checksum = {ChecksumOf(columns)} WHERE checksum IS NULL");
        }
    }

    private static string ChecksumOf(string[] columns) => $"checksum_of({string.Join(", ", columns)})";

    private static bool Has(SqliteConnection store, string table) =>
        Value(store, $"SELECT 1 FROM sqlite_schema WHERE name = '{table}'") != null;

    private static object? Value(SqliteConnection store, string sql)
    {
        using var command = new SqliteCommand(sql, store);
        return command.ExecuteScalar();
    }

    private void SetAside(string file)
    {
        string aside = $"{file}.unreadable-{DateTime.UtcNow:yyyyMMdd-HHmmss-fff}";
        if (File.Exists(file))
            log.LogWarning("{File} is kept as {Aside}.", file, aside);
        foreach (string part in (string[])["-wal", "-shm", ""])
            if (File.Exists(file + part))
                File.Move(file + part, aside + part);
    }
}
