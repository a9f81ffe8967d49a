using System.Collections;
using System.Numerics;

namespace CharacterPrefabSystem;

public enum BodyModeType { Arms = 0, FullBody = 1 }
