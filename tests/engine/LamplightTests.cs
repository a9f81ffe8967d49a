/*
 * Compares a lamp's light with walls in the way to the same lamp's light without them, for figures
 * around one wall and one bridge.
 */
using Xunit;

public sealed class LamplightTests
{
    [Theory]
    [InlineData("beside the lamp", -2, 1, 0, true)]
    [InlineData("before the wall", 1.5f, 2, 0, true)]
    [InlineData("past the wall's end", 3, 1, 5, true)]
    [InlineData("behind the wall", 3, 2, 0, false)]
    [InlineData("on the bridge above", 0, 4, 0, false)]
    public void WallsAndFloorsKeepALampsLightFromAFigure(string place, float x, float y, float z, bool isLit)
    {
        var lamp = new Lamp(new(0, 2, 0), Vector3.One, Reach: 8);
        MeshBuilder plan = new MeshBuilder { Touches = [] }
            .Box("#808080", 2, 1.5f, 0, 0.3f, 3, 4)
            .Box("#808080", 0, 3, 0, 3, 0.2f, 10);
        var figure = new Vector3(x, y, z);

        // Dividing by the open light cancels the loss over distance: 1 means nothing is in the
        // way. Past the wall's end, the line crosses x = 2 at z = 3.33, clear of it.
        float part = new WalledLamp(lamp, [.. plan.Occluders]).At(figure).X / lamp.At(figure).X;
        Assert.True(isLit ? part == 1 : part < 0.3f, $"{place} he gets {part} of its light");
    }
}
