using System.Numerics;

namespace Grimwall;

/// The section that the options open with.
public readonly record struct ParametersOptions(CategoryOptions Category);
