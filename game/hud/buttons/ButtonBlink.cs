/*
 * Runs a routine that tweens the graphics to the end colour and back until StopBlinking or
 * OnDisable ends it. StopBlinking fades back to the start colour, while OnDisable sets it at once.
 * _isActive guards both ends, so repeated starts or stops do nothing.
 */
namespace Grimwall;

/// <summary>Blinks a button between two colours to draw attention to it.</summary>
public sealed class ButtonBlink : Component
{
    [FromTemplate]
    private Graphic[] _texturesToBlink = [];

    [FromTemplate]
    private Color _startColor = Color.White;

    [FromTemplate]
    private Color _endColor = "#FF5454";

    [FromTemplate]
    private float _timeToBlinkDefault = 0.8f;

    [FromTemplate]
    private float _timeToBlinkFast = 0.35f;
    /// <summary>
    /// Seconds for one direction, so 0.8 gives a cycle of 1.6 s. Blink reads it anew for each half,
    /// so a new speed shows from the next half on.
    /// </summary>
    private float _currentBlinkSpeed = 0.8f;
    private Tween? _tween;
    private Routine? _blinkingRoutine;
    private bool _isActive;

    public void StartBlinking()
    {
        if (_isActive)
            return;
        StopRoutine(_blinkingRoutine);
        // Returns before _isActive is set, so a later call can still start the blink once the node
        // is active.
        if (!Node.ActiveInScene)
            return;
        _isActive = true;
        _blinkingRoutine = StartRoutine(Blink());
    }

    public void StopBlinking()
    {
        if (!_isActive)
            return;
        _isActive = false;
        StopRoutine(_blinkingRoutine);
        _tween?.Stop();
        foreach (Graphic texture in _texturesToBlink)
            texture.ColorTo(_startColor, 0.1f);
    }

    public void SetBlinkingSpeed(bool fast) => _currentBlinkSpeed = fast ? _timeToBlinkFast : _timeToBlinkDefault;

    private IEnumerator Blink()
    {
        while (true)
        {
            foreach (Graphic texture in _texturesToBlink)
                _tween = texture.ColorTo(_endColor, _currentBlinkSpeed);
            yield return Yielders.WaitForSeconds(_currentBlinkSpeed);
            foreach (Graphic texture in _texturesToBlink)
                _tween = texture.ColorTo(_startColor, _currentBlinkSpeed);
            yield return Yielders.WaitForSeconds(_currentBlinkSpeed);
        }
    }

    /// <summary>Resets the colours, because the blinking routine stops with the object.</summary>
    protected override void OnDisable()
    {
        if (!_isActive)
            return;
        _isActive = false;
        foreach (Graphic texture in _texturesToBlink)
        {
            // The tween has to stop first, or it could overwrite the colour set below.
            Tween.Stop(texture, "color");
            texture.Color = _startColor;
        }
    }
}
