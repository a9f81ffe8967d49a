using System.Numerics;

namespace CharacterPrefabSystem;

/// Marks the parameters that a camera effect is started with.
public interface IData;
