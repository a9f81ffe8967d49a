using System.Numerics;

namespace Engine;

/// Receives a click: a press and a release over the same element.
public interface IPointerClick { void OnPointerClick(Pointer pointer); }
