using System.Security.Cryptography;
using System.Text;
using Microsoft.Data.Sqlite;

namespace Backend;

/// <summary>The services' storage, one SQLite file. A change is committed before its request is answered.</summary>
public sealed class Database : IDisposable
{
    private const int TokensKept = 8;
    private const int MostVersions = 1000;
    private static readonly TimeSpan _repliesKept = TimeSpan.FromHours(1);
    private static readonly TimeSpan _battlesKept = TimeSpan.FromDays(2);
    private static readonly TimeSpan _timeBetweenCopies = TimeSpan.FromSeconds(30);
    private static readonly TimeSpan _timeToEnd = TimeSpan.FromSeconds(3);

    private readonly SqliteConnection _file;
    private readonly Lock _lock = new();
    private readonly Lock[] _players = [.. Enumerable.Range(0, 64).Select(_ => new Lock())];
    private readonly Dictionary<string, SqliteCommand> _commands = [];
    private readonly StoreFile _guard;
    private readonly Timer? _copying;
    private readonly FolderLock _inUse;
    private long _lastBattle;
    private long _changes;
    private bool _isCopyStale;
    private bool _hasWriteFailed;

    /// <summary>A random name by which a game recognises the store that holds its profile.</summary>
    public string Id { get; }

    public Database(string path, ILogger log)
    {
        _inUse = Lock(Path.GetDirectoryName(path)!);
        _guard = new(path, log);
        _guard.Recover();
        _file = StoreFile.Connection(path);
        try
        {
            _file.Open();
            Prepare();
        }
        catch
        {
            Dispose();
            throw;
        }
        // the game takes small numbers for error codes
        _lastBattle = Math.Max(1_000_000, (long?)Value("SELECT max(id) FROM battles") ?? 0);
        Id = (string)Value("SELECT id FROM store")!;
        _changes = (long?)Value("SELECT count FROM changes") ?? 0;
        _isCopyStale = true;
        if (!_guard.HasCopy)
            KeepCopy();
        _copying = new Timer(_ => KeepCopy(), null, _timeBetweenCopies, _timeBetweenCopies);
    }

    /// <summary>Waits a moment for services that are just ending.</summary>
    private static FolderLock Lock(string folder)
    {
        FolderLock? free = null;
        return SpinWait.SpinUntil(() => (free = FolderLock.Take(folder, "services.lock")) != null, _timeToEnd)
            ? free!
            : throw new StoreInUseException(folder);
    }

    private void KeepCopy()
    {
        lock (_lock)
        {
            if (_isCopyStale)
                _guard.KeepCopy(file => Run("VACUUM INTO $1", file));
            _isCopyStale = false;
        }
    }

    private void Prepare()
    {
        Run("PRAGMA journal_mode = WAL");
        Run("PRAGMA synchronous = FULL");
        Run(
            """
            BEGIN;
            CREATE TABLE IF NOT EXISTS players (id INTEGER PRIMARY KEY, state TEXT NOT NULL);
            CREATE TABLE IF NOT EXISTS former_players (player INTEGER NOT NULL, state TEXT NOT NULL, time INTEGER NOT NULL);
            CREATE TABLE IF NOT EXISTS credentials (hash BLOB PRIMARY KEY, kind INTEGER NOT NULL, player INTEGER NOT NULL) WITHOUT ROWID;
            CREATE TABLE IF NOT EXISTS tokens (number INTEGER PRIMARY KEY, hash BLOB NOT NULL, player INTEGER NOT NULL);
            CREATE TABLE IF NOT EXISTS replies (player INTEGER, request TEXT, reply TEXT NOT NULL, time INTEGER NOT NULL, PRIMARY KEY (player, request)) WITHOUT ROWID;
            CREATE TABLE IF NOT EXISTS battles (id INTEGER PRIMARY KEY, info TEXT NOT NULL, time INTEGER NOT NULL);
            CREATE TABLE IF NOT EXISTS versions (id INTEGER PRIMARY KEY, name TEXT NOT NULL UNIQUE);
            CREATE INDEX IF NOT EXISTS tokens_of_player ON tokens (player);
            CREATE TABLE IF NOT EXISTS store (id TEXT NOT NULL);
            INSERT INTO store (id) SELECT hex(randomblob(16)) WHERE NOT EXISTS (SELECT * FROM store);
            CREATE TABLE IF NOT EXISTS changes (id INTEGER PRIMARY KEY, count INTEGER NOT NULL);
            """
        );
        StoreFile.Seal(_file);
        Run("COMMIT");
        Tidy();
    }

    /// <summary>
    /// Drops what nobody asks for any more. The last battle stays: the next one counts on from it, and players remember
    /// theirs by number.
    /// </summary>
    public void Tidy()
    {
        Run("DELETE FROM replies WHERE time < $1", Now - (long)_repliesKept.TotalSeconds);
        Run(
            "DELETE FROM battles WHERE time < $1 AND id < (SELECT max(id) FROM battles)",
            Now - (long)_battlesKept.TotalSeconds
        );
    }

    private static long Now => DateTimeOffset.UtcNow.ToUnixTimeSeconds();

    /// <summary>One player at a time: thirteen loads and a purchase may arrive together.</summary>
    public Lock PlayerLock(long player) => _players[player % _players.Length];

