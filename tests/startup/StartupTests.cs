/*
 * Tests the running of start-up steps, the version check, the choice of server, the stored
 * catalogs and the loading of owned items. StartupHelper's events are written to _heard as words
 * in the order they come, so one string comparison checks a whole sequence, and _starts keeps the
 * time of each start. The events, preferences and catalog storage are shared by the whole process,
 * so Dispose unsubscribes and clears them.
 */
using Xunit;

namespace Tests.Startup;

public sealed class StartupTests : IDisposable
{
    private string _heard = "";
    private readonly List<double> _starts = [];

    public StartupTests()
    {
        Tasks.Enter();
        StartupHelper.OnStepStart += OnStart;
        StartupHelper.OnStepError += OnError;
        // Plain and fatal errors share a handler, so _heard doesn't tell them apart; the expected
        // log entry does.
        StartupHelper.OnStepFatalError += OnError;
        StartupHelper.OnStepComplete += OnComplete;
    }

    public void Dispose()
    {
        StartupHelper.OnStepStart -= OnStart;
        StartupHelper.OnStepError -= OnError;
        StartupHelper.OnStepFatalError -= OnError;
        StartupHelper.OnStepComplete -= OnComplete;
        foreach (
            string key in new[]
            {
                "srv",
                CatalogsResponseStorage.CatalogCache,
                CatalogsResponseStorage.CatalogCacheHash,
            }
        )
            Preferences.Protected.Delete(key);
        CatalogsResponseStorage.Instance.Destroy();
    }

    private void OnStart(IStartupStep step)
    {
        _heard += "start ";
        _starts.Add(Clock.Time);
    }

    private void OnError(IStartupStep step, string message) => _heard += $"{message} ";

    private void OnComplete(IStartupStep step, double milliseconds) => _heard += "complete ";

    /// <summary>
    /// Passes the number of the current attempt, counted from 1, to the given function. Null means
    /// success, and an exception comes back as a failed task instead of being thrown.
    /// </summary>
    private sealed class Step(short id, Func<int, Exception?> attempt) : IStartupStep
    {
        private int _attempts;
        public short ID => id;

        public Task ExecuteAsync() =>
            attempt(++_attempts) is { } failure ? Task.FromException(failure) : Task.CompletedTask;
    }

    [Fact]
    public void AStepIsRepeatedUntilItSucceeds()
    {
        LoggedErrors.Expect("Error for REPEAT: away");
        // Attempts 1 and 2 fail and attempt 3 succeeds, which gives three starts, two errors and
        // one completion.
        Task run = StartupHelper.Execute(new Step(33, attempt => attempt < 3 ? new IOException("away") : null));
        Wait.Until(() => run.IsCompleted, 20);
        Assert.Equal("start away start away start complete ", _heard);
        // Measures the pause between the second and third start: 2.5 on the game's clock, give or
        // take 0.05.
        Assert.Equal(2.5, _starts[2] - _starts[1], 0.05);
    }

    [Theory]
    [InlineData(true, "start Error in the application. ")]
    [InlineData(false, "start  ")]
    public void AFatalStepEndsTheStart(bool shown, string heard)
    {
        LoggedErrors.Expect("FatalError for EXIT");
        Task run = StartupHelper.Execute(new Step(1, _ => new FatalStartupException(shown)));
        // The task must still be unfinished after the wait, because whatever awaits a fatal step
        // must not go on. With shown false the message is empty, yet OnError adds its space, hence
        // the two spaces after "start".
        Assert.False(Loop.RunUntil(() => run.IsCompleted, 10));
        Assert.Equal(heard, _heard);
    }

    /// <summary>
    /// Parts are compared as numbers, so 1.10 is newer than 1.9. A missing part counts as lower
    /// than 0, so 1.2 is too old for 1.2.0; System.Version orders them the same way.
    /// </summary>
    [Theory]
    [InlineData("1.2.0", "1.2", true)]
    [InlineData("1.2", "1.2.1", false)]
    [InlineData("1.2", "1.2.0", false)]
    [InlineData("1.10", "1.9", true)]
    public void TooOldAGameDoesNotStart(string version, string minimum, bool starts)
    {
        if (!starts)
            LoggedErrors.Expect("StepVersionCheck.FatalError");
        string before = App.Version;
        App.Version = version;
        // The "unknown" key shows that a setting the game doesn't know does no harm.
        Config.SetConfig($$"""{"minversion":"{{minimum}}","unknown":1}""");
        try
        {
            Assert.Equal(starts, StartupHelper.Execute(new StepVersionCheck(4)).IsCompletedSuccessfully);
        }
        finally
        {
            App.Version = before;
        }
    }

