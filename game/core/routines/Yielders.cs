namespace Grimwall;

/// <summary>Wait instructions for routines. Game-time waits are cached, so that waiting doesn't allocate.</summary>
public static class Yielders
{
    private static readonly Dictionary<float, WaitSeconds> _timeIntervals = new(100);
    private static readonly Func<bool> MainPlayerExists = () => GlobalVariables.myPlayerExists;

    public static WaitEndOfFrame EndOfFrame { get; } = new();
    public static WaitFixedStep FixedUpdate { get; } = new();
    public static WaitUntil WaitMainPlayer => new(MainPlayerExists);

    public static WaitSeconds WaitForSeconds(float seconds)
    {
        if (!_timeIntervals.TryGetValue(seconds, out WaitSeconds? wait))
            _timeIntervals[seconds] = wait = new(seconds);
        return wait;
    }

    /// <summary>Keeps its own deadline, so each use needs a new one.</summary>
    public static WaitRealSeconds WaitForSecondsRealtime(float seconds) => new(seconds);

    public static IEnumerator WaitFrames(int count)
    {
        for (int i = 0; i < count; i++)
            yield return null;
    }
}
