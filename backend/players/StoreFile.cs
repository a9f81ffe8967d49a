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

    private string Copy => path + ".copy";
    public bool HasCopy => File.Exists(Copy);

    public static SqliteConnection Connection(string file) =>
        new(new SqliteConnectionStringBuilder { DataSource = file, Pooling = false }.ToString());

    public static byte[] Checksum(string state) => SHA256.HashData(Encoding.UTF8.GetBytes(state));

    /// <summary>Leaves a sound store at the path, or none. What is damaged is set aside, never written over.</summary>
    public void Recover()
    {
        if (IsSound(path))
            return;
        SetAside(path);
        if (!IsSound(Copy))
        {
            SetAside(Copy);
            return;
        }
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
            if (IsSound(fresh))
                File.Move(fresh, Copy, overwrite: true);
        }
        catch (Exception e) when (e is SqliteException or IOException or UnauthorizedAccessException)
        {
            log.LogWarning("No new copy of the store can be made: {Reason}", e.Message);
        }
    }

    private bool IsSound(string file)
    {
        if (!File.Exists(file))
            return false;
        try
        {
            Check(file);
            return true;
        }
        catch (Exception e) when (IsDamage(e))
        {
            log.LogError("{File} is damaged: {Reason}", file, e.Message);
            return false;
        }
    }

    /// <summary>A full disk or a missing right is no damage: that file must stay where it is.</summary>
    private static bool IsDamage(Exception failure) =>
        failure
            is SqliteException { SqliteErrorCode: BadSchema or Corrupt or NotADatabase }
                or InvalidDataException
                or JsonException;

    private static void Check(string file)
    {
        using SqliteConnection store = Connection(file);
        store.Open();
        if (Value("PRAGMA integrity_check") is not "ok")
            throw new InvalidDataException("Its pages don't fit together.");
        const string strays = """
            SELECT (SELECT count(*) FROM credentials WHERE player NOT IN (SELECT id FROM players))
                 + (SELECT count(*) FROM players WHERE id NOT IN (SELECT player FROM credentials))
            """;
        if (Value(strays) is not 0L)
            throw new InvalidDataException("Players and their devices don't match.");

        // older stores have no checksums
        bool hasChecksums = Value("SELECT 1 FROM sqlite_schema WHERE name = 'checksums'") != null;
        using var players = new SqliteCommand(
            hasChecksums
                ? "SELECT id, state, sum FROM players LEFT JOIN checksums ON player = id"
                : "SELECT id, state, NULL FROM players",
            store
        );
        using SqliteDataReader row = players.ExecuteReader();
        while (row.Read())
        {
            bool isWhole =
                row[1] is string state
                && (row[2] is byte[] sum ? sum.SequenceEqual(Checksum(state)) : Json.Read<Player>(state) != null);
            if (!isWhole)
                throw new InvalidDataException($"The record of player {row[0]} has changed by itself.");
        }

        object? Value(string sql)
        {
            using var command = new SqliteCommand(sql, store);
            return command.ExecuteScalar();
        }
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
