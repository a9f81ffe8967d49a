/*
 * Tests the plain and the protected preference store against restarts, damaged files and a killed
 * process. Each test works in its own temporary folder, which the constructor makes App.DataFolder
 * and Dispose removes. The stores are static and live on between tests, so Restart imitates a new
 * start by saving and moving the folder to a new path. The kill test starts WritesWithoutEnd in a
 * process of its own and reads what that process left behind.
 */
using System.Diagnostics;
using Xunit;

public sealed class PreferencesTests : IDisposable
{
    private readonly string _before = App.DataFolder;
    /// <summary>
    /// Not readonly, because Restart moves the folder; Dispose must delete the place it was moved
    /// to last.
    /// </summary>
    private string _folder = Directory.CreateTempSubdirectory().FullName;

    public PreferencesTests() => App.DataFolder = _folder;

    public void Dispose()
    {
        // Saves while DataFolder still names the temporary folder, so nothing from the test is
        // left to be written once the old folder is back.
        Preferences.Save();
        App.DataFolder = _before;
        Directory.Delete(_folder, true);
    }

    /// <summary>As the next start of the game would find it.</summary>
    private void Restart()
    {
        // Saving must come before the move, or values set since the last save would be missing
        // from the moved files. Each call appends "-next", so a second restart ends in
        // "-next-next".
        Preferences.Save();
        string moved = _folder + "-next";
        Directory.Move(_folder, moved);
        App.DataFolder = _folder = moved;
    }

    [Fact]
    public void ValuesComeBackAfterARestart()
    {
        // 50000 letters running from a to z again and again, long enough to tell the files that
        // hold it by their size.
        string catalogs = string.Concat(Enumerable.Range(0, 50000).Select(i => (char)('a' + i % 26)));
        foreach (PreferenceStore store in new[] { Preferences.Plain, Preferences.Protected })
        {
            store.Set("name", "Ünï \"q\"");
            store.Set("level", 7);
            store.Set("volume", 0.25f);
            store.Set("whole", 3f);
            store.Set("on", true);
            store.Set("catalogs", "old" + catalogs);
            store.Set("catalogs", catalogs);
            store.Set("gone", 1);
            store.Delete("gone");
        }
        Preferences.Plain.Set("only here", 1);
        Restart();
        foreach (PreferenceStore store in new[] { Preferences.Plain, Preferences.Protected })
        {
            Assert.Equal(
                ("Ünï \"q\"", 7, 0.25f, 3f, true),
                (
                    store.GetText("name"),
                    store.GetInt("level"),
                    store.GetFloat("volume"),
                    store.GetFloat("whole"),
                    store.GetBool("on")
                )
            );
            Assert.Equal(catalogs, store.GetText("catalogs"));
            // A deleted key gives the fallback -1, and so does a key of another type: "name" holds
            // text, so GetInt returns 5.
            Assert.Equal((false, -1, 5), (store.Has("gone"), store.GetInt("gone", -1), store.GetInt("name", 5)));
        }
        Assert.False(Preferences.Protected.Has("only here"));
        // One large file for each store and no third: the text makes both longer than 40000 bytes,
        // while keys and other files stay small.
        Assert.Equal(2, Directory.GetFiles(_folder).Count(f => new FileInfo(f).Length > 40000));
        Assert.DoesNotContain("level", File.ReadAllText(Path.Combine(_folder, "protected")));
    }

    [Theory, InlineData("preferences"), InlineData("protected")]
    public void AFileThatCantBeReadIsSetAside(string file)
    {
        LoggedErrors.Expect("can't be read");
        PreferenceStore store = file == "protected" ? Preferences.Protected : Preferences.Plain;
        // Two saves are needed, because the second leaves the state with level 1 as the older one
        // to fall back on.
        store.Set("level", 1);
        Preferences.Save();
        store.Set("level", 2);
        Preferences.Save();
        // Cutting the last three bytes imitates a write that broke off.
        byte[] torn = File.ReadAllBytes(Path.Combine(_folder, file))[..^3];
        File.WriteAllBytes(Path.Combine(_folder, file), torn);
        Restart();
        Assert.Equal(1, store.GetInt("level")); // the last good state
        store.Set("level", 3);
        Restart();
        Assert.Equal(3, store.GetInt("level"));
        // The torn bytes must survive unchanged in exactly one file with "unreadable" in its name,
        // even after a new value was saved.
        Assert.Equal(torn, File.ReadAllBytes(Assert.Single(Directory.GetFiles(_folder, "*unreadable*"))));
    }

