namespace CharacterPrefabSystem;

/// <summary>Base of a character's optional components.</summary>
public abstract class CharacterModule : NetworkComponent
{
    protected PlayerController? _characterController;

    public bool Inited { get; private set; }

    /// <summary>The components that it needs beside it.</summary>
    public virtual IReadOnlyList<Type> RequireTypes => [];

    public virtual void Init(PlayerController controller)
    {
        _characterController = controller;
        Inited = true;
    }

    /// <summary>Called on a bot when the master changes; isMine says whether this client now controls it.</summary>
    public virtual void SwitchedMasterClient(bool isMine) { }
}
