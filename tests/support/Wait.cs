using System.Runtime.CompilerServices;
using Xunit;

internal static class Wait
{
    /// <summary>
    /// Runs frames until the condition holds, and fails the test when the game seconds run out first.
    /// </summary>
    public static void Until(
        Func<bool> condition,
        float seconds,
        [CallerArgumentExpression(nameof(condition))] string what = ""
    ) => Assert.True(Loop.RunUntil(condition, seconds), $"Waited {seconds} game seconds in vain for {what}");
}
