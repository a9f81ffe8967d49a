namespace Grimwall;

/// What a map looks like.
public sealed class MapSettings : Asset;
