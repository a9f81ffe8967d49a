namespace Grimwall;

/// <summary>The badge of one capture point: its letter, its owner and how far each team has come.</summary>
public sealed class PointIndicator : Component
{
    private const float FILL_COEFF = 0.01f;

    [FromTemplate]
    private Label _letter;

    [FromTemplate]
    private Image _pointOwner;

    [FromTemplate]
    private Image _grey;

    [FromTemplate]
    private Image _blue;

    [FromTemplate]
    private Image _red;

    [FromTemplate]
    private Color _blueOwner;

    [FromTemplate]
    private Color _redOwner;
    private PointIndicator? _additionalPointIndicator;

    /// <summary>Shows the capture progress of team 1 and of team 2, each from 0 to 100.</summary>
    public void SetProgress(float first, float second)
    {
        bool isFirstMine = GlobalVariables.myTeam == CapturePoint.FIRST_TEAM;
        _blue.Fill = Math.Clamp((isFirstMine ? first : second) * FILL_COEFF, 0, 1);
        _red.Fill = Math.Clamp((isFirstMine ? second : first) * FILL_COEFF, 0, 1);
        _additionalPointIndicator.Alive()?.CopyData(this);
    }

    /// <summary>From now on only the challenger's progress shows, over the owner's colour.</summary>
    public void SetOwner(int team)
    {
        bool isMine = team == GlobalVariables.myTeam;
        _pointOwner.Color = isMine ? _blueOwner : _redOwner;
        _grey.Node.Active = false;
        _blue.Node.Active = !isMine;
        _red.Node.Active = isMine;
        _additionalPointIndicator.Alive()?.CopyData(this);
    }

    /// <summary>Makes the other badge mirror this one.</summary>
    public void SetOnChange(PointIndicator other)
    {
        _additionalPointIndicator = other;
        other._letter.Text = _letter.Text;
        other.CopyData(this);
    }

    public void CopyData(PointIndicator source)
    {
        _blue.Fill = source._blue.Fill;
        _red.Fill = source._red.Fill;
        _pointOwner.Color = source._pointOwner.Color;
        _grey.Node.Active = source._grey.Node.Active;
        _blue.Node.Active = source._blue.Node.Active;
        _red.Node.Active = source._red.Node.Active;
    }
}
