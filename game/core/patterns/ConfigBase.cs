namespace Grimwall;

/// <summary>One part of the game's settings.</summary>
public abstract class ConfigBase : Asset;
