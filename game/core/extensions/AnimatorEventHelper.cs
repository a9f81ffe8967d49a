using System.Reflection;

namespace Grimwall;

/// <summary>
/// Forwards an animation event: calls the named method on the components of this node and its ancestors.
/// </summary>
[Dormant("No animation needs its marks passed up to another node.")]
public sealed class AnimatorEventHelper : Component
{
    [FromTemplate]
    private string call_1 = "";

    public void Call1()
    {
        for (Node? node = Node; node is not null; node = node.Parent)
        {
            foreach (Component component in node.Components.ToArray())
                component
                    .GetType()
                    .GetMethod(call_1, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, [])
                    ?.Invoke(component, BindingFlags.DoNotWrapExceptions, null, null, null);
        }
    }
}
