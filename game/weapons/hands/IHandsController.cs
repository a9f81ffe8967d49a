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
    public bool IsLocked { get; } = false;
    public void Init(PlayerController player) { }
    public void SetWeapon(WeaponLogic weapon) { }
    public void ToggleScope(bool state) { }
    public void ToggleScope() { }
}

/// Something that the hands do over a while.
public interface IHandsAction
{
    bool IsActive { get; }
    /// Once a frame.
    void UpdateValues();
}
