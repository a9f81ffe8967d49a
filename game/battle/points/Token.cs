namespace Grimwall;

/// <summary>Not built yet: the token dropped on death, whose pickup confirms or denies the kill.</summary>
[Dormant("Not built yet: the mode in which the dead leave tokens.")]
public sealed class Token : NetworkComponent
{
    public int Team { get; private set; }

    public void Initialize(int team) => Team = team;
}
