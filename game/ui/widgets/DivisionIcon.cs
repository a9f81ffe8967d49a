using System.Collections;
using System.Numerics;

namespace Grimwall;

public sealed class DivisionIcon;
