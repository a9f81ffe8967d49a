namespace CharacterPrefabSystem;

/// A part of a character that can be left out.
public abstract class CharacterModule : NetworkComponent
{
    protected PlayerController? _characterController;

    public bool Inited { get; private set; }
    /// The components that it needs beside it.
    public virtual IReadOnlyList<Type> RequireTypes => [];

    public virtual void Init(PlayerController controller) => (_characterController, Inited) = (controller, true);
    /// A bot has a new master: this machine, or another.
    public virtual void SwitchedMasterClient(bool isMine) { }
}
