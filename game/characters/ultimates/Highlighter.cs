namespace Ultimate.Emma;

/// <summary>Base of the ways to make enemies stand out.</summary>
public abstract class Highlighter
{
    public abstract void HighlightEnemyForTeammates(Node enemy);
    public abstract void HighlightAllEnemiesForTeammates(List<Node> enemies);
    public abstract void SetOutlineForEnemies(List<Node> enemies, bool active);
}
