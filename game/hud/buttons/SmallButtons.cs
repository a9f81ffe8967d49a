/*
 * Gives small HUD buttons their behaviour: a colour blink, aiming and jumping. The blink is a
 * routine that runs until StopBlinking or OnDisable ends it. The aim and jump methods are called
 * by the display and pass the input to the player's controllers, doing nothing while those are
 * null.
 */
using System.Collections;

namespace Grimwall;

/// Marks what is called by the display, not by code.
[AttributeUsage(AttributeTargets.Method)]
public sealed class CallFromUI : Attribute;

/// Draws the eye to a button by changing its colours to and fro.
public sealed class ButtonBlink : Component
{
    private Graphic[] _texturesToBlink = [];
    private Color _startColor = Color.White, _endColor = "#FF5454";
    /// <summary>
    /// Seconds for one direction, so the fast blink takes 0.7 s there and back.
    /// </summary>
    private float _timeToBlinkDefault = 0.8f, _timeToBlinkFast = 0.35f, _currentBlinkSpeed = 0.8f;
    private Tween? _tween;
    private Routine? _blinkingRoutine;
    private bool _isActive;

    public void StartBlinking()
    {
        if (_isActive) return;
        StopRoutine(_blinkingRoutine);
        // Leaves _isActive false, so that a call after the node becomes active can still start the
        // blink.
        if (!Node.ActiveInScene) return;
        _isActive = true;
        _blinkingRoutine = StartRoutine(Blink());
    }
    public void StopBlinking()
    {
        if (!_isActive) return;
        _isActive = false;
        StopRoutine(_blinkingRoutine);
        _tween?.Stop();
        foreach (Graphic texture in _texturesToBlink) texture.ColorTo(_startColor, 0.1f);
    }
    public void SetBlinkingSpeed(bool fast) => _currentBlinkSpeed = fast ? _timeToBlinkFast : _timeToBlinkDefault;

    private IEnumerator Blink()
    {
        while (true)
        {
            foreach (Graphic texture in _texturesToBlink) _tween = texture.ColorTo(_endColor, _currentBlinkSpeed);
            // Waits as long as the tween runs, so one direction ends before the other begins.
            yield return Yielders.WaitForSeconds(_currentBlinkSpeed);
            foreach (Graphic texture in _texturesToBlink) _tween = texture.ColorTo(_startColor, _currentBlinkSpeed);
            yield return Yielders.WaitForSeconds(_currentBlinkSpeed);
        }
    }
    /// Its routine ends with the object.
    protected override void OnDisable()
    {
        if (!_isActive) return;
        // Without this, StartBlinking would take the blink for running after the object is enabled
        // again.
        _isActive = false;
        foreach (Graphic texture in _texturesToBlink)
        {
            Tween.Stop(texture, "color");
            texture.Color = _startColor;
        }
    }
}

/// Aims while it is held, or until the next tap.
public sealed class ScopeButton : Component
{
    private WeaponController? _weaponController;

    protected override void OnStart() => StartRoutine(WaitForPlayer());
    private IEnumerator WaitForPlayer()
    {
        // Until this wait ends the controller is null, and presses have no effect.
        yield return Yielders.WaitMainPlayer;
        _weaponController = GlobalVariables.MyWeaponController;
    }
    /// <summary>
    /// ToggleScope only flips the state, so the comparison keeps a press from leaving the scope
    /// when it is already on, and a release from entering it when it is off.
    /// </summary>
    [CallFromUI] public void OnPress(bool pressed) { if (pressed != CameraController.IsScopeEnabled) _weaponController?.ToggleScope(); }
    [CallFromUI] public void OnClick() => _weaponController?.ToggleScope();
}

public sealed class JumpButton : Component
{
    [CallFromUI] public void StartJump() => GlobalVariables.MyPlayerController?.abilitiesController.StartAbility<JumpAbility>(null);
}
