namespace Grimwall;

/// <summary>The events of one character, for its own components and the HUD.</summary>
public sealed class CharacterEvents(PlayerController owner)
{
    public readonly PlayerController Owner = owner;

    /// <summary>The hit as armour has reduced it; on the client that owns the victim.</summary>
    public event Action<DamageInfo> onGetDamage = delegate { };

    /// <summary>The character spawned or respawned.</summary>
    public event Action onRespawn = delegate { };
    public event Action onDeath = delegate { };
    public event Action onPlayerJump = delegate { };

    /// <summary>The armour points now.</summary>
    public event Action<float> onArmorChange = delegate { };
    public event Action<WeaponLogic> onWeaponChange = delegate { };

    /// <summary>Carries the number of medkits left, and whether one was just used.</summary>
    public event Action<int, bool> onMedkitAmountChange = delegate { };

    public void OnGetDamage(DamageInfo damageInfo) => onGetDamage(damageInfo);

    public void OnRespawn() => onRespawn();

    public void OnDeath() => onDeath();

    public void OnPlayerJump() => onPlayerJump();

    public void OnArmorChange(float percent) => onArmorChange(percent);

    public void OnWeaponChange(WeaponLogic weapon) => onWeaponChange(weapon);

    public void OnMedkitAmountChange(int number, bool healing) => onMedkitAmountChange(number, healing);
}
