namespace Grimwall;

/// <summary>Base of the thrown explosives. The owner's client decides when one explodes and whom it hits.</summary>
public abstract class ExplosionBase : NetworkComponent
{
    [FromTemplate]
    private int _hitMask;

    /// <summary>What it does, in this order.</summary>
    [FromTemplate]
    private List<Asset> _actions = [];
    public Grenade? Data { get; protected set; }
    protected readonly List<int> alreadyAffectedPlayers = [];
    protected readonly Collider[] colliders = new Collider[DamageColliders.FULL_ROOM];
    private bool _isSeenExploding;

    public abstract void AwakeIsMine(object?[] instantiationData);
    public abstract void AwakeIsClone(object?[] instantiationData);

    protected override void OnWake()
    {
        object?[] data = NetworkView.InstantiationData;
        Data = data is [short id, ..] ? DB.Grenades.GetItem(id) : null;
        PropManager.AddToPhotonMessageList(Node);
        if (NetworkView.IsMine)
            AwakeIsMine(data);
        else
            AwakeIsClone(data);
    }

    /// <summary>What is thrown over the edge of the map touches nothing and would fall for ever.</summary>
    protected override void OnFixedStep()
    {
        if (NetworkView.IsMine && Node.Position.Y < CharacterPlayer.LOWER_EDGE)
            Network.Destroy(Node);
    }

    public void Explode(bool needToDestroy) => Explode(needToDestroy, true);

    protected void Explode(bool needToDestroy, bool isSeen)
    {
        if (!NetworkView.IsMine || Data is null)
            return;
        int count = Physics.OverlapSphere(Node.Position, Data.Radius, colliders, _hitMask);
        ExecuteAllLocalActions(colliders, count);
        if (isSeen)
            NetworkView.Call(nameof(ExecuteAllPhotonActions), To.All, Node.Position);
        Array.Clear(colliders, 0, count);
        if (needToDestroy)
            Network.Destroy(Node);
    }

    /// <summary>
    /// Runs the actions once for each player, by his body hitbox, and for each collider of other targets.
    /// </summary>
    public void ExecuteAllLocalActions(Collider[] found, int count)
    {
        var targets = new List<TargetHelper>();
        for (int i = 0; i < count; i++)
        {
            if (!DamageColliders.All.TryGetValue(found[i], out IDamageGetter? getter))
                continue;
            if (getter is DamageGetterPlayer part)
            {
                if (part.VirtualPlayer is not { } player || part.TargetType == GetterType.Head)
                    continue;
                if (alreadyAffectedPlayers.Contains(player.Id))
                    continue;
                alreadyAffectedPlayers.Add(player.Id);
            }
            targets.Add(new(found[i]));
        }
        SetOwner();
        foreach (Asset action in _actions)
            (action as IExplosionAction)?.Execute(targets, this, NetworkView.IsMine);
    }

    [RemoteCall]
    public void ExecuteAllPhotonActions(Vector3 explosionPosition)
    {
        if (NetworkView.IsCallFromOwner)
            ShowExplosion(explosionPosition);
    }

    /// <summary>A thing is seen exploding once, however often peers say that it does.</summary>
    protected void ShowExplosion(Vector3 explosionPosition)
    {
        if (_isSeenExploding)
            return;
        _isSeenExploding = true;
        ShowEffects(explosionPosition);
    }

    protected virtual void ShowEffects(Vector3 explosionPosition)
    {
        SetOwner();
        foreach (Asset action in _actions)
            (action as IExplosionPhotonAction)?.ExecutePhoton(explosionPosition);
    }

    /// <summary>Shows what is left of an explosion that happened so many seconds ago.</summary>
    protected void ShowRemains(Vector3 explosionPosition, float age)
    {
        SetOwner();
        foreach (Asset action in _actions)
            (action as TeamRelyColoredParticles)?.Show(explosionPosition, age);
    }

    private void SetOwner()
    {
        VirtualPlayer? owner = Players.GetPlayer(NetworkView.Owner?.ActorNumber ?? 0);
        foreach (Asset action in _actions)
            (action as ITeamRelyAction)?.SetOwnerView(owner);
    }
}
