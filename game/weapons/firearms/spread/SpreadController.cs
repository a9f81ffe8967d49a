namespace Firearm;

/// <summary>Switches the local player's firearm between its hip spread and its scoped spread.</summary>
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

    /// <summary>
    /// Subscribes to scope changes. Only the equipped weapon does, so no subscription outlives the battle.
    /// </summary>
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
