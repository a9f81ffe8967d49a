/*
 * Plays the local player through simulated keys, mouse and touch, and checks where he stands,
 * where he looks and which events he raises. A test usually places him with Stand, gives input
 * through Keys or Yard and lets Loop advance the clock before it reads the result. Handlers on the
 * static Events are taken off again, or they would hear later tests.
 */
using Xunit;

public sealed class MovementTests : IDisposable
{
    private readonly Yard _yard = new();

    public void Dispose() => _yard.Dispose();

    private Vector3 At => _yard.Me.Node.Position;

    [Fact]
    public void HeWalksRunsAndStopsAtOnce()
    {
        // The input is a squared length: 0.7225 is 0.85 x 0.85 and still walking, 0.9 is a length
        // of about 0.95 and running.
        foreach (
            (float inputSquared, MoveState pace) in ((float, MoveState)[])
                [(0.1f, MoveState.DoNotMove), (0.7225f, MoveState.Go), (0.9f, MoveState.Run)]
        )
            Assert.Equal(pace, MainPlayerMovementTranslator.GetMoveState(inputSquared));
        var states = new List<MoveState>();
        Events.OnPlayerMoveStateChange += states.Add;
        _yard.Stand(0, -14, 90);
        Vector3 start = At;
        Yard.Hold(1, Key.W);
        float walked = Vector3.Distance(At, start);
        // He may glide on by up to 0.25 after the key is let go, but must be quite still after 0.3
        // seconds.
        Loop.Run(0.3f);
        Vector3 stopped = At;
        Loop.Run(0.2f);
        Assert.Equal(stopped, At);
        Assert.InRange(stopped.X - start.X - walked, 0, 0.25f);
        Assert.True(At.X > start.X + 3 && MathF.Abs(At.Z - start.Z) < 0.05f, $"{start} to {At}");
        Events.OnPlayerMoveStateChange -= states.Add;
        Assert.Equal([MoveState.Go, MoveState.DoNotMove], states);
    }

    [Fact]
    public void TheCourseCanBeMastered()
    {
        _yard.Stand(-14, 2);
        Yard.Hold(2.2f, Key.W);
        Assert.InRange(At.Y, 1.98f, 2.02f); // up the stairs
        Yard.Hold(2.2f, Key.W);
        Assert.InRange(At.Y, -0.02f, 0.02f); // down the ramp
        _yard.Stand(0, 6);
        Keys.Press(Key.W);
        Loop.Run(0.5f);
        Yard.Press(Key.Space);
        float highest = 0;
        // The condition is false in every round, so the loop runs its full 0.9 seconds and serves
        // only to sample the height.
        Loop.RunUntil(
            () =>
            {
                highest = Math.Max(highest, At.Y);
                return false;
            },
            0.9f
        );
        Keys.Release(Key.W);
        Assert.InRange(highest, 1.15f, 1.45f); // onto a crate as high as his chest
        Loop.Run(1);
        Assert.Equal(0, _yard.Errors);
    }

    [Fact]
    public void WhoFallsOutOfTheMapStandsAgainWithoutHavingDied()
    {
        int deaths = 0;
        Events.OnMyDeath += Count;
        // He drops from beside the map; four seconds cover the fall and his return.
        _yard.Me.Node.Position = new(100, 0, 0);
        Loop.Run(4);
        Events.OnMyDeath -= Count;
        Assert.Equal((0, false), (deaths, _yard.Me.IsDead));
        Assert.InRange(At.Y, -0.05f, 0.05f);
        void Count() => deaths++;
    }

    [Fact]
    public void TheViewStopsBeforeItTurnsOver()
    {
        _yard.Stand(0, -10);
        Node eyes = _yard.Me.PlayerCamera.Node;
        // Pixels upwards make the pitch negative. Both moves of 5000 stop at -80, and 37.6 pixels
        // down then give -70 at once, so what went past the limit is not stored.
        foreach (
            (float pixels, float pitch) in ((float, float)[])[(5000, -80), (5000, -80), (-37.6f, -70), (-5000, 80)]
        )
        {
            Keys.Turn(new(0, pixels));
            Loop.Run(0.1f);
            // Euler angles run from 0 to 360, so 350 is read as -10.
            float seen = eyes.Euler.X > 180 ? eyes.Euler.X - 360 : eyes.Euler.X;
            Assert.InRange(seen, pitch - 1.5f, pitch + 1.5f);
        }
        Keys.Turn(new(150, 0));
        Loop.Run(0.1f);
        Assert.InRange(Space.Angle(_yard.Me.Node.Rotation, Quaternion.Identity), 20, 60); // the body follows
        Assert.InRange(MathF.Abs(eyes.Euler.Y - _yard.Me.Node.Euler.Y), 0, 0.1f);
    }

    [Fact]
    public void TheMouseIsFreeOnceTheMatchIsOver()
    {
        Assert.True(Keys.CursorLocked);
        Events.MatchCompleted();
        Loop.Run(0.1f);
        Assert.False(Keys.CursorLocked);
    }

