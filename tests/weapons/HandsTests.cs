/*
 * Checks how the hands hide, raise the sight and lower it again, using a fighter from the armoury.
 * Take gives him a weapon with a known aiming time of 0.2 s, and the tests then step the loop to
 * points before and after that time. The scope events collect in _told, so a test can tell a
 * finished aim from one that was broken off.
 */
using Xunit;

public sealed class HandsTests : IDisposable
{
    private readonly Armoury _armoury = new();
    private readonly List<bool> _told = [];

    public HandsTests() => Events.OnScopeChanged += _told.Add;

    public void Dispose()
    {
        // The event is static and would go on calling this list after the test. A delegate made
        // anew from the same list and method equals the first, so this removes it.
        Events.OnScopeChanged -= _told.Add;
        _armoury.Dispose();
    }

    private HandsController Hands => _armoury.Fighter.Node.GetBelow<HandsController>()!;
    private PlayerCameras Eyes => _armoury.Fighter.camerasHandler!;

    private WeaponLogic Take(float magnification) =>
        _armoury.Take(
            new()
            {
                Magnification = magnification,
                AdsTime = 0.2f,
                AdsOutTime = 0.2f,
                AmmoInClip = 5,
                AmmoMax = 20,
                FireRate = 0.1f,
            }
        );

    [Theory]
    [InlineData(0.25f, 0.5f)]
    [InlineData(0, 0.02f)]
    public void HandsTakeTwiceTheTimeToGo(float asked, float taken)
    {
        Task hidden = Hands.HideHands(asked, default);
        double begin = Clock.Time;
        // With nothing asked the hands needn't lock, so only the 0.25 s case demands it.
        Assert.True(Hands.IsLocked || asked == 0);
        Wait.Until(() => hidden.IsCompleted, 5);
        // The margins allow about one frame less and two more: 0.25 s asked must take 0.479 s to
        // 0.541 s.
        Assert.InRange(Clock.Time - begin, taken - 0.021, taken + 0.041);
        Assert.False(Hands.IsLocked);
    }

    [Theory]
    [InlineData(1, 1.5f)]
    [InlineData(4, 4)]
    public void TheSightBringsThingsNearer(float magnification, float factor)
    {
        WeaponLogic weapon = Take(magnification);
        Hands.ToggleScope();
        Loop.Run(0.1f);
        Assert.True(Hands.IsLocked);
        Loop.Run(0.3f);
        // Magnification 1 still narrows the view by 1.5, from 42 to 28 for the weapon camera;
        // magnification 4 gives 14.5 and 10.5.
        Assert.Equal((58 / factor, 42 / factor), (Eyes.PlayerCamera.FieldOfView, Eyes.WeaponCamera.FieldOfView));
        Loop.Run(2);
        // the rear sight stands before the eye
        Assert.Equal(0, (weapon.VisualData.AimPoint.Position - Eyes.PlayerCamera.Node.Position).Length(), 0.002f);
        Hands.ToggleScope();
        Loop.Run(0.3f);
        Assert.Equal((58, false), (Eyes.PlayerCamera.FieldOfView, CameraController.IsScopeEnabled));
        Assert.Equal([true, false], _told);
    }

    [Fact]
    public void WhoChangesHisMindHasNotAimed()
    {
        Take(2);
        Hands.ToggleScope();
        Loop.Run(0.1f);
        Hands.ToggleScope();
        Loop.Run(0.5f);
        // The second toggle comes at 0.1 s, halfway up, so no true was announced before the false.
        Assert.Equal([false], _told);
    }

    [Fact]
    public void NobodyAimsWhileHeReloads()
    {
        WeaponLogic weapon = Take(2);
        Loop.Frame(0.02f);
        // One round of five leaves room in the clip for a reload.
        weapon.Ammo.InClip = 1;
        weapon.Reload(null, false);
        Hands.ToggleScope();
        Loop.Run(0.5f);
        Assert.Empty(_told);
    }
}
