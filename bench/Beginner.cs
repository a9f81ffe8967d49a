/// <summary>
/// Simulates a beginner at mouse and keyboard: sees late, turns slowly, aims badly and forgets to reload.
/// </summary>
internal sealed class Beginner
{
    /// <summary>
    /// Seconds that some enemy must have been in _enemy before Frame lets him fight; until then he
    /// goes on walking.
    /// </summary>
    private const float Reaction = 0.45f;
    /// <summary>
    /// Degrees a second. Turn multiplies it by the frame's time, so at 0.02 s a frame he turns by
    /// 4.4 degrees at most.
    /// </summary>
    private const float FastestTurn = 220;
    private const float Error = 2.4f;
    /// <summary>
    /// Degrees between his view and the point he aims at, his error included, below which he holds
    /// the trigger.
    /// </summary>
    private const float FiresWithin = 6;
    /// <summary>
    /// Converts degrees into the mouse movement given to Keys.Turn: 4 degrees become 15.
    /// </summary>
    private const float PixelsADegree = 3.75f;

    /// <summary>Metres within which he notices the infected even behind him, and backs away from them.</summary>
    private const float Hears = 3;
    private const float Fears = 7;

    /// <summary>
    /// The path to his goal, filled by Navigation.Path, with _next as the index of the corner he
    /// heads for. An index at or past the end makes Walk choose a new goal, so clearing the list is
    /// enough to drop a path.
    /// </summary>
    private readonly List<Vector3> _way = [];
    private int _next;
    private TargetableObject? _enemy;
    /// <summary>
    /// Seconds for which _enemy has been set without a break. Changing from one enemy to another
    /// doesn't reset it, so he reacts late to the first and at once to the next.
    /// </summary>
    private float _sees;
    /// <summary>
    /// This and the next two are countdowns in seconds. They start at zero, so the first frame that
    /// uses one already draws a new value.
    /// </summary>
    private float _newError;
    private float _newSide;
    private float _newLook;
    private Vector2 _error;
    /// <summary>
    /// The sideways key that is down now. Like the four flags below it mirrors what was sent to
    /// Keys, so it may change only in the method that also presses and releases.
    /// </summary>
    private Key _side = Key.None;
    private bool _fires;
    private bool _walks;
    private bool _runs;
    private bool _retreats;

    private static PlayerController? Me => GlobalVariables.MyPlayerController;

    /// <summary>
    /// To be called once before each frame of the loop, because the timers subtract Clock.Delta on
    /// each call.
    /// </summary>
    public void Frame()
    {
        if (Me is not { IsDead: false } me || !BattleController.IsBattleActive)
        {
            Rest();
            return;
        }
        if ((_newLook -= Clock.Delta) < 0)
        {
            _newLook = 0.2f;
            // Looking costs a ray per candidate and runs five times a second; in between he keeps
            // the enemy he had.
            _enemy = FindEnemy(me);
        }
        _sees = _enemy is null ? 0 : _sees + Clock.Delta;
        // The enemy may have been chosen up to 0.2 s ago, so whether he still lives is asked again
        // here.
        if (
            _sees > Reaction
            && !NeedsWeapon(me)
            && !Flees(me)
            && _enemy.Alive() is { VirtualPlayer.IsDead: false } enemy
        )
            Fight(me, enemy);
        else
            Walk(me);
    }

    /// <summary>In the survival mode he then runs for a weapon, whoever is near.</summary>
    private static bool NeedsWeapon(PlayerController me) =>
        BattleController.IsInsanity && !me.WeaponController.IsPrimaryHaveAmmo();

    /// <summary>Claws can be outrun, so he gives up the fight when he is badly hurt.</summary>
    private static bool Flees(PlayerController me) => BattleController.IsInsanity && me.Health.HealthPointPercent < 50;

    /// <summary>Lets go of all keys.</summary>
    public void Rest()
    {
        Hold(ref _walks, Key.W, false);
        Hold(ref _retreats, Key.S, false);
        Hold(ref _runs, Key.LeftShift, false);
        Step(Key.None);
        Fire(false);
        _enemy = null;
        // After a death he starts elsewhere, and the old path wouldn't lead from there.
        _way.Clear();
    }

    /// <summary>
    /// Returns the nearest enemy to his eye that he sees or hears and that the map doesn't hide, or
    /// null. The angle is taken to either side of his view, so 42 means a cone of 84 degrees.
    /// </summary>
    private static TargetableObject? FindEnemy(PlayerController me)
    {
        Node eye = me.PlayerCamera.Node;
        return TeamController
            .GetEnemiesForTeam(me.VirtualPlayer.team)
            .Where(enemy =>
                enemy.VirtualPlayer is { IsDead: false }
                && (IsInView(enemy.Node) || IsHeard(enemy.Node))
                && !IsBehindCover(enemy.Node)
            )
            .MinBy(enemy => Vector3.Distance(enemy.Node.Position, eye.Position));

        bool IsInView(Node enemy) =>
            Vector3.Distance(enemy.Position, eye.Position) < 45
            && Space.Angle(eye.Forward, enemy.Position - eye.Position) < 42;
        bool IsHeard(Node enemy) =>
            BattleController.IsInsanity && Vector3.Distance(enemy.Position, me.Node.Position) < Hears;
        // Tests against the map's layer alone, towards a point 1.3 above the enemy's position, so
        // that low cover doesn't hide a standing body.
        bool IsBehindCover(Node enemy) => Physics.Line(eye.Position, enemy.Position + Vector3.UnitY * 1.3f, Layers.Map);
    }