    [Fact]
    public void ShotsLiftTheViewWhichThenComesBack()
    {
        _yard.Stand(-20, -20);
        Node eyes = _yard.Me.PlayerCamera.Node;
        // Here up is positive: a stored 350 becomes 10.
        float Pitch() => eyes.Euler.X > 180 ? 360 - eyes.Euler.X : -eyes.Euler.X;
        Loop.Run(1);
        float before = Pitch(),
            highest = before;
        Keys.PressMouse();
        Loop.RunUntil(
            () =>
            {
                highest = Math.Max(highest, Pitch());
                return false;
            },
            1
        );
        Keys.ReleaseMouse();
        Assert.InRange(highest - before, 0.4f, 6);
        Loop.Run(1.5f);
        Assert.InRange(Pitch() - before, -0.3f, 0.3f);
        Assert.True(_yard.Me.WeaponController.CurrentWeapon!.Ammo.InClip < 30);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheSightStaysUpWhileNothingCanBeReloaded(bool isFull)
    {
        var told = new List<bool>();
        _yard.Stand(0, -14);
        Loop.Run(2);
        AmmoBase rounds = _yard.Me.WeaponController.CurrentWeapon!.Ammo;
        // Clip and reserve both have to be empty, or a reload would be possible and could lower
        // the sight.
        if (!isFull)
            rounds.InClip = rounds.Total = 0;
        Events.OnScopeChanged += told.Add;
        Keys.PressMouse(1);
        Loop.Run(1);
        if (isFull)
            Yard.Press(Key.R);
        Loop.Run(2);
        Keys.ReleaseMouse(1);
        Loop.Run(1);
        Events.OnScopeChanged -= told.Add;
        // One rise and one fall: a sight that was lowered and raised in between would add entries.
        Assert.Equal([true, false], told);
    }

    [Fact]
    public void WhoHoldsTheFireButtonFiresAsSoonAsTheWeaponIsUp()
    {
        _yard.Stand(0, -14);
        Loop.Run(2);
        Keys.PressMouse();
        foreach (Key key in (Key[])[Key.Two, Key.One])
        {
            // The button stays down through both changes, so rounds missing after 2.5 seconds show
            // that no new press was needed.
            Yard.Press(key);
            Loop.Run(2.5f);
            WeaponLogic weapon = _yard.Me.WeaponController.CurrentWeapon!;
            Assert.True(
                weapon.Ammo.InClip < weapon.LevelData.AmmoInClip,
                $"{key}: {(int)weapon.Ammo.InClip} of {weapon.LevelData.AmmoInClip}"
            );
        }
        Keys.ReleaseMouse();
        Loop.Run(0.1f);
        Assert.False(_yard.Me.WeaponController.CurrentWeapon!.isShooting);
    }

    [Fact]
    public void HeLeapsOnlyFromTheGround()
    {
        int leaps = 0;
        _yard.Me.CharacterEvents.onPlayerJump += () => leaps++;
        _yard.Stand(0, -12);
        // Twelve presses are spread over about a second and give one leap. The single press after
        // landing makes exactly two, so none of the earlier ones was saved up.
        for (int i = 0; i < 12; i++)
        {
            Yard.Press(Key.Space);
            Loop.Run(0.08f);
        }
        Assert.Equal(1, leaps);
        Loop.Run(0.5f);
        Yard.Press(Key.Space);
        Loop.Run(0.1f);
        Assert.Equal(2, leaps);
    }

    [Fact]
    public void AThumbSteersAndAnotherFingerLooks()
    {
        _yard.Stand(0, -12, 90);
        Node area = new("area"),
            stick = new("stick", area) { LocalPosition = new(200, 200, 0) },
            knob = new("knob", area);
        var thumb = new MobileMoveController(knob, stick, 50, new((0, 0), (1, 0.9f)));
        var finger = new MobileCameraRotate();
        var way = Vector3.Zero;
        var look = Vector3.Zero;
        // With a yaw of 90, ahead is +x and right is -z. 50 pixels upwards give 0.45, while 700 go
        // past the rim and give 0.9. Each row states both movement and pitch, so a touch for one
        // control that leaks into the other is noticed.
        foreach (
            (Vector2 from, Vector2 to, Vector3 expected, float pitch) in ((Vector2, Vector2, Vector3, float)[])
                [
                    (new(200, 200), new(200, 250), new(0.45f, 0, 0), 0), // ahead, which is where he looks: +x
                    (new(200, 200), new(900, 200), new(0, 0, -0.9f), 0), // past the rim, to his right
                    (new(600, 200), new(600, 300), default, 0), // the middle belongs to nobody
                    (new(900, 200), new(900, 272), default, -0.085f), // up
                ]
        )
        {
            Keys.MoveTo(from);
            Keys.PressMouse();
            Step();
            // One pixel sideways comes first, then the real way, so the last step is exactly to -
            // from: 72 pixels up and none sideways in the last row.
            Keys.MoveTo(from + new Vector2(1, 0));
            Step();
            Keys.MoveTo(to + new Vector2(1, 0));
            Step();
            Assert.True(
                Vector3.Distance(expected, way) < 0.02f && MathF.Abs(pitch - look.X) < 0.001f,
                $"{from} to {to}: {way}, {look}"
            );
            Keys.ReleaseMouse();
            Step();
            Assert.Equal((Vector3.Zero, Vector3.Zero), (way, look));
        }
        // Both controls are asked in every frame, whoever owns the touch, so each sees it begin
        // and end.
        void Step()
        {
            Loop.Frame(0.02f);
            way = thumb.InputMovement();
            look = finger.DoRotate();
        }
    }
}
