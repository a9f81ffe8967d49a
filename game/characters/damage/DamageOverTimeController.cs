namespace DamageSystem;

/// Harm that comes in portions.
public sealed class DamageOverTimeController : NetworkComponent
{
    private PlayerController player;

    public void Init() { }
    public void TakeDamageOverTime(DamageInfo info, float tickDuration, RayHit hit, int countTicks) { }
    public void RemoveEffectByType(DamageType type) { }
    public void RemoveEffectsOnResp() { }
}
