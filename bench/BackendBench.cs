/*
 * Starts the services as a process of their own, on a free local port with an empty data folder,
 * and prints how they start and hold up under load. Run waits until they answer, times the
 * unpacking of the catalogs, then lets all players go through Play at once. Requests go through
 * Post over one shared client, and the timed ones fill a bag from which Run works out the rate,
 * the median and the 99th percentile. At the end, or on a failure, the services are killed and
 * their data deleted.
 */
using System.Collections.Concurrent;
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using Halcyon.Auth;

/// <summary>Load test of the services: two hundred players finish battles, send queries and ping.</summary>
public static class BackendBench
{
    private const int Players = 200;
    private static readonly TimeSpan _duration = TimeSpan.FromSeconds(8);
    private static readonly HttpClient _http = new(new SocketsHttpHandler { MaxConnectionsPerServer = Players });

    public static async Task Run()
    {
        // Port 0 lets the system pick a free one. The listener must be stopped again, or the
        // services couldn't bind to it.
        using var free = new TcpListener(IPAddress.Loopback, 0);
        free.Start();
        var address = new Uri($"http://127.0.0.1:{((IPEndPoint)free.LocalEndpoint).Port}/");
        free.Stop();
        DirectoryInfo data = Directory.CreateTempSubdirectory("grimwall-bench-");

        Task prepared = Task.Run(() => Json.Prepare(typeof(CatalogsAllResponse))); // as the game does while it starts
        var start = Stopwatch.StartNew();
        using Process services = Process.Start(
            new ProcessStartInfo(
                "dotnet",
                [
                    Path.Combine(AppContext.BaseDirectory, "services", "backend.dll"),
                    $"--urls={address}",
                    $"--data={data.FullName}",
                ]
            )
            {
                RedirectStandardOutput = true,
            }
        )!;
        try
        {
            // Asked about every 5 ms, so the start is measured no more finely than that.
            while (!await Answers(address))
                await Task.Delay(5);
            Print("backend.start", start.ElapsedMilliseconds, "ms");

            var archive = Json.Read<CatalogsZipResponse>(await Post(address, RoutePath.Catalogs.GetZip, ""))!;
            // The preparation ran beside the start; it is awaited here so that the first unpacking
            // isn't charged with the rest of it.
            await prepared;
            foreach (string key in (string[])["catalogs.unpack.first", "catalogs.unpack.later"])
            {
                var unpack = Stopwatch.StartNew();
                Json.Read<CatalogsAllResponse>(Zip.Decompress(archive.RawData));
                Print(key, unpack.Elapsed.TotalMilliseconds, "ms");
            }

            var times = new ConcurrentBag<double>();
            TimeSpan before = services.TotalProcessorTime;
            await Task.WhenAll(Enumerable.Range(0, Players).Select(i => Play(address, i, times)));
            // With 5000 times the median is the one at index 2500 and the 99th percentile the one
            // at 4950, which leaves 49 behind it.
            double[] sorted = [.. times.Order()];
            Print("backend.requests", sorted.Length / _duration.TotalSeconds, "1/s");
            Print("backend.median", sorted[sorted.Length / 2], "ms");
            Print("backend.p99", sorted[sorted.Length * 99 / 100], "ms");
            // Process keeps figures that it has read; without this the memory could be an old one.
            services.Refresh();
            // holds whatever else the machine does meanwhile
            Print(
                "backend.processor",
                (services.TotalProcessorTime - before).TotalMilliseconds / sorted.Length,
                "ms/request"
            );
            Print("backend.memory", services.WorkingSet64 / 1e6, "MB");
        }
        finally
        {
            // The process must be gone before its folder is deleted, as it may still hold files
            // open there.
            services.Kill();
            services.WaitForExit();
            data.Delete(recursive: true);
        }
    }

    private static async Task Play(Uri address, int number, ConcurrentBag<double> times)
    {
        // Signs in without being timed. The number in DeviceUid makes each a player of his own,
        // and the token from the reply goes with all his later requests.
        var player = Json.Read<AuthResponse>(
            await Post(
                address,
                RoutePath.Auth.Authorize,
                "",
                (
                    "data",
                    Json.Write(
                        new AuthRequest
                        {
                            DeviceUid = $"bench {number}",
                            Platform = Platform.Native,
                            Version = "1.0",
                        }
                    )
                )
            )
        )!;
        await Task.Delay(Random.Shared.Next(1000));
        // The pause is the loop's last step, half a second on average. A round begun in time is
        // finished, so the run may last longer than eight seconds. At six requests a round, 200
        // players send at most about 2400 a second.
        for (var played = Stopwatch.StartNew(); played.Elapsed < _duration; await Task.Delay(Random.Shared.Next(1000)))
        {
            long battle = Json.Read<long>(
                await Timed(RoutePath.Battle.CreateBattle, ("battleModeId", "6"), ("mapId", "1"))
            );
            await Timed(RoutePath.Battle.StartBattle, ("battleId", battle.ToString()));
            await Timed(
                RoutePath.Statistic.UpdateStatistic,
                (
                    "data",
                    Json.Write(
                        new UserCharacterStatistic[]
                        {
                            new()
                            {
                                CharacterId = 1,
                                Kills = 3,
                                SecondsPlayed = 20,
                            },
                        }
                    )
                )
            );
            await Timed(
                RoutePath.Battle.FinishBattle,
                (
                    "data",
                    Json.Write(
                        new FinishBattleRequest(
                            battle,
                            new()
                            {
                                Place = 2,
                                Part = 0.2f,
                                Result = BattleResult.Win,
                            }
                        )
                    )
                )
            );
            await Timed(RoutePath.Offers.GetUserOffers);
            await Timed("");
        }

        async Task<string> Timed(string route, params (string, string)[] fields)
        {
            // The time runs from building the request to reading the whole reply; a failed request
            // throws before it is added.
            long start = Stopwatch.GetTimestamp();
            string reply = await Post(address, route, player.Token, fields);
            times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            return reply;
        }
    }

    private static async Task<string> Post(
        Uri address,
        string route,
        string token,
        params (string Name, string Value)[] fields
    )
    {
        // An empty route stands for the ping: HEAD on the root, without a body, so fields given
        // with it would be ignored.
        using var request = new HttpRequestMessage(
            route == "" ? HttpMethod.Head : HttpMethod.Post,
            new Uri(address, route)
        );
        if (route != "")
            request.Content = new FormUrlEncodedContent(
                fields.Select(field => KeyValuePair.Create(field.Name, field.Value))
            );
        request.Headers.Add("token", token);
        request.Headers.Add("requestId", Guid.NewGuid().ToString("N"));
        using HttpResponseMessage answer = await _http.SendAsync(request);
        // An error status throws, which ends this player's part and, through WhenAll, fails the
        // run once the others are done.
        return await answer.EnsureSuccessStatusCode().Content.ReadAsStringAsync();
    }

    private static async Task<bool> Answers(Uri address)
    {
        try
        {
            return await _http.GetStringAsync(address) != "";
        }
        catch (HttpRequestException)
        {
            // Nobody listens there yet; GetStringAsync also throws this for an error status.
            return false;
        }
    }

    private static void Print(string key, double value, string unit) =>
        Console.WriteLine(FormattableString.Invariant($"{key} {value:0.##} {unit}"));
}
