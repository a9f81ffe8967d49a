namespace Hands;

/// <summary>The hands that hold a weapon: they scope, and report when they are busy.</summary>
public interface IHandsController
{
    /// <summary>Busy: being lowered or raised, or on the way into or out of the sight.</summary>
    bool IsLocked { get; }
    void Init(PlayerController player);
    void SetWeapon(WeaponLogic weapon);
    void ToggleScope(bool state);
    void ToggleScope();
    Task ShowHands(float duration, CancellationToken end) => Task.CompletedTask;
    Task HideHands(float duration, CancellationToken end) => Task.CompletedTask;
}

/// <summary>The hands of characters seen in third person, which need to do nothing.</summary>
public sealed class EmptyHandsController : IHandsController
{
    public bool IsLocked { get; } = false;

    public void Init(PlayerController player) { }

    public void SetWeapon(WeaponLogic weapon) { }

    public void ToggleScope(bool state) { }

    public void ToggleScope() { }
}
