/*
 * For the local player, each late frame turns the beam towards what the camera sees, then casts a
 * second ray along the beam and puts the dot where it lands. ApplyModification has to come first:
 * it stores the weapon, camera and layer mask that OnLateFrame reads, and until then the frame
 * step returns at once. For anyone else the first late frame hides the dot and switches the
 * component off.
 */
namespace Firearm.Devices;

/// <summary>A laser attachment: the local player sees a red dot, other players' lasers show a beam.</summary>
public sealed class LaserSight : Device
{
    /// <summary>A cosine. Beyond this angle from the camera, the dot follows the weapon instead of the view.</summary>
    private const float MAX_ANGLE_BETWEEN_CAMERA_AND_WEAPON = 0.94f;
    /// <summary>
    /// A view hit this near leaves the beam's rotation alone, since the direction from the weapon
    /// to so close a point can differ widely from the view.
    /// </summary>
    private const float MIN_DISTANCE_FOR_AIM_ON_CAMERA = 1;
    private const float SLERP_COEFF = 5;
    private const string SHADER_NOISE_TEX = "_NoiseTex";
    private const float DISTANCE = 200;
    private const float BEAM = 9;

    [FromTemplate]
    private Node _pointObject;

    [FromTemplate]
    private LineRenderer _targetRay;
    private WeaponLogic? _weapon;
    private Node _cameraTransform;
    private int _layers;
    private bool _isMyPlayer;
    private Quaternion _rotation;

    public override void ApplyModification(WeaponLogic weapon)
    {
        base.ApplyModification(weapon);
        _weapon = weapon;
        if (IsRunning)
            Show();
        _layers = weapon.Owner.AttackLayerMask;
        _cameraTransform = weapon.Player.PlayerCamera.Node;
        _isMyPlayer = weapon.Player.VirtualPlayer is { IsMyPlayer: true };
        _targetRay.Node.Active = !_isMyPlayer;
        _targetRay.SetPoints([Vector3.Zero, Vector3.UnitZ * BEAM]);
    }

    public override void CancelModification(WeaponLogic weapon) => SetPointActive(false);

    protected override void OnEnable()
    {
        if (_weapon is not null)
            Show();
    }

    /// <summary>The dot lies in the world, not on the weapon.</summary>
    private void Show()
    {
        if (!_pointObject.IsAlive())
            return;
        // The parent is null after the first call, so detaching and changing the layer happen
        // once.
        if (_pointObject.Parent is not null)
        {
            _pointObject.SetParent(null);
            PropManager.SetLayerRecursively(_pointObject, Layers.Default);
        }
        _pointObject.Active = true;
    }

    protected override void OnDisable() => SetPointActive(false);

    /// <summary>
    /// Once Show has detached the dot, destroying the weapon's node no longer takes it along.
    /// </summary>
    protected override void OnDestroy()
    {
        if (_pointObject.IsAlive())
            _pointObject.Destroy();
    }

    private void SetPointActive(bool state)
    {
        if (_pointObject.IsAlive())
            _pointObject.Active = state;
    }

    protected override void OnLateFrame()
    {
        if (_weapon is null || !_pointObject.IsAlive())
            return;
        if (!_isMyPlayer)
        {
            SetPointActive(false);
            Enabled = false;
            return;
        }
        Node beam = _targetRay.Node;
        bool followsView =
            !_weapon.Reloading
            && Vector3.Dot(Node.Forward, _cameraTransform.Forward) > MAX_ANGLE_BETWEEN_CAMERA_AND_WEAPON;
        if (
            followsView
            && Physics.Ray(_cameraTransform.Position, _cameraTransform.Forward, out RayHit seen, DISTANCE, _layers)
            && seen.Distance > MIN_DISTANCE_FOR_AIM_ON_CAMERA
        )
        {
            _rotation = Space.LookRotation(seen.Point - Node.Position);
            // A frame of 0.02 turns the beam 0.1 of the remaining way; from 0.2 upwards the cap of
            // 1 completes the turn.
            beam.Rotation = Quaternion.Slerp(beam.Rotation, _rotation, Math.Min(Clock.Delta * SLERP_COEFF, 1));
        }
        // This ray starts at the laser, so an obstacle between it and the viewed point catches the
        // dot.
        bool met = Physics.Ray(Node.Position, beam.Forward, out RayHit hit, DISTANCE, _layers);
        if (met)
        {
            _pointObject.Position = hit.Point;
            _pointObject.Forward = hit.Normal;
        }
        _pointObject.Active = met;
    }
}
