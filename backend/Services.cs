/*
 * Build wires everything up in a fixed order: the settings and the listening address, the
 * singletons and their first resolution, the hooks for start and stop, and last the middleware and
 * the switch that picks a handler by path. The HTTP server and the RoomServer share a port number,
 * TCP for one and UDP for the other, so the rooms start only once the HTTP port is bound. Requests
 * other than the probe at "/" pass through Presence.Count, which feeds the idle shutdown.
 */
using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;
using Rooms;

namespace Backend;

/// <summary>Builds the web application that serves the API, sessions, documents and rooms on one port number.</summary>
public static class Services
{
    public const int Port = 5551;

    public static WebApplication Build(params string[] args)
    {
        WebApplicationBuilder builder = WebApplication.CreateSlimBuilder(args);
        var settings = new Settings(builder.Configuration);
        // An explicit urls option outranks both defaults; lan then no longer decides where HTTP
        // listens, though it is still handed to the rooms.
        if (string.IsNullOrEmpty(builder.Configuration["urls"]))
            builder.WebHost.UseUrls(settings.Lan ? $"http://*:{Port}" : $"http://127.0.0.1:{Port}");
        builder.WebHost.ConfigureKestrel(server => server.Limits.MaxRequestBodySize = 2 * Form.MostBytes);
        builder.Services.Configure<HostOptions>(host => host.ShutdownTimeout = TimeSpan.FromSeconds(3));
        // The longer category prefix wins, so hosting messages are silenced altogether while the
        // rest of Microsoft's pass from Warning up. Warnings and errors go to standard error,
        // lesser levels to standard output.
        builder
            .Logging.AddFilter("Microsoft", LogLevel.Warning)
            .AddFilter("Microsoft.Extensions.Hosting", LogLevel.None)
            .AddConsole(console => console.LogToStandardErrorThreshold = LogLevel.Warning)
            .AddSimpleConsole(console => console.SingleLine = true);
        builder.Services.AddSingleton(settings);
        builder.Services.AddSingleton(_ => new Catalogs(Path.Combine(settings.Content, "catalogs")));
        builder.Services.AddSingleton(services => new Database(
            Path.Combine(settings.Data, "players.db"),
            services.GetRequiredService<ILogger<Database>>()
        ));
        builder
            .Services.AddSingleton<Api>()
            .AddSingleton<Sessions>()
            .AddSingleton<Chat>()
            .AddSingleton<Documents>()
            .AddSingleton<Presence>();

        WebApplication app = builder.Build();
        // a faulty set of catalogs or a locked file shows now, not at the first request
        Api api = app.Services.GetRequiredService<Api>();
        Database database = app.Services.GetRequiredService<Database>();
        Sessions sessions = app.Services.GetRequiredService<Sessions>();
        Chat chat = app.Services.GetRequiredService<Chat>();
        Documents documents = app.Services.GetRequiredService<Documents>();
        // Creating Presence starts its idle clock: with --idle=60 and no request but probes, the
        // services stop a little over 60 seconds from here.
        Presence presence = app.Services.GetRequiredService<Presence>();

        var rooms = new RoomServer(RoomProperties.Room, RoomProperties.Player);
        app.Lifetime.ApplicationStarted.Register(() =>
        {
            // The address is read after the start because only then does it hold the port really
            // bound, for instance when urls asks for port 0.
            int port = new Uri(app.Urls.First()).Port;
            if (settings.Lan)
                InviteFriends(app.Logger, port);
            try
            {
                rooms.Start(port, settings.Lan);
            } // UDP, on the same number
            catch (IOException e)
            {
                app.Logger.LogError("There are no rooms, so nobody meets others in battle: {Reason}", e.Message);
            }
        });
        app.Lifetime.ApplicationStopping.Register(rooms.Stop);

        app.UseWebSockets(
            new() { KeepAliveInterval = TimeSpan.FromSeconds(15), KeepAliveTimeout = TimeSpan.FromSeconds(30) }
        );
        // a probe alone is no player: a game of another build would keep its host's services from ending
        app.Use((http, next) => http.Request.Path == "/" ? next(http) : presence.Count(http, next));
        // Arms are tried from the top. A plain GET for /Common/ fails its "when" and falls to
        // Documents, which answers 404; a POST falls through to the Api. UseWebSockets must come
        // earlier in the pipeline, or IsWebSocketRequest would be false.
        app.Run(http =>
            http.Request.Path.Value switch
            {
                "/" => Greet(http, database),
                "/store" => http.Response.WriteAsync(database.Id),
                "/Common/" when http.WebSockets.IsWebSocketRequest => sessions.Serve(http),
                ChatFrame.Route when http.WebSockets.IsWebSocketRequest => chat.Serve(http),
                "/present" => presence.Hold(http),
                _ when HttpMethods.IsGet(http.Request.Method) => documents.Answer(http),
                _ => api.Answer(http),
            }
        );
        return app;
    }

    /// <summary>Tells the host what his friends must type, for each network that this machine is in.</summary>
    private static void InviteFriends(ILogger log, int port)
    {
        log.LogWarning("Open to the local network: whoever listens there can read the traffic.");
        // Only adapters reported as Down are left out, so those of unknown status are listed too.
        IEnumerable<IPAddress> addresses = NetworkInterface
            .GetAllNetworkInterfaces()
            .Where(network => network.OperationalStatus != OperationalStatus.Down)
            .SelectMany(network => network.GetIPProperties().UnicastAddresses)
            .Select(own => own.Address)
            .Where(address => address.AddressFamily == AddressFamily.InterNetwork && !IPAddress.IsLoopback(address));
        foreach (IPAddress address in addresses)
            log.LogWarning("Friends start their game with --services http://{Address}:{Port}/", address, port);
    }

    /// <summary>Answers the game's probe. Services that can keep nothing say so, and the game does without them.</summary>
    private static Task Greet(HttpContext http, Database database)
    {
        // The status must be set before the body is written, since writing sends the headers.
        if (!database.CanWrite())
            http.Response.StatusCode = StatusCodes.Status507InsufficientStorage;
        return http.Response.WriteAsync(HttpMethods.IsHead(http.Request.Method) ? "" : ServicesGreeting.Own);
    }
}
