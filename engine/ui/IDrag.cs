/*
 * Implemented by elements that follow the pointer during a drag.
 */
namespace Engine;

public interface IDrag
{
    void OnDrag(Pointer pointer);
}
