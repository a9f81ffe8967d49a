/*
 * Holds the row, medal type and expiry time of one feed line and drives its text view.
 * BattlePointsViewer calls TryUpdate to extend the line for a medal of the same type, and MoveUp
 * when the first line leaves. Lines are reused, so ShowNewMedal sets all three values again.
 */
namespace Grimwall;

/// <summary>One line of the score feed, below the points total.</summary>
public sealed class BattlePoint(BattleAnimatedText view)
{
    private const float TIME_FOR_HIDE = 2;
    private const float STEP_BATTLE_POINT = -70;
    private const float STEP_DURATION = 0.25f;

    private int _index;
    private MedalType _medalType;
    private DateTime _timeForHide;

    /// <summary>
    /// Zero or negative once the line is due to go.
    /// </summary>
    public TimeSpan TimeForHide => _timeForHide - Clock.Now;

    public bool TryUpdate(Medal medal)
    {
        if (medal.Type != _medalType)
            return false;
        _timeForHide = Clock.Now.AddSeconds(TIME_FOR_HIDE);
        return true;
    }

    public void ShowNewMedal(Medal medal, int index)
    {
        _index = index;
        _medalType = medal.Type;
        _timeForHide = Clock.Now.AddSeconds(TIME_FOR_HIDE);
        // A move still running from the last use would pull the line away from its new row.
        Tween.Stop(view.Node, "position");
        view.Node.ResetCoords();
        view.Node.LocalPosition = Place;
        view.Show(Texts.Get(medal.TitleLocalizationKey));
    }

    /// <summary>
    /// Row 0 lies at Y 0, row 2 at -140.
    /// </summary>
    private Vector3 Place => new(0, _index * STEP_BATTLE_POINT, 0);

    public void MoveUp()
    {
        if (_index > 0)
            _index--;
        view.Node.MoveLocalTo(Place, STEP_DURATION);
    }

    public void Hide(bool isImmidiate) => view.Hide(isImmidiate);
}
