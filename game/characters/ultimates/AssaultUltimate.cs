/*
 * Raises the player's weapon damage and makes him lose health over time from Start until Disable.
 * A kill reported by Events.OnMyKill takes the health loss off, schedules SetDOT to put it back
 * after a pause, and repairs a share of the armour. Disable takes back the multiplier and the
 * health loss, cancels a pending SetDOT and leaves the event. The figures are read from the
 * character catalogue once, when the object is built.
 */
using static Grimwall.Scripts.DataTransfer.NadirDataModel.Catalog.Characters;

namespace Logic.Ulta;

/// <summary>
/// The combat stimulant: more damage at the cost of health. A kill stops the loss for a while and mends the armour.
/// </summary>
public sealed class AssaultUltimate(Node player) : UltimateBase
{
    /// <summary>
    /// Kept in a field so that Disable hands RemoveDamageMultiplier the very object that Start gave
    /// to AddDamageMultiplier.
    /// </summary>
    private readonly IModifyStrategy _modifyDamage = new Percent(Parameter("DamageCoef"));
    private readonly PlayerController _playerController = player.Get<PlayerController>()!;
    private readonly DamageOverTimeController _selfDamageController = player.Get<DamageOverTimeController>()!;
    private readonly float _armorFixCoef = Parameter("ArmorFixCoef");
    private readonly float _dontHurtYourself = Parameter("DontHurtYorselfTime");
    private readonly float _selfDamagePeriod = Parameter("SelfDamagePeriod");
    private readonly float _selfDamageAmount = Parameter("SelfDamageAmount");
    private Routine? _restoreDOT;

    /// <summary>
    /// Has to be static: the field initialisers call it, and they cannot use instance methods.
    /// </summary>
    private static float Parameter(string key) => DB.Characters.GetParameter(Names.Assault, key);

    public override void Start()
    {
        ScreenEffectsManager.Instance?.StartEffect(EffectType.AssaultUltimate);
        _playerController.Inventory?.AddDamageMultiplier(_modifyDamage);
        SetDOT();
        Events.OnMyKill += OnMyKill;
    }

    public override void Disable()
    {
        // A kill shortly before the end leaves a SetDOT waiting; unless stopped, it would bring
        // the health loss back after the ultimate is over.
        _restoreDOT?.Stop();
        ScreenEffectsManager.Instance?.StopEffectByType(EffectType.AssaultUltimate);
        _playerController.Inventory?.RemoveDamageMultiplier(_modifyDamage);
        _selfDamageController.RemoveEffectByType(DamageType.AssaultUltaDOT);
        Events.OnMyKill -= OnMyKill;
    }

    public void OnMyKill(VirtualPlayer victim, DamageInfo damageInfo)
    {
        if (!_playerController.IsAlive())
            return;
        _selfDamageController.RemoveEffectByType(DamageType.AssaultUltaDOT);
        // The pause restarts with each kill and does not add up. With a pause of 3 seconds, kills
        // at 0 and 2 bring the loss back at 5, not at 3.
        _restoreDOT?.Stop();
        _restoreDOT = CoroutineContainer.DelayRealtimeAction(_dontHurtYourself, SetDOT, _playerController);
        _playerController.DamageResister.FixPercent(_armorFixCoef);
    }

    public void SetDOT() =>
        _selfDamageController.TakeDamageOverTime(
            GetDamageInfo(),
            _selfDamagePeriod,
            default,
            DamageOverTimeController.TICKS_DEFAULT
        );

    /// <summary>
    /// The player is named as his own attacker, with no weapon. The position is read when SetDOT
    /// runs, not at each tick.
    /// </summary>
    public DamageInfo GetDamageInfo() =>
        new(
            _selfDamageAmount,
            DamageType.AssaultUltaDOT,
            _playerController.Node.Position,
            GetterType.Common,
            _playerController.VirtualPlayer.Id,
            weaponId: 0,
            weaponOwnerId: 0,
            selfDamage: true
        );
}
