namespace Grimwall;

// These do nothing when a scene names them: a map's geometry is merged and lit before it is loaded.
[Dormant("A marker without behaviour, which nothing looks for.")]
public sealed class CombineStaticMeshes : Component;
