/*
 * Tries the files of the data folder in a fresh temporary directory: the device id, the lock and
 * the log. DeviceId and FolderLock are handed the directory, while the log finds it through
 * App.DataFolder, which outlives a test and so is put back in Dispose.
 */
using Xunit;

public sealed class DataFolderTests : IDisposable
{
    private readonly string _before = App.DataFolder;
    private readonly string _folder = Directory.CreateTempSubdirectory("grimwall-folder-").FullName;

    public void Dispose()
    {
        App.DataFolder = _before;
        Directory.Delete(_folder, recursive: true);
    }

    [Theory]
    [InlineData("device", "{0}\r\n")]
    [InlineData("device", "")]
    [InlineData("device", "0123456789abcdef0123456789abcdef")]
    [InlineData("device.copy", "0{0}")]
    public void TheDeviceKeepsItsIdWhenOneFileIsDamaged(string name, string damaged)
    {
        string id = DeviceId.ReadOrMake(_folder);
        string file = Path.Combine(_folder, name);
        string whole = File.ReadAllText(file);
        // The pattern wraps or replaces the whole text: "0{0}" puts a stray zero before it, ""
        // empties the file.
        File.WriteAllText(file, string.Format(damaged, whole));
        Assert.Equal(id, DeviceId.ReadOrMake(_folder));
        Assert.Equal(whole, File.ReadAllText(file).Trim());
    }

    [Fact]
    public void OneGameHasTheFolderAtATime()
    {
        // The first lock is still held inside this block; leaving it releases the lock, so the
        // next Take succeeds.
        using (FolderLock.Take(_folder, "lock"))
            Assert.Null(FolderLock.Take(_folder, "lock"));
        using FolderLock? next = FolderLock.Take(_folder, "lock");
        Assert.NotNull(next);
    }

    [Fact]
    public void TheLogIsPlainAndBoundedAndKeepsItsNewestLines()
    {
        App.DataFolder = _folder;
        Log.IsTerminalQuiet = true;
        using (new LogFile())
        {
            // 6,000,000 characters are offered, so the last line survives only if older ones make
            // room.
            for (int i = 0; i < 600; i++)
                Log.Info(new string('x', 10_000));
            Log.Info("<color=teal>List<int> <b>END</b></color>");
        }
        Log.IsTerminalQuiet = false;
        Assert.All(
            Directory.GetFiles(_folder),
            file => Assert.InRange(new FileInfo(file).Length, 1, LogFile.MostBytes)
        );
        // Opening another LogFile is what leaves the finished log at PreviousPath, where it is
        // read next.
        new LogFile().Dispose();
        Assert.EndsWith("Info: List<int> END", File.ReadLines(LogFile.PreviousPath).Last());
    }
}
