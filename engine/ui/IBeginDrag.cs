/*
 * Implemented by elements that want to know when a drag starts.
 */
namespace Engine;

public interface IBeginDrag
{
    void OnBeginDrag(Pointer pointer);
}
