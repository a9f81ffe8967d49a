namespace Grimwall;

/// The events of one character, for its own components and the HUD.
public sealed class CharacterEvents(PlayerController owner)
{
    public readonly PlayerController Owner = owner;

    /// The hit as armour has reduced it; on the client that owns the victim.
    public event Action<DamageInfo> onGetDamage = delegate { };
    /// The character spawned or respawned.
    public event Action onRespawn = delegate { };
    public event Action onDeath = delegate { };
    public event Action onPlayerJump = delegate { };
    /// The armour points now.
    public event Action<float> onArmorChange = delegate { };
    public event Action<WeaponLogic> onWeaponChange = delegate { };
    /// Carries the number of medkits left, and whether one was just used.
    public event Action<int, bool> onMedkitAmountChange = delegate { };

    public void OnGetDamage(DamageInfo damageInfo) => onGetDamage(damageInfo);
    public void OnRespawn() => onRespawn();
    public void OnDeath() => onDeath();
    public void OnPlayerJump() => onPlayerJump();
    public void OnArmorChange(float percent) => onArmorChange(percent);
    public void OnWeaponChange(WeaponLogic weapon) => onWeaponChange(weapon);
    public void OnMedkitAmountChange(int number, bool healing) => onMedkitAmountChange(number, healing);
}
