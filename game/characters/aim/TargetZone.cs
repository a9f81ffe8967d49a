/*
 * Turns a collider's radius and height into a slim upright box and projects it onto the screen.
 * The constructor fixes size and offset; GetScreenRectMan then places the box at a position and
 * encloses its eight projected corners in a rectangle.
 */
namespace Aim;

/// <summary>An aim zone: the upright box round a head or a body.</summary>
public sealed class TargetZone
{
    /// <summary>
    /// Refilled at a call, so the corners must be used before the next one.
    /// </summary>
    private readonly Vector3[] zone = new Vector3[8];
    private readonly Vector3 zoneParams;
    private readonly float zoneOffset;

    public TargetZone(float radius, float height)
    {
        zoneParams = CalcColliderParams(radius, height);
        zoneOffset = CalcOffset(height);
    }

    /// <summary>
    /// Full side lengths, halved later: radius 0.3 and height 2 give 0.1 by 1.76 by 0.1.
    /// </summary>
    public static Vector3 CalcColliderParams(float radius, float height) => new(radius / 3, height * 0.88f, radius / 3);

    public static float CalcOffset(float height) => height * 0.5f;

    public Box GetScreenRectMan(Vector3 position)
    {
        if (GlobalVariables.MyPlayerController?.PlayerCamera.Alive() is not { } camera)
            return default;
        Box onScreen = Box.None;
        foreach (Vector3 corner in GetBoundsPoints(position))
        {
            Vector3 point = camera.WorldToScreen(corner);
            // Flips the vertical axis, because the rectangle counts from the top.
            onScreen.Add(new(point.X, Screen.Height - point.Y));
        }
        return onScreen;
    }

    private Vector3[] GetBoundsPoints(Vector3 position)
    {
        // The position is the foot of the zone, so the middle lies half the collider's height
        // above it.
        Vector3 middle = position + new Vector3(0, zoneOffset, 0),
            min = middle - zoneParams / 2,
            max = middle + zoneParams / 2;
        zone[0] = min;
        zone[7] = max;
        zone[1] = min with { X = max.X };
        zone[2] = min with { Y = max.Y };
        zone[3] = min with { Z = max.Z };
        zone[4] = max with { Z = min.Z };
        zone[5] = max with { X = min.X };
        zone[6] = max with { Y = min.Y };
        return zone;
    }
}
