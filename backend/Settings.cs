using System.Net;

namespace Backend;

/// <summary>
/// The services' command-line options: <c>--data=DIR --host=NAME --lan=yes --idle=SECONDS --content=DIR</c>.
/// </summary>
public sealed class Settings
{
    private readonly string? _host;

    public string Data { get; }
    public string Content { get; }
    public bool Lan { get; }

    /// <summary>How long to keep running after the last game has gone. Null means for ever.</summary>
    public TimeSpan? Idle { get; }

    public Settings(IConfiguration options)
    {
        Data = Path.GetFullPath(
            options["data"]
                ?? Path.Combine(
                    Environment.GetFolderPath(
                        Environment.SpecialFolder.LocalApplicationData,
                        Environment.SpecialFolderOption.Create
                    ),
                    "Grimwall"
                )
        );
        Content = options["content"] ?? FindContent();
        Lan = options["lan"] == "yes";
        Idle = int.TryParse(options["idle"], out int seconds) ? TimeSpan.FromSeconds(seconds) : null;
        _host = options["host"];
        Directory.CreateDirectory(Data);
    }

    /// <summary>Where the client that asks can reach us: the address at which it did, unless one is set.</summary>
    public string AddressFor(HttpContext http, string scheme = "http")
    {
        IPAddress? address = http.Connection.LocalIpAddress;
        if (address?.IsIPv4MappedToIPv6 == true)
            address = address.MapToIPv4();
        string host = _host ?? address?.ToString() ?? "127.0.0.1";
        return $"{scheme}://{(host.Contains(':') ? $"[{host}]" : host)}:{http.Connection.LocalPort}/";
    }

    /// <summary>Ids of the users who may use the developer routes, one a line in the data folder.</summary>
    public bool IsDeveloper(long userId)
    {
        string list = Path.Combine(Data, "developers.txt");
        return File.Exists(list) && File.ReadLines(list).Any(line => line.Trim() == userId.ToString());
    }

    private static string FindContent()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
            if (Directory.Exists(Path.Combine(folder.FullName, "content", "catalogs")))
                return Path.Combine(folder.FullName, "content");
        throw new DirectoryNotFoundException("There is no folder content/ beside the services nor above them.");
    }
}
