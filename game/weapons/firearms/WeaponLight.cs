/*
 * Lights a node on Show and hides it again after DURATION.
 */
namespace Grimwall;

/// <summary>A light at the muzzle, for a moment.</summary>
[Dormant("No map or weapon has a muzzle light of this kind.")]
public sealed class WeaponLight : Component
{
    private const float DURATION = 0.07f;

    [FromTemplate]
    private Node _light;
    private Action? _hide;

    protected override void OnEnable() => Hide();

    public void Show()
    {
        _light.Active = true;
        // Otherwise an earlier hide would cut this one short: shown again at 0.05, it would go
        // dark at 0.07, not 0.12.
        CancelAfter();
        After(DURATION, _hide ??= Hide);
    }

    public void Hide() => _light.Active = false;
}
