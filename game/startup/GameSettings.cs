namespace Grimwall;

/// What a build is made with.
public sealed class GameSettings : Asset
{
    private const string FILE_NAME = "GameSettings";

    public bool isDebug;
    public LogContext logContext;
    public Store store = Store.GooglePlay;

    public static GameSettings Settings => field ??= Content.Load<GameSettings>(FILE_NAME) ?? new();
}
