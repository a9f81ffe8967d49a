/*
 * Collects arm targets, a look position and a look weight from its setters and hands them to the
 * animator in OnLeadHands. The animator's own LeftHandReach value decides how firmly the left hand
 * holds, so an animation can let go of the weapon by lowering it. Init must supply the animator
 * first; until then OnLeadHands does nothing.
 */
namespace CharacterPrefabSystem;

/// <summary>Inverse kinematics of a body: keeps the left hand on the weapon and the look on the aim.</summary>
public sealed class IKHandler : Component, ILeadsHands
{
    private static readonly List<string> _malePersons = ["Recruit", "Assault", "Viper"];
    private static readonly int _leftHandReachID = Animator.Hash("LeftHandReach");

    private readonly Node?[] _targetsArms = new Node?[2];
    private readonly float[] _weightsArms = new float[2];
    private Vector3 _lookPos;
    private float _lookWeight;
    private Animator? _animator;

    public void Init(Animator? animator) => _animator = animator;

    /// <summary>Arm 1 is the left one.</summary>
    public void SetArmsTarget(int arm, Node? target) => _targetsArms[arm] = target;

    /// <summary>
    /// Names are matched exactly, and any other name gets LeftHandIKPointWoman.
    /// </summary>
    public void SetArmsTarget(int arm, IKPoints points, string characterName) =>
        SetArmsTarget(arm, _malePersons.Contains(characterName) ? points.LeftHandIKPoint : points.LeftHandIKPointWoman);

    public void SetLookPosition(Node camera) => _lookPos = camera.Position + camera.Forward * 200;

    public void SetLookPosition(Vector3 position) => _lookPos = position;

    public void SetLookWeight(float weight) => _lookWeight = weight;

    void ILeadsHands.OnLeadHands()
    {
        if (!_animator.IsAlive())
            return;
        float reach = _weightsArms[1] = _animator.GetFloat(_leftHandReachID);
        _animator.SetLookWeight(_lookWeight);
        if (_lookWeight > 0)
            _animator.SetLookPosition(_lookPos);
        bool holds = reach > 0 && _targetsArms[1].IsAlive();
        // Written even without a hold, since a weight of 0 is what frees the hand from its last
        // goal.
        _animator.SetHandWeight(Hand.Left, holds ? reach : 0, holds ? reach : 0);
        if (holds)
            _animator.SetHandGoal(Hand.Left, _targetsArms[1]!.Position, _targetsArms[1]!.Rotation);
    }
}
