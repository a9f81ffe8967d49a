namespace DamageSystem;

/// <summary>Not built yet: damage over time, such as poison.</summary>
public sealed class DamageOverTimeController : NetworkComponent
{
    [FromTemplate]
    private PlayerController player;

    /// <summary>Not built yet: binds the controller to its character.</summary>
    public void Init() { }

    /// <summary>Not built yet: starts damage that is dealt in ticks.</summary>
    public void TakeDamageOverTime(DamageInfo info, float tickDuration, RayHit hit, int countTicks) { }

    /// <summary>Not built yet: stops the running effects of one damage type.</summary>
    public void RemoveEffectByType(DamageType type) { }

    /// <summary>Not built yet: stops all effects on respawn.</summary>
    public void RemoveEffectsOnResp() { }
}
