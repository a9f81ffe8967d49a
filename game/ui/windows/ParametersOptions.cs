namespace Grimwall;

/// <summary>The section that the options open with.</summary>
public readonly record struct ParametersOptions(CategoryOptions Category);
