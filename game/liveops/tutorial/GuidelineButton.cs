/*
 * Links menu controls to the tutorial through a static registry and one current id. A control
 * registers on waking and leaves when destroyed. A scenario polls GetButton until the id is found,
 * which makes it current and starts the outline; a press of the current control then removes the
 * outline and raises onClicked, for which the scenario waits. The subclasses change who registers
 * and which presses count.
 */
namespace Guideline;

/// <summary>Tags a menu control, so that the tutorial can find it by its id, outline it and wait for its press.</summary>
public class GuidelineButton : Component
{
    private const float FIRST_FADE = 0.01f;

    public static readonly List<GuidelineButton> all = [];
    public static Action<string> onClicked = delegate { };

    [FromTemplate]
    protected string _id = "";

    [FromTemplate]
    private Graphic _outlineSource;

    [FromTemplate]
    private Vector3 _outlineSize = new(1.03f, 1.1f, 1);

    [FromTemplate]
    private float _blinkTime = 1;

    [FromTemplate]
    private float _maxTransparencyLevel = 1;
    private Routine? _blinkingRoutine;

    /// <summary>The id of the button that the tutorial waits for.</summary>
    public static string CurrentId { get; set; } = "";

    protected override void OnWake() => Initialize();

    protected virtual void Initialize()
    {
        if (!all.Contains(this))
            all.Add(this);
    }

    protected override void OnStart()
    {
        // Buttons that are hidden at this moment are included, or their later presses would go
        // unheard.
        foreach (Button button in Node.GetAllBelow<Button>(inactive: true))
            button.Click += OnClick;
    }

    protected override void OnEnable()
    {
        // CreateOutline does nothing while the node is inactive, so a control that was made
        // current while hidden gets its outline here, when it appears.
        if (PanelGuideline.ScenarioInProgress && _id == CurrentId)
            CreateOutline();
    }

    protected override void OnDisable() => RemoveOutline();

    protected override void OnDestroy()
    {
        StopAllRoutines();
        // The static list would otherwise keep the destroyed control, and Find could return it.
        all.Remove(this);
    }

    public void SetId(string id) => _id = id;

    /// <summary>
    /// Only looks: unlike GetButton it leaves CurrentId and the outline alone, so PanelGuideline
    /// can call it on every frame.
    /// </summary>
    public static Node? GetButtonObject(string id) => Find(id)?.Node;

    /// <summary>Finds a button, makes it the current one and outlines it.</summary>
    public static GuidelineButton? GetButton(string id)
    {
        if (Find(id) is not { } button)
            return null;
        CurrentId = id;
        button.CreateOutline();
        return button;
    }

    private static GuidelineButton? Find(string id) => all.Find(button => button._id == id);

    public virtual void OnClick()
    {
        if (CurrentId != _id)
            return;
        RemoveOutline();
        onClicked(_id);
    }

    public virtual void CreateOutline()
    {
        // A stored routine means that the outline already blinks; a second one would run competing
        // fades on the same graphic.
        if (!Node.ActiveInScene || _blinkingRoutine is not null)
            return;
        _outlineSource.Node.LocalScale = _outlineSize;
        _outlineSource.Node.Active = true;
        _blinkingRoutine = StartRoutine(Blink());
    }

    public void RemoveOutline()
    {
        StopRoutine(_blinkingRoutine);
        _blinkingRoutine = null;
        _outlineSource.Node.Active = false;
    }

    private IEnumerator Blink()
    {
        _outlineSource.FadeTo(_maxTransparencyLevel, FIRST_FADE);
        while (true)
        {
            // With a blink time of 1 the outline fades out for 0.5 seconds and back in for 0.5,
            // just as the wait below ends.
            _outlineSource
                .FadeTo(0, _blinkTime / 2)
                .Then(() => _outlineSource.FadeTo(_maxTransparencyLevel, _blinkTime / 2));
            yield return Yielders.WaitForSeconds(_blinkTime);
        }
    }
}

[Dormant("The tutorial never starts.")]
public sealed class GuidelineButtonWithoutInit : GuidelineButton
{
    /// <summary>
    /// Skips Initialize, so the control does not add itself to the registry that Find searches.
    /// </summary>
    protected override void OnWake() { }
}

[Dormant("The tutorial never starts.")]
public sealed class GuidelineButtonForCharacterIcon : GuidelineButton
{
    protected override void Initialize() { }

    /// <summary>
    /// Reports the press without comparing ids and leaves the outline as it is.
    /// </summary>
    public override void OnClick() => onClicked(_id);
}

[Dormant("The tutorial never starts.")]
public sealed class GuidelineButtonForShopSlot : GuidelineButton
{
    [FromTemplate]
    private Node? _originalObject;

    protected override void Initialize() { }
}

[Dormant("The tutorial never starts.")]
public sealed class GuidelineButtonDetachOutline : GuidelineButton;
