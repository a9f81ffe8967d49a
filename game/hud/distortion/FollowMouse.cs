namespace Grimwall;

/// <summary>Puts its node at the mouse's position in pixels, in place of the cursor.</summary>
[Dormant("For scenes that try out effects.")]
public sealed class FollowMouse : Component
{
    protected override void OnEnable() => Keys.CursorHidden = true;

    protected override void OnDisable() => Keys.CursorHidden = false;

    protected override void OnFrame() => Node.Position = new(Keys.Pointer, 0);
}
