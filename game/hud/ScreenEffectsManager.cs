namespace Grimwall;

public enum EffectType { BattleConditionsVFX = 0, AssaultUltimate = 1, LowHealth = 2, Poison = 3, InputDamage = 4, Overheal = 5, Healing = 6, DeadEffect = 7 }

/// What lies over the whole picture while something happens to the local player.
public sealed class ScreenEffectsManager : Component
{
    public static ScreenEffectsManager? Instance;

    /// The id ends exactly this start.
    public int StartEffect(EffectType type) => 0;
    public int StartEffect(EffectType type, object data) => 0;
    public void StopEffectById(int id) { }
    public void StopEffectByType(EffectType type) { }
    public bool IsEffectActive(EffectType type) => false;
    public void StopAllEffects() { }
}

/// Marks around the middle that point to who hit.
public sealed class ShowBloodyAngle : Component
{
    public static ShowBloodyAngle? Instance;
    public void StartBlood(Node? attacker) { }
    public void FinishAll() { }
}
