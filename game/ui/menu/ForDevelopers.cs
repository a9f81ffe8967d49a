/*
 * Shows its node only for developers, decided once on waking.
 */
namespace Grimwall;

public sealed class ForDevelopers : Component
{
    protected override void OnWake() => Node.Active = Dal.Settings.IsDeveloper;
}
