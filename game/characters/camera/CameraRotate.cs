using System.Numerics;

namespace CharacterPrefabSystem;

/// Base of the look input for one kind of device.
public abstract class CameraRotate
{
    /// Of this frame: x pitch, y yaw.
    public abstract Vector3 DoRotate();
    public abstract float GetAimSensitivity();
}

/// Look input from the mouse, while the cursor is locked.
public sealed class DesktopCameraRotate : CameraRotate
{
    private const float AIM_SENSITIVITY = 2;

    public override Vector3 DoRotate() => Keys.CursorLocked ? new(-Keys.Axis("Mouse Y"), Keys.Axis("Mouse X"), 0) : Vector3.Zero;
    public override float GetAimSensitivity() => AIM_SENSITIVITY;
}
