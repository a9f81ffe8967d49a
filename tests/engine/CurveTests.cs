/*
 * Checks that a curve read from text meets its keys, holds its end values outside them and refuses
 * keys whose times go backwards.
 */
using Xunit;

public class CurveTests
{
    [Fact]
    public void ACurvePassesItsKeysAndNeverSwingsBeyondThem()
    {
        Curve curve = Curve.Parse("0 0, 0.5 1, 0.6 1, 1 0.2");
        Assert.Equal([0, 0, 1, 1, 0.2f, 0.2f], new[] { -1, 0, 0.5f, 0.6f, 1, 9 }.Select(curve.At));
        float last = -1;
        for (float t = 0; t < 0.5f; t += 0.01f)
        {
            // The lower bound climbs with the curve, so a dip fails as well as an overshoot.
            Assert.InRange(curve.At(t), last, 1);
            last = curve.At(t);
        }
        Assert.Equal(0.25f, new Curve((0, 0), (1, 1)).At(0.25f), 1e-6);
        Assert.False(Curve.TryParse("1 0, 0 1", null, out _));
    }
}
