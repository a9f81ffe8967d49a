namespace Grimwall;

/// <summary>Marks a scene; does nothing.</summary>
[Dormant("A marker without behaviour, which nothing looks for.")]
public sealed class AssetBundlesChecker : Component;
