using System.Numerics;

namespace Grimwall;

/// A part of a character whose material changes.
public class CharacterMaterial : Component;

/// Where the player's eyes are with these arms.
public sealed class WarriorVisualData : Component { public Vector3 FPSCameraPos; }
