namespace Grimwall;

/// Marks a scene; does nothing.
[Dormant("A marker without behaviour, which nothing looks for.")]
public sealed class AssetBundlesChecker : Component;
