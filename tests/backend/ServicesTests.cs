/*
 * Starts a backend through Served in each test and checks it from outside, over HTTP or through a
 * Caller. The first two tests look at what a game downloads: its configuration, the pages that it
 * names and a zipped bundle. The others spoil or edit the database files in the beforeStart
 * callback of Restart, before the new server opens them, and then ask for the player or the store
 * again. An unchanged Id of the Database tells that the old data lives on, a different one that a
 * new store was begun.
 */
using System.IO.Compression;
using System.Net;
using System.Security.Cryptography;
using System.Text.Json.Nodes;
using Microsoft.Data.Sqlite;
using Xunit;

namespace Tests.Services;

public class ServicesTests
{
    [Fact]
    public async Task AGameFindsAllThatItStartsWithUnderOneAddress()
    {
        await using Served served = await Served.Start();
        using var http = new HttpClient { BaseAddress = served.Address };
        Assert.Equal(HttpStatusCode.OK, (await http.SendAsync(new(HttpMethod.Head, "/"))).StatusCode);

        JsonNode configuration = JsonNode.Parse(await http.GetStringAsync("Config_GooglePlay.json"))!;
        // The session address must carry the same host and port as the HTTP address, so both are
        // derived from the one that the server was started on.
        Assert.Equal(
            (served.Address.ToString(), $"ws://{served.Address.Authority}/", "1.0"),
            (
                (string)configuration["ServerAddress1"]!,
                (string)configuration["ServerSession"]!["Address"]!,
                (string)configuration["MinVersion"]!
            )
        );
        // The pages are fetched from the addresses in the configuration, not from paths known
        // here. GetStringAsync throws on an error status, so a dead address fails the test too.
        foreach (
            string page in (string[])
                ["PrivacyPolicy", "PrivacyPolicyRu", "TermsOfService", "TermsOfServiceRu", "ShopLink"]
        )
            Assert.Contains("<h1>", await http.GetStringAsync((string)configuration[page]!));

        // The slash is written as %2F because the client would resolve a plain "../" itself, and
        // the server would never see it.
        foreach (
            string strange in (string[])
                [
                    "Config_Nowhere.json",
                    "bundles/1.0.0/Android/..%2Ffirst_game",
                    "bundles/1.0.0/Android/none",
                    "players.db",
                    "..%2Fcatalogs%2FWeapons.json",
                ]
        )
            Assert.Equal(HttpStatusCode.NotFound, (await http.GetAsync(strange)).StatusCode);
    }

    [Fact]
    public async Task ABundleHoldsWhatItsListNames()
    {
        DirectoryInfo content = Directory.CreateTempSubdirectory("grimwall-content-");
        try
        {
            foreach (string folder in (string[])["catalogs", "bundles", "maps", "weapons"])
                content.CreateSubdirectory(folder);
            foreach (string file in Directory.GetFiles(Path.Combine(Engine.Content.Folder, "catalogs")))
                File.Copy(file, Path.Combine(content.FullName, "catalogs", Path.GetFileName(file)));
            // Each file holds its own path as text, since the test looks at the names in the
            // bundle and not at the contents.
            foreach (string file in (string[])["maps/Yard.xml", "weapons/Tern.xml", "weapons/Wren.xml"])
                File.WriteAllText(Path.Combine(content.FullName, file), file);
            // The list has a line to skip, a wildcard for a whole folder and a single name without
            // its extension. Tern is left unnamed, so its absence shows that the folder isn't
            // simply packed whole.
            File.WriteAllText(
                Path.Combine(content.FullName, "bundles", "second_test.txt"),
                "# a comment\nmaps/*\nweapons/Wren\n"
            );

            await using Served served = await Served.Start("--content=" + content.FullName);
            using var http = new HttpClient { BaseAddress = served.Address };
            using var bundle = new ZipArchive(await http.GetStreamAsync("bundles/1.0.0/Android/second_test"));
            // Sorted, so that the order of the entries in the archive doesn't matter.
            Assert.Equal(["maps/Yard.xml", "weapons/Wren.xml"], bundle.Entries.Select(entry => entry.FullName).Order());
        }
        finally
        {
            content.Delete(recursive: true);
        }
    }

    [Theory]
    [InlineData("header")]
    [InlineData("inner page")]
    [InlineData("letter in a record")]
    [InlineData("bit in a device's hash")]
    [InlineData("emptied")]
    [InlineData("deleted")]
    public async Task ADamagedStoreGoesOnFromItsCopy(string damage)
    {
        await using Served served = await Served.Start();
        Caller player = await new Caller(served).SignIn("device");
        await player.Post(RoutePath.Core.ChangeNick, ("nick", "Annabel"));
        // Remembered before the damage: a store that was made anew could take the device in again,
        // but would have another Id.
        string store = served.Service<Backend.Database>().Id;
        await served.Restart(beforeStart: () => Damage(Path.Combine(served.Data, "players.db"), damage));
        // Signing in looks the device up in the store again, so a spoilt hash that went unnoticed
        // would lead to another player, without the name.
        await player.SignIn("device");
        Assert.Equal("Annabel", (await player.Ask<User>(RoutePath.Users.GetUserProfile)).Name);
        Assert.Equal(store, served.Service<Backend.Database>().Id);
    }

