/*
 * Implemented by elements that want to know when a drag ends.
 */
namespace Engine;

public interface IEndDrag
{
    void OnEndDrag(Pointer pointer);
}
