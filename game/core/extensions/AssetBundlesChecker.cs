namespace Grimwall;

/// Marks a scene; does nothing.
public sealed class AssetBundlesChecker : Component;
