using System.Numerics;

namespace CharacterPrefabSystem;

public sealed class JumpAbility : AbilitiesBase
{
    private const float DURATION = 0.4f;
    private float timer;

    public override bool CanStart() => base.CanStart() && !_controller.IsDead && _controller.movement.Grounded;
    /// From the jump button.
    public override void StartAbility(object? data) { if (CanStart()) StartAbility(); }
    public override void StartAbility()
    {
        base.StartAbility();
        if (_controller.IsMine) _controller.movement.InputJump = true;
        if (!_controller.IsMine || !CameraController.IsScopeEnabled) Animate(AbilityIndex, 0);
        _controller.CharacterEvents.OnPlayerJump();
    }
    public override void StopAbility()
    {
        base.StopAbility();
        timer = 0;
        Animate(0, 0);
    }

    public override void UpdateMine()
    {
        if (_working) CountDown();
        else if (_controller.movement.IsJumpCommand && CanStart()) StartAbility();
    }
    public override void UpdateOther() { if (_working) CountDown(); }
    private void CountDown()
    {
        if (timer >= DURATION) StopAbility(); else timer += Clock.Delta;
    }
}

/// Plays the falling pose while the character is off the ground.
public sealed class FallAbility : AbilitiesBase
{
    public float _minFallHeight = 0.4f;
    public int _layers = Layers.Map;

    public override bool CanStart() => base.CanStart() && !_controller.movement.Grounded && !_controller.IsDead && IsHighUp;

    private bool IsHighUp => !Physics.Ray(_controller.Node.Position, -Vector3.UnitY, _minFallHeight, _layers);

    public override void UpdateMine()
    {
        if (_working) { if (_controller.movement.Grounded) StopAbility(); }
        else if (CanStart()) StartAbility();
    }
    public override void StartAbility()
    {
        base.StartAbility();
        Animate(AbilityIndex, 0);
    }
    /// 1 stands for the landing.
    public override void StopAbility()
    {
        base.StopAbility();
        Animate(AbilityIndex, 1);
    }
}
