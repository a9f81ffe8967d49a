/*
 * Turns the drag of one finger into a rotation step for the camera. DoRotate claims a touch that
 * begins on the right half, follows it by its id and returns how far it moved since the previous
 * call, as a fraction of the resolution. Lose gives up the claim when the touch ends, so that a
 * later one can be taken.
 */
namespace CharacterPrefabSystem;

/// <summary>Look input from a touch that began on the right half of the screen.</summary>
public sealed class MobileCameraRotate : CameraRotate
{
    private const float VERTICAL_SENCE_COEFF = 0.85f;
    private const float HORIZONTAL_SENCE_COEFF = 1;
    private static readonly float AIM_SENSITIVITY = 350;

    private Vector2 lastRes;
    private int touchId = -1;
    private bool isTouchSet;
    private bool isNewTouch = true;

    public override float GetAimSensitivity() => AIM_SENSITIVITY;

    public override Vector3 DoRotate()
    {
        IReadOnlyList<Touch> touches = Keys.Touches;
        if (!isTouchSet)
        {
            foreach (Touch touch in touches)
            {
                // Only a touch in its Began phase is claimed, so a finger that slides over from
                // the left half is ignored.
                if (touch.Phase != TouchPhase.Began || touch.Position.X / CameraController.CurrentResolution.X <= 0.5f)
                    continue;
                isTouchSet = true;
                touchId = touch.Id;
                break;
            }
            if (!isTouchSet)
                return Vector3.Zero;
        }
        if (touches.Count == 0)
            return Lose();
        foreach (Touch touch in touches)
        {
            if (touch.Id != touchId)
                continue;
            if (touch.Phase is TouchPhase.Ended or TouchPhase.Canceled)
                return Lose();
            if (touch.Phase == TouchPhase.Began)
                return Vector3.Zero;
            // The axes are swapped because a vertical drag turns about X and a horizontal one
            // about Y: 192 pixels across a width of 1920 give 0.1.
            Vector2 now = new(
                -touch.Position.Y / CameraController.CurrentResolution.Y,
                touch.Position.X / CameraController.CurrentResolution.X
            );
            // The first sample has nothing to be compared with; lastRes may still hold the
            // previous touch's end, and the view would jump.
            Vector2 way = isNewTouch ? Vector2.Zero : now - lastRes;
            lastRes = now;
            isNewTouch = false;
            return new(way.X * VERTICAL_SENCE_COEFF, way.Y * HORIZONTAL_SENCE_COEFF, 0);
        }
        return Vector3.Zero;
    }

    private Vector3 Lose()
    {
        isTouchSet = false;
        isNewTouch = true;
        touchId = -1;
        return Vector3.Zero;
    }
}