    /// <summary>
    /// Spoils the file in one of six ways. The first four change bytes in the array, "emptied"
    /// writes none of them back, and "deleted" writes them back unchanged before the file is
    /// removed.
    /// </summary>
    private static void Damage(string file, string damage)
    {
        byte[] bytes = File.ReadAllBytes(file);
        // An SQLite file begins with a fixed signature of sixteen bytes, without which it isn't
        // taken for a database.
        if (damage == "header")
            bytes.AsSpan(0, 16).Fill(7);
        // Bytes 8192 to 12287, which is the third page when pages have 4096 bytes. The file must
        // be at least that long, or AsSpan throws.
        if (damage == "inner page")
            bytes.AsSpan(2 * 4096, 4096).Fill(7);
        // "Annabel" becomes "Ennabel", which is still valid text in a well-formed record, so the
        // structure of the file gives no sign of it. If the name isn't found, the index is -1 and
        // the test fails here.
        if (damage == "letter in a record")
            bytes[bytes.AsSpan().LastIndexOf("Annabel"u8)] = (byte)'E';
        // Device ids are searched for as the SHA-256 of "Device:" and the id. One flipped bit
        // leaves a hash of the right length that matches no device.
        if (damage == "bit in a device's hash")
            bytes[bytes.AsSpan().LastIndexOf(SHA256.HashData("Device:device"u8))] ^= 1;
        File.WriteAllBytes(file, damage == "emptied" ? [] : bytes);
        if (damage == "deleted")
            File.Delete(file);
    }

    /// <summary>So it is left when its write-ahead log is lost.</summary>
    [Fact]
    public async Task AStoreOlderThanItsCopyGivesWayToIt()
    {
        await using Served served = await Served.Start();
        string store = Path.Combine(served.Data, "players.db");
        Caller player = await new Caller(served).SignIn("device");
        byte[] older = [];
        // Taken before the name changes, so this snapshot is a sound database that merely lacks
        // "Annabel".
        await served.Restart(beforeStart: () => older = File.ReadAllBytes(store));
        await player.Post(RoutePath.Core.ChangeNick, ("nick", "Annabel"));
        // Now the store is valid but behind its copy, and the name can come from the copy alone.
        await served.Restart(beforeStart: () => File.WriteAllBytes(store, older));
        Assert.Equal("Annabel", (await player.Ask<User>(RoutePath.Users.GetUserProfile)).Name);
    }

    [Fact]
    public async Task WhatTheHostEditsInTheStoreIsNoDamage()
    {
        await using Served served = await Served.Start();
        Caller first = await new Caller(served).SignIn("first");
        await new Caller(served).SignIn("second");
        await served.Restart(beforeStart: () =>
        {
            using SqliteConnection store = new($"Data Source={served.Data}/players.db;Pooling=False");
            // Pooling is off in the connection string, so the file is released on disposal and the
            // server can open it afterwards.
            store.Open();
            // Gives the second device to the first player. In a fresh store the two sign-ins made
            // players 1 and 2.
            using var edit = new SqliteCommand(
                "UPDATE credentials SET player = 1 WHERE kind = 0 AND player = 2",
                store
            );
            edit.ExecuteNonQuery();
        });
        Assert.Equal(first.UserId, (await new Caller(served).SignIn("second")).UserId);
    }

    [Fact]
    public async Task AFileThatCantBeReadIsSetAside()
    {
        await using Served served = await Served.Start();
        string store = served.Service<Backend.Database>().Id;
        await served.Restart(beforeStart: () =>
        {
            // Both files are overwritten, so there is nothing left to recover from and a new store
            // has to be made.
            foreach (string file in (string[])["players.db", "players.db.copy"])
                File.WriteAllText(
                    Path.Combine(served.Data, file),
                    "spilt coffee, which is longer than the header of a database would be, to be sure that it is read at all"
                );
        });
        Assert.NotEqual(store, served.Service<Backend.Database>().Id);
        Assert.Equal(
            1,
            (await (await new Caller(served).SignIn("device")).Ask<User>(RoutePath.Users.GetUserProfile)).Level
        );
        // Single throws unless exactly one file matches, and its text shows that the unreadable
        // content was kept.
        Assert.StartsWith(
            "spilt coffee",
            File.ReadAllText(Directory.GetFiles(served.Data, "players.db.unreadable-*").Single())
        );
    }
}
