/*
 * Names the phases of a Touch; Began is the default value.
 */
using System.Numerics;
using Raylib_cs;

namespace Engine;

public enum TouchPhase { Began, Moved, Stationary, Ended, Canceled }
