/*
 * Provides what the crosshair parts share: switching their node, colouring and placing strokes,
 * and fading out. Routines begun through Start are recorded, so Stop can end them together before
 * a part is shown again or hidden. Init must supply the host first, since the routines run on it.
 * The armour marker below is the simplest user: full opacity, a pause, then a fade.
 */
namespace Grimwall;

/// <summary>A part of a crosshair: a group of strokes, and the routines that move them.</summary>
public abstract class ReticleGUI
{
    [FromTemplate]
    protected Node entity;

    [FromTemplate]
    protected Image[] sides = [];
    protected Component host { get; private set; }
    private readonly List<Routine> _routines = [];

    protected ReticleGUI() { }

    /// <summary>
    /// Shares the node and the stroke array with the other part instead of cloning them. The host
    /// and the routine list are not taken over, so the new part needs its own Init.
    /// </summary>
    protected ReticleGUI(ReticleGUI other)
    {
        entity = other.entity;
        sides = other.sides;
    }

    public Node Entity => entity;
    public Image[] Sides => sides;

    public virtual void Init(Component host) => this.host = host;

    public virtual void OnDisable() { }

    public virtual void OnDestroy() { }

    public virtual void SetPosition(float value) { }

    public void SetActive(bool active) => entity.Active = active;

    protected void Stop()
    {
        foreach (Routine routine in _routines)
            routine.Stop();
        _routines.Clear();
    }

    protected Routine? Start(IEnumerator steps)
    {
        // No routine may come back from the host; nothing is recorded then and the caller gets
        // null.
        if (host.StartRoutine(steps) is not { } routine)
            return null;
        _routines.Add(routine);
        return routine;
    }

    protected void Hide()
    {
        // Stopping comes first, so that no routine goes on changing a part that has been hidden.
        Stop();
        SetActive(false);
    }

    protected void Show(Color color)
    {
        foreach (Image side in sides)
            side.Color = color;
        SetActive(true);
    }

    /// <summary>
    /// Lowers the opacity from 1 to 0 in 1 / speed seconds, so a speed of 2 takes half a second.
    /// The value is clamped at 0, and the last step does not yield, so the node is switched off in
    /// the same frame.
    /// </summary>
    protected IEnumerator Fade(float speed)
    {
        for (float t = 1; t > 0; )
        {
            t -= Clock.Delta * speed;
            foreach (Image side in sides)
                side.Alpha = Math.Max(t, 0);
            if (t > 0)
                yield return null;
        }
        SetActive(false);
    }

    /// <summary>Places the strokes diagonally, in the order upper left, upper right, lower right, lower left.</summary>
    protected void ToCorners(float v)
    {
        // For v = 4 the strokes go to (-4, 4), (4, 4), (4, -4) and (-4, -4).
        for (int i = 0; i < sides.Length; i++)
            sides[i].AnchoredPosition = new(i is 0 or 3 ? -v : v, i < 2 ? v : -v);
    }
}

/// <summary>The marker for a hit that broke an enemy's armour.</summary>
public sealed class ReticleArmorGUI : ReticleGUI
{
    private float _disableDelay = 0.3f;
    private float _disableSpeed = 3;
    private Routine? _disabling;

    public override void OnDisable() => Hide();

    public override void OnDestroy() => Stop();

    public void Enable()
    {
        // Without this, a fade left from an earlier hit would go on dimming the marker and then
        // hide it early.
        Stop();
        foreach (Image side in sides)
            side.Alpha = 1;
        SetActive(true);
        if (host.Node.ActiveInScene)
            _disabling = Start(Disable());
    }

    private IEnumerator Disable()
    {
        yield return Yielders.WaitForSeconds(_disableDelay);
        // With the values above, the marker is gone about 0.63 seconds after the hit: 0.3 of
        // waiting and 0.33 of fading.
        yield return Fade(_disableSpeed);
    }
}
