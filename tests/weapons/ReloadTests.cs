/*
 * Reloads a weapon at a low and a high frame rate, with an empty and a filled clip, and checks
 * that the magazine doesn't slide in the left hand while it is out.
 */
using Xunit;

public sealed class ReloadTests : IDisposable
{
    private readonly Yard _yard = new();

    public void Dispose() => _yard.Dispose();

    [Theory]
    [InlineData(10, 0)]
    [InlineData(10, 30)]
    [InlineData(144, 0)]
    public void TheMagazineStaysInTheHandAtAnyFrameRate(int framesASecond, int roundsLeft)
    {
        const short beeEater = 10;
        _yard.Stand(0, -14);
        _yard.Me.WeaponController.ChangeWeapon(Slot.Primary, new([], beeEater, 1), false, null);
        Loop.Run(2);
        WeaponLogic weapon = _yard.Me.WeaponController.CurrentWeapon!;
        Node hand = _yard.Me.CharacterBody!.Find("HandLeft")!;
        Node magazine = weapon.Node.Find("Magazine")!;
        Vector3 seat = magazine.LocalPosition;
        var places = new List<Vector3>();
        weapon.Ammo.InClip = roundsLeft;
        Loop.Frame(1f / framesASecond);
        weapon.Reload(null, false);
        while (weapon.Reloading)
        {
            Loop.Frame(1f / framesASecond);
            // Only places more than 6 cm from the seat count, as nearer ones may belong to the
            // magazine going in or out.
            if (Vector3.Distance(magazine.LocalPosition, seat) > 0.06f)
                places.Add(hand.ToLocal(magazine.Position));
        }
        // Assert.All passes on an empty list, so this makes sure that the magazine was seen out of
        // its seat.
        Assert.NotEmpty(places);
        Assert.All(places, place => Assert.InRange(Vector3.Distance(place, places[0]), 0, 0.005f));
    }
}
