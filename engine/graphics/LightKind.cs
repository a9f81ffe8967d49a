/*
 * Separates suns, which Light.Sun looks for, from point lights.
 */
using System.Numerics;

namespace Engine;

public enum LightKind { Sun, Point }
