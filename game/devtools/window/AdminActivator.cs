namespace Grimwall;

/// <summary>Switches its object off for all but developers, before it is first drawn.</summary>
public sealed class AdminActivator : Component
{
    [ReadOnly]
    public bool Admin;

    protected override void OnWake()
    {
        Admin = Dal.Settings.IsDeveloper;
        Node.Active = Admin;
    }
}
