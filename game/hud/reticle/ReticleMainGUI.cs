/*
 * Draws the permanent crosshair, as opposed to the brief markers. The owner drives its distance
 * and colour, while running is learned from a movement event that Init subscribes to and OnDestroy
 * must release. Hiding for a run acts on the stroke nodes and weapon or scope switching acts on
 * the parent entity, so neither undoes the other. The pistol variant is built by copying another
 * crosshair's references and replacing the stroke layout.
 */
namespace Grimwall;

/// <summary>The main crosshair: widens with the spread and changes colour over an enemy.</summary>
public class ReticleMainGUI : ReticleGUI
{
    [FromTemplate]
    private Image _point;

    [FromTemplate]
    private Color _aimingColour;
    /// <summary>
    /// The last states applied, used to skip repeated calls. They assume that the strokes begin
    /// active and unpainted.
    /// </summary>
    private bool _active = true;
    private bool _onAim;

    public ReticleMainGUI() { }

    /// <summary>
    /// Takes the references but no event subscription; that is made when Init runs on the new
    /// object.
    /// </summary>
    protected ReticleMainGUI(ReticleMainGUI other)
        : base(other)
    {
        _point = other._point;
        _aimingColour = other._aimingColour;
    }

    public Image Point => _point;
    public Color AimingColour => _aimingColour;

    public override void Init(Component host)
    {
        base.Init(host);
        Events.OnPlayerMoveStateChange += MoveStateChange;
    }

    /// <summary>
    /// The event would otherwise keep calling this object, and keep it in memory, after the
    /// crosshair is destroyed.
    /// </summary>
    public override void OnDestroy() => Events.OnPlayerMoveStateChange -= MoveStateChange;

    /// <summary>Places the strokes at this distance from the centre, in the order left, right, top, bottom.</summary>
    public override void SetPosition(float v)
    {
        for (int i = 0; i < sides.Length; i++)
            sides[i].AnchoredPosition = i switch
            {
                0 => new(-v, 0),
                1 => new(v, 0),
                2 => new(0, v),
                _ => new(0, -v),
            };
    }

    public void PaintOnAiming(bool state)
    {
        if (_onAim == state)
            return;
        _onAim = state;
        _point.Color = state ? _aimingColour : Color.White;
        // The strokes take the colour just given to the point, so the whole crosshair matches.
        foreach (Image side in sides)
            side.Color = _point.Color;
    }

    /// <summary>
    /// Any state other than Run brings the strokes back.
    /// </summary>
    public void MoveStateChange(MoveState state) => SetActiveOnRun(state != MoveState.Run);

    public void SetActiveOnRun(bool active)
    {
        if (_active == active)
            return;
        _active = active;
        foreach (Image side in sides)
            side.Node.Active = active;
    }
}

public sealed class ReticleMainAutomaticGUI : ReticleMainGUI;

public sealed class ReticleMainShotgunGUI : ReticleMainGUI;

/// <summary>The pistol's crosshair: three strokes, with none above the centre.</summary>
public sealed class ReticleMainPistolGUI : ReticleMainGUI
{
    public ReticleMainPistolGUI() { }

    public ReticleMainPistolGUI(ReticleMainGUI other)
        : base(other) { }

    /// <summary>
    /// The third stroke sits below the centre here, where the base class would put it above. For v
    /// = 22 the places are (-22, 0), (22, 0) and (0, -22).
    /// </summary>
    public override void SetPosition(float v)
    {
        for (int i = 0; i < sides.Length; i++)
            sides[i].AnchoredPosition = i switch
            {
                0 => new(-v, 0),
                1 => new(v, 0),
                _ => new(0, -v),
            };
    }
}
