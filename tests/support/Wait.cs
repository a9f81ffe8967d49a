using System.Diagnostics;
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

    /// <summary>Blocks until the services at the address answer. On a busy machine their start takes seconds.</summary>
    public static void ForServices(string address)
    {
        using var http = new HttpClient();
        for (var waited = Stopwatch.StartNew(); ; Thread.Sleep(20))
        {
            Assert.True(waited.Elapsed.TotalSeconds < 60, "the services don't answer");
            try
            {
                if (http.GetAsync(address).Wait(1000))
                    break;
            }
            catch (AggregateException) { }
        }
    }
}
