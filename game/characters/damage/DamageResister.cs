namespace DamageSystem;

/// <summary>A character's armour: takes the hit first, health gets what is left.</summary>
public class DamageResister
{
    private readonly PlayerController _player;
    private readonly ArmorLevel _armorLevel;
    private readonly float _capacity;

    public BoundedParameter Armor { get; }

    /// <summary>True once the HUD has shown the broken-armour indicator in this life.</summary>
    public bool indicatorShown;

    public DamageResister(PlayerController player, ArmorLevel armorLevel)
    {
        _player = player;
        _armorLevel = armorLevel;
        _capacity = armorLevel.ArmorCapacity;
        Armor = new(_capacity, 0, _capacity);
        player.CharacterEvents.onRespawn += Restore;
    }

    public void OnDestroy() => _player.CharacterEvents.onRespawn -= Restore;

    /// <summary>The remaining armour in per cent; 0 for a character without armour.</summary>
    public float ArmorPointPercent => _capacity > 0 ? Armor.Value / _capacity * 100 : 0;
    public bool CanFix => Armor.Value < Armor.Max.Value;
    public bool Destroyed => Armor.IsMin;

    public virtual void Reduce(ref DamageInfo hit)
    {
        if (hit.isClear || Destroyed)
            return;
        float harm = hit.damage * (1 - ReductionPercent(hit) / 100);
        float absorbed = Math.Min(Armor.Value, harm);
        Armor.Minus(absorbed);
        hit.damage = harm - absorbed;
        RaiseArmorChange();
    }

    private float ReductionPercent(in DamageInfo hit) =>
        hit.DamageType == DamageType.Explosion ? _armorLevel.ReductionExplosive
        : hit.GetterType == GetterType.Head ? _armorLevel.ReductionHeadshot
        : 0;

    public void Restore()
    {
        Armor.ToMax();
        indicatorShown = false;
        RaiseArmorChange();
    }

    public void FixPoints(float amount)
    {
        Armor.Plus(amount);
        RaiseArmorChange();
    }

    public void FixPercent(float percent) => FixPoints(_capacity / 100 * percent);

    private void RaiseArmorChange() => _player.CharacterEvents.OnArmorChange(Armor.Value);
}

/// <summary>A human player's armour, which also scales bots' damage by the player's level.</summary>
public sealed class DamageResisterPlayer(PlayerController player, ArmorLevel armorLevel)
    : DamageResister(player, armorLevel)
{
    private readonly float _botToPlayerMod = DB.ProgressLevels.GetCurrentLevelModel().BotToPlayerDamageMod;

    public override void Reduce(ref DamageInfo hit)
    {
        if (hit.DamageDealer is { PlayerType: PlayerType.Bot })
            hit.damage *= _botToPlayerMod;
        base.Reduce(ref hit);
    }
}
