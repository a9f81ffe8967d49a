/*
 * Stores a target and a switch through SetLeftHandIK, and reads them when OnLeadHands is called,
 * where the left hand gets the target's position and rotation at full weight.
 */
namespace GrimwallAnimator;

/// <summary>Pins a character's left hand to an object by inverse kinematics.</summary>
[Dormant("No figure holds its left hand to a separate object.")]
public sealed class IKProxy : Component, ILeadsHands
{
    [FromTemplate]
    private Node? _leftHandIKObject;

    [FromTemplate]
    private bool _activeLeftHandIK;
    private Animator? Animator;

    protected override void OnWake() => Animator = Get<Animator>();

    public void SetLeftHandIK(bool active, Node? target = null)
    {
        _activeLeftHandIK = active;
        // A call without a target keeps the earlier one, so the grip can be switched off and on
        // again by the flag alone.
        if (target is not null)
            _leftHandIKObject = target;
    }

    void ILeadsHands.OnLeadHands()
    {
        if (Animator is null)
            return;
        if (_activeLeftHandIK && _leftHandIKObject.IsAlive())
        {
            Animator.SetHandWeight(Hand.Left, 1, 1);
            Animator.SetHandGoal(Hand.Left, _leftHandIKObject.Position, _leftHandIKObject.Rotation);
        }
        else
        {
            Animator.SetHandWeight(Hand.Right, 0, 0);
            Animator.SetLookWeight(0);
        }
    }
}
