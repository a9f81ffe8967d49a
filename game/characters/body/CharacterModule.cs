namespace CharacterPrefabSystem;

/// Base of a character's optional components.
public abstract class CharacterModule : NetworkComponent
{
    protected PlayerController? _characterController;

    public bool Inited { get; private set; }
    /// The components that it needs beside it.
    public virtual IReadOnlyList<Type> RequireTypes => [];

    public virtual void Init(PlayerController controller) { _characterController = controller; Inited = true; }
    /// Called on a bot when the master changes; isMine says whether this client now controls it.
    public virtual void SwitchedMasterClient(bool isMine) { }
}
