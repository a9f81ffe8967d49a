using System.Numerics;

namespace Engine;

/// <summary>
/// A node's collision shape. It moves with a running <see cref="Body"/> on its node or above, or else is static. Layer
/// and tag are the node's. A solid collider that moves all the time should have a kinematic body.
/// </summary>
public abstract class Collider : Component
{
    private bool _isTrigger;
    private bool _isHitBox;
    private bool _queued;
    private Vector3 _center;
    private Body? _body;
    private static int _made;
    internal readonly int Number = _made++;

    /// <summary>
    /// Counts how often the collider was enabled, so that overlaps from before raise a new enter event.
    /// </summary>
    internal int Life;
    internal int LayerBit;

    /// <summary>A trigger blocks nothing; it reports overlaps to the nodes and bodies of both colliders.</summary>
    public bool IsTrigger
    {
        get => _isTrigger;
        set
        {
            _isTrigger = value;
            Change();
        }
    }

    /// <summary>
    /// A hit box is found by rays and triggers, but bodies pass through it. For the parts of a character.
    /// </summary>
    public bool IsHitBox
    {
        get => _isHitBox;
        set
        {
            _isHitBox = value;
            Change();
        }
    }
    public Vector3 Center
    {
        get => _center;
        set
        {
            _center = value;
            Change();
        }
    }

    /// <summary>The body that the collider moves with, or null.</summary>
    public Body? Body
    {
        get
        {
            Physics.Update();
            return _body.Alive();
        }
    }
    internal Body? BodyNow => _body;
    internal bool IsSolid => !_isTrigger && !_isHitBox;

    protected sealed override void OnEnable()
    {
        Life++;
        Node.Changed += Change;
        Change();
    }

    protected sealed override void OnDisable()
    {
        Node.Changed -= Change;
        Change();
    }

    /// <summary>Queues the collider for an update before the next query or step.</summary>
    internal void Change()
    {
        if (_queued || (!IsRunning && !IsPlaced))
            return;
        _queued = true;
        Physics.Changed.Add(this);
    }

    private protected abstract bool IsPlaced { get; }

    internal void Place()
    {
        _queued = false;
        if (!IsRunning)
        {
            _body = null;
            Remove();
            return;
        }
        LayerBit = 1 << Node.Layer;
        _body = Body.Above(Node);
        AttachShapes(IsSolid ? _body : null);
    }

    /// <summary>Attaches the shape to the body, or to the static world if <c>body</c> is null.</summary>
    private protected abstract void AttachShapes(Body? body);
    private protected abstract void Remove();

    /// <summary>Drops the shapes of a disposed physics world and queues the collider for the new one.</summary>
    internal void Forget()
    {
        _queued = false;
        Lose();
        Change();
    }

    private protected abstract void Lose();
}
