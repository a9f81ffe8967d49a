namespace Grimwall;

/// <summary>Ends an effect after its lifetime: returns it to the pool, destroys it or deactivates it.</summary>
public sealed class TimeToBlocksContainer : Component
{
    public float time;

    [FromTemplate]
    private bool _toBlocksContainer;

    [FromTemplate]
    private bool _ignoreTimeScale;
    public bool destroy;

    private bool _disabling;
    private bool _inited;
    private float _timer;
    private string _goName = "";
    private Action? _return;

    /// <summary>Remembers the name under which it belongs to the pool.</summary>
    public void Init()
    {
        if (_inited)
            return;
        _goName = Node.Name;
        _inited = true;
    }

    protected override void OnStart() => Init();

    protected override void OnEnable()
    {
        _timer = 0;
        CancelAfter(); // it is in use again
    }

    protected override void OnFrame()
    {
        _timer += _ignoreTimeScale ? Clock.RealDelta : Clock.Delta;
        if (_timer < time)
            return;
        if (_toBlocksContainer)
        {
            _disabling = true;
            Return();
            _disabling = false;
        }
        else if (destroy)
            Node.Destroy();
        else
            Node.Active = false;
    }

    protected override void OnDisable()
    {
        if (_toBlocksContainer && _inited && !_disabling && Node.Parent is not null)
            After(0.1f, _return ??= Return);
    }

    public void Return()
    {
        Init();
        ObjectPooler.ReturnToPool(Node, _goName);
    }
}
