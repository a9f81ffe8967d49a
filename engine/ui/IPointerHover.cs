/*
 * Implemented by elements that react when the mouse comes (true) or goes (false).
 */
namespace Engine;

public interface IPointerHover
{
    void OnPointerHover(bool over);
}
