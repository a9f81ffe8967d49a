/*
 * Keeps one overlay node per sight id in a static dictionary, so callers reach the overlays
 * without a reference to the component. AddSight must come first; SetSightActive then shows or
 * hides the overlay and RemoveSight destroys it. The living container supplies the parent for new
 * overlays and the blink image. When a match completes, the overlays are destroyed and the blink
 * is made transparent.
 */
namespace Grimwall;

/// <summary>Holds the full-screen scope overlays, by the sight's id.</summary>
public sealed class SightContainer : Component
{
    private static Dictionary<short, Node> _sights = [];

    [FromTemplate]
    private Graphic _blinkImage;

    public static SightContainer? Instance
    {
        get => field.Alive();
        private set;
    }

    protected override void OnWake()
    {
        // The static dictionary outlives the component; an id left from an earlier container would
        // make AddSight return null.
        _sights = [];
        Events.OnMatchCompleted += MatchFinished;
        Instance = this;
    }

    protected override void OnDestroy() => Events.OnMatchCompleted -= MatchFinished;

    private void MatchFinished()
    {
        foreach (Node sight in _sights.Values)
            sight.Destroy();
        _sights.Clear();
        SetAlpha(0);
    }

    /// <summary>Creates a sight's overlay, hidden; returns null when it exists already.</summary>
    public static Node? AddSight(short id, Template template)
    {
        if (_sights.ContainsKey(id) || Instance is not { } container)
            return null;
        Node sight = template.Instantiate(container.Node, copy => copy.Active = false);
        sight.ResetPlace();
        return _sights[id] = sight;
    }

    public static void RemoveSight(short id)
    {
        if (_sights.Remove(id, out Node? sight))
            sight.Destroy();
    }

    public static bool HasSight(short id) => _sights.ContainsKey(id);

    public static bool HasSight(VisualExtensions.WeaponDevice? device) =>
        device is not null && HasSight(device.Data.Id);

    /// <summary>
    /// Throws KeyNotFoundException for an id that was not added, unlike SetSightActive, which
    /// ignores it.
    /// </summary>
    public static Node GetSight(short id) => _sights[id];

    public static void SetSightActive(short id, bool state)
    {
        if (_sights.TryGetValue(id, out Node? sight))
            sight.Active = state;
    }

    /// <summary>Sets the opacity of the blink that covers the switch into and out of the scope.</summary>
    public static void SetAlpha(float alpha)
    {
        if (Instance is { } container)
            container._blinkImage.Alpha = alpha;
    }
}
