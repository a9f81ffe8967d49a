/*
 * Tints two particle systems and a ring alike. SetOwner compares the team with the local player's,
 * so opposing players see the same point in different colours; any other team, -1 included, gives
 * the enemy colour.
 */
namespace Grimwall.Scripts.Battle.PointCaptureMode;

/// <summary>The glow of a capture point, in the colour of its owner.</summary>
public sealed class CapturePointEffect
{
    [FromTemplate]
    private Particles _side;

    [FromTemplate]
    private Particles _down;

    [FromTemplate]
    private MeshRenderer _ring;

    [FromTemplate]
    private Color _myColour;

    [FromTemplate]
    private Color _enemyColour;

    public void SetOwner(int team) => SetColour(team == GlobalVariables.myTeam ? _myColour : _enemyColour);

    public void SetColour(Color colour)
    {
        _side.StartColor = colour;
        _down.StartColor = colour;
        _ring.Tint = colour;
    }
}
