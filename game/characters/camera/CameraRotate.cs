namespace CharacterPrefabSystem;

/// <summary>Base of the look input for one kind of device.</summary>
public abstract class CameraRotate
{
    /// <summary>Of this frame: x pitch, y yaw.</summary>
    public abstract Vector3 DoRotate();
    public abstract float GetAimSensitivity();
}

/// <summary>Look input from the mouse, while the cursor is locked.</summary>
public sealed class DesktopCameraRotate : CameraRotate
{
    private const float AIM_SENSITIVITY = 2;

    public override Vector3 DoRotate() =>
        Keys.CursorLocked ? new(-Keys.Axis("Mouse Y"), Keys.Axis("Mouse X"), 0) : Vector3.Zero;

    public override float GetAimSensitivity() => AIM_SENSITIVITY;
}
