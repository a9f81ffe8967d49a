namespace Logic;

public static class Extensions
{
    /// <summary>Formats a duration with its largest unit only: 25h, 5m, 59s.</summary>
    public static string GetShortString(this TimeSpan span) =>
        span.TotalHours >= 1 ? Texts.Format("short_hours", (int)span.TotalHours)
        : span.Minutes > 0 ? Texts.Format("short_minutes", span.Minutes)
        : Texts.Format("short_seconds", span.Seconds);

    /// <summary>Moves the element to just before the one now at the new index.</summary>
    public static void Move<T>(this IList<T> list, T element, int newIndex)
    {
        int index = list.IndexOf(element);
        list.RemoveAt(index);
        list.Insert(index < newIndex ? newIndex - 1 : newIndex, element);
    }

    /// <summary>Destroys all children; they are detached and out of sight by the time this returns.</summary>
    public static void DestroyChildren(this Node node)
    {
        foreach (Node child in node.Children.ToArray())
        {
            child.Active = false;
            child.Destroy();
        }
    }

    /// <summary>Enables or disables the colliders of the node and its descendants.</summary>
    public static void SetCollidersRecursively(this Node? node, bool enabled)
    {
        if (!node.IsAlive())
            return;
        if (node.Get<Collider>() is { } collider)
            collider.Enabled = enabled;
        foreach (Node child in node.Children)
            child.SetCollidersRecursively(enabled);
    }

    /// <summary>Whether the vector is non-zero and has no NaN component.</summary>
    public static bool IsValidAndValuable(this Vector3 vector) => vector.LengthSquared() >= 1e-10f;

    /// <summary>Rounds to a whole number, halves to the even neighbour.</summary>
    public static float Rounded(this float value) => MathF.Round(value);
}
