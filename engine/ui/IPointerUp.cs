/*
 * Implemented by elements that react when a press is released.
 */
namespace Engine;

public interface IPointerUp
{
    void OnPointerUp(Pointer pointer);
}
