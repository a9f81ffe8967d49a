namespace Grimwall;

/// For windows that are opened with parameters but need none.
public readonly record struct EmptyParams;
