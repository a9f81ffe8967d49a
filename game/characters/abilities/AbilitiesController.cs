/*
 * Clones the abilities of the setup for one character, passes each frame to them and relays their
 * starts, stops and events between clients. On the controlling client abilities start from their
 * own frame hooks or through StartAbility with a type; on the others they start through
 * RPC_StartAbility, which finds them by index. Init has to run before the frame methods do
 * anything.
 */
namespace CharacterPrefabSystem;

/// <summary>Holds and runs a character's own copies of its abilities.</summary>
public sealed class AbilitiesController : CharacterModule
{
    [FromTemplate]
    private AbilitiesSetup _abilitiesSetup;
    private AbilitiesBase[] _abilities = [];

    public override void Init(PlayerController controller)
    {
        base.Init(controller);
        AbilitiesBase[] originals = _abilitiesSetup._abilities;
        // Abilities keep running state such as _working and timers, so characters sharing the
        // setup's own objects would disturb each other.
        _abilities = Array.ConvertAll(originals, ability => (AbilitiesBase)ability.Clone());
        for (int i = 0; i < _abilities.Length; i++)
        {
            // The setup's lists point at the shared originals, which never run for this character.
            // Each entry is swapped for this character's copy of the same name, and names without
            // a copy are dropped. That needs the whole array to be cloned beforehand.
            _abilities[i].BlockingByAbilities =
            [
                .. originals[i].BlockingByAbilities.Select(other => GetAbility(other.Name)).OfType<AbilitiesBase>(),
            ];
            // The index has to fit a byte: entry 256 would wrap round to 0.
            _abilities[i].Init(controller, this, (byte)i);
        }
    }

    protected override void OnDestroy()
    {
        foreach (AbilitiesBase ability in _abilities)
            ability.Destroy();
    }

    public AbilitiesBase? GetAbility(string name) => Array.Find(_abilities, ability => ability.Name == name);

    public bool HasAbility(string name) => GetAbility(name) is not null;

    /// <summary>The ability of exactly this type, or null.</summary>
    public T? GetAbility<T>()
        where T : AbilitiesBase
    {
        // Asking for MeleeAttackAbility doesn't find an InsanityMeleeAttackAbility here, though
        // StartAbility with the same type does.
        foreach (AbilitiesBase ability in _abilities)
            if (ability.GetType() == typeof(T))
                return (T)ability;
        return null;
    }

    public bool HasAbility<T>()
        where T : AbilitiesBase => GetAbility<T>() is not null;

    public bool IsAbilitieStarted<T>()
        where T : AbilitiesBase => GetAbility<T>()?.IsWorking() ?? false;

    /// <summary>Starts the ability of this type or of a derived one.</summary>
    public void StartAbility<T>(object? data)
        where T : AbilitiesBase
    {
        foreach (AbilitiesBase ability in _abilities)
        {
            if (ability is not T)
                continue;
            // Only the first match in setup order gets the call, and its own override decides
            // whether to obey.
            ability.StartAbility(data);
            return;
        }
    }

    public void StopAll()
    {
        foreach (AbilitiesBase ability in _abilities)
            if (ability.IsWorking())
                ability.StopAbility();
    }

    public override void SwitchedMasterClient(bool isMine)
    {
        // An ability begun on a copy has skipped the steps reserved for the controlling client,
        // such as the melee calculation, so the new controller ends it instead of carrying on.
        if (isMine)
            Array.Find(_abilities, ability => ability.IsWorking())?.StopAbility();
    }

    protected override void OnFrame()
    {
        if (!Inited)
            return;
        bool mine = _characterController!.IsMine;
        foreach (AbilitiesBase ability in _abilities)
            if (mine)
                ability.UpdateMine();
            else
                ability.UpdateOther();
    }

    protected override void OnLateFrame()
    {
        if (!Inited)
            return;
        bool mine = _characterController!.IsMine;
        foreach (AbilitiesBase ability in _abilities)
            if (mine)
                ability.LateUpdateMine();
            else
                ability.LateUpdateOther();
    }

    // ---- from the machine that drives the character, and from no other

    [RemoteCall]
    public void RPC_StartAbility(byte index)
    {
        // CanStart isn't asked, since it is false on a copy; the owner has already decided. An
        // index past the end is ignored.
        if (NetworkView.IsCallFromOwner && index < _abilities.Length)
            _abilities[index].StartAbility();
    }

    [RemoteCall]
    public void RPC_StopAbility()
    {
        if (NetworkView.IsCallFromOwner)
            StopAll();
    }

    [RemoteCall]
    public void RPC_RemoteEvent(string abilityName, int eventId, object? data)
    {
        // Compares type names, because SendRemoteEvent sends the name of a Type and not the asset
        // name that GetAbility looks up.
        if (NetworkView.IsCallFromOwner)
            Array.Find(_abilities, ability => ability.GetType().Name == abilityName)?.RemoteEvent(eventId, data);
    }

    public void SendRemoteEvent(To target, Type ability, int eventId, object? data) =>
        NetworkView.Call(nameof(RPC_RemoteEvent), target, ability.Name, eventId, data);

    public void SendRemoteEvent(RoomPlayer target, Type ability, int eventId, object? data) =>
        NetworkView.Call(nameof(RPC_RemoteEvent), target, ability.Name, eventId, data);
}
