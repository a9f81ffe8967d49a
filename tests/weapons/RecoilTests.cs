/*
 * Measures how far the pistol's sight strays from the middle of the view after a shot. The
 * constructor brings the pistol out with Key.Two, Fire sends one shot, and Heights samples the
 * following half second. One test fires while aiming, the other aims while the recoil still runs.
 */
using Xunit;

public sealed class RecoilTests : IDisposable
{
    private const float ArmsLength = 0.6f;
    private readonly Yard _yard = new();

    public RecoilTests()
    {
        _yard.Stand(0, -14);
        Yard.Press(Key.Two);
        Loop.Run(1);
    }

    public void Dispose()
    {
        Keys.ReleaseMouse(1);
        _yard.Dispose();
    }

    private WeaponController Weapons => _yard.Me.WeaponController;

    private static void Fire()
    {
        Keys.PressMouse(0);
        // One frame with the button down lets the press be seen.
        Loop.Frame(Clock.FixedStep);
        Keys.ReleaseMouse(0);
    }

    /// <summary>How far above the mark the pistol points in each frame of half a second, in metres.</summary>
    private List<float> Heights()
    {
        Node sight = Weapons.CurrentWeapon!.VisualData.AimPoint;
        Node eye = _yard.Me.camerasHandler!.WeaponCamera.Node;
        var heights = new List<float>();
        for (int i = 0; i < 25; i++)
        {
            Loop.Frame(Clock.FixedStep);
            // Taken at a point 0.6 m ahead of the sight, so a tilt counts as well as a lift: 3
            // degrees alone give about 0.03 m.
            heights.Add(eye.ToLocal(sight.Position + sight.Forward * ArmsLength).Y);
        }
        return heights;
    }

    [Fact]
    public void AnAimedPistolKicksAndComesBackToTheMark()
    {
        Keys.PressMouse(1);
        Loop.Run(1);
        Fire();
        List<float> heights = Heights();
        Assert.InRange(heights.Max(), 0.03f, 0.06f);
        Assert.InRange(heights.Min(), -0.01f, 0.001f);
        Assert.InRange(heights[^1], -0.001f, 0.001f);
    }

    [Fact]
    public void ASightRaisedDuringTheRecoilStaysOnTheMark()
    {
        Fire();
        Keys.PressMouse(1);
        // First wait for the lock to begin, then for its end; waiting for the end alone could
        // return before the sight starts to rise.
        Wait.Until(() => Weapons.Hands.IsLocked, 1);
        Wait.Until(() => !Weapons.Hands.IsLocked, 1);
        List<float> heights = Heights();
        Assert.InRange(heights.Max(), 0, 0.01f);
        Assert.InRange(heights.Min(), -0.01f, 0.001f);
    }
}
