/*
 * Counts a prop's damage locally and breaks it when the room says so. SendDamage lowers the hit
 * points and, at zero, asks the controller to send the news; Destroy runs when that call comes
 * back and throws the debris. The controller must call Init first, which ties Restore to the start
 * of a match, where the hit points are refilled and hidden debris is prepared.
 */
namespace Grimwall;

/// <summary>A prop that breaks. Whoever deals the last of its hit points tells everybody.</summary>
public sealed class SceneObject : Component, IDamageGetter
{
    private const float DEBRIS_FORCE = 2000;
    private const float DEBRIS_SECONDS = 6;

    /// <summary>Its debris is the template "Destroyable/" + this + "_Parts".</summary>
    [FromTemplate]
    private string _prefabName = "";

    /// <summary>Its hit points as a share of a player's.</summary>
    [FromTemplate]
    private float _healthCoef = 0.2f;
    private SceneObjectsController? _controller;
    private float _hitPoints = 100;
    private Node? _parts;
    private Collider? _collider;

    public int ID { get; set; }
    public bool Destroyed { get; private set; }
    public Action? onDestroy { get; set; }

    /// <summary>A node that is hidden together with the prop.</summary>
    public Node? PredictionClone { get; set; }

    public GetterType TargetType => GetterType.Common;
    public bool IsRealPlayer => false;
    public bool IsDead => false;

    public bool IsEnemy() => true;

    public bool IsEnemyForPlayer(VirtualPlayer? player) => true;

    protected override void OnWake() => RegisterCollider();

    protected override void OnDestroy()
    {
        UnregisterCollider();
        Events.OnMatchStarted -= Restore;
    }

    public void RegisterCollider()
    {
        _collider = Get<Collider>()!;
        DamageColliders.All[_collider] = this;
    }

    public void UnregisterCollider()
    {
        if (_collider is not null)
            DamageColliders.All.Remove(_collider);
    }

    public void Init(SceneObjectsController controller)
    {
        _controller = controller;
        // Removing the handler first keeps a second Init from subscribing Restore twice.
        Events.OnMatchStarted -= Restore;
        Events.OnMatchStarted += Restore;
    }

    /// <summary>Makes the prop whole, at the start of a match.</summary>
    public void Restore()
    {
        Node.Active = true;
        Destroyed = false;
        // With a share of 0.2 and 1000 hit points at the current level, the prop gets 200.
        _hitPoints = _healthCoef * DB.ProgressLevels.GetCurrentLevelModel().Hp;
        if (_parts is null)
            SpawnParts();
    }

    public void SpawnParts()
    {
        // The debris waits, inactive, as a child of the prop. If there is no such template, _parts
        // stays null and the prop breaks without debris.
        _parts = Content
            .Load<Template>($"{PrefabLoader.DESTROYABLE}{_prefabName}_Parts")
            ?.Instantiate(Node.Position, Node.Rotation, Node, parts => parts.Active = false);
    }

    public void TakeDamage(DamageInfo damageInfo, RayHit hit) => SendDamage(damageInfo, hit);

    public void TakeClearDamage(DamageInfo damageInfo, RayHit hit) => SendDamage(damageInfo, hit);

    public void SendDamage(DamageInfo damageInfo, RayHit hit)
    {
        // With 20 left, a hit of 35 gives 0. Further hits before the news returns send it again,
        // and Destroy ignores the repeats.
        _hitPoints = Math.Max(_hitPoints - damageInfo.damage, 0);
        if (_hitPoints > 0)
            return;
        // Without a living dealer the local player counts as the shooter. If he is missing too,
        // the direction is zero, and the debris gets no push.
        Node? shooter = damageInfo.DamageDealer?.PlayerGameObject.Alive() ?? GlobalVariables.myPlayer.Alive();
        Vector3 toShooter = shooter is null ? Vector3.Zero : Space.Normal(shooter.Position + Vector3.UnitY - hit.Point);
        _controller.Alive()?.DestroyObject(ID, hit.Point, toShooter);
    }

    /// <summary>Breaks the prop. Its debris flies against <c>direction</c>, which points to the shooter.</summary>
    public void Destroy(Vector3 point, Vector3 direction)
    {
        if (Destroyed)
            return;
        DestroyImmediately();
        if (_parts is not { } parts)
            return;
        // From here the debris no longer belongs to the prop, so the next Restore spawns a new
        // set. It hung below the node that was just hidden, hence it is detached before it is
        // shown.
        _parts = null;
        parts.SetParent(null);
        parts.Position = Node.Position;
        parts.Rotation = Node.Rotation;
        if (parts.Find("Particles") is { } dust && direction != Vector3.Zero)
            dust.Rotation = Space.LookRotation(-direction);
        parts.Active = true;
        // The force acts for one physics step: with a step of 0.02 s the impulse is 2000 * 0.02 =
        // 40.
        foreach (Body part in parts.GetAllBelow<Body>())
            part.AddImpulse(-direction * DEBRIS_FORCE * Clock.FixedStep, point);
        parts.Destroy(DEBRIS_SECONDS);
    }

    /// <summary>Hides the prop without debris.</summary>
    public void DestroyImmediately()
    {
        if (PredictionClone.IsAlive())
            PredictionClone.Active = false;
        Node.Active = false;
        onDestroy?.Invoke();
        Destroyed = true;
    }
}
