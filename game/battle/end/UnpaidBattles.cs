namespace Grimwall;

/// <summary>
/// Keeps the result of a finished battle on disk until the server has answered it. What a crash or a lost server
/// interrupts is sent at the next start; the server pays each battle once.
/// </summary>
public static class UnpaidBattles
{
    private static string Key => KnownStore.KeyFor("UnpaidBattles");

    private static List<FinishBattleRequest> Read() =>
        CacheChanges.TryRead(Key, out List<FinishBattleRequest>? results) ? results : [];

    private static List<FinishBattleRequest> AllBut(long battleId) => Read().FindAll(kept => kept.BattleId != battleId);

    private static void Write(List<FinishBattleRequest> results) => Preferences.Protected.Set(Key, Json.Write(results));

    public static void Keep(FinishBattleRequest result) => Write([.. AllBut(result.BattleId), result]);

    public static IResponseHandler<FinishBattleResponse> Send(FinishBattleRequest result)
    {
        Keep(result);
        IResponseHandler<FinishBattleResponse> request = BattlesApi.Battles.FinishBattle(result);
        request
            .Subscribe(_ => Write(AllBut(result.BattleId)))
            .Otherwise(() =>
            {
                bool wasRefused = request.Exception is null;
                if (wasRefused)
                    Write(AllBut(result.BattleId));
            });
        return request;
    }

    /// <summary>Call it before the profile is loaded, which then holds the rewards.</summary>
    public static async Task SendAll()
    {
        foreach (FinishBattleRequest result in Read())
        {
            IResponseHandler<FinishBattleResponse> request = Send(result);
            await Replies.Until(() => request.IsDone);
        }
    }
}
