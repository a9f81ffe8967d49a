/*
 * Starts a jump from the button or from the movement's jump command, hands it to the movement on
 * the controlling client, and ends it after a fixed time that each client counts for itself.
 */
namespace CharacterPrefabSystem;

public sealed class JumpAbility : AbilitiesBase
{
    private const float DURATION = 0.4f;
    private float timer;

    public override bool CanStart() => base.CanStart() && !_controller.IsDead && _controller.movement.Grounded;

    /// <summary>From the jump button.</summary>
    public override void StartAbility(object? data)
    {
        if (CanStart())
            StartAbility();
    }

    public override void StartAbility()
    {
        base.StartAbility();
        if (_controller.IsMine)
            _controller.movement.InputJump = true;
        // The controlling client's own jump animation is left out while the scope is on.
        if (!_controller.IsMine || !CameraController.IsScopeEnabled)
            Animate(AbilityIndex, 0);
        _controller.CharacterEvents.OnPlayerJump();
    }

    public override void StopAbility()
    {
        base.StopAbility();
        // Reset here, so a jump cut short by another ability doesn't shorten the next one.
        timer = 0;
        Animate(0, 0);
    }

    public override void UpdateMine()
    {
        if (_working)
            CountDown();
        else if (_controller.movement.IsJumpCommand && CanStart())
            StartAbility();
    }

    public override void UpdateOther()
    {
        if (_working)
            CountDown();
    }

    private void CountDown()
    {
        // Compares before adding: with frames of 0.25 s the timer reaches 0.5 on the second, and
        // the third stops the jump.
        if (timer >= DURATION)
            StopAbility();
        else
            timer += Clock.Delta;
    }
}
