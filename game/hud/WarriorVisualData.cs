using System.Numerics;

namespace Grimwall;

/// The first-person camera's position for this pair of arms.
public sealed class WarriorVisualData : Component { public Vector3 FPSCameraPos; }
