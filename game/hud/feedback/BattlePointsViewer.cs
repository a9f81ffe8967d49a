/*
 * Shows the points of the latest award above up to three lines that name the awards. ShowMedal
 * either adds to the newest line or opens another, while a kill opens a new line each time.
 * WaitForHide runs while lines are on screen and removes the first one when its time is up.
 * Removed lines go to a pool for reuse. The total in _points belongs to the newest line, not to
 * all the lines together.
 */
namespace Grimwall;

/// <summary>The score feed: shows the points just earned, as a total and line by line.</summary>
public sealed class BattlePointsViewer : Component
{
    private const int MAX_POINTS_COUNT = 3;

    [FromTemplate]
    private Sparks _medalPointsParticle;

    [FromTemplate]
    private BattleAnimatedText _medalPoints;

    [FromTemplate]
    private BattleAnimatedText _template;

    [FromTemplate]
    private Node _holder;
    private readonly Queue<BattlePoint> _showedOnScreen = new();
    private readonly Queue<BattlePoint> _poolMedals = new();
    private BattlePoint? _lastBattlePoint;
    private int _points;
    private bool _isHiding;

    public void ShowPointsMessageForKill(IEnumerable<Medal> medals)
    {
        if (!Node.ActiveInScene || BattleActivity.KillMedal is not { } kill)
            return;
        // The extra medals count towards the total but get no lines here: a kill of 100 with
        // medals of 20 and 30 shows + 150.
        _points = kill.PointsCount + medals.Sum(medal => medal.PointsCount);
        ShowMedalPoints();
        ShowNewPointsMessage(kill);
    }

    public void ShowPointsMessage(Medal medal)
    {
        if (Node.ActiveInScene)
            ShowMedal(medal);
    }

    public void ShowPointsMessage(MedalType type)
    {
        if (BattleActivity.Find(type) is { } medal)
            ShowPointsMessage(medal);
    }

    public void ShowMedal(Medal medal)
    {
        // Two medals of 10 and the same type in a row share a line and show + 20. The count is
        // checked because _lastBattlePoint still refers to a pooled line once the feed is empty.
        if (_showedOnScreen.Count > 0 && _lastBattlePoint?.TryUpdate(medal) == true)
        {
            _points += medal.PointsCount;
            ShowMedalPoints();
            return;
        }
        _points = medal.PointsCount;
        ShowMedalPoints();
        ShowNewPointsMessage(medal);
    }

    public void ShowMedalPoints()
    {
        _medalPoints.Show($"+ {_points}");
        _medalPointsParticle.Restart();
    }

    public void ShowNewPointsMessage(Medal medal)
    {
        // Fetched before HideFirst fills the pool, so the new text doesn't land on the line that
        // is just starting to fade.
        BattlePoint line = GetBattlePointMessage();
        if (_showedOnScreen.Count >= MAX_POINTS_COUNT)
            HideFirst();
        // With a place made free above, the count is the next row, from 0 to 2.
        line.ShowNewMedal(medal, _showedOnScreen.Count);
        _showedOnScreen.Enqueue(line);
        _lastBattlePoint = line;
        // One loop serves all the lines, so a second is not started beside it.
        if (!_isHiding)
            WaitForHide().Forget();
    }

    private BattlePoint GetBattlePointMessage()
    {
        if (_poolMedals.TryDequeue(out BattlePoint? pooled))
            return pooled;
        BattleAnimatedText view = _template.Node.Copy(_holder).Get<BattleAnimatedText>()!;
        view.Node.Active = true;
        return new(view);
    }

    public void HideFirst()
    {
        BattlePoint first = _showedOnScreen.Dequeue();
        first.Hide(false);
        _poolMedals.Enqueue(first);
        foreach (BattlePoint line in _showedOnScreen)
            line.MoveUp();
    }

    public async Task WaitForHide()
    {
        _isHiding = true;
        while (_showedOnScreen.TryPeek(out BattlePoint? first))
        {
            // Looked at again after each wait, since TryUpdate may have extended the line
            // meanwhile or another may have become first.
            if (first.TimeForHide > TimeSpan.Zero)
                await Tasks.Seconds((float)first.TimeForHide.TotalSeconds, DestroyToken);
            else
                HideFirst();
        }
        _isHiding = false;
    }

    protected override void OnDisable()
    {
        _medalPointsParticle.Stop();
        _medalPoints.Hide(true);
        // Nothing needs to move up when all lines go at once. The loop after this hides them
        // together with pooled lines that may still be fading, and WaitForHide ends when it finds
        // the queue empty.
        while (_showedOnScreen.TryDequeue(out BattlePoint? line))
            _poolMedals.Enqueue(line);
        foreach (BattlePoint line in _poolMedals)
            line.Hide(true);
    }
}
