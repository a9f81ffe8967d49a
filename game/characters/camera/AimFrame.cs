namespace CharacterPrefabSystem;

/// <summary>A debug overlay that draws a screen rectangle in red, for tuning aim assistance.</summary>
[Dormant("A tuning aid, put into the battle display by hand.")]
public sealed class AimFrame : Graphic
{
    /// <summary>x, y, width and height in pixels, from the lower left.</summary>
    public Vector4 rect;

    protected override void Draw(Brush brush) => brush.Fill(rect.X, rect.Y, rect.Z, rect.W, "#FF0000");
}
