namespace Grimwall;

/// One part of the game's settings.
public abstract class ConfigBase : Asset;
