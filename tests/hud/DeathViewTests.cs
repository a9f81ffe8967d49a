using Xunit;

/// <summary>Tests what a player sees as he dies.</summary>
public sealed class DeathViewTests : IDisposable
{
    private readonly Yard _yard = new();

    public DeathViewTests()
    {
        _yard.ShowHud();
        ObserveCamera.Instance!.SetTarget(GlobalVariables.myPlayer); // as a match does
    }

    public void Dispose() => _yard.Dispose();

    private PlayerController Me => _yard.Me;
    private static Node Eye => ObserveCamera.Instance!.Node.GetBelow<Camera>()!.Node;

    /// <summary>The first bot shoots him dead.</summary>
    private void Fall()
    {
        WeaponLogic rifle = _yard.Bot.WeaponController.CurrentWeapon!;
        rifle.LevelData.Damage0 = 1_000_000;
        rifle.AddDamageToSend(new() { Collider = Me.damageGetterPlayer.Get<Collider>()! });
        Loop.Frame(Clock.FixedStep);
        Assert.True(Me.IsDead);
    }

    [Fact]
    public void TheFirstFrameOfADeathShowsWhatTheNextOneShows()
    {
        _yard.Stand(0, -14, yaw: 70);
        Fall();
        (Vector3 Place, Vector3 Way) first = (Eye.Position, Eye.Forward);
        Loop.Frame(Clock.FixedStep);
        Assert.Equal(0, Vector3.Distance(first.Place, Eye.Position), 0.01f);
        Assert.Equal(0, Vector3.Distance(first.Way, Eye.Forward), 0.01f);
    }
}
