/*
 * Names five easing curves; Linear is the default value, 0.
 */
namespace Engine;

public enum Ease
{
    Linear,
    Out,
    In,
    InOut,
    Bounce,
}
