/*
 * Moves the aiming dot of the equipped sight. A weapon change selects the dot and takes the
 * weapon's fire rate as the duration of a kick; SetScopeMode then shows it, Move pushes it by the
 * shot's offset and Reset brings it back to the centre. Both movements run through MoveTo, which
 * interpolates over time.
 */
namespace Grimwall;

/// <summary>The dot of a collimator or holographic sight, which jumps with each shot.</summary>
public sealed class SightPointController : Component
{
    private const float ONE_DEGREE_COEFF = 30;

    public static float moveDuration;
    public static float resetDuration = 0.02f;
    public static float amplitude = 0.2f;

    [FromTemplate]
    private Node _collimator;

    [FromTemplate]
    private Node _holographic;
    private Node _current;
    private Node _empty;
    private Routine? _moving;
    private PlayerController _myPlayer;

    public static SightPointController? Instance
    {
        get => field.Alive();
        private set;
    }

    protected override void OnStart()
    {
        Instance ??= this;
        // An empty node stands for weapons without one of these sights, so the other methods can
        // use _current without a null check.
        _current = _empty = new("No point", Node);
        _myPlayer = GlobalVariables.MyPlayerController!;
        _myPlayer.CharacterEvents.onWeaponChange += OnWeaponChange;
        if (_myPlayer.WeaponController.CurrentWeapon is { } weapon)
            OnWeaponChange(weapon);
    }

    protected override void OnDisable() => Enable(false);

    protected override void OnDestroy()
    {
        if (_myPlayer is not null)
            _myPlayer.CharacterEvents.onWeaponChange -= OnWeaponChange;
    }

    private void OnWeaponChange(WeaponLogic weapon)
    {
        // Hides both dots before the selection changes, since SetScopeMode reaches just the
        // current one and would leave the old dot visible.
        Enable(false);
        moveDuration = weapon.LevelData.FireRate;
        _current = weapon.GetExtension(WeaponDeviceSlot.Sight)?.Data.SightType switch
        {
            SightType.Collimator => _collimator,
            SightType.Holographic => _holographic,
            _ => _empty,
        };
    }

    /// <summary>
    /// Switches both dots whatever the current sight, unlike SetScopeMode.
    /// </summary>
    public void Enable(bool state) => _collimator.Active = _holographic.Active = state;

    public void SetScopeMode(bool state) => _current.Active = state;

    public void Move(Vector3 shotOffset)
    {
        // Limits the kick but keeps its direction: an offset of length 0.5 is scaled by 0.2 / 0.5
        // = 0.4 to length 0.2, which ONE_DEGREE_COEFF turns into 6 units.
        if (shotOffset.Length() > amplitude)
            shotOffset *= amplitude / shotOffset.Length();
        _moving = StartRoutine(MoveTo(shotOffset * ONE_DEGREE_COEFF, moveDuration));
    }

    public void Reset()
    {
        // Ends the latest kick first, as two routines would otherwise write the same position in
        // turn.
        StopRoutine(_moving);
        StartRoutine(MoveTo(Vector3.Zero, resetDuration));
    }

    private IEnumerator MoveTo(Vector3 target, float duration)
    {
        // Held for the whole movement, so a weapon change midway does not redirect it to another
        // dot.
        Node point = _current;
        Vector3 start = point.LocalPosition;
        for (float t = 0; t < 1; )
        {
            // A duration of zero jumps to the end in one step and avoids dividing by zero. With
            // 0.1 seconds and frames of 0.02, t grows by 0.2 a frame.
            t = duration > 0 ? t + Clock.Delta / duration : 1;
            point.LocalPosition = Vector3.Lerp(start, target, Math.Min(t, 1));
            yield return null;
        }
    }
}
