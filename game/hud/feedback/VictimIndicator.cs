/*
 * Plays a banner of three rows, header, name and points, for one victim at a time. Show fills in
 * the texts and starts a coroutine for each row: ShowSmooth fades it in while moving it, then
 * hands over to DisableSmooth, which fades it out. While _showNow is set, further victims wait in
 * _enemies. A timer started by Show ends the turn through SetShowNowState, which takes the next
 * victim from the queue. OnStart must run before Show, because it builds the rows.
 */
namespace Grimwall;

/// <summary>Shows the name of the enemy whom the local player has just killed, and the points earned.</summary>
[Dormant("The battle display has no banner for the latest victim.")]
public sealed class VictimIndicator : Component
{
    private const string POINTS_TEMPLATE = "+{0}";

    [FromTemplate]
    private Label header;

    [FromTemplate]
    private Label name;

    [FromTemplate]
    private Label points;

    [FromTemplate]
    private float enableMoveDistance = 40;

    [FromTemplate]
    private float disableMoveDistance = 40;

    /// <summary>
    /// The share of the fade done per second: at 4 a row needs 1 / 4 = 0.25 seconds.
    /// </summary>
    [FromTemplate]
    private float enableSpeed = 4;

    [FromTemplate]
    private float disableSpeed = 4;

    [FromTemplate]
    private float headerDelay = 0;

    [FromTemplate]
    private float nameDelay = 0.1f;

    [FromTemplate]
    private float pointsDelay = 0.2f;

    [FromTemplate]
    private float disableDelay = 2;

    /// <summary>
    /// Has to outlast both fades, or the next victim's coroutines would move rows still in use:
    /// 0.25 + 0.25 = 0.5 seconds at the default speeds, against 1 here.
    /// </summary>
    [FromTemplate]
    private float changeDelay = 1;
    private readonly Queue<(VirtualPlayer, int)> _enemies = new();
    private VictimIndicatorObject[] _indicatorObjects = [];
    private bool _showNow;

    public static VictimIndicator? Instance
    {
        get => field.Alive();
        private set;
    }

    private readonly struct VictimIndicatorObject(Label text, float showDelay, float disableDelay)
    {
        public readonly Label TextObject = text;
        /// <summary>
        /// Taken once, before the animation moves the text.
        /// </summary>
        public readonly Vector2 StartPos = new(text.Node.LocalPosition.X, text.Node.LocalPosition.Y);
        public readonly float ShowDelay = showDelay;
        public readonly float DisableDelay = disableDelay;

        public void SetText(string text) => TextObject.Text = text;
    }

    protected override void OnStart()
    {
        Instance = this;
        // Show relies on this order: 1 is the name, 2 the points. A row that starts later waits
        // less, so all fade out together: the name at 0.1 + 0.25 + 1.9 = 2.25 seconds, the points
        // at 0.2 + 0.25 + 1.8 = 2.25.
        _indicatorObjects =
        [
            new(header, headerDelay, disableDelay - headerDelay),
            new(name, nameDelay, disableDelay - nameDelay),
            new(points, pointsDelay, disableDelay - pointsDelay),
        ];
        foreach (VictimIndicatorObject row in _indicatorObjects)
            row.TextObject.Alpha = 0;
    }

    public void Show((VirtualPlayer Victim, int Points) victim)
    {
        // A victim who comes while the banner is inactive is dropped, not queued.
        if (!Node.ActiveInScene)
            return;
        if (_showNow)
        {
            _enemies.Enqueue(victim);
            return;
        }
        _showNow = true;
        _indicatorObjects[1].SetText(Texts.Plain(victim.Victim.nickname));
        _indicatorObjects[2].SetText(string.Format(POINTS_TEMPLATE, victim.Points));
        foreach (VictimIndicatorObject row in _indicatorObjects)
            CoroutineContainer.Start(ShowSmooth(row));
        CoroutineContainer.DelayRealtimeAction(disableDelay + changeDelay, () => SetShowNowState(false));
    }

    public void SetShowNowState(bool state)
    {
        // Must come before the call of Show, which would put the victim back into the queue if the
        // banner still counted as taken.
        _showNow = state;
        if (_enemies.TryDequeue(out (VirtualPlayer, int) next))
            Show(next);
    }

    private IEnumerator ShowSmooth(VictimIndicatorObject row)
    {
        yield return Yielders.WaitForSeconds(row.ShowDelay);
        // The label may be destroyed during a wait, so each round checks it again.
        for (float t = 0; t < 1 && row.TextObject.IsAlive(); )
        {
            // The limit makes the last step land on exactly 1, the full alpha and distance.
            t = Math.Min(1, t + Clock.Delta * enableSpeed);
            Place(row, t, row.StartPos.X + t * enableMoveDistance);
            yield return null;
        }
        yield return DisableSmooth(row);
    }

    private IEnumerator DisableSmooth(VictimIndicatorObject row)
    {
        yield return Yielders.WaitForSeconds(row.DisableDelay);
        if (!row.TextObject.IsAlive())
            yield break;
        // The row moves on from where the fade-in left it: with the defaults from 100 to 140, then
        // towards 180.
        float start = row.TextObject.Node.LocalPosition.X;
        for (float t = 1; t > 0 && row.TextObject.IsAlive(); )
        {
            t -= Clock.Delta * disableSpeed;
            if (!BattleController.IsBattleActive)
                yield break;
            // The last step can take t below 0, which must not reach the alpha.
            Place(row, Math.Max(t, 0), start + (1 - t) * disableMoveDistance);
            yield return null;
        }
        if (row.TextObject.IsAlive())
            row.TextObject.Node.LocalPosition = new(row.StartPos, 0);
    }

    private static void Place(VictimIndicatorObject row, float alpha, float x)
    {
        row.TextObject.Alpha = alpha;
        row.TextObject.Node.LocalPosition = new(x, row.StartPos.Y, 0);
    }
}
