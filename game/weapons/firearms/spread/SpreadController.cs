namespace Firearm;

/// The spread of the own player's firearm: one from the hip, one through the sight.
public sealed class SpreadController
{
    private readonly StandSpread _stand;
    private readonly ScopeSpread _scope;
    public Spread Current { get; private set; }

    public SpreadController(WeaponLogic weapon)
    {
        Current = _stand = new(weapon);
        _scope = weapon.ItemData.Type switch
        {
            WeaponType.Shotgun => new ShotgunScopeSpread(weapon),
            WeaponType.SniperRifle => new SniperScopeSpread(weapon),
            _ => new ScopeSpread(weapon),
        };
    }

    public void OnLateFrame() => Current.OnLateFrame();
    public void OnMiss() => Current.OnMiss();
    public void OnHit() => Current.OnHit();

    /// Only the weapon in the hands listens, so none outlives its battle.
    public void Enable() => Events.OnScopeChanged += OnScopeChanged;
    public void Disable()
    {
        Events.OnScopeChanged -= OnScopeChanged;
        _stand.Disable();
        _scope.Disable();
        Current = _stand;
    }
    private void OnScopeChanged(bool state)
    {
        _stand.Reset();
        _scope.Reset();
        Current = state ? _scope : _stand;
    }
}
