/*
 * Declares an empty sealed class, with no state or behaviour.
 */
namespace Grimwall;

public sealed class DivisionIcon;
