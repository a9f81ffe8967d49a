/*
 * Holds one animator bool at true from entering the state until leaving it; leaving the whole
 * state machine clears it too, so the flag doesn't stay set there.
 */
namespace CharacterPrefabSystem;

/// <summary>Marks an animator as shooting while its state lasts.</summary>
public sealed class SetupShooting : StateBehaviour
{
    public string _shottingVariable = "shooting";

    protected override void OnEnter(Animator animator, int layer) => animator.SetBool(_shottingVariable, true);

    protected override void OnExit(Animator animator, int layer) => animator.SetBool(_shottingVariable, false);

    protected override void OnMachineExit(Animator animator, int layer) => animator.SetBool(_shottingVariable, false);
}
