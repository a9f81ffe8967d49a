namespace Grimwall;

/// The full-screen pictures of telescopic sights, by the sight's id.
public sealed class SightContainer : Component
{
    private static readonly Dictionary<short, Node> _sights = [];

    /// None when there is one already.
    public static Node? AddSight(short id, Template template) => null;
    public static void RemoveSight(short id) { }
    public static bool HasSight(short id) => _sights.ContainsKey(id);
    public static Node GetSight(short id) => _sights[id];
    public static void SetSightActive(short id, bool state) { }
    /// Of the blink between the two views.
    public static void SetAlpha(float alpha) { }
}
