namespace Engine;

/// <summary>Receives a click: a press and a release over the same element.</summary>
public interface IPointerClick
{
    void OnPointerClick(Pointer pointer);
}
