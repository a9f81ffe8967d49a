/*
 * Gives interface nodes small, separate behaviours: tap and key input, safe-area fitting, flicker,
 * gleam, digits, click sounds and request locking, with static helpers that pop items in and
 * scroll to a child. The components don't call one another; each is driven by its own lifecycle
 * methods. The two that animate without end start a routine in OnEnable and must stop it in
 * OnDisable. RequestButton instead hooks shared events in OnStart and has to unhook itself in
 * OnDestroy.
 */
using System.Collections;
using System.Numerics;

namespace Grimwall;

/// Detects a double tap: two quick taps in about the same place.
[Dormant("Nothing is worked by a double tap.")]
public sealed class DoubleTapDetector : Component
{
    /// <summary>
    /// The time runs from the start of the first tap, and the distance is measured between the
    /// places where the two taps began.
    /// </summary>
    private float _timeBetweenTap = 0.4f, _distanceBetweenTap = 60;
    private Action _onDoubleTouch = delegate { };

    protected override void OnFrame()
    {
        // Each touch that begins gets its own watch, the second tap of a pair included, so three
        // quick taps close together call the action twice.
        foreach (Touch touch in Keys.Touches) if (touch.Phase == TouchPhase.Began) StartRoutine(Watch(touch));
    }
    private IEnumerator Watch(Touch first)
    {
        float timer = _timeBetweenTap;
        bool released = false;
        while (timer > 0)
        {
            yield return null;
            // Holding the first tap uses up the same time: after a hold of 0.3 of the 0.4, only
            // 0.1 is left for the second.
            timer -= Clock.Delta;
            // The first finger must be seen to lift before a second tap counts. The frame that
            // sees it lift goes no further, so the search for a new touch begins one frame later.
            if (!released) { released = HasEnded(first.Id); continue; }
            if (!Began(first.Position)) continue;
            _onDoubleTouch();
            yield break;
        }
    }
    private static bool HasEnded(int finger)
    {
        foreach (Touch touch in Keys.Touches) if (touch.Id == finger && touch.Phase == TouchPhase.Ended) return true;
        return false;
    }
    private bool Began(Vector2 near)
    {
        foreach (Touch touch in Keys.Touches) if (touch.Phase == TouchPhase.Began && Vector2.Distance(touch.Position, near) < _distanceBetweenTap) return true;
        return false;
    }
}

/// A keyboard shortcut: calls its actions when the key is pressed and released.
public sealed class KeyAction : Component
{
    private Key _key;
    /// Whether the key works only in battle, while the cursor is locked and so no window is open.
    private bool _inBattle;
    /// <summary>
    /// Empty delegates stand in for absent actions, so the calls need no null check.
    /// </summary>
    private Action _onKeyDown = delegate { }, _onKeyUp = delegate { };

    protected override void OnFrame()
    {
        // Only the press asks AcceptsKeys. A release always gets through, so an action begun by a
        // press can still end after typing has started or the cursor has been unlocked.
        if (Keys.Pressed(_key) && AcceptsKeys) _onKeyDown();
        if (Keys.Released(_key)) _onKeyUp();
    }

    private bool AcceptsKeys => !UiSystem.IsTyping && (!_inBattle || Keys.CursorLocked);
}

/// Fits a full-screen element into the screen's safe area, by default with equal insets on opposite sides.
[Dormant("Desktop screens have no cut-outs.")]
public sealed class SafeArea : Component
{
    private bool _verticalSymmetry = true, _horizontalSymmetry = true;
    /// <summary>
    /// Null until the first fit; afterwards the orientation that the anchors were last worked out
    /// for.
    /// </summary>
    private bool? _lastOritentation;

    private static bool IsUpright => Screen.Height > Screen.Width;

    protected override void OnWake() => Fit();
    protected override void OnFrame() { if (IsUpright != _lastOritentation) Fit(); }

