namespace Grimwall;

/// <summary>A firearm that fires in bursts, with a pause after each.</summary>
public sealed class BurstModeLogic : WeaponLogic
{
    private Routine? _burstProcess;
    private float _burstDelay;
    private float _size;
    private float _timer;
    private bool _now;

    public override void Init(PlayerController player, Weapon weapon, MainWeaponData data)
    {
        base.Init(player, weapon, data);
        _burstDelay = LevelData.Burst;
        _size = LevelData.ShotsPerBurst;
        player.CharacterEvents.onWeaponChange += OnWeaponChange;
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        Player.CharacterEvents.onWeaponChange -= OnWeaponChange;
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        EndBurst();
    }

    private void OnWeaponChange(WeaponLogic weapon) => EndBurst();

    private void EndBurst()
    {
        StopRoutine(_burstProcess);
        Reset();
    }

    public void Reset()
    {
        _timer = 0;
        _now = false;
    }

    /// <summary>Each call also advances the pause between bursts by one fixed step.</summary>
    public override bool IsShotPossible()
    {
        if (!Player.IsMine)
            return base.IsShotPossible(); // a copy shows its owner's shots one by one
        if (!isActive)
            return false;
        _timer += Clock.FixedStep;
        return IsShotWanted(_now);
    }

    public override void Shoot()
    {
        if (!Player.IsMine)
            base.Shoot();
        else if (!_now && _timer >= _burstDelay)
            _burstProcess = StartRoutine(Burst());
    }

    private IEnumerator Burst()
    {
        _now = true;
        for (int i = 0; i < _size && IsShotPossible(); i++)
        {
            base.Shoot();
            SendAllDamageData(); // its later rounds come when the frame's hits have been sent
            yield return Yielders.WaitForSeconds(LevelData.FireRate);
        }
        Reset();
    }
}
