/*
 * A common base type for windows, adding no members to Rect.
 */
namespace Grimwall;

public abstract class WindowBase : Rect;
