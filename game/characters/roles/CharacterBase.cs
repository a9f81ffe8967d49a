/*
 * Holds the player object and the assist record that the roles work on, and answers network
 * messages and frame callbacks with empty handlers. A role overrides the ones that concern it, so
 * a message that means nothing to it passes without effect. The two helpers at the end switch the
 * collider with which one character blocks another.
 */
namespace CharacterPrefabSystem;

/// <summary>Base of a character's roles: how it behaves on this client, depending on who controls it.</summary>
public abstract class CharacterBase(PlayerController player)
{
    /// <summary>Where a switched-off body waits.</summary>
    public static readonly Vector3 disablePosition = new(0, -1000, 0);

    protected readonly PlayerController Player = player;
    protected readonly AssistInfo assists = new();

    /// <summary>
    /// These three stay null until a role's Init fills them. CharacterBot sets no MinimizeDetector
    /// and CharacterPlayerClone no AutoHealer, so callers must allow for null.
    /// </summary>
    public MinimizeDetector? MinimizeDetector { get; protected set; }
    public AutoHealer? AutoHealer { get; protected set; }
    public Inventory? Inventory { get; protected set; }

    public virtual void Init() { }

    public virtual void PhotonPlayerDisconnected(RoomPlayer player) { }

    public virtual void PhotonPlayerConnected(RoomPlayer player) { }

    public virtual void OnDestroy() { }

    public virtual void Update() { }

    public virtual void LateUpdate() { }

    public virtual void OnMeleeTrigger(bool state) { }

    public virtual void RPC_Rebirth(Vector3 position) { }

    public virtual void RPC_GetDamage(DamageInfo damageInfo) { }

    public virtual void RPC_GetDamageOnPause(DamageInfo damageInfo) { }

    public virtual void RPC_Heal(HealInfo healInfo) { }

    public virtual void RPC_SetClonePlayerData(PlayerWeaponData data) { }

    public virtual void RPC_CorrectPosition(Vector3 position, Vector3 rotation) { }

    public virtual void RPC_DeathClone(DamageInfo damageInfo, RoomPlayer sender, Vector3 direction) { }

    public virtual void RPC_Leader(bool active, float walkModifier) { }

    public virtual void RPC_DisableUltimate(float seconds) { }

    protected void SetCollision(bool enabled)
    {
        // The collider may already be gone, for instance while the character is being destroyed.
        if (Player.collisionCollider.IsAlive())
            Player.collisionCollider.Enabled = enabled;
    }

    /// <summary>Makes the character block the local player only if it is an enemy.</summary>
    protected void StopEnemies() => SetCollision(!Player.VirtualPlayer.IsAlly);
}