    private void Fit()
    {
        _lastOritentation = IsUpright;
        Box safe = Screen.SafeArea;
        Vector2 screen = new(Screen.Width, Screen.Height), min = safe.Min, max = safe.Max;
        if (_horizontalSymmetry) (min.X, max.X) = Even(min.X, max.X, screen.X);
        if (_verticalSymmetry) (min.Y, max.Y) = Even(min.Y, max.Y, screen.Y);
        // Anchors are fractions of the screen, so the pixel corners are divided by its size: 90 of
        // 2400 becomes 0.0375.
        Rect rect = Get<Rect>()!;
        (rect.AnchorMin, rect.AnchorMax) = (min / screen, max / screen);
    }
    /// <summary>
    /// Takes the larger of the two insets for both sides. With low 90, high 2340 and whole 2400 the
    /// insets are 90 and 60, so the result is 90 and 2310.
    /// </summary>
    private static (float, float) Even(float low, float high, float whole)
    {
        float inset = Math.Max(low, whole - high);
        return (inset, whole - inset);
    }
}

/// Flickers an image's opacity at random.
[Dormant("No picture flickers.")]
public sealed class RandomAlphaBlink : Component
{
    /// <summary>
    /// Speed is the share of a fade done per unit of time, so a speed of 5 completes a fade in 0.2
    /// and a speed of 1 in a whole unit.
    /// </summary>
    private float speedFrom = 1, speedTo = 5, intensityFrom = 0.1f, intensityTo = 1;
    private Image _image;
    private Routine? _blinking;

    protected override void OnEnable()
    {
        _image = Get<Image>()!;
        _blinking = StartRoutine(Blink());
    }
    protected override void OnDisable() => StopRoutine(_blinking);

    private IEnumerator Blink()
    {
        while (true)
        {
            // Each fade starts from the opacity as it stands, so it goes on without a jump even if
            // the last one stopped just short of its target.
            float speed = Between(speedFrom, speedTo), target = Between(intensityFrom, intensityTo), start = _image.Alpha, timer = 0;
            // The body runs at least once and yields inside, so the endless outer loop gives up a
            // frame on every pass.
            do
            {
                _image.Alpha = start + Math.Min(timer, 1) * (target - start);
                timer += Clock.Delta * speed;
                yield return null;
            }
            while (timer < 1);
        }
    }
    private static float Between(float from, float to) => from + Random.Shared.NextSingle() * (to - from);
}

/// A gleam that crosses a button now and then.
[Dormant("No button gleams.")]
public sealed class GlareEffect : Component
{
    private Node _glare;
    private Vector3 _startPos, _finishPos;
    private float _moveTime = 0.6f, _startDelay = 3, _betweenDelay = 10;
    private Routine? _sweeping;

    protected override void OnEnable()
    {
        // Disabling may have stopped the last sweep halfway, so the gleam goes back to its start
        // before a new routine begins.
        _glare.LocalPosition = _startPos;
        _sweeping = StartRoutine(Sweep());
    }
    protected override void OnDisable() => StopRoutine(_sweeping);

    private IEnumerator Sweep()
    {
        yield return Yielders.WaitForSeconds(_startDelay);
        while (true)
        {
            // The loop ends before time reaches _moveTime, so it may never draw the end itself.
            // With steps of 0.25 and a move time of 0.6 it draws about 0, 0.42 and 0.83 of the
            // way, and the line after the loop sets the finish, where the gleam rests until the
            // next sweep.
            for (float time = 0; time < _moveTime; time += Clock.Delta)
            {
                _glare.LocalPosition = Vector3.Lerp(_startPos, _finishPos, time / _moveTime);
                yield return null;
            }
            _glare.LocalPosition = _finishPos;
            yield return Yielders.WaitForSeconds(_betweenDelay);
        }
    }
}

/// Shows a number in the world with one renderer per digit, whose material draws the digit.
[Dormant("No scene shows a number in the world.")]
public sealed class NumberByDigits : Component
{
    private const string VALUE = "_Count";
    /// The digits' renderers, most significant first.
    private List<Renderer> digits = [];
    private int _value;

    public void SetNumber(int number)
    {
        if (number == _value) return;
        _value = number;
        // Works from the last digit to the first, dividing by ten each time. With three renderers
        // 407 sets 7.1, 0.1 and 4.1 from right to left; a shorter number gets leading zeros, and
        // digits beyond the renderers are dropped.
        for (int i = digits.Count - 1; i >= 0; i--, number /= 10) digits[i].Material.SetFloat(VALUE, number % 10 + 0.1f);
    }
    public void SetColor(Color color) { foreach (Renderer digit in digits) digit.Material.Color = color; }
}

/// Plays a custom sound when its button is clicked.
[Dormant("Buttons name their sound themselves.")]
public sealed class ButtonClickSound : Component
{
    private Button _button;
    private AudioClip _onClick;
    private float _loudness = 1;

