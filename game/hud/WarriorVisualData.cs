namespace Grimwall;

/// <summary>The first-person camera's position for this pair of arms.</summary>
public sealed class WarriorVisualData : Component
{
    public Vector3 FPSCameraPos;
}
