using System.IO.Compression;
using System.Net;
using System.Text.Json.Nodes;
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
        Assert.Equal(
            (served.Address.ToString(), $"ws://{served.Address.Authority}/", "1.0"),
            (
                (string)configuration["ServerAddress1"]!,
                (string)configuration["ServerSession"]!["Address"]!,
                (string)configuration["MinVersion"]!
            )
        );
        foreach (
            string page in (string[])
                ["PrivacyPolicy", "PrivacyPolicyRu", "TermsOfService", "TermsOfServiceRu", "ShopLink"]
        )
            Assert.Contains("<h1>", await http.GetStringAsync((string)configuration[page]!));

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
            foreach (string file in (string[])["maps/Yard.xml", "weapons/Tern.xml", "weapons/Wren.xml"])
                File.WriteAllText(Path.Combine(content.FullName, file), file);
            File.WriteAllText(
                Path.Combine(content.FullName, "bundles", "second_test.txt"),
                "# a comment\nmaps/*\nweapons/Wren\n"
            );

            await using Served served = await Served.Start("--content=" + content.FullName);
            using var http = new HttpClient { BaseAddress = served.Address };
            using var bundle = new ZipArchive(await http.GetStreamAsync("bundles/1.0.0/Android/second_test"));
            Assert.Equal(["maps/Yard.xml", "weapons/Wren.xml"], bundle.Entries.Select(entry => entry.FullName).Order());
        }
        finally
        {
            content.Delete(recursive: true);
        }
    }

    [Fact]
    public async Task AFileThatCantBeReadIsSetAside()
    {
        await using Served served = await Served.Start();
        await served.Restart(beforeStart: () =>
            File.WriteAllText(
                Path.Combine(served.Data, "players.db"),
                "spilt coffee, which is longer than the header of a database would be, to be sure that it is read at all"
            )
        );
        Assert.Equal(
            1,
            (await (await new Caller(served).SignIn("device")).Ask<User>(RoutePath.Users.GetUserProfile)).Level
        );
        Assert.StartsWith(
            "spilt coffee",
            File.ReadAllText(Directory.GetFiles(served.Data, "players.db.unreadable-*").Single())
        );
    }
}
