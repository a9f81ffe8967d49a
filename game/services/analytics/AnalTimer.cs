/*
 * Waits for the player's profile, picks one list of marks, then reports each mark through
 * AnalyticsManager until the list ends or the routine is stopped.
 */
namespace Grimwall;

/// <summary>Reports how long the game has been open, at fixed minute marks.</summary>
public sealed class AnalTimer : Component
{
    private readonly int[] _firstTimeMinutes = [1, 2, 3, 4, 5, 10, 15, 20, 25, 30, 35, 40];
    private readonly int[] _regularMinutes = [5, 10, 15, 20, 25, 30, 35, 40];

    protected override void OnStart() => StartRoutine(ReportMarks());

    public void StopTimer() => StopAllRoutines();

    private IEnumerator ReportMarks()
    {
        yield return new WaitUntil(() => UserData.PlayerProfile is not null);
        int passed = 0;
        foreach (int mark in UserData.FirstTime ? _firstTimeMinutes : _regularMinutes)
        {
            // Marks are totals, so only the difference is waited: from 5 to 10 that is 300
            // seconds.
            yield return new WaitSeconds((mark - passed) * 60);
            AnalyticsManager.SessionTime(mark);
            passed = mark;
        }
    }
}