    private void Fight(PlayerController me, TargetableObject enemy)
    {
        if (BattleController.IsInsanity)
            _way.Clear(); // he backs away from it
        Hold(ref _runs, Key.LeftShift, false);
        float distance = Vector3.Distance(me.Node.Position, enemy.Node.Position);
        // He faces the enemy, so W brings him closer until 22 m are left.
        Hold(ref _walks, Key.W, distance > 22);
        Hold(ref _retreats, Key.S, BattleController.IsInsanity && distance < Fears);
        if ((_newError -= Clock.Delta) < 0)
        {
            _newError = 0.35f;
            // The error stays the same until the next draw, so he aims steadily at a wrong point.
            // With ball.X = 0.5 it is 0.5 * 2.4 * 1.6 = 1.92 degrees sideways; up and down it is
            // reduced to 0.6 of that.
            Vector3 ball = Space.RandomInBall() * Error * 1.6f;
            _error = new(ball.X, ball.Y * 0.6f);
        }
        if ((_newSide -= Clock.Delta) < 0)
        {
            _newSide = 0.6f + Random.Shared.NextSingle();
            Step(
                Random.Shared.Next(3) switch
                {
                    0 => Key.A,
                    1 => Key.D,
                    _ => Key.None,
                }
            );
        }
        float off = Turn(me, enemy.Node.Position + Vector3.UnitY * 1.2f, _error);
        // The angle counts from the mistaken aim, not from the enemy, so he also fires when he is
        // about to miss.
        Fire(off < FiresWithin);
    }

    private void Walk(PlayerController me)
    {
        Fire(false);
        Step(Key.None);
        Hold(ref _retreats, Key.S, false);
        // Fight has no such step: he reloads when he walks, and can run dry in a fight.
        if (me.WeaponController.CurrentWeapon is { Reloading: false } weapon && weapon.Ammo.InClip < 8)
        {
            Keys.Press(Key.R);
            Keys.Release(Key.R);
        }
        if (_next >= _way.Count)
        {
            // Entry 0 is skipped, as the path is asked for from where he stands. If there is no
            // goal or no path, the list is emptied and the next frame tries again.
            _next = 1;
            if (ChooseGoal(me) is not { } goal || !Navigation.Path(me.Node.Position, goal.Position, _way))
            {
                _way.Clear();
                return;
            }
        }
        // Heights are left out, so a corner on a slope or stair still counts as reached. The limit
        // is a squared distance: 0.5 means about 0.7 m.
        if (
            _next < _way.Count
            && Vector3.DistanceSquared(_way[_next] with { Y = 0 }, me.Node.Position with { Y = 0 }) < 0.5f
        )
            _next++;
        if (_next >= _way.Count)
            return;
        // The corner is raised to the height of his eyes, which keeps his view level.
        float off = Turn(me, _way[_next] with { Y = me.PlayerCamera.Node.Position.Y }, default);
        // He stops to turn when the corner is 40 degrees or more aside, and runs only when nearly
        // facing a distant one; otherwise he would circle around it.
        Hold(ref _walks, Key.W, off < 40);
        Hold(ref _runs, Key.LeftShift, off < 10 && Vector3.Distance(_way[_next], me.Node.Position) > 8);
    }

    /// <summary>The nearest weapon of a survival wave while his rifle is empty, else any way point.</summary>
    private static Node? ChooseGoal(PlayerController me)
    {
        Node? weapon = SceneBonusController
            .AllBonuses.Values.OfType<InsanitySceneBonus>()
            .Select(bonus => bonus.Node)
            .MinBy(place => Vector3.Distance(place.Position, me.Node.Position));
        if (weapon is not null && NeedsWeapon(me))
            return weapon;
        return WayPointsManager.TryGetRandomPoint(null, out Node? point) ? point : null;
    }

    /// <summary>Degrees that are left.</summary>
    private static float Turn(PlayerController me, Vector3 to, Vector2 error)
    {
        Vector3 now = me.PlayerCamera.Node.Euler,
            wanted = Space.Euler(Space.LookRotation(to - me.PlayerCamera.Node.Position));
        // The remainder takes the short way round: from 10 to 350 degrees the difference is 340,
        // which becomes -20.
        var off = new Vector2(
            MathF.IEEERemainder(wanted.Y - now.Y + error.X, 360),
            MathF.IEEERemainder(wanted.X - now.X + error.Y, 360)
        );
        // He covers a share of the rest per frame, so he slows down near the target; Math.Min
        // keeps a long frame from overshooting. At 0.02 s and 90 degrees the share is 12.6, which
        // the cap below cuts to 4.4.
        Vector2 turn = off * Math.Min(1, 7 * Clock.Delta);
        float most = FastestTurn * Clock.Delta;
        if (turn.Length() > most)
            turn *= most / turn.Length();
        Keys.Turn(new Vector2(turn.X, -turn.Y) * PixelsADegree);
        // Measured before this frame's turn, which is still on its way through the mouse.
        return off.Length();
    }

    /// <summary>
    /// Sends a key event on a change only, so it can be called every frame with the wanted state.
    /// </summary>
    private static void Hold(ref bool held, Key key, bool now)
    {
        if (held == now)
            return;
        held = now;
        if (now)
            Keys.Press(key);
        else
            Keys.Release(key);
    }

    private void Step(Key side)
    {
        if (side == _side)
            return;
        // The old key goes up before the new one goes down, so A and D are never held together by
        // him.
        if (_side != Key.None)
            Keys.Release(_side);
        if (side != Key.None)
            Keys.Press(side);
        _side = side;
    }

    private void Fire(bool now)
    {
        if (now == _fires)
            return;
        _fires = now;
        if (now)
            Keys.PressMouse();
        else
            Keys.ReleaseMouse();
    }
}
