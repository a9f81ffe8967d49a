using System.Numerics;

namespace Logic;

public static class Extensions
{
    /// Formats a duration with its largest unit only: 25h, 5m, 59s.
    public static string GetShortString(this TimeSpan span) =>
        span.TotalHours >= 1 ? $"{(int)span.TotalHours}h" : span.Minutes > 0 ? $"{span.Minutes}m" : $"{span.Seconds}s";

    /// Moves the element to just before the one now at the new index.
    public static void Move<T>(this IList<T> list, T element, int newIndex)
    {
        int index = list.IndexOf(element);
        list.RemoveAt(index);
        list.Insert(index < newIndex ? newIndex - 1 : newIndex, element);
    }

    /// Destroys all children; they are detached by the time this returns.
    public static void DestroyChildren(this Node node) { foreach (Node child in node.Children.ToArray()) child.Destroy(); }

    /// Enables or disables the colliders of the node and its descendants.
    public static void SetCollidersRecursively(this Node? node, bool enabled)
    {
        if (!node.IsAlive()) return;
        if (node.Get<Collider>() is { } collider) collider.Enabled = enabled;
        foreach (Node child in node.Children) child.SetCollidersRecursively(enabled);
    }

    /// Whether the vector is non-zero and has no NaN component.
    public static bool IsValidAndValuable(this Vector3 vector) => vector.LengthSquared() >= 1e-10f;
    /// Rounds to a whole number, halves to the even neighbour.
    public static float Rounded(this float value) => MathF.Round(value);
}
