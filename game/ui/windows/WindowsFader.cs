namespace Grimwall;

/// <summary>Darkens the screen for the moment in which windows change.</summary>
public sealed class WindowsFader : Component
{
    private const float FADE_IN = 0.05f;
    private const float FADE_OUT = 0.2f;

    [FromTemplate]
    private Group _canvasGroup;
    private readonly Queue<(Action OnFaded, Action? OnFinish)> _waiting = new();
    private Tweening? _tween;

    /// <summary>Whether an action still waits for the screen to get dark.</summary>
    public bool IsDarkening { get; private set; }

    /// <summary>
    /// Fades to dark, runs the action and fades back. Actions queued during the fade run together, in order.
    /// </summary>
    public void Fade(Action onFaded, Action? onFinish = null)
    {
        _waiting.Enqueue((onFaded, onFinish));
        if (IsDarkening)
            return;
        IsDarkening = true;
        Block(true);
        _tween?.StopTweening();
        _tween = this.TweenFloat(0, FADE_IN, _canvasGroup.Alpha, 1, false, SetAlpha, _ => Change());
    }

    private void Change()
    {
        Action? finish = null;
        while (_waiting.TryDequeue(out var next))
        {
            try
            {
                next.OnFaded();
            }
            catch (Exception failure)
            {
                Log.Failure(failure, this);
            } // a window that fails must not leave the screen dark
            finish += next.OnFinish;
        }
        IsDarkening = false;
        _tween = this.TweenFloat(0, FADE_OUT, 1, 0, false, SetAlpha);
        Block(false);
        finish?.Invoke();
    }

    private void Block(bool on)
    {
        _canvasGroup.Blocks = on;
        _canvasGroup.Interactable = on;
    }

    private void SetAlpha(float alpha) => _canvasGroup.Alpha = alpha;
}
