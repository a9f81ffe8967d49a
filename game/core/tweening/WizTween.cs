namespace Grimwall;

/// <summary>Keeps an effect moving and turning, and ends it after a time.</summary>
[Dormant("No effect drifts and turns this way.")]
public sealed class WizTween : Component
{
    public bool onStart = true;
    public bool onEnable = true;

    /// <summary>Seconds; 0 for never.</summary>
    public float destroyAfter;
    public float disableAfter;
    public float returnToPoolAfter;

    /// <summary>Degrees a second about its own axes.</summary>
    public Vector3 rotateMe;

    /// <summary>Metres a second along its own axes.</summary>
    public Vector3 moveMe;

    protected override void OnStart()
    {
        if (onStart)
            Init();
    }

    protected override void OnEnable()
    {
        if (onEnable)
            Init();
    }

    protected override void OnDisable() => StopAllRoutines();

    public void Init()
    {
        StopAllRoutines();
        // what its last use has left must not end this one
        CancelAfter();
        if (!Space.Same(moveMe, Vector3.Zero))
            StartRoutine(Move());
        if (!Space.Same(rotateMe, Vector3.Zero))
            StartRoutine(Rotate());
        if (destroyAfter > 0)
            After(destroyAfter, Node.Destroy);
        if (disableAfter > 0)
            After(disableAfter, DisableObject);
        if (returnToPoolAfter > 0)
            After(returnToPoolAfter, ReturnToPool);
    }

    public IEnumerator Move()
    {
        while (true)
        {
            Node.Translate(moveMe * Clock.Delta);
            yield return null;
        }
    }

    public IEnumerator Rotate()
    {
        while (true)
        {
            Node.Turn(rotateMe * Clock.Delta);
            yield return null;
        }
    }

    public void DisableObject() => Node.Active = false;

    public void ReturnToPool()
    {
        StopAllRoutines();
        ObjectPooler.ReturnToPool(Node);
    }
}
