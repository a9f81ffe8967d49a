namespace Grimwall;

/// What the dead leave behind: whoever picks it up decides whether the kill counts.
[Dormant("Not built yet: the mode in which the dead leave tokens.")]
public sealed class Token : NetworkComponent
{
    public int Team { get; private set; }
    public void Initialize(int team) => Team = team;
}
