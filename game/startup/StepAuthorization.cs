/*
 * Requests authorization and saves the returned user ID in the preferences, where the next start
 * finds it. The static isDone turns true once the request has ended.
 */
namespace Grimwall;

/// Signs the device in.
public sealed class StepAuthorization(short id) : IStartupStep
{
    public static bool isDone;

    public short ID => id;

    public async Task ExecuteAsync()
    {
        IResponseHandler<Halcyon.Auth.AuthResponse> request = AuthApi.Authorize()
            .Subscribe(answer => CacheData.SaveDataToPrefs("UserId", answer.UserId.ToString()));
        await Tasks.Until(() => request.IsDone);
        isDone = true;
    }
}
