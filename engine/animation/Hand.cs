/*
 * Indexes per-hand arrays such as HandPlace, so the values' order matters.
 */
namespace Engine;

public enum Hand
{
    Right,
    Left,
}
