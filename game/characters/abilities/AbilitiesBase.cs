/*
 * Gives a character's action its life cycle. Init binds a copy to its character, CanStart is asked
 * on the controlling client, StartAbility and StopAbility switch _working, and the frame hooks let
 * a derived class time itself. The controlling client can pass starts and stops on to the others,
 * where AbilitiesController calls the same virtual methods. An override therefore runs on both
 * sides and has to ask IsMine before doing the controlling client's work.
 */
namespace CharacterPrefabSystem;

/// <summary>Base of a character's short actions, such as jumps and strikes. Only one runs at a time.</summary>
public abstract class AbilitiesBase : Asset
{
    /// <summary>The ability's number in the animator.</summary>
    public int AbilityIndex = -1;

    /// <summary>While one of these runs it can't begin.</summary>
    public AbilitiesBase[] BlockingByAbilities = [];
    public bool SendStartRPC = true;
    public bool SendStopRPC = true;

    protected PlayerController _controller;
    protected AbilitiesController _abilitiesController;
    protected bool _working;
    /// <summary>
    /// Position in the controller's array. Calls carry it in place of a name, so the abilities need
    /// the same order on every client.
    /// </summary>
    private byte _index;

    public virtual IReadOnlyList<Type> RequireTypes => [];

    /// <summary>Per-frame hooks: "Mine" runs on the controlling client, "Other" on all others.</summary>
    public virtual void UpdateMine() { }

    public virtual void UpdateOther() { }

    public virtual void LateUpdateMine() { }

    public virtual void LateUpdateOther() { }

    public virtual void Init(PlayerController controller, AbilitiesController abilitiesController, byte index)
    {
        _controller = controller;
        _abilitiesController = abilitiesController;
        _index = index;
        _working = false;
    }

    public virtual void StartAbility()
    {
        // Has to come before _working is set, or the ability would stop itself. One that is
        // already running is stopped first and then starts afresh.
        _abilitiesController.StopAll();
        _working = true;
        if (SendStartRPC && _controller.IsMine)
            _controller.NetworkView.Call(nameof(AbilitiesController.RPC_StartAbility), To.Others, _index);
    }

    public virtual void StartAbility(object? data) => StartAbility();

    public virtual void StopAbility()
    {
        _working = false;
        if (SendStopRPC && _controller.IsMine)
            _controller.NetworkView.Call(nameof(AbilitiesController.RPC_StopAbility), To.Others);
    }

    public virtual bool CanStart()
    {
        if (!_controller.IsMine)
            return false;
        // Only the listed abilities prevent a start; any other running one is cut short by
        // StartAbility.
        foreach (AbilitiesBase other in BlockingByAbilities)
            if (other.IsWorking())
                return false;
        return true;
    }

    public virtual bool IsWorking() => _working;

    public virtual void Destroy() { }

    public virtual void RemoteEvent(int eventId, object? data) { }

    protected void Animate(int index, int data)
    {
        _controller.animator.SetAbilityIndexParameter(index);
        _controller.animator.SetAbilityIntDataParameter(data);
        _controller.animator.SetAbilityChangeParameter(true);
    }
}
