/*
 * Listens to the player's shots and to sent damage, keeps running totals and rewrites the labels
 * through Calculate after each event. The logger hears the damage events itself, while missed
 * shots are passed on by OnMyShot. Init subscribes, and OnDestroy unsubscribes and ends the last
 * session.
 */
using TestRange;

namespace Grimwall;

/// <summary>The hit counter: counts the player's shots, hits and damage, and owns the shot logger.</summary>
public sealed class TestRangeSettingsLegacy : TestRangeWindow
{
    [FromTemplate]
    private Label _shootsCountLabel;

    [FromTemplate]
    private Label _hitsCountLabel;

    [FromTemplate]
    private Label _hitsPercentLabel;

    [FromTemplate]
    private Label _allDamageLabel;

    [FromTemplate]
    private Label _realDpsLabel;

    [FromTemplate]
    private Toggle _loggerToggle;

    [FromTemplate]
    private Label _logFolder;
    private readonly Logger _logger = new();
    private int _countShoots;
    private int _countHits;
    private float _allDamage;

    private static WeaponLogic? HeldWeapon => GlobalVariables.MyWeaponController.Alive()?.CurrentWeapon;

    public override void Init()
    {
        Events.OnSendDamage += OnSendDamage;
        Events.OnSendDamage += _logger.OnSendDamage;
        Events.OnMyShot += OnMyShot;
        _loggerToggle.Changed = _logger.SetEnabled;
        // Hands over the toggle's present state, since the logger starts disabled.
        _logger.SetEnabled(_loggerToggle.On);
        _logFolder.Text = Path.GetFullPath(App.DataFolder);
        Calculate();
    }

    protected override void OnDestroy()
    {
        Events.OnSendDamage -= OnSendDamage;
        Events.OnSendDamage -= _logger.OnSendDamage;
        Events.OnMyShot -= OnMyShot;
        // Otherwise only a shot with another weapon would end the session, and the last one would
        // go unsaved.
        _logger.EndSession();
    }

    protected override void OnQuit() => _logger.EndSession();

    private void OnMyShot(WeaponLogic weapon)
    {
        // The shot is counted before its damage is sent below, so that the percentage already
        // includes it.
        OnShoot(weapon.Ammo.InClip);
        // Only misses are logged here; a hit reaches the logger through OnSendDamage, and logging
        // it here too would record it twice.
        if (!weapon.HasHitSomebody)
            _logger.OnMissedShot(weapon.ItemData.Prefab);
        // sent with the frame, the rounds of one frame would count as one hit
        weapon.SendAllDamageData();
    }

    public void OnShoot(int roundsLeft)
    {
        _countShoots++;
        Calculate();
    }

    private void OnSendDamage(DamageInfo hit, VirtualPlayer victim)
    {
        _countHits++;
        _allDamage += hit.damage;
        Calculate();
    }

    public void OnAmmoReload() => HeldWeapon?.Ammo.Reset();

    private void Calculate()
    {
        _shootsCountLabel.Text = $"{_countShoots}";
        _hitsCountLabel.Text = $"{_countHits}";
        _allDamageLabel.Text = $"{_allDamage}";
        // Integer division drops the fraction: 2 hits in 3 shots give 200 / 3, shown as 66%.
        _hitsPercentLabel.Text = _countShoots == 0 ? "0%" : $"{_countHits * 100 / _countShoots}%";
        if (_countShoots == 0)
            _realDpsLabel.Text = "0";
        else if (HeldWeapon is { LevelData.FireRate: > 0 } weapon)
            _realDpsLabel.Text = $"{(int)(_allDamage / _countShoots / weapon.LevelData.FireRate)}";
    }
}
