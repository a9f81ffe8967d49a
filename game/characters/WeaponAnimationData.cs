namespace Grimwall;

/// How a weapon is held.
public sealed class WeaponAnimationData : Asset;