    public Player? Player(long id) =>
        Value("SELECT state FROM players WHERE id = $1", id) is string state ? Json.Read<Player>(state) : null;

    /// <summary>Whom a device or a token belongs to. Only their hashes are kept.</summary>
    public long? Owner(Credential kind, string secret) =>
        (long?)Value("SELECT player FROM credentials WHERE hash = $1", Hash(kind, secret));

    public string? Reply(long player, string request) =>
        (string?)Value("SELECT reply FROM replies WHERE player = $1 AND request = $2", player, request);

    public BattleInfo? Battle(long id) =>
        Value("SELECT info FROM battles WHERE id = $1", id) is string info ? Json.Read<BattleInfo>(info) : null;

    public long NextBattle() => Interlocked.Increment(ref _lastBattle);

    /// <summary>Several changes as one: all of them are written, or none.</summary>
    public void Write(Action changes)
    {
        lock (_lock)
        {
            try
            {
                Run("BEGIN IMMEDIATE");
                changes();
                Put("changes", 0, ++_changes);
                Run("COMMIT");
                _isCopyStale = true;
                _hasWriteFailed = false;
            }
            catch (Exception failure)
            {
                _hasWriteFailed |= failure is SqliteException;
                // a full disk has ended the transaction already
                if (SQLitePCL.raw.sqlite3_get_autocommit(_file.Handle) == 0)
                    Run("ROLLBACK");
                throw;
            }
        }
    }

    /// <summary>False from a failed write until one succeeds again. Asking tries one.</summary>
    public bool CanWrite()
    {
        try
        {
            if (_hasWriteFailed)
                Write(() => SaveReply(0, "", RandomNumberGenerator.GetHexString(65536)));
            return true;
        }
        catch (SqliteException)
        {
            return false;
        }
    }

    public void Add(Player player)
    {
        player.Id = Next("players", "id");
        Save(player);
    }

    public void Save(Player player) => Put("players", player.Id, Json.Write(player));

    /// <summary>Keeps a state that is about to be replaced, for the host to put back by hand.</summary>
    public void SetAside(Player player) => Put("former_players", player.Id, Json.Write(player), Now);

    public void Save(BattleInfo battle) => Put("battles", battle.Id, Json.Write(battle), Now);

    public void SaveReply(long player, string request, string reply) => Put("replies", player, request, reply, Now);

    public void Bind(Credential kind, string secret, long player) =>
        Put("credentials", Hash(kind, secret), (long)kind, player);

    /// <summary>A new token. The ones before it stay valid for a while: requests may be under way.</summary>
    public string NewToken(long player)
    {
        string token = Convert.ToBase64String(RandomNumberGenerator.GetBytes(32)).TrimEnd('=');
        Bind(Credential.Token, token, player);
        Put("tokens", Next("tokens", "number"), Hash(Credential.Token, token), player);
        const string old = "SELECT number FROM tokens WHERE player = $1 ORDER BY number DESC LIMIT -1 OFFSET $2";
        Run(
            $"DELETE FROM credentials WHERE hash IN (SELECT hash FROM tokens WHERE number IN ({old}))",
            player,
            (long)TokensKept
        );
        Run($"DELETE FROM tokens WHERE number IN ({old})", player, (long)TokensKept);
        return token;
    }

    /// <summary>The number by which the game refers to its version from now on.</summary>
    public short Version(string name)
    {
        if (Value("SELECT id FROM versions WHERE name = $1", name) is long known)
            return (short)known;
        long id = Next("versions", "id");
        if (id > MostVersions)
            return 1;
        Put("versions", id, name);
        return (short)id;
    }

    public void Dispose()
    {
        _copying?.Dispose();
        KeepCopy();
        lock (_lock)
        {
            foreach (SqliteCommand command in _commands.Values)
                command.Dispose();
            _file.Dispose();
        }
        _inUse.Dispose();
    }

    private static byte[] Hash(Credential kind, string secret) =>
        SHA256.HashData(Encoding.UTF8.GetBytes($"{kind}:{secret}"));

    private long Next(string table, string key) => (long)Value($"SELECT ifnull(max({key}), 0) + 1 FROM {table}")!;

    /// <summary>Writes a record with its checksum, in place of the one with the same key.</summary>
    private void Put(string table, params object[] values)
    {
        string numbers = string.Join(", ", values.Select((_, i) => $"${i + 1}"));
        Run($"INSERT OR REPLACE INTO {table} VALUES ({numbers}, checksum_of({numbers}))", values);
    }

    private void Run(string sql, params object[] values)
    {
        lock (_lock)
            Command(sql, values).ExecuteNonQuery();
    }

    private object? Value(string sql, params object[] values)
    {
        lock (_lock)
            return Command(sql, values).ExecuteScalar() is var value && value is DBNull ? null : value;
    }

    private SqliteCommand Command(string sql, object[] values)
    {
        if (!_commands.TryGetValue(sql, out SqliteCommand? command))
        {
            _commands[sql] = command = new SqliteCommand(sql, _file);
            for (int i = 0; i < values.Length; i++)
                command.Parameters.Add(new SqliteParameter { ParameterName = "$" + (i + 1) });
        }
        for (int i = 0; i < values.Length; i++)
            command.Parameters[i].Value = values[i];
        return command;
    }
}
