namespace Grimwall;

/// <summary>The window in which the player arranges his buttons.</summary>
public sealed class ButtonsPositionController : WindowBase
{
    [FromTemplate]
    private ToggleSlider _leftHandControl;

    [FromTemplate]
    private Node _buttons;

    /// <summary>What only a touch screen has: the buttons for thumbs and the switch that mirrors them.</summary>
    [FromTemplate]
    private List<Node> _touchOnly = [];

    /// <summary>What no button may cover: the health panel, and the editor's own controls around the crosshair.</summary>
    [FromTemplate]
    private List<Rect> _keptFree = [];
    private List<ButtonItemControl> listButtonSettings = [];
    private readonly List<Rect> _allButtonsRects = [];
    private bool _leftHandControlRaw;
    private bool _hasChanges;

    public override WindowType Type => WindowType.EditControl;
    private static OptionController? Options => OptionController.Instance.Alive();

    protected override void OnWake()
    {
        foreach (Node part in _touchOnly)
            part.Active = Machine.HasTouchScreen;
        listButtonSettings = _buttons
            .GetAllBelow<ButtonItemControl>(inactive: true)
            .FindAll(button => button.Node.Active);
    }

    protected override void OnEnable()
    {
        _leftHandControlRaw = Options?.leftHandControl ?? false;
        if (_leftHandControl.Node.ActiveInScene)
            _leftHandControl.Set(_leftHandControlRaw);
        _allButtonsRects.Clear();
        _allButtonsRects.AddRange(_keptFree);
        foreach (ButtonItemControl button in listButtonSettings)
            _allButtonsRects.Add(button.Get<Rect>()!);
    }

    protected override void OnDisable() => Forget();

    public override void Close()
    {
        Forget();
        base.Close();
    }

    /// <summary>Reverts an unsaved change of the left-hand option.</summary>
    private void Forget()
    {
        if (_hasChanges && Options is { } options)
            options.leftHandControl = _leftHandControlRaw;
        _hasChanges = false;
    }

    public void SaveButtons()
    {
        foreach (ButtonItemControl button in listButtonSettings)
            button.SaveSettings();
        PropManager.SendGlobalMessage(Texts.Get("0048"), 1);
        _leftHandControlRaw = Options?.leftHandControl ?? false;
        _hasChanges = false;
        Options?.SetPrefs();
    }

    public void ResetPosition()
    {
        foreach (ButtonItemControl button in listButtonSettings)
            button.ResetSettings();
    }

    public void LeftHandToggled(bool state)
    {
        if (Options is { } options)
            options.leftHandControl = state;
        _hasChanges = true;
        foreach (ButtonItemControl button in listButtonSettings)
            button.ToggleLeftHand();
    }

    /// <summary>Whether the button overlaps another one or a place that is kept free; touching edges don't count.</summary>
    public bool IsButtonOverlap(Rect button)
    {
        foreach (Rect other in _allButtonsRects)
            if (other != button && Overlap(button.Bounds, other.Bounds))
                return true;
        return false;
        static bool Overlap(Box a, Box b)
        {
            bool overlapsInX = b.Max.X > a.Min.X && b.Min.X < a.Max.X;
            bool overlapsInY = b.Max.Y > a.Min.Y && b.Min.Y < a.Max.Y;
            return overlapsInX && overlapsInY;
        }
    }
}
