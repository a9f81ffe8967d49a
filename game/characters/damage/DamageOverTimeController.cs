namespace DamageSystem;

/// Not built yet: damage over time, such as poison.
public sealed class DamageOverTimeController : NetworkComponent
{
    [FromTemplate] private PlayerController player;

    /// Not built yet: binds the controller to its character.
    public void Init() { }
    /// Not built yet: starts damage that is dealt in ticks.
    public void TakeDamageOverTime(DamageInfo info, float tickDuration, RayHit hit, int countTicks) { }
    /// Not built yet: stops the running effects of one damage type.
    public void RemoveEffectByType(DamageType type) { }
    /// Not built yet: stops all effects on respawn.
    public void RemoveEffectsOnResp() { }
}
