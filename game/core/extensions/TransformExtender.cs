/*
 * Helpers for a node's place in the tree: destroying, switching, finding and listing children, and
 * moving a node to another parent. Except for the search by name, they reach direct children only.
 * Loops that change children run over a copy of the list, so a change to the collection can't
 * disturb the enumeration.
 */
namespace Grimwall;

public static class TransformExtender
{
    public static void DestroyAllChildren(this Node node)
    {
        foreach (Node child in node.Children.ToArray())
            child.Destroy();
    }

    public static void SetActiveAllChildren(this Node node, bool active)
    {
        foreach (Node child in node.Children.ToArray())
            child.Active = active;
    }

    /// <summary>
    /// An index outside the range leaves all children inactive.
    /// </summary>
    public static void ActivateOnlyOneChild(this Node node, int index)
    {
        Node[] children = [.. node.Children];
        for (int i = 0; i < children.Length; i++)
            children[i].Active = i == index;
    }

    /// <summary>
    /// The name must match exactly; children that share it are all activated, and without a match
    /// none is.
    /// </summary>
    public static void ActivateOnlyOneChild(this Node node, string name)
    {
        foreach (Node child in node.Children.ToArray())
            child.Active = child.Name == name;
    }

    /// <summary>
    /// Searches the node and its descendants, depth first, for a name that contains the text; null if not found.
    /// </summary>
    public static Node? FindTransformByNameContains(this Node node, string text)
    {
        // The node itself is tested first, so the result can be the starting node.
        if (node.Name.Contains(text))
            return node;
        foreach (Node child in node.Children)
            if (child.FindTransformByNameContains(text) is { } found)
                return found;
        return null;
    }

    public static void SetParentAndResetCoords(this Node node, Node? parent)
    {
        // The parent is set first, so that the reset applies to the node's place under the new
        // parent.
        node.SetParent(parent);
        node.ResetCoords();
    }

    public static void ResetCoords(this Node node) => node.ResetPlace();

    /// <summary>
    /// Returns a new list, so changing it doesn't alter the node's children.
    /// </summary>
    public static List<Node> GetAllChildGameObjects(this Node node) => [.. node.Children];
}
