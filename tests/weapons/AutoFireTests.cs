/*
 * Aims the camera at chosen points of a bot and of another player's figure and checks whether
 * AutoFire.IsHaveEnemy agrees. The player stands DISTANCE before the target, and Degrees turns a
 * sideways or upward offset at that distance into a camera angle. Dispose has the neighbour leave
 * before the yard goes.
 */
using Xunit;

public sealed class AutoFireTests : IDisposable
{
    private const float DISTANCE = 8;
    private const float EYE = 1.64f;
    private readonly Yard _yard = new(shared: true);
    private readonly Neighbour _ben;

    public AutoFireTests() => _ben = new(_yard.Hub!);

    public void Dispose()
    {
        _ben.Leave();
        _yard.Dispose();
    }

    /// <summary>The crosshair is red then, and the rifle fires if the option is on.</summary>
    [Theory]
    [InlineData("the head", 0, 1.6f, true)]
    [InlineData("the neck", 0.03f, 1.47f, true)]
    [InlineData("a shoulder", 0.18f, 1.4f, true)]
    [InlineData("the belly", 0, 1, true)]
    [InlineData("a shin", -0.1f, 0.3f, true)]
    [InlineData("above the head", 0, 1.85f, false)]
    [InlineData("beside the body", 0.5f, 1, false)]
    public void ItSeesAnEnemyWhereShotsHit(string part, float x, float height, bool expected)
    {
        PlayerController human = Players.GetPlayer(_ben.Number)!.PlayerController!;
        _yard.Bot.Node.Position = new(0, 0, -6);
        foreach (PlayerController enemy in (PlayerController[])[_yard.Bot, human])
        {
            Vector3 at = enemy.Node.Position;
            _yard.Stand(at.X, at.Z - DISTANCE);
            Loop.Run(2);
            // Positive pitch looks down: height 1 lies 0.64 below the eye, about 4.6 degrees,
            // while 1.85 gives about -1.5 and looks above the head.
            CameraController.SetRotation(new(Degrees(EYE - height), Degrees(x), 0));
            Loop.Run(0.5f);
            Assert.True(AutoFire.IsHaveEnemy == expected, $"{part} of {enemy.Node}");
            // Takes the bot off its mark before the human's turn.
            _yard.Bot.Node.Position = new(9, 0, 9);
        }
    }

    [Fact]
    public void ItSeesTheEnemyInAWindowThatGrewDuringTheBattle()
    {
        Vector3 at = _yard.Bot.Node.Position;
        _yard.Stand(at.X, at.Z - DISTANCE);
        Loop.Run(2);
        CameraController.SetRotation(new(Degrees(EYE - 1), 0, 0));
        Screen.Resize(1920, 1080);
        Loop.Run(0.5f);
        // Restores the size before the assertion, so a failure does not leave later tests a larger
        // screen. No frame runs in between, so the value read still stems from the larger one.
        Screen.Resize(1280, 720);
        Assert.True(AutoFire.IsHaveEnemy);
    }

    private static float Degrees(float offset) => float.RadiansToDegrees(MathF.Atan2(offset, DISTANCE));
}
