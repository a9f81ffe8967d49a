/*
 * Implemented by elements that react to the mouse wheel.
 */
namespace Engine;

public interface IWheel
{
    void OnWheel(Pointer pointer);
}
