/*
 * Posts form fields to the API routes over HTTP and reads the JSON replies. SignIn stores the
 * token and user id in Headers, which Post adds to each later request, so it comes before calls
 * that need a player. Ask wraps Post and deserializes what it returns.
 */
using Halcyon.Auth;

namespace Tests.Services;

/// <summary>A test client that calls the API routes directly, without the game's code.</summary>
public sealed class Caller(Func<Uri> address)
{
    private static readonly HttpClient _http = new();
    public readonly Dictionary<string, string> Headers = [];
    public long UserId { get; private set; }

    /// <summary>
    /// The address is looked up on each request, so a caller keeps working after Served restarts on
    /// another port.
    /// </summary>
    public Caller(Served served)
        : this(() => served.Address) { }

    public async Task<Caller> SignIn(string device)
    {
        var answer = await Ask<AuthResponse>(
            RoutePath.Auth.Authorize,
            new AuthRequest
            {
                DeviceUid = device,
                Platform = Platform.Native,
                Store = Store.GooglePlay,
                Language = Language.English,
                Version = "1.0",
            }
        );
        // Set by indexer, so signing in again replaces the old identity instead of failing on a
        // duplicate key.
        Headers["token"] = answer.Token;
        Headers["userId"] = answer.UserId.ToString();
        UserId = answer.UserId;
        return this;
    }

    public async Task<string> Post(string route, params (string Name, object Value)[] fields)
    {
        using var request = new HttpRequestMessage(HttpMethod.Post, new Uri(address(), route))
        {
            // An enum travels as its decimal number, not its name.
            Content = new FormUrlEncodedContent(
                fields.Select(field =>
                    KeyValuePair.Create(
                        field.Name,
                        field.Value is Enum number ? number.ToString("D") : field.Value.ToString()!
                    )
                )
            ),
        };
        foreach (var (name, value) in Headers)
            request.Headers.Add(name, value);
        using HttpResponseMessage answer = await _http.SendAsync(request);
        // A status outside 200 to 299 throws, so a refused request fails the test unless it
        // expects that.
        return answer.IsSuccessStatusCode
            ? await answer.Content.ReadAsStringAsync()
            : throw new HttpRequestException($"{route}: {answer.StatusCode}");
    }

    /// <summary>Opens a team battle and ends it with this result. Returns the last reply as it came.</summary>
    public async Task<string> Fight(ComplexBattleResult result)
    {
        // The id in this reply ties the start and finish requests to the same battle, so the three
        // must run in this order.
        long battle = await Ask<long>(RoutePath.Battle.CreateBattle, ("battleModeId", 6), ("mapId", 1));
        await Post(RoutePath.Battle.StartBattle, ("battleId", battle));
        return await Post(RoutePath.Battle.FinishBattle, ("data", Json.Write(new FinishBattleRequest(battle, result))));
    }

    public async Task<T> Ask<T>(string route, params (string Name, object Value)[] fields) =>
        Json.Read<T>(await Post(route, fields))!;

    /// <summary>
    /// Sends the whole object as JSON in one form field named "data".
    /// </summary>
    public Task<T> Ask<T>(string route, object data) => Ask<T>(route, ("data", Json.Write(data)));
}