    [Theory]
    [InlineData("key", 0)]
    [InlineData("key", 32)]
    [InlineData("key.copy", 31)]
    [InlineData("key.copy", 32)]
    public void ADamagedKeyIsMendedByItsCopy(string file, int length)
    {
        LoggedErrors.Allow("can't be read");
        Preferences.Protected.Set("level", 1);
        Restart();
        // The damage is done after the restart and before the first read, so GetInt is the call
        // that meets it. Afterwards key and copy must be equal again, whichever of them was
        // damaged.
        File.WriteAllBytes(Path.Combine(_folder, file), new byte[length]);
        Assert.Equal(1, Preferences.Protected.GetInt("level"));
        Assert.Equal(
            File.ReadAllBytes(Path.Combine(_folder, "key")),
            File.ReadAllBytes(Path.Combine(_folder, "key.copy"))
        );
    }

    /// <summary>Tries every combination of sound, damaged and missing files.</summary>
    [Fact]
    public void WhateverIsDamagedTheLastReadableStateComesBack()
    {
        LoggedErrors.Allow("can't be read");
        PreferenceStore store = Preferences.Protected;
        store.Set("level", 1);
        Preferences.Save();
        store.Set("level", 2);
        Preferences.Save();
        string[] names = ["key", "key.copy", "protected", "protected.old"];
        byte[][] files = Array.ConvertAll(names, name => File.ReadAllBytes(Path.Combine(_folder, name)));
        string[] states = ["sound", "damaged", "missing"];
        // Three states for four files make 3 * 3 * 3 * 3 = 81 cases, and i is read as four digits
        // in base 3. For i = 32 they are 1, 0, 1, 2: key damaged, its copy sound, protected
        // damaged, protected.old missing.
        for (int i = 0; i < 81; i++)
        {
            string[] state = [states[i / 27], states[i / 9 % 3], states[i / 3 % 3], states[i % 3]];
            App.DataFolder = Directory.CreateDirectory(Path.Combine(_folder, string.Join('-', state))).FullName;
            for (int file = 0; file < names.Length; file++)
                if (state[file] != "missing")
                    File.WriteAllBytes(
                        Path.Combine(App.DataFolder, names[file]),
                        state[file] == "sound" ? files[file] : new byte[files[file].Length]
                    );
            bool isKeyKnown = state[..2].Contains("sound");
            // One sound key file is enough to read with. Then the newest sound state wins, 2
            // before 1, and 0 is the default of GetInt when nothing is readable. The case i = 32
            // gives 0 although the key is known.
            int level =
                !isKeyKnown ? 0
                : state[2] == "sound" ? 2
                : state[3] == "sound" ? 1
                : 0;
            // The folder stands on both sides only so that a failure shows which combination it
            // was.
            Assert.Equal((App.DataFolder, level), (App.DataFolder, store.GetInt("level")));
            byte[][] kept = Array.ConvertAll(Directory.GetFiles(App.DataFolder), File.ReadAllBytes);
            // Whatever could be read, the bytes of each sound file must still be there under some
            // name, so that mending destroys nothing good.
            for (int file = 0; file < names.Length; file++)
                Assert.True(
                    state[file] != "sound" || kept.Any(bytes => bytes.SequenceEqual(files[file])),
                    $"{names[file]} is lost in {App.DataFolder}"
                );
        }
    }

    [Fact]
    public void AProcessKilledWhileWritingLeavesReadablePreferences()
    {
        int last = 0;
        for (int round = 0; round < 3; round++)
        {
            using Process writer = OwnProcess.Start($"{nameof(PreferencesTests)}.{nameof(WritesWithoutEnd)}", _folder);
            // Waits until the child has saved twenty numbers; the loop also ends if the child
            // exits, as ReadLine then returns null.
            while (writer.StandardOutput.ReadLine() is { } line && !line.Contains("written 20")) { }
            // Waits 0, 7 and 14 ms, so that the kill falls at different moments of the endless
            // writing.
            Thread.Sleep(round * 7);
            writer.Kill();
            writer.WaitForExit();
            Restart();
            int errors = Log.Errors;
            int number = Preferences.Plain.GetInt("number");
            Assert.True(number >= last + 20, $"{number} after {last}");
            // Save writes both stores, and the kill can come between them, so the protected number
            // may be one behind the plain one but not ahead of it.
            Assert.InRange(Preferences.Protected.GetInt("number"), number - 1, number);
            Assert.StartsWith(new string('x', 5000), Preferences.Plain.GetText("long"));
            Assert.Equal(errors, Log.Errors);
            last = number;
        }
    }

    [Fact(Explicit = true)]
    public void WritesWithoutEnd()
    {
        // Without a folder handed over by a parent process it returns at once, because the loop
        // below has no end.
        if (OwnProcess.Task is not { } folder)
            return;
        App.DataFolder = folder;
        // Goes on from the stored number, so each round of the parent must find at least twenty
        // more than the last.
        int first = Preferences.Plain.GetInt("number");
        for (int number = first + 1; ; number++)
        {
            Preferences.Plain.Set("number", number);
            Preferences.Plain.Set("long", new string('x', 5000) + number);
            Preferences.Protected.Set("number", number);
            Preferences.Save();
            if (number == first + 20)
                Console.WriteLine("written 20");
        }
    }
}
