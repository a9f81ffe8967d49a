using System.Numerics;

namespace Engine;

public enum Hand { Right, Left }
