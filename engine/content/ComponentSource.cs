/*
 * Holds a component's type, place and field sources; On finds the node's first component whose
 * Source is this very object, or null.
 */
namespace Engine;

internal sealed class ComponentSource(Type type, Place place)
{
    public readonly Type Type = type;
    public readonly Place Place = place;
    public readonly List<(Member Member, Source Source)> Fields = [];

    public Component? On(Node node)
    {
        foreach (Component component in node.Components)
            if (component.Source == this)
                return component;
        return null;
    }
}
