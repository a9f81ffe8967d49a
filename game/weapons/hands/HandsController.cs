namespace Hands;

/// The hands that hold a weapon, for those who wait for them.
public interface IHandsController
{
    /// Busy: being lowered or raised, or on the way into or out of the sight.
    bool IsLocked { get; }
    void Init(PlayerController player);
    void SetWeapon(WeaponLogic weapon);
    void ToggleScope(bool state);
    void ToggleScope();
    Task ShowHands(float duration, CancellationToken end) => Task.CompletedTask;
    Task HideHands(float duration, CancellationToken end) => Task.CompletedTask;
}

/// Of everybody who is seen from outside.
public sealed class EmptyHandsController : IHandsController
{
    public bool IsLocked => false;
    public void Init(PlayerController player) { }
    public void SetWeapon(WeaponLogic weapon) { }
    public void ToggleScope(bool state) { }
    public void ToggleScope() { }
}

/// The own player's, on the root of his arms.
public sealed class HandsController : Component, IHandsController
{
    private Node _cameraPoint;
    public bool IsLocked => false;
    public void Init(PlayerController player) { }
    public void SetWeapon(WeaponLogic weapon) { }
    public void ToggleScope(bool state) { }
    public void ToggleScope() { }
    public void OnAnimationThrow() => Events.GrenadeThrow();
    public void OnMeleeHit() => Events.MeleeHit();
    public void OnUltimateEvent() => Events.OnUltimateAnimationEvent();
}
