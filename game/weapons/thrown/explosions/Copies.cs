namespace Grimwall;

internal static class Copies
{
    /// <summary>Turns the grenade into a remote copy, which only network updates move.</summary>
    public static void BecomeCopy(this ExplosionBase grenade)
    {
        if (grenade.Get<Collider>() is { } collider)
            collider.Enabled = false;
        grenade.Get<Body>()?.Destroy();
    }
}
