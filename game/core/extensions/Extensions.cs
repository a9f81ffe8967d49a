using System.Numerics;

namespace Logic;

public static class Extensions
{
    /// The biggest unit alone: 25h, 5m, 59s.
    public static string GetShortString(this TimeSpan span) =>
        span.TotalHours >= 1 ? $"{(int)span.TotalHours}h" : span.Minutes > 0 ? $"{span.Minutes}m" : $"{span.Seconds}s";

    /// Puts it just before what stands at the new index.
    public static void Move<T>(this IList<T> list, T element, int newIndex)
    {
        int index = list.IndexOf(element);
        list.RemoveAt(index);
        list.Insert(index < newIndex ? newIndex - 1 : newIndex, element);
    }

    /// They are gone from it when this returns.
    public static void DestroyChildren(this Node node) { foreach (Node child in node.Children.ToArray()) child.Destroy(); }

    /// With all below it.
    public static void SetCollidersRecursively(this Node? node, bool enabled)
    {
        if (!node.IsAlive()) return;
        if (node.Get<Collider>() is { } collider) collider.Enabled = enabled;
        foreach (Node child in node.Children) child.SetCollidersRecursively(enabled);
    }

    /// Neither zero nor partly no number.
    public static bool IsValidAndValuable(this Vector3 vector) => vector.LengthSquared() >= 1e-10f;
    /// Halves go to the even neighbour.
    public static float Rounded(this float value) => MathF.Round(value);
}
