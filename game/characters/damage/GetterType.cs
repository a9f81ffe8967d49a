using System.Numerics;

namespace DamageSystem;

/// The kind of body part that was hit.
public enum GetterType { Common = 0, Head = 1 }
