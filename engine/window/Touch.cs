/*
 * A value for one touch, compared field by field, not by reference.
 */
using System.Numerics;
using Raylib_cs;

namespace Engine;

public readonly record struct Touch(int Id, TouchPhase Phase, Vector2 Position, Vector2 Delta);
