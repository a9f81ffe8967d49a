/*
 * Lights the weapon's flash on enable and has CoroutineContainer call DisableLight after
 * _workTime. At medium quality or below it deactivates the node and returns before any timer is
 * set.
 */
using Level = Grimwall.QualityEffectsController.QualityLevel;

namespace Grimwall;

/// <summary>The light flash of a weapon effect, shown only above medium quality.</summary>
public sealed class WeaponLightEffect : Component
{
    private Light? _light;

    [FromTemplate]
    private float _workTime;

    protected override void OnEnable()
    {
        if (QualityEffectsController.currentQualityLevel <= Level.Medium)
        {
            Node.Active = false;
            return;
        }
        SetLight(true);
        CoroutineContainer.DelayAction(_workTime, DisableLight, this);
    }

    public void SetLight(bool isEnabled)
    {
        // Looked up on first use and then kept; without a light, switching does nothing.
        _light ??= Get<Light>();
        if (_light is not null)
            _light.Enabled = isEnabled;
    }

    public void DisableLight() => SetLight(false);
}
