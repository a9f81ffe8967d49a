namespace Grimwall;

/// The name, the face and the weapons of a player one looks at.
public sealed class PlayerInfoPanel : Component
{
    public void SetTarget(ObjectTarget? target, PlayerWeaponData data, bool isKiller) { }
    public void ClearTarget() { }
}