    /// <summary>
    /// "77" is a case of its own because Enum.TryParse accepts any number as an enum value, even
    /// one without a name.
    /// </summary>
    [Theory]
    [InlineData("second", ServerType.Second)]
    [InlineData("nowhere", ServerType.First)]
    [InlineData("77", ServerType.First)]
    public void AnUnknownServerNeverStopsTheGame(string stored, ServerType type)
    {
        Preferences.Protected.Set("srv", stored);
        Assert.Equal(type, GameSettings.ServerType);
    }

    [Theory]
    [InlineData(true, "abc", "abc", true)]
    [InlineData(true, "abc", "ABC", false)]
    [InlineData(false, "abc", "abc", false)]
    public void StoredCatalogsServeWhileTheirHashIsTheServers(bool enabled, string stored, string told, bool used)
    {
        string archive = Convert.ToBase64String(Zip.Compress("{}"));
        // Caching is on while the catalogs are stored, whatever the case says; its own flag
        // applies from the second SetConfig, when the hash is checked.
        Config.SetConfig("""{"CatalogCacheEnabled":true}""");
        CatalogsResponseStorage.Instance.SetCatalogs(new() { Hash = stored, RawData = archive });
        // Dropping the instance makes the check rely on what was saved, not on what is still in
        // memory.
        CatalogsResponseStorage.Instance.Destroy();
        Config.SetConfig($$"""{"CatalogCacheEnabled":{{(enabled ? "true" : "false")}}}""");
        CatalogsResponseStorage.Instance.CheckCatalogHash(told);
        Assert.Equal(used, CatalogsResponseStorage.Instance.UseInnerCatalogs);
    }

    [Fact]
    public void BrokenCatalogsAreLoadedAgain()
    {
        Config.SetConfig("""{"CatalogCacheEnabled":true}""");
        Preferences.Protected.Set(CatalogsResponseStorage.CatalogCache, "eJwrSS0uAQ==");
        Preferences.Protected.Set(CatalogsResponseStorage.CatalogCacheHash, "abc");
        // The hashes match here, so it must be the content that makes the check refuse the stored
        // catalogs.
        CatalogsResponseStorage.Instance.CheckCatalogHash("abc");
        Assert.False(CatalogsResponseStorage.Instance.UseInnerCatalogs);
        Assert.ThrowsAny<Exception>(CatalogsResponseStorage.Instance.LoadCatalogs);
        Assert.ThrowsAny<Exception>(() =>
            CatalogsResponseStorage.Instance.SetCatalogs(new() { Hash = "new", RawData = "" })
        );
        // The refused SetCatalogs must not have replaced the stored hash with "new".
        Assert.Equal("abc", Preferences.Protected.GetText(CatalogsResponseStorage.CatalogCacheHash));
    }

    [Fact]
    public void WhatIsOwnedNeverDoubles()
    {
        // Sets up a player who may play offline and has one cached item, while the server would
        // answer with two.
        CacheData.SaveDataToPrefs(Offline.Settings.OfflineModeEnabledKey, "1");
        CacheData.SaveData(new List<UserShard> { new() });
        List<UserShard> owned = [];
        var step = new StepDataLoad<UserShard>(
            35,
            () => new ResponseHandler<UserShard[]> { Result = [new(), new()], IsDone = true },
            owned
        );
        static void Run(Task task) => Assert.True(Loop.RunUntil(() => task.IsCompletedSuccessfully, 5));
        try
        {
            Connection.IsExist = false;
            Run(StartupHelper.Execute(step));
            Run(StartupHelper.Execute(step));
            // Both offline runs load the one cached item into the same list; adding instead of
            // replacing would give 2.
            Assert.Single(owned);
            Connection.IsExist = true;
            // Back online, the step left over from offline runs again, and the server's two items
            // replace the cached one: 2, not 3.
            Run(OfflineConnection.ExecuteUncompletedSteps());
            Assert.Equal((2, false), (owned.Count, Offline.Settings.IsOffline));
        }
        finally
        {
            Connection.IsExist = true;
            foreach (string key in new[] { "Cache_OfflineModeEnabled", "Cache_UserShard" })
                Preferences.Protected.Delete(key);
        }
    }
}
