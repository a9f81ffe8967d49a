namespace Grimwall;

public enum TargetType { HUMAN = 0, TRAP = 1, INSANITY = 2 }

/// On a character or a trap: gets it its marker on the screen.
public sealed class ObjectTarget : Component
{
    private Node _namePoint;
    private TargetType _type;

    public VirtualPlayer? Player { get; private set; }

    /// Whose sign it is, and who knows how well he is.
    public void Init(VirtualPlayer player, IHealthKeeper? health) => Player = player;
}
