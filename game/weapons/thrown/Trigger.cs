/*
 * Passes the enter, stay and exit callbacks of its volume on as events, if the collider's layer is
 * in the _layers mask. The events start with empty delegates, so they can be raised without
 * subscribers.
 */
namespace Grimwall;

/// <summary>Reports the colliders that enter its volume, filtered by layer.</summary>
public sealed class Trigger : Component
{
    [FromTemplate]
    private int _layers;

    public event Action<Collider> OnEnter = delegate { };
    public event Action<Collider> OnStay = delegate { };
    public event Action<Collider> OnExit = delegate { };

    protected override void OnTriggerEnter(Collider other)
    {
        if (Counts(other))
            OnEnter(other);
    }

    protected override void OnTriggerStay(Collider other)
    {
        if (Counts(other))
            OnStay(other);
    }

    protected override void OnTriggerExit(Collider other)
    {
        if (Counts(other))
            OnExit(other);
    }

    /// <summary>
    /// The shift is done before the &amp;. With a mask of binary 1000, layer 3 gives 1 and counts,
    /// while layer 2 gives binary 10, whose lowest bit is 0.
    /// </summary>
    private bool Counts(Collider other) => (_layers >> other.Node.Layer & 1) != 0;
}
