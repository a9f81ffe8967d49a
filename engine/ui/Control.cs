namespace Engine;

/// <summary>
/// Base of the elements to press, drag or type into. With <c>Enabled</c> off it can't be used but keeps its look.
/// </summary>
public abstract class Control : Graphic, IPointerHover, IPointerDown, IPointerUp
{
    private const float HoverTime = 0.12f;
    private const float PressTime = 0.06f;
    private static readonly List<Control> Moving = [];
    private bool _hovered;
    private bool _pressed;
    private float _hover;
    private float _press;

    public bool Interactable
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            StateMayChange();
            Redraw();
        }
    } = true;
    public ControlState State { get; private set; }

    /// <summary>Raised when <c>State</c> changes.</summary>
    public event Action<ControlState>? StateChanged;

    /// <summary>Raised when the mouse comes or goes, also while the control can't be used.</summary>
    public event Action<bool>? HoverChanged;

    /// <summary>The name of the sound that is played when the control is used.</summary>
    public string Sound = "Tap";

    internal static void MoveAll()
    {
        for (int i = Moving.Count - 1; i >= 0; i--)
            if (!Moving[i].Move())
                Moving.RemoveAt(i);
    }

    protected Control() => BlocksPointer = true;

    /// <summary>Whether the control is enabled and interactable, and all groups around it are interactable.</summary>
    public bool CanBeUsed => Enabled && LooksUsable;
    protected bool LooksUsable
    {
        get
        {
            if (!Interactable)
                return false;
            for (Node? node = Node; node is not null; node = node.Parent)
                if (node.Rect?.Group is { Enabled: true, Interactable: false })
                    return false;
            return true;
        }
    }
    public bool IsFocused => ReferenceEquals(UiSystem.Focused, this);

    public void Focus() => UiSystem.Focus(this);

    internal virtual void OnFocused(bool focused)
    {
        StateMayChange();
        Redraw();
    }

    /// <summary>Called when Enter is pressed while the control has the focus.</summary>
    internal virtual void OnSubmit() { }

    /// <summary>
    /// Whether the control handles the arrow key of this direction itself, so that the focus stays on it.
    /// </summary>
    internal virtual bool Uses(System.Numerics.Vector2 way) => false;

    /// <summary>Each frame while it has the focus.</summary>
    internal virtual void OnKeys() { }

    void IPointerHover.OnPointerHover(bool over)
    {
        _hovered = over;
        StateMayChange();
        HoverChanged?.Invoke(over);
    }

    void IPointerDown.OnPointerDown(Pointer pointer)
    {
        _pressed = CanBeUsed;
        StateMayChange();
        if (_pressed)
            OnPress(pointer);
    }

    void IPointerUp.OnPointerUp(Pointer pointer)
    {
        if (!_pressed)
            return;
        _pressed = false;
        StateMayChange();
        OnRelease(pointer);
    }

    protected virtual void OnPress(Pointer pointer) { }

    protected virtual void OnRelease(Pointer pointer) { }

    private void StateMayChange()
    {
        ControlState state =
            !Interactable ? ControlState.Disabled
            : _pressed ? ControlState.Pressed
            : IsFocused ? ControlState.Selected
            : _hovered ? ControlState.Highlighted
            : ControlState.Normal;
        if ((_hover != Hovering || _press != Pressing) && !Moving.Contains(this))
            Moving.Add(this);
        if (state == State)
            return;
        State = state;
        StateChanged?.Invoke(state);
    }

    private float Hovering => _hovered && CanBeUsed ? 1 : 0;
    private float Pressing => _pressed ? 1 : 0;

    private bool Move()
    {
        if (Destroyed)
            return false;
        _hover = Toward(_hover, Hovering, Clock.RealDelta / HoverTime);
        _press = Toward(_press, Pressing, Clock.RealDelta / PressTime);
        Redraw();
        return _hover != Hovering || _press != Pressing;
    }

    private static float Toward(float from, float to, float by) =>
        from < to ? Math.Min(to, from + by) : Math.Max(to, from - by);

    /// <summary>The progress of the hover highlight, from 0 to 1.</summary>
    protected float Lit => _hover;

    /// <summary>How far the control and its children are shifted down while it is pressed, in UI units.</summary>
    internal float Sink => _press * 2;

    /// <summary>The colour of the focus outline, or null when no outline is shown.</summary>
    protected Color? FocusLine => _posesFocus || (UiSystem.FocusShown && IsFocused) ? Styles.All.Paper : (Color?)null;
    private bool _posesFocus;

    /// <summary>Forces the look of a state, so that the gallery can show all states on one page.</summary>
    internal void Pose(ControlState state)
    {
        _hover = state is ControlState.Highlighted or ControlState.Pressed ? 1 : 0;
        _press = state == ControlState.Pressed ? 1 : 0;
        _posesFocus = state == ControlState.Selected;
        Interactable = state != ControlState.Disabled;
        Redraw();
    }

    /// <summary>Records whether the groups around the control were interactable at the last draw.</summary>
    internal void SetGroups(bool usable)
    {
        if (_groupsUsable == usable)
            return;
        _groupsUsable = usable;
        Redraw();
    }

    private bool _groupsUsable = true;

    /// <summary>
    /// Tints a colour for the current state. With <c>letters</c> hovering doesn't brighten it, to keep text readable.
    /// </summary>
    protected Color Shade(Color color, bool letters = false)
    {
        if (!Interactable || !_groupsUsable)
        {
            float grey = color.R * 0.3f + color.G * 0.59f + color.B * 0.11f;
            return Color.Mix(color, new(grey, grey, grey), 0.85f) with { A = color.A * 0.45f };
        }
        Color lit = Color.Mix(color, Color.White, letters ? 0 : 0.16f * _hover * (1 - _press)) with { A = color.A };
        return Color.Mix(lit, Color.Black, 0.12f * _press) with { A = color.A };
    }
}
