/*
 * Choices for a camera's background; Camera.Main passes over cameras set to Depth.
 */
using System.Numerics;

namespace Engine;

public enum CameraClear { Sky, Color, Depth }
