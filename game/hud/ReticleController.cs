namespace Grimwall;

/// The crosshair: how wide shots go, what they hit.
public sealed class ReticleController : Component
{
    public static ReticleController? Instance;

    /// Spread in degrees.
    public void SetSize(float size) { }
    public void SetScopeMode(bool state) { }
    public void PaintOnAiming(bool state) { }
    public void Hit(GetterType type) { }
    public void Kill(DamageInfo info) { }
    public void OnArmorDestruction(VirtualPlayer victim) { }
}
