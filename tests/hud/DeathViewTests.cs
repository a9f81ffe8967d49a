/*
 * Kills the player in a test yard and checks what his cameras show during the death and after a
 * replay. The constructor aims ObserveCamera at him; a test then places him with Stand before Fall
 * kills him, and Eye looks the camera node up anew at each use. Blocks built for a test hang under
 * _room, which Dispose destroys along with the yard.
 */
using Xunit;

/// <summary>Tests what a player sees as he dies and as he comes back.</summary>
public sealed class DeathViewTests : IDisposable
{
    private readonly Yard _yard = new();
    private readonly Node _room = new("room");

    public DeathViewTests()
    {
        _yard.ShowHud();
        ObserveCamera.Instance!.SetTarget(GlobalVariables.myPlayer); // as a match does
    }

    public void Dispose()
    {
        _room.Destroy();
        _yard.Dispose();
    }

    private PlayerController Me => _yard.Me;
    private static Node Eye => ObserveCamera.Instance!.Node.GetBelow<Camera>()!.Node;

    /// <summary>The first bot shoots him dead.</summary>
    private void Fall()
    {
        WeaponLogic rifle = _yard.Bot.WeaponController.CurrentWeapon!;
        // A million damage makes one hit enough. The frame below carries it out, and the assertion
        // stops a test that would go on with a living player.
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

    [Theory]
    [InlineData(6, 2.1, 2.4)]
    [InlineData(2.2, 1.95, 2.15)]
    public void WithAWallBehindHimHeLooksOverHisOwnHead(float ceiling, float lowest, float highest)
    {
        _yard.Stand(0, -14);
        Fall();
        // Without its height the direction stays level, so the block stands behind him whatever
        // the pitch of the camera.
        Vector3 way = Eye.Forward with { Y = 0 };
        Build(Me.Node.Position - Vector3.Normalize(way) * 5.5f + Vector3.UnitY * 5, 10);
        // A cube of side 2 centred at ceiling + 1 has its underside at ceiling, so the case of 2.2
        // leaves far less room above him than 6.
        Build(Me.Node.Position + Vector3.UnitY * (ceiling + 1), 2);
        Loop.Run(0.1f);
        Assert.InRange(Eye.Position.Y - Me.Node.Position.Y, lowest, highest);
        Assert.InRange(Vector3.Distance(Eye.Position, Me.Node.Position), 0, highest + 0.1f);
    }

    private void Build(Vector3 centre, float size)
    {
        var block = new Node("block") { Position = centre };
        block.SetParent(_room);
        block.Add<BoxCollider>(box => box.Size = new(size));
    }

    [Fact]
    public void TheFirstFrameOfANewLifeShowsNothingOfTheLast()
    {
        Network.InstantiateRoomObject("SceneBonusController", default, Quaternion.Identity);
        Loop.Run(0.2f);
        Node offer = InterfaceController.Instance!.Node.Find("Found")!;
        _yard.Stand(0, -14, yaw: 70);
        SceneBonusController.Instance!.CallBonusCreating(new(new(2), Me.Node.Position, BonusType.Weapon, 20, 79));
        Loop.Run(0.3f);
        // The offer has to be seen before the death, or its absence after the replay would prove
        // nothing.
        Assert.True(offer.ActiveInScene);
        Fall();
        Loop.Run(0.3f);

        Events.Replay();
        Assert.False(offer.ActiveInScene);
        // Read before any frame has run, so a view left over from the death would show as a jump
        // in the next frame.
        Vector3 first = Me.PlayerCamera.Node.Forward;
        Loop.Frame(Clock.FixedStep);
        Assert.Equal(0, Vector3.Distance(first, Me.PlayerCamera.Node.Forward), 0.02f);
    }
}
