/*
 * Runs an endless blink routine while the player above this node lives, and stops it with the lids
 * shut when he dies. The stored routine doubles as the state: OnFrame starts one when the field is
 * null, and on death a null field means that nothing is left to do. A revived player therefore
 * blinks again from the next frame.
 */
namespace GrimwallAnimator;

/// <summary>Makes a character blink, and closes its eyes on death.</summary>
public sealed class CharacterFaceController : Component
{
    private const float PACE = 15;

    [FromTemplate]
    private MeshRenderer _renderer;

    /// <summary>The blend shapes of its eyelids.</summary>
    private string _leftLid = "LidLeft";
    private string _rightLid = "LidRight";
    private PlayerController? _playerController;
    private Routine? _eyesMotion;

    protected override void OnStart() => _playerController = Node.GetAbove<PlayerController>();

    protected override void OnDisable()
    {
        StopRoutine(_eyesMotion);
        _eyesMotion = null;
    }

    protected override void OnFrame()
    {
        if (_playerController.Alive() is { IsDead: true })
        {
            if (_eyesMotion is null)
                return;
            OnDisable();
            Close(1);
        }
        else
            _eyesMotion ??= StartRoutine(Blink());
    }

    private void Close(float lids) => _renderer[_leftLid] = _renderer[_rightLid] = lids;

    private IEnumerator Blink()
    {
        Close(0.01f);
        while (true)
        {
            yield return new WaitSeconds(1 + 9 * Dice.Shared.NextSingle());
            float timer = 0;
            for (; timer < 1; timer += PACE * Clock.Delta)
            {
                Close(timer);
                yield return null;
            }
            for (; timer > 0; timer -= PACE * Clock.Delta)
            {
                // The timer can overshoot 1 on the way up, so it is capped: at 0.04 seconds a
                // frame it goes 0, 0.6, 1.2, and the lids get 0, 0.6, 1, 0.6, 0.
                Close(Math.Min(timer, 1));
                yield return null;
            }
            Close(0);
        }
    }
}
