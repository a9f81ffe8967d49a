/*
 * On enabling, leaves its node active only if the tutorial is complete.
 */
namespace Grimwall;

[Dormant("The tutorial never starts, so nothing hides from it.")]
public sealed class TutorialHider : Component
{
    protected override void OnEnable() => Node.Active = UserData.IsTutorComplete();
}