    /// <summary>
    /// The controller is looked up at each click, not on waking, so it may appear later; a click
    /// without one plays nothing.
    /// </summary>
    protected override void OnWake() => _button.Click += () => InterfaceSoundController.Instance?.PlaySound(_onClick, _loudness);
}

/// Disables its button while a request of its type is pending.
[Dormant("No button locks itself this way during a request.")]
public sealed class RequestButton : Component
{
    private RequestButtonType _buttonType;
    private Button _button;

    protected override void OnStart()
    {
        _button = Get<Button>()!;
        Events.OnRequestStarted += Lock;
        Events.OnRequestFinished += Unlock;
    }
    /// <summary>
    /// The shared events would otherwise keep this component reachable and go on calling it after
    /// its destruction.
    /// </summary>
    protected override void OnDestroy()
    {
        // Removing the last handler from a delegate leaves null, so an empty one is put back to
        // keep the event callable.
        Events.OnRequestStarted = Events.OnRequestStarted - Lock ?? delegate { };
        Events.OnRequestFinished = Events.OnRequestFinished - Unlock ?? delegate { };
    }
    /// <summary>
    /// Requests of other types are let through untouched, so several of these buttons can listen to
    /// the same events.
    /// </summary>
    private void Lock(RequestButtonType type) { if (type == _buttonType) _button.Interactable = false; }
    private void Unlock(RequestButtonType type) { if (type == _buttonType) _button.Interactable = true; }
}

/// UI helpers that pop items in one by one and scroll a list to a child.
public static class UIExtensions
{
    private const float COMING_TIME = 0.3f, BETWEEN = 0.12f;

    public static void ComeOneByOne(this IEnumerable<Component> items)
    {
        int place = 0;
        foreach (Component item in items)
        {
            // Zero scale hides the item until its turn. The place is raised before use, so the
            // delays are 0.12, 0.24, 0.36 and so on, and even the first item waits.
            item.Node.LocalScale = default;
            item.Node.ScaleTo(1, COMING_TIME, Ease.Bounce, realTime: true, delay: BETWEEN * ++place).Then(() => UiSystem.PlaySound("Count"));
        }
    }

    /// The scroll position that brings a child into view, changed horizontally only.
    public static Vector2 GetSnapToPositionToBringChildIntoView(this Scroll scroll, Rect child)
    {
        // The layout must be up to date before the child's position is read from it.
        scroll.RebuildLayout();
        return new(-child.PositionIn(scroll.Content).X, scroll.Position.Y);
    }
    public static void CenterOnChild(this Scroll scroll, Rect child) => scroll.Position = scroll.GetSnapToPositionToBringChildIntoView(child);
    public static void CenterOnChild(this Scroll scroll, int index) => scroll.CenterOnChild(scroll.GetChildByIndex(index));
    public static void CenterOnChildOverTime(this Scroll scroll, Rect child, float seconds)
    {
        Vector2 to = scroll.GetSnapToPositionToBringChildIntoView(child);
        // Momentum left from a drag would pull against the movement that starts next.
        scroll.StopMoving();
        scroll.Content.MoveTo(to, seconds);
    }
    public static void CenterOnChildOverTime(this Scroll scroll, int index, float seconds) => scroll.CenterOnChildOverTime(scroll.GetChildByIndex(index), seconds);

    public static Rect GetChildByIndex(this Scroll scroll, int index)
    {
        IReadOnlyList<Node> children = scroll.Content.Node.Children;
        // An index out of range goes to the nearest end: 9 among four children gives the last, 3.
        // The list needs at least one child, since with none the upper bound is -1 and Math.Clamp
        // throws.
        return children[Math.Clamp(index, 0, children.Count - 1)].Rect!;
    }
}

// Marker types that do nothing.
[Dormant("A marker without behaviour, which nothing looks for.")]
public sealed class BattleUltimatePanel : Component;
[Dormant("A marker without behaviour, which nothing looks for.")]
public sealed class IgnoreWidgetBounds : Component;
[Dormant("A marker without behaviour, which nothing looks for.")]
public sealed class GetRenderTexture : Component { private Image _image; }
[Dormant("A marker without behaviour, which nothing looks for.")]
public sealed class UIBackgroundShaderController : Component;
public sealed class DivisionIcon;
