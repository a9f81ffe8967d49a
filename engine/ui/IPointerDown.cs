/*
 * Implemented by elements that react to a press, before any click.
 */
namespace Engine;

public interface IPointerDown
{
    void OnPointerDown(Pointer pointer);
}
