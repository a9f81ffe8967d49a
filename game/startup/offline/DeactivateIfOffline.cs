/*
 * Checks on each enabling and, from waking to destruction, on each change of connection; it never
 * switches the node on again.
 */
namespace Grimwall;

/// <summary>Deactivates its node in offline mode.</summary>
public sealed class DeactivateIfOffline : Component
{
    protected override void OnWake() => Connection.onChangeConnection += Check;

    protected override void OnEnable() => Check();

    protected override void OnDestroy() => Connection.onChangeConnection -= Check;

    private void Check()
    {
        if (Offline.Settings.IsOffline)
            Node.Active = false;
    }
}
