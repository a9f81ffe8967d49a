/*
 * Links a collider to the character it belongs to and passes hits on to the client that controls
 * him. It enters itself in DamageColliders.All on waking, where a collider that was hit can be
 * looked up. TakeDamage and TakeClearDamage run on the dealer's side, check the teams and hand
 * over to SendDamage, which makes the remote call. Init must have supplied the network view and
 * the player's record first: until then nobody counts as an enemy and no damage is sent.
 */
namespace DamageSystem;

/// <summary>A character's hitbox. Filters out friendly fire and sends hits to the controlling client.</summary>
public sealed class DamageGetterPlayer : Component, IDamageGetter
{
    [FromTemplate]
    private GetterType _type;

    [FromTemplate]
    private Collider? _collider;
    private PlayerController? _player;
    private NetworkView? _photonView;
    private CharacterAnimator? _characterAnimator;

    public VirtualPlayer? VirtualPlayer { get; private set; }

    protected override void OnWake()
    {
        _characterAnimator ??= Node.Root.GetBelow<CharacterAnimator>(inactive: true);
        _collider ??= Get<Collider>();
        RegisterCollider();
    }

    protected override void OnStart() => _player ??= Node.GetAbove<PlayerController>();

    protected override void OnDestroy() => UnregisterCollider();

    public void RegisterCollider()
    {
        if (_collider is not null)
            DamageColliders.All[_collider] = this;
    }

    /// <summary>
    /// Removes the entry only if it is still this hitbox's own, so another that has since
    /// registered the same collider stays.
    /// </summary>
    public void UnregisterCollider()
    {
        if (_collider is not null && ReferenceEquals(DamageColliders.All.GetValueOrDefault(_collider), this))
            DamageColliders.All.Remove(_collider);
    }

    /// <summary>A human's record is found by who owns his body.</summary>
    public void Init(PlayerController player, VirtualPlayer? virtualPlayer)
    {
        _player = player;
        _characterAnimator = player.animator;
        _photonView = player.NetworkView;
        // A body without an owner has no actor number to search by, so its record should be passed
        // in.
        VirtualPlayer = virtualPlayer ?? Players.GetPlayer(player.NetworkView.Owner?.ActorNumber ?? 0);
    }

    /// <summary>The player who controls the character: its owner, or the master for a room object.</summary>
    public RoomPlayer? Owner => _photonView?.Owner ?? Network.Client.Master;
    public GetterType TargetType => _type;
    public bool IsRealPlayer => _player is not BotController;
    public bool IsDead => VirtualPlayer is { IsDead: true };

    public bool IsEnemy() => _photonView is not null && VirtualPlayer is { IsAlly: false };

    /// <summary>
    /// False for a null player, so a hit without a dealer counts as friendly here.
    /// </summary>
    public bool IsEnemyForPlayer(VirtualPlayer? player) => _photonView is not null && IsOnOtherTeamThan(player);

    private bool IsOnOtherTeamThan(VirtualPlayer? player) =>
        VirtualPlayer is not null && player is not null && player.team != VirtualPlayer.team;

    /// <summary>
    /// Only the collider is switched; its entry in DamageColliders.All stays.
    /// </summary>
    public void SetCollider(bool enabled)
    {
        if (_collider.IsAlive())
            _collider.Enabled = enabled;
    }

    /// <summary>
    /// A hit without a dealer is dropped unless it is self-damage. The struct arrives as a copy, so
    /// the bonus and the critical mark don't reach the caller's value, and one explosion can strike
    /// several characters without the bonus adding up.
    /// </summary>
    public void TakeDamage(DamageInfo damageInfo, RayHit hit)
    {
        if (!damageInfo.SelfDamage && !IsEnemyForPlayer(damageInfo.DamageDealer))
            return;
        damageInfo.damage = GetResultDamage(damageInfo.damage, damageInfo.DamageType);
        damageInfo.isCritical = _type == GetterType.Head;
        SendDamage(damageInfo, hit);
    }

    /// <summary>
    /// Unlike TakeDamage, it lets a hit without a dealer through and adds neither the explosion
    /// bonus nor the critical mark. isClear makes DamageResister.Reduce return before it touches
    /// the armour.
    /// </summary>
    public void TakeClearDamage(DamageInfo damageInfo, RayHit hit)
    {
        if (!damageInfo.SelfDamage && damageInfo.DamageDealer is { } dealer && !IsEnemyForPlayer(dealer))
            return;
        damageInfo.isClear = true;
        SendDamage(damageInfo, hit);
    }

    /// <summary>
    /// Applies the local player's armour bonus to explosion damage, which the thrower's client computes.
    /// </summary>
    public static float GetResultDamage(float damage, DamageType type) =>
        type == DamageType.Explosion
            ? damage + damage * DB.Armors.GetCurrentArmorLevel().ImproveExplosive / 100
            : damage;

    /// <summary>
    /// A stimulant tick that would take all remaining health is dropped whole, not reduced: at 5
    /// health a tick of 5 does nothing and a tick of 4 is sent.
    /// </summary>
    public void SendDamage(DamageInfo damageInfo, RayHit hit)
    {
        if (!_player.IsAlive() || _photonView is null || VirtualPlayer is null)
            return;
        // a stimulant never kills who took it
        if (damageInfo.DamageType == DamageType.AssaultUltaDOT && damageInfo.damage >= _player.Health.Value)
            return;
        _characterAnimator.Alive()?.HitTrigger();
        // For a minimised game the hit goes to all clients, marked onPause; otherwise the owner
        // alone gets it.
        if (_player.IsAppMinimized.Value)
        {
            damageInfo.onPause = true;
            _photonView.Call(nameof(PlayerController.GetDamageOnPause), To.AllInOrder, damageInfo);
        }
        else
            _photonView.Call(nameof(PlayerController.GetDamage), To.Owner, damageInfo);
        // Raised at once on the sending client, without waiting for the owner to apply the hit.
        Events.SendDamage(damageInfo, VirtualPlayer);
    }

    /// <summary>A pulse silences the abilities of enemies; bots have none.</summary>
    public void DisableUltimate(DamageInfo damageInfo, float seconds)
    {
        if (_photonView is { IsRoomObject: false } && IsEnemyForPlayer(damageInfo.DamageDealer))
            _photonView.Call(nameof(PlayerController.DisableUltimate), To.Owner, seconds);
    }
}
