/*
 * Answers a GET by trying the start-up configuration first, then a fixed page, then a bundle, and
 * ends in a 404 when none fits. The configuration is put together from the address at which the
 * client asked. Pages and bundles are read from the content folder at each request, so an edited
 * page or list needs no restart.
 */
using System.IO.Compression;

namespace Backend;

/// <summary>
/// Serves the GET requests: the game's start-up configuration, a few web pages and the content bundles.
/// </summary>
public sealed class Documents(Settings settings)
{
    private static readonly string[] _pages = ["privacy-en", "privacy-ru", "terms-en", "terms-ru", "about"];

    public Task Answer(HttpContext http)
    {
        string path = http.Request.Path.Value!.Trim('/');
        // The range cuts off the 7 characters of "Config_" and the 5 of ".json" and leaves the
        // store's name. The shortest path that passes both tests, "Config_.json", leaves an empty
        // name, which doesn't parse. The parsed store is dropped, so all stores get the same
        // configuration.
        bool isConfiguration =
            path.StartsWith("Config_") && path.EndsWith(".json") && Enum.TryParse<Store>(path[7..^5], out _);
        if (isConfiguration)
            return http.Response.WriteAsJsonAsync(Configuration(http), Json.Options);
        if (_pages.Contains(path))
            return Page(http, path);
        // bundles/VERSION/Android/NAME
        if (path.Split('/') is ["bundles", _, _, string name] && Bundles().TryGetValue(name, out string? list))
            return Bundle(http, list);
        http.Response.StatusCode = StatusCodes.Status404NotFound;
        return Task.CompletedTask;
    }

    private object Configuration(HttpContext http)
    {
        string address = settings.AddressFor(http);
        return new
        {
            ServerAddress1 = address,
            ServerAddress2 = address,
            ServerAddress3 = address,
            PrivacyPolicy = address + "privacy-en",
            PrivacyPolicyRu = address + "privacy-ru",
            TermsOfService = address + "terms-en",
            TermsOfServiceRu = address + "terms-ru",
            MinVersion = "1.0",
            ShopLink = address + "about",
            StartupAvailable = true,
            PhotonID = "grimwall",
            CatalogCacheEnabled = true,
            ServerSession = new
            {
                Enable = true,
                Address = settings.AddressFor(http, "ws"),
                StatusEnable = true,
                CheckPauseEnable = true,
            },
        };
    }

    private async Task Page(HttpContext http, string name)
    {
        http.Response.ContentType = "text/html; charset=utf-8";
        await http.Response.SendFileAsync(Path.Combine(settings.Content, "pages", name + ".html"));
    }

    /// <summary>The lists of what belongs to a bundle, by name: a request never becomes a path.</summary>
    private Dictionary<string, string> Bundles()
    {
        // A missing folder gives an empty dictionary, so the request ends in the 404. Lists must
        // differ in more than their ending, since ToDictionary throws on a duplicate key.
        var folder = new DirectoryInfo(Path.Combine(settings.Content, "bundles"));
        return folder.Exists
            ? folder.GetFiles().ToDictionary(file => Path.GetFileNameWithoutExtension(file.Name), file => file.FullName)
            : [];
    }

    /// <summary>
    /// A bundle travels as an archive of the same tree. Its list names files without their endings, or all below a
    /// folder.
    /// </summary>
    private async Task Bundle(HttpContext http, string list)
    {
        string[] lines =
        [
            .. File.ReadLines(list).Select(line => line.Trim()).Where(line => line != "" && line[0] != '#'),
        ];
        using var archive = new MemoryStream();
        // Disposing the ZipArchive writes the archive's directory, so this block must end before
        // the length is read; leaveOpen keeps the stream usable after that.
        using (var zip = new ZipArchive(archive, ZipArchiveMode.Create, leaveOpen: true))
            foreach (string file in Directory.EnumerateFiles(settings.Content, "*", SearchOption.AllDirectories))
            {
                string name = Path.GetRelativePath(settings.Content, file).Replace('\\', '/');
                if (
                    lines.Any(line =>
                        line.EndsWith("/*") ? name.StartsWith(line[..^1]) : Path.ChangeExtension(name, null) == line
                    )
                )
                    zip.CreateEntryFromFile(file, name);
            }
        http.Response.ContentType = "application/zip";
        http.Response.ContentLength = archive.Length;
        archive.Position = 0;
        await archive.CopyToAsync(http.Response.Body);
    }
}
