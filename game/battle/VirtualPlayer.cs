namespace Grimwall;

public enum PlayerType { Player = 0, Bot = 1 }

/// One combatant, human or bot, as this client knows him.
public sealed class VirtualPlayer
{
    public Node? PlayerGameObject;
    public PlayerType PlayerType { get; init; }
    public int Id;
    public string nickname = "";
    public int team;
}
