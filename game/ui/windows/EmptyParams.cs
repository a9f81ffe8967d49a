namespace Grimwall;

/// <summary>For windows that are opened with parameters but need none.</summary>
public readonly record struct EmptyParams;
